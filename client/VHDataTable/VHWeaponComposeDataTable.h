#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_WEAPON_COMPOSE_DATA {
  int mIndex = 0;
  int wTier = 0;              // grade of the materials minus one
  int wEnhancePoint[3] = {};  // lowest and highest score, chance in ten-thousandths
  int mPrice = 0;
  int wReward[2] = {};
};

class VHWeaponComposeDataTable {
 public:
  static const TableFile<VH_WEAPON_COMPOSE_DATA> File;
  static RowMap<VH_WEAPON_COMPOSE_DATA> WeaponComposeDic;

  static void Setup();
  static bool TRY_GET_WEAPON_DATA(int index, const VH_WEAPON_COMPOSE_DATA*& data) {
    return WeaponComposeDic.TryGet(index, data);
  }
};
