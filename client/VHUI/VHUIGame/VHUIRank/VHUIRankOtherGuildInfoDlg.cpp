/*
 * Shows what is public about one guild, with its members in a scrolling list. SetInformationUI
 * writes the labels and marks, then replaces the member vector and reloads the scroller, which
 * asks back through GetNumberOfCells and GetCellView for its rows. OnCreated makes the dialog the
 * scroller's source, so it has to run before the first reload.
 */
#include "client/VHUI/VHUIGame/VHUIRank/VHUIRankOtherGuildInfoDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"

COMPONENT(VHUIRankOtherGuildInfoDlg);

void VHUIRankOtherGuildInfoDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_GuildIcon));
  f(FIELD(_TribeEffect));
  f(FIELD(_GuildNameLabel));
  f(FIELD(_GuildBossLabel));
  f(FIELD(_GuildRankLabel));
  f(FIELD(_GuildMemberLabel));
  f(FIELD(_GuildScoreLabel));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIRankOtherGuildInfoDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _Scroller->SetSource(this);
}

void VHUIRankOtherGuildInfoDlg::OnOpen() {
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11229_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

void VHUIRankOtherGuildInfoDlg::SetInformationUI(const G_GUILD_INFO& guild) {
  SetGuildInfo(guild);
  // The rows are read from this vector by index, so it has to be replaced before Reload.
  Memberdata = VHGuildMembers::ListOf(guild, guild.mDelegationName);
  _Scroller->Reload();
}

void VHUIRankOtherGuildInfoDlg::SetGuildInfo(const G_GUILD_INFO& guild) {
  _GuildNameLabel->Set(guild.mGuildName + " " + VHGuildUtil::GetGuildGradeName(guild.mGrade));
  _GuildRankLabel->Set("-");  // not told
  _GuildBossLabel->Set(guild.mMaster);
  // Of the scores only the one at index 2 is shown, with its thousands grouped.
  _GuildScoreLabel->Set(engine::Format("{0:N0}", guild.mScore[2]));
  _GuildMemberLabel->Set(engine::Format("{0}/{1}", VHGuildRules::CountNames(guild.mMemberName),
                                        VHGuildUtil::GetGuildMemberMaxAmount(guild.mGrade)));
  // The tribe is lowered by one to index the images: tribe 2 shows the image at index 1.
  VHUIGuildParts::ShowOnly(_TribeEffect, guild.mTribe - 1);
  VHUIGuildParts::ShowMark(*_GuildIcon, guild.mMarkSort, guild.mMarkColor);
}

engine::Component* VHUIRankOtherGuildInfoDlg::GetCellView(int index) {
  // An index outside the members gets no row, which also keeps the access to Memberdata in range.
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIOtherGuildMemeberInfo* row = _Scroller->TakeRow(_Row);
  row->SetOtherGuildItem(Memberdata[index]);
  return row;
}
