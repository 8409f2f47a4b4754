/*
 * Plays one player on the server: the constructor derives tribe, home, gear and strength from the
 * zone's plan and a running number, and Step then picks one thing to do at a time. The pursuit
 * ties it together: its way tells where the companion is at any moment, and its next time keeps
 * Step waiting until then. Only a new call to an array breaks through that wait. The hunted foe is
 * remembered between steps, so a chase lasts until the foe is dead, gone or left to another.
 */
#include "server/practice/Companion.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "server/practice/Gear.h"
#include "server/practice/ZoneWorld.h"

using ID = VHPacketID;

static constexpr int kIdle = 2, kBow = 45, kCheer = 47;
// The number picks a name modulo nine, so number 9 is Partner again and names differ only among
// the first nine.
static constexpr const char* kNames[] = {"Partner", "Sora", "Jun",  "Mirae", "Dalho",
                                         "Haneul",  "Bina", "Taro", "Yuna"};

bool Companion::IsNamed(const std::string& name) {
  return std::ranges::count(kNames, name) > 0;
}

static int TribeOf(const ZonePlan& plan, int number, int first) {
  using enum ZonePlan::Company;
  if (plan.tribe != 0 && !plan.is_war) return plan.tribe;
  if (plan.company == kFriends) return first;
  // With rivals and a first player of tribe 1, numbers 0, 1 and 2 get tribes 2, 3 and 1. Otherwise
  // the number alone cycles through 1, 2, 3.
  return 1 + (plan.company == kRivals ? first + number : number) % 3;
}

// One's own tribe comes from one's own country, each other one from another.
static int WorldOf(const ZonePlan& plan, int tribe, const G_OBJECT_FOR_AVATAR& first) {
  constexpr int kWorldsOfCountry = 10, kCountries = 3;
  if (!plan.is_between_worlds) return first.mWorldNumber;
  const int home = (first.mWorldNumber - 1) / kWorldsOfCountry;
  // From world 11 and tribe 1, home is 1, so tribe 2 gives (1 + 2 - 1 + 3) % 3 = 2 and world 21,
  // while tribe 3 wraps round to world 1. Adding kCountries keeps the sum from going negative.
  const int country = (home + tribe - first.mTribe[0] + kCountries) % kCountries;
  return country * kWorldsOfCountry + 1;
}

// Hunters start from the middle, where the monsters are.
static Place HomeOf(const ZonePlan& plan, int number, int tribe, const Place& entrance) {
  // The number is taken as radians, which spreads the companions over a circle of radius 8 without
  // two of them getting the same spot.
  const float angle = static_cast<float>(number);
  const Place camp = plan.is_war ? CampOf(tribe) : Place{};
  if (number == 0 && !plan.is_war) return {entrance[0] + 2, entrance[1], entrance[2] + 2};
  return {camp[0] + 8 * std::sin(angle), 0, camp[2] + 8 * std::cos(angle)};
}

// What the player would be with an account: its points are shared out evenly.
static G_AVATAR_INFO GrownLike(const G_OBJECT_FOR_AVATAR& player) {
  constexpr int kAtFirst = 10, kEachLevel = 5;
  G_AVATAR_INFO avatar;
  avatar.mLevel = player.mLevel;
  avatar.mTribe = player.mTribe;
  avatar.mEquipInfo = player.mEquipInfo;
  // Whole numbers, from left to right: level 10 gives 10 + 50 / 4 = 22 points to each.
  avatar.mVitality = avatar.mKi = avatar.mStrength = avatar.mWisdom =
      kAtFirst + kEachLevel * player.mLevel / 4;
  return avatar;
}

Companion::Companion(const ZonePlan& plan, int number, const ZonePlayer& first,
                     const Place& entrance)
    : number_(number),
      hunts_(number > 0 || plan.is_war),
      home_(HomeOf(plan, number, TribeOf(plan, number, first.me.mTribe[0]), entrance)) {
  using enum VHEnum::E_ITEM_SORT;
  me.mAvatarName = kNames[number % std::size(kNames)];
  // Worked out a second time because home_ needed it before the body ran; the same arguments give
  // the same tribe.
  const int tribe = TribeOf(plan, number, first.me.mTribe[0]);
  me.mTribe = {tribe, tribe};
  me.mWorldNumber = WorldOf(plan, tribe, first.me);
  me.mGender = 1 + number % 2;
  me.mHead = me.mFace = me.mWeapon = 1 + number % 3;
  me.mLevel = plan.level;
  me.mEquipInfo[5] = {FindGear(WeaponSort(tribe, me.mWeapon), tribe, plan.level), 1};
  me.mEquipInfo[2] = {FindGear(CLOTH, tribe, plan.level), 1};
  me.mEquipInfo[6] = {FindGear(BOOTS, tribe, plan.level), 1};
  // Level, tribe and gear have to be set by now, since strengths and vitals are computed from this
  // copy of them.
  const G_AVATAR_INFO grown = GrownLike(me);
  strengths_ = Strengths::Of(grown, me);
  const auto [life, mana] = FightRules::VitalsOf(grown);
  me.mLifeInfo = {life, life};
  me.mManaInfo = {mana, mana};
  pursuit_.way = {home_};
}

void Companion::Rest(double now, double seconds) {
  // Read before the pursuit is replaced, because the place is computed from the old way.
  const Place here = PlaceAt(now);
  pursuit_ = {.way = {here}, .next = now + seconds};
  if (me.mG_ACTION_INFO.mIndex != kIdle)
    zone->Act(*this, Standing(kIdle, here, me.mG_ACTION_INFO.mFront));
}

void Companion::RunTo(const Place& to, double now) {
  constexpr float kSpeed = 5;
  pursuit_.way = {PlaceAt(now), to, kSpeed, now};
  pursuit_.next = pursuit_.way.End();
  zone->Act(*this, Walking(6 + me.mWeapon, pursuit_.way.from, to, kSpeed));
}

void Companion::Died(int) {
  constexpr double kLies = 10;
  pursuit_ = {.way = {me.mG_ACTION_INFO.mCoord_1}, .next = engine::TheClock().RealTime() + kLies};
  foe_ = {};
  is_down_ = true;
}

const ZonePlayer* Companion::Caller(double now) const {
  constexpr float kSight = 100;
  if (is_down_ || IsEngaged()) return nullptr;
  for (const ZonePlayer* player : zone->Players()) {
    const G_ACTION_INFO& action = player->me.mG_ACTION_INFO;
    if (player->IsClient() && player->me.mTribe == me.mTribe && action.mSkillIndex != 0 &&
        IsOneOf(action.mIndex, kGathering, kArray) &&
        Distance(PlaceAt(now), player->PlaceAt(now)) <= kSight)
      return player;
  }
  return nullptr;
}

// It needs one player to each side of who began it.
void Companion::JoinArray(const ZonePlayer& caller, double now) {
  constexpr float kNear = 0.1f;
  const G_ACTION_INFO& action = caller.me.mG_ACTION_INFO;
  const VH_SKILL_DATA* skill;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(action.mSkillIndex, skill)) return Rest(now, 1);
  // Numbers 1, 2, 3 and 4 stand at 90, 180, 270 and 0 degrees from the caller's front; number 5
  // shares the side of number 1.
  const float angle = (action.mFront + static_cast<float>(number_ % 4 * 90)) * engine::kDegToRad,
              radius = static_cast<float>(skill->mCenterRadius[1]) * 0.1f;
  const auto [x, y, z] = action.mCoord_1;
  const Place side{x + radius * std::sin(angle), y, z + radius * std::cos(angle)};
  if (Distance(PlaceAt(now), side) > kNear) return RunTo(side, now);
  pursuit_ = {.way = {side}, .next = now + 0.5};
  if (me.mG_ACTION_INFO.mIndex != action.mIndex)
    zone->Act(*this, Standing(action.mIndex, side, FrontTo(side, action.mCoord_1)));
}

void Companion::Step(double now) {
  constexpr int kDuel = 3;
  const ZonePlayer* caller = Caller(now);
  // Resting for zero seconds stops a run where it is and lets the wait below pass at once. Done
  // only when the call begins, or each step would cut off the run to the caller's side.
  if (caller && !is_called_) Rest(now, 0);  // whatever it was doing
  is_called_ = caller;
  if (now < pursuit_.next) return;
  if (is_down_) {
    is_down_ = false;
    // Moved home before Revive, so that PlaceAt already gives the new place when the zone acts on
    // it.
    pursuit_.way = {home_};
    zone->Revive(*this, home_);
  } else if (me.mCommunityObjectInfo[0] == kDuel) {
    // A duel is looked at before IsEngaged, whose branch merely rests.
    const ObjectName other{ObjectName::kPlayer, me.mCommunityObjectInfo[2],
                           me.mCommunityObjectInfo[3]};
    if (const ZonePlayer* foe = zone->FindPlayer(other)) Fight(other, foe->PlaceAt(now), 0.3f, now);
  } else if (IsEngaged()) {
    Rest(now, 0.5);
  } else if (caller) {
    JoinArray(*caller, now);
  } else if (hunts_) {
    Hunt(now);
  } else if (Distance(PlaceAt(now), home_) > 1) {
    RunTo(home_, now);
  } else {
    Rest(now, zone->dice.Between(15, 40));
    // Comes after Rest, which would otherwise replace the gesture with standing idle.
    zone->Act(*this, Standing(zone->dice.Roll(0, 1) ? kBow : kCheer, home_));
    if (zone->dice.Roll(0, 2) == 0) Talk();
  }
}

// To each in the language of its world.
void Companion::Talk() {
  static constexpr const char* kWords[][3] = {
      {"안녕하세요!", "สวัสดี!", "Hello!"},
      {"같이 사냥 가실 분?", "ใครไปล่าด้วยกันบ้าง?", "Who comes along to hunt?"},
      {"오늘도 힘내세요!", "วันนี้ก็สู้ๆ นะ!", "Have a good hunt today!"}};
  constexpr int kSaid = 1;
  const auto& words = kWords[zone->dice.Roll(0, std::size(kWords) - 1)];
  for (ZonePlayer* player : zone->Players()) {
    const int country = VHRegionUtil::GET_COUNTRY_CODE(player->me.mWorldNumber);
    player->Send(ID::R_CHAT_INFO, kSaid, wire::Name<42>(me.mAvatarName),
                 wire::Utf16<202>(words[std::clamp(country, 0, 2)]));
  }
}

void Companion::Hunt(double now) {
  constexpr float kSight = 100;
  const Place here = PlaceAt(now);
  const Monster* monster = zone->FindMonster(foe_);
  const ZonePlayer* enemy = zone->FindPlayer(foe_);
  // In a dungeon all strike the same; elsewhere a monster is left to whom it fights.
  const bool is_mine = monster && (zone->plan.company == ZonePlan::Company::kFriends ||
                                   monster->IsFree() || monster->IsAfter(name));
  if (is_mine && !monster->IsDead()) {
    Fight(foe_, monster->PlaceAt(now), monster->prey.radius, now);
  } else if (enemy && !enemy->IsDead()) {
    Fight(foe_, enemy->PlaceAt(now), 0.3f, now);
  } else if (foe_.sort) {  // done
    // Reached when the foe has died, left the zone or is a monster now fighting another: forget
    // it, heal fully and pause.
    foe_ = {};
    me.mLifeInfo[1] = me.mLifeInfo[0];
    zone->Tell(ID::R_OBJECT_LIFE_INFO, name, me.mLifeInfo);
    Rest(now, zone->dice.Between(1, 5));
  } else if (zone->plan.is_war) {
    enemy = zone->NearestPlayer(here, kSight, me.mTribe[0]);
    // A found enemy is only remembered here; no wait is set, so the next step already fights it.
    enemy ? void(foe_ = enemy->name) : Rest(now, 1);
  } else if ((monster = zone->NearestFreeMonster(here, kSight))) {
    foe_ = monster->name;
  } else {  // nobody to fight: for a walk
    // Measured from home_, not from here, so that walks don't drift away.
    const Place to{home_[0] + zone->dice.Between(-12, 12), home_[1],
                   home_[2] + zone->dice.Between(-12, 12)};
    me.mG_ACTION_INFO.mIndex == kIdle ? RunTo(to, now) : Rest(now, zone->dice.Between(3, 12));
  }
}

void Companion::Fight(const ObjectName& foe, const Place& there, float radius, double now) {
  constexpr float kSpeed = 5;
  switch (pursuit_.Decide(now, there, 1.5f + radius, kSpeed)) {
    case Pursuit::Move::Run:
      return zone->Act(*this, Walking(6 + me.mWeapon, pursuit_.way.from, pursuit_.way.to, kSpeed));
    case Pursuit::Move::Swing:  // each weapon has three blows
      // Weapon 1 swings with 16 to 18, weapon 2 with 20 to 22, weapon 3 with 24 to 26.
      return zone->Act(*this, Attacking(12 + 4 * me.mWeapon + zone->dice.Roll(0, 2),
                                        pursuit_.way.from, there, foe));
    case Pursuit::Move::Strike:
      // The index is still that of the swing begun earlier, so swing and strike match.
      zone->Strike(*this, foe, me.mG_ACTION_INFO.mIndex, 0, 0);
  }
}
