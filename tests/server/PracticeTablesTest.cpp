#include <doctest/doctest.h>

#include <filesystem>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "server/practice/PracticeServer.h"

TEST_CASE("the practice game follows the design tables, and keeps its accounts") {
  const engine::LogCapture log;
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  LoadTables(program.parent_path() / "../content");
  engine::MemoryNetwork network;
  PracticeServer server(network, {.password = "pass"});
  server.realm.FitToTables();
  CHECK(server.realm.silver_shop.mSHOP_SILVER_FACTOR[20].sItemIndex > 0);
  CHECK(server.realm.gold_shop.mSHOP_GOLD_FACTOR[5].sPrice > 0);

  PracticeGame& game = server.game;
  for (int tribe = 1; tribe <= 3; ++tribe) {
    CAPTURE(tribe);
    const std::string name = "Hero" + std::to_string(tribe);
    std::string request;
    wire::Append(request, tribe, wire::Utf8<61>(name), tribe, 1, 1, 1, 2);
    game.Handle(VHRequestID::T_CREATE_AVATAR, wire::Reader(request));
    const int town = game.zone_number = game.ZoneOfSlot();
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

  PracticeServer later(network, {.locator_port = 1, .login_port = 2, .zone_port = 3});
  later.realm.FitToTables();
  later.Restore("of another version");
  CHECK(later.game.avatars[0].mAvatarName.empty());
  later.Restore(server.Save());
  later.game.slot = 1;
  CHECK(later.game.Avatar().mAvatarName == "Hero2");
  CHECK(later.game.ZoneOfSlot() == 7);
}
