/*
 * Checks which ties keep a player from changing their name and in which order they are named. The
 * ties are added from the last one checked to the first, and none is removed, so each new message
 * shows that its check comes before the others.
 */
#include "client/VHUtils/VHContentUtils/VHRenameUtil.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

TEST_CASE_FIXTURE(RulesRig, "who is bound to a name can't change it") {
  std::string error;
  TheRulesScene.ShowErrorMsg = [&](const std::string& msg) { error = msg; };
  const auto refusal = [&] {
    error.clear();
    const bool can = VHRenameUtil::CheckCanRename();
    // The answer and the message must agree: a refusal always says why, and a permission says
    // nothing.
    CHECK(can == error.empty());
    return error;
  };
  auto& tribes = VH_GLOBAL_DATA::G_TRIBE_INFO;
  tribes = {};
  avatar.mAvatarName = "Hwa";
  avatar.mTribe[0] = 2;
  tribes.mTribeMaster_1[0] = "Hwa";  // of another tribe
  CHECK(refusal() == "");

  // Each reason goes before those that hold already.
  avatar.mGuildNameForPermit = "Cranes";
  CHECK(refusal() == "100594_!S");
  avatar.mGuildName = "Herons";
  CHECK(refusal() == "100593_!S");
  avatar.mPartyName = "Party";
  CHECK(refusal() == "100592_!S");
  avatar.mFriendInfo[29] = "Min";
  CHECK(refusal() == "100591_!S");
  // Tribe 2 is at index 1, unlike the master at index 0 above.
  tribes.mTribeVoteName[1][9] = "Hwa";
  CHECK(refusal() == "100679_!S");
  tribes.mTribeMaster_2[1][11] = "Hwa";
  CHECK(refusal() == "100678_!S");
  tribes = {};
}
