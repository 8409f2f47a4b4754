// Buying in the store and exchanging in an event, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "tests/journeys/PlayedClient.h"

// Plays a new character through the shop's pages and the event exchange with scripted taps, and
// compares bag and purse before and after each purchase. The first purchase relies on the purse
// being topped up to a known sum. The event page must still be open while its requests are
// counted, and closed before they are checked to have stopped.
TEST_CASE("a new character buys in every shop, and exchanges what it collected") {
  enum : int { kPotion = 23, kGuardedStone = 139, kWhetstone = 138, kBox = 99314, kCoin = 90011 };
  PlayedWorld world;
  PlayedClient client(world);
  client.EnterWorld();
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  const auto owned = [](int item) { return VHInvenUtil::GetItemTotalAmountInInven(item); };
  const auto asked = [&] {
    return std::ranges::count(world.server.received, VHRequestID::T_DEMAND_SHOP_INFO);
  };

  // Thirteen would do; seven are typed.
  world.server.game.AddSilver(1350 - me.mInventorySilverMoney);
  const auto potions = owned(kPotion);
  // The purse holds exactly 1350, so the most that can be bought is 13 at 100 each, shown as
  // 1,300; typing 7 brings the total down to 700.
  client.Play(R"(
      tap ShopBtn
      wait 0.5
      row _Scroller 1
      tap _Scroller/1/Item/_ItemButton
      wait 0.3
      tap _MaxButton
      wait text 1,300
      tap _CaculatorButton
      wait 0.3
      tap Keys/7
      tap _OkBtn
      wait text 700
      tap _BuyItemButton
      wait 0.5)");
  CHECK(owned(kPotion) == potions + 7);
  CHECK(me.mInventorySilverMoney == 650);

  const auto stones = owned(kGuardedStone);
  const int gold = me.mGoldMoney;
  client.Play(R"(
      tap _GoldStoreButton/_Button
      wait 0.5
      tap _Scroller/1/Item/_ItemButton
      wait 0.3
      tap _BuyItemButton
      wait 0.5
      tap _PointStoreButton/_Button
      wait 0.5
      tap _Scroller/1/Item/_ItemButton
      wait 0.3
      tap _BuyItemButton
      wait 0.5)");
  CHECK(owned(kGuardedStone) == stones + 10 + 5);
  CHECK(me.mGoldMoney == gold - 100);
  CHECK(me.mKillPlayerPoint[1] == 900);

  // What an event sells runs out while others buy: its list keeps itself up to date.
  const auto boxes = owned(kBox);
  // The server's record runs from the start of the test, so only the difference between two counts
  // tells anything.
  const auto before = asked();
  client.Play(R"(
      tap _EventStoreButton/_Button
      wait text Left: 10
      tap _Scroller/1/Item/_ItemButton
      wait 0.3
      tap _BuyItemButton
      wait text Left: 9
      wait 3)");
  CHECK(owned(kBox) == boxes + 1);
  CHECK(asked() >= before + 3);
  // The finger stays down while the list renews itself beneath it; the release must still count as
  // a tap on that row and open the item's box.
  client.Play(R"(
      press 1 _Scroller/1/Item/_ItemButton
      wait 4
      release 1
      wait widget _BuyItemButton
      back)");
  client.Play("back");
  client.Frames(2);
  CHECK_FALSE(VHUIScene::Current()->CurrentDlgBox());
  const auto last = asked();
  client.Play("wait 7");
  CHECK(asked() == last);

  const auto whetstones = owned(kWhetstone), coins = owned(kCoin);
  client.Play(R"(
      tap MainMenuBtn
      wait 0.5
      tap _SurpriseEventBtn
      wait 0.5
      tap _Scroller/1/Item/_ItemButton
      wait 0.3
      tap _CaculatorButton
      wait 0.3
      tap Keys/9
      tap _OkBtn
      tap _BuyItemButton
      wait 0.5)");
  // Nine exchanges, each giving 10 whetstones for 5 coins: 90 gained, 45 spent.
  CHECK(owned(kWhetstone) == whetstones + 9 * 10);
  CHECK(owned(kCoin) == coins - 9 * 5);
}
