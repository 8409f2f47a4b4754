/*
 * Checks the practice game against the packed design tables, calling the server directly without a
 * client. One case creates a character of each tribe, walks it from its town into the next zone
 * and then carries the accounts to a second server with Save and Restore. The other repeats forge
 * requests on a bag that it refills itself, and compares outcomes and prices with what is
 * expected. FittedServer loads the tables before it fits the realm to them.
 */
#include <doctest/doctest.h>

#include <filesystem>
#include <map>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"

namespace {

// A practice server over the packed content.
struct FittedServer {
  const engine::LogCapture log;
  // Must stand before the server, which is built from it.
  engine::MemoryNetwork network;
  PracticeServer server{network, {.password = "pass"}};

  FittedServer() {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
    server.realm.FitToTables();
  }
};

}  // namespace

TEST_CASE_FIXTURE(FittedServer,
                  "the practice game follows the design tables, and keeps its accounts") {
  CHECK(server.realm.silver_shop.mSHOP_SILVER_FACTOR[20].sItemIndex > 0);
  CHECK(server.realm.gold_shop.mSHOP_GOLD_FACTOR[5].sPrice > 0);

  PracticeGame& game = server.game;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    CAPTURE(tribe);
    const std::string name = "Hero" + std::to_string(tribe);
    std::string request;
    // The first field is the character's slot counted from 1, so tribe 2 fills slot 1 of the game,
    // where the restored Hero2 is found below.
    wire::Append(request, tribe, wire::Utf8<61>(name), tribe, 1, 1, 1, 2);
    // From the second tribe on, the game still stands in the zone of the last character.
    game.LeaveZone();
    game.Handle(VHRequestID::T_CREATE_AVATAR, wire::Reader(request));
    const int town = game.zone_number = game.ZoneOfSlot();
    // The towns are zones 1, 6 and 11.
    CHECK(town == tribe * 5 - 4);
    for (const ITEM_FACTOR& item : game.Avatar().mInventoryInfo) {
      const VH_ITEM_DATA* data;
      if (item.mDuplication > 0) CHECK(VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, data));
    }
    CHECK(game.Avatar().mEquipInfo[5].mIndex > 0);

    REQUIRE(game.EnterZone());
    CHECK(game.zone->plan.npcs.size() == 4);
    game.GoTo(town + 1);  // through the portal
    REQUIRE(game.EnterZone());
    CHECK(std::abs(game.entrance[2]) > 100);
    CHECK(game.zone->plan.monsters.size() == 19);
    for (const auto& monster : game.zone->plan.monsters) {
      const VH_MONSTER_DATA* data;
      CHECK(VHMonsterDataTable::TRY_GET_MONSTER_DATA(monster.index, data));
    }
    for (const auto& npc : game.zone->plan.npcs) {
      const VH_NPC_DATA* data;
      CHECK(VHNPCDataTable::TRY_GET_NPC_DATA(npc.index, data));
    }
  }

  // Both servers share one network, so this one gets ports of its own.
  PracticeServer later(network, {.locator_port = 1, .login_port = 2, .zone_port = 3});
  later.realm.FitToTables();
  // A text that cannot be restored is refused and leaves the slots empty.
  CHECK_FALSE(later.Restore("of another version"));
  CHECK(later.game.avatars[0].mAvatarName.empty());
  REQUIRE(later.Restore(server.Save()));
  later.game.slot = 1;
  CHECK(later.game.Avatar().mAvatarName == "Hero2");
  // Hero2 went from town 6 through the portal to 7, and the saved account remembers that.
  CHECK(later.game.ZoneOfSlot() == 7);
}

TEST_CASE_FIXTURE(FittedServer,
                  "the forge ends in every way that the tables allow, and is paid each time") {
  PracticeGame& game = server.game;
  G_AVATAR_INFO& me = game.Avatar();
  me.mLevel = 60;
  constexpr int kWeapon = 10'200, kWhetstone = 138, kJewel = 30'200, kStart = 2'000'000'000;
  const auto ask = [&](VHRequestID id, auto... fields) {
    std::string request;
    wire::Append(request, fields...);
    // Silver is filled up before each request, so what is missing afterwards is the price of that
    // one alone.
    me.mInventorySilverMoney = kStart;
    game.Handle(id, wire::Reader(request));
  };

  std::map<int, int> levels;  // after an attempt from +40
  for (int i = 0; i < 2000; ++i) {
    me.mInventoryInfo[0] = {.mIndex = kWeapon, .mDuplication = 1, .mImprove = 40};
    me.mInventoryInfo[1] = {.mIndex = kWhetstone, .mDuplication = 2};
    ask(VHRequestID::T_ITEM_IMPROVE, -1, 0, 1, -1);
    // A destroyed weapon leaves index 0 and is counted under -1.
    ++levels[me.mInventoryInfo[0].mIndex ? me.mInventoryInfo[0].mImprove : -1];
    REQUIRE(me.mInventoryInfo[1].mDuplication == 1);
    REQUIRE(me.mInventorySilverMoney == kStart - 41'000);
  }
  // About 560 of 2000 should succeed. Of some 1440 failures about 144 destroy the weapon and 1296
  // lower it to 39, so the bounds leave wide room for chance.
  CHECK(levels[41] > 400);  // 28 in 100
  CHECK(levels[39] > 1000);
  CHECK(levels[-1] > 50);  // one in ten failures
  // A fourth key would mean an outcome that none of these names, such as a weapon still at 40.
  CHECK(levels.size() == 3);

  me.mInventoryInfo[0] = {.mIndex = kWeapon, .mDuplication = 1, .mImprove = 3};
  me.mInventoryInfo[1] = {.mIndex = 99251, .mDuplication = 50};
  // An attempt may fail and leave the weapon as it is; the loop ends as soon as its index changes.
  for (int i = 0; i < 20 && me.mInventoryInfo[0].mIndex == kWeapon; ++i)
    ask(VHRequestID::T_ITEM_UPGRADE, -1, 0, 1);
  CHECK(me.mInventoryInfo[0].mIndex == kWeapon + 1000);
  ask(VHRequestID::T_ITEM_WAKEUP, -1, 0, 1);
  CHECK(me.mInventoryInfo[0].mIndex == kWeapon + 1100);
  CHECK(me.mInventoryInfo[0].mImprove == 3);

  me.mInventoryInfo[1] = {.mIndex = kJewel, .mDuplication = 1};
  server.game.AddGold(10'000);
  // Making a hole can fail too, hence the repeated tries.
  for (int i = 0; i < 50 && me.mInventoryInfo[0].mSocketCount == 0; ++i)
    ask(VHRequestID::T_ITEM_HOLE, -1, 0);
  // The last field is the bag slot of the jewel; it is empty afterwards, and taking the jewel out
  // again fills it.
  ask(VHRequestID::T_ITEM_HOLE_PLUS, -1, 0, 0, 1);
  CHECK(me.mInventoryInfo[0].mSocketInfo[0] == kJewel);
  CHECK(me.mInventoryInfo[1].mIndex == 0);
  ask(VHRequestID::T_ITEM_HOLE_MINUS, -1, 0, 0, 2);
  CHECK(me.mInventoryInfo[0].mSocketInfo[0] == 0);
  CHECK(me.mInventoryInfo[1].mIndex == kJewel);
}
