// The client's channel, state and rules against the practice server, without screens.
#include <doctest/doctest.h>

#include "client/VHDataTable/VHItemDataTable.h"
#include "tests/client/VHNetwork/NetRig.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"
#include "tests/server/ServerRig.h"

using State = VH_GLOBAL_DATA;
using Event = VHMsgID;
using Lines = std::vector<std::string>;

namespace {

// The network is the first base, so it exists by the time ServerRig is built with a reference to
// it.
struct World : engine::MemoryNetwork, ServerRig {
  EventLog log;
  World() : ServerRig(static_cast<engine::MemoryNetwork&>(*this)) { EnterWorld(); }
  // Adds the item on the server's side; the frame after it lets the client hear of it.
  void Give(int item, int count) {
    REQUIRE(server.game.AddItem({item, count}));
    Frame();
  }
};

// Answers an outcome with the next request, as screens do.
struct TakeOffAgain : VHListener {
  // Registers itself, so making one is enough. It has to be made before the outcome it waits for
  // arrives.
  explicit TakeOffAgain(VH_NETWORK_OBJECT& n) : net(n) {
    VHMessenger<int, int>::RegisterListener(VHMsnLRT::ADD_LISTENER, Event::R_INVENTORY_TO_EQUIP_OK,
                                            {this, &TakeOffAgain::On});
  }
  void On(int, int slot) {
    // Noted during the call, to show whether the state is already up to date when listeners are
    // told.
    weapon = State::CUR_AVATAR().mWeapon;
    // Sends from within the outcome's own call. This succeeds only if the hold on item requests is
    // lifted before the listeners run.
    sent = net.T_EQUIP_TO_INVENTORY(slot, 3);
  }
  VH_NETWORK_OBJECT& net;
  int weapon = 0;
  bool sent = false;
};

}  // namespace

TEST_CASE("Equipping holds back other item requests until its outcome, which may send the next") {
  RulesRig rules;
  rules.Load<VHItemDataTable>({{.mIndex = 500, .mSort = static_cast<VHEnum::E_ITEM_SORT>(16)}});
  World w;
  w.Give(500, 1);
  // Listening starts after the gift, so its R_INVENTORY_INFO is not among the lines compared
  // below.
  w.log.HearItem<Event::R_INVENTORY_INFO, ITEM_FACTOR>();
  w.log.HearItem<Event::R_EQUIP_INFO, ITEM_FACTOR>();
  w.log.Hear<Event::R_INVENTORY_TO_EQUIP_OK, int, int>();
  w.log.Hear<Event::R_CHAT_INFO, int, std::string, std::string>();
  TakeOffAgain listener(w.net);

  CHECK(w.net.T_INVENTORY_TO_EQUIP(0, 5));
  CHECK(w.panel);
  // Refused, because the equipping has no outcome yet. The chat below is no item request and
  // passes.
  CHECK_FALSE(w.net.T_USE_INVENTORY_ITEM(0, -1, -1, 1));
  CHECK(w.net.T_CHAT(1, "hi", ""));
  w.Frame();
  // The order counts: the bag slot is emptied, the worn slot filled, and only then the outcome
  // told.
  CHECK(w.log.Take() == Lines{"R_INVENTORY_INFO 0 0 item 0", "R_EQUIP_INFO 5 0 item 500",
                              "R_INVENTORY_TO_EQUIP_OK 0 5", "R_CHAT_INFO 1 'Hero' 'hi'"});
  CHECK(listener.weapon == 2);
  // The request has already gone out from the listener; this takes its result and sees it through
  // to the answer.
  w.Ask(listener.sent);
  CHECK(State::CUR_AVATAR().mInventoryInfo[3].mIndex == 500);
  CHECK_FALSE(w.panel);
}

TEST_CASE("A trade from the question to the end") {
  World w;
  w.Give(7, 5);
  auto& mine = State::CUR_AVATAR();
  const int silver = mine.mInventorySilverMoney;
  mine.mTradeInfo[4].mIndex = 1;  // left over from an earlier one
  w.log.Hear<Event::R_COMMUNITY_OK, int, int, int, int>();
  w.log.HearItem<Event::R_TRADE_INFO, ITEM_FACTOR>();

  w.Ask(w.net.T_COMMUNITY(4, 2, 2));
  CHECK(w.log.Take() == Lines{"R_COMMUNITY_OK 0 4 2 2", "R_COMMUNITY_OK 6 6 2 2"});
  CHECK(State::IsPlayerOccupiedByNetwork);
  CHECK(State::CommunicationTargetIndex == 2);
  // A new trade has to clear what lay on the table, or the item of an earlier one would look like
  // part of this offer.
  CHECK(mine.mTradeInfo[4].mIndex == 0);

  w.Ask(w.net.T_INVENTORY_TO_TRADE(0, 2, 0));
  // With -1 for both slots, the middle number is an amount of silver instead of a count of items.
  w.Ask(w.net.T_INVENTORY_TO_TRADE(-1, 30, -1));
  CHECK(mine.mTradeInfo[0].mDuplication == 2);
  CHECK(mine.mTradeSilverMoney == 30);
  // Drops the lines of the two moves, so that the next comparison sees only the answer to the next
  // step.
  w.log.Take();
  w.Ask(w.net.T_COMMUNITY(8, 2, 2));
  CHECK(w.log.Take() == Lines{"R_COMMUNITY_OK 0 8 2 2", "R_TRADE_INFO 5 -1 item 0"});
  CHECK(mine.mTradeSilverMoney == 30);  // the partner's offer is only shown
  CHECK(State::IsPlayerOccupiedByNetwork);

  w.Ask(w.net.T_COMMUNITY(9, 2, 2));
  CHECK_FALSE(State::IsPlayerOccupiedByNetwork);
  // Of the five pieces two were offered, so three stay. The silver loses the 30 and gains the
  // partner's offer.
  CHECK(mine.mInventoryInfo[0].mDuplication == 3);
  CHECK(mine.mInventorySilverMoney == silver - 30 + PracticeGame::kPartnerOffer);
  CHECK(mine.mTradeSilverMoney == 0);
}

TEST_CASE("Nothing else is asked while the market answers a search") {
  World w;
  w.log.Hear<Event::R_MARKET_SEARCH_START>();
  w.log.HearRecord<Event::R_MARKET_SEARCH_ITEM, VHUIDT::AUCTION_INFO>();
  w.log.Hear<Event::R_MARKET_SEARCH_END>();
  constexpr int kNever = 2'000'000'000;
  for (const int listings : {0, 3}) {
    for (int i = 0; i < listings; ++i)
      w.server.game.market.push_back({i, "Partner", {5, 1}, 10, kNever});
    CHECK(w.net.T_MARKET_SEARCH(1));
    // Even the chat is refused here, although it passes while an item request is waiting.
    CHECK_FALSE(w.net.T_CHAT(1, "hi", ""));
    CHECK_FALSE(w.net.T_MARKET_BUY(1, 0, 1));
    w.Frame();
    // One line for each listing between a start and an end: two lines for an empty market, five
    // for three listings.
    Lines expected(listings + 2, "R_MARKET_SEARCH_ITEM");
    expected.front() = "R_MARKET_SEARCH_START";
    expected.back() = "R_MARKET_SEARCH_END";
    CHECK(w.log.Take() == expected);
    // The end message lifts the hold, also when the market had nothing to show.
    CHECK_FALSE(w.net.CHECK_NETWORK_LOCK_FOR_RESULT());
    CHECK_FALSE(w.panel);
  }
  w.Ask(w.net.T_MARKET_BUY(1, kNever, 1));
  CHECK(State::CUR_AVATAR().mInventoryInfo[0].mIndex == 5);
}

TEST_CASE("However a connection ends, the next login starts clean") {
  World w;
  w.Give(7, 5);
  // Carries item 8 for a slot where the server has item 7, which lets the last check tell the two
  // apart.
  const std::string whole = MakeMessage(VHPacketID::R_INVENTORY_INFO, 0, 0, ITEM_FACTOR{8, 1});
  const std::string broken[] = {
      whole.substr(0, 50),                                               // and silence
      whole.substr(0, 8) + whole,                                        // one ran into the next
      MakeMessage(VHPacketID::R_STORE_INFO, 0, 1 << 30, ITEM_FACTOR()),  // no such slot
      MakeMessage(static_cast<VHPacketID>(9999)),
  };
  // Leaves the request without an answer, so the panel and the hold on requests are still up when
  // the connection breaks.
  w.server.Answer(VHRequestID::T_ITEM_MELT);  // never comes
  for (const auto& bytes : broken) {
    // Takes up what the break writes to the log, for this round only.
    const engine::LogCapture quiet;
    REQUIRE(w.net.T_ITEM_MELT(0, 0, 0, 0));
    CHECK(w.panel);
    // The bytes are pushed before the hang-up, so that the client has them to deal with and not
    // just a closed connection.
    w.server.Push(bytes);
    w.server.HangUp();
    CHECK(w.Until([&] { return !w.net.IsSocketAlive(); }));
    CHECK_FALSE(w.net.T_CHAT(1, "hi", ""));

    w.EnterWorld();
    CHECK_FALSE(w.panel);
    CHECK_FALSE(w.net.CHECK_NETWORK_LOCK_FOR_ITEM());
    // The bag has to come from the new login: 7 again, and not the 8 of the broken bytes.
    CHECK(State::CUR_AVATAR().mInventoryInfo[0].mIndex == 7);
  }
}
