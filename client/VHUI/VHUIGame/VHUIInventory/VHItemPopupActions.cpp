/*
 * Sets up the buttons of the item information popup and carries out their actions. _From decides
 * which buttons appear, and the actions work on _Shown, which is checked against its slot before
 * they run, since the bag can change while the popup is open. Using an item goes through _UseRun:
 * StartUse begins it, UseNext sends one request, OnUseReply passes on the answer, and EndUse
 * brings the buttons up to date.
 */
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIDisposeItemPopup.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUse.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHWeaponCollectionUtil.h"
#include "engine/base/Format.h"

// The actions of the item information popup.

using engine::Format;
using VHEnum::E_DLG_ID;
using VHEnum::E_DLG_OPT;
using enum VHEnum::E_ITEM_INFO_FROM;

static std::string Text(int id) {
  return VHStringTable::Get(id);
}
static void Refuse(int reason) {
  TheRulesScene.ShowCommonMsg(Text(reason));
}
static void Forbid(int reason) {
  TheRulesScene.ShowErrorMsg(Text(reason));
}

// ---- Buttons

void VHUIInventoryItemInfoPopup::ShowBtn(VHUIButton& button, const std::string& text,
                                         std::function<void()> action) {
  button.Label->Set(text);
  // Without an action the button is visible but can't be pressed.
  button.SetInteractable(action != nullptr);
  button.onClick = [this, action = std::move(action)] {
    // An item with no place has no slot to compare with. Any other must still be where it was, or
    // the action would hit whatever lies there now.
    if (action && (_Shown.Place == VHSlotRef::NONE || _Shown.StillThere())) action();
  };
  button.Owner().SetActive(true);
}

void VHUIInventoryItemInfoPopup::InitializeMainBtns() {
  // Hidden first, as the steps below only ever show buttons. One left from the item before would
  // otherwise remain.
  for (const auto& button : {_LeftBtn, _MiddleBtn, _RightBtn}) button->Owner().SetActive(false);
  if (_From == EQUIP) {
    ShowBtn(*_LeftBtn, Text(11372_str), [this] { TakeOff(); });
    if (VHItemRow(_Shown.Item).Sort() == VHEnum::E_ITEM_SORT::MYSTIC)
      ShowBtn(*_MiddleBtn, Text(95702_str), [this] { AbsorbPets(); });
  }
  if (_From == BAG) ShowBagBtns();
  if (_From == ITEM_COLLECT) ShowCollectBtns();
}

void VHUIInventoryItemInfoPopup::ShowBagBtns() {
  // First has a single value, so at most one of the three left buttons is set.
  const VHBagActions can = VHBagActions::Of(_Shown.Item);
  if (can.First == VHBagActions::EQUIP) ShowBtn(*_LeftBtn, Text(10762_str), [this] { Equip(); });
  if (can.First == VHBagActions::USE) ShowBtn(*_LeftBtn, Text(10496_str), [this] { Use(); });
  if (can.First == VHBagActions::OPEN) ShowBtn(*_LeftBtn, Text(10496_str), [this] { StartUse(1); });
  if (can.CanAbsorb) ShowBtn(*_MiddleBtn, Text(95702_str), [this] { AbsorbPets(); });
  if (const int count = can.OpenSeveral; count > 0)
    ShowBtn(*_MiddleBtn, Format(Text(99557_str), count), [this, count] { StartUse(count); });
  if (can.CanSell) ShowBtn(*_RightBtn, Text(11374_str), [this] { Sell(); });
}

void VHUIInventoryItemInfoPopup::ShowCollectBtns() {
  const ITEM_FACTOR& wanted = _Shown.Item;
  // Filled in by the two searches below.
  int slot = -1;
  if (VHWeaponCollectionUtil::IsRealExistCollectionItem(wanted, slot))
    return ShowBtn(*_MiddleBtn, Text(11904_str), [this] {
      // Listeners get a reference they may change, so they are given a copy and _Shown stays as it
      // is.
      ITEM_FACTOR item = _Shown.Item;
      VHRefMessenger1<int, ITEM_FACTOR>::Broadcast(VHMsgID::UI_ITEM_COLLECT_ENROLL_OK, _Shown.Slot,
                                                   item);
    });
  const auto& bag = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;
  // The range test guards bag[slot] below and relies on the search to its left having set the
  // slot.
  if (!VHWeaponCollectionUtil::IsHasMaterialExistCollectionItem(wanted, slot) ||
      !IsBetween(slot, 0, std::ssize(bag) - 1) ||
      VHItemRow(wanted).Sort() == VHEnum::E_ITEM_SORT::MYSTIC)
    return ShowBtn(*_LeftBtn, Text(99813_str), nullptr);
  // An item with mImprove 0 and mMelt 2 goes to melting, one with mImprove 3 and mMelt 2 to
  // enhancing.
  const auto tab = wanted.mImprove == 0 && wanted.mMelt > 0 ? VHEnum::E_FORGE_TYPE::MELT
                                                            : VHEnum::E_FORGE_TYPE::ENHANCE;
  // The button's own check covers the wanted item in _Shown, not the material in the bag. The
  // material therefore has its own reference, tested on the click.
  ShowBtn(*_LeftBtn, Text(11318_str), [this, tab, item = VHSlotRef::InBag(slot, bag[slot])] {
    if (item.StillThere()) OpenForge(tab, item, E_DLG_OPT::HideCurrent);
  });
}

// ---- To other dialogs. The present one stays if they don't open.

void VHUIInventoryItemInfoPopup::OpenForge(VHEnum::E_FORGE_TYPE tab, const VHSlotRef& item,
                                           E_DLG_OPT opt) {
  const VHForgeValue value{tab, VHBagList::TabOf(item.Item), item};
  if (VHUIScene::Current()->OpenDlgBox(E_DLG_ID::FORGE, value, opt)) LeaveDialog();
}

void VHUIInventoryItemInfoPopup::AbsorbPets() {
  constexpr int kAbsorb = 0;  // a page of the pets' dialog
  if (VHUIScene::Current()->OpenDlgBox(E_DLG_ID::PET, kAbsorb)) LeaveDialog();
}

void VHUIInventoryItemInfoPopup::Sell() {
  // The callback holds its own popup and item instead of this, so it doesn't matter what the
  // information popup shows by then.
  VHUIDisposeItemPopup::CheckSale(_Shown.Item, [popup = DisposeItemPopup, item = _Shown] {
    if (!popup || !item.StillThere()) return;
    popup->Initialize(false, VHBagList::ETC);
    // Takes the item as it is in the slot now, not the copy made at the click.
    popup->AddDisposeItem(item.Slot, *item.Now());
  });
}

// ---- Equipment

void VHUIInventoryItemInfoPopup::Equip() {
  const VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  if (!me || !me->Actions.IsInIdleAction()) return Forbid(100391_str);
  // The sort of the item alone fixes the slot it goes to.
  const int slot = VHItemUtil::GetItemEquipmentSlotIndex(VHItemRow(_Shown.Item).Sort());
  if (!VH_NETWORK_OBJECT::Instance().T_INVENTORY_TO_EQUIP(_Shown.Slot, slot))
    Refuse(VHStrID::FAIL_SEND_PACKET);
}

void VHUIInventoryItemInfoPopup::TakeOff() {
  const ITEM_FACTOR& item = _Shown.Item;
  if (VHItemUtil::IsWeaponItem(VHItemRow(item).Sort())) return Forbid(100540_str);
  // The request must name a free bag slot, so one is looked for first. A negative result means
  // there is none.
  const int bagSlot = VHInvenUtil::GetAvailableSlotIndexInInven(item.mIndex, 1);
  if (bagSlot < 0) return Refuse(VHStrID::BAG_FULL);
  if (!VH_NETWORK_OBJECT::Instance().T_EQUIP_TO_INVENTORY(_Shown.Slot, bagSlot))
    Refuse(VHStrID::FAIL_SEND_PACKET);
}

// ---- Use

void VHUIInventoryItemInfoPopup::Use() {
  const VHItemUse use = VHItemUse::Of(_Shown.Item);
  if (use.Question.empty()) return Do(use);
  // The question may outlast the popup, so the answer first tests whether the popup still exists.
  const engine::Ref<VHUIInventoryItemInfoPopup> self = this;
  VHUIScene::Current()->OpenYesNoMsgBox(
      use.Question, 0, [self, use, item = _Shown](VHUIMsgBox&, int button) {
        // If the popup has moved on to another slot meanwhile, a yes to the old question must not
        // use the new item.
        const bool isSame = self && self->_Shown.Slot == item.Slot && item.StillThere();
        if (button == VHUIMsgBox::BT_YES && isSame) self->Do(use);
      });
}

void VHUIInventoryItemInfoPopup::Do(const VHItemUse& use) {
  switch (use.Do) {
    case VHItemUse::NOTHING:
      return;
    case VHItemUse::USE:
      // Leaves only if the use is under way. After a refusal the dialog stays open.
      if (StartUse(1) && VHItemUtil::IsReturnHomeItem(_Used.Item.mIndex)) LeaveDialog();
      return;
    case VHItemUse::ENTER_ZONE:
      VH_NETWORK_OBJECT::Instance().T_ZONE_1(use.ZoneSort, 0);
      return;
    case VHItemUse::RENAME:
      if (OnRenameAction) OnRenameAction();
      return;
    case VHItemUse::CHANGE_TRIBE:
      VHUIScene::Current()->OpenDlgBox(E_DLG_ID::TRIBE_CHANGE, _Shown.Slot);
      return;
    case VHItemUse::SELECT_CHARACTER:
      if (VHGame::Instance) VHGame::Instance->ZoneMove.GotoCharSelectScene();
      return;
    case VHItemUse::LEAVE:
      LeaveDialog();
      return;
  }
}

bool VHUIInventoryItemInfoPopup::StartUse(int count) {
  if (IsUsing()) return false;
  const VHItemRow row = _Shown.Item;
  // Room for the whole number is checked before the first box is opened.
  if (VHItemUtil::IsGaChaItem(row.Sort()) && !VHBoxRoom::CanOpen(row, count)) {
    Refuse(VHStrID::BAG_LACKS_SLOTS);
    return false;
  }
  // The run goes by this copy, because the popup may show another item before the replies are in.
  // It and the amount must be set before the start.
  _Used = _Shown;
  _GaChaAmount = count;
  _UseRun.Start([this] { return UseNext(); }, [this](bool) { EndUse(); });
  // False if the run was over at once, for example because the first step was refused.
  return IsUsing();
}

VHRequestRun::Step VHUIInventoryItemInfoPopup::UseNext() {
  using enum VHRequestRun::Step;
  // An amount of 3 sends three requests, and the fourth call ends here. The run also ends early
  // once the slot no longer holds the item.
  if (_GaChaAmount == 0 || !_Used.StillThere()) return NOTHING_LEFT;
  const VHItemRow row = _Used.Item;
  if (!VHItemUtil::IsAbleToEquipBy_Level(row)) {
    Forbid(12183_str);
    return REFUSED;
  }
  // Checked again for the boxes that remain, since those already opened may have filled slots.
  if (VHItemUtil::IsGaChaItem(row.Sort()) && !VHBoxRoom::CanOpen(row, _GaChaAmount)) {
    Refuse(VHStrID::BAG_LACKS_SLOTS);
    return REFUSED;
  }
  --_GaChaAmount;
  return VH_NETWORK_OBJECT::Instance().T_USE_INVENTORY_ITEM(_Used.Slot, -1, -1, 1) ? SENT : REFUSED;
}

// Returns false for a reply that isn't for this run. With slot 7 in use, a success for slot 12 is
// left alone, while a refusal naming slot 12 still ends the run.
bool VHUIInventoryItemInfoPopup::OnUseReply(int result, int bagSlot) {
  // A refusal may name any slot.
  const bool isOther = result == 0 && IsBetween(bagSlot, 0, 99) && bagSlot != _Used.Slot;
  if (!IsUsing() || isOther) return false;
  const VHItemRow used = _Used.Item;  // boxes show what was in them
  if (result == 0 && !VHItemUtil::IsGaChaItem(used.Sort())) VHItemUse::TellUsed(used);
  _UseRun.OnReply(result == 0);
  return true;
}

void VHUIInventoryItemInfoPopup::EndUse() {
  if (_From == BAG && _Shown.StillThere()) {  // with the counts of now
    // The count in the copy is out of date after a use, and the button for opening several depends
    // on it. If the item is gone the buttons stay, but their check keeps them from acting.
    _Shown.Item = *_Shown.Now();
    InitializeMainBtns();
  }
  // Sent after success and failure alike.
  VHMessenger<>::Broadcast(VHMsgID::UI_GHCHA_END);
}
