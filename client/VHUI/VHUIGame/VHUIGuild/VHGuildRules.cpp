/*
 * Judges what the player and the guild may do by comparing the global avatar and guild records
 * with fixed limits. Nothing is stored or sent here, so an answer holds just for the moment of the
 * call. Where several reasons can refuse, FirstFailure picks one text id, so the order of a list
 * decides which reason the player reads. Applications yield a state instead, drawn from the
 * player's guild, a pending application and the time since the last guild.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHGuildRules.h"

#include <algorithm>
#include <cmath>
#include <initializer_list>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHStringUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Letters.h"
#include "engine/base/Text.h"

using namespace std::chrono_literals;
using State = VH_GLOBAL_DATA;

namespace {

struct Check {
  bool fails;
  int text;
};
// The conditions are computed while the list is built, before the first is looked at, so a later
// one can't rely on an earlier one having passed.
int FirstFailure(std::initializer_list<Check> checks) {
  for (const Check& check : checks)
    if (check.fails) return check.text;
  return 0;
}

const G_AVATAR_INFO& Me() {
  return State::CUR_AVATAR();
}
const G_GUILD_INFO& Guild() {
  return State::G_GUILD_INFO;
}
// Whether all the places that a rule counts for a grade are taken.
bool IsFull(int last_grade, int places_beyond) {
  // Grade 3 with last_grade 4 has 30 places. A grade outside 1 to last_grade gets places_beyond;
  // with 0 there, the guild counts as full even with no members.
  const int grade = Guild().mGrade;
  return Guild().mPerson >= (IsBetween(grade, 1, last_grade) ? grade * 10 : places_beyond);
}

constexpr struct {
  int grade, name;
  int G_GUILD_INFO::*count;
} kRaids[VHGuildRules::kNumRaids] = {{3, 99945_str, &G_GUILD_INFO::mGuildRaid_1_Num},
                                     {4, 99946_str, &G_GUILD_INFO::mGuildRaid_2_Num},
                                     {5, 99947_str, &G_GUILD_INFO::mGuildRaid_3_Num}};

bool IsForCallNames(char32_t c) {
  return IsBetween(c, U'a', U'z') || IsBetween(c, U'A', U'Z') || IsBetween(c, U'0', U'9') ||
         IsBetween(c, U'가', U'힣') || IsBetween(c, U'一', U'龥');
}

}  // namespace

bool VHGuildRules::IsGuildJoin() {
  return !Me().mGuildName.empty();
}
bool VHGuildRules::HasLeftLately(int days) {
  return Me().mGuildLeaveTime > 0 && VHTimeUtil::GetPastTime(Me().mGuildLeaveTime) < days * 24h;
}
bool VHGuildRules::MayLead() {
  return VHGuildUtil::IsGuildMaster() || VHGuildUtil::HasGuildMemberPower(SUB_MASTER);
}

// ---- The guild

int VHGuildRules::WhyNotFound() {
  return FirstFailure({{Me().mLevel < kFoundingLevel, 10618_str},
                       {!Me().mGuildNameForPermit.empty(), 10619_str},
                       {HasLeftLately(), 10620_str},
                       {IsGuildJoin(), 10621_str}});
}

int VHGuildRules::PackColor(engine::Color color) {
  const auto byte = [](float channel) {  // halves go to the even neighbour
    return static_cast<int>(std::nearbyint(std::clamp(channel, 0.f, 1.f) * 255));
  };
  // Each channel takes three decimal digits: 1, 0.5, 0 becomes 255, 128, 0 and packs to 255128000.
  // The clamp keeps a channel out of its neighbour's digits, and the largest result, 255255255,
  // fits an int.
  return byte(color.r) * 1'000'000 + byte(color.g) * 1000 + byte(color.b);
}

int VHGuildRules::WhyNotExtend() {
  const bool mayDoIt = VHGuildUtil::IsGuildMaster() || !VHGuildUtil::HasGuildMemberPower(MEMBER);
  // A guild grows only once its places are taken: grade 2 needs 20 members and 30,000,000 silver.
  return FirstFailure(
      {{!mayDoIt, 10226_str},
       {!VHInvenUtil::HaveEnoughSilverMoney(ExtendPrice(Guild().mGrade)), 10602_str},
       {!IsFull(4, 0), 12365_str}});
}

int VHGuildRules::WhyNotLeave() {
  const int members = CountNames(Guild().mMemberName);
  // The player named in mDelegationName has to stay. The last member can't leave while
  // applications are open, nor a master while others remain; a master alone without applicants may
  // go.
  return FirstFailure({{Guild().mDelegationName == Me().mAvatarName, 12812_str},
                       {members == 1 && CountNames(Guild().mPermitNameInfo) > 0, 10592_str},
                       {members > 1 && VHGuildUtil::IsGuildMaster(), 10600_str}});
}

// ---- Applications

VHGuildRules::ApplyState VHGuildRules::GET_GUILD_APPLY_STATE(const std::string& name, bool isFull) {
  // Fullness or a leave within the last day outweighs a pending application here, whereas
  // StateInRanking looks at the application first.
  if (IsGuildJoin() || isFull || HasLeftLately()) return CANT_APPLY;
  if (Me().mGuildNameForPermit.empty()) return CAN_APPLY;
  return Me().mGuildNameForPermit == name ? HAS_APPLIED : CANT_APPLY;
}

bool VHGuildRules::IsFullOrForeign(const RANK_GUILD_INFO_FACTOR& guild) {
  return guild.mPerson == VHGuildUtil::GetGuildMemberMaxAmount(guild.mGrade) ||
         guild.mTribe != Me().RealTribe();
}

VHGuildRules::ApplyState VHGuildRules::StateInRanking(const RANK_GUILD_INFO_FACTOR& guild) {
  const std::string& applied = Me().mGuildNameForPermit;
  if (IsGuildJoin()) return CANT_APPLY;
  // A guild applied to keeps showing HAS_APPLIED even after it has filled up, since this comes
  // before fullness, tribe and waiting time.
  if (!applied.empty()) return applied == guild.mGuildName ? HAS_APPLIED : CANT_APPLY;
  return IsFullOrForeign(guild) || HasLeftLately(kDaysOfRanking) ? CANT_APPLY : CAN_APPLY;
}

int VHGuildRules::WhyNotAccept() {
  return IsFull(5, 0) ? 10626_str : 0;
}
bool VHGuildRules::IsApplicant(const std::string& name) {
  return std::ranges::count(Guild().mPermitNameInfo, name) > 0;
}

// ---- Money and raids

int VHGuildRules::WhyNotWithdraw() {
  // Widened to 64 bits before adding, as the two amounts together could pass the range of an int.
  // Gold has no such limit here.
  const std::int64_t silver = std::int64_t{Guild().mSilverMoney} + Me().mInventorySilverMoney;
  return FirstFailure({{!VHGuildUtil::IsGuildMaster(), 95008_str},
                       {silver > VHInvenUtil::kMaxSilver, 10898_str},
                       {Guild().mSilverMoney == 0 && Guild().mGoldMoney == 0, 95011_str}});
}

int VHGuildRules::RaidCount(int raid) {
  return Guild().*kRaids[raid].count;
}
std::string VHGuildRules::RaidName(int raid) {
  return VHStringTable::Get(kRaids[raid].name);
}

std::string VHGuildRules::WhyNotRaid(int raid) {
  // raid must be 0 to 2, as it indexes kRaids directly.
  const int grade = kRaids[raid].grade;
  const int why = FirstFailure({{!VHGuildUtil::IsGuildMaster(), 99948_str},
                                {Guild().mGrade < grade, 99950_str},
                                {RaidCount(raid) > 0, 99957_str},
                                {!VHInvenUtil::HasEnoughItem(kRaidTicket, raid + 1), 99949_str}});
  return why ? engine::Format(VHStringTable::Get(why), VHGuildUtil::GetGuildGradeName(grade)) : "";
}

engine::TimeSpan VHGuildRules::GetRemainTimeToNextMonday() {
  const engine::DateTime now = VHTimeUtil::GetServerTime();
  // Monday is 1 and Sunday 0: Wednesday gives (8 - 3) % 7 = 5, Sunday 1, and Monday 0, which
  // becomes 7. On Wednesday at 18:00, 4 days and 6 hours remain.
  const int days = (8 - now.DayOfWeek()) % 7;  // on a Monday the next one is a week away
  return 24h * (days ? days : 7) - now.TimeOfDay();
}

// ---- Call names

int VHGuildRules::WhyNotCallName(std::string_view text) {
  constexpr int kMostBytes = 12;  // in the Korean code page
  int bytes = 0;
  bool isValid = true, hasLetterWithoutCase = false;
  for (const char32_t c : engine::CodePoints(text)) {
    const bool isKnown = IsForCallNames(c);
    // An accepted Hangul or Chinese character takes 2 bytes, so six of them fit and seven, with
    // 14, don't. A character that isn't accepted counts 1 and is refused by isValid if the length
    // passes.
    bytes += c < 0x80 || !isKnown ? 1 : 2;
    isValid &= isKnown;
    hasLetterWithoutCase |= engine::IsLetterWithoutCase(c);
  }
  return FirstFailure({{bytes > kMostBytes, hasLetterWithoutCase ? 10675_str : 10679_str},
                       {!isValid, 10677_str},
                       {VHStringUtil::CheckBanWord(text), 10676_str}});
}
