/*
 * Fills the order popup with one shop offer and sends its purchase. Open keeps a copy of the
 * offer, which is bought later in the number the player has chosen. Renew holds this copy against
 * each new list while the popup is up.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreBuyPopup.h"

#include <algorithm>
#include <tuple>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHShopPurchase.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

COMPONENT(VHUIStoreBuyPopup);

using Shop = VHEnum::E_SHOP_CLASS_TYPE;

void VHUIStoreBuyPopup::Open(const VHUIDT::SHOP_ITEM_INFO& info) {
  _ItemInfo = info;
  const bool isSilver = info.ShopClassType == Shop::SILVER_SHOP;
  const bool isStacking = isSilver && VHItemUtil::IsDuplicateItem(info.ItemIndex);
  // Outside the silver shop the player's money is not asked here: the order is for one piece.
  const VHStoreAmount one = {info.Price, 1, 1};
  _SliderRoot->SetActive(isStacking);
  Show({.Name = info.TitleText(),
        .Item = {.mIndex = info.ItemIndex, .mDuplication = info.ItemDuplication},
        .PriceIcon = VHShopUtil::GetIconIdFromPointType(info.CostType),
        .HasEffects = isSilver,
        .Amount = isSilver ? VHStoreAmount::Of(VH_GLOBAL_DATA::CUR_AVATAR().mInventorySilverMoney,
                                               info.Price, isStacking)
                           : one});
}

void VHUIStoreBuyPopup::Renew(const VHShopOffers::List& offers) {
  if (!IsActive()) return;
  const auto now =
      std::ranges::find(offers, _ItemInfo.ShopIndex, &VHUIDT::SHOP_ITEM_INFO::ShopIndex);
  // Only a change in these fields opens the offer again, because Open replaces the amount and the
  // number already chosen would be lost.
  const auto terms = [](const VHUIDT::SHOP_ITEM_INFO& offer) {
    return std::tuple(offer.ItemIndex, offer.ItemDuplication, offer.Price, offer.CostType);
  };
  if (now == offers.end())
    Owner().SetActive(false);
  else if (terms(*now) != terms(_ItemInfo))
    Open(*now);
}

void VHUIStoreBuyPopup::OnBuyButtonClick() {
  const bool isSent = VHShopPurchase::Buy(_ItemInfo, Amount().Count);
  // The stock of an event may run out first: its popup waits for the answer.
  if (isSent && _ItemInfo.ShopClassType != Shop::EVENT_SHOP) Owner().SetActive(false);
}
