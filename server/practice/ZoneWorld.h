#pragma once

#include <list>
#include <memory>
#include <vector>

#include "engine/base/Clock.h"
#include "server/practice/Companion.h"
#include "server/practice/Duel.h"
#include "server/practice/Monster.h"
#include "server/practice/ZonePlan.h"
#include "server/practice/ZonePlayer.h"

// The objects of one zone and what they do to each other. Everybody in it sees all of it.
class ZoneWorld {
 public:
  ZoneWorld(ZonePlan plan, Dice& dice);
  const ZonePlan plan;
  Dice& dice;

  void Step();
  template <typename... T>
  void Tell(VHPacketID id, const T&... fields) const {
    const std::string message = MakeMessage(id, fields...);
    for (ZonePlayer* player : players_) player->Hear(message);
  }
  template <typename... T>
  void TellOthers(const ZonePlayer& but, VHPacketID id, const T&... fields) const {
    const std::string message = MakeMessage(id, fields...);
    for (ZonePlayer* player : players_)
      if (player != &but) player->Hear(message);
  }

  // ---- Players come and go. One that joined must be told what is there by Show.
  void Join(ZonePlayer& player, const Place& at);
  void Show(ZonePlayer& player) const;
  void Leave(ZonePlayer& player);
  bool HasClients() const;
  const std::vector<ZonePlayer*>& Players() const { return players_; }

  // ---- Null when nobody is there.
  ZonePlayer* FindPlayer(const ObjectName& name) const;
  Monster* FindMonster(const ObjectName& name);
  // A living one, not of that tribe.
  ZonePlayer* NearestPlayer(const Place& to, float sight, int but_tribe = 0) const;
  const Monster* NearestFreeMonster(const Place& to, float sight) const;
  bool HasMonsters() const;  // living ones

  // ---- What happens
  void SendWave(int number);  // the next few monsters of the plan, from 0; after the last the first
  void Act(ZonePlayer& player, const G_ACTION_INFO& action);
  // State: 1 a duel is arranged, 3 it is fought, 6 a trade is open, 0 none of it.
  void Engage(ZonePlayer& player, int state, const ZonePlayer* with, bool is_locked = false);
  void Revive(ZonePlayer& player, const Place& at);
  // Nothing happens if the target isn't there or may not be hit.
  void Strike(ZonePlayer& by, const ObjectName& target, int action, int skill, int grade);
  void StrikePlayer(ZonePlayer& player, Monster& by);
  void StartDuel(ZonePlayer& a, ZonePlayer& b);
  Duel* DuelOf(const ObjectName& player);

  bool MayFight(const ZonePlayer& a, const ZonePlayer& b);
  // Empty when it is gone or somebody else's.
  ITEM_FACTOR ItemFor(const ZonePlayer& player, const ObjectName& name) const;
  void RemoveItem(ObjectName name);

  ObjectName champion;  // the last player who brought down another
  int NextUnique() { return next_unique_++; }

 private:
  struct Drop {
    ObjectName name;
    G_OBJECT_FOR_ITEM record;
    double until;
  };
  Place BesideOthers(Place at) const;
  void CountDown(double now);
  void Stun(const ZonePlayer& by, const ObjectName& target, int action, int skill, int grade);
  void StrikeMonster(Monster& monster, ZonePlayer& by, const Blow& blow, int action);
  // True if the player feels it and fights on.
  bool Hurt(ZonePlayer& player, const ObjectName& by, const Blow& blow, int action, int monster);
  void LeaveItem(const Monster& monster, const ZonePlayer& winner);

  std::vector<ZonePlayer*> players_;
  std::vector<Monster> monsters_;
  std::vector<std::unique_ptr<Companion>> companions_;
  std::list<Duel> duels_;
  std::vector<Drop> drops_;
  double closes_at_ = 0;
  int seconds_left_ = 0;
  int next_unique_ = 1000;
  int next_player_ = 1;
};
