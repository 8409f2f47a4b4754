/*
 * Declares one reward item of the event list and the row that holds several. The row gets the
 * whole reward list with a start index and hands each item a single reward, so items don't know
 * their place in the list.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHEventExchange.h"

// A reward in the list of its event. Tapped, it asks for the popup.
class VHUISurpriseStoreItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetData(const VHUIDT::EVENT_INFO& reward);  // none hides it

  engine::Ref<VHUIButton> _ItemButton;
  engine::Ref<engine::Text> _ShopTitleLabel, _ItemLvLabel, _ItemCostLabel;
  engine::Ref<VHUIItem> _UiItem;
  engine::Ref<engine::Image> _ItemCostImage;

 private:
  // A copy, so it stays valid when the dialog replaces its list.
  VHUIDT::EVENT_INFO _MyEventInfo;
};

// One row of the list: the item at place n in _StoreItem shows reward startIndex + n.
class VHUISurpriseStoreCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_StoreItem)); }
  void SetData(const std::vector<VHUIDT::EVENT_INFO>& rewards, int startIndex);
  std::vector<engine::Ref<VHUISurpriseStoreItem>> _StoreItem;
};
