/*
 * Cells for the store's list, with one base class for what all offers share and a subclass for
 * each kind that shows more. The base fills itself in SetItem and leaves the extras to
 * SetAdditionalUI, so a new kind needs only its own fields and that one method.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHShopOffers.h"

// An offer in the store's list. Tapped, it asks for the buy popup.
class VHUIStoreItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(const VHUIDT::SHOP_ITEM_INFO& iteminfo);  // none hides it

  engine::Ref<VHUIButton> _ItemButton;
  engine::Ref<engine::Text> _ShopTitleLabel, _ItemCostLabel;
  engine::Ref<VHUIItem> _ShopItem;
  std::vector<engine::Ref<engine::GameObject>> _ItemLabelImages;  // by LabelType

 protected:
  // Called last by SetItem, and only for a valid offer. Since cells are used again, an override
  // has to set its parts every time, also when there is nothing to show.
  virtual void SetAdditionalUI(const VHUIDT::SHOP_ITEM_INFO& /*info*/) {}

 private:
  // A copy, so a tap doesn't depend on the list that the offer came from.
  VHUIDT::SHOP_ITEM_INFO _CurItemInfo;
};

class VHUISilverStoreItem : public VHUIStoreItem {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetAdditionalUI(const VHUIDT::SHOP_ITEM_INFO& info) override;
  engine::Ref<engine::Text> _ItemGradeLabel;
};

class VHUIGoldStoreItem : public VHUIStoreItem {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetAdditionalUI(const VHUIDT::SHOP_ITEM_INFO& info) override;
  // Shown together with the rate, for a LabelType of 4 or more.
  engine::Ref<engine::GameObject> _DisCountImage;
  engine::Ref<engine::Text> _DisCountRate;
};

class VHUIEventStoreItem : public VHUIStoreItem {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetAdditionalUI(const VHUIDT::SHOP_ITEM_INFO& info) override;
  engine::Ref<engine::Text> _RemainCountLabel, _ItemPurchaseLimitLvLabel;
  engine::Ref<engine::Image> _CostTypeImage;
};

// A line of the list, with a few offers side by side.
class VHUIStoreCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_StoreItem)); }
  void SetData(const VHShopOffers::List& data, int startindex);
  std::vector<engine::Ref<VHUIStoreItem>> _StoreItem;
};
