/*
 * Shows one guild in a list and lets the player apply to it or withdraw. SetGuild fills in the
 * guild, and SetCaseByUIGuildSearch chooses which of three controls is visible. The clicks look at
 * the player's present state again, since it may have changed after the row was drawn.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildRow.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"

using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

void VHUIGuildRow::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildNameLabel));
  f(FIELD(_MemberAmountLabel));
  f(FIELD(_TribeIcon));
  f(FIELD(_GuildApplyBtn));
  f(FIELD(_GuildApplyCancelBtn));
  f(FIELD(_GuildApplyCantImage));
}

void VHUIGuildRow::OnCreated() {
  _GuildApplyBtn->onClick = [this] { OnClickJoinApply(); };
  _GuildApplyCancelBtn->onClick = [this] { OnClickJoinApplyCancel(); };
}

// Taken by value and moved, so the row owns the record that a later click refers to.
void VHUIGuildRow::SetGuild(RANK_GUILD_INFO_FACTOR guild) {
  _Guild = std::move(guild);
  _TribeIcon->SetImage(_Guild.mTribe, _Guild.mMarkSort, _Guild.mMarkColor, true);
  _GuildNameLabel->Set(_Guild.mGuildName + " " + VHGuildUtil::GetGuildGradeName(_Guild.mGrade));
  _MemberAmountLabel->Set(engine::Format("{0} / {1}", _Guild.mPerson,
                                         VHGuildUtil::GetGuildMemberMaxAmount(_Guild.mGrade)));
}

// At most one of the three is shown; a state other than these hides them all.
void VHUIGuildRow::SetCaseByUIGuildSearch(int state) {
  _GuildApplyBtn->Owner().SetActive(state == Rules::CAN_APPLY);
  _GuildApplyCancelBtn->Owner().SetActive(state == Rules::HAS_APPLIED);
  _GuildApplyCantImage->SetActive(state == Rules::CANT_APPLY);
}

// What speaks against it is only told: the server decides.
void VHUIGuildRow::OnClickJoinApply() {
  // A player who got into a guild in the meantime sends no request; the broadcast asks for a
  // refresh instead.
  if (Rules::IsGuildJoin()) {
    Parts::Tell(11114_str);
    return VHMessenger<>::Broadcast(VHMsgID::UI_RANK_REFRESH);
  }
  // These hints are skipped while an application is pending. Both can be told for one click, and
  // neither stops the request below.
  if (VH_GLOBAL_DATA::CUR_AVATAR().mGuildNameForPermit.empty()) {
    if (Rules::IsFullOrForeign(_Guild)) Parts::Tell(11115_str);
    if (Rules::HasLeftLately(_DaysToWait)) Parts::Tell(11116_str);
  }
  VH_NETWORK_OBJECT::Instance().T_GUILD_PERMIT(_Guild.mGuildName);
}

void VHUIGuildRow::OnClickJoinApplyCancel() {
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  if (Rules::IsGuildJoin()) return Parts::Tell(10630_str);
  // The pending application is looked up on the avatar, not in this row, so the request needs no
  // guild name.
  if (!VH_GLOBAL_DATA::CUR_AVATAR().mGuildNameForPermit.empty()) {
    net.T_GUILD_PERMIT_CANCEL();
    return;
  }
  // Nothing is pending any more, so the row is out of date: the player is told and a search is
  // sent in place of a cancellation.
  Parts::Tell(10631_str);
  net.T_GUILD_SEARCH("");
}
