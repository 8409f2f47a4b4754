// Goods change hands, are stored, sold and sent, while players come and go and the server ends now
// and then: all is still there.
#include <filesystem>

#include "server/practice/Bag.h"
#include "server/practice/Dice.h"
#include "tests/server/WireClient.h"

using T = VHRequestID;

namespace {

constexpr int kPotion = 23, kSword = 10'000;

// Two players on one server, and dice that choose what they do. Do sends one request or disturbs
// the server, and All counts what exists, so that the sums can be compared after each step.
struct Bazaar {
  // Held by pointer so that Restart can replace the server with all its connections. The players
  // point into it and are set anew each time.
  std::unique_ptr<WireRig> rig = std::make_unique<WireRig>();
  Dice dice;
  std::array<WireClient*, 2> players{};
  static constexpr const char* kNames[] = {"Anna", "Bora"};

  // Both with hardly any room, in the bag, the storage or the mail box.
  explicit Bazaar(unsigned seed) : dice(seed) {
    LoadTables(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../content");
    for (int i : {0, 1}) {
      players[i] = &rig->Enter(kNames[i]);
      auto& bag = Account(i).Avatar().mInventoryInfo;
      // Slot 0 has the potions, 1 and 2 are empty, the rest is full of swords. The slots 0 to 6
      // that Do picks cover all three kinds.
      bag.fill({kSword, 1});
      bag[0] = {kPotion, 500};
      bag[1] = bag[2] = {};
      Account(i).Avatar().mStoreInfo.fill({kSword, 1});
      Account(i).SetStore(0, {});
      for (int sent = 0; sent < 47; ++sent) REQUIRE(Account(i).SendMail("Gift", {kPotion, 1}));
    }
  }
  // The clock is shared by all tests, and Do moves it ahead by hours.
  ~Bazaar() { engine::TheClock().Reset(); }

  // Looked up at each call, as a reference would not outlive a Restart.
  PracticeGame& Account(int i) { return *rig->server.realm.AccountOf(kNames[i]); }

  void Return(int i) {
    players[i]->Disconnect();
    // The server needs a frame to notice the lost connection before the same name logs in again.
    rig->Frame();
    Come(i);
  }
  void Come(int i) {
    players[i] = &rig->Add();
    rig->Login(*players[i], kNames[i]);
    players[i]->Ask(T::T_ZONE_1, 1, 0);
    rig->Follow(*players[i]);
  }
  void Restart() {
    // Saved while the old server still exists. The next line destroys it, and with it both
    // clients, so both players have to log in again.
    const std::string saved = rig->server.Save();
    rig = std::make_unique<WireRig>();
    REQUIRE(rig->server.Restore(saved));
    for (const int i : {0, 1}) Come(i);
  }
  // Potions, other things and gold, wherever they are.
  std::array<std::int64_t, 3> All() {
    std::array<std::int64_t, 3> all{};
    const auto add = [&](int item, int count) {
      if (item == kPotion) all[0] += count;
      if (item == kSword) all[1] += count;
      // Index 0 means gold here, as in a mail that brings money. In a bag it means an empty slot,
      // which is why add_all leaves it out.
      if (item == 0) all[2] += count;
    };
    const auto add_all = [&](const auto& list) {
      for (const ITEM_FACTOR& item : list)
        if (item.mIndex) add(item.mIndex, item.mDuplication);
    };
    for (int i : {0, 1}) {
      const G_AVATAR_INFO& a = Account(i).Avatar();
      add_all(a.mInventoryInfo);
      add_all(a.mStoreInfo);
      add_all(a.mTradeInfo);
      for (const auto& mail : Account(i).mails) add(mail.mItemIndex, mail.mItemDuplication);
      all[2] += Account(i).member.mGoldMoney;
    }
    // Listed goods are in nobody's bag, and would seem lost if they weren't counted here.
    for (const auto& listing : rig->server.realm.market)
      add(listing.tItemFactor.mIndex, listing.tItemFactor.mDuplication);
    return all;
  }
  void Do() {
    const int i = dice.Roll(0, 1), slot = dice.Roll(0, 6), count = dice.Roll(1, 60);
    WireClient &me = *players[i], &other = *players[1 - i];
    const auto& market = rig->server.realm.market;
    // A copy, which stays valid when the market changes. With an empty market the request names a
    // listing of zeros, which must do no harm either.
    const VHUIDT::AUCTION_INFO listing =
        market.empty() ? VHUIDT::AUCTION_INFO{}
                       : market[dice.Roll(0, static_cast<int>(market.size()) - 1)];
    switch (const int what = dice.Roll(0, 16)) {
      case 0:
        return me.Ask(T::T_MARKET_REGISTER, slot, count, dice.Roll(1, 3));
      case 1:
        return me.Ask(T::T_MARKET_CANCEL, listing.tMarketInfoIndex);
      case 2:
        return me.Ask(T::T_MARKET_BUY, listing.tMarketInfoIndex, listing.tPeriod, count);
      case 3:
        return me.Ask(T::T_INVENTORY_TO_STORE, slot, count, dice.Roll(-1, 3));
      case 4:
        return me.Ask(T::T_STORE_TO_INVENTORY, slot, count, -1);
      case 5:
        return me.Ask(T::T_MAILBOX_TO_INVENTORY, dice.Roll(0, 49), -1);
      case 6:
        return me.Ask(T::T_COMMUNITY, 4, other.me.index, other.me.unique);
      case 7:
        return me.Ask(T::T_COMMUNITY, 6, 1, 0);
      case 8:
      case 9:
        return me.Ask(T::T_INVENTORY_TO_TRADE, slot, count, dice.Roll(0, 4));
      case 10:
        return me.Ask(T::T_COMMUNITY, 8, 0, 0);
      case 11:
        return me.Ask(T::T_COMMUNITY, 9, 0, 0);
      case 12:
        // Five times in six the answer is 8, and otherwise 7.
        return me.Ask(T::T_COMMUNITY, dice.Roll(0, 5) ? 8 : 7, 0, 0);
      case 13:
        return me.Ask(T::T_MARKET_SEARCH, 0);
      default:
        // The three rare events happen once in 31 times that they are drawn. With 17 choices each
        // comes about once in 527 steps, so five or six times in a run of 3000.
        if (dice.Roll(0, 30)) return;
        if (what == 14) return Return(i);
        if (what == 15) return Restart();
        engine::TheClock().AdvanceReal(10 * 3600);
    }
  }
};

}  // namespace

TEST_CASE("whatever players do with their goods, nothing is lost or doubled") {
  for (unsigned seed = 1; seed <= 3; ++seed) {
    Bazaar bazaar(seed);
    const auto owned = bazaar.All();
    for (int step = 0; step < 3000; ++step) {
      CAPTURE(seed);
      CAPTURE(step);
      bazaar.Do();
      bazaar.rig->Frame();
      // REQUIRE stops at the first difference, so seed and step name the very request that caused
      // it.
      REQUIRE(bazaar.All() == owned);
    }
  }
}
