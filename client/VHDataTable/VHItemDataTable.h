#pragma once

#include <cstdint>
#include <memory>

#include "client/VHDataTable/RowMap.h"

namespace VHEnum {
enum class E_ITEM_GRADE : std::uint8_t {
  NONE = 0,
  GRADE_1 = 1,
  GRADE_2 = 2,
  GRADE_3 = 3,
  GRADE_4 = 4
};

enum class E_ITEM_SORT : std::uint8_t {
  NONE = 0,
  GAME_MONEY = 1,
  POTION = 2,
  SUB_ITEM = 3,
  QUEST = 4,
  SKILL_BOOK = 5,
  DECORATION = 6,
  NECKLACE = 7,  // the worn pieces, up to BOOTS
  CLOAK = 8,
  CLOTH = 9,
  GLOVES = 10,
  RING = 11,
  BOOTS = 12,
  JUNG_SWORD = 13,  // the weapons: three kinds for each of the three tribes
  JUNG_KNIFE = 14,
  JUNG_MANDOLIN = 15,
  SAPA_SABER = 16,
  SAPA_KNIFE = 17,
  SAPA_MANDOLIN = 18,
  MAKYO_SABER = 19,
  MAKYO_KNIFE = 20,
  MAKYO_MANDOLIN = 21,
  MYSTIC = 22,
  COSTUME = 28,
  MOTOO_ENTRY = 75,
  GET_GRADE_4 = 76,
  WORLD_RAID = 77,
  MOTOO = 78,
  WEAPON_COLLECT = 78,  // the same sort
  NOK_SAN_DO = 79,
  LEVEL_JUMP = 80,
  CHEONG_UN_DAN = 81,
  TUSIN_TICKET = 82,
  BATTLE_PASS_TICKET = 83,
  JIGAKSU_SUNG = 84,
  JEWEL = 85,
  INSTANCE_DUNGEON = 86,
  EVENT_ITEM = 87,
  SINGONGDAN = 88,
  JACKPOT = 89,
  DECORATION_01 = 90,
  DECORATION_02 = 91,
  DECORATION_03 = 92,
  SUPER_BOUNDARY = 93,
  PRIMIUM_DUNGEON = 94,
  JIGAKSU = 95,
  YOUNG_GONG_DAN = 96,
  PRIMIUM_HUNTING_RIGHT = 97,
  MONEY_BAG = 98,
  LUCKY_TICKET = 99,
  GACHA = 100,
};
}  // namespace VHEnum

struct VH_ITEM_DATA {
  int mIndex = 0;
  int mNameID = 0;  // string id
  VHEnum::E_ITEM_GRADE mType = {};
  VHEnum::E_ITEM_SORT mSort = {};
  int mDataNumber2D = 0;  // icon id
  int mDataNumber3D = 0;  // model
  int mLevel = 0;         // needed to use it
  int mEquipTribe = 0;    // 1 every tribe; 2, 3, 4 only tribe 1, 2, 3; 5 only nangin
  int mBuyCost = 0;
  int mSellCost = 0;
  int mGainSkillNumber = 0;  // skill that a book teaches, or 0
  int mStrength = 0;
  int mWisdom = 0;
  int mVitality = 0;
  int mKi = 0;
  int mAttackPower = 0;
  int mDefensePower = 0;
  int mElementAttackPower = 0;
  int mElementDefensePower = 0;
  int mAttackSuccess = 0;
  int mAttackBlock = 0;
  int mCritical = 0;
  int mBonusSkillNumber[3] = {};  // skills whose level it raises
  int mBonusSkillSize[3] = {};    // by how much
  int mPotionType[3] = {};        // kind, two values
  int mBoundItemState = 0;        // 2: bound
  int mCriticalDefense = 0;
  int mBonusAllSkillSize = 0;
  int mDescribe = 0;  // string id

  // Resistances.
  int mSkillNoPotion = 0;
  int mSkillStun = 0;
  int mSkillSlow = 0;
  int mSkillAttDown = 0;
  int mSkillDefDown = 0;
  int mSkillCriDown = 0;

  int mHealth = 0;
  int mMana = 0;
  int mSinStep[5] = {};
  int mLifePotionCoolTime = 0;  // in seconds
  int mStacking = 0;            // 1: many fit in one slot of the bag
};

class TableText;

class VHItemDataTable {
 public:
  static const TableFile<VH_ITEM_DATA> File;

  // By far the largest table, so its rows come in step by step: Preload once, then Load until true.
  static void PreloadItemInfo(int itemLoadingCount);
  static bool LoadItemInfo();

  static bool TRY_GET_ITEM_DATA(int index, const VH_ITEM_DATA*& data) {
    return _ItemDataDic.TryGet(index, data);
  }

 private:
  static std::unique_ptr<TableText> _ItemInfoCSV;  // while it loads
  static std::size_t _NumLoadingItemsAtOnce;
  static RowMap<VH_ITEM_DATA> _ItemDataDic;
};
