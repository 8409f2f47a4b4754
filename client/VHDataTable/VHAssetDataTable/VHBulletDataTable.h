#pragma once

#include <optional>
#include <string>

#include "client/VHDataTable/RowMap.h"

// A projectile, by the bundle it lies in.
struct VH_BULLET_DATA {
  int mBulletID = 0;
  std::string mAssetName = {};
  std::string mBundleName = {};
};

class VHBulletDataTable {
 public:
  static void Setup();
  // An unknown bullet looks like the default one; false only before the first Setup.
  static bool TRY_GET_BULLET_DATA(int bulletID, const VH_BULLET_DATA*& data);

 private:
  static void Add(int bulletID, std::string assetName, std::string bundleName);
  static void AddPCBulletData();
  static void AddMonsterBulletData();

  static RowMap<VH_BULLET_DATA> _BulletDataDic;
  static std::optional<VH_BULLET_DATA> _DEF_BULLET_DATA;
};
