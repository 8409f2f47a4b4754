/*
 * Fills the cells of the store's list and reports taps on them. A line hands each cell its offer
 * through SetItem, which keeps a copy, fills what all kinds of offer share and then calls
 * SetAdditionalUI for the rest. A tap broadcasts the kept copy.
 */
#include "client/VHUI/VHUIGame/VHUIStore/StoreItem/VHUIStoreItem.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHItemInfoTexts.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIStoreItem);
COMPONENT(VHUISilverStoreItem);
COMPONENT(VHUIGoldStoreItem);
COMPONENT(VHUIEventStoreItem);
COMPONENT(VHUIStoreCellView);

using engine::Format;
using VHUIDT::SHOP_ITEM_INFO;

void VHUIStoreItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemButton));
  f(FIELD(_ShopTitleLabel));
  f(FIELD(_ItemCostLabel));
  f(FIELD(_ShopItem));
  f(FIELD(_ItemLabelImages), engine::optional);
}

void VHUIStoreItem::OnCreated() {
  _ItemButton->onClick = [this] {
    SHOP_ITEM_INFO offer = _CurItemInfo;  // the list may be filled anew meanwhile
    if (offer.IsVaild())
      VHRefMessenger1<SHOP_ITEM_INFO>::Broadcast(VHMsgID::UI_SHOP_ITEM_CLICK, offer);
  };
}

// The offer is stored even if it isn't valid, so a hidden cell doesn't hold on to its last one.
// The texts then stay as they were, out of sight.
void VHUIStoreItem::SetItem(const SHOP_ITEM_INFO& iteminfo) {
  _CurItemInfo = iteminfo;
  Owner().SetActive(iteminfo.IsVaild());
  if (!iteminfo.IsVaild()) return;
  _ShopTitleLabel->Set(iteminfo.TitleText());
  _ShopItem->InitializeOrReset(
      {.mIndex = iteminfo.ItemIndex, .mDuplication = iteminfo.ItemDuplication});
  _ItemCostLabel->Set(Format("{0:N0}", iteminfo.Price));
  // At most the image whose position equals LabelType is lit; a type beyond the images lights
  // none. Single entries may be unset.
  for (int i = 0; i < std::ssize(_ItemLabelImages); ++i)
    if (_ItemLabelImages[i]) _ItemLabelImages[i]->SetActive(i == iteminfo.LabelType);
  SetAdditionalUI(iteminfo);
}

// Has to call the base version, or the shared references wouldn't be visited.
void VHUISilverStoreItem::Fields(engine::FieldVisitor& f) {
  VHUIStoreItem::Fields(f);
  f(FIELD(_ItemGradeLabel));
}

void VHUISilverStoreItem::SetAdditionalUI(const SHOP_ITEM_INFO& info) {
  _ItemGradeLabel->Set(VHItemInfoTexts::Level(info.ItemLv));
}

void VHUIGoldStoreItem::Fields(engine::FieldVisitor& f) {
  VHUIStoreItem::Fields(f);
  f(FIELD(_DisCountImage));
  f(FIELD(_DisCountRate));
}

// LabelType has two uses here: from 4 on it is the discount itself, so 20 shows "20%", while 3
// shows no discount.
void VHUIGoldStoreItem::SetAdditionalUI(const SHOP_ITEM_INFO& info) {
  constexpr int kLeastDiscount = 4;
  const bool isCheaper = info.LabelType >= kLeastDiscount;
  _DisCountImage->SetActive(isCheaper);
  // Emptied because the cell may have shown a discount before.
  _DisCountRate->Set(isCheaper ? Format("{0}%", info.LabelType) : "");
}

void VHUIEventStoreItem::Fields(engine::FieldVisitor& f) {
  VHUIStoreItem::Fields(f);
  f(FIELD(_RemainCountLabel));
  f(FIELD(_CostTypeImage));
  f(FIELD(_ItemPurchaseLimitLvLabel));
}

void VHUIEventStoreItem::SetAdditionalUI(const SHOP_ITEM_INFO& info) {
  // The count is put into the localized text, which serves as the format.
  _RemainCountLabel->Set(Format(VHStringTable::Get(11150_str), info.RemainCount));
  VHUIUtil::SetImageSprite(_CostTypeImage.Get(), VHShopUtil::GetIconIdFromPointType(info.CostType));
  _ItemPurchaseLimitLvLabel->Set(VHItemInfoTexts::Level(info.PurchaseLimitLv));
}

// `startindex` counts offers, not lines: from 6, three cells show 6, 7 and 8. Past the end,
// SetItem gets ElementOr's fallback and hides a cell whose offer isn't valid.
void VHUIStoreCellView::SetData(const VHShopOffers::List& data, int startindex) {
  for (int i = 0; i < std::ssize(_StoreItem); ++i)
    if (_StoreItem[i]) _StoreItem[i]->SetItem(ElementOr(data, startindex + i));
}
