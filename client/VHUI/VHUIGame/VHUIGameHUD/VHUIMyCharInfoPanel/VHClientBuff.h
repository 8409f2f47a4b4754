#pragma once

#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"

// An advantage that the client finds out from the avatar and the world, as it stands now.
struct VHClientBuff {
  bool IsOn = false;
  int Value = 0;    // above 0: for the text
  int Minutes = 0;  // above 0: what is left of it

  static VHClientBuff Of(VHEnum::E_CLIENT_BUFF_IDX kind);
  // Members of the party who are near enough to help, as the party's list has last told.
  static inline int PartyMembers = 0;
};
