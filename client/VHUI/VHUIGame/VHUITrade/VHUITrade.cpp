/*
 * Draws both sides of a trade and sends the player's steps to the server. Begin fixes the partner
 * by index and unique number, and later lookups and requests use this pair. The own offer is read
 * from the avatar data, the partner's is kept here by RegistOtherItemNSilver, and both show only
 * after InitializeOrReset. The buttons merely ask: panels and buttons change when VHUITradeDlg
 * passes on what the server tells.
 */
#include "client/VHUI/VHUIGame/VHUITrade/VHUITrade.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUITrade/VHUITradeDlg.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUITrade);

using State = VH_GLOBAL_DATA;

// A player who is not found counts as not locked.
static bool IsLocked(const VHPlayerActor* player) {
  return player && player->AvatarInfo.mCommunityObjectInfo[1] != 0;
}

void VHUITrade::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MyNameTxt));
  f(FIELD(_OtherNameTxt));
  f(FIELD(_MySilverTxt));
  f(FIELD(_OtherSilverTxt));
  f(FIELD(_TradeStateTxt));
  f(FIELD(_MyItems), MAX_TRADE);
  f(FIELD(_OtherItems), MAX_TRADE);
  f(FIELD(_MyApprovePanel));
  f(FIELD(_OtherApprovePanel));
  f(FIELD(_TradeBtn));
  f(FIELD(_ApproveBtn));
  f(FIELD(_CancleBtn));
}

void VHUITrade::OnCreated() {
  _TradeBtn->onClick = [this] { OnTradeBtnClick(); };
  _ApproveBtn->onClick = [this] { OnApproveBtnClick(); };
  _CancleBtn->onClick = [this] { OnCancleBtnClick(); };
}

void VHUITrade::Begin() {
  _PartnerIndex = State::CommunicationTargetIndex;
  _PartnerUnique = State::CommunicationTargetUniqueNumber;
  _ApproveBtn->Owner().SetActive(false);
  _MyApprovePanel->SetActive(false);
  // The partner may have locked already, so this panel starts from the partner's present state.
  _OtherApprovePanel->SetActive(IsLocked(Partner()));
}

const VHPlayerActor* VHUITrade::Partner() const {
  return VHGame::Instance ? VHGame::Instance->Objects.Players.Find(_PartnerIndex, _PartnerUnique)
                          : nullptr;
}

// ---- The offers

void VHUITrade::InitializeOrReset(VHUITradeDlg* owner) {
  _Owner = owner;
  // Counted anew at each redraw, as RegistMyItemNSilver sends it as the place for the next item.
  _MyTradeItemCount = 0;
  const auto& me = State::CUR_AVATAR();
  const auto show = [this](VHUIInventoryItem& cell, int slot, const ITEM_FACTOR& item) {
    cell.Owner().SetActive(item.mIndex > 0);
    if (item.mIndex > 0)
      cell.InitializeOrReset(this, slot, item, VHEnum::E_ITEM_INFO_FROM::TRADE, false);
  };
  for (int slot = 0; slot < MAX_TRADE; ++slot) {
    if (me.mTradeInfo[slot].mIndex > 0) ++_MyTradeItemCount;
    show(*_MyItems[slot], slot, me.mTradeInfo[slot]);
    // The shift tells the partner's cells from the own ones in a click: the partner's slot 2 is
    // reported as 7.
    show(*_OtherItems[slot], slot + MAX_TRADE, _OtherItemFactors[slot]);
  }
  const VHPlayerActor* partner = Partner();
  _MyNameTxt->Set(me.mAvatarName);
  _OtherNameTxt->Set(partner ? partner->AvatarInfo.mAvatarName : "");
  _MySilverTxt->Set(engine::Format("{0:n0}", me.mTradeSilverMoney));
  _OtherSilverTxt->Set(engine::Format("{0:n0}", _OtherSilver));
}

void VHUITrade::RegistMyItemNSilver(int slot, int count) {
  // With two items on the table the next one goes to slot 2, which is free as long as the filled
  // slots have no gap. Silver has no slot and sends -1.
  VH_NETWORK_OBJECT::Instance().T_INVENTORY_TO_TRADE(slot, count,
                                                     slot < 0 ? -1 : _MyTradeItemCount);
}

void VHUITrade::RegistOtherItemNSilver(int slotIndex, const ITEM_FACTOR& itemFactor) {
  // For silver the amount comes in mDuplication. Indices other than -1 and 0 to 4 are dropped,
  // which keeps the array in bounds.
  if (slotIndex == -1)
    _OtherSilver = itemFactor.mDuplication;
  else if (IsBetween(slotIndex, 0, MAX_TRADE - 1))
    _OtherItemFactors[slotIndex] = itemFactor;
}

void VHUITrade::NotifyItemListener(int slot, ITEM_FACTOR& itemFactor, bool) {
  if (_Owner) _Owner->OnTradeItemClick(slot, itemFactor);
  ItemClickedBorderClear();
}

void VHUITrade::ItemClickedBorderClear() {
  for (const auto* items : {&_MyItems, &_OtherItems})
    for (const auto& item : *items) item->SetClickedBorder(false);
}

// ---- The steps to the end

void VHUITrade::ChangeToApproveBtn() {
  _TradeBtn->Owner().SetActive(false);
  _ApproveBtn->Owner().SetActive(true);
  _MyApprovePanel->SetActive(true);
}

void VHUITrade::ChangeOtherToApprove() {
  _OtherApprovePanel->SetActive(true);
}

void VHUITrade::ChageToWaitApprove() {
  _ApproveBtn->Owner().SetActive(false);
  // With this button gone too, the dialog's back key still leads to OnCancleBtnClick.
  _CancleBtn->Owner().SetActive(false);
  _TradeStateTxt->Set(VHStringTable::Get(11203_str));
}

bool VHUITrade::Ask(int step) {
  return VH_NETWORK_OBJECT::Instance().T_COMMUNITY(step, _PartnerIndex, _PartnerUnique);
}

void VHUITrade::OnTradeBtnClick() {
  // An offer that is locked already is not sent to be locked again.
  if (VHGame::Instance && !IsLocked(VHGame::Instance->MyPlayer)) Ask(VHUITradeDlg::LOCK);
}

void VHUITrade::OnApproveBtnClick() {
  // Approval needs both offers locked; a partner out of sight counts as not locked and gives the
  // message.
  if (VHGame::Instance && IsLocked(VHGame::Instance->MyPlayer) && IsLocked(Partner()))
    Ask(VHUITradeDlg::APPROVE);
  else
    TheRulesScene.ShowErrorMsg(VHStringTable::Get(12083_str));
}

bool VHUITrade::OnCancleBtnClick() {
  // Taken before the new request, to know whether an earlier CANCEL went out. If this one cannot
  // be sent, true comes back only when none went out before and the socket is alive; otherwise the
  // back key closes the window itself.
  const bool isAsked = _IsAskedToEnd;
  if (Ask(VHUITradeDlg::CANCEL)) return _IsAskedToEnd = true;
  return !isAsked && VH_NETWORK_OBJECT::Instance().IsSocketAlive();  // busy with another request
}
