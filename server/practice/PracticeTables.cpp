// The part of the practice game that follows the design tables.
#include <algorithm>

#include <map>
#include <stdexcept>
#include <tuple>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "engine/assets/Bundle.h"
#include "engine/base/Format.h"
#include "engine/services/File.h"
#include "server/practice/PracticeGame.h"

namespace {

// The rows of a shop's table, by the indexes that its list uses too.
template <class Row>
void Fill(auto& offers, bool (*find)(int, const Row*&), auto convert) {
  const Row* row;
  // Offer 0 takes row 1, and so on. The first index without a row ends the filling, so that offer
  // and the later ones stay as they were.
  for (int i = 0; i < static_cast<int>(offers.size()) && find(i + 1, row); ++i)
    convert(*row, offers[i]);
}

// The collision flag alone decides. A boss gets no companions in FitZone and a base life of 1000
// instead of 100 in StrengthOf.
bool IsBoss(const VH_MONSTER_DATA& monster) {
  return monster.mCollision;
}

}  // namespace

void LoadTables(const std::string& content) {
  std::map<std::string, engine::Bundle, std::less<>> bundles;
  // Both bundles are opened before the hook below is touched, so a file that fails leaves the
  // tables and the hook as they were.
  for (const std::string_view name : {kGameDataBundle, kClientDataBundle}) {
    const std::string path = engine::Format("{0}/{1}", content, name);
    // Stands in the exception if the file itself can't be read, since Open then never runs to give
    // a reason.
    std::string error = "can't be read";
    const auto bytes = engine::ReadFile(path);
    if (bytes) bundles.emplace(name, engine::Bundle::Open(path, *bytes, &error));
    if (!bytes || !bundles.find(name)->second) throw std::runtime_error(path + ": " + error);
  }
  const auto earlier = VHUpperRooms::BundleText;
  // The function refers to the local bundles, so it mustn't stay in place once they are gone; the
  // earlier one returns after loading. An unknown bundle and an unknown asset both give nullopt.
  VHUpperRooms::BundleText = [&](std::string_view bundle, std::string_view asset) {
    const auto found = bundles.find(bundle);
    const engine::Asset text = found == bundles.end()
                                   ? engine::Asset()
                                   : found->second.Find(engine::AssetType::Text, asset);
    return text ? std::optional<std::string>(text.Bytes()) : std::nullopt;
  };
  VHTableLoad::LoadData();
  VHUpperRooms::BundleText = earlier;
}

void PracticeGame::FitToTables() {
  // From here on ZoneOfSlot, StrengthOf, GrowUp and EnterZone go by the tables instead of their
  // fixed defaults.
  fitted_ = true;
  Fill(silver_shop.mSHOP_SILVER_FACTOR, VHShopSilverDataTable::TRY_GET_SHOP_SILVER_DATA,
       [](const VH_SHOP_SILVER_DATA& row, SHOP_SILVER_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory, row.mItemIndex};
       });
  Fill(gold_shop.mSHOP_GOLD_FACTOR, VHShopGoldDataTable::TRY_GET_SHOP_GOLD_DATA,
       [](const VH_SHOP_GOLD_DATA& row, SHOP_GOLD_FACTOR& offer) {
         offer = {row.mIndex,
                  row.mCategory,
                  {row.mGetItem[0], row.mGetItem[1]},
                  row.mPrice,
                  row.mPurchaseLimitLv};
       });
  Fill(point_shop.mSHOP_POINT_FACTOR, VHShopPointDataTable::TRY_GET_SHOP_POINT_DATA,
       [](const VH_SHOP_POINT_DATA& row, SHOP_POINT_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory, {row.mItemIndex[0], row.mItemIndex[1]}, row.mPrice};
       });
  Fill(event_shop.mSHOP_EVENT_FACTOR, VHShopEventDataTable::TRY_GET_SHOP_EVENT_DATA,
       [](const VH_SHOP_EVENT_DATA& row, SHOP_EVENT_FACTOR& offer) {
         offer = {row.mIndex, row.mCategory,        {row.mItemIndex[0], row.mItemIndex[1]},
                  row.mPrice, row.mPurchaseLimitLv, 10};
       });

  // Each tribe holds its own stone and won a war of each kind.
  std::tie(world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3) = std::tuple(1, 2, 3);
  // The five wars go to tribes 1, 2, 3, 1 and 2, so each tribe has won at least one of either
  // type.
  for (int war = 0; war < 5; ++war) {
    world.mZone049TypeWinTribe[war] = world.mZone160TypeWinTribe[war] = war % 3 + 1;
  }
}

int PracticeGame::ZoneOfSlot() {
  const auto& a = Avatar();
  if (!fitted_) return zone.number;
  // EnterZone keeps the zone's number here as a float. If the table has no such zone, the
  // character starts in the first one of its tribe, and failing that in the current one.
  const int last = static_cast<int>(a.mLogoutInfo[0]);
  const VH_ZONE_DATA* row;
  if (VHZoneDataTable::TRY_GET_ZONE_DATA(last, row)) return last;
  for (const VH_ZONE_DATA& town : VHZoneDataTable::ZoneDataDic)
    if (town.mTribeType == a.mTribe[0]) return town.mIndex;
  return zone.number;
}

// Whoever came through a portal stands a few steps before the one that leads back.
void PracticeGame::FitZone(int from) {
  // Only the drop is carried over from the former zone. The entrance falls back to its default
  // unless a portal below sets it.
  zone = {.number = zone_number, .npcs = {}, .monsters = {}, .drop = zone.drop};
  const std::vector<VH_PORTAL_DATA>* portals;
  if (VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(zone_number, portals)) {
    for (const VH_PORTAL_DATA& portal : *portals) {
      if (portal.mZoneNumber != from) continue;
      // Ten units from the portal towards the origin of the zone: a portal at (30, 0, 40) is 50
      // away from it, so the entrance is (24, 0, 32). If several portals lead back, the last one
      // counts.
      const engine::Vec3 place = portal.mPos - portal.mPos.Normalized() * 10;
      zone.entrance = {place.x, place.y, place.z};
    }
  }
  std::vector<VH_ZONE_MOVE_DATA*> places;
  VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(zone_number, places);
  for (const VH_ZONE_MOVE_DATA* place : places) {
    const auto [kind, index] = place->mAreaType;
    const auto [x, y, z] = place->mAutoMove;
    const VH_MONSTER_DATA* monster;
    // Kind 0 is an NPC. Another kind counts only if its index is that of a monster; other places
    // are passed over.
    if (kind == 0) {
      zone.npcs.push_back({index, {x, y, z}});
    } else if (VHMonsterDataTable::TRY_GET_MONSTER_DATA(index, monster)) {
      zone.monsters.push_back({index, {x, y, z}});
      if (IsBoss(*monster)) continue;
      // An ordinary monster gets three companions, so each place holds four. Around x 10, z 10
      // they stand at (14, 11), (7, 13) and (10, 6).
      for (const auto& [right, forward] : {std::pair{4.f, 1.f}, {-3.f, 3.f}, {0.f, -4.f}})
        zone.monsters.push_back({index, {x + right, y, z + forward}});
    }
  }
}

// What its tribe wears at first, and something for the way.
void PracticeGame::Outfit(G_AVATAR_INFO& a) {
  using enum VHEnum::E_ITEM_SORT;
  constexpr VHEnum::E_ITEM_SORT kWeapons[3][3] = {{JUNG_SWORD, JUNG_KNIFE, JUNG_MANDOLIN},
                                                  {SAPA_KNIFE, SAPA_SABER, SAPA_MANDOLIN},
                                                  {MAKYO_SABER, MAKYO_KNIFE, MAKYO_MANDOLIN}};
  constexpr int kWeaponSlot = 5;
  constexpr int kFirstGear = 10'000;  // below it are items of use
  const int tribe = a.mTribe[0];
  // Takes the first item of that sort among the hundred from 10'000 on that everybody (1) or this
  // tribe may wear; tribe 2 is written as 3 there. Without a match the index is 0.
  const auto find = [&](VHEnum::E_ITEM_SORT sort) {
    const VH_ITEM_DATA* item;
    for (int index = kFirstGear; index < kFirstGear + 100; ++index)
      if (VHItemDataTable::TRY_GET_ITEM_DATA(index, item) &&
          item->mSort == sort &&
          (item->mEquipTribe == 1 || item->mEquipTribe == tribe + 1))
        return index;
    return 0;
  };
  // Rows go by tribe and columns by weapon, both counted from 1 and clamped: tribe 2 with weapon 3
  // gets SAPA_MANDOLIN.
  a.mEquipInfo[kWeaponSlot] = {find(kWeapons[std::clamp(tribe, 1, 3) - 1][std::clamp(a.mWeapon, 1, 3) - 1]), 1};
  int slot = 0;
  for (const auto& [index, count] :
       {std::pair{23, 50}, {29, 50}, {150, 10}, {99154, 10}, {138, 20}})
    a.mInventoryInfo[slot++] = {index, count};
  for (const auto sort : {CLOTH, GLOVES, BOOTS, RING, NECKLACE})
    a.mInventoryInfo[slot++] = {find(sort), 1};
  // Forgets the last zone, so ZoneOfSlot doesn't return a new character to a place left over in
  // the record.
  a.mLogoutInfo = {};
}

PracticeGame::Strength PracticeGame::StrengthOf(int monster_index) {
  const VH_MONSTER_DATA* monster;
  if (!fitted_ || !VHMonsterDataTable::TRY_GET_MONSTER_DATA(monster_index, monster)) return {};
  const int level = std::max(monster->mLevel, 1);
  const VH_LEVEL_DATA* row;
  // A kill gives a quarter of what its level needs, so four monsters of the player's own level
  // fill an empty bar. Without a row the need counts as 100, which gives 25.
  const int needed = VHLevelDataTable::TRY_GET_LEVEL_DATA(level, row) ? row->mRangeInfo[0] : 100;
  // An ordinary monster of level 10 has 300 life and gives 70 silver; a boss of that level has
  // 1200 life.
  return {(IsBoss(*monster) ? 1000 : 100) + 20 * level, static_cast<float>(needed) / 4,
          20 + 5 * level};
}

void PracticeGame::GrowUp() {
  auto& a = Avatar();
  const VH_LEVEL_DATA *row, *next;
  // At the last level there is no next row, so experience keeps adding up without effect.
  if (!fitted_ || !VHLevelDataTable::TRY_GET_LEVEL_DATA(a.mLevel, row) ||
      a.mExperience < static_cast<float>(row->mRangeInfo[0]) ||
      !VHLevelDataTable::TRY_GET_LEVEL_DATA(a.mLevel + 1, next)) {
    return;
  }
  // What exceeds the need is lost: with 130 of 100 the next level starts at 0. One call therefore
  // gives at most one level.
  a.mExperience = 0;
  // The player's object in the zone has its own copy of the level and must follow the avatar's.
  me.mLevel = ++a.mLevel;
  a.mStatPoint += 5;
  ++a.mSkillPoint;
  Send(VHPacketID::R_OBJECT_LEVEL_INFO, 1, int{kMe}, int{kMe}, a.mLevel);
  Send(VHPacketID::R_SKILL_POINT, a.mSkillPoint);
  Send(VHPacketID::R_STAT_POINT, a.mStatPoint, a.mVitality, a.mKi, a.mStrength, a.mWisdom);
}
