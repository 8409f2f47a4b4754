/*
 * Lets the local player stand near portals, near a partner and in battle, and checks what his
 * client sends by itself as time runs. The rig records the requests in sent and the messages on
 * screen in banners, so both are emptied before a new count.
 */
#include "tests/client/VHGame/PlayerRig.h"

using enum VHRequestID;

TEST_CASE("a portal leads on, unless the other side is closed") {
  PlayerRig rig;
  rig.rules.Load<VHZoneDataTable>({{.mIndex = 20, .mZoneType = VHEnum::E_ZONE_TYPE::FIELD},
                                   {.mIndex = 11, .mTribeType = 3},
                                   {.mIndex = 12, .mTribeType = 3}});
  // Offers two portals: one 50 units off, which must be ignored, and one 3 units away that leads
  // to the given zone.
  const auto step_into = [&](int zone) {
    std::vector<VH_PORTAL_DATA> portals = {{1, 99, {50, 0, 0}}, {1, zone, {0, 0, 3}}};
    rig.game.Portals.PortalDataList = &portals;
    rig.sent.clear();
    rig.rules.banners.clear();
    rig.Run(1.1);
    // The list is local to this call, so the pointer to it must not outlive it.
    rig.game.Portals.PortalDataList = nullptr;
    VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::R);
    return std::pair(rig.CountOf(T_ZONE_1), rig.rules.banners.size());
  };
  CHECK(step_into(20) == std::pair(1, std::size_t{0}));
  CHECK(step_into(11) == std::pair(0, std::size_t{1}));  // another tribe's home
  CHECK(step_into(12) == std::pair(0, std::size_t{1}));  // guarded
  CHECK(step_into(77) == std::pair(0, std::size_t{1}));  // no such zone
  // Without life the player gets neither the request nor a banner.
  rig.me->AvatarInfo.mLifeInfo[1] = 0;
  CHECK(step_into(20) == std::pair(0, std::size_t{0}));
}

TEST_CASE("a duel isn't arranged with someone far away") {
  PlayerRig rig;
  VHPlayerActor& partner = rig.Other(1, PlayerRig::Someone({0, 0, 9}));
  VH_GLOBAL_DATA::SetCommunicationTargetInfo(partner.ObjectIndex, partner.UniqueNumber);
  rig.me->AvatarInfo.mCommunityObjectInfo[0] = 1;
  rig.Run(0.1);
  CHECK(rig.CountOf(T_COMMUNITY) == 0);
  // At 9 units nothing is sent; at 11 the client sends one message that names the partner.
  partner.SetCoord1({0, 0, 11});
  rig.Run(0.1);
  CHECK(rig.CountOf(T_COMMUNITY) == 1);
  CHECK(rig.sent.back().Get<int, int, int>() ==
        std::tuple(2, partner.ObjectIndex, partner.UniqueNumber));
  // These values are global and would reach the next test.
  VH_GLOBAL_DATA::SetCommunicationTargetInfo(-1, -1);
}

TEST_CASE("the battle lasts for five seconds after the last blow") {
  PlayerRig rig;
  rig.me->SetBattleState(true);
  rig.Run(3);
  rig.me->SetBattleState(true);
  // That is 7.9 seconds after the first blow but 4.9 after the second, so the second must have
  // started the time anew.
  rig.Run(4.9);
  CHECK(rig.me->IsBattleState);
  rig.Run(0.2);
  CHECK_FALSE(rig.me->IsBattleState);
}
