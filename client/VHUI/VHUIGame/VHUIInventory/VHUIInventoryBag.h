#pragma once

#include "client/VHDefine/E_DLG_ID.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"
#include "client/VHUtils/VHContentUtils/VHBagList.h"
#include "engine/ui/ScrollView.h"

class IVHUIBagOwner {
 public:
  virtual void OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) = 0;
  virtual void OnBagMenuChanged(int /*index*/) {}  // the player chose another tab

 protected:
  ~IVHUIBagOwner() = default;
};

// The current avatar's bag as a grid with four tabs. The dialog that shows it decides what is
// listed, and calls InitializeOrReset whenever the bag has changed; tab and marked item stay.
class VHUIInventoryBag : public engine::Component, public IVHUIItemOwner {
 public:
  using E_BAG_TYPE = VHBagList::E_BAG_TYPE;
  struct Bagflags {
    static inline VHEnum::E_FORGE_TYPE ForgeType = VHEnum::E_FORGE_TYPE::ENHANCE;
  };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void InitializeOrReset(IVHUIBagOwner* owner, VHEnum::E_DLG_ID dlgID);
  void OnBagMenuBtnClick(int index, bool isByEquip);  // `isByEquip`: not chosen by the player
  void OnBagMenuBtnClickByEquip(int index) { OnBagMenuBtnClick(index, true); }
  void NotifyItemListener(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void ItemClickedBorderClear();
  void ItemDisposeImgOnOff(int slotIndex, bool isOn);

  void ScrollTo(int slotIndex);

  int MenuType() const { return _PrevInventoryMenuType; }
  VHUIInventoryItem* CellOf(int slotIndex) const;  // null if the tab doesn't show that slot

  std::vector<engine::Ref<VHUIButton>> _InventoryMenuBtns;
  std::vector<engine::Ref<engine::GameObject>> _InventoryMenuOnOffSet;
  std::vector<engine::Ref<engine::Text>> _InventoryMenuTexts;
  engine::Ref<VHUIInventoryItem> _ItemObj;
  engine::Ref<engine::GameObject> _Content;
  engine::Ref<engine::ScrollView> _ScrollRect;
  engine::Ref<engine::Text> _ItemCountTxt;
  engine::Ref<engine::GameObject> _EmptyObj;  // says that the tab lists nothing

 private:
  VHBagList::Entries ListFor(VHEnum::E_DLG_ID dlgID) const;
  void RefreshItemList();
  void ShowTab(int index, bool isOn);
  VHUIInventoryItem& Cell(std::size_t place);

  IVHUIBagOwner* _Owner = nullptr;
  std::array<VHBagList::Entries, VHBagList::COUNT> _ItemByBagType;
  std::vector<engine::Ref<VHUIInventoryItem>> _ItemList;  // as many as a tab ever needed
  int _PrevInventoryMenuType = VHBagList::ETC;
  int _ClickSlotIndex = -1, _ClickItemIndex = -1;
};
