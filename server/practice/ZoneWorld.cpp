/*
 * Runs one zone: its monsters, players, duels and the items on its ground, and tells those in it
 * what changes. Step moves time on for all of them, while the requests of players come in between
 * through Act, Strike and the like. A blow goes from Strike or StrikePlayer through Settle to
 * StrikeMonster or Hurt, which tell the result and deal with a death. Players are kept as plain
 * pointers: the zone owns its companions but not those who Join, so these must Leave before they
 * are destroyed.
 */
#include "server/practice/ZoneWorld.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "server/practice/Gear.h"
#include "server/practice/Manuals.h"

using ID = VHPacketID;

enum PlayerAction { kIdle = 2, kDie = 33, kStunning = 56, kFreeing = 57 };

ZoneWorld::ZoneWorld(ZonePlan p, Dice& d) : plan(std::move(p)), dice(d) {
  const double now = engine::TheClock().RealTime();
  for (const auto& thing : plan.monsters) {
    monsters_.emplace_back(static_cast<int>(monsters_.size()), thing);
    // In a zone with waves the monsters are made but stay gone until SendWave calls them.
    if (!plan.has_waves) monsters_.back().Appear(*this, now);
  }
  closes_at_ = now + plan.seconds;
}

void ZoneWorld::Step() {
  const double now = engine::TheClock().RealTime();
  for (Monster& monster : monsters_) monster.Step(*this, now);
  for (ZonePlayer* player : players_) {
    // A stunned player's own time stands still. When the stun is over it is put back to idle where
    // it stands, and its Step resumes with the next round.
    if (!player->IsStunned()) {
      player->Step(now);
    } else if (now >= player->stunned_until) {
      player->stunned_until = 0;
      Act(*player, Standing(kIdle, player->PlaceAt(now)));
    }
  }
  for (Duel& duel : duels_) duel.Step(now);
  duels_.remove_if([](const Duel& duel) { return duel.IsOver(); });
  if (plan.seconds) CountDown(now);
  while (!drops_.empty() && now > drops_.front().until) RemoveItem(drops_.front().name);
}

void ZoneWorld::CountDown(double now) {
  constexpr int kDungeonTime = 35;
  // Rounded up, so 2.3 seconds are shown as 3, and 0 comes only when the time is really over. The
  // exchange below lets each number through once, so everybody is sent home once.
  const int left = std::max(0, static_cast<int>(std::ceil(closes_at_ - now)));
  if (left == std::exchange(seconds_left_, left)) return;
  Tell(ID::R_NEWS_INFO, int{kDungeonTime}, plan.seconds, left);
  if (left > 0) return;
  for (ZonePlayer* player : players_) player->GoHome();
}

// ---- Players come and go

// Who comes next doesn't stand inside the one before.
Place ZoneWorld::BesideOthers(Place at) const {
  // Moves along x until nobody is within 1: with one player at x = 0 the next stands at -1.5, and
  // a third at -3.
  constexpr float kNear = 1, kStep = 1.5f;
  const double now = engine::TheClock().RealTime();
  const auto is_near = [&](const auto* p) { return Distance(p->PlaceAt(now), at) < kNear; };
  while (std::ranges::any_of(players_, is_near)) at[0] -= kStep;
  return at;
}

void ZoneWorld::Join(ZonePlayer& player, const Place& at) {
  player.zone = this;
  player.name = {ObjectName::kPlayer, 1, next_player_++};
  // The index is the lowest one free, and may be used again after somebody leaves. The unique
  // number goes on rising, so an old name doesn't fit a new player. The newcomer isn't in players_
  // yet and can't clash with itself.
  while (std::ranges::any_of(players_, [&](auto* p) { return p->name.index == player.name.index; }))
    ++player.name.index;
  // Whatever it was doing with somebody in its last zone ends here.
  player.me.mCommunityObjectInfo = {};
  player.asks = {};
  player.me.mG_ACTION_INFO = Standing(kIdle, BesideOthers(at));
  Tell(ID::R_INSERT_AVATAR_OBJECT, player.name.index, player.name.unique, player.me);
  players_.push_back(&player);
  if (!companions_.empty()) return;
  // One more than hunters, for the one who waits at the entrance: 3 hunters make 4 companions.
  // They aren't announced here, so the first player learns of them from Show, which has to come
  // after Join.
  for (int i = 0; i <= plan.hunters; ++i) {  // they are here when the first one comes
    companions_.push_back(std::make_unique<Companion>(plan, i, player, at));
    Companion& companion = *companions_.back();
    const Place home = companion.PlaceAt(0);
    companion.zone = this;
    companion.name = {ObjectName::kPlayer, next_player_, next_player_};
    ++next_player_;
    companion.me.mG_ACTION_INFO = Standing(kIdle, home);
    players_.push_back(&companion);
  }
}

void ZoneWorld::Show(ZonePlayer& player) const {
  int number = 0;
  for (const auto& [index, place] : plan.npcs) {
    ++number;
    player.Send(ID::R_INSERT_NPC_OBJECT, number, number,
                G_OBJECT_FOR_NPC{index, 0, Standing(1, place)});
  }
  const double now = engine::TheClock().RealTime();
  for (const Monster& monster : monsters_) {
    if (monster.IsGone()) continue;
    G_OBJECT_FOR_MONSTER record = monster.record;
    // The record holds where the action began. Somebody who arrives in the middle of a walk needs
    // the place of this moment, so a copy is changed and sent.
    record.mG_ACTION_INFO.mCoord_1 = monster.PlaceAt(now);
    player.Send(ID::R_INSERT_MONSTER_OBJECT, monster.name.index, monster.name.unique, record);
  }
  for (const Drop& drop : drops_)
    player.Send(ID::R_INSERT_ITEM_OBJECT, drop.name.index, drop.name.unique, drop.record);
  for (const ZonePlayer* other : players_) {
    if (other == &player) continue;
    G_OBJECT_FOR_AVATAR record = other->me;
    record.mG_ACTION_INFO.mCoord_1 = other->PlaceAt(now);
    player.Send(ID::R_INSERT_AVATAR_OBJECT, other->name.index, other->name.unique, record);
  }
}

void ZoneWorld::Leave(ZonePlayer& player) {
  std::erase(players_, &player);
  // Leaving gives the duel up: End gets the other one as the winner.
  if (Duel* duel = DuelOf(player.name)) duel->End(duel->Other(player.name));
  Tell(ID::R_DELETE_AVATAR_OBJECT, player.name.index, player.name.unique);
  player.zone = nullptr;
}

bool ZoneWorld::HasClients() const {
  return std::ranges::any_of(players_, [](const auto* player) { return player->IsClient(); });
}

// ---- Who is there

ZonePlayer* ZoneWorld::FindPlayer(const ObjectName& name) const {
  const auto found = std::ranges::find(players_, name, [](const auto* p) { return p->name; });
  return found == players_.end() ? nullptr : *found;
}

Monster* ZoneWorld::FindMonster(const ObjectName& name) {
  const auto found = std::ranges::find(monsters_, name, &Monster::name);
  // A monster that is dead but not gone yet is still found, so callers must test IsDead
  // themselves.
  return found == monsters_.end() || found->IsGone() ? nullptr : &*found;
}

ZonePlayer* ZoneWorld::NearestPlayer(const Place& to, float sight, int but_tribe) const {
  const double now = engine::TheClock().RealTime();
  ZonePlayer* nearest = nullptr;
  for (ZonePlayer* player : players_) {
    const float distance = Distance(to, player->PlaceAt(now));
    if (player->IsDead() || player->me.mTribe[0] == but_tribe || distance > sight) continue;
    // From here on only those at least as near count, so the last one taken is the nearest.
    sight = distance;
    nearest = player;
  }
  return nearest;
}

const Monster* ZoneWorld::NearestFreeMonster(const Place& to, float sight) const {
  const double now = engine::TheClock().RealTime();
  const Monster* nearest = nullptr;
  for (const Monster& monster : monsters_) {
    const float distance = Distance(to, monster.PlaceAt(now));
    if (!monster.IsFree() || monster.prey.is_boss || distance > sight) continue;
    sight = distance;
    nearest = &monster;
  }
  return nearest;
}

bool ZoneWorld::HasMonsters() const {
  return std::ranges::any_of(monsters_, [](const auto& m) { return !m.IsGone() && !m.IsDead(); });
}

// ---- What happens

void ZoneWorld::SendWave(int number) {
  constexpr int kSize = 5;
  for (int i = 0; i < kSize && !monsters_.empty(); ++i) {
    // The waves go round the list: with 12 monsters, wave 2 calls 10, 11, 0, 1 and 2. One that is
    // still there is left alone, not replaced.
    Monster& monster = monsters_[(number * kSize + i) % monsters_.size()];
    if (monster.IsGone()) monster.Appear(*this, engine::TheClock().RealTime());
  }
}

void ZoneWorld::Act(ZonePlayer& player, const G_ACTION_INFO& action) {
  player.me.mG_ACTION_INFO = action;
  Tell(ID::R_G_ACTION_INFO_OK, player.name, action);
}

void ZoneWorld::Engage(ZonePlayer& player, int state, const ZonePlayer* with, bool is_locked) {
  auto& me = player.me;
  // State 0 clears the record, and a partner given with it is ignored. That keeps the name of an
  // old partner from staying behind.
  me.mCommunityObjectInfo = {state, is_locked, with && state ? with->name.index : 0,
                             with && state ? with->name.unique : 0};
  me.mCommunityObjectName = with && state ? with->me.mAvatarName : "";
  me.mCommunityCoordInfo = me.mG_ACTION_INFO.mCoord_1;
  Tell(ID::R_OBJECT_COMMUNITY_INFO, player.name.index, player.name.unique, me.mCommunityObjectInfo,
       wire::Name<42>(me.mCommunityObjectName), me.mCommunityCoordInfo);
}

void ZoneWorld::Revive(ZonePlayer& player, const Place& at) {
  player.me.mLifeInfo[1] = player.me.mLifeInfo[0];
  player.me.mManaInfo[1] = player.me.mManaInfo[0];
  Tell(ID::R_OBJECT_LIFE_INFO, player.name, player.me.mLifeInfo);
  Tell(ID::R_OBJECT_MANA_INFO, player.name, player.me.mManaInfo);
  Act(player, Standing(kArriving, at));
}

bool ZoneWorld::MayFight(const ZonePlayer& a, const ZonePlayer& b) {
  if (&a == &b) return false;
  // Whoever is in a duel can fight nobody but the opponent, and not before the duel is fought.
  // This also lets two of the same tribe fight.
  if (Duel* duel = DuelOf(a.name)) return duel->IsFought() && duel->Has(b.name);
  // Outside a duel the other must be of another tribe and not in a duel itself, so nobody can
  // meddle in one.
  return !DuelOf(b.name) && a.me.mTribe[0] != b.me.mTribe[0];
}

void ZoneWorld::Strike(ZonePlayer& by, const ObjectName& target, int action, int skill, int grade) {
  constexpr float kReach = 20;  // bullets included
  const double now = engine::TheClock().RealTime();
  const Place here = by.PlaceAt(now);
  if (action == kStunning || action == kFreeing) return Stun(by, target, action, skill, grade);
  constexpr int kCharge = 0;
  const Strengths strengths = by.FightsWith();
  const Technique technique = Technique::Of(skill, grade);
  Monster* monster = FindMonster(target);
  ZonePlayer* player = FindPlayer(target);
  if (monster && !monster->IsDead() && Distance(here, monster->PlaceAt(now)) <= kReach) {
    // A blessing of 20 makes it 1.2 times as strong. It helps against monsters alone, not against
    // players.
    const float blessed = 1 + static_cast<float>(by.Blessed().damage) / 100;
    StrikeMonster(*monster, by,
                  Settle(strengths, monster->prey.strengths, technique * blessed, dice), action);
  } else if (player && Distance(here, player->PlaceAt(now)) <= kReach && MayFight(by, *player)) {
    const Strengths theirs = player->FightsWith();
    const Blow blow = Settle(strengths, theirs, technique, dice);
    // Hurt is true only if the player was harmed and can go on, so neither the dead nor the loser
    // of a duel reflects. What comes back goes through Hurt too, and can kill and earn a point
    // like any blow.
    if (Hurt(*player, by.name, blow, action, 0) && dice.Between(0, 100) < theirs.reflection)
      Hurt(by, player->name, {Blow::kReflected, blow.damage}, action, 0);
  } else {
    return;
  }
  // The charge is spent on any blow that had a target in reach, whatever its result. A target that
  // can't be struck returns above and leaves it.
  if (strengths.next_blow > 0) by.HasUsedBuff(kCharge);
}

void ZoneWorld::Stun(const ZonePlayer& by, const ObjectName& target, int action, int skill,
                     int grade) {
  Monster* monster = FindMonster(target);
  ZonePlayer* player = FindPlayer(target);
  const bool stuns = action == kStunning;
  const bool hits_monster = monster && !monster->IsDead() && stuns;
  // Stunning works on a living monster or on a player whom one may fight. Freeing works only on a
  // player who is stunned, and needs no right to fight.
  if (!hits_monster &&
      (!player || player->IsDead() || !(stuns ? MayFight(by, *player) : player->IsStunned())))
    return;
  const double until = engine::TheClock().RealTime() + FightRules::StunSeconds(skill, grade);
  float chance = FightRules::StunChance(skill, grade, !stuns);
  if (stuns && player) chance -= player->FightsWith().stun_resistance;
  // With a chance of 30, a roll of 29 works and one of 30 misses. Resistance has been taken off
  // before, so a high one leaves no chance at all.
  if (dice.Between(0, 100) >= chance)
    return Tell(ID::R_HIT_INFO, target, int{Blow::kMiss}, by.name, action, 0);
  if (hits_monster) {
    monster->Stun(*this, until);
  } else {
    // Freeing does at once what Step would do when the time is over.
    player->stunned_until = stuns ? until : 0;
    Act(*player, Standing(stuns ? ZonePlayer::kStunned : kIdle,
                          player->PlaceAt(engine::TheClock().RealTime())));
  }
  Tell(ID::R_HIT_INFO, target, stuns ? int{Blow::kStun} : int{Blow::kFree}, by.name, action, 0);
}

void ZoneWorld::StrikeMonster(Monster& monster, ZonePlayer& by, const Blow& blow, int action) {
  // The hit is told before Suffer, so that clients see the blow before what it does to the
  // monster.
  Tell(ID::R_HIT_INFO, monster.name, blow.result, by.name, action, blow.damage);
  monster.Suffer(*this, by.name, blow.damage, engine::TheClock().RealTime());
  if (!monster.IsDead()) return;
  by.Won(monster.record.mIndex, monster.prey);
  // The last blow takes the whole win, and companions leave nothing on the ground.
  if (by.IsClient()) LeaveItem(monster, by);
}

void ZoneWorld::StrikePlayer(ZonePlayer& player, Monster& by) {
  const Strengths theirs = player.FightsWith();
  const Blow blow = Settle(by.prey.strengths, theirs, {}, dice);
  const int action = by.record.mG_ACTION_INFO.mIndex;
  // The monster may have died while its bullet was still on the way. Without the test for that,
  // the reflected damage would win it a second time.
  if (Hurt(player, by.name, blow, action, by.record.mIndex) && !by.IsDead() &&
      dice.Between(0, 100) < theirs.reflection)
    StrikeMonster(by, player, {Blow::kHit, blow.damage}, action);
}

bool ZoneWorld::Hurt(ZonePlayer& player, const ObjectName& by, const Blow& blow, int action,
                     int monster) {
  auto& life = player.me.mLifeInfo;
  // Nobody hears of a blow on the dead or the invincible. A blow without damage is told below, but
  // changes no life.
  if (player.IsDead() || player.me.mInvincibilityState[0] == 1) return false;
  Tell(ID::R_HIT_INFO, player.name, blow.result, by, action, blow.damage);
  if (blow.damage == 0) return false;
  Duel* duel = DuelOf(player.name);
  // An opponent in a duel can't kill: with 30 life left, a blow of 50 leaves 1 and ends the duel.
  // The same blow from a monster kills.
  const bool loses = duel && duel->Has(by) && blow.damage >= life[1];
  life[1] = loses ? 1 : std::max(0, life[1] - blow.damage);
  Tell(ID::R_OBJECT_LIFE_INFO, player.name, life);
  if (loses) duel->End(by);
  if (!player.IsDead()) return !loses;
  // Somebody outside the duel killed the player, and so the opponent wins.
  if (duel) duel->End(duel->Other(player.name));
  Act(player, Standing(kDie, player.PlaceAt(engine::TheClock().RealTime()),
                       player.me.mG_ACTION_INFO.mFront));
  player.Died(monster);
  // Nobody is found if a monster did it or the killer has left, and then the champion stays who it
  // was. HoldField reads the champion to see which tribe holds the field.
  if (ZonePlayer* killer = FindPlayer(by)) {
    auto& points = killer->me.mKillPlayerPoint;
    ++points[0];
    champion = by;
    Tell(ID::R_OBJECT_KILL_PLAYER_POINT_INFO, killer->name, points);
  }
  return false;
}

void ZoneWorld::StartDuel(ZonePlayer& a, ZonePlayer& b) {
  duels_.emplace_back(*this, a, b, engine::TheClock().RealTime());
}

Duel* ZoneWorld::DuelOf(const ObjectName& player) {
  // A duel that is over stays in the list until the next Step, so it must be passed over here or
  // it would still bind its players.
  for (Duel& duel : duels_)
    if (!duel.IsOver() && duel.Has(player)) return &duel;
  return nullptr;
}

// ---- Items on the ground

void ZoneWorld::LeaveItem(const Monster& monster, const ZonePlayer& winner) {
  constexpr double kStays = 60;
  using enum VHEnum::E_ITEM_SORT;
  constexpr VHEnum::E_ITEM_SORT kGear[] = {CLOTH, GLOVES, BOOTS, RING, NECKLACE, CLOAK};
  constexpr int kPotions[] = {23, 29};  // for life and mana
  int index = plan.drop;
  // One roll decides among all finds, so the bounds add up: before finds raises them, 10 in 100
  // are for gear, the next 40 for a potion and the next 3 for a manual. A boss goes for gear
  // whatever the roll is, and leaves nothing if none is found.
  const int luck = dice.Roll(1, 100);
  const int finds = winner.Blessed().finds;
  if (!index && (monster.prey.is_boss || luck <= Raised(10, finds))) {
    index = FindGear(kGear[dice.Roll(0, 5)], winner.me.mTribe[0], monster.prey.level);
  } else if (!index && luck <= Raised(50, finds)) {
    // Even rolls give the potion for life, odd ones that for mana.
    index = kPotions[luck % 2];
  } else if (!index && luck <= Raised(53, finds)) {
    index = FindManual(winner.me, monster.prey.level, dice);
  }
  if (!index) return;
  const double now = engine::TheClock().RealTime();
  const int number = NextUnique();
  Drop drop{
      {ObjectName::kItem, number, number}, {{index, 1}, 1, winner.me.mAvatarName}, now + kStays};
  drop.record.mG_ACTION_INFO = Standing(0, monster.PlaceAt(now));
  Tell(ID::R_INSERT_ITEM_OBJECT, number, number, drop.record);
  // All drops stay equally long, so the list is in the order in which they expire and Step need
  // only look at its front.
  drops_.push_back(std::move(drop));
}

ITEM_FACTOR ZoneWorld::ItemFor(const ZonePlayer& player, const ObjectName& name) const {
  const auto drop = std::ranges::find(drops_, name, &Drop::name);
  // An empty item answers both for a drop that is gone and for one that belongs to somebody else.
  // The drop stays on the ground until RemoveItem is called, so it isn't lost if the bag is full.
  if (drop == drops_.end() || drop->record.mOwnerName != player.me.mAvatarName) return {};
  return drop->record.mITEM_FACTOR;
}

// The name is taken by value because Step passes that of the drop itself, which the erase destroys
// before the name is told.
void ZoneWorld::RemoveItem(ObjectName name) {
  std::erase_if(drops_, [&](const Drop& drop) { return drop.name == name; });
  Tell(ID::R_DELETE_ITEM_OBJECT, name.index, name.unique);
}
