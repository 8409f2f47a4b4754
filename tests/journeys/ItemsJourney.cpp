// The bag, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorageDlg.h"
#include "engine/services/File.h"
#include "server/practice/Bag.h"
#include "server/practice/Gear.h"
#include "tests/journeys/PlayedClient.h"

namespace {

// Works the bag through its dialogs: opening boxes, wearing, selling, storing and enhancing. Owner
// enters the world and keeps bag as a reference to the server's slots, while
// VH_GLOBAL_DATA::CUR_AVATAR() is what the client believes, so a case can check either side. Most
// cases first lay out the bag, give the change some frames to arrive, and then find items by tab
// and cell. Slots therefore have to be known or looked up before a tap.
struct Owner {
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;
  std::array<ITEM_FACTOR, 100>& bag = game.Avatar().mInventoryInfo;

  Owner() { client.EnterWorld(); }
  void OpenBag() {
    // The first wait lets earlier changes at the server reach the client, the second lets the
    // dialog fill its cells.
    client.Frames(30);
    REQUIRE(VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY));
    client.Frames(10);
  }
  // What the bag holds from now on, for a character that can wear it.
  void Own(std::initializer_list<ITEM_FACTOR> items) {
    // The level is kept in three places, the server's avatar, its player in the zone and the
    // client, and all have to agree on what can be worn.
    game.Avatar().mLevel = game.me.mLevel = VH_GLOBAL_DATA::CUR_AVATAR().mLevel = 50;
    // An empty bag makes the slots follow the order of the list: the first item lands in slot 0,
    // the second in slot 1. The cases rely on it.
    for (int slot = 0; slot < 100; ++slot) game.SetBag(slot, {});
    for (const ITEM_FACTOR& item : items) game.AddItem(item, 0);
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
  // One tap opens the whole stack with a request for each of its 5 boxes, and each leaves one item
  // in the bag.
  CHECK(Asked(VHRequestID::T_USE_INVENTORY_ITEM) == 5);
  CHECK(std::ranges::count_if(bag, [](const auto& item) { return item.mIndex > 0; }) == 5);

  // What a box gives isn't fixed, so the tab is chosen by the sort of the first item found.
  const int first = std::ranges::find_if(bag, [](auto& item) { return item.mIndex > 0; })->mIndex;
  const auto sort = VHItemRow(first).Sort();
  client.Play(sort == VHEnum::E_ITEM_SORT::CLOAK ? "tap Tabs/2" : "tap Tabs/3");
  client.Play(R"(
      wait 0.3
      tap item_0/_ItemBtn
      tap _LeftBtn
      wait 0.5)");
  const auto& worn = VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo;
  // An empty place has index 0, so the sum is above 0 as soon as one of the three is filled.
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

TEST_CASE_FIXTURE(Owner, "a weapon is changed, and what isn't needed is sold") {
  constexpr int kWeapon = 5, kPotion = 23, kTribe = 2;
  // Taken from the weapon in use, so that the character can handle what is found. The levels 40
  // and 140 lie on either side of the 50 set by Own.
  const auto sort = WeaponSort(kTribe, game.Avatar().mWeapon);
  const int good = FindGear(sort, kTribe, 40), tooGood = FindGear(sort, kTribe, 140);
  Own({{good, 1}, {tooGood, 1}, {kPotion, 50}});
  const int old = VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo[kWeapon].mIndex;
  REQUIRE(old > 0);
  OpenBag();
  auto& dlg = dynamic_cast<VHUIInventoryDlg&>(*VHUIScene::Current()->CurrentDlgBox());
  // Takes a slot of the bag, not a position on the screen. The item must belong to the open tab,
  // or there is no cell for it.
  const auto tap = [&](int slot) {
    REQUIRE(dlg._InventoryBag->CellOf(slot));
    dlg._InventoryBag->CellOf(slot)->OnItemBtnClick();
    client.Frames(3);
  };
  client.Play("tap Tabs/1");
  tap(1);
  // The weapon above the character's level can be sold but not put on.
  CHECK(!dlg._ItemInfoPopup->_LeftBtn->IsActive());
  CHECK(dlg._ItemInfoPopup->_RightBtn->IsActive());
  tap(0);
  client.Play("tap _ItemInfoPopup/_LeftBtn\nwait 0.5");
  CHECK(Asked(VHRequestID::T_INVENTORY_TO_EQUIP) == 1);
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo[kWeapon].mIndex == good);
  CHECK(dlg._InventoryEquipment->_EquipItems[kWeapon]->ItemFactor().mIndex == good);
  // The two change places: the old weapon goes to slot 0, which the new one has left.
  CHECK(dlg._InventoryBag->CellOf(0)->ItemFactor().mIndex == old);
  CHECK(!dlg._ItemInfoPopup->IsActive());

  // The old weapon, and 5 of 50 potions
  const int silver = VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney;
  const int price = VHItemRow(old)->mSellCost + 5 * VHItemRow(kPotion)->mSellCost;
  tap(0);
  client.Play("tap _ItemInfoPopup/_RightBtn\ntap _DisposeBtn\nwait 0.5\ntap Tabs/4\nwait 0.2");
  tap(2);
  // The maximum enters 50, and the back button takes off the last digit, which leaves 5.
  client.Play(R"(
      tap _ItemInfoPopup/_RightBtn
      wait 0.2
      tap _MaxBtn
      tap _BackBtn
      tap _OkBtn
      tap _DisposeBtn
      wait 0.5)");
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney == silver + price);
  CHECK(bag[0].mIndex == 0);
  CHECK(bag[1].mIndex == tooGood);
  CHECK(bag[2].mDuplication == 45);
}

TEST_CASE_FIXTURE(Owner, "dragon boxes are revealed, and what they gave goes into the storage") {
  constexpr int kDragonBox = 99314, kPotion = 23;
  Own({{kDragonBox, 5}, {kPotion, 50}});
  OpenBag();
  client.Play(R"(
      tap Tabs/4
      tap item_0/_ItemBtn
      tap _ItemInfoPopup/_MiddleBtn
      wait widget _SkipStateBtn
      tap _SkipStateBtn
      wait widget _OpenAllBtn
      tap _OpenAllBtn
      wait widget _CloseBtn
      wait 0.6
      tap Gacha/_CloseBtn
      wait 0.3)");
  // Skipping the show and opening all at once still sends a request for each of the 5 boxes.
  CHECK(Asked(VHRequestID::T_USE_INVENTORY_ITEM) == 5);
  CHECK(bag[0].mIndex != kDragonBox);
  auto* dlg = dynamic_cast<VHUIInventoryDlg*>(VHUIScene::Current()->CurrentDlgBox());
  REQUIRE(dlg);
  CHECK(!dlg->_GachaBlindObj->IsActive());

  // The next ones open at once.
  game.AddItem({kDragonBox, 2}, 0);
  client.Frames(10);
  // Looked up, because the gifts of the first boxes may have taken the front slots.
  const auto slot = SlotOf(bag, kDragonBox);
  dlg->_InventoryBag->CellOf(slot)->OnItemBtnClick();
  client.Play(R"(
      tap _ItemInfoPopup/_MiddleBtn
      wait widget Gacha
      wait 0.6
      tap Gacha/_CloseBtn
      wait 0.3
      tap _StorageBtn
      wait 0.3)");
  auto* storage = dynamic_cast<VHUIStorageDlg*>(VHUIScene::Current()->CurrentDlgBox());
  REQUIRE(storage);
  const int silver = game.Avatar().mInventorySilverMoney;
  storage->_InventoryBag->CellOf(1)->OnItemBtnClick();
  // Again 50 becomes 5 by taking off the last digit.
  client.Play(R"(
      tap _GoToStorageBtn
      tap _MaxBtn
      tap _BackBtn
      tap _OkBtn
      wait 0.5)");
  CHECK(bag[1].mDuplication == 45);
  CHECK(game.Avatar().mStoreInfo[0].mDuplication == 5);
  CHECK(VH_GLOBAL_DATA::CUR_AVATAR().mStoreInfo[0].mIndex == kPotion);
  // Putting items into the storage costs 1000 silver.
  CHECK(game.Avatar().mInventorySilverMoney == silver - 1000);
  client.Play(R"(
      tap Cell 0 to 4/1/Cell/_ItemBtn
      tap _GoToBagBtn
      tap _MaxBtn
      tap _OkBtn
      wait 0.5)");
  // The 5 taken out join the 45 in slot 1 again, and the storage slot is empty.
  CHECK(bag[1].mDuplication == 50);
  CHECK(game.Avatar().mStoreInfo[0].mIndex == 0);
}

TEST_CASE_FIXTURE(Owner, "a weapon is enhanced five times, and gets a jewel") {
  constexpr int kWeapon = 10'203, kWhetstone = 138, kJewel = 30'200;
  // A reference to the client's bag, so that the loop below sees a new socket when it arrives.
  const auto& mine = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;
  for (int slot = 0; slot < 100; ++slot) game.SetBag(slot, {});
  game.SetBag(0, {.mIndex = kWeapon, .mDuplication = 1});
  game.SetBag(1, {.mIndex = kWhetstone, .mDuplication = 5});
  game.SetBag(2, {.mIndex = kJewel, .mDuplication = 1});
  game.SetEquip(5, {});  // so that the first cell is the weapon of the bag
  client.Frames(30);
  REQUIRE(VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::FORGE, 0));
  client.Frames(10);
  client.Play(R"(
      tap item_0/_ItemBtn
      tap Tabs/4
      wait 0.3
      tap item_0/_ItemBtn
      tap _FiveImproveBtn
      wait 12)");
  CHECK(Asked(VHRequestID::T_ITEM_IMPROVE) == 5);
  // Each try uses up a whetstone, whether it succeeds or not, so the 5 are gone after five
  // requests.
  CHECK(mine[1].mIndex == 0);
  CHECK(mine[0].mImprove > 2);  // each step succeeds nine times in ten

  client.Play(R"(
      tap _ForgeBtns/5
      tap Tabs/1
      wait 0.3
      tap item_0/_ItemBtn
      tap Sockets/1
      tap Actions/1
      tap YesBtn
      wait 4)");
  // Opening a socket may fail, so the same taps are repeated until the weapon has one. The jewel
  // below needs it.
  while (mine[0].mSocketCount == 0)
    client.Play(R"(
      tap Sockets/1
      tap Actions/1
      tap YesBtn
      wait 4)");
  client.Play(R"(
      tap Tabs/4
      wait 0.3
      tap item_0/_ItemBtn
      tap Actions/3
      tap YesBtn
      wait 2
      back
      wait 0.3)");
  // The jewel has moved from slot 2 into the first socket.
  CHECK(mine[0].mSocketInfo[0] == kJewel);
  CHECK(mine[2].mIndex == 0);
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
}

TEST_CASE("loot is worn, forged and composed, and a dragon's box is opened") {
  PlayedWorld world;
  PlayedClient client(world);
  world.preferences.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 0);
  // The script starts from the very beginning, without EnterWorld, and with the tutorial marked as
  // not played. Its path is relative, so the tests have to run in the directory that contains
  // tests.
  client.Play(*engine::ReadFile("tests/journeys/treasures.play"));
  const auto& asked = world.server.received;
  // Checks only that each kind of request was sent at least once; how they turned out is left
  // open.
  for (const VHRequestID id : {VHRequestID::T_INVENTORY_TO_EQUIP, VHRequestID::T_ITEM_IMPROVE,
                               VHRequestID::T_PET_COMPOSE, VHRequestID::T_USE_INVENTORY_ITEM})
    CHECK(std::ranges::count(asked, id) > 0);
}
