/*
 * Row types of four shop lists and, for each, a block of 300 rows that travels whole. The rows
 * differ in what they carry, such as a price, a level limit or a remaining number, so each has its
 * own Wire list, and the blocks just pass their array on. The size checks at the end cover rows
 * and blocks together.
 */
#pragma once

#include <array>

#include "engine/net/Wire.h"

// Rows of the shop lists. A row whose sIndex is 0 is empty; sCategory is the shop's tab.
struct SHOP_SILVER_FACTOR {
  int sIndex = 0;
  int sCategory = 0;
  int sItemIndex = 0;

  // A silver row carries no price and no count, only the item.
  static constexpr auto Wire(auto& r) { return wire::Fields(r.sIndex, r.sCategory, r.sItemIndex); }
};
struct SHOP_GOLD_FACTOR {
  int sIndex = 0;
  int sCategory = 0;
  std::array<int, 2> sGetItem{};  // item, count
  int sPrice = 0;
  int sPurchaseLimitLv = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.sIndex, r.sCategory, r.sGetItem, r.sPrice, r.sPurchaseLimitLv);
  }
};
struct SHOP_POINT_FACTOR {
  int sIndex = 0;
  int sCategory = 0;
  // An array here, while the silver row's field of the same name is a single int.
  std::array<int, 2> sItemIndex{};  // item, count
  int sPrice = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.sIndex, r.sCategory, r.sItemIndex, r.sPrice);
  }
};
struct SHOP_EVENT_FACTOR {
  int sIndex = 0;
  int sCategory = 0;
  std::array<int, 2> sItemIndex{};  // item, count
  int sPrice = 0;
  int sPurchaseLimitLv = 0;
  int mRemainNum = 0;  // how many can still be bought

  static constexpr auto Wire(auto& r) {
    // The remaining number comes last on the wire, after the fields that match the gold row's
    // layout.
    return wire::Fields(r.sIndex, r.sCategory, r.sItemIndex, r.sPrice, r.sPurchaseLimitLv,
                        r.mRemainNum);
  }
};

struct G_SHOP_SILVER_INFO {
  std::array<SHOP_SILVER_FACTOR, 300> mSHOP_SILVER_FACTOR;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.mSHOP_SILVER_FACTOR); }
};
struct G_SHOP_GOLD_INFO {
  std::array<SHOP_GOLD_FACTOR, 300> mSHOP_GOLD_FACTOR;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.mSHOP_GOLD_FACTOR); }
};
struct G_SHOP_POINT_INFO {
  std::array<SHOP_POINT_FACTOR, 300> mSHOP_POINT_FACTOR;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.mSHOP_POINT_FACTOR); }
};
struct G_SHOP_EVENT_INFO {
  std::array<SHOP_EVENT_FACTOR, 300> mSHOP_EVENT_FACTOR;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.mSHOP_EVENT_FACTOR); }
};
// Rows times the ints in a row times 4 bytes: 300 × 3 × 4 = 3,600. The gold row has 6 ints, the
// point row 5 and the event row 7.
static_assert(wire::Size<G_SHOP_SILVER_INFO> == 3'600);
static_assert(wire::Size<G_SHOP_GOLD_INFO> == 7'200);
static_assert(wire::Size<G_SHOP_POINT_INFO> == 6'000);
static_assert(wire::Size<G_SHOP_EVENT_INFO> == 8'400);
