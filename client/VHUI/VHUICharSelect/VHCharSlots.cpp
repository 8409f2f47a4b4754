/*
 * Answers questions about character slots and their avatars from the global data, without changing
 * it. The checks for renaming and for new looks share CanChange and then ask the inventory for one
 * of two items. The deletion checks compare times or go through the ties that forbid it. The
 * remaining functions build display texts.
 */
#include "client/VHUI/VHUICharSelect/VHCharSlots.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

using State = VH_GLOBAL_DATA;

// Each comes in two kinds.
static constexpr int kRenameItems[] = {99194, 99703}, kLooksItems[] = {99196, 99705};

static bool HasOneOf(const int (&items)[2]) {
  return std::ranges::any_of(items, [](int item) { return VHInvenUtil::HasEnoughItem(item, 1); });
}

// Only the current avatar changes, and not while it awaits its deletion.
static bool CanChange(int slot) {
  const G_AVATAR_INFO& current = State::CUR_AVATAR();
  // HasAvatar comes first because it also rejects indices outside the slots, which the array
  // access after it relies on. The slot is matched to the current avatar by name.
  return VHCharSlots::HasAvatar(slot) &&
         State::G_AVATAR_INFO[slot].mAvatarName == current.mAvatarName && current.mDeleteTime <= 0;
}

bool VHCharSlots::IsSlot(int slot) {
  return slot >= 0 && slot < static_cast<int>(State::G_AVATAR_INFO.size());
}

bool VHCharSlots::HasAvatar(int slot) {
  return State::HasAvatarInfo(slot);
}

int VHCharSlots::FindValidCharSlotIndex() {
  const auto& avatars = State::G_AVATAR_INFO;
  // A slot counts as filled when its avatar has a name.
  const auto found =
      std::ranges::find_if(avatars, [](const auto& a) { return !a.mAvatarName.empty(); });
  return found == avatars.end() ? -1 : static_cast<int>(found - avatars.begin());
}

bool VHCharSlots::IsDeletionDue(const G_AVATAR_INFO& avatar) {
  return VHTimeUtil::GetRemainTime(avatar.mDeleteTime) <= engine::TimeSpan(0);
}

std::string VHCharSlots::DeletionText(const G_AVATAR_INFO& avatar) {
  using namespace std::chrono_literals;
  const engine::TimeSpan left = VHTimeUtil::GetRemainTime(avatar.mDeleteTime);
  // Splits the time into days, hours and minutes: 51 h 15 min gives 2, 3 and 15.
  return engine::Format(VHStringTable::Get(10370_str), left / 24h, left % 24h / 1h,
                        left % 1h / 1min);
}

// The first tie found decides the text, in this order: friends, party, guild, a pending guild
// request, a leading role in the tribe.
int VHCharSlots::DeletionRefusal(const G_AVATAR_INFO& avatar) {
  const auto& friends = avatar.mFriendInfo;
  if (std::ranges::any_of(friends, [](const auto& name) { return !name.empty(); }))
    return 100528_str;
  if (!avatar.mPartyName.empty()) return 100529_str;
  if (!avatar.mGuildName.empty()) return 100530_str;
  if (!avatar.mGuildNameForPermit.empty()) return 10366_str;
  using T = VHTribeUtil;
  if (T::IsTribeSubMaster() || T::IsTribeMaster() || T::IsTribeMasterCandidate()) return 12898_str;
  return 0;
}

bool VHCharSlots::CanRename(int slot) {
  // Beyond the common conditions, a rename must be under way for this very slot.
  return CanChange(slot) && State::IS_CHANGEING_NAME_STATE &&
         slot == State::CHANGEING_AVATAR_NAME_INDEX && HasOneOf(kRenameItems);
}

bool VHCharSlots::CanChangeLooks(int slot) {
  return CanChange(slot) && HasOneOf(kLooksItems);
}

std::string VHCharSlots::LevelName(const G_AVATAR_INFO& avatar) {
  return VHPCUtil::GetLevelText(avatar.mLevel);
}

std::string VHCharSlots::TribeAndLevel(const G_AVATAR_INFO& avatar) {
  return VHTribeUtil::GetTribeColorName(avatar.RealTribe()) + " " + LevelName(avatar);
}

std::string VHCharSlots::Name(const G_AVATAR_INFO& avatar) {
  // The color tags are part of the returned string, so it is meant for display and not for
  // comparing names.
  return avatar.mGMState ? "<color=#81c147>[GM] " + avatar.mAvatarName + "</color>"
                         : avatar.mAvatarName;
}
