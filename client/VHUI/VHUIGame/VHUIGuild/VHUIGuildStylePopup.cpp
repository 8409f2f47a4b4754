/*
 * Gives chosen guild members one call name in two steps: a list with a tick for each member, then
 * a text field. The popup owns the entries and a row holds just a copy, so a tick travels back by
 * a broadcast with the row's index, while select-all reaches the rows by another. Completing the
 * choice turns the ticks into a queue of nicknames. _Run works that queue off, one request for
 * each name, and goes on when the reply comes in.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildStylePopup.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHStringUtil.h"

COMPONENT(VHUIGuildStyleMemberItem);
COMPONENT(VHUIGuildStylePopup);

using Members = VHGuildMembers;
using Parts = VHUIGuildParts;

// ---- A member

void VHUIGuildStyleMemberItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_TribeBG));
  f(FIELD(_GuildIcon));
  f(FIELD(_BossIcon));
  f(FIELD(_SubBossIcon));
  f(FIELD(_NicknameLabel));
  f(FIELD(_LevelLabel));
  f(FIELD(_MemberGradeLabel));
  f(FIELD(_CallNameLabel));
  f(FIELD(_CheckToogle));
}

void VHUIGuildStyleMemberItem::OnCreated() {
  _CheckToogle->on_changed = [this](bool isOn) { OnToogleCheckChange(isOn); };
}

void VHUIGuildStyleMemberItem::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<bool>::RegisterListener(val, VHMsgID::UI_GUILD_SET_STYLE_REFRESH_ALL,
                                      {this, &VHUIGuildStyleMemberItem::OnToogleCheckChange});
}

// The row keeps a copy of the entry. Later changes in the popup's list reach it only when it is
// filled again or hears the select-all broadcast.
void VHUIGuildStyleMemberItem::SetData(int index, const ::GuildSubTitleInfo& entry) {
  constexpr engine::Color kWhite{1, 1, 1, 1}, kGrey{0.5f, 0.5f, 0.5f, 1};
  Index = index;
  GuildSubTitleInfo = entry;
  Parts::ShowMark(*_GuildIcon, entry.Guild_mMarkSort, entry.Guild_mMarkColor);
  // Tribes count from 1 and the images from 0, so tribe 1 picks image 0.
  Parts::ShowOnly(_TribeBG, entry.Tribe - 1);
  _NicknameLabel->Set(entry.Nickname);
  _LevelLabel->Set(VHPCUtil::GetLevelText(entry.Level));
  ShowOffice();
  // Without a call name the row shows a fixed text in grey. The colour is set in both cases, or a
  // row filled a second time could keep the grey of the member before.
  const bool hasName = !entry.Callname.empty();
  _CallNameLabel->Set(hasName ? entry.Callname : VHStringTable::Get(12712_str));
  _CallNameLabel->color = hasName ? kWhite : kGrey;
  _CheckToogle->Set(entry.IsSelected, false);  // nobody has tapped it
}

void VHUIGuildStyleMemberItem::ShowOffice() {
  const int role = GuildSubTitleInfo.MemeberRole;
  const bool isMaster = role == VHGuildRules::MASTER, isSub = role == VHGuildRules::SUB_MASTER;
  _BossIcon->SetEnabled(isMaster);
  _SubBossIcon->SetEnabled(isSub);
  _MemberGradeLabel->Set(VHStringTable::Get(isMaster ? 10567_str : isSub ? 10568_str : 10569_str));
}

// Reached by a tap and by the select-all broadcast alike. A member who may not be named ends up
// unticked, whatever was asked for.
void VHUIGuildStyleMemberItem::OnToogleCheckChange(bool isOn) {
  const int why = Members::WhyNotNameIt(GuildSubTitleInfo);
  if (Parts::TellWhyNot(why)) isOn = false;
  Select(isOn);
}

void VHUIGuildStyleMemberItem::Select(bool isOn) {
  // This runs inside the toggle's own on_changed, so the false has to keep that from being called
  // again.
  _CheckToogle->Set(isOn, false);
  GuildSubTitleInfo.IsSelected = isOn;
  // The popup finds its entry by this index and stores the tick there, which is where
  // OnClickComplete reads it.
  VHMessenger<int, bool>::Broadcast(VHMsgID::UI_GUILD_SET_STYLE_REFRESH, Index, isOn);
}

// ---- The popup

void VHUIGuildStylePopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MyCloseBtn));
  f(FIELD(_OtherCloseBtn));
  f(FIELD(_BlockerBtn));
  f(FIELD(_AllSelectBtn));
  f(FIELD(_CancelSelectBtn));
  f(FIELD(_CompleteSelectBtn));
  f(FIELD(_SetStyleBtn));
  f(FIELD(_STYLEINPUT));
  f(FIELD(_SELECTPOPUP));
  f(FIELD(_StyleTribeFlag));
  f(FIELD(_StyleInputField));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_CellSize));
}

void VHUIGuildStylePopup::OnCreated() {
  for (const auto& button : {_MyCloseBtn, _OtherCloseBtn, _BlockerBtn})
    button->onClick = [this] { Owner().SetActive(false); };
  _AllSelectBtn->onClick = [this] { OnClickAllSelect(true); };
  _CancelSelectBtn->onClick = [this] { OnClickAllSelect(false); };
  _CompleteSelectBtn->onClick = [this] { OnClickComplete(); };
  _SetStyleBtn->onClick = [this] { OnClickSetStyle(); };
  _StyleInputField->on_changed = [this](const std::string& text) {
    // A field that has just been emptied needs no check and makes no typing sound.
    if (text.empty()) return;
    VHStringUtil::CheckRegionString(text, *_StyleInputField);
    Parts::PlayTyping();
  };
  Parts::ShowOnly(_StyleTribeFlag, VH_GLOBAL_DATA::CUR_AVATAR().RealTribe() - 1);
}

void VHUIGuildStylePopup::OnDisabled() {
  VHUIPanel::OnDisabled();
  _Run.Stop();  // nobody would hear the next reply
}

void VHUIGuildStylePopup::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, bool>::RegisterListener(val, VHMsgID::UI_GUILD_SET_STYLE_REFRESH,
                                           {this, &VHUIGuildStylePopup::UpdateSelectMember});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_MEMBER_CALLNAME_OK,
                                     {this, &VHUIGuildStylePopup::R_GUILD_MEMBER_CALLNAME_OK});
}

void VHUIGuildStylePopup::Init() {
  Owner().SetActive(true);
  _Scroller->SetSource(this);
  // The list is rebuilt at each opening. Ticks from the last time are gone with it, since
  // IsSelected starts as false.
  _GuildSubTitleInfos.clear();
  for (const auto& member : Members::ListOf(VH_GLOBAL_DATA::G_GUILD_INFO))
    _GuildSubTitleInfos.push_back({member});
  ActivateSetStyle(false);
  _Scroller->Owner().SetActive(true);
  // Comes after the entries are complete, because the view takes its number of rows from them.
  _Scroller->Reload();
}

// Skips the list: the queue is filled by the caller, and the popup starts at the text field.
void VHUIGuildStylePopup::Init(std::vector<std::string> names) {
  Owner().SetActive(true);
  _SelectedList = std::move(names);
  ActivateSetStyle(true);
}

engine::Component* VHUIGuildStylePopup::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIGuildStyleMemberItem* row = _Scroller->TakeRow(_Row);
  row->SetData(index, _GuildSubTitleInfos[index]);
  return row;
}

void VHUIGuildStylePopup::ActivateSetStyle(bool isActive) {
  _STYLEINPUT->SetActive(isActive);
  _SELECTPOPUP->SetActive(!isActive);
}

// ---- Choosing

void VHUIGuildStylePopup::UpdateSelectMember(int index, bool selected) {
  // With an empty list the range is 0 to -1, so no index passes.
  if (IsBetween(index, 0, GetNumberOfCells() - 1)) _GuildSubTitleInfos[index].IsSelected = selected;
}

// Rows out of sight follow the same rule as those that answer the broadcast.
void VHUIGuildStylePopup::OnClickAllSelect(bool isOn) {
  bool hasChanged = false;
  for (GuildSubTitleInfo& entry : _GuildSubTitleInfos) {
    const bool isSelected = isOn && Members::WhyNotNameIt(entry) == 0;
    // std::exchange stores the new tick and returns the old one. The |= evaluates it for each
    // entry, whereas hasChanged || ... would stop storing after the first change.
    hasChanged |= std::exchange(entry.IsSelected, isSelected) != isSelected;
  }
  // Sent after the entries are set, since the rows answer by writing their ticks into the same
  // entries. Without a change the rows are right already.
  if (hasChanged) VHMessenger<bool>::Broadcast(VHMsgID::UI_GUILD_SET_STYLE_REFRESH_ALL, isOn);
}

void VHUIGuildStylePopup::OnClickComplete() {
  // Names left over from a run that broke off must not be sent along with the new choice.
  _SelectedList.clear();
  for (const GuildSubTitleInfo& entry : _GuildSubTitleInfos)
    if (entry.IsSelected) _SelectedList.push_back(entry.Nickname);
  if (!_SelectedList.empty()) ActivateSetStyle(true);
}

// ---- Giving the name

void VHUIGuildStylePopup::OnClickSetStyle() {
  // A second tap during a run would work on the same queue.
  if (_Run.IsRunning()) return;
  _Run.Start([this] { return SendNext(); },
             [this](bool done) {
               if (done) CheckMySubTitleChangedSuccess();
             });
}

// One step of the run. With A and B in the queue, the first call sends A, the second sends B and
// the third returns NOTHING_LEFT. The text is read and checked anew at each step.
VHRequestRun::Step VHUIGuildStylePopup::SendNext() {
  using enum VHRequestRun::Step;
  if (_SelectedList.empty()) return NOTHING_LEFT;
  const std::string& text = _StyleInputField->Get();
  if (Parts::TellWhyNot(VHGuildRules::WhyNotCallName(text))) return REFUSED;
  if (!VH_NETWORK_OBJECT::Instance().T_GUILD_MEMBER_CALLNAME(_SelectedList.front(), text))
    return REFUSED;
  // Taken off only after the request has gone out, so a name that could not be sent stays at the
  // front for the next try.
  _SelectedList.erase(_SelectedList.begin());
  return SENT;
}

void VHUIGuildStylePopup::R_GUILD_MEMBER_CALLNAME_OK(int result) {
  constexpr int kRefused = 1;
  // This refusal leads back to the list. Other results but 0 leave the page as it is, and the run
  // is told of a failure either way.
  if (result == kRefused) {
    Parts::Tell(10673_str);
    ActivateSetStyle(false);
  }
  _Run.OnReply(result == 0);
}

void VHUIGuildStylePopup::CheckMySubTitleChangedSuccess() {
  Parts::Tell(10671_str);
  // There may be no game or no player of one's own. Then the message and the closing are all that
  // happens.
  if (VHGame::Instance && VHGame::Instance->MyPlayer)
    VHGame::Instance->MyPlayer->View.RefreshTribeUI();
  Owner().SetActive(false);
}
