/*
 * Turns the lists that the server sends for the four shops into the offers that the store shows.
 * Each Of gives Admit its list, its table lookup and a fill function. Admit drops what isn't sold
 * here and sets the common fields, then fill adds the item, the price and whatever else the shop
 * needs. Offers that remain keep their sequence. A fill function must set ItemIndex, as Admit
 * checks it afterwards.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHShopOffers.h"

#include <algorithm>

#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

using VHUIDT::SHOP_ITEM_INFO;
using Shop = VHEnum::E_SHOP_CLASS_TYPE;
using Cost = VHEnum::E_SHOP_ITEM_COST_TYPE;

namespace {

// The offers that this world sells, if the client knows them. `fill` adds what is special to the
// shop, and refuses what it doesn't show.
template <class Offers, class Data, class Fill>
VHShopOffers::List Admit(const Offers& offers, bool (*find)(int, const Data*&), Shop shop,
                         Fill fill) {
  VHShopOffers::List list;
  for (const auto& offer : offers) {
    const Data* data = nullptr;
    // The order matters: data is null until the lookup succeeds, and only then can its server list
    // be searched for the selected server.
    if (offer.sIndex == 0 || !find(offer.sIndex, data) ||
        std::ranges::count(data->mServerInfo, VH_GLOBAL_DATA::SelectedServerNumber) == 0)
      continue;
    SHOP_ITEM_INFO info;
    info.ShopIndex = offer.sIndex;
    info.ShopCategory = offer.sCategory;
    info.ShopClassType = shop;
    if (!fill(info, offer, *data)) continue;
    const VHItemRow item = info.ItemIndex;
    // Checked only after fill, which is what sets the item. An item without a row is dropped, so
    // later code finds a row for each listed offer.
    if (!item) continue;
    list.push_back(std::move(info));
  }
  return list;
}

// The first number is the item, the second how many one purchase gives: {1200, 5} is five of item
// 1200.
void SetGoods(SHOP_ITEM_INFO& info, const std::array<int, 2>& goods) {
  info.ItemIndex = goods[0];
  info.ItemDuplication = goods[1];
}

bool IsForMyTribe(VHItemRow item) {
  const int tribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  // mEquipTribe is one above the tribe number, and 1 fits every tribe: tribe 2 accepts 1 and 3. An
  // unknown item is refused before its row is read.
  return item && IsOneOf(item->mEquipTribe, 1, tribe + 1);
}

}  // namespace

std::string SHOP_ITEM_INFO::TitleText() const {
  // A count below 1 is shown as 1.
  return VHItemUtil::GetCountedName(ItemIndex, std::max(ItemDuplication, 1));
}

VHShopOffers::List VHShopOffers::Of(const G_SHOP_SILVER_INFO& shop) {
  return Admit(shop.mSHOP_SILVER_FACTOR, VHShopSilverDataTable::TRY_GET_SHOP_SILVER_DATA,
               Shop::SILVER_SHOP, [](SHOP_ITEM_INFO& info, const auto& offer, const auto&) {
                 info.ItemIndex = offer.sItemIndex;
                 const VHItemRow item = info.ItemIndex;
                 // Level and price come from the item's row, not from the server's offer, so the
                 // row must be tested here, before Admit does it. CostType keeps its default,
                 // silver.
                 if (!item) return false;
                 info.ItemLv = item->mLevel;
                 info.Price = item->mBuyCost;
                 return true;
               });
}

VHShopOffers::List VHShopOffers::Of(const G_SHOP_GOLD_INFO& shop) {
  return Admit(shop.mSHOP_GOLD_FACTOR, VHShopGoldDataTable::TRY_GET_SHOP_GOLD_DATA, Shop::GOLD_SHOP,
               [](SHOP_ITEM_INFO& info, const auto& offer, const VH_SHOP_GOLD_DATA& data) {
                 SetGoods(info, offer.sGetItem);
                 info.CostType = Cost::GOLD_ITEM;
                 info.Price = VHShopUtil::GET_WORLD_PRICE(offer.sPrice);
                 info.PurchaseLimitLv = offer.sPurchaseLimitLv;
                 // Order and badge come from the client's table, while item, price and level limit
                 // come from the server.
                 info.Order = data.mOrder;
                 info.LabelType = data.mLabelType;
                 // A table category of 0 keeps the offer out of the shop. The menus filter by the
                 // category in the server's offer, not by this one.
                 return data.mCategory != 0;
               });
}

VHShopOffers::List VHShopOffers::Of(const G_SHOP_POINT_INFO& shop) {
  return Admit(shop.mSHOP_POINT_FACTOR, VHShopPointDataTable::TRY_GET_SHOP_POINT_DATA,
               Shop::KILL_POINT_SHOP, [](SHOP_ITEM_INFO& info, const auto& offer, const auto&) {
                 // Here sItemIndex holds the item and its count, whereas in a silver offer it is
                 // the item alone.
                 SetGoods(info, offer.sItemIndex);
                 info.CostType = Cost::POINT_ITEM;
                 info.Price = offer.sPrice;
                 return true;
               });
}

VHShopOffers::List VHShopOffers::Of(const G_SHOP_EVENT_INFO& shop) {
  return Admit(
      shop.mSHOP_EVENT_FACTOR, VHShopEventDataTable::TRY_GET_SHOP_EVENT_DATA, Shop::EVENT_SHOP,
      [](SHOP_ITEM_INFO& info, const auto& offer, const auto&) {
        static constexpr Cost kCosts[] = {Cost::GOLD_ITEM, Cost::SILVER_ITEM, Cost::POINT_ITEM};
        SetGoods(info, offer.sItemIndex);
        // The category also picks the currency: 0 is gold, 1 silver, 2 points, and anything else
        // falls back to silver. EventMenus sorts by the same numbers, so the two must change
        // together.
        info.CostType = ElementOr(kCosts, offer.sCategory, Cost::SILVER_ITEM);
        info.Price = offer.sPrice;
        info.PurchaseLimitLv = offer.sPurchaseLimitLv;
        info.RemainCount = offer.mRemainNum;
        // Only a remaining number of exactly 0 drops the offer; a negative one passes. The tribe
        // check reads ItemIndex, so SetGoods has to come first.
        return offer.mRemainNum != 0 && IsForMyTribe(info.ItemIndex);
      });
}
