#pragma once

#include <array>
#include <cstdint>

// What is typed on the keypad: up to three numbers, and whether they will do. `E_CALCULATER_FROM`
// names the screen that asks.
class VHCalculaterValues {
 public:
  enum E_TAB { ITEM = 0, SILVER = 1, GOLD = 2, NUM_TABS = 3 };
  enum E_CALCULATER_FROM {
    DISPOSE = 0,
    STORAGE = 1,
    PRIVATE_SHOP = 2,
    PRIVATE_SHOP_BUY = 3,
    STORE = 4,
    TRADE = 5,
    FIELD_AUCTION = 6,
    AUCTION_SALE = 7,
    AUCTION_BUY = 8,
  };
  static constexpr int MAX_MONEY = 999'999'999;

  struct Problem {
    int TextID = 0;        // 0: none
    bool IsPlain = false;  // told without alarm
  };

  void Reset(int stack, E_CALCULATER_FROM from);
  bool Has(E_TAB tab) const;  // whether this screen asks for it
  E_TAB Current() const { return _Tab; }
  void Select(E_TAB tab) { _Tab = tab; }

  void Type(int digit);
  void Max() { _Values[_Tab] = _Tab == ITEM ? _Stack : MAX_MONEY; }
  void Back() { _Values[_Tab] /= 10; }

  int Get(E_TAB tab) const { return static_cast<int>(_Values[tab]); }
  Problem Check() const;

 private:
  E_TAB _Tab = ITEM;
  E_CALCULATER_FROM _From = DISPOSE;
  int _Stack = 0;
  std::array<std::int64_t, NUM_TABS> _Values{};
};
