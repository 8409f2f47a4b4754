/*
 * Lists the silver in the tribe's safe slot by slot and sends requests to withdraw from it.
 * Opening the dialog asks the server for the safe, and the answer fills the slots. After a
 * withdrawal the amounts aren't reckoned here; the safe is fetched anew through _MustFetch and
 * OnUpdate.
 */
#include "client/VHUI/VHUIGame/VHUITribe/VHUITribeStorageDlg.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUITribe/VHTribeRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUITribeStorageSlot);
COMPONENT(VHUITribeStorageDlg);

using Rules = VHTribeRules;

void VHUITribeStorageSlot::Fields(engine::FieldVisitor& f) {
  f(FIELD(_WithDrawBtn));
  f(FIELD(_SlotNumberLabel));
  f(FIELD(_SlotSliverLabel));
}

void VHUITribeStorageSlot::OnCreated() {
  _WithDrawBtn->onClick = [this] { OnClickWithDraw(); };
}

// slot counts from 0 as in the record and is sent back that way; the label shows it from 1.
void VHUITribeStorageSlot::SetItem(int slot, int silver) {
  _Slot = slot;
  _TotalSilver = silver;
  _SlotNumberLabel->Set(std::to_string(slot + 1));
  _SlotSliverLabel->Set(engine::Format("{0:N0}", silver));
  Owner().SetActive(true);
}

void VHUITribeStorageSlot::OnClickWithDraw() {
  // The request goes out only when nothing was refused, by the order of &&; a failed send has its
  // own message.
  if (!Rules::TellsAsError(Rules::WhyNotWithdraw(_TotalSilver)) &&
      !VH_NETWORK_OBJECT::Instance().T_WITHDRAW_TRIBE_SAFE_INFO(_Slot))
    Rules::Tells(VHStrID::FAIL_SEND_PACKET);
}

void VHUITribeStorageDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_StorageSlots));
  f(FIELD(_CloseBtn));
}

void VHUITribeStorageDlg::OnCreated() {
  VHUIDlgBox::OnCreated();
  _CloseBtn->onClick = [this] { Close(0); };
}

void VHUITribeStorageDlg::RegisterMsgListeners(VHMsnLRT val) {
  VHRefMessenger1<G_TRIBE_SAFE_INFO>::RegisterListener(
      val, VHMsgID::R_TRIBE_MONEY_INFO_OK, {this, &VHUITribeStorageDlg::R_TRIBE_MONEY_INFO_OK});
  VHMessenger<>::RegisterListener(val, VHMsgID::R_WITHDRAW_TRIBE_SAFE_INFO_OK,
                                  {this, &VHUITribeStorageDlg::R_WITHDRAW_TRIBE_SAFE_INFO_OK});
}

void VHUITribeStorageDlg::OnOpen() {
  // Without the request no amounts would come, so the dialog closes.
  if (VH_NETWORK_OBJECT::Instance().T_DEMAND_TRIBE_SAFE_INFO()) return;
  Rules::Tells(12787_str);
  Close(0);
}

void VHUITribeStorageDlg::OnUpdate() {
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // Tried at each update while _MustFetch is set. Both locks must be free, and the flag stays set
  // when sending fails, so the next update tries again.
  if (_MustFetch && !net.CHECK_NETWORK_LOCK_FOR_RESULT() && !net.CHECK_NETWORK_LOCK_FOR_ITEM())
    _MustFetch = !net.T_DEMAND_TRIBE_SAFE_INFO();
}

void VHUITribeStorageDlg::R_TRIBE_MONEY_INFO_OK(G_TRIBE_SAFE_INFO& safe) {
  const auto silver = VHRowOfMyTribe(safe.mTribeSafeInfo);
  for (std::size_t i = 0; i < std::min(silver.size(), _StorageSlots.size()); ++i)
    _StorageSlots[i]->SetItem(static_cast<int>(i), silver[i]);
}

void VHUITribeStorageDlg::R_WITHDRAW_TRIBE_SAFE_INFO_OK() {
  Rules::Tells(12939_str);
  _MustFetch = true;
}
