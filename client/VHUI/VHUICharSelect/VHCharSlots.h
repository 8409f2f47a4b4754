#pragma once

#include <string>

#include "client/VHGlobalData/AvatarRecords.h"

// The rules of the account's nine character slots, counted from 0.
struct VHCharSlots {
  static constexpr int MAX_FREE_SLOT = 2;  // later ones are only shown while they are filled

  static bool IsSlot(int slot);
  static bool HasAvatar(int slot);      // false outside the slots too
  static int FindValidCharSlotIndex();  // the first that holds an avatar; -1: none

  // ---- Deletion takes a while, in which it can be cancelled.
  static bool IsAwaitingDeletion(const G_AVATAR_INFO& avatar) { return avatar.mDeleteTime >= 1; }
  static bool IsDeletionDue(const G_AVATAR_INFO& avatar);
  static std::string DeletionText(const G_AVATAR_INFO& avatar);  // how long it still takes
  // The text that tells why this avatar can't be deleted now; 0: it can.
  static int DeletionRefusal(const G_AVATAR_INFO& avatar);

  // ---- What the buttons for another name and other looks need: an item, and the right moment.
  static bool CanRename(int slot);
  static bool CanChangeLooks(int slot);

  // ---- Lines about an avatar
  static std::string LevelName(const G_AVATAR_INFO& avatar);
  static std::string TribeAndLevel(const G_AVATAR_INFO& avatar);
  static std::string Name(const G_AVATAR_INFO& avatar);  // game masters are marked
};
