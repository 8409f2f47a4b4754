/*
 * Answers yes-or-no questions about avatar records from single state fields, or with a fixed no
 * for what is switched off.
 */
#pragma once

#include "client/VHGlobalData/AvatarRecords.h"
#include "client/VHGlobalData/ObjectRecords.h"

struct VH_AVATAR_EXTENSIONS {
  // Any state but 0 makes a GM, while hiding takes exactly 1.
  static bool IsGM(const G_AVATAR_INFO& avatar) { return avatar.mGMState != 0; }
  static bool IsHidden(const G_AVATAR_INFO& avatar) { return avatar.mHideState == 1; }

  // The fourth tribe and private shops are switched off.
  static bool IsNangin(const G_AVATAR_INFO&) { return false; }
  static bool IsNangin(const G_OBJECT_FOR_AVATAR&) { return false; }
  static bool IsPrivateShopOpened(const G_OBJECT_FOR_AVATAR&) { return false; }
};
