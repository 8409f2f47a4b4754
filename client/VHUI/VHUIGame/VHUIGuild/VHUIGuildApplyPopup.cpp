/*
 * Lists the players who asked to join the guild and sends the answer to each. RefreshInfo copies
 * the applicants from the global guild record, and rows are filled from that copy, so a change of
 * the record shows only after the next refresh. An answer is first checked against the record
 * itself. The reply message with result 0 refills the list and asks the guild UI to refresh by a
 * second message.
 */
#include "client/VHUI/VHUIGame/VHUIGuild/VHUIGuildApplyPopup.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"

COMPONENT(VHUIGuildApplyCellView);
COMPONENT(VHUIGuildApplyScrollController);
COMPONENT(VHUIGuildApplyPopup);

using Parts = VHUIGuildParts;
using Rules = VHGuildRules;

// ---- An application

void VHUIGuildApplyCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_TribeIcon));
  f(FIELD(_UserNameLabel));
  f(FIELD(_UssrLevelLabel));
  f(FIELD(_YesBtn));
  f(FIELD(_NoBtn));
}

void VHUIGuildApplyCellView::OnCreated() {
  _YesBtn->onClick = [this] { OnCliCkYesBtn(); };
  _NoBtn->onClick = [this] { OnCliCkNoBtn(); };
}

void VHUIGuildApplyCellView::SetItem(const std::string& name, int level) {
  _Nickname = name;
  // A row gets only a name and a level, so the icon shows the viewer's own tribe.
  _TribeIcon->SetImage(VH_GLOBAL_DATA::CUR_AVATAR().PureTribe(), 0, 0, false);
  _UserNameLabel->Set(name);
  _UssrLevelLabel->Set(VHPCUtil::GetLevelText(level));
}

void VHUIGuildApplyCellView::OnCliCkYesBtn() {
  constexpr int kAccept = 1;
  if (!Parts::TellWhyNot(Rules::WhyNotAccept())) Answer(kAccept);
}

void VHUIGuildApplyCellView::OnCliCkNoBtn() {
  constexpr int kRefuse = 2;
  // Either sign of mastership is enough, the role or the name.
  const bool isMaster =
      VHGuildUtil::HasGuildMemberPower(Rules::MASTER) || VHGuildUtil::IsGuildMaster();
  if (!isMaster) return Parts::Tell(10226_str);
  Answer(kRefuse);
}

void VHUIGuildApplyCellView::Answer(int answer) const {
  // The applicant may have gone since the row was filled. Then no request is sent, and the message
  // with 0 refreshes the popup as a real reply would.
  if (Rules::IsApplicant(_Nickname)) {
    VH_NETWORK_OBJECT::Instance().T_GUILD_PERMIT_ANSWER(_Nickname, answer);
    return;
  }
  Parts::Tell(10627_str);
  VHMessenger<int>::Broadcast(VHMsgID::R_GUILD_PERMIT_ANSWER_OK, 0);  // the list is out of date
}

// ---- The list

void VHUIGuildApplyScrollController::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_EmptyListLabel));
  f(FIELD(_CellSize));
}

void VHUIGuildApplyScrollController::RefreshInfo() {
  const G_GUILD_INFO& guild = VH_GLOBAL_DATA::G_GUILD_INFO;
  _ListPermitPlayer.clear();
  for (std::size_t i = 0; i < guild.mPermitNameInfo.size(); ++i) {
    // Names and levels are parallel arrays, so the levels must reach at least as far as the names.
    const PermitPlayerList entry{guild.mPermitNameInfo[i], guild.mPermitLevelInfo[i]};
    if (entry.Nickname.empty()) continue;
    // A repeated name gets no second row. The later entry replaces the earlier one, except in the
    // first row, which stays as it was: A 5, B 7, A 9, B 8 gives A 5, B 8.
    const auto known =
        std::ranges::find(_ListPermitPlayer, entry.Nickname, &PermitPlayerList::Nickname);
    if (known == _ListPermitPlayer.end())
      _ListPermitPlayer.push_back(entry);
    else if (known != _ListPermitPlayer.begin())
      *known = entry;
  }
  _EmptyListLabel->Owner().SetActive(_ListPermitPlayer.empty());
  _Scroller->Reload();
}

engine::Component* VHUIGuildApplyScrollController::GetCellView(int index) {
  if (index < 0 || index >= GetNumberOfCells()) return nullptr;
  VHUIGuildApplyCellView* row = _Scroller->TakeRow(_Row);
  row->SetItem(_ListPermitPlayer[index].Nickname, _ListPermitPlayer[index].Level);
  return row;
}

// ---- The popup

void VHUIGuildApplyPopup::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ScrollController));
  f(FIELD(_CloseBtn));
  f(FIELD(_BlockerBtn));
}

void VHUIGuildApplyPopup::OnCreated() {
  _CloseBtn->onClick = _BlockerBtn->onClick = [this] { Owner().SetActive(false); };
}

void VHUIGuildApplyPopup::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_GUILD_PERMIT_ANSWER_OK,
                                     {this, &VHUIGuildApplyPopup::R_GUILD_PERMIT_ANSWER_OK});
}

void VHUIGuildApplyPopup::ActivateUI() {
  Owner().SetActive(true);
  _ScrollController->RefreshInfo();
}

void VHUIGuildApplyPopup::R_GUILD_PERMIT_ANSWER_OK(int result) {
  if (result != 0) return;
  // Reads the guild record, which must therefore be updated before this message is broadcast.
  _ScrollController->RefreshInfo();
  VHMessenger<>::Broadcast(VHMsgID::UI_GUILD_REFRESH_INFO);
}
