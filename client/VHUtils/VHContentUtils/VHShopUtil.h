#pragma once

namespace VHEnum {
enum class E_SHOP_ITEM_COST_TYPE { SILVER_ITEM = 0, PAY_ITEM = 1, GOLD_ITEM = 2, POINT_ITEM = 4 };
}  // namespace VHEnum

struct VHShopUtil {
  static constexpr int MAX_AMOUNT = 10'000;  // of one purchase

  static int GetIconIdFromPointType(VHEnum::E_SHOP_ITEM_COST_TYPE costType) {
    using Cost = VHEnum::E_SHOP_ITEM_COST_TYPE;
    return costType == Cost::GOLD_ITEM ? 600001 : costType == Cost::POINT_ITEM ? 600003 : 600002;
  }
  static int GET_WORLD_PRICE(int value) { return value; }  // every world has the same prices
};
