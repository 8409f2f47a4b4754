#pragma once

#include "client/VHDataTable/VHItemDataTable.h"

// What a quick slot can do with the item or the skill on it.
struct VHHotKeyKind {
  enum E_KEY_TYPE {  // keys that share a bit rest together
    NONE = 0,
    ITEM_HP_POTION = 2,
    ITEM_MP_POTION = 4,
    ITEM_RETURN_HOME = 8,
    ITEM_ZONE_MOVE = 16,
    SKILL_RECOVERY = 32,
    SKILL_HOSIN = 64,
    SKILL_BUFF = 128,
    SKILL_PARTY = 256,
    SKILL_LONG_JUMP = 512,
    SKILL_FAST_RUN = 1024,
  };
  static constexpr float DEF_COOL_TIME = 0.7f;

  int KeyType = NONE;
  float CoolTime = 0;
  bool IsUsable = false;
  bool IsAutoUsable = false;  // may be switched to automatic use
  int BuffIndex = -1;         // E_SERVER_BUFF_IDX of what the skill gives; -1: nothing that lasts

  static VHHotKeyKind OfItem(const VH_ITEM_DATA& item, bool hasAny);
  static VHHotKeyKind OfSkill(int skill, int tribe, int weapon);
};
