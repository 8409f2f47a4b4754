/*
 * Draws the worn items of the current avatar and switches between the stat pages.
 * InitializeOrReset fills the cells and remembers the dialog, to which taps and page changes are
 * then passed on. One index says which page is open, and all stat calls go to that page.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryEquipment.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"

COMPONENT(VHUIInventoryEquipment);

void VHUIInventoryEquipment::Fields(engine::FieldVisitor& f) {
  // The buttons, markers, sections, texts and stat pages are all reached with the same page index,
  // so these lists must stay equally long and in the same order.
  f(FIELD(_EquipMenuBtns), 2);
  f(FIELD(_EquipMenuOnOffSet), 2);
  f(FIELD(_EquipSections), 2);
  f(FIELD(_EquipMenuTexts), 2);
  f(FIELD(_EquipItems), 12);
  f(FIELD(_StatusInfos), 2);
  f(FIELD(_StorageBtn), engine::optional);
}

void VHUIInventoryEquipment::OnCreated() {
  for (int i = 0; i < static_cast<int>(_EquipMenuBtns.size()); ++i) {
    _EquipMenuBtns[i]->onClick = [this, i] { OnClickEquipMenuBtns(i); };
    ShowPage(i, i == _PrevEquipMenuBtnIndex);
  }
  if (_StorageBtn) _StorageBtn->onClick = [this] { OnStorageBtnClick(); };
}

void VHUIInventoryEquipment::InitializeOrReset(VHUIInventoryDlg* owner) {
  _Owner = owner;
  const auto& worn = VH_GLOBAL_DATA::CUR_AVATAR().mEquipInfo;
  // The shorter of the two lists sets the limit, so neither is read past its end. A slot with an
  // mIndex of 0 is empty and its cell is hidden.
  for (int slot = 0; slot < static_cast<int>(std::min(worn.size(), _EquipItems.size())); ++slot) {
    VHUIInventoryItem& cell = *_EquipItems[slot];
    cell.Owner().SetActive(worn[slot].mIndex > 0);
    if (worn[slot].mIndex > 0)
      cell.InitializeOrReset(this, slot, worn[slot], VHEnum::E_ITEM_INFO_FROM::EQUIP, false);
  }
  InitializeOrResetStatusInfo();
}

void VHUIInventoryEquipment::ClickedBorderClear() {
  for (const auto& cell : _EquipItems) cell->SetClickedBorder(false);
}

void VHUIInventoryEquipment::ShowPage(int index, bool isOn) {
  _EquipMenuOnOffSet[index]->SetActive(isOn);
  _EquipSections[index]->SetActive(isOn);
  _EquipMenuTexts[index]->color.a = isOn ? 1 : 0.5f;
}

void VHUIInventoryEquipment::OnClickEquipMenuBtns(int index) {
  if (index == _PrevEquipMenuBtnIndex) return;
  if (_Owner) _Owner->ItemInfoPopupOff();
  ShowPage(_PrevEquipMenuBtnIndex, false);
  ShowPage(index, true);
  _PrevEquipMenuBtnIndex = index;
  // Must follow the change of index, because Status() picks the page by it. The reset inside
  // ItemInfoPopupOff still went to the old page.
  InitializeOrResetStatusInfo();
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
}

void VHUIInventoryEquipment::OnStorageBtnClick() {
  VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY_STORAGE, 0);
}

void VHUIInventoryEquipment::NotifyItemListener(int slotIndex, ITEM_FACTOR& itemFactor, bool) {
  if (!_Owner) return;
  // The bag turns first: a tab change that reaches OnBagMenuChanged closes the item popup, which
  // would undo the next line if the order were reversed.
  _Owner->OnEquipSlotItemClick(slotIndex);
  _Owner->ItemInfoPopupOn(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::EQUIP);
  // Clears the tapped cell as well; that cell draws its own border once this call returns.
  ClickedBorderClear();
}
