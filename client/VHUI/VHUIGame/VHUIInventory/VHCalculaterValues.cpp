/*
 * Keeps the numbers typed on a keypad and judges them by the rules of the screen that asked. Reset
 * comes first, as it sets the stack and the screen that the other methods go by and picks the
 * starting tab. Typing changes the number of the current tab, and Check weighs them together.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHCalculaterValues.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

void VHCalculaterValues::Reset(int stack, E_CALCULATER_FROM from) {
  _Stack = stack;
  _From = from;
  _Values = {};
  _Tab = from == FIELD_AUCTION ? GOLD : ITEM;
  if (stack != 1 || from == FIELD_AUCTION) return;
  _Values[ITEM] = 1;  // nothing to choose: on to the price
  // The last price that fits wins: a private shop starts at silver, an auction sale at gold, and
  // the other screens stay at the count.
  for (const E_TAB price : {GOLD, SILVER})
    if (Has(price)) _Tab = price;
}

bool VHCalculaterValues::Has(E_TAB tab) const {
  switch (tab) {
    case ITEM:
      return _From != FIELD_AUCTION;
    case SILVER:
      return _From == PRIVATE_SHOP;
    default:
      return _From == PRIVATE_SHOP || _From == AUCTION_SALE || _From == FIELD_AUCTION;
  }
}

void VHCalculaterValues::Type(int digit) {
  const bool isWhole = _Tab == ITEM && _Stack == 1 && IsOneOf(_From, DISPOSE, STORAGE, AUCTION_BUY);
  if (isWhole && _Values[ITEM] > 0) return;  // there is only one
  // Typing 3 after 12 gives 123. The 64-bit value holds 999'999'999 * 10 + 9 before it is cut to
  // the limit.
  _Values[_Tab] = std::min<std::int64_t>(_Values[_Tab] * 10 + digit, MAX_MONEY);
}

VHCalculaterValues::Problem VHCalculaterValues::Check() const {
  constexpr int kNoCount = 10901_str, kTooMany = 100370_str, kNoPrice = 10903_str;
  constexpr std::int64_t kTotalBelow = 1'000'000;
  // The names follow the order of E_TAB.
  const auto [count, silver, gold] = _Values;
  const bool none = count <= 0, tooMany = count > _Stack;
  switch (_From) {
    case DISPOSE:
    case STORAGE:
      return {none ? 100347_str : tooMany ? kTooMany : 0};
    case PRIVATE_SHOP:
      // The first test that fails decides. Exactly one of the two prices must be set.
      return {none                       ? kNoCount
              : tooMany                  ? kTooMany
              : silver <= 0 && gold <= 0 ? kNoPrice
              : silver > 0 && gold > 0   ? 12652_str
                                         : 0};
    case PRIVATE_SHOP_BUY:
      return {none ? kNoCount : 0};
    case FIELD_AUCTION:
      return {};
    case AUCTION_SALE:
      if (none || tooMany || gold == 0) return {none ? kNoCount : tooMany ? kTooMany : kNoPrice};
      // Ten at 100'000 reach the limit and are refused, nine pass.
      return {count * gold >= kTotalBelow ? 2503_str : 0, true};
    case AUCTION_BUY:
      return {none ? 99928_str : tooMany ? 99927_str : 0};
    default:
      return {none ? 100347_str : 0};
  }
}
