/*
 * Leads a trade from the opening of its window to its end. A click in the bag chooses an item, the
 * two regist buttons send it or silver to the server, and the server's messages redraw the table
 * or take it a step further. An offer is not drawn when it is sent, but when the answer comes. The
 * window closes on an outcome marked ENDS, or by the back key when no answer to CANCEL can be
 * hoped for.
 */
#include "client/VHUI/VHUIGame/VHUITrade/VHUITradeDlg.h"

#include <algorithm>

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUITradeDlg);

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}
static void Warn(int text) {
  TheRulesScene.ShowErrorMsg(VHStringTable::Get(text));
}
static void BlockHUD(bool val) {
  if (VHUIGame::Instance && VHUIGame::Instance->HUD) VHUIGame::Instance->HUD->BlockHUD(val);
}

void VHUITradeDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_Trade));
  f(FIELD(_InventoryBag));
  f(FIELD(_RegistItemBtn));
  f(FIELD(_RegistSilverBtn));
  f(FIELD(_ChatBtn));
  f(FIELD(_ItemInfoPopup));
  f(FIELD(_Calculator));
}

void VHUITradeDlg::OnCreated() {
  _RegistItemBtn->onClick = [this] { OnRegistItemBtnClick(); };
  _RegistSilverBtn->onClick = [this] { OnRegistSilverBtnClick(); };
  _ChatBtn->onClick = [this] { OnChatBtnClick(); };
  _ItemInfoPopup->OnInfoPopupCloseAction = [this] { ItemInfoPopupOff(); };
}

void VHUITradeDlg::OnEnabled() {
  VHUIDlgBox::OnEnabled();
  BlockHUD(true);
}

void VHUITradeDlg::OnDisabled() {
  VHUIDlgBox::OnDisabled();
  // Undoes the block from OnEnabled; without it the HUD would stay blocked after the trade.
  BlockHUD(false);
  if (VHUIGame::Instance && VHUIGame::Instance->HUD) GiveBackChat(*VHUIGame::Instance->HUD);
}

void VHUITradeDlg::OnOpen() {
  _ItemInfoPopup->Owner().SetActive(false);
  // Begin goes first, because drawing the table looks up the partner by the pair that it stores.
  _Trade->Begin();
  InitializeOrResetTrade();
  InitializeOrResetBag();
}

// One layer a press: the calculator, then the item popup, then the trade itself. The trade
// normally waits for the server's answer to CANCEL, and closes here only if the request returns
// false. The key is used up in each case.
bool VHUITradeDlg::OnABB() {
  if (_Calculator->IsActive())
    _Calculator->OnCancleBtnClick();
  else if (_ItemInfoPopup->IsActive())
    _ItemInfoPopup->OnClickCloseBtn();
  else if (!_Trade->OnCancleBtnClick())
    Close(0);
  return true;
}

void VHUITradeDlg::RegisterMsgListeners(VHMsnLRT val) {
  using Dlg = VHUITradeDlg;
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_OBJECT_COMMUNITY_INFO,
                                     {this, &Dlg::R_OBJECT_COMMUNITY_INFO});
  VHMessenger<int, int, int, int>::RegisterListener(val, VHMsgID::R_COMMUNITY_OK,
                                                    {this, &Dlg::R_COMMUNITY_OK_TRADE});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_TRADE_INFO,
                                                           {this, &Dlg::R_TRADE_INFO});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_INVENTORY_TO_TRADE_OK,
                                     {this, &Dlg::R_INVENTORY_TO_TRADE_OK});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(val, VHMsgID::R_INVENTORY_INFO,
                                                           {this, &Dlg::R_INVENTORY_INFO});
}

// ---- Views

void VHUITradeDlg::InitializeOrResetBag() {
  _InventoryBag->InitializeOrReset(this, VHEnum::E_DLG_ID::INVENTORY_TRADE);
}

void VHUITradeDlg::OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool) {
  _Trade->ItemClickedBorderClear();
  // Kept for OnRegistItemBtnClick, which asks StillThere before it uses the slot.
  _SelectedItemInfo = VHSlotRef::InBag(slotIndex, itemFactor);
  ItemInfoPopupOn(slotIndex, itemFactor);
}

void VHUITradeDlg::OnTradeItemClick(int slotIndex, ITEM_FACTOR& itemFactor) {
  // The bag and the table mark their cells apart, so a click on one side clears the marks of the
  // other.
  _InventoryBag->ItemClickedBorderClear();
  ItemInfoPopupOn(slotIndex, itemFactor);
}

void VHUITradeDlg::ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor) {
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::TRADE);
}

void VHUITradeDlg::ItemInfoPopupOff() {
  _Trade->ItemClickedBorderClear();
  _InventoryBag->ItemClickedBorderClear();
}

// ---- The own offer

void VHUITradeDlg::OnRegistItemBtnClick() {
  const auto& offered = VH_GLOBAL_DATA::CUR_AVATAR().mTradeInfo;
  // A copy, because the calculator answers later and another click in the bag may have changed the
  // choice by then.
  const VHSlotRef item = _SelectedItemInfo;
  if (!item.StillThere()) return Warn(100368_str);
  // Compared by item index and not by slot, so a second stack of the same item is refused as well.
  if (std::ranges::count(offered, item.Item.mIndex, &ITEM_FACTOR::mIndex)) return Warn(11206_str);
  if (std::ranges::all_of(offered, [](const auto& each) { return each.mIndex > 0; }))
    return Warn(11205_str);
  // A single piece needs no question about the number. With 30 in the slot, the calculator opens
  // with 30 as its limit and RegistItem gets the number entered.
  if (item.CountNow() < 2) return RegistItem(item, 1);
  _Calculator->Initialize(
      item.CountNow(), VHCalculaterValues::TRADE,
      std::function<void(int)>([this, item](int count) { RegistItem(item, count); }));
}

void VHUITradeDlg::RegistItem(const VHSlotRef& item, int count) {
  // Tested again, since the bag may have changed while the calculator was open. A count of 0 sends
  // nothing.
  if (count > 0 && item.StillThere()) _Trade->RegistMyItemNSilver(item.Slot, count);
}

void VHUITradeDlg::OnRegistSilverBtnClick() {
  _Calculator->Initialize(VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney,
                          VHCalculaterValues::TRADE,
                          std::function<void(int)>([this](int count) { RegistSliver(count); }));
}

void VHUITradeDlg::RegistSliver(int count) {
  if (count <= 0) return;
  // The limit of the calculator is that of its opening. If it opened at 1000 silver and 800 are
  // left, an entry of 900 is refused here.
  if (VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney < count) return Tell(10528_str);
  _Trade->RegistMyItemNSilver(-1, count);
}

void VHUITradeDlg::OnChatBtnClick() {
  if (!VHUIGame::Instance || !VHUIGame::Instance->HUD) return;
  VHUIGameHUD& hud = *VHUIGame::Instance->HUD;
  // Makes this dialog the parent of the chat window, by which GiveBackChat knows it again.
  hud.SetChatPopupParent(&Owner(), true);
  // The whisper needs the partner's name, so it is not opened while the partner is out of sight.
  if (const VHPlayerActor* partner = _Trade->Partner())
    hud.ChatPopup->OpenForWhisper(partner->AvatarInfo.mAvatarName);
}

// The window belongs to the HUD and must not end with this one.
void VHUITradeDlg::GiveBackChat(VHUIGameHUD& hud) {
  // A chat window under another parent was not borrowed by this dialog and is left alone.
  if (hud.ChatPopup && hud.ChatPopup->Owner().Parent() == &Owner()) hud.ChatPopup->Close();
}

// ---- What the server tells

void VHUITradeDlg::R_OBJECT_COMMUNITY_INFO(int playerSlot) {
  const VHPlayerActor* partner = _Trade->Partner();
  // The news may be about another player, so the slot is compared with the partner.
  // VHGame::Instance needs no test of its own, as Partner gives null without it.
  if (partner && partner == VHGame::Instance->Objects.Players.Get(playerSlot) &&
      partner->AvatarInfo.mCommunityObjectInfo[1] == 1)
    _Trade->ChangeOtherToApprove();
}

void VHUITradeDlg::R_COMMUNITY_OK_TRADE(int result, int sort, int, int) {
  enum { STAYS, ENDS };
  // One row for each pair of step and result: its message, whether it is shown as an error, and
  // whether the window ends. APPROVE with 3 is an error that ends the trade, while CANCEL with 1
  // is an error that leaves it open.
  static constexpr struct {
    int sort, result, text;
    bool isError, ends;
  } kOutcomes[] = {
      {LOCK, 0, 100491_str, true, STAYS},    {LOCK, 1, 100478_str, true, STAYS},
      {LOCK, 2, 100492_str, true, STAYS},    {APPROVE, 0, 100484_str, false, STAYS},
      {APPROVE, 1, 100489_str, true, STAYS}, {APPROVE, 2, 100490_str, true, STAYS},
      {APPROVE, 3, 100485_str, true, ENDS},  {CANCEL, 0, 100472_str, false, ENDS},
      {CANCEL, 1, 100463_str, true, STAYS},  {CANCEL, 2, 100472_str, false, ENDS},
      {CANCEL, 3, 100486_str, false, ENDS},  {CANCEL, 4, 11977_str, false, ENDS},
      {CANCEL, 5, 100474_str, false, ENDS},
  };
  const auto* outcome = std::ranges::find_if(
      kOutcomes, [&](const auto& each) { return each.sort == sort && each.result == result; });
  // A pair that has no row changes nothing and shows no message.
  if (outcome == std::end(kOutcomes)) return;
  std::string text = VHStringTable::Get(outcome->text);
  // A trade that fails at the approval gets a second line of text.
  if (sort == APPROVE && outcome->ends) text += "\n" + VHStringTable::Get(100493_str);
  outcome->isError ? TheRulesScene.ShowErrorMsg(text) : TheRulesScene.ShowCommonMsg(text);
  if (outcome->ends) return Close(0);
  if (result != 0) return;
  if (sort == APPROVE) return _Trade->ChageToWaitApprove();
  // Only LOCK with result 0 comes this far: each other result has returned, CANCEL with 0 through
  // ENDS. A locked offer takes nothing more, so both regist buttons go.
  _RegistItemBtn->Owner().SetActive(false);
  _RegistSilverBtn->Owner().SetActive(false);
  _Trade->ChangeToApproveBtn();
}

void VHUITradeDlg::R_TRADE_INFO(int workSort, int tradeIndex, ITEM_FACTOR& item) {
  constexpr int kOtherSilver = 5, kOtherItem = 7;
  if (IsOneOf(workSort, kOtherSilver, kOtherItem)) _Trade->RegistOtherItemNSilver(tradeIndex, item);
  // Redrawn for the other kinds of work too, since the own offer is read from the avatar data.
  InitializeOrResetTrade();
}

void VHUITradeDlg::R_INVENTORY_TO_TRADE_OK(int result) {
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::TRADE_ITEM_MOVED);
  if (result != 0) return Warn(100400_str);
  Tell(100399_str);
  // Shows the changed offer and counts its items again, which the next item's place depends on.
  InitializeOrResetTrade();
}

void VHUITradeDlg::R_INVENTORY_INFO(int slot, int, ITEM_FACTOR&) {
  // A negative slot is no cell of the bag, so there is nothing to redraw.
  if (slot >= 0) InitializeOrResetBag();
}
