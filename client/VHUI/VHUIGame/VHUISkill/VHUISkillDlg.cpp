/*
 * Ties together the tabs, the skill list, the detail panel and the quick slots, mostly through
 * messages. A selected skill comes in by message, is kept in CurrRegistSkillIndex and in the
 * scroller, fills the panel and is announced again for others to follow. Messages about changed
 * skills or hotkeys lead to UpdateSkillInfoList, which redraws the panel, the list and the points.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "engine/base/Format.h"

COMPONENT(VHUISkillDlg);

void VHUISkillDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_CommonSkillMenuButton));
  f(FIELD(_AttackSkillMenuButton));
  f(FIELD(_BuffSkillMenuButton));
  f(FIELD(_PartySkillMenuButton));
  f(FIELD(_SkillScroller));
  f(FIELD(_UISkillDetailInfo));
  f(FIELD(_QuickSlotController));
  f(FIELD(_SkillPointLabel));
}

void VHUISkillDlg::OnCreated() {
  using enum VHEnum::E_SKill_DATA_TYPE;
  // COMMON stays first, since index 0 is given to the group below and OnOpen starts the list on
  // the same tab. The pairs hold pointers, so that the loop works on the members themselves, and
  // the lambda copies the tab, which doesn't outlive its round.
  for (const auto& [button, tab] :
       {std::pair{&_CommonSkillMenuButton, COMMON}, std::pair{&_AttackSkillMenuButton, ATTACK},
        std::pair{&_BuffSkillMenuButton, BUFF}, std::pair{&_PartySkillMenuButton, PARTY}}) {
    _ButtonGroup.RegisterButtonGroup(button->Get());
    (*button)->SetButton(
        &_ButtonGroup, [this, tab = tab] { _SkillScroller->ChangeStep(tab); }, -1);
  }
  _ButtonGroup.RefreshGroupUI(0);
}

void VHUISkillDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUISkillDlg;
  using enum VHMsgID;
  VHMessenger<int>::RegisterListener(val, UI_REFRESH_SKILL_INFO, {this, &Dlg::SetSkillInfo});
  VHMessenger<int>::RegisterListener(val, UI_SET_REGISTRAT_SKILL,
                                     {this, &Dlg::SetRegistrateCurrSkill});
  VHMessenger<>::RegisterListener(val, R_SKILL_POINT, {this, &Dlg::SetSkillPointLabel});
  // A held button must know at once that the points are spent.
  VHMessenger<>::RegisterListener(val, R_SKILL_INFO, {this, &Dlg::UpdateSkillInfoList});
  VHMessenger<>::RegisterListener(val, R_USE_SKILL_POINT_OK, {this, &Dlg::UpdateSkillInfoList});
  VHMessenger<int, int, int>::RegisterListener(val, R_SET_SKILL_HOTKEY_OK,
                                               {this, &Dlg::OnSetSkillHotkeyOK});
}

void VHUISkillDlg::OnOpen() {
  // Every opening starts with the panel hidden, the quick slots closed and the common tab in the
  // list.
  _UISkillDetailInfo->Owner().SetActive(false);
  _QuickSlotController->OnClickClose();
  SetSkillPointLabel();
  _SkillScroller->ChangeStep(VHEnum::E_SKill_DATA_TYPE::COMMON);
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(11314_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
}

bool VHUISkillDlg::OnABB() {
  // The first step back closes only the quick slots and is reported as handled; the next one goes
  // to the base dialog.
  if (!_QuickSlotController->Owner().IsActive()) return VHUIDlgBox::OnABB();
  _QuickSlotController->OnClickClose();
  return true;
}

void VHUISkillDlg::SetSkillPointLabel() {
  _SkillPointLabel->Set(engine::Format("{0:n0}", VH_GLOBAL_DATA::CUR_AVATAR().mSkillPoint));
}

void VHUISkillDlg::SetSkillInfo(int currSelectSkillIndex) {
  // Skills count from 1, so 0 or less means that nothing is selected, and the present selection
  // stays.
  if (currSelectSkillIndex <= 0) return;
  if (currSelectSkillIndex != CurrRegistSkillIndex) {
    // The list and the dialog take the new index together, before the panel is filled from it.
    CurrRegistSkillIndex = _SkillScroller->Selected = currSelectSkillIndex;
    _UISkillDetailInfo->SetSkillInfoData(CurrRegistSkillIndex);
  }
  // Sent even if the selection is the same as before.
  VHMessenger<int>::Broadcast(VHMsgID::UI_CLICK_SKILL_ITEM, CurrRegistSkillIndex);
}

void VHUISkillDlg::SetRegistrateCurrSkill(int currSelectSkillIndex) {
  if (currSelectSkillIndex <= 0) return;
  // The quick slots get the skill first, then it is selected as usual: with 7 selected,
  // registering 12 also moves the selection to 12.
  _QuickSlotController->SetRegistationSkill(currSelectSkillIndex);
  SetSkillInfo(currSelectSkillIndex);
}

void VHUISkillDlg::UpdateSkillInfoList() {
  _QuickSlotController->OnClickClose();
  // Filled again though the selection is the same, because its level may have changed;
  // SetSkillInfo would skip this.
  _UISkillDetailInfo->SetSkillInfoData(CurrRegistSkillIndex);
  _SkillScroller->OnRefresCellView();
  SetSkillPointLabel();
}
