// The bag, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"
#include "tests/journeys/PlayedClient.h"

namespace {

struct Owner {
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;
  std::array<ITEM_FACTOR, 100>& bag = game.Avatar().mInventoryInfo;

  Owner() { client.EnterWorld(); }
  void OpenBag() {
    client.Frames(30);
    REQUIRE(VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY));
    client.Frames(10);
  }
  long Asked(VHRequestID id) const { return std::ranges::count(world.server.received, id); }
};

}  // namespace

TEST_CASE_FIXTURE(Owner, "a box is opened, what it gave is worn, and the rest is sold") {
  constexpr int kCase = 30576, kNecklace = 3, kCloak = 1, kRing = 8;
  bag.fill({});
  game.Avatar().mLevel = game.me.mLevel = 100;
  VH_GLOBAL_DATA::CUR_AVATAR().mLevel = 100;
  VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo.fill({});
  game.AddItem({.mIndex = kCase, .mDuplication = 5}, 0);
  OpenBag();
  client.Play(R"(
      tap item_0/_ItemBtn
      tap _MiddleBtn
      wait widget _ClosBtn
      wait 0.3
      tap _ClosBtn
      wait 0.3)");
  CHECK(Asked(VHRequestID::T_USE_INVENTORY_ITEM) == 5);
  CHECK(std::ranges::count_if(bag, [](const auto& item) { return item.mIndex > 0; }) == 5);

  const int first = std::ranges::find_if(bag, [](auto& item) { return item.mIndex > 0; })->mIndex;
  const auto sort = VHItemRow(first).Sort();
  client.Play(sort == VHEnum::E_ITEM_SORT::CLOAK ? "tap Tabs/2" : "tap Tabs/3");
  client.Play(R"(
      wait 0.3
      tap item_0/_ItemBtn
      tap _LeftBtn
      wait 0.5)");
  const auto& worn = VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo;
  CHECK(worn[kNecklace].mIndex + worn[kCloak].mIndex + worn[kRing].mIndex > 0);

  const int silver = VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney;
  client.Play(R"(
      tap _BulkDisposeBtn
      tap _GradeBtns/4
      wait widget OKBtn
      tap OKBtn
      wait 0.3
      tap _DisposeBtn
      wait 1
      back
      wait 0.3
      back
      wait 0.3)");
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney > silver);
  CHECK(Asked(VHRequestID::T_INVENTORY_TO_SHOP) > 0);
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
}
