#pragma once

#include <string>

#include "client/VHGlobalData/ObjectRecords.h"
#include "server/practice/Blessings.h"
#include "server/practice/FightRules.h"
#include "server/practice/Message.h"
#include "server/practice/Place.h"

class ZoneWorld;

// What players ask each other. Each takes three steps: to ask, to withdraw, to answer.
enum class Question { kNone, kDuel, kTrade, kFriend };

// A player in a zone, played by a client or by the server itself.
class ZonePlayer {
 public:
  virtual ~ZonePlayer() = default;
  ZonePlayer() = default;
  ZonePlayer(const ZonePlayer&) = delete;
  ZonePlayer& operator=(const ZonePlayer&) = delete;

  virtual bool IsClient() const { return false; }
  virtual void Hear(const std::string&) {}  // what the zone tells it
  virtual void Step(double) {}              // the zone's time goes on
  virtual Place PlaceAt(double) const { return me.mG_ACTION_INFO.mCoord_1; }
  virtual Strengths FightsWith() = 0;
  virtual Blessings Blessed() const { return {}; }
  virtual void HasUsedBuff(int) {}       // one that serves for a single blow
  virtual void Won(int, const Prey&) {}  // it killed that monster
  virtual void Died(int) {}              // by that monster, or 0
  virtual void GoHome() {}               // the zone closes
  // Somebody asks. True is a yes at once; else the answer comes later.
  virtual bool Agrees(Question, const ZonePlayer&) { return true; }
  virtual void Befriend(const ZonePlayer&) {}

  struct Offer {  // of a trade
    int silver = 0;
    std::array<ITEM_FACTOR, 5> items;
  };
  virtual bool HasRoomFor(const Offer&) const { return true; }
  virtual Offer HandOver() { return {kPartnerOffer, {}}; }
  virtual void Receive(const Offer&) {}
  static constexpr int kPartnerOffer = 100;  // what players without a client offer

  template <typename... T>
  void Send(VHPacketID id, const T&... fields) {
    Hear(MakeMessage(id, fields...));
  }
  static constexpr int kStunned = 32;                 // its action
  static constexpr int kGathering = 59, kArray = 60;  // of a party, before and while it works
  bool IsStunned() const { return !IsDead() && me.mG_ACTION_INFO.mIndex == kStunned; }
  bool IsDead() const { return me.mLifeInfo[1] <= 0; }
  // Free for a question: [0] of its record says what it does with others.
  bool IsEngaged() const { return me.mCommunityObjectInfo[0] != 0; }

  ObjectName name;  // in its zone
  G_OBJECT_FOR_AVATAR me;
  ZoneWorld* zone = nullptr;
  double stunned_until = 0;
  bool approves_trade = false;
  ObjectName asks;  // whom it waits for
  double asked_at = 0;
};
