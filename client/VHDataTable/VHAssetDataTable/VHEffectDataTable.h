#pragma once

#include <string>

#include "client/VHDataTable/RowMap.h"

// A visual effect, by the bundle it lies in.
struct VH_EFFECT_DATA {
  int mEffectID = 0;
  std::string mAssetName = {};
  std::string mBundleName = {};
};

// Every effect: the file's, and those whose names follow from the monster models.
class VHEffectDataTable {
 public:
  static const TableFile<VH_EFFECT_DATA> File;

  static void Setup();  // after the monster table
  static bool TRY_GET_EFFECT_DATA(int effectID, const VH_EFFECT_DATA*& data) {
    return _EffectDataDic.TryGet(effectID, data);
  }

 private:
  static void AddMonsterEffectData();

  static RowMap<VH_EFFECT_DATA> _EffectDataDic;
};
