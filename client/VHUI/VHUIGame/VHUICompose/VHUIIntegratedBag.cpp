/*
 * Draws the avatar's bag as cells that are made once and reused, and remembers in _CurSelet which
 * slots were touched. RefreshBagUI hides the cells and empties that list, then ShowItems brings
 * back those that fit. A touch flips the cell's mark, passes through the bag, which adds or drops
 * the slot, and ends at the owner, which may correct the mark. Inventory messages redraw single
 * slots.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUIIntegratedBag.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUIIntegratedBagItem);

// ---- A slot

void VHUIIntegratedBagItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_Button));
}

void VHUIIntegratedBagItem::OnCreated() {
  _Button->onClick = [this] { OnButtonClick(); };
}

void VHUIIntegratedBagItem::Init(IVHUIIntegratedBagItemOwner* owner, int slotIndex,
                                 const ITEM_FACTOR& itemFactor) {
  _Owner = owner;
  _slotIndex = slotIndex;
  Draw(itemFactor);
  Owner().SetActive(true);
}

void VHUIIntegratedBagItem::RefreshItem(int /*slotIndex*/, const ITEM_FACTOR& itemFactor) {
  // A stack of 0 counts as gone even if its index is still set.
  const bool isThere = itemFactor.mIndex != 0 && itemFactor.mDuplication > 0;
  Draw(isThere ? itemFactor : ITEM_FACTOR());
  Owner().SetActive(isThere);
}

void VHUIIntegratedBagItem::Draw(const ITEM_FACTOR& item) {
  _myItem = item;
  _Item->InitializeOrReset(_myItem);
  // Each draw takes the mark off, so whoever still has the slot chosen must set it again
  // afterwards.
  SetClickEffect(false);
}

void VHUIIntegratedBagItem::OnButtonClick() {
  if (!_Owner) return;
  // Flipped before the owner is told, so that the owner's own mark or redraw has the last word.
  SetClickEffect(!_isClicked);
  _Owner->OnBagItemClick(_slotIndex, _myItem);
}

void VHUIIntegratedBagItem::SetClickEffect(bool isOn) {
  _isClicked = isOn;
  _Item->SetClickedBorder(isOn);
}

// ---- The bag

void VHUIIntegratedBag::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemObj));
  f(FIELD(_Content));
}

void VHUIIntegratedBag::RegisterMsgListeners(VHMsnLRT val) {
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::R_INVENTORY_INFO, {this, &VHUIIntegratedBag::R_INVENTORY_INFO});
}

void VHUIIntegratedBag::Init(IVHUIIntegratedBagOwner* owner) {
  _Owner = owner;
  RefreshBagUI();
}

void VHUIIntegratedBag::RefreshBagUI() {
  _CurSelet.clear();
  // Starts after the cells that exist, so the first call builds slots 0 to 99 and later calls
  // build none.
  for (int slot = static_cast<int>(_IntegratedItem.size()); slot < kSlots; ++slot) {
    auto& object = engine::Instantiate(_ItemObj->Owner(), _Content.Get());
    object.SetName(engine::Format("slot_{0}", slot));
    _IntegratedItem.push_back(object.GetComponent<VHUIIntegratedBagItem>());
    _IntegratedItem.back()->Init(this, slot, {});
  }
  // ShowItems never hides a cell, so what was listed before has to go here.
  for (const auto& cell : _IntegratedItem) cell->Owner().SetActive(false);
}

int VHUIIntegratedBag::ShowItems(const std::function<bool(const ITEM_FACTOR&)>& fits) {
  const auto& bag = VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo;
  int shown = 0;
  for (int slot = 0; slot < kSlots; ++slot) {
    if (!VHItemRow(bag[slot]) || !fits(bag[slot])) continue;
    _IntegratedItem[slot]->Init(this, slot, bag[slot]);
    ++shown;
  }
  return shown;
}

VHUIIntegratedBagItem* VHUIIntegratedBag::Cell(int slotIndex) const {
  return ElementOr(_IntegratedItem, slotIndex).Get();
}

void VHUIIntegratedBag::SetClickEffect(int slotIndex, bool isOn) {
  if (VHUIIntegratedBagItem* cell = Cell(slotIndex)) cell->SetClickEffect(isOn);
}

void VHUIIntegratedBag::Deselect(int slotIndex) {
  std::erase_if(_CurSelet, [=](const auto& entry) { return entry.first == slotIndex; });
}

void VHUIIntegratedBag::OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) {
  if (slotIndex >= kSlots) return;
  // itemFactor may refer to the cell's own item, which the redraw below overwrites; the copy keeps
  // what was touched for the owner.
  const ITEM_FACTOR touched = itemFactor;
  const auto chosen = FirstRow(_CurSelet, [=](auto& entry) { return entry.first == slotIndex; });
  if (chosen) {
    // The second touch puts back the item as it was at the first one.
    if (VHUIIntegratedBagItem* cell = Cell(slotIndex)) cell->RefreshItem(slotIndex, chosen->second);
    Deselect(slotIndex);
  } else {
    _CurSelet.emplace_back(slotIndex, touched);
  }
  // Comes last because the owner may refuse the item and redraw the slot, which deselects it. If
  // slot 7 is refused, its entry is added above and removed during this call; the other way round
  // it would stay.
  if (_Owner) _Owner->OnBagItemClick(slotIndex, touched);
}

void VHUIIntegratedBag::R_INVENTORY_INFO(int inventoryIndex, int workSort,
                                         ITEM_FACTOR& itemFactor) {
  constexpr int kAdded = 5;
  if (IsOneOf(workSort, 1, 2, 3, 4, 8)) return;  // money, which has no slot
  // The remembered copy no longer matches the slot, so it is dropped before listeners hear of the
  // change.
  Deselect(inventoryIndex);
  if (workSort == kAdded) VHMessenger<int>::Broadcast(VHMsgID::COMBINE_REFRESH, inventoryIndex);
  RefreshItem(inventoryIndex, itemFactor);
}
