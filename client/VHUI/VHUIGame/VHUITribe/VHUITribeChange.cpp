/*
 * Picks a tribe with a group of buttons and asks the server to use the item in the given bag slot
 * for the move. The slot is tested on opening and again before sending, and the dialog closes when
 * it lies outside 0 to 99. The rules for the move itself are in VHTribeRules::WhyNotJoin.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeChange.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"

COMPONENT(VHUITribeChange);

static bool IsBagSlot(int slot) {
  return IsBetween(slot, 0, 99);
}

void VHUITribeChange::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_TrbieBtns));
  f(FIELD(_CloseBtn));
  f(FIELD(_OnChangeBtn));
}

void VHUITribeChange::OnCreated() {
  VHUIDlgBox::OnCreated();
  for (int tribe = 1; const auto& button : _TrbieBtns) {
    _TribeBtnGroup.RegisterButtonGroup(button.Get());
    button->SetButton(
        &_TribeBtnGroup, [this, tribe] { OnTribeClick(tribe); }, -1);
    ++tribe;
  }
  _CloseBtn->onClick = [this] { Close(0); };
  _OnChangeBtn->onClick = [this] { OnChangeBtnClick(); };
}

void VHUITribeChange::OnOpen() {
  if (const int* slot = std::any_cast<int>(&DlgValue)) _SlotIndex = *slot;
  _CurMyTribe = VH_GLOBAL_DATA::CUR_AVATAR().PureTribe();
  if (!IsBagSlot(_SlotIndex)) return Close(0);
  // Preselects a tribe other than the player's own: 1 leads to 2, 2 to 3, and 3 to 1.
  OnTribeClick(IsOneOf(_CurMyTribe, 1, 2) ? _CurMyTribe + 1 : 1);
}

void VHUITribeChange::OnTribeClick(int tribe) {
  if (!VHTribeRules::Tells(tribe == _CurMyTribe ? 99733_str : 0)) _SelectTribe = tribe;
  // Runs after a refusal too, putting the mark back on the tribe chosen before. Tribes count from
  // 1, buttons from 0.
  _TribeBtnGroup.RefreshGroupUI(_SelectTribe - 1);
}

void VHUITribeChange::OnChangeBtnClick() {
  constexpr int kUse = 1;
  if (!IsBagSlot(_SlotIndex)) return Close(0);
  if (!VHTribeRules::Tells(VHTribeRules::WhyNotJoin(_SelectTribe)))
    VH_NETWORK_OBJECT::Instance().T_USE_INVENTORY_ITEM(_SlotIndex, _SelectTribe, -1, kUse);
}
