#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

namespace VHEnum {
// The screen that an item is shown from.
enum class E_ITEM_INFO_FROM : std::uint8_t {
  EQUIP = 0,
  BAG = 1,
  STORAGE = 2,
  STORAGE_BAG = 3,
  PRIVATE_SHOP = 4,
  PRIVATE_SHOP_BAG = 5,
  PRIVATE_SHOP_BUY = 6,
  TRADE = 7,
  ENHANCED = 8,
  ITEM_COLLECT = 9,
  FIELD_AUCTION = 10,
  COMPOSE = 11,
  AUCTION_SALE = 12,
  AUCTION_BUY = 13,
  BATTLE_PASS = 14,
  CUMULATIVE = 15,
  GACHA_DRAGON = 16,
};
}  // namespace VHEnum

// Who shows cells, and hears which was tapped.
class IVHUIItemOwner {
 public:
  virtual void NotifyItemListener(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) = 0;

 protected:
  ~IVHUIItemOwner() = default;
};

// An item that can be tapped: one cell of a grid. Its layout is "item_cell".
class VHUIInventoryItem : public engine::Component {
 public:
  using E_ITEM_INFO_FROM = VHEnum::E_ITEM_INFO_FROM;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  // The owner outlives its cells. What already shows is not drawn again.
  void InitializeOrReset(IVHUIItemOwner* owner, int slotIndex, const ITEM_FACTOR& itemFactor,
                         E_ITEM_INFO_FROM from, bool isEquipInBag);
  void OnItemBtnClick();
  void SetClickedBorder(bool isClicked) { _Item->SetClickedBorder(isClicked); }
  void SetDisposeImgOnOff(int slotIndex, bool isOn) {
    if (slotIndex == _SlotIndex) _Item->SetDisposeImg(isOn);
  }

  int SlotIndex() const { return _SlotIndex; }
  const ITEM_FACTOR& ItemFactor() const { return _ItemFactor; }

  engine::Ref<VHUIItem> _Item;
  engine::Ref<VHUIButton> _ItemBtn;
  engine::Ref<engine::GameObject> _EquipOnOffImg;

 private:
  void Draw(const ITEM_FACTOR& item);

  IVHUIItemOwner* _Owner = nullptr;
  int _SlotIndex = -1;
  int _DrawnForLevel = -1;  // of the avatar, which the marks depend on
  ITEM_FACTOR _ItemFactor;
  E_ITEM_INFO_FROM _ItemInfoFrom = E_ITEM_INFO_FROM::EQUIP;
  bool _IsEquipInBag = false;
};
