#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHStoreAmount.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreItemStat.h"

// The popup over a store in which a player looks at one thing, says how many, and pays. Its layout
// is "store_order".
class VHUIStoreOrder : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  bool Back();  // closes what lies on top; false if nothing of it is open

  const VHStoreAmount& Amount() const { return _Amount; }

  engine::Ref<engine::Text> _ItemNameLabel, _itemSortLabel, _itemLimitLvLabel, _itemPriceLabel,
      _AmountDescLabel, _TotalCostDescLabel;
  engine::Ref<VHUIItem> _Item;
  engine::Ref<VHUIStoreItemStat> _ItemStatS;
  std::vector<engine::Ref<engine::Image>> _PriceIcons;
  engine::Ref<engine::GameObject> _SliderRoot;
  engine::Ref<engine::Slider> _ItemSlider;
  engine::Ref<VHUIButton> _CloseButton, _MaxButton, _CaculatorButton, _BuyItemButton;
  engine::Ref<VHUICalculater> _Calculater;

 protected:
  struct Goods {
    std::string Name;
    ITEM_FACTOR Item;
    int PriceIcon;
    bool HasEffects;  // shown in place of the description
    VHStoreAmount Amount;
  };
  void Show(const Goods& goods);
  virtual void OnBuyButtonClick() = 0;
  virtual bool CanBuy() const { return true; }  // asked after each change of the number

 private:
  void ShowAmount();

  VHStoreAmount _Amount;
};
