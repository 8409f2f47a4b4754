#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "client/VHDataTable/VHQigongDataTable.h"

// A page of qigong as the current avatar has it at this moment: its points and what a try needs.
// Pages lie in three menus, one behind the other.
class VHQigongPage {
 public:
  static constexpr int POINTS = 30, PAGES = 32, MENUS = 3;
  static constexpr int FIRST_PAGES[MENUS] = {0, 8, 20};

  static int MenuOf(int slot);
  static int LastOf(int menu);
  static int LastFor(int level);  // that a character of this level may open the screen with

  VHQigongPage() = default;
  explicit VHQigongPage(int slot);  // false if the table has no such page
  explicit operator bool() const { return Row; }

  // Of its two kinds; a bound twin counts like the item itself.
  int Material(int kind) const { return Row->mMaterial[kind * 2]; }  // 0: none
  int Needed(int kind) const { return Row->mMaterial[kind * 2 + 1]; }
  std::int64_t Held(int kind) const;
  std::int64_t HeldSpecial() const;  // the item of a special try

  bool IsComplete() const { return Opened >= POINTS; }
  bool IsOfLastMenu() const { return MenuOf(Slot) == MENUS - 1; }
  // What its points add, by kind of ability.
  int Total(int kind) const { return Opened > 0 ? Row->mAbilityTotals[Opened - 1][kind] : 0; }
  std::pair<int, int> BonusSkill() const;  // of the complete page, and its levels

  // Why not, to be shown; empty if nothing stands against it.
  std::string ReasonNotToTry(bool isSpecial) const;
  std::string ReasonNotToReset() const;

  int Slot = 0;
  const VH_QIGONG_DATA* Row = nullptr;
  int Tries = 0, Opened = 0;
};
