/*
 * Draws the current avatar's items, sorted into tabs, on a pool of reusable cells.
 * InitializeOrReset asks for the list that suits the dialog, splits it by tab and draws the
 * current one; a tab click redraws from the stored split without building it again. Clicks on
 * cells go through NotifyItemListener to the owner, and the clicked slot and item are remembered
 * for later redraws. Visible cells come first in _ItemList, and the lookup by slot relies on that.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "engine/base/Format.h"

using engine::Format;

COMPONENT(VHUIInventoryBag);

void VHUIInventoryBag::Fields(engine::FieldVisitor& f) {
  f(FIELD(_InventoryMenuBtns), VHBagList::COUNT);
  f(FIELD(_InventoryMenuOnOffSet), VHBagList::COUNT);
  f(FIELD(_InventoryMenuTexts), VHBagList::COUNT);
  f(FIELD(_ItemObj));
  f(FIELD(_Content));
  f(FIELD(_ScrollRect));
  f(FIELD(_ItemCountTxt));
  f(FIELD(_EmptyObj));
}

void VHUIInventoryBag::OnCreated() {
  for (int i = 0; i < static_cast<int>(_InventoryMenuBtns.size()); ++i) {
    _InventoryMenuBtns[i]->onClick = [this, i] { OnBagMenuBtnClick(i, false); };
    ShowTab(i, i == _PrevInventoryMenuType);
  }
}

void VHUIInventoryBag::InitializeOrReset(IVHUIBagOwner* owner, VHEnum::E_DLG_ID dlgID) {
  _Owner = owner;
  _ItemByBagType = VHBagList::ByTab(ListFor(dlgID));
  RefreshItemList();
  const int size = static_cast<int>(VH_GLOBAL_DATA::CUR_AVATAR().mInventoryInfo.size());
  // Counts the whole bag, not the tab or the dialog's list: 100 slots with 30 empty read "70 /
  // 100".
  _ItemCountTxt->Set(Format("{0} / {1}", size - VHInvenUtil::GetEmptySlotCountInInven(), size));
}

VHBagList::Entries VHUIInventoryBag::ListFor(VHEnum::E_DLG_ID dlgID) const {
  switch (dlgID) {
    case VHEnum::E_DLG_ID::INVENTORY_TRADE:
      return VHBagList::Tradable();
    case VHEnum::E_DLG_ID::FORGE:
      // Bagflags::ForgeType is read at this moment, so it must be set before InitializeOrReset.
      return VHBagList::ForForge(Bagflags::ForgeType);
    default:
      return VHBagList::All();
  }
}

VHUIInventoryItem& VHUIInventoryBag::Cell(std::size_t place) {
  // Cells are added up to the wanted place and kept for reuse: with 3 cells, place 3 creates
  // "item_3".
  while (_ItemList.size() <= place) {
    auto& object = engine::Instantiate(_ItemObj->Owner(), _Content.Get());
    object.SetName(Format("item_{0}", _ItemList.size()));
    _ItemList.push_back(object.GetComponent<VHUIInventoryItem>());
  }
  return *_ItemList[place];
}

void VHUIInventoryBag::RefreshItemList() {
  const VHBagList::Entries& entries = _ItemByBagType[_PrevInventoryMenuType];
  for (std::size_t i = 0; i < entries.size(); ++i) {
    const auto& [slot, item, isWorn] = entries[i];
    VHUIInventoryItem& cell = Cell(i);
    cell.InitializeOrReset(this, slot, item, VHEnum::E_ITEM_INFO_FROM::BAG, isWorn);
    cell.Owner().SetActive(true);
    // Slot and item must both match, so the border doesn't pass to another item that has since
    // taken the slot.
    if (item.mIndex == _ClickItemIndex && slot == _ClickSlotIndex) cell.SetClickedBorder(true);
  }
  // Cells left over from a longer list are hidden, which keeps the visible ones together at the
  // front.
  for (std::size_t i = entries.size(); i < _ItemList.size(); ++i)
    _ItemList[i]->Owner().SetActive(false);
  _EmptyObj->SetActive(entries.empty());
}

void VHUIInventoryBag::ShowTab(int index, bool isOn) {
  _InventoryMenuOnOffSet[index]->SetActive(isOn);
  _InventoryMenuTexts[index]->color.a = isOn ? 1 : 0.5f;
}

void VHUIInventoryBag::OnBagMenuBtnClick(int index, bool isByEquip) {
  if (index == _PrevInventoryMenuType || index < 0 || index >= VHBagList::COUNT) return;
  // The owner hears of the change before it happens: during this call MenuType and the cells still
  // belong to the old tab.
  if (!isByEquip && _Owner) _Owner->OnBagMenuChanged(index);
  ShowTab(_PrevInventoryMenuType, false);
  ShowTab(index, true);
  _PrevInventoryMenuType = index;
  _ScrollRect->SetOffset(0);
  RefreshItemList();
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
}

void VHUIInventoryBag::NotifyItemListener(int slotIndex, ITEM_FACTOR& itemFactor,
                                          bool isEquipInBag) {
  if (_Owner) _Owner->OnBagItemClick(slotIndex, itemFactor, isEquipInBag);
  // Clearing also resets the remembered slot and item to -1, so the new ones are stored after it.
  ItemClickedBorderClear();
  _ClickSlotIndex = slotIndex;
  _ClickItemIndex = itemFactor.mIndex;
}

void VHUIInventoryBag::ItemClickedBorderClear() {
  _ClickSlotIndex = _ClickItemIndex = -1;
  for (const auto& cell : _ItemList) cell->SetClickedBorder(false);
}

VHUIInventoryItem* VHUIInventoryBag::CellOf(int slotIndex) const {
  for (const auto& cell : _ItemList) {
    // The first hidden cell ends the search. Those behind it may still carry the slot of an
    // earlier list and must not match.
    if (!cell->Owner().IsActiveSelf()) break;
    if (cell->SlotIndex() == slotIndex) return cell.Get();
  }
  return nullptr;
}

void VHUIInventoryBag::ScrollTo(int slotIndex) {
  const VHUIInventoryItem* cell = CellOf(slotIndex);
  if (!cell) return;
  const engine::UIRect& rect = cell->Owner().Rect();
  // Scrolls to the cell's top edge, with y running downwards as negative. At y = -150, height 100
  // and pivot 0.5, the offset is 150 - 50 = 100.
  _ScrollRect->SetOffset(-rect.position.y - rect.size.y * (1 - rect.pivot.y));
}

void VHUIInventoryBag::ItemDisposeImgOnOff(int slotIndex, bool isOn) {
  // A slot that the current tab doesn't show is passed over, so its mark has to be set again once
  // its tab is drawn.
  if (VHUIInventoryItem* cell = CellOf(slotIndex)) cell->SetDisposeImgOnOff(slotIndex, isOn);
}
