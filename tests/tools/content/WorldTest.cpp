/*
 * Makes the world in memory, lets the packer's table check read it, and then follows the numbers
 * from one table to another: items to texts, icons, pets and skills, offers and rewards to items,
 * portals to zones, quests to people. The tables are static and are filled while a LoadedWorld is
 * constructed, so each case makes one before its first lookup. Complaints from the check are kept
 * and reported by the first case.
 */
#include "tools/content/World.h"

#include <doctest/doctest.h>

#include <set>

#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHGachaTableUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "tools/packer/Checks.h"

// The world as the client loads it.
struct LoadedWorld {
  LoadedWorld() {
    World world;
    MakeWorld(world);
    const engine::Content bundles = world.Bundles();
    // Does more than check: the lookups in the cases below find their rows because this has loaded
    // them.
    CheckTables(bundles, problems);
    // Loaded after the check, so that IsText looks at the English texts.
    VHStringTable::Load(
        bundles.at("localization@string_table").at({engine::AssetType::Text, "str_table_eng"}));
  }

  std::vector<std::string> problems;
};

static bool IsItem(int index) {
  const VH_ITEM_DATA* item;
  return VHItemDataTable::TRY_GET_ITEM_DATA(index, item);
}
static bool IsText(int id) {
  // A lookup that finds no text returns a string with this ending instead of failing.
  return !VHStringTable::Get(id).ends_with("_!S");
}
static bool IsIcon(int id) {
  const VH_ICON_DATA* icon;
  return VHIconDataTable::TRY_GET_ICON_DATA(id, icon);
}

TEST_CASE("the made world loads without a complaint and hangs together") {
  const LoadedWorld world;
  for (const std::string& problem : world.problems) FAIL_CHECK(problem);

  const VH_ITEM_DATA* item;
  std::set<VHEnum::E_ITEM_SORT> sorts;
  int items = 0;
  for (int index = 1; index < 100'000; ++index) {
    // Numbers may have gaps, so an index without an item is passed over; the count below guards
    // against finding too few.
    if (!VHItemDataTable::TRY_GET_ITEM_DATA(index, item)) continue;
    ++items;
    sorts.insert(item->mSort);
    CAPTURE(index);
    REQUIRE((IsText(item->mNameID) && IsText(item->mDescribe) && IsIcon(item->mDataNumber2D)));
    const VH_PET_DATA* pet;
    const bool is_pet = VHPetDataTable::TRY_GET_PET_DATA(index, pet);
    // Holds in both directions: each item of sort MYSTIC has a pet row, and no other item has one.
    REQUIRE(is_pet == (item->mSort == VHEnum::E_ITEM_SORT::MYSTIC));
    // The pet and the item that stands for it must name the same model.
    if (is_pet) REQUIRE(pet->mDataNumber3D == item->mDataNumber3D);
    // An item of this kind has to lead to a row of the gacha table, or there would be nothing to
    // draw from.
    if (VHItemUtil::IsGaChaItem(item->mSort))
      REQUIRE(VHGachaTableUtil::GetMyGachaTableIndex(index) > 0);
    const VH_SKILL_DATA* skill;
    // Zero means that the item teaches no skill; any greater number must lead to a skill with a
    // name and an icon.
    if (item->mGainSkillNumber > 0) {
      REQUIRE(VHSkillDataTable::TRY_GET_SKILL_DATA(item->mGainSkillNumber, skill));
      REQUIRE((IsText(skill->mNameID) && IsIcon(skill->mDataNumber2D)));
    }
  }
  CHECK(items > 2000);
  CHECK(sorts.size() == 49);  // all but "none"; two names share a number

  // Each tribe has a siege cart of its own.
  for (int tribe = 1; tribe <= 3; ++tribe) {
    // Items 128 to 130 are the carts, and mEquipTribe is one higher than the tribe: tribe 1 has
    // item 128 with the value 2.
    REQUIRE(VHItemDataTable::TRY_GET_ITEM_DATA(127 + tribe, item));
    CHECK(item->mEquipTribe == tribe + 1);
  }
  const VH_LEVEL_DATA* level;
  CHECK(VHLevelDataTable::TRY_GET_LEVEL_DATA(145, level));

  for (const VH_MONSTER_DATA& monster : VHMonsterDataTable::MonsterDataDic) {
    CHECK((IsText(monster.mNameID) && monster.ObjectRadius() > 0));
  }
  for (const VH_SHOP_GOLD_DATA& offer : VHShopGoldDataTable::ShopGoldDataDic) {
    CHECK((IsItem(offer.mGetItem[0]) && IsIcon(offer.mDataNumber2D)));
  }
  for (const VH_GACHA_DATA& box : VHGachaDataTable::GachaDataTable) {
    CHECK((box.mUseItemIndex == 0 || IsItem(box.mUseItemIndex)));  // 0: given for a rank
    // Zero marks a reward place that is left empty.
    for (const int reward : box.mReward) CHECK((reward == 0 || IsItem(reward)));
  }
  for (const VH_EVENT_DATA& event : VHEventDataTable::EventDataTable) {
    for (const int reward : event.mEventRewardItemIndex) CHECK(IsItem(reward));
  }
  for (const VH_WEAPON_COLLECTION_DATA& set : VHWeaponCollectionDataTable::WeaponCollectionDic) {
    CHECK(IsText(set.mTitle));
    for (const int index : set.mListInfo) CHECK((index == 0 || IsItem(index)));
  }
  int key = 0;
  for (const VH_EVENT_DATE_DATA& date : VHEventDateDataTable::EventDateDataTable) {
    // The rows must be numbered 1, 2, 3 and so on without a gap; with 1, 2, 4 the third row fails.
    CHECK(date.mIndex == ++key);
  }
}

TEST_CASE("all lands are reached on foot, and quests lead to people who stand there") {
  const LoadedWorld world;
  // Walks through the portals from zone 1. A zone is marked as reached when it's put on the list,
  // not when it's taken off, so each is opened once and portals that lead back can't keep the loop
  // going.
  std::set<int> reached = {1};
  std::vector<int> open = {1};
  while (!open.empty()) {
    const int zone = open.back();
    open.pop_back();
    const std::vector<VH_PORTAL_DATA>* portals;
    // Even a zone at the end of a road needs a portal list.
    REQUIRE(VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(zone, portals));
    for (const VH_PORTAL_DATA& portal : *portals) {
      CHECK(VHZoneDataTable::ZoneDataDic.Find(portal.mZoneNumber));
      if (reached.insert(portal.mZoneNumber).second) open.push_back(portal.mZoneNumber);
    }
  }
  // That makes 19 zones, the first one included; a smaller number means that some land can't be
  // walked to.
  CHECK(reached.size() == 3 * 6 + 1);

  // Tells whether the zone's move table has a row of this kind and number. Kind 0 is used for
  // NPCs, kind 1 for what a quest summons.
  const auto stands = [](int zone, int kind, int index) {
    std::vector<VH_ZONE_MOVE_DATA*> places;
    VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(zone, places);
    return std::ranges::any_of(places, [&](const VH_ZONE_MOVE_DATA* place) {
      return place->mAreaType[0] == kind && place->mAreaType[1] == index;
    });
  };
  for (int tribe = 1; tribe <= 3; ++tribe) {
    // Each tribe's quests form a chain, which starts at its quest 1 and goes on through
    // mNextIndex.
    const VH_QUEST_DATA* quest = VHQuestDataTable::GET_QUEST_DATA(tribe, 1);
    int length = 0, level = 0;
    for (; quest; ++length) {
      CAPTURE(quest->mIndex);
      // Levels may stay the same along the chain but never fall, so a player isn't sent back to an
      // easier quest.
      CHECK(quest->mLevel >= level);
      level = quest->mLevel;
      CHECK(stands(quest->mStartNPCZoneNumber, 0, quest->mStartNPCNumber));
      CHECK(stands(quest->mKeyNPCZoneNumber, 0, quest->mKeyNPCNumber));
      CHECK(stands(quest->mEndNPCZoneNumber, 0, quest->mEndNPCNumber));
      // A positive first value is the zone of the summons, where the quest's first solution must
      // stand.
      if (quest->mSummonInfo[0] > 0) {
        CHECK(stands(static_cast<int>(quest->mSummonInfo[0]), 1, quest->mSolution[0]));
      }
      // The chain ends at an index without a row; the pointer is then cleared, which stops the
      // loop.
      if (!VHQuestDataTable::TRY_GET_QUEST_DATA(quest->mNextIndex, quest)) quest = nullptr;
    }
    CHECK(length == 30);
  }
}
