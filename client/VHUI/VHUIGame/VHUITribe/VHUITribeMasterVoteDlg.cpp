/*
 * Switches between the three pages of the tribe dialog by a group of buttons. A click runs the
 * button's handler, which hides the pages, notes the new index and lets the new page fill itself.
 * The election page opens only during the election; OnCreated starts with it then, and with the
 * info page otherwise.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeMasterVoteDlg.h"

#include "client/VHDefine/VHStrID.h"

COMPONENT(VHUITribeBtn);
COMPONENT(VHUITribeMasterVoteDlg);

void VHUITribeBtn::Fields(engine::FieldVisitor& f) {
  VHUIEffectButton::Fields(f);
  f(FIELD(_OnLabel));
  f(FIELD(_OffLabel));
}

void VHUITribeBtn::OnCreated() {
  VHUIEffectButton::OnCreated();
  _OnLabel->color = {0, 1, 0, 1};
  _OffLabel->color = {1, 1, 1, 1};
}

void VHUITribeBtn::SetEffect(bool isOn) {
  VHUIEffectButton::SetEffect(isOn);
  _OnLabel->SetEnabled(isOn);
  _OffLabel->SetEnabled(!isOn);
}

void VHUITribeMasterVoteDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_TribeInfo));
  f(FIELD(_TribeScore));
  f(FIELD(_TribeVote));
  f(FIELD(_TribeInfoBtn));
  f(FIELD(_TribeScoreBtn));
  f(FIELD(_TribeVoteBtn));
  f(FIELD(_CloseBtn));
}

void VHUITribeMasterVoteDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  using Dlg = VHUITribeMasterVoteDlg;
  // Registered in the order of Menu, since _CurMenuIndex is what RefreshGroupUI takes as the
  // button to mark.
  const std::pair<VHUITribeBtn*, void (Dlg::*)()> menus[] = {
      {_TribeInfoBtn.Get(), &Dlg::OnClickInfoMenu},
      {_TribeScoreBtn.Get(), &Dlg::OnClickScoreMenu},
      {_TribeVoteBtn.Get(), &Dlg::OnClickVoteMenu}};
  for (const auto& [button, open] : menus) {
    _TribeBtnGroup.RegisterButtonGroup(button);
    // The lambda outlives the array, so it holds its own copy of the member pointer.
    button->SetButton(
        &_TribeBtnGroup, [this, open = open] { (this->*open)(); }, -1);
  }
  _CloseBtn->onClick = [this] { Close(0); };
  if (VHTribeRules::IsVotePeriod())
    OnClickVoteMenu();
  else
    OnClickInfoMenu();
  // The handlers above were called directly and no button was clicked, so the mark is set here.
  _TribeBtnGroup.RefreshGroupUI(_CurMenuIndex);
}

void VHUITribeMasterVoteDlg::CloseMenu() {
  for (engine::Component* page : {static_cast<engine::Component*>(_TribeInfo.Get()),
                                  static_cast<engine::Component*>(_TribeScore.Get()),
                                  static_cast<engine::Component*>(_TribeVote.Get())})
    page->Owner().SetActive(false);
}

void VHUITribeMasterVoteDlg::OnClickInfoMenu() {
  CloseMenu();
  _CurMenuIndex = INFO;
  _TribeInfo->ActivateUI();
}

void VHUITribeMasterVoteDlg::OnClickScoreMenu() {
  CloseMenu();
  _CurMenuIndex = SCORE;
  _TribeScore->ActivateUI();
}

void VHUITribeMasterVoteDlg::OnClickVoteMenu() {
  // Refused before CloseMenu, so the old page stays, and the mark goes back to its button from the
  // clicked one.
  if (VHTribeRules::TellsAsError(VHTribeRules::IsVotePeriod() ? 0 : 12893_str))
    return _TribeBtnGroup.RefreshGroupUI(_CurMenuIndex);
  CloseMenu();
  _CurMenuIndex = VOTE;
  _TribeVote->RefreshUI();
}
