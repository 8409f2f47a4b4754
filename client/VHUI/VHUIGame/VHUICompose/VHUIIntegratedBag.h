#pragma once

#include <utility>
#include <vector>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

class IVHUIIntegratedBagItemOwner {
 public:
  virtual void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) = 0;

 protected:
  ~IVHUIIntegratedBagItemOwner() = default;
};

// The screen around a bag. The item is the bag's own copy: redrawing that slot changes it.
class IVHUIIntegratedBagOwner {
 public:
  virtual void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) = 0;

 protected:
  ~IVHUIIntegratedBagOwner() = default;
};

// One slot of the bag, marked by a first touch and free again after the second. Its layout is
// "integrated_bag_item".
class VHUIIntegratedBagItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Init(IVHUIIntegratedBagItemOwner* owner, int slotIndex, const ITEM_FACTOR& itemFactor);
  void RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor);  // hidden if nothing is left
  void OnButtonClick();
  void SetClickEffect(bool isOn);  // the owner isn't told

  bool IsClicked() const { return _isClicked; }
  const ITEM_FACTOR& MyItem() const { return _myItem; }

  engine::Ref<VHUIItem> _Item;
  engine::Ref<VHUIButton> _Button;

 private:
  void Draw(const ITEM_FACTOR& item);

  int _slotIndex = -1;
  IVHUIIntegratedBagItemOwner* _Owner = nullptr;
  ITEM_FACTOR _myItem;
  bool _isClicked = false;
};

// The current avatar's bag, of which the player picks items for the screen around it. Cell i always
// shows slot i. What is listed is up to the classes that derive from this one.
class VHUIIntegratedBag : public VHUIPanel, public IVHUIIntegratedBagItemOwner {
 public:
  static constexpr int kSlots = 100;

  void Fields(engine::FieldVisitor& f);

  virtual void RefreshItem(int /*slotIndex*/, const ITEM_FACTOR& /*itemFactor*/) {}
  virtual void Init(IVHUIIntegratedBagOwner* owner);
  virtual void RefreshBagUI();
  void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  void SetClickEffect(int slotIndex, bool isOn);

  // Null for a slot that no bag has.
  VHUIIntegratedBagItem* Cell(int slotIndex) const;

  engine::Ref<VHUIIntegratedBagItem> _ItemObj;  // the model of all cells
  engine::Ref<engine::GameObject> _Content;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
  int ShowItems(const std::function<bool(const ITEM_FACTOR&)>& fits);  // after RefreshBagUI
  void Deselect(int slotIndex);

  std::vector<std::pair<int, ITEM_FACTOR>> _CurSelet;  // as they were touched

 private:
  void R_INVENTORY_INFO(int inventoryIndex, int workSort, ITEM_FACTOR& itemFactor);

  std::vector<engine::Ref<VHUIIntegratedBagItem>> _IntegratedItem;
  IVHUIIntegratedBagOwner* _Owner = nullptr;
};
