#pragma once

#include <string>
#include <vector>

#include "client/VHGlobalData/ShopRecords.h"
#include "client/VHUtils/VHContentUtils/VHShopUtil.h"

namespace VHEnum {
enum class E_SHOP_CLASS_TYPE {
  None = -1,
  SILVER_SHOP = 1,
  GOLD_SHOP = 2,
  KILL_POINT_SHOP = 3,
  EVENT_SHOP = 4,
};
}  // namespace VHEnum

namespace VHUIDT {

// One offer of a shop as the store shows it.
struct SHOP_ITEM_INFO {
  int ShopIndex = -100;  // in its shop; below zero: no offer
  int ShopCategory = 0;
  int ItemIndex = 0;
  int ItemLv = 0;           // of silver items
  int ItemDuplication = 1;  // how many one purchase gives
  int Price = 0;
  int PurchaseLimitLv = 0;
  int Order = 0;        // among gold offers
  int RemainCount = 0;  // of event offers
  VHEnum::E_SHOP_CLASS_TYPE ShopClassType = VHEnum::E_SHOP_CLASS_TYPE::None;
  VHEnum::E_SHOP_ITEM_COST_TYPE CostType = VHEnum::E_SHOP_ITEM_COST_TYPE::SILVER_ITEM;
  int LabelType = 0;  // a badge; from 4 on the discount in percent

  bool operator==(const SHOP_ITEM_INFO&) const = default;
  bool IsVaild() const { return ShopIndex >= 0; }
  std::string TitleText() const;  // the name, and the count of a bundle
};

}  // namespace VHUIDT

// What this character can buy of the lists that the server sends, in their order.
struct VHShopOffers {
  using List = std::vector<VHUIDT::SHOP_ITEM_INFO>;

  static List Of(const G_SHOP_SILVER_INFO& shop);
  static List Of(const G_SHOP_GOLD_INFO& shop);
  static List Of(const G_SHOP_POINT_INFO& shop);
  static List Of(const G_SHOP_EVENT_INFO& shop);
};
