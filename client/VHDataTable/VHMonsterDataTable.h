#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <vector>

#include "client/VHDataTable/RowMap.h"
#include "engine/base/Math.h"

namespace VHEnum {
enum class E_MONSTER_TYPE : std::uint8_t {
  NORMAL = 1,
  WOMAN = 2,
  GUARD_JEONGPA = 6,  // the guards of the three tribes
  GUARD_SAPA = 7,
  GUARD_MAGYO = 8,
};
}  // namespace VHEnum

struct VH_MONSTER_DATA {
  int mIndex = 0;
  int mNameID = 0;  // string id
  VHEnum::E_MONSTER_TYPE mType = {};
  int mDataSortNumber = 0;  // model
  engine::Vec3 mSize = {};
  int mBulletInfo[2] = {};
  int mLevel = 0;
  int mAttackType = 0;
  int mTribe = 0;
  bool mCollision = false;  // blocks the player's way while it lives

  float ObjectRadius() const { return 0.5f * std::min(mSize.x, mSize.z); }
  float ObjectHeight() const { return mSize.y; }
};

class VHMonsterDataTable {
 public:
  static const TableFile<VH_MONSTER_DATA> File;
  static RowMap<VH_MONSTER_DATA> MonsterDataDic;
  // The first monster of each model. The asset catalogs are made from it; gone after PostSetup.
  static std::optional<std::vector<const VH_MONSTER_DATA*>> MonsterList;

  static void Setup();
  static void PostSetup() { MonsterList.reset(); }
  static bool TRY_GET_MONSTER_DATA(int index, const VH_MONSTER_DATA*& data) {
    return MonsterDataDic.TryGet(index, data);
  }
};
