/*
 * Checks which obstacle VHCharSlots::DeletionRefusal names when several forbid deleting a
 * character. The avatar gains one obstacle after another and keeps the earlier ones, so each new
 * code shows that the later obstacle outranks those before it.
 */
#include "client/VHUI/VHUICharSelect/VHCharSlots.h"

#include <doctest/doctest.h>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

using State = VH_GLOBAL_DATA;

TEST_CASE("the first reason that speaks against a deletion is told") {
  State::Initialize();
  G_AVATAR_INFO& avatar = State::CUR_AVATAR();
  avatar.mAvatarName = "Bora";
  avatar.mTribe = {2, 0};
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 0);
  State::G_TRIBE_INFO.mTribeMaster_1[1] = "Bora";
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 12898);
  avatar.mGuildNameForPermit = "Reach";
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 10366);
  avatar.mGuildName = "Reach";
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 100530);
  avatar.mPartyName = "Dorin";
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 100529);
  avatar.mFriendInfo[7] = "Dorin";
  CHECK(VHCharSlots::DeletionRefusal(avatar) == 100528);
  // The state is static and outlives the case, so it is reset here.
  State::Initialize();
}
