/*
 * Tests the number model behind the keypad without any dialog. Reset sets the stack size and the
 * purpose, Select picks the row that Type and Back work on, and Check names the text of a refusal,
 * or 0 when the entry may pass. The purpose decides which rows exist, which one comes first and
 * which limits hold.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHCalculaterValues.h"

#include <doctest/doctest.h>

using V = VHCalculaterValues;

// An empty string still selects the tab but leaves its value as Reset made it.
static void Enter(V& values, V::E_TAB tab, const char* digits) {
  values.Select(tab);
  for (; *digits; ++digits) values.Type(*digits - '0');
}

TEST_CASE("the count of a single item can be typed anew, but not on") {
  V values;
  values.Reset(1, V::STORAGE);
  // The count begins at 1, and a 5 typed behind it is not taken. After Back the 1 can be typed
  // anew.
  values.Type(5);
  CHECK(values.Get(V::ITEM) == 1);
  values.Back();
  values.Type(1);
  CHECK(values.Get(V::ITEM) == 1);
}

TEST_CASE("what the keypad lets pass") {
  // Each row is one complete entry. The auction rows show that count and price act together: 20 at
  // 50000 make 1,000,000 and are refused, 19 make 950,000 and pass.
  const struct {
    V::E_CALCULATER_FROM from;
    int stack;
    const char *count, *silver, *gold;
    int refusal;
  } cases[] = {
      {V::DISPOSE, 20, "", "", "", 100347},
      {V::DISPOSE, 20, "21", "", "", 100370},
      {V::STORAGE, 20, "20", "", "", 0},
      {V::PRIVATE_SHOP, 9, "9", "", "", 10903},
      {V::PRIVATE_SHOP, 9, "9", "5", "5", 12652},
      {V::PRIVATE_SHOP, 9, "9", "5", "", 0},
      {V::STORE, 1000, "5000", "", "", 0},
      {V::AUCTION_SALE, 20, "20", "", "50000", 2503},
      {V::AUCTION_SALE, 20, "19", "", "50000", 0},
      {V::AUCTION_SALE, 99, "99", "", "999999999", 2503},
      {V::AUCTION_BUY, 5, "6", "", "", 99927},
      {V::FIELD_AUCTION, 1, "", "", "0", 0},
  };
  for (const auto& row : cases) {
    CAPTURE(row.from);
    CAPTURE(row.count);
    V values;
    values.Reset(row.stack, row.from);
    Enter(values, V::ITEM, row.count);
    Enter(values, V::SILVER, row.silver);
    Enter(values, V::GOLD, row.gold);
    CHECK(values.Check().TextID == row.refusal);
  }
}

TEST_CASE("the keypad's keys, and the row that it begins with") {
  V values;
  values.Reset(20, V::DISPOSE);
  // Eleven digits exceed a 32-bit int, so the value has to stop at the cap instead of wrapping
  // round.
  Enter(values, V::ITEM, "12345678901");
  CHECK(values.Get(V::ITEM) == V::MAX_MONEY);
  values.Max();
  CHECK(values.Get(V::ITEM) == 20);
  // Back drops the last digit: 20 becomes 2, then 0.
  values.Back();
  values.Back();
  CHECK(values.Get(V::ITEM) == 0);

  const std::pair<V::E_CALCULATER_FROM, V::E_TAB> first[] = {{V::DISPOSE, V::ITEM},
                                                             {V::PRIVATE_SHOP, V::SILVER},
                                                             {V::AUCTION_SALE, V::GOLD},
                                                             {V::FIELD_AUCTION, V::GOLD}};
  for (const auto& [from, tab] : first) {
    CAPTURE(from);
    values.Reset(1, from);  // a single item: only the price is left to enter
    CHECK(values.Current() == tab);
    CHECK(values.Has(tab));
    CHECK(values.Get(V::ITEM) == (from == V::FIELD_AUCTION ? 0 : 1));
  }
}
