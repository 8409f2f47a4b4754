/*
 * Turns the guild's parallel arrays into a sorted member list and holds the rules for acting on a
 * member. For an action, ActionsFor says what to offer, WhyNot gives the string id of a refusal or
 * 0, QuestionOf gives the texts to ask with, and Send passes the request to the server. The
 * hand-over to a successor rests on two values of the global guild data, the successor's name and
 * a time.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHGuildMembers.h"

#include <algorithm>
#include <tuple>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using namespace std::chrono_literals;
using engine::Format;
using Member = VHDT::GuildMemberData;
using Rules = VHGuildRules;

static const G_GUILD_INFO& Guild() {
  return VH_GLOBAL_DATA::G_GUILD_INFO;
}

std::vector<Member> VHGuildMembers::ListOf(const G_GUILD_INFO& guild, std::string_view first) {
  std::vector<Member> list;
  for (std::size_t i = 0; i < guild.mMemberName.size(); ++i) {
    // Empty names are free places. The index i still runs over them, since all the arrays share
    // it.
    if (guild.mMemberName[i].empty()) continue;
    // IsBoss compares the guild's master with the own avatar, so it is the same in each row: it
    // tells whether the viewer is the master, not whether this member is.
    list.push_back({.Nickname = guild.mMemberName[i],
                    .MemeberRole = guild.mMemberRole[i],
                    .Level = guild.mMemberLevel[i],
                    .Tribe = guild.mTribe,
                    .LogoutTime = guild.mMemberLogoutTime[i],
                    .IsConnect = guild.mMemberLoginTime[i] > guild.mMemberLogoutTime[i],
                    .IsBoss = guild.mMaster == VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName,
                    .Callname = guild.mMemberCallName[i],
                    .Guild_grade = guild.mGrade,
                    .Guild_mMarkColor = guild.mMarkColor,
                    .Guild_mMarkSort = guild.mMarkSort});
  }
  // Counted after the list is complete and copied into each row, so that WhyNot can check the
  // limit from one member alone.
  const auto subMasters =
      std::ranges::count(list, static_cast<int>(Rules::SUB_MASTER), &Member::MemeberRole);
  for (Member& member : list) member.SubMasterCount = static_cast<int>(subMasters);
  // Lower role numbers come first. Within a role, the member named by first leads, because false
  // sorts before true, and then higher levels follow. The level is widened before the minus, so
  // that no int value overflows.
  std::ranges::stable_sort(list, {}, [first](const Member& member) {
    return std::tuple(member.MemeberRole, member.Nickname != first, -std::int64_t{member.Level});
  });
  return list;
}

std::string VHGuildMembers::RoleText(const Member& member) {
  return VHStringTable::Get(member.MemeberRole == Rules::MASTER       ? 10567_str
                            : member.MemeberRole == Rules::SUB_MASTER ? 10568_str
                                                                      : 10569_str);
}

std::string VHGuildMembers::LastSeenText(const Member& member) {
  if (member.IsConnect) return VHStringTable::Get(13243_str);
  const engine::TimeSpan past = VHTimeUtil::GetPastTime(member.LogoutTime);
  // The largest unit that fits wins, and its rest is dropped: after 49 hours, 49h / 24h gives 2
  // with the first text. Less than a minute falls through to the last one.
  for (const auto& [unit, text] :
       {std::pair<engine::TimeSpan, int>{24h, 10161_str}, {1h, 10162_str}, {1min, 10163_str}})
    if (past >= unit) return Format(VHStringTable::Get(text), past / unit);
  return VHStringTable::Get(10164_str);
}

// ---- Actions

std::array<bool, VHGuildMembers::NUM_ACTIONS> VHGuildMembers::ActionsFor(const Member& member) {
  const int myRole = VH_GLOBAL_DATA::CUR_AVATAR().mGuildMemberRole;
  const bool isOther = member.MemeberRole != Rules::MASTER;
  const bool isMine = isOther && myRole == Rules::MASTER, isNext = IsSuccessor(member.Nickname);
  // The places in the array stand for the actions. A lower role number means more power, so the
  // second asks for a rank above the member's. The last two exclude each other: a successor can
  // only be kept or taken back, and another can be named only once the time has run out.
  return {isMine, isOther && myRole < member.MemeberRole,
          isMine && !isNext && TimeToHandOver() < 0s, isMine && isNext};
}

int VHGuildMembers::WhyNot(Action action, const Member& member) {
  constexpr int kGradeForSubMasters = 3, kMostSubMasters = 2;
  const bool isMaster = VHGuildUtil::IsGuildMaster();
  if (action == HAND_OVER) return isMaster ? 0 : 10578_str;
  // The member who is already the master is refused before the viewer's own right is checked.
  if (action == KEEP)
    return member.Nickname == Guild().mMaster ? 10580_str : isMaster ? 0 : 10578_str;
  if (action == SUB_MASTER && member.Guild_grade < kGradeForSubMasters) return 12728_str;
  if (action == SUB_MASTER && !isMaster) return 10576_str;
  // Reached only by the sub-master and expel actions. A named successor can be neither moved in
  // rank nor expelled.
  if (IsSuccessor(member.Nickname)) return 12812_str;
  // Only a promotion counts against the limit. With 2 sub-masters a plain member is refused, while
  // a sub-master's own row passes and can still be demoted.
  const bool isOneTooMany =
      member.MemeberRole == Rules::MEMBER && member.SubMasterCount >= kMostSubMasters;
  return action == SUB_MASTER && isOneTooMany ? 10577_str : 0;
}

VHGuildMembers::Question VHGuildMembers::QuestionOf(Action action, const Member& member) {
  // The same action also takes the rank away, and then it needs another question.
  if (action == SUB_MASTER && member.MemeberRole != Rules::MEMBER) return {10989_str, 10990_str};
  // Indexed by the action's value, so the order must follow the Action enum.
  constexpr Question kQuestions[] = {{10987_str, 10988_str},
                                     {10972_str, 10973_str},
                                     {10983_str, 10984_str},
                                     {10985_str, 10986_str}};
  return kQuestions[action];
}

bool VHGuildMembers::Send(Action action, const Member& member) {
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // The new role is the opposite of the present one, so one action both promotes and demotes.
  if (action == SUB_MASTER)
    return net.T_GUILD_MEMBER_ROLE(
        member.Nickname, member.MemeberRole == Rules::MEMBER ? Rules::SUB_MASTER : Rules::MEMBER);
  if (action == EXPEL) return net.T_GUILD_BANISH(member.Nickname);
  return net.T_GUILD_DELEGATION(member.Nickname);  // a second time takes it back
}

// ---- The hand-over

bool VHGuildMembers::IsSuccessor(const std::string& name) {
  return !name.empty() && Guild().mDelegationName == name;
}

engine::TimeSpan VHGuildMembers::TimeToHandOver() {
  return VHTimeUtil::GetRemainTime(Guild().mDelegationTime);
}

std::string VHGuildMembers::HandOverText() {
  const engine::TimeSpan left = TimeToHandOver();
  // Empty once the time has passed, which is also when CheckGuildMasterChangeOK can turn true.
  if (left < 0s) return "";
  std::string time;
  // Days and hours are left out when they are zero, minutes are not. For 49 hours and 30 minutes
  // the parts are 2, 1 and 30.
  if (left >= 24h) time += Format(VHStringTable::Get(10344_str), left / 24h);
  if (left % 24h >= 1h) time += Format(VHStringTable::Get(10351_str), left % 24h / 1h);
  time += Format(VHStringTable::Get(10346_str), left % 1h / 1min);
  return Format(VHStringTable::Get(10625_str), Guild().mDelegationName, time);
}

bool VHGuildMembers::CheckGuildMasterChangeOK() {
  // The change is due when there is a guild, a successor other than the present master is named,
  // and the waiting time is over.
  const std::string& next = Guild().mDelegationName;
  return !Guild().mGuildName.empty() && !next.empty() && next != Guild().mMaster &&
         TimeToHandOver() < 0s;
}

int VHGuildMembers::WhyNotNameIt(const Member& member) {
  // The order sets the rights: the master passes for each row, even the own one, before the next
  // line refuses the master's row to everybody else.
  if (member.IsBoss) return 0;
  if (member.MemeberRole == Rules::MASTER) return 10680_str;
  const bool isMe = member.Nickname == VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName;
  return isMe || VHGuildUtil::HasGuildMemberPower(Rules::SUB_MASTER) ? 0 : 10681_str;
}
