/*
 * Carries two-sided agreements between players from question to outcome, and runs the trade that
 * may follow. Handle turns a step number into an action. Ask leaves the question in the asker's
 * asks, IsAsked notes it on the asked side, and Answer goes on to Agree only if both records still
 * match. An open trade lives in both players' mCommunityObjectInfo, which Trader reads anew for
 * each action. From there Offer, Lock and Approve must come in that order, and CloseTrade ends the
 * trade for both.
 */
#include "server/practice/Handshakes.h"

#include <algorithm>
#include <utility>

#include "server/practice/Bag.h"
#include "server/practice/PracticeGame.h"

using ID = VHPacketID;

namespace {

// Ask relies on each answer step being its ask step plus 2, as with 4 and 6 for a trade.
constexpr struct {
  Question question;
  int ask, withdraw, answer;  // the steps
} kSteps[] = {
    {Question::kDuel, 1, 2, 3}, {Question::kTrade, 4, 5, 6}, {Question::kFriend, 10, 11, 12}};

constexpr int kTrading = 6;  // state of both
// What an R_TRADE_INFO is about, as its receiver sees it: one offer goes out as kOwn to whoever
// makes it and as kOther to the partner.
enum TradeWork { kOwnSilver = 1, kOwnItem = 3, kOtherSilver = 5, kOtherItem = 7 };

}  // namespace

void Handshakes::Reply(int result, int step, const ObjectName& about) {
  game_.Send(ID::R_COMMUNITY_OK, result, step, about.index, about.unique);
}

void Handshakes::Handle(int step, int first, int second) {
  constexpr int kDeleteFriend = 13, kRefreshFriends = 14, kYes = 1;
  // Only some steps name a player here. For an answer, first is the yes or no, and for deleting a
  // friend it is the place in the list.
  const ObjectName whom{ObjectName::kPlayer, first, second};
  for (const auto& [question, ask, withdraw, answer] : kSteps) {
    if (step == ask) return Ask(question, step, whom);
    if (step == withdraw) return Withdraw(question, step, whom);
    if (step == answer) return Answer(question, step, first == kYes);
  }
  if (step == kCancel) return Cancel();
  if (step == kLock) return Lock();
  if (step == kApprove) return Approve();
  if (step == kDeleteFriend) game_.SetFriend(first, nullptr);
  if (step == kRefreshFriends) {
    const auto& friends = game_.Avatar().mFriendInfo;
    // Friends who aren't found in the realm keep the entry they have.
    for (int i = 0; i < static_cast<int>(friends.size()); ++i)
      if (const ZonePlayer* other = game_.realm.FindPlayer(friends[i])) game_.SetFriend(i, other);
  }
  Reply(0, step, whom);
}

void Handshakes::Ask(Question question, int step, const ObjectName& whom) {
  enum { kAsked = 0, kNotThere = 1, kMeBusy = 2, kBusy = 3 };
  ZonePlayer* other = game_.zone->FindPlayer(whom);
  if (!other || other == &game_) return Reply(kNotThere, step, whom);
  if (game_.IsEngaged()) return Reply(kMeBusy, step, whom);
  // Who has a question before them answers that one first.
  constexpr double kPatience = 6;
  const double now = engine::TheClock().RealTime();
  // A question blocks others for 6 seconds: asked at 100, it counts until just before 106. The
  // player's own earlier question is left out, so asking again is possible at once.
  const bool is_asked = std::ranges::any_of(game_.zone->Players(), [&](const ZonePlayer* player) {
    return player != &game_ && player->asks == whom && now < player->asked_at + kPatience;
  });
  if (other->IsEngaged() || other->IsDead() || is_asked) return Reply(kBusy, step, whom);
  // This must be set before Agrees is called, since Answer compares it with the name of the one
  // who was asked. A new question replaces an older one to somebody else.
  game_.asks = whom;
  game_.asked_at = now;
  Reply(kAsked, step, whom);
  // Whoever agrees on the spot skips Answer, so the step is moved on to that of an answer: 1
  // becomes 3 for a duel.
  if (other->Agrees(question, game_)) Agree(question, step + 2, *other);
}

bool Handshakes::IsAsked(Question question, const ZonePlayer& by) {
  constexpr int kSomebodyAsks = 4;
  const auto& steps =
      *std::ranges::find(kSteps, question, [](const auto& s) { return s.question; });
  // There is room for one question. Answer brings no name along, so the asker has to be remembered
  // here.
  asked_ = question;
  asked_by_ = by.name;
  Reply(kSomebodyAsks, steps.ask, by.name);
  return false;  // the player will answer
}

void Handshakes::Withdraw(Question question, int step, const ObjectName& whom) {
  constexpr int kByOther = 2;
  game_.asks = {};
  Reply(0, step, whom);
  // The same step also gives up a duel that is already running; then End takes over and the notice
  // below isn't sent.
  if (question == Question::kDuel)
    if (Duel* duel = game_.zone->DuelOf(game_.name)) return duel->End(whom);
  ZonePlayer* other = game_.zone->FindPlayer(whom);
  if (other && other->IsClient())
    other->Send(ID::R_COMMUNITY_OK, kByOther, step, game_.name.index, game_.name.unique);
}

void Handshakes::Answer(Question question, int step, bool yes) {
  enum { kGone = 0, kRefusedByOther = 1, kRefused = 2 };
  // The question is used up whatever the answer, even one to another kind of question, so a second
  // answer gets kGone.
  const bool was_asked = std::exchange(asked_, Question::kNone) == question;
  ZonePlayer* other = game_.zone->FindPlayer(asked_by_);
  // Much can change while a question is open: the asker may have left the zone, withdrawn, asked
  // somebody else or become engaged.
  if (!was_asked || !other || other->asks != game_.name || other->IsEngaged() || game_.IsEngaged())
    return Reply(kGone, step, asked_by_);
  other->asks = {};
  if (yes) return Agree(question, step, *other);
  Reply(kRefused, step, other->name);
  other->Send(ID::R_COMMUNITY_OK, int{kRefusedByOther}, step, game_.name.index, game_.name.unique);
}

void Handshakes::Agree(Question question, int step, ZonePlayer& with) {
  enum { kOtherAgreed = 5, kAgreed = 6 };
  game_.asks = with.asks = {};  // both may have asked
  Reply(kAgreed, step, with.name);
  with.Send(ID::R_COMMUNITY_OK, int{kOtherAgreed}, step, game_.name.index, game_.name.unique);
  if (question == Question::kDuel) {
    game_.zone->StartDuel(game_, with);
  } else if (question == Question::kFriend) {
    game_.Befriend(with);
    with.Befriend(game_);
  } else {
    // An approval left from an earlier trade would otherwise let this one go through with only one
    // side approving.
    game_.approves_trade = with.approves_trade = false;
    game_.zone->Engage(game_, kTrading, &with);
    game_.zone->Engage(with, kTrading, &game_);
  }
}

// ---- An open trade

ZonePlayer* Handshakes::Trader() const {
  // The lock flag sits second in this array, where Offer and Approve read it as [1]. The result is
  // null without an open trade, and also when the partner can't be found in the zone.
  const auto& [state, locked, index, unique] = game_.me.mCommunityObjectInfo;
  return state == kTrading ? game_.zone->FindPlayer({ObjectName::kPlayer, index, unique}) : nullptr;
}

void Handshakes::Offer(int bag_slot, int count, int trade_slot) {
  auto& a = game_.Avatar();
  ZonePlayer* other = Trader();
  const bool is_locked = game_.me.mCommunityObjectInfo[1];
  const int free = FreeSlot(a.mTradeInfo, trade_slot);
  ITEM_FACTOR offered;
  bool possible = other && !is_locked && count > 0;
  // Takes offered by reference, so it has to be filled in before the call.
  const auto show = [&](int own, int others, int slot) {
    game_.Send(ID::R_TRADE_INFO, own, slot, offered);
    other->Send(ID::R_TRADE_INFO, others, others == kOtherSilver ? -1 : slot, offered);
  };
  if (possible && bag_slot == -1) {  // silver
    possible = count <= a.mInventorySilverMoney;
    if (possible) {
      game_.AddSilver(-count);
      // Silver adds up, and the message carries the total: after 300 and then 200, both sides are
      // shown 500.
      offered.mDuplication = a.mTradeSilverMoney += count;
      show(kOwnSilver, kOtherSilver, 0);
    }
  } else if (possible) {
    possible = free >= 0 && Has(a.mInventoryInfo, bag_slot);
    if (possible) {
      // What is offered leaves the bag at once, so it can't be used or offered twice. HandOver
      // collects it again when the trade ends.
      a.mTradeInfo[free] = offered = game_.TakeFromBag(bag_slot, count, 0);
      show(kOwnItem, kOtherItem, free);
    }
  }
  game_.Send(ID::R_INVENTORY_TO_TRADE_OK, possible ? 0 : 1, bag_slot, count, free);
}

void Handshakes::Lock() {
  ZonePlayer* other = Trader();
  Reply(other ? 0 : 1, kLock, other ? other->name : ObjectName{});
  if (!other) return;
  game_.zone->Engage(game_, kTrading, other, true);
  // A partner without a client sends no requests, so its offer is shown and its lock set as soon
  // as the player locks.
  if (other->IsClient()) return;
  game_.Send(ID::R_TRADE_INFO, int{kOtherSilver}, -1, ITEM_FACTOR{0, ZonePlayer::kPartnerOffer});
  game_.zone->Engage(*other, kTrading, &game_, true);
}

void Handshakes::Approve() {
  enum { kNoRoom = 3, kDone = 5 };
  ZonePlayer* other = Trader();
  const bool both_locked =
      other && game_.me.mCommunityObjectInfo[1] && other->me.mCommunityObjectInfo[1];
  Reply(both_locked ? 0 : 1, kApprove, other ? other->name : ObjectName{});
  if (!both_locked) return;
  game_.approves_trade = true;
  // The first of two clients to approve stops here, and the second one's call makes the exchange.
  // A partner without a client isn't waited for.
  if (other->IsClient() && !other->approves_trade) return;
  // Both offers are taken out before room is checked. If either side lacks room, both get their
  // own things back, so nothing is exchanged by halves.
  const ZonePlayer::Offer mine = game_.HandOver(), theirs = other->HandOver();
  const bool fits = game_.HasRoomFor(theirs) && other->HasRoomFor(mine);
  game_.Receive(fits ? theirs : mine);
  other->Receive(fits ? mine : theirs);
  CloseTrade(*other, fits ? kDone : kNoRoom);
}

void Handshakes::Cancel() {
  constexpr int kByOther = 2;
  ZonePlayer* other = Trader();
  if (!other) return Reply(0, kCancel, {});
  game_.Receive(game_.HandOver());
  // A partner without a client gets nothing back here; its offer is collected only in Approve.
  if (other->IsClient()) other->Receive(other->HandOver());
  Reply(0, kCancel, other->name);
  CloseTrade(*other, kByOther);
}

void Handshakes::CloseTrade(ZonePlayer& other, int result) {
  constexpr int kCanceled = 2;
  // Cancel has already answered its own client with 0, so only the other outcomes are reported to
  // both sides.
  if (result != kCanceled) Reply(result, kCancel, other.name);
  other.Send(ID::R_COMMUNITY_OK, result, int{kCancel}, game_.name.index, game_.name.unique);
  game_.zone->Engage(game_, 0, nullptr);
  game_.zone->Engage(other, 0, nullptr);
}

// Has to run while the partner can still be found in the zone, or Trader returns null and the
// offers aren't handed back.
void Handshakes::Leave() {
  if (Trader()) Cancel();
  asked_ = Question::kNone;
}
