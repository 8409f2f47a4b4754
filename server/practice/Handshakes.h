#pragma once

#include "server/practice/ZonePlayer.h"

class PracticeGame;

// What one client's player asks others, and they it: a duel, a trade, friendship. Once a trade is
// open, both offer, lock and approve.
class Handshakes {
 public:
  explicit Handshakes(PracticeGame& game) : game_(game) {}

  void Handle(int step, int first, int second);  // of a request
  bool IsAsked(Question question, const ZonePlayer& by);
  void Offer(int bag_slot, int count, int trade_slot);
  void Leave();  // nothing stays open

 private:
  enum TradeStep { kCancel = 7, kLock = 8, kApprove = 9 };
  void Reply(int result, int step, const ObjectName& about);
  void Ask(Question question, int step, const ObjectName& whom);
  void Withdraw(Question question, int step, const ObjectName& whom);
  void Answer(Question question, int step, bool yes);
  void Agree(Question question, int step, ZonePlayer& with);
  void Lock();
  void Approve();
  void Cancel();
  void CloseTrade(ZonePlayer& other, int result);
  ZonePlayer* Trader() const;

  PracticeGame& game_;
  Question asked_ = Question::kNone;
  ObjectName asked_by_;
};
