// What a player does in its zone.
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

static constexpr int kFastRun = 50, kPickUp = 39;
static constexpr int kGathering = ZonePlayer::kGathering, kArray = ZonePlayer::kArray;

static bool IsRun(int action) {
  return action >= 6 && action <= 9;
}

// Casting takes mana; running to where the skill will be cast doesn't.
static bool PayFor(Game& g, const G_ACTION_INFO& action) {
  if (!action.mSkillIndex || IsRun(action.mIndex)) return true;
  const int now = g.me.mG_ACTION_INFO.mIndex;
  if (action.mIndex == now && now == kFastRun) return true;
  if (action.mIndex == kArray) return now == kGathering;  // it was paid when they gathered
  const int mana = FightRules::ManaFor(action.mSkillIndex, g.GradeOf(action.mSkillIndex));
  if (mana > g.me.mManaInfo[1]) return false;
  g.Heal(0, -mana);
  return true;
}

static void Act(Game& g, Message& m) {
  const auto action = m.Get<G_ACTION_INFO>();
  const bool is_sound = IsInWorld(action.mCoord_1) && IsInWorld(action.mCoord_2) &&
                        std::isfinite(action.mFront) && std::isfinite(action.mSpeed);
  if (!is_sound || g.IsDead() || g.IsStunned() || !PayFor(g, action))
    return g.Send(ID::R_INVALID_T_G_ACTION_INFO_1);
  g.StayHere();
  g.zone->Act(g, action);
}

// The next part of an action, which the client has begun by itself.
static void GoOn(Game& g, Message& m) {
  constexpr int kLastBuff = 65;
  int index;
  float front;
  Place place;
  m.Read(index, front, place);
  if (!IsInWorld(place) || !std::isfinite(front) || g.IsDead() || g.IsStunned()) return;
  G_ACTION_INFO& mine = g.me.mG_ACTION_INFO;
  if (index == mine.mIndex) {  // half of it is done: now it works
    if (index >= kArray && index <= kLastBuff) g.CastBuff(mine.mSkillIndex);
    return;
  }
  const int skill = index == kGathering ? mine.mSkillIndex : 0;  // others see whom to join
  mine = Standing(index, place, front);
  mine.mSkillIndex = skill;
  g.zone->TellOthers(g, ID::R_G_ACTION_INFO_OK, g.name, mine);
}

static void Coord(Game& g, Message& m) {
  const auto place = m.Get<Place>();
  if (IsInWorld(place) && !g.IsDead()) g.me.mG_ACTION_INFO.mCoord_1 = place;
}

static void PickUp(Game& g, const ObjectName& name) {
  enum { kNotAllowed = 0, kBagFull = 1 };
  const ITEM_FACTOR item = g.zone->ItemFor(g, name);
  if (item.mIndex && g.AddItem(item)) return g.zone->RemoveItem(name);
  g.Send(ID::R_HIT_INFO, name, item.mIndex ? int{kBagFull} : int{kNotAllowed}, g.name, kPickUp, 0);
}

static void Hit(Game& g, Message& m) {
  constexpr int kOwn = 1;  // else a bullet of the other one has reached the player
  const int state = m.Get();
  const auto place = m.Get<Place>();
  const auto other = m.Get<ObjectName>();
  const auto [action, skill] = m.Get<std::array<int, 2>>();
  if (!IsInWorld(place) || g.IsDead()) return;
  g.me.mG_ACTION_INFO.mCoord_1 = place;
  if (state != kOwn) {
    Monster* shooter = g.zone->FindMonster(other);
    if (shooter && shooter->prey.shoots && shooter->IsAfter(g.name))
      g.zone->StrikePlayer(g, *shooter);
  } else if (other.sort == ObjectName::kItem) {
    PickUp(g, other);
  } else {
    g.zone->Strike(g, other, action, skill, g.MasteryOf(skill));
  }
}

static void Revive(Game& g, Message&) {
  if (!g.CanRevive()) return g.Send(ID::R_INVALID_T_G_ACTION_INFO_1);
  g.zone->Revive(g, g.entrance);
  g.SetInvincible(5);
}

// Where a scroll carries the player: to a person, a step before them. They look to the middle,
// where nothing stands behind the player.
static G_ACTION_INFO Landing(const ZonePlan& plan, const Place& at) {
  constexpr float kStep = 1.5f;
  for (const auto& npc : plan.npcs) {
    if (Distance(npc.place, at) >= kStep) continue;
    const Place before = Toward(npc.place, {}, kStep);
    return Standing(kArriving, before, FrontTo(before, npc.place));
  }
  return Standing(kArriving, at);
}

static void Teleport(Game& g, Message& m) {
  enum { kListed = 1, kNpc, kQuest, kPoint };
  const auto [sort, index] = m.Get<std::array<int, 2>>();
  auto to = m.Get<Place>();
  const ZonePlan& plan = g.zone->plan;
  if (sort != kPoint) to = g.entrance;
  if (sort == kNpc) {
    for (const auto& npc : plan.npcs)
      if (npc.index == index) to = npc.place;
  } else if (sort == kQuest) {
    to = QuestAreaOf(g).value_or(to);
  } else if (sort == kListed) {
    std::vector<VH_ZONE_MOVE_DATA*> places;
    VHZoneMoveDataTable::TRY_GET_ZONE_MOVE_DATA(plan.number, places);
    for (const VH_ZONE_MOVE_DATA* place : places)
      if (place->mIndex == index) std::ranges::copy(place->mAutoMove, to.begin());
  }
  const int scroll = SlotOf(g.Avatar().mInventoryInfo, kScrollOfTravel);
  if (!IsInWorld(to) || g.IsDead() || scroll < 0) return g.Send(ID::R_ZONE_TELEPORT_OK, 1);
  g.TakeFromBag(scroll, 1);
  g.me.mG_ACTION_INFO = Landing(plan, to);
  g.zone->Tell(ID::R_INSERT_AVATAR_OBJECT, g.name.index, g.name.unique, g.me);
  g.Send(ID::R_ZONE_TELEPORT_OK, 0);  // the client goes on from where it stands by now
}

static constexpr PracticeRequest kRequests[] = {
    {T::T_G_ACTION_INFO_1, Act}, {T::T_G_ACTION_INFO_2, GoOn},
    {T::T_COORD, Coord},         {T::T_HIT, Hit},
    {T::T_REVIVE, Revive},       {T::T_ZONE_TELEPORT, Teleport},
};
const std::span<const PracticeRequest> WorldRequests = kRequests;
