/*
 * Applies one guild report to the records and to the player in view. Apply chooses the step by
 * workSort; the steps write the world's record of the player and, if it is the local one, also the
 * avatar's own record and the guild kept in VH_GLOBAL_DATA. These copies must change together, or
 * the local player's data would disagree with what is shown. Steps that change the name or mark of
 * the guild then refresh the view.
 */
#include "client/VHGame/VHWorld/VHGuildReport.h"

#include <algorithm>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/IVHGameUI.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

using State = VH_GLOBAL_DATA;

static constexpr int kGuildMark = 17;  // part of a player's model

// The same in the world's record of a player and in the avatar's own.
static void Show(auto& record, const G_GUILD_INFO& guild, int member) {
  // The place is used unchecked in both lists, so it must be valid before this is called.
  record.mGuildName = guild.mGuildName;
  record.mGuildMarkSort = guild.mMarkSort;
  record.mGuildMarkColor = guild.mMarkColor;
  record.mGuildMemberRole = guild.mMemberRole[member];
  record.mGuildMemberCallName = guild.mMemberCallName[member];
}

static void Clear(auto& record) {
  record.mGuildName.clear();
  record.mGuildMarkSort = record.mGuildMarkColor = record.mGuildMemberRole = 0;
  record.mGuildMemberCallName.clear();
}

bool VHGuildReport::IsMe() const {
  return player && player->IsMyPlayer();
}

void VHGuildReport::Apply(int workSort) const {
  // With 50 roles the places 0 to 49 pass. Any other value makes sorts 1, 8, 24 and 27 do nothing,
  // since they read the lists at that place.
  const bool isMember = IsBetween(member, 0, std::ssize(guild.mMemberRole) - 1);
  // This case and the next touch only global state, so they stand before the test for null and
  // work with no player in view.
  if (IsOneOf(workSort, 4, 6, 10)) return SetTimes();
  if (IsBetween(workSort, 34, 40) || workSort == 43) return State::SetGuildInfo(guild);
  if (!player) return;
  if (IsOneOf(workSort, 1, 8) && isMember) {
    if (IsMe()) SetTimes();
    Join(member);
  }
  // Here the place is searched by name, so member is not used.
  if (workSort == 11) FindMember();
  if (workSort == 12) {
    if (IsMe()) SetTimes();
    Leave();
  }
  if (workSort == 14) Expel();
  if (workSort == 24 && isMember) SetRole(guild.mMemberRole[member]);
  if (workSort == 27 && isMember) SetCallName();
  if (workSort == 41) SetRole(3);
  if (workSort == 42) SetRole(1);
  // Only a player who bears this guild's name gets the mark; without the test it would go to
  // whoever is named in the report.
  if (workSort == 44 && player->AvatarInfo.mGuildName == guild.mGuildName) SetMark();
}

// Writes to the local avatar whoever the player is, so steps about a single player must ask IsMe
// first.
void VHGuildReport::SetTimes() const {
  State::SetCurAvatarGuildCreateTime(createTime);
  State::SetCurAvatarGuildPermitTime(permitTime);
  State::SetCurAvatarGuildNameForPermit(nameForPermit);
  State::SetCurAvatarGuildEnterTime(enterTime);
  State::SetCurAvatarGuildLeaveTime(leaveTime);
}

void VHGuildReport::Join(int memberIndex) const {
  if (IsMe()) {
    Show(State::CUR_AVATAR(), guild, memberIndex);
    State::SetGuildInfo(guild);
  }
  Show(player->AvatarInfo, guild, memberIndex);
  player->View.RefreshTribeUI();
  player->View.ResetEquipItem(kGuildMark);
}

void VHGuildReport::Leave() const {
  if (IsMe()) {
    Clear(State::CUR_AVATAR());
    State::SetGuildName("");
  }
  Clear(player->AvatarInfo);
  player->View.RefreshTribeUI();
  player->View.ResetEquipItem(kGuildMark);
}

void VHGuildReport::Expel() const {
  // For anybody else an expulsion looks the same as leaving.
  if (!IsMe()) return Leave();
  // A copy, because Leave clears the name in the record before the message is put together.
  const std::string name = State::CUR_AVATAR().mGuildName;
  SetTimes();
  Leave();
  VHMessenger<>::Broadcast(VHMsgID::UI_GUILD_R_OBJECT_GUILD_INFO_EXPEL);
  IVHGameUI::Instance->Scene().ShowCommonMsg(engine::Format(VHStringTable::Get(10313_str), name));
}

// The guild has changed; whether the player still belongs to it, its list of members tells.
void VHGuildReport::FindMember() const {
  const auto& names = guild.mMemberName;
  const auto found = std::find(names.begin(), names.end(), player->AvatarInfo.mAvatarName);
  if (found == names.end())
    Leave();
  else
    Join(static_cast<int>(found - names.begin()));
}

void VHGuildReport::SetRole(int role) const {
  if (IsMe()) {
    State::SetCurAvatarGuildMemberRole(role);
    State::SetGuildInfo(guild);
  }
  player->AvatarInfo.mGuildMemberRole = role;
}

void VHGuildReport::SetCallName() const {
  const std::string& name = guild.mMemberCallName[member];
  if (IsMe()) {
    State::SetCurAvatarGuildMemberCallName(name);
    State::SetGuildInfo(guild);
  }
  player->AvatarInfo.mGuildMemberCallName = name;
}

void VHGuildReport::SetMark() const {
  // Generic because the two records differ in type but share these fields.
  const auto set = [this](auto& record) {
    record.mGuildMarkSort = guild.mMarkSort;
    record.mGuildMarkColor = guild.mMarkColor;
  };
  if (IsMe()) {
    State::SetGuildInfo(guild);
    set(State::CUR_AVATAR());
  }
  set(player->AvatarInfo);
  player->View.RefreshTribeUI();
  player->View.ResetEquipItem(kGuildMark);
  // Sent last, so that listeners find the records already changed.
  if (IsMe()) VHMessenger<int>::Broadcast(VHMsgID::R_GUILD_MARK_CHANGE_OK, 0);
}
