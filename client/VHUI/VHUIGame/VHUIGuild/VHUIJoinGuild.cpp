#include "client/VHUI/VHUIGame/VHUIGuild/VHUIJoinGuild.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUIGuildJoinInfoCellView);
COMPONENT(VHUIJoinGuild);

using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

static const G_AVATAR_INFO& Me() {
  return VH_GLOBAL_DATA::CUR_AVATAR();
}

// ---- A guild

void VHUIGuildJoinInfoCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GuildNameLabel));
  f(FIELD(_RankLabel));
  f(FIELD(_MemberAmountLabel));
  f(FIELD(_GuildBossLabel));
  f(FIELD(_TribeIcon));
  f(FIELD(_GuildApplyBtn));
  f(FIELD(_GuildApplyCancelBtn));
  f(FIELD(_GuildApplyCantImage));
}

void VHUIGuildJoinInfoCellView::OnCreated() {
  _GuildApplyBtn->onClick = [this] { OnClickJoinApply(); };
  _GuildApplyCancelBtn->onClick = [this] { OnClickJoinApplyCancel(); };
}

void VHUIGuildJoinInfoCellView::SetGuildInfoAboutGuildJoin(const G_GUILD_INFO& record, int rank) {
  _GuildName = record.mGuildName;
  _MemberAmount = record.mPerson;
  _Grade = record.mGrade;
  _Tribe = record.mTribe;
  const int places = VHGuildUtil::GetGuildMemberMaxAmount(_Grade);
  _TribeIcon->SetImage(_Tribe, record.mMarkSort, record.mMarkColor, true);
  _GuildNameLabel->Set(_GuildName + " " + VHGuildUtil::GetGuildGradeName(_Grade));
  _MemberAmountLabel->Set(engine::Format("{0} / {1}", _MemberAmount, places));
  _RankLabel->Set(engine::Format(VHStringTable::Get(10554_str), rank + 1));
  _GuildBossLabel->Set(record.mMaster);
  const bool isFull = Rules::CountNames(record.mMemberName) == places;
  SetCaseByUIGuildSearch(Rules::GET_GUILD_APPLY_STATE(_GuildName, isFull));
}

void VHUIGuildJoinInfoCellView::SetCaseByUIGuildSearch(int state) {
  _GuildApplyBtn->Owner().SetActive(state == Rules::CAN_APPLY);
  _GuildApplyCancelBtn->Owner().SetActive(state == Rules::HAS_APPLIED);
  _GuildApplyCantImage->SetActive(state == Rules::CANT_APPLY);
}

// What speaks against it is only told: the server decides.
void VHUIGuildJoinInfoCellView::OnClickJoinApply() {
  if (Rules::IsGuildJoin()) {
    Parts::Tell(11114_str);
    return VHMessenger<>::Broadcast(VHMsgID::UI_RANK_REFRESH);
  }
  if (Me().mGuildNameForPermit.empty()) {
    if (_MemberAmount == VHGuildUtil::GetGuildMemberMaxAmount(_Grade) || _Tribe != Me().RealTribe())
      Parts::Tell(11115_str);
    if (Rules::HasLeftLately()) Parts::Tell(11116_str);
  }
  VH_NETWORK_OBJECT::Instance().T_GUILD_PERMIT(_GuildName);
}

void VHUIGuildJoinInfoCellView::OnClickJoinApplyCancel() {
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  if (Rules::IsGuildJoin()) return Parts::Tell(10630_str);
  if (!Me().mGuildNameForPermit.empty()) {
    net.T_GUILD_PERMIT_CANCEL();
    return;
  }
  Parts::Tell(10631_str);
  net.T_GUILD_SEARCH("");
}

// ---- The search

void VHUIJoinGuild::Fields(engine::FieldVisitor& f) {
  f(FIELD(_NetSearchingLabel), engine::optional);
  f(FIELD(_GuildSearchEmptyLabel));
  f(FIELD(_GuildNameInputField));
  f(FIELD(_SearchBtn));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIJoinGuild::OnCreated() {
  _SearchBtn->onClick = [this] { T_GUILD_SEARCH(_GuildNameInputField->Get()); };
  _GuildNameInputField->on_changed = [this](const auto& text) { OnCheckGuildNameLength(text); };
  _Scroller->SetSource(this);
}

void VHUIJoinGuild::RegisterMsgListeners(VHMsnLRT val) {
  using Panel = VHUIJoinGuild;
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_GUILD_SEARCH_OK,
                                          {this, &Panel::R_GUILD_SEARCH});
  VHRefMessenger1<int, G_GUILD_INFO>::RegisterListener(val, VHMsgID::R_OBJECT_GUILD_INFO,
                                                       {this, &Panel::R_SERVER_GUILD_SEARCH_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_OK,
                                     {this, &Panel::R_GUILD_PERMIT_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_CANCEL_OK,
                                     {this, &Panel::R_GUILD_PERMIT_CANCEL_OK});
}

void VHUIJoinGuild::ActivateUI() {
  _GuildNameInputField->Set("");
  T_GUILD_SEARCH("");
  if (_NetSearchingLabel) _NetSearchingLabel->Owner().SetActive(false);
}

bool VHUIJoinGuild::T_GUILD_SEARCH(const std::string& name) {
  _ListGuildInfo.clear();
  _Scroller->Reload();
  _GuildSearchEmptyLabel->Owner().SetActive(false);  // until the answer is known
  return VH_NETWORK_OBJECT::Instance().T_GUILD_SEARCH(name);
}

void VHUIJoinGuild::OnCheckGuildNameLength(const std::string& text) {
  Parts::PlayTyping();
  VHStringUtil::CheckRegionString(text, *_GuildNameInputField);
  if (Parts::IsTooLong(text)) _GuildNameInputField->Set(Parts::WithoutLast(text));
}

void VHUIJoinGuild::ShowResults() {
  _GuildSearchEmptyLabel->Owner().SetActive(_ListGuildInfo.empty());
  _Scroller->ReloadInPlace();
}

engine::Component* VHUIJoinGuild::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIGuildJoinInfoCellView* row = _Scroller->TakeRow(_Row);
  row->SetGuildInfoAboutGuildJoin(_ListGuildInfo[index], index);
  return row;
}

// ---- Replies

void VHUIJoinGuild::R_GUILD_SEARCH(int, int count) {
  if (count != 0) return;
  Parts::Tell(11542_str);
  ShowResults();
}

void VHUIJoinGuild::R_SERVER_GUILD_SEARCH_INFO(int workSort, G_GUILD_INFO& record) {
  constexpr int kFound = 2;
  if (workSort != kFound || record.mTribe != Me().RealTribe()) return;
  const auto known =
      std::ranges::find(_ListGuildInfo, record.mGuildName, &G_GUILD_INFO::mGuildName);
  if (known == _ListGuildInfo.end())
    _ListGuildInfo.push_back(record);
  else
    *known = record;
  ShowResults();
}

void VHUIJoinGuild::R_GUILD_PERMIT_OK(int result) {
  if (result != 0) {
    Parts::Tell(10616_str);
    VH_NETWORK_OBJECT::Instance().T_GUILD_SEARCH("");
    return;
  }
  Parts::Tell(10615_str, Me().mGuildNameForPermit);
  _Scroller->ReloadInPlace();
}

void VHUIJoinGuild::R_GUILD_PERMIT_CANCEL_OK(int result) {
  if (result != 0) return;
  _Scroller->ReloadInPlace();
  Parts::Tell(10617_str);
}
