/*
 * Handles one tappable cell: it keeps the item, its slot and the screen it belongs to, redraws
 * only when something changed, and reports taps to its owner.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIInventoryItem);

using enum VHEnum::E_ITEM_INFO_FROM;

void VHUIInventoryItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_ItemBtn));
  f(FIELD(_EquipOnOffImg));
}

void VHUIInventoryItem::OnCreated() {
  _ItemBtn->onClick = [this] { OnItemBtnClick(); };
}

void VHUIInventoryItem::InitializeOrReset(IVHUIItemOwner* owner, int slotIndex,
                                          const ITEM_FACTOR& itemFactor, E_ITEM_INFO_FROM from,
                                          bool isEquipInBag) {
  _Owner = owner;
  _SlotIndex = slotIndex;
  _ItemInfoFrom = from;
  _IsEquipInBag = isEquipInBag;
  Draw(itemFactor);
  if (IsOneOf(from, PRIVATE_SHOP, PRIVATE_SHOP_BUY, ENHANCED)) _ItemBtn->SetInteractable(false);
  _EquipOnOffImg->SetActive(isEquipInBag);
}

void VHUIInventoryItem::Draw(const ITEM_FACTOR& item) {
  const int level = VH_GLOBAL_DATA::CUR_AVATAR().mLevel;
  // The avatar's level counts as well, so a level-up redraws cells whose items stayed the same.
  // When the drawing is skipped, the border and the sale mark still have to go, because they
  // belong to the last selection and not to the item.
  if (item == _ItemFactor && level == _DrawnForLevel) {
    _Item->SetClickedBorder(false);
    _Item->SetDisposeImg(false);
    return;
  }
  _ItemFactor = item;
  _DrawnForLevel = level;
  _Item->InitializeOrReset(item);
}

void VHUIInventoryItem::OnItemBtnClick() {
  const engine::Ref<VHUIInventoryItem> self = this;  // the owner may close
  if (_Owner && IsOneOf(_ItemInfoFrom, EQUIP, BAG, STORAGE, TRADE)) {
    // The owner gets a copy, as it may reset this very cell during the call and so overwrite
    // _ItemFactor.
    ITEM_FACTOR item = _ItemFactor;
    _Owner->NotifyItemListener(_SlotIndex, item, _IsEquipInBag);
  }
  if (self) SetClickedBorder(true);  // after the owner has cleared all the others
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::MSG_BTN_SOUND);
}
