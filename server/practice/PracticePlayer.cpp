// How the player of an account fares in its zone.
#include <algorithm>
#include <cmath>

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHUtils/VHContentUtils/VHPCStats.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

int PracticeGame::GradeOf(int skill) const {
  // Number 0 marks an unused place in the list, so skill 0 must not match one.
  for (const auto& [number, grade] : Avatar().mSkillInfo)
    if (skill && number == skill) return grade;
  return 0;
}

int PracticeGame::MasteryOf(int skill) const {
  const int grade = GradeOf(skill);
  // The bonus levels count only for a learned skill; without this test, an unlearned one could
  // reach a mastery above 0 through them.
  return grade ? grade + VHSkillUtil::GetSpecialSkillLevel(skill, Avatar()) : 0;
}

bool PracticeGame::Learn(int skill, int points) {
  auto& a = Avatar();
  const auto find = [&](int number) {
    return std::ranges::find(a.mSkillInfo, number, [](const auto& s) { return s[0]; });
  };
  auto place = find(skill);
  // A skill not learned yet takes the first unused place. If there is none, place stays at the end
  // and the next test refuses before anything is written.
  if (place == a.mSkillInfo.end()) place = find(0);
  if (place == a.mSkillInfo.end() || skill <= 0 || points <= 0 || points > a.mSkillPoint)
    return false;
  const VH_SKILL_DATA* row;
  // The tribe and the upper limit are checked only if the table knows the skill, and row is read
  // only then. A mUseTribe of 0 suits any tribe. With grade 3 and a limit of 5, 2 points pass and
  // 3 are refused.
  if (VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) &&
      (!IsOneOf(row->mUseTribe, 0, a.mTribe[0]) || (*place)[1] + points > row->mMaxUpgradePoint))
    return false;
  a.mSkillPoint -= points;
  *place = {skill, (*place)[1] + points};
  Send(ID::R_SKILL_INFO, a.mSkillPoint, static_cast<int>(place - a.mSkillInfo.begin()), *place);
  return true;
}

// ---- Life and mana

void PracticeGame::Heal(int life, int mana) {
  const auto change = [&](ID report, std::array<int, 2>& value, int by) {
    // A pair holds the maximum and then the current value. {100, 95} healed by 10 stops at 100,
    // and a negative amount stops at 0. Without a change nothing is sent to the zone.
    const int now = std::clamp(value[1] + by, 0, value[0]);
    if (now == value[1]) return;
    value[1] = now;
    zone->Tell(report, name, value);
  };
  change(ID::R_OBJECT_LIFE_INFO, me.mLifeInfo, life);
  change(ID::R_OBJECT_MANA_INFO, me.mManaInfo, mana);
}

Strengths PracticeGame::FightsWith() {
  // Worked out on first use and kept until SetBuff or FitVitals resets it. Code that changes what
  // the strengths are made from has to reset them too, or fights go on with the old ones.
  if (!strengths_) strengths_ = Strengths::Of(Avatar(), me);
  return *strengths_;
}

void PracticeGame::FitVitals() {
  // The reset comes before the zone test, so strengths are renewed even for a character that isn't
  // in a zone yet.
  strengths_.reset();
  if (!zone) return;
  const auto [life, mana] = FightRules::VitalsOf(Avatar());
  const auto fit = [&](ID report, std::array<int, 2>& value, int most) {
    if (value[0] == most) return;
    // A lower maximum cuts the current value, a higher one doesn't fill it: {500, 480} becomes
    // {400, 400} for 400, but {600, 480} for 600.
    value = {most, std::min(value[1], most)};
    zone->Tell(report, name, value);
  };
  fit(ID::R_OBJECT_LIFE_INFO, me.mLifeInfo, life);
  fit(ID::R_OBJECT_MANA_INFO, me.mManaInfo, mana);
}

void PracticeGame::SetBuff(int buff, int strength, int seconds) {
  strengths_.reset();
  buff_until_[buff] = seconds ? engine::TheClock().RealTime() + seconds : 0;
  ReportBuff(buff, strength, seconds);
}

// Changes only what is shown. The deadline and the kept strengths stay as they are, so the
// countdown can call this without recalculating a fight.
void PracticeGame::ReportBuff(int buff, int strength, int seconds) {
  me.mSkillBuffInfo[buff] = {strength, seconds};
  zone->Tell(ID::R_OBJECT_SKILL_BUFF_INFO, name, buff, strength, seconds);
}

// Clients show the seconds that they were told last.
void PracticeGame::CountBuffsDown(double now) {
  for (int buff = 0; buff < std::ssize(buff_until_); ++buff) {
    const auto [strength, shown] = me.mSkillBuffInfo[buff];
    if (buff_until_[buff] <= 0) continue;
    // Rounding up keeps a buff alive through its last part of a second: 2.7 seconds left shows as
    // 3. A report goes out only when this falls below the number last told, not on each step.
    const int left = std::max(0, static_cast<int>(std::ceil(buff_until_[buff] - now)));
    if (left == 0)
      SetBuff(buff, 0, 0);
    else if (left < shown)
      ReportBuff(buff, strength, left);
  }
}

void PracticeGame::CastBuff(int skill) {
  constexpr float kAround = 10;
  const auto [buff, strength, seconds] = FightRules::BuffOf(skill, MasteryOf(skill));
  if (buff < 0 || seconds <= 0) return;
  SetBuff(buff, strength, seconds);
  if (!VHSkillUtil::CheckPartySkillIndex(skill)) return;
  const Place here = me.mG_ACTION_INFO.mCoord_1;
  for (const std::string& member : realm.parties.Of(me.mAvatarName).mMemberName) {
    PracticeGame* other = realm.AccountOf(member);
    // AccountOf finds an account by any of its characters, so the name test makes sure that the
    // party member is the one being played. The buff has the caster's strength and duration for
    // the others too.
    if (other && other != this && other->zone == zone && other->me.mAvatarName == member &&
        !other->IsDead() && Distance(here, other->me.mG_ACTION_INFO.mCoord_1) <= kAround)
      other->SetBuff(buff, strength, seconds);
  }
}

void PracticeGame::SetInvincible(int seconds) {
  me.mInvincibilityState = {seconds > 0, seconds};
  safe_until_ = seconds ? engine::TheClock().RealTime() + seconds : 0;
  zone->Tell(ID::R_OBJECT_INVINCIBILITY_INFO, name, me.mInvincibilityState);
}

void PracticeGame::GoHomeSoon() {
  constexpr double kCastsFor = 10;
  home_at_ = engine::TheClock().RealTime() + kCastsFor;
}

void PracticeGame::Step(double now) {
  constexpr int kMeditating = 49;
  // A time of 0 means that nothing is planned. It is cleared before the action runs, so the action
  // happens once and may set a new time itself.
  const auto is_due = [&](double& time) {
    const bool due = time > 0 && now >= time;
    if (due) time = 0;
    return due;
  };
  CountBuffsDown(now);
  if (is_due(safe_until_)) SetInvincible(0);
  if (is_due(greeting_at_)) {
    const bool has_just_come = came_from_ == 0;
    if (has_just_come && HasMail()) Send(ID::R_NEW_MAIL_SIGNAL);
    realm.short_wars.Greet(*this);
  }
  if (is_due(revive_report_at_)) {
    // Starting from 5, this sends 5, 4, 3, 2, 1 and 0, one second apart. After the 0 the counter
    // is -1 and no further report is planned.
    Send(ID::R_REVIVE_TIME, revive_seconds_--);
    if (revive_seconds_ >= 0) revive_report_at_ = now + 1;
  }
  if (now >= passes_run_at_) {
    // On the first step the time is still 0, so the passes are not charged; that step only starts
    // the 60 second rhythm.
    if (passes_run_at_) RunPasses(*this);
    passes_run_at_ = now + 60;
    const int ground = zone->plan.number;
    if (ground >= 101 && ground <= 103 && Avatar().mZone101TypeTime <= 0) GoToTown();
  }
  // Buffs, the revive countdown and the passes go on for the dead; going home, drinking and
  // recovering below do not.
  if (IsDead()) return;
  if (is_due(home_at_)) GoToTown();
  if (now >= drinks_at_) drinks_at_ = now + DrinkByItself(*this);
  if (now >= recovers_at_) {
    recovers_at_ = now + 2;
    HearFromGuild(*this);
    const int percent = me.mG_ACTION_INFO.mIndex == kMeditating ? 10 : 1;
    // Whole-number division rounds down: of 250 life, 1 percent gives 2 every two seconds, and
    // meditating gives 25.
    Heal(me.mLifeInfo[0] * percent / 100, me.mManaInfo[0] * percent / 100);
  }
}

// ---- Victories and defeats

void PracticeGame::Won(int monster, const Prey& prey) {
  const auto& a = Avatar();
  const bool is_double =
      a.mEXPDoubleTime > 0 || (a.mSungEXPDoubleTime > 0 && a.mLevel <= VHGameDef::MAX_SEONG_LV);
  const Blessings blessings = Blessed();
  const float more = 1 + static_cast<float>(blessings.experience) / 100;
  // Two running double times still give only a factor of 2. 100 experience with a double time and
  // a blessing of 20 percent becomes 100 * 2 * 1.2 = 240.
  AddExperience(prey.experience * (is_double ? 2.f : 1.f) * more, monster);
  AddSilver(Raised(prey.silver, blessings.silver), 1);
  CountForQuest(*this, monster);
  CountForTraining(*this, 1);
  if (prey.is_boss && IsOpenLand(zone->plan.number)) realm.auction.Open(*zone);
}

void PracticeGame::AddExperience(float gained, int monster) {
  auto& a = Avatar();
  a.mExperience += gained;
  Send(ID::R_EXPERIENCE_INFO, a.mExperience, a.mEquipInfo[0].mExperience, monster, gained);
  GrowUp();
}

void PracticeGame::GrowUp() {
  const float needed = FightRules::ExperienceOfLevel(Avatar().mLevel);
  if (needed <= 0 || Avatar().mExperience < needed) return;
  // What exceeds the need is dropped, so one gain lifts by one level at most. A need of 0 or less
  // means that there is no further level to reach.
  Avatar().mExperience = 0;
  RiseTo(Avatar().mLevel + 1);
}

void PracticeGame::RiseTo(int level) {
  auto& a = Avatar();
  const int levels = level - a.mLevel;
  me.mLevel = a.mLevel = level;
  // Rising from level 10 to 13 gives 15 stat points and 3 skill points.
  a.mStatPoint += 5 * levels;
  a.mSkillPoint += levels;
  zone->Tell(ID::R_OBJECT_LEVEL_INFO, name, a.mLevel);
  Send(ID::R_SKILL_POINT, a.mSkillPoint);
  Send(ID::R_STAT_POINT, a.mStatPoint, a.mVitality, a.mKi, a.mStrength, a.mWisdom);
  // The new maximums must be in place before Heal, which fills life and mana only up to them.
  FitVitals();
  Heal(me.mLifeInfo[0], me.mManaInfo[0]);
}

// A guardian charm burns in place of what would be lost.
static bool BurnCharm(Game& g) {
  for (const int charm : {99303, 99153})  // the one that can't change hands goes first
    if (g.TakeFromBag(SlotOf(g.Avatar().mInventoryInfo, charm), 1).mIndex) return true;
  return false;
}

// Only monsters cost experience.
void PracticeGame::Died(int monster) {
  constexpr int kWaits = 5;
  auto& a = Avatar();
  home_at_ = 0;
  // At stake are 2 percent of what the level needs, but no more than is there: with a need of
  // 1,000 and 12 gained, 12 rather than 20, so the total can't go below 0.
  const float at_stake = std::min(a.mExperience, FightRules::ExperienceOfLevel(a.mLevel) * 0.02f);
  // The order of the tests matters: a charm burns only if a monster won and there is something to
  // lose.
  if (monster && at_stake > 0 && !BurnCharm(*this)) a.mExperience -= at_stake;
  Send(ID::R_EXPERIENCE_INFO, a.mExperience, a.mEquipInfo[0].mExperience, monster, 0.f);
  revive_seconds_ = kWaits;
  revive_report_at_ = engine::TheClock().RealTime();
}

// ---- Friends

void PracticeGame::SetFriend(int index, const ZonePlayer* other) {
  enum { kAdded = 1, kRemoved = 3, kDetails = 5 };
  auto& friends = Avatar().mFriendInfo;
  if (index < 0 || index >= static_cast<int>(friends.size())) return;
  const G_OBJECT_FOR_AVATAR nobody;
  const auto& shown = other ? other->me : nobody;
  // The old entry has to be compared before it is overwritten below. The same name again means new
  // details, another name an addition, and no player a removal.
  const int news = !other ? kRemoved : friends[index] == shown.mAvatarName ? kDetails : kAdded;
  friends[index] = shown.mAvatarName;
  Send(ID::R_FRIEND_INFO, news, index, wire::Name<42>(shown.mAvatarName),
       other ? other->zone->plan.number : 0, shown.mTribe, shown.mLevel,
       wire::Name<42>(shown.mGuildName), 0, 0);
}

void PracticeGame::Befriend(const ZonePlayer& other) {
  const auto& friends = Avatar().mFriendInfo;
  if (std::ranges::count(friends, other.me.mAvatarName)) return;
  // In a full list the search ends at the end, which gives an index equal to the size; SetFriend
  // refuses it, so nothing is added.
  SetFriend(static_cast<int>(std::ranges::find(friends, "") - friends.begin()), &other);
}
