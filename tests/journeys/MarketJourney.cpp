// The market and the auction after a field boss, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionDlg.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "server/practice/Bag.h"
#include "tests/journeys/PlayedClient.h"

namespace {

// The client holds a reference to the world, so the world is declared first and destroyed last.
// Through game a test reads and changes the server's own state, while Me() gives what the client
// believes.
struct Trader {
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;

  Trader() { client.EnterWorld(); }
  static const G_AVATAR_INFO& Me() { return VH_GLOBAL_DATA::CUR_AVATAR(); }
  // Counts over everything the server has received so far, so an expected figure includes the
  // requests of earlier steps.
  long Asked(VHRequestID id) const { return std::ranges::count(world.server.received, id); }
};

}  // namespace

TEST_CASE_FIXTURE(Trader, "five of twenty are bought, sold for more, and taken back") {
  constexpr int kWanted = 5;
  client.Play(R"(
      tap MainMenuBtn
      wait 0.5
      tap _AuctionBtn
      wait 0.5
      tap _ETCBtn
      tap _EtcOption/_Buttons/1/_Button
      wait 0.5)");
  auto* dlg = dynamic_cast<VHUIAuctionDlg*>(VHUIScene::Current()->CurrentDlgBox());
  REQUIRE(dlg);
  REQUIRE(!dlg->AuctionInfoList().empty());
  // A copy, because the list changes with the purchase and the old price is needed afterwards.
  const VHUIDT::AUCTION_INFO first = dlg->AuctionInfoList().front();
  REQUIRE(first.tItemFactor.mDuplication == 20);
  const int gold = Me().mGoldMoney, item = first.tItemFactor.mIndex;
  const auto owned = [&] {
    // A negative slot means the item is not in the bag, which counts as none.
    const int slot = SlotOf(Me().mInventoryInfo, item);
    return slot < 0 ? 0 : Me().mInventoryInfo[slot].mDuplication;
  };
  const int before = owned();
  client.Play(R"(
      row _AuctionSearch/_Scroller 1
      tap _AuctionSearch/_Scroller/1/_BuyBtn
      wait 0.2
      tap Keys/5
      tap _OkBtn
      wait widget YesBtn
      wait 0.2
      tap YesBtn
      wait 0.5)");
  CHECK(owned() == before + kWanted);
  // The listed price is for one piece, so five pieces cost five times as much and leave 20 - 5 =
  // 15 on offer.
  CHECK(Me().mGoldMoney == gold - kWanted * first.tGoldMoney);
  CHECK(dlg->AuctionInfoList().front().tItemFactor.mDuplication == 15);
  CHECK(Asked(VHRequestID::T_MARKET_SEARCH) == 2);

  client.Play("tap _MenuBtns/Sell\nwait 0.5");
  const int slot = SlotOf(Me().mInventoryInfo, item);
  // The slot is known only at run time, so the cell is clicked through the dialog's object and not
  // by a fixed script path.
  dlg->_AuctionSale->_Bag->Cell(slot)->OnButtonClick();
  // The first key sets the number of pieces, and the third row then takes the price. Keys/1 enters
  // a 7 here, so two taps give the 77 checked below.
  client.Play(R"(
      wait 0.2
      tap Keys/5
      tap Rows/3/Btn
      tap Keys/1
      tap Keys/1
      tap _OkBtn
      wait 0.5)");
  // Goods on offer leave the bag at once, and cancelling the sale brings them back.
  CHECK(owned() == before);
  REQUIRE(dlg->AuctionInfoList().size() == 1);
  CHECK(dlg->AuctionInfoList().front().tGoldMoney == 77);
  client.Play(R"(
      row _AuctionSale/_Scroller 1
      tap _AuctionSale/_Scroller/1/_SellCancelBtn
      wait widget YesBtn
      wait 0.2
      tap YesBtn
      wait 0.5)");
  CHECK(owned() == before + kWanted);
  CHECK(dlg->AuctionInfoList().empty());
  client.Play("back\nwait 0.3");
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
}

TEST_CASE_FIXTURE(Trader, "an item is won from another bidder, and comes by mail") {
  const int gold = Me().mGoldMoney;
  // The auction is opened directly on the server, so no boss has to be fought. The gold is read
  // before it, as the starting point for the check on what was paid.
  game.realm.auction.Open(*game.zone);
  // The second tap comes after a pause in which the other bidder can act. The long wait then lets
  // the auction run out with its window hidden.
  client.Play(R"(
      wait widget _ImmedBidBtn
      tap _ImmedBidBtn
      wait 4
      tap _ImmedBidBtn
      wait 1
      tap _HideBtn
      wait 11
      tap _RetrunBtn
      wait 1)");
  CHECK(Me().mGoldMoney == gold - 300);
  CHECK(std::ranges::count(game.mails, "FIELD_BOSS_AUCTION_ITEM", &MAILBOX_FACTOR::mTitle) == 1);
  client.Play("wait 60");  // the others find no bidder
  CHECK(VHUIGame::Instance->FieldAuctionParent->Children().empty());
}
