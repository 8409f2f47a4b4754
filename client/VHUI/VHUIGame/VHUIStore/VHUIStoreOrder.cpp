/*
 * Runs the popup for one order: Show fills it from Goods, and the slider, the max button and the
 * calculator all change the same _Amount. After a change ShowAmount redraws the count, the total
 * and the slider, and asks CanBuy again. Derived classes call Show and do the buying in
 * OnBuyButtonClick.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreOrder.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

using engine::Format;

void VHUIStoreOrder::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemNameLabel));
  f(FIELD(_itemSortLabel));
  f(FIELD(_itemLimitLvLabel));
  f(FIELD(_itemPriceLabel));
  f(FIELD(_AmountDescLabel));
  f(FIELD(_TotalCostDescLabel));
  f(FIELD(_Item));
  f(FIELD(_ItemStatS));
  f(FIELD(_PriceIcons));
  f(FIELD(_SliderRoot));
  f(FIELD(_ItemSlider));
  f(FIELD(_CloseButton));
  f(FIELD(_MaxButton));
  f(FIELD(_CaculatorButton));
  f(FIELD(_BuyItemButton));
  f(FIELD(_Calculater));
}

void VHUIStoreOrder::OnCreated() {
  _CloseButton->onClick = [this] { Owner().SetActive(false); };
  _BuyItemButton->onClick = [this] { OnBuyButtonClick(); };
  // The max button and the calculator each keep a copy of this, as the local one ends with
  // OnCreated.
  const auto set = [this](int count) {
    _Amount.Enter(count);
    ShowAmount();
  };
  _ItemSlider->on_changed = [this](float value) {
    _Amount.Slide(value);
    ShowAmount();
  };
  // Most is read at the click, so the limit is that of the goods shown then.
  _MaxButton->onClick = [this, set] { set(_Amount.Most); };
  _CaculatorButton->onClick = [this, set] {
    _Calculater->Initialize(_Amount.Most, VHCalculaterValues::STORE, set);
  };
}

void VHUIStoreOrder::Show(const Goods& goods) {
  const VHItemRow item = goods.Item;
  Owner().SetActive(item && true);
  // Goods without an item row only hide the popup; the lines below read the row and need it.
  if (!item) return;
  // A calculator still open has the limit of the goods before.
  _Calculater->Owner().SetActive(false);
  _ItemNameLabel->Set(goods.Name);
  _Item->InitializeOrReset(goods.Item);
  _itemSortLabel->Set(VHItemUtil::GetItemTypeName(item.Sort()));
  _itemLimitLvLabel->Set(
      item->mLevel > 0 ? Format(VHStringTable::Get(95998_str), VHPCUtil::GetLevelText(item->mLevel))
                       : "");
  _itemPriceLabel->Set(Format("{0:N0}", goods.Amount.Price));
  for (const auto& icon : _PriceIcons) VHUIUtil::SetImageSprite(icon.Get(), goods.PriceIcon);
  _ItemStatS->Show(goods.Item, goods.HasEffects);
  _Amount = goods.Amount;
  ShowAmount();
}

void VHUIStoreOrder::ShowAmount() {
  _AmountDescLabel->Set(Format("{0:N0}", _Amount.Count));
  _TotalCostDescLabel->Set(Format("{0:n0}", _Amount.Total()));
  _ItemSlider->Set(_Amount.Share(), false);
  _BuyItemButton->SetInteractable(CanBuy());
}

// Closes one layer a call, the calculator before the popup. True tells the dialog that the back
// key is used up.
bool VHUIStoreOrder::Back() {
  if (!IsActive()) return false;
  if (_Calculater->IsActive())
    _Calculater->OnCancleBtnClick();
  else
    Owner().SetActive(false);
  return true;
}
