#include <doctest/doctest.h>

#include <filesystem>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "engine/base/Log.h"
#include "server/practice/PracticeGame.h"

static PracticeGame NewGame() {
  return PracticeGame([](const std::string&) {});
}

static void CreateAvatar(PracticeGame& game, int number, int tribe, int weapon) {
  const std::string name = "Hero" + std::to_string(number);
  std::string request;
  wire::Append(request, number, wire::Utf8<61>(name), tribe, 1, 1, 1, weapon);
  game.Handle(VHRequestID::T_CREATE_AVATAR, wire::Reader(request));
  game.slot = number - 1;
}

TEST_CASE("the practice game follows the design tables, and keeps its account") {
  const engine::LogCapture log;
  const auto program = std::filesystem::read_symlink("/proc/self/exe");
  LoadTables(program.parent_path() / "../content");
  PracticeGame game = NewGame();
  game.FitToTables();
  CHECK(game.silver_shop.mSHOP_SILVER_FACTOR[20].sItemIndex > 0);
  CHECK(game.gold_shop.mSHOP_GOLD_FACTOR[5].sPrice > 0);

  for (int tribe = 1; tribe <= 3; ++tribe) {
    CAPTURE(tribe);
    CreateAvatar(game, tribe, tribe, 2);
    const int town = game.zone_number = game.zone.number = game.ZoneOfSlot();
    CHECK(town == tribe * 5 - 4);
    for (const ITEM_FACTOR& item : game.Avatar().mInventoryInfo) {
      const VH_ITEM_DATA* data;
      if (item.mDuplication > 0) CHECK(VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, data));
    }
    CHECK(game.Avatar().mEquipInfo[5].mIndex > 0);

    REQUIRE(game.EnterZone());
    CHECK(game.zone.npcs.size() == 4);
    game.zone_number = town + 1;  // through the portal
    REQUIRE(game.EnterZone());
    CHECK(std::abs(game.zone.entrance[2]) > 100);
    CHECK(game.zone.monsters.size() == 13);
    for (const auto& monster : game.zone.monsters) {
      const VH_MONSTER_DATA* data;
      CHECK(VHMonsterDataTable::TRY_GET_MONSTER_DATA(monster.index, data));
    }
    for (const auto& npc : game.zone.npcs) {
      const VH_NPC_DATA* data;
      CHECK(VHNPCDataTable::TRY_GET_NPC_DATA(npc.index, data));
    }
  }

  PracticeGame later = NewGame();
  later.FitToTables();
  later.Restore("of another version");
  CHECK(later.avatars[0].mAvatarName.empty());
  later.Restore(game.Save());
  later.slot = 1;
  CHECK(later.Avatar().mAvatarName == "Hero2");
  CHECK(later.ZoneOfSlot() == 7);
}
