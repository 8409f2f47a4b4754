/*
 * Checks the rules about tribes: who holds an office and what the rankings say of him, names and
 * icons, where the stones stand, the order by points and the dates of elections. VHTribeUtil reads
 * world, tribe, points, rankings and clock from shared state, so each case writes that state
 * directly and then asks. RulesRig gives a new avatar and empty world and tribe data. The points
 * and the clock are put back by the cases that change them.
 */
#include "client/VHDataTable/VHTribeDataTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "engine/base/Clock.h"
#include "engine/scene/Engine.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using G = VH_GLOBAL_DATA;
using T = VHTribeUtil;

TEST_CASE_FIXTURE(RulesRig, "offices of a tribe, and what the rankings tell of their holders") {
  auto& info = G::G_TRIBE_INFO;
  avatar.mTribe[0] = 2;
  // Offices are stored at tribe - 1, so tribe 2 lies at index 1. "Hwa" is entered as master and as
  // sub-master at once, and the higher office wins: the answer is 1, not 2.
  info.mTribeMaster_1[1] = info.mTribeMaster_2[1][3] = "Hwa";
  info.mTribeMaster_2[1][11] = "Min";
  CHECK(T::CheckIfPCIsTribeMaster(2, "Hwa") == 1);
  CHECK(T::CheckIfPCIsTribeMaster(2, "Min") == 2);
  CHECK(T::CheckIfPCIsTribeMaster(2, "min") == 0);
  CHECK(T::CheckIfPCIsTribeMaster(1, "Hwa") == 0);
  // The offices of tribe 1 are vacant, and an empty name must not match a vacant office.
  CHECK(T::CheckIfPCIsTribeMaster(1, "") == 0);
  // Tribe 0 would lead to index -1, so it has to be turned away before the lookup.
  CHECK(T::CheckIfPCIsTribeMaster({.mAvatarName = "Hwa", .mTribe = {0, 0}}) == 0);

  CHECK(T::GetMyTribeMasterName() == "Hwa");  // no rankings yet
  engine::Engine engine;
  auto& offices = VH_NETWORK_OBJECT::Instance().mG_RANK_INFO_FOR_PACKET.mTRIBE_2_MASTER_INFO;
  const auto office = [](std::string name, std::string guild) {
    return RANK_AVATAR_INFO_FACTOR{.mGuildName = guild,
                                   .mMarkSort = 3,
                                   .mMarkColor = 4,
                                   .mAvatarName = name,
                                   .mLevel = 120,
                                   .mKillPlayerPoint_3 = 7};
  };
  // The place in the ranking decides which lookup finds a name: 9 is read for candidates, 10 for
  // the master and 22 for sub-masters. That is why "Min" is unknown to the master lookup below and
  // "Hwa" to the candidate lookup.
  offices[9] = office("Candidate", "Cranes");
  offices[10] = office("Hwa", "");
  offices[22] = office("Min", "Herons");
  // The holder is ranked but has no guild, so the name stays without brackets.
  CHECK(T::GetMyTribeMasterName() == "Hwa");
  offices[10].mGuildName = "Cranes";
  CHECK(T::GetMyTribeMasterName() == "[Cranes]Hwa");

  std::string guild;
  // Start at 9, a value that no lookup here returns, so an output that was left untouched shows
  // up.
  int sort = 9, color = 9, level = 9, points = 9;
  T::GetTribeMaseterGuildInfo("Hwa", guild, sort, color, level, points);
  CHECK(guild == "Cranes");
  CHECK(std::vector{sort, color, level, points} == std::vector{3, 4, 120, 7});
  T::GetTribeMaseterGuildInfo("Min", guild, sort, color, level, points);
  // A miss clears every output, so the "Cranes" of the call before does not stay behind.
  CHECK(guild.empty());
  CHECK(std::vector{sort, color, level, points} == std::vector{0, 0, 0, 0});
  T::GetTribeSubMaseterGuildInfo(2, "Min", guild, sort, color, level, points);
  CHECK(guild == "Herons");
  T::GetTribeSubMaseterGuildInfo(4, "Min", guild, sort, color, level, points);
  CHECK(guild.empty());
  T::GetTribeMasterCandidateGuildInfo(avatar, "Candidate", guild, sort, color);
  CHECK(guild == "Cranes");
  T::GetTribeMasterCandidateGuildInfo(avatar, "Hwa", guild, sort, color);
  CHECK(guild.empty());
}

TEST_CASE_FIXTURE(RulesRig, "names and icons of the tribes") {
  // Tribes outside 1 to 3 fall back differently in each function. Tribe 0 has a stone name of its
  // own and leaves the text uncoloured, while 4 and -1 lose the text altogether. Tribe 4 still has
  // its own names but takes the icons of tribe 1. The icon column is an offset that is added to
  // three different bases.
  const struct {
    int tribe, name, color_name, stone, icon;
    const char* colored;
  } cases[] = {{0, 10518, 10149, 120245, 0, "x"},
               {1, 10518, 10149, 120242, 0, "<color=#81B6FFFF>x</color>"},
               {2, 10519, 10150, 120243, 1, "<color=#C7B6FFFF>x</color>"},
               {3, 10520, 10151, 120244, 2, "<color=#CE4C59FF>x</color>"},
               {4, 12192, 12224, 120242, 0, ""},
               {-1, 10518, 10149, 120242, 0, ""}};
  for (const auto& [tribe, name, color_name, stone, icon, colored] : cases) {
    CAPTURE(tribe);
    CHECK(T::GetTribeName(tribe) == std::to_string(name) + "_!S");
    CHECK(T::GetTribeColorName(tribe) == std::to_string(color_name) + "_!S");
    CHECK(T::GetTribeStoneName(tribe) == std::to_string(stone) + "_!S");
    CHECK(T::GetTribeSYMBOLIconIndex(tribe) == 510001 + icon);
    CHECK(T::GetTribeFlagIconIndex(tribe) == 530001 + icon);
    CHECK(T::GetTribeBGSpriteIconID(tribe) == 520001 + icon);
    CHECK(T::GetTribeColorWithName(tribe, "x") == colored);
  }
}

TEST_CASE_FIXTURE(RulesRig, "a stone stands where its holder keeps it") {
  Load<VHZoneDataTable>(
      {{.mIndex = 74, .mLoaclizationIndex = 700}, {.mIndex = 13, .mLoaclizationIndex = 701}});
  auto& world = G::G_WORLD_INFO;
  // Each row is a holder, then the zones of stones 1, 2 and 3 and of the monster stone. Without a
  // holder from 1 to 3 the tribe stones are nowhere, -1, and the monster stone is in zone 74.
  const int places[][5] = {{0, -1, -1, -1, 74},
                           {1, 2, 3, 3, 4},
                           {2, 8, 7, 8, 9},
                           {3, 13, 13, 12, 14},
                           {4, -1, -1, -1, 74}};
  for (const auto& [holder, first, second, third, monster] : places) {
    CAPTURE(holder);
    world.mTribeStone_1 = world.mTribeStone_2 = world.mTribeStone_3 = world.mMonsterStone = holder;
    CHECK(T::GetTribe_Stone_1_Location_ZoneIndex() == first);
    CHECK(T::GetTribe_Stone_2_Location_ZoneIndex() == second);
    CHECK(T::GetTribe_Stone_3_Location_ZoneIndex() == third);
    CHECK(T::GetTribe_Stone_Mon_Location_ZoneIndex() == monster);
  }
  // The loop leaves holder 4 behind. Its zone index is 74 just as for holder 0, yet the text is
  // empty; holder 0 gets the zone's name, without a colour.
  CHECK(T::GetTribe_Stone_Mon_Location().empty());
  world.mMonsterStone = 0;
  CHECK(T::GetTribe_Stone_Mon_Location() == "700_!S");
  world.mTribeStone_1 = 3;
  CHECK(T::GetTribe_Stone_1_Location() == "<color=#CE4C59FF>701_!S</color>");
}

TEST_CASE_FIXTURE(RulesRig, "tribes rank by points, and share a rank") {
  // Ranks are listed by tribe, the order by place. For 30, 70, 70 two tribes share rank 1 and the
  // next is 3, not 2; in the order, equal tribes keep their sequence, so 1, 2, 0.
  const struct {
    std::array<int, 3> points, ranks, order;
  } cases[] = {{{30, 70, 70}, {3, 1, 1}, {1, 2, 0}},
               {{50, 50, 10}, {1, 1, 3}, {0, 1, 2}},
               {{5, 5, 5}, {1, 1, 1}, {0, 1, 2}},
               {{1, 2, 3}, {3, 2, 1}, {2, 1, 0}}};
  for (const auto& [points, ranks, order] : cases) {
    G::TRIBE_POINT_INFO_1 = points[0];
    G::TRIBE_POINT_INFO_2 = points[1];
    G::TRIBE_POINT_INFO_3 = points[2];
    CHECK(T::GetTribeScoreRank() == std::pair(ranks, order));
  }
  G::TRIBE_POINT_INFO_1 = G::TRIBE_POINT_INFO_2 = G::TRIBE_POINT_INFO_3 = 0;

  // Level 9 fits both rows, and the earlier one is taken.
  Load<VHTribeDataTable>({{.mIndex = 1, .mUserLv = {1, 9}}, {.mIndex = 2, .mUserLv = {9, 20}}});
  const VH_TRIBE_DATA* row = nullptr;
  avatar.mLevel = 9;
  CHECK(T::TRY_GET_MY_TRIBE_DATA(row));
  CHECK(row->mIndex == 1);
  avatar.mLevel = 21;
  CHECK_FALSE(T::TRY_GET_MY_TRIBE_DATA(row));
  // A miss sets the row to null, so the one found before can't be used by mistake.
  CHECK(row == nullptr);
}

TEST_CASE("elections follow the server's month") {
  engine::Clock& clock = engine::TheClock();
  const auto before = clock.UtcMilliseconds();
  clock.SetUtc(1'768'867'200'000);  // 2026-01-20
  // Both dates are already past on the 20th and still belong to January: nothing moves on to the
  // next election before the month ends.
  CHECK(T::REGIST_STATE_START() == engine::DateTime(2026, 1, 9, 20));
  CHECK(T::VOTE_END_END() == engine::DateTime(2026, 1, 15, 20, 59));
  clock.SetUtc(1'769'886'000'000);  // 2026-01-31 19:00, and 03:00 of the next day on the server
  CHECK(T::REGIST_VOTE_END() == engine::DateTime(2026, 2, 15, 20));
  // The clock is shared by the whole program. A failed CHECK does not end the case, so this line
  // is still reached.
  clock.SetUtc(before);
}
