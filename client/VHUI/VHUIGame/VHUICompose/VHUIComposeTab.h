#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "engine/ui/PressGesture.h"

class VHUIComposeDlg;

// An item on a tab: a touch gives it back, a long press tells all about it. Its layout is
// "compose_showing_item".
class VHUIComposeShowingItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const ITEM_FACTOR* item);  // null: nothing lies here

  std::function<void()> OnTouch;
  std::function<void(const ITEM_FACTOR& item)> OnLongPress;

  engine::Ref<VHUIItem> _Item;
  engine::Ref<engine::PressGesture> _Press;

 private:
  ITEM_FACTOR _ItemFactor;  // without index: nothing
};

// What the compose dialog knows of its tabs.
class VHUIComposeTab : public VHUIPanel {
 public:
  // False if it was open already.
  virtual bool Init(VHUIComposeDlg* owner);
  void Close();
  // Offers an item of the bag that was touched. True: it is taken, and stays marked there.
  virtual bool SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) = 0;
  virtual void ResetData();  // nothing is chosen any more, here and in the bag
  virtual bool IsChosen(int slotIndex) const = 0;
  virtual bool IsWaiting() const { return false; }  // for the server: it takes nothing now
  virtual void OnResultClosed() {}

 protected:
  virtual void Clear() = 0;  // the choice and all that waits

  VHUIComposeDlg* _Owner = nullptr;

 private:
  bool _isInit = false;
};
