#pragma once

#include <string>

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// What the actions of an item in the bag come to, for the current avatar.
struct VHItemUse {
  enum E_DO {
    NOTHING,     // refused: the reason has been shown
    USE,         // ask the server for it
    ENTER_ZONE,  // … for a way into a dungeon, ZoneSort
    RENAME,      // the character, unless it has goods on the market
    CHANGE_TRIBE,
    SELECT_CHARACTER,
    LEAVE,  // the scroll of travel has opened its map, or refused: the bag closes
  };

  E_DO Do = NOTHING;
  std::string Question;  // if there is one, a yes comes first
  int ZoneSort = 0;

  static VHItemUse Of(const ITEM_FACTOR& item);
  static void TellUsed(VHItemRow item);  // once the server has said yes

  static bool IsQuestItemInUse(VHItemRow item);  // the quest of the moment needs it
};

// The buttons that an item of the bag offers.
struct VHBagActions {
  static constexpr int MOST_BOXES = 10;  // opened in a row

  enum E_FIRST { NOTHING, EQUIP, USE, OPEN };

  E_FIRST First = NOTHING;
  bool CanAbsorb = false;  // a pet that can feed another
  int OpenSeveral = 0;     // so many boxes
  bool CanSell = true;

  static VHBagActions Of(const ITEM_FACTOR& item);
};

// Whether the bag has room for what boxes of this kind give. Purses need none.
struct VHBoxRoom {
  static int RewardsOf(int box);  // of one; 1 for a box without a draw
  static bool CanOpen(VHItemRow box, int count);
};
