#pragma once

#include <cstdint>

namespace VHEnum {

// The full dialogs. The number is also that of the dialog's template among the UI assets.
enum class E_DLG_ID {
  NONE = 0,
  BATTLE = 1,
  CHARACTER = 20,
  FORGE = 40,
  FRIEND = 60,
  BUFF = 70,
  HOT_KEY_REGISTER = 80,
  REVIVE = 81,
  TUTORIAL = 82,
  ATTEND_CHECK = 83,
  INDICATOR = 84,
  BATTLE_PASS = 85,
  CUMULATIVE_EVENT = 86,
  ATTEND_CHECK_SEVEN = 87,
  GACHA = 88,
  RANK_OTHER_GUILD_INFO = 100,
  GUILD_CREATE = 101,
  GUILD = 102,
  INVENTORY = 120,
  INVENTORY_STORAGE = 121,
  INVENTORY_PRIVATE_SHOP_SELL = 122,  // these three have no dialog
  INVENTORY_PRIVATE_SHOP_SELLING = 123,
  INVENTORY_PRIVATE_SHOP_BUY = 124,
  INVENTORY_TRADE = 125,
  MAIL = 140,
  OPTION = 160,
  AUTO_HUNTING_OPTION = 161,
  PET = 170,
  PARTY_DEFAULT_OPTION_SETTING = 180,
  PARTY_SEARCHING = 181,
  RANK = 200,
  STORE = 201,
  SKILL = 220,
  AUCTION = 225,
  TRIBE_STORAGE = 240,
  TRIBE_SUBMASTER_INFO = 241,
  TRIBE_VOTE = 242,
  TRIBE_CHANGE = 243,
  ZONE_WARP = 260,
  QIGONG = 280,
  COMPOSE = 300,
  SURPRISE_STORE = 320,
  COLLECTION = 340,
  EVENTRANK = 360,
};

// What becomes of the current dialog when another opens over it.
enum class E_DLG_OPT : std::uint8_t {
  StackCurrentInfoOnly,  // remembered, but destroyed
  DestroyCurrent,
  ShowCurrent,  // stays visible beneath
  HideCurrent,
  HideAll,        // and all those below it
  Popped_Show,    // by the stack itself: the one that lay below is current again
  Popped_Reopen,  // the same, but it has to be made anew
};

}  // namespace VHEnum
