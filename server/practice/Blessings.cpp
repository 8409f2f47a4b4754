/*
 * Works out a player's bonuses in percent from the realm as it is at the call. Experience adds up
 * party, stones and tribe; the other three come from the tribe alone.
 */
#include "server/practice/Blessings.h"

#include <algorithm>

#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "server/practice/PracticeGame.h"

// The other members who are in the same zone.
static int Company(const PracticeGame& game) {
  const auto members = game.realm.parties.Of(game.me.mAvatarName).mMemberName;
  return static_cast<int>(std::ranges::count_if(members, [&](const std::string& member) {
    const ZonePlayer* player = member.empty() ? nullptr : game.realm.FindPlayer(member);
    // The player itself doesn't count, nor does a member who isn't found: with two others here and
    // one elsewhere, the result is 2.
    return player && player != &game && player->zone == game.zone;
  }));
}

Blessings Blessings::Of(const PracticeGame& game) {
  const int tribe = game.me.mTribe[0];
  // The member pointer picks the table; level, tribe and points are the same for each.
  const auto of_tribe = [&](int(VH_TRIBE_DATA::*buff)[3]) {
    return VHTribeUtil::GetTribeBuff(buff, game.me.mLevel, tribe, game.realm.tribe_points);
  };
  const auto [has_stones, of_stones] = VHBuffUtil::GetStoneBuffInfo(game.realm.world, tribe);
  return {.experience = VHBuffUtil::GetPartyBuffEXP(Company(game)) + (has_stones ? of_stones : 0) +
                        of_tribe(&VH_TRIBE_DATA::mEXPTribeBuff),
          .silver = of_tribe(&VH_TRIBE_DATA::mSilverTribeBuff),
          .finds = of_tribe(&VH_TRIBE_DATA::mDropTribeBuff),
          .damage = of_tribe(&VH_TRIBE_DATA::mMonTribeBuff)};
}
