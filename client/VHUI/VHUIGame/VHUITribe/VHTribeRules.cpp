/*
 * Decides what the player may do in the tribe: stand, vote, appoint, dismiss, withdraw silver or
 * move to another tribe. The checks read the records in VH_GLOBAL_DATA, the last rankings and the
 * players in sight, and change none of them. A check returns the first refusal it meets, so the
 * order of its tests decides which text the player reads. That number goes through Tells or
 * TellsAsError, whose true tells the caller to stop. The last part turns the tribe's record into
 * rows for lists.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using namespace std::chrono_literals;
using Rules = VHTribeRules;
using State = VH_GLOBAL_DATA;

namespace {

const G_TRIBE_INFO& Record() {
  return State::G_TRIBE_INFO;
}

// Free places are empty strings and may lie between names, so the length of the list doesn't say
// how many are taken.
auto CountNames(const auto& names) {
  return std::ranges::count_if(names, [](const auto& name) { return !name.empty(); });
}

// Among the first of the tribe, by the rankings that came last.
bool IsAmongTheBest(std::string_view name) {
  if (!VH_NETWORK_OBJECT::IsValid()) return false;
  const G_RANK_INFO& ranks = VH_NETWORK_OBJECT::Instance().mG_RANK_INFO_FOR_PACKET;
  const std::array<RANK_AVATAR_INFO_FACTOR, 300>* const lists[] = {
      &ranks.mRANK_TRIBE_1_AVATAR_INFO, &ranks.mRANK_TRIBE_2_AVATAR_INFO,
      &ranks.mRANK_TRIBE_3_AVATAR_INFO};
  const int tribe = Rules::MyTribe();
  // Tested before tribe - 1 picks a list, as 0 would index in front of the array. An empty name
  // would match ranking rows that have no name.
  if (!IsBetween(tribe, 1, 3) || name.empty()) return false;
  const auto best = std::span(*lists[tribe - 1]).first(VHTribeUtil::TribeVoteNeedRank);
  return std::ranges::count(best, name, &RANK_AVATAR_INFO_FACTOR::mAvatarName) > 0;
}

int WhyNotByLevelOf(std::string_view name) {
  constexpr int kLevelTooLow = 12876_str, kNotInSight = 12882_str;
  if (!VHGame::Instance) return kNotInSight;
  int why = kNotInSight;
  // A fit player settles the answer at 0, whatever the order: a namesake of too low a level
  // replaces only kNotInSight, never 0. The player's own actor is skipped, so the own name ends as
  // kNotInSight.
  VHGame::Instance->Objects.Players.ForEachValid([&](const VHPlayerActor& player) {
    if (player.IsMyPlayer() || player.AvatarInfo.mAvatarName != name) return;
    const bool isFit = player.AvatarInfo.mLevel >= VHTribeUtil::TribeVoteLimitLv;
    if (isFit || why == kNotInSight) why = isFit ? 0 : kLevelTooLow;
  });
  return why;
}

// The hours of a week in which tribes can be changed. The server's clock counts for day and hour.
bool IsAvailableTime(const std::vector<int>& window) {
  const engine::DateTime now = VHTimeUtil::GetServerTime();
  const auto hour = now.TimeOfDay() / 1h;
  // window[0] holds one bit per day of the week: 65 is 1 + 64 and opens days 0 and 6. The end hour
  // is excluded, so 20 to 22 admits 21:59 but not 22:00.
  return (window[0] >> now.DayOfWeek() & 1) && hour >= window[1] && hour < window[2];
}

int WhyNotByLimits(int tribe) {
  const VH_CONTENT_DATA* limits = nullptr;
  // Without a row of limits the change is free, while an inactive row forbids it altogether.
  if (!VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_TRIBE_CHANGE_LIMIT, limits))
    return 0;
  if (!limits->mActive) return 99729_str;
  const bool byTime = ElementOr(limits->mIParams1, 0) == 1,
             byRank = ElementOr(limits->mIParams1, 1) == 1;
  // The size test guards the three reads in IsAvailableTime; a shorter window sets no limit on
  // time.
  if (byTime && limits->mIParams2.size() >= 3 && !IsAvailableTime(limits->mIParams2))
    return 99734_str;
  return byRank && !Rules::CanMoveTo(Rules::MyTribe(), tribe) ? 99735_str : 0;
}

}  // namespace

int Rules::MyTribe() {
  return State::CUR_AVATAR().RealTribe();
}

// ---- The election

E_TRIBE_VOTE Rules::VoteState() {
  return static_cast<E_TRIBE_VOTE>(Record().mTribeVoteState);
}

bool Rules::IsVotePeriod() {
  using enum E_TRIBE_VOTE;
  return IsOneOf(VoteState(), REGISTRATION, VOTING, COUNTING);
}

int Rules::WhyNotStand() {
  constexpr int kNotFit = 12869_str, kNoPlaceLeft = 12899_str;
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  if (me.mLevel < VHTribeUtil::TribeVoteLimitLv) return kNotFit;
  if (CountNames(VHRowOfMyTribe(Record().mTribeVoteName)) >=
      VHTribeUtil::TribeVoteMaxCandidateCount)
    return kNoPlaceLeft;
  return IsAmongTheBest(me.mAvatarName) ? 0 : kNotFit;
}

int Rules::WhyNotVote() {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  const engine::DateTime today = engine::DateTime::Now();
  if (VoteState() != E_TRIBE_VOTE::VOTING) return 12872_str;
  // Year times 100 plus month grows with time: month 12 of a year is 89 below month 1 of the next.
  // A stored month equal to this one or later refuses; 0 skips the test.
  if (me.mTribeVoteDayInfo != 0 && me.mTribeVoteDayInfo >= today.Year() * 100 + today.Month())
    return 12890_str;
  return me.mLevel < VHTribeUtil::TribeVoteLimitLv ? 12871_str : 0;
}

// ---- Sub-masters and the safe

int Rules::WhyNotAppoint(std::string_view name) {
  const auto names = VHRowOfMyTribe(Record().mTribeMaster_2);
  // Comes before the test for an empty name, so a full list is reported even when no name was
  // given. With no tribe the list is empty, and 0 == 0 refuses too.
  if (CountNames(names) == std::ssize(names)) return 12900_str;
  if (name.empty()) return SILENT;
  if (std::ranges::count(names, name) > 0) return 12903_str;
  if (const int why = WhyNotByLevelOf(name)) return why;
  return WhyNotDismiss();
}

int Rules::WhyNotDismiss() {
  return VoteState() == E_TRIBE_VOTE::COUNTING ? 12901_str : 0;
}

int Rules::WhyNotWithdraw(int silver) {
  constexpr std::int64_t kPortion = VHGameDef::TRIBE_STORAGE_WITHDRAW_SILVER;
  if (!VHTribeUtil::IsTribeMaster()) return 12935_str;
  if (CountNames(VHRowOfMyTribe(Record().mTribeMaster_2)) < VHTribeUtil::WithDrawNeedMemeber)
    return 12884_str;
  if (silver < kPortion) return 12940_str;
  // The portion is 64 bits wide, so the sum can't overflow an int near the cap. With a portion of
  // 100 and a cap of 1000, 900 in the bag passes and 901 is refused.
  return State::CUR_AVATAR().mInventorySilverMoney + kPortion > VHGameDef::MAX_SILVER_AMOUNT
             ? 10898_str
             : 0;
}

// ---- Another tribe

int Rules::WhyNotJoin(int tribe) {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  if (!IsBetween(tribe, 1, 3)) return 99728_str;
  if (State::CUR_ZONE_NUMBER != VHZoneUtil::GetHomeTownZoneNumber(me.PureTribe())) return 97212_str;
  if (!VHPCUtil::IsOkReAvatarTribeOrName(me, false)) return SILENT;
  return tribe == me.PureTribe() ? 99730_str : WhyNotByLimits(tribe);
}

// Nobody joins the strongest. The others exchange players with the next one.
bool Rules::CanMoveTo(int myTribe, int targetTribe) {
  // ranks is indexed by tribe - 1. With {2, 1, 3}, tribe 1 may go to tribe 3 but not to tribe 2,
  // which is first. Tribes that share a rank can't exchange players.
  const auto ranks = VHTribeUtil::GetTribeScoreRank().first;
  const int mine = ElementOr(ranks, myTribe - 1), theirs = ElementOr(ranks, targetTribe - 1);
  return mine == 1 ? IsOneOf(theirs, 2, 3) : mine == 2 ? theirs == 3 : mine == 3 && theirs == 2;
}

// ---- Refusals

bool Rules::Tells(int whyNot) {
  // 12900 is shown and gives true, SILENT shows nothing and still gives true, 0 gives false.
  if (whyNot > 0) TheRulesScene.ShowCommonMsg(VHStringTable::Get(whyNot));
  return whyNot != 0;
}

bool Rules::TellsAsError(int whyNot) {
  if (whyNot > 0) TheRulesScene.ShowErrorMsg(VHStringTable::Get(whyNot));
  return whyNot != 0;
}

// ---- Those in office

std::vector<UITribeItemData> UITribeItemData::Candidates() {
  std::vector<UITribeItemData> rows;
  const auto names = VHRowOfMyTribe(Record().mTribeVoteName);
  const auto levels = VHRowOfMyTribe(Record().mTribeVoteLevel);
  const auto killPoints = VHRowOfMyTribe(Record().mTribeVoteKillPlayerPoint);
  const auto votes = VHRowOfMyTribe(Record().mTribeVotePoint);
  // The lists run parallel, so one index serves them all. mIndex keeps the place in the record,
  // not in rows: names A, empty, C give mIndex 0 and 2.
  for (int i = 0; i < std::ssize(names); ++i) {
    if (names[i].empty()) continue;
    UITribeItemData& row = rows.emplace_back();
    row.mName = names[i];
    row.mTribe = Rules::MyTribe();
    row.mIndex = i;
    row.mLevel = levels[i];
    row.mKillPoint = killPoints[i];
    row.mVoteCount = votes[i];
    VHTribeUtil::GetTribeMasterCandidateGuildInfo(State::CUR_AVATAR(), row.mName, row.guildName,
                                                  row.guildMarkSort, row.guildMarkColor);
  }
  return rows;
}

std::vector<UITribeItemData> UITribeItemData::SubMasters() {
  std::vector<UITribeItemData> rows;
  for (const std::string& name : VHRowOfMyTribe(Record().mTribeMaster_2)) {
    if (name.empty()) continue;
    UITribeItemData& row = rows.emplace_back();
    row.mName = name;
    row.mTribe = Rules::MyTribe();
    row.isMaster = VHTribeUtil::IsTribeMaster();
    VHTribeUtil::GetTribeSubMaseterGuildInfo(row.mTribe, name, row.guildName, row.guildMarkSort,
                                             row.guildMarkColor, row.mLevel, row.mKillPoint);
  }
  return rows;
}

std::string UITribeItemData::LevelText() const {
  return mLevel > 0 ? VHPCUtil::GetLevelText(mLevel) : "-";
}

void UITribeItemData::ShowEmblem(VHUITribeIcon& icon) const {
  const bool hasGuild = !guildName.empty();
  icon.SetImage(mTribe, hasGuild ? guildMarkSort : 0, hasGuild ? guildMarkColor : 0, hasGuild);
}
