/*
 * Checks the rules on guilds, countries, quests, monster names and chat channels against tiny
 * tables that hold just the rows a case needs. All cases but the country one run in RulesRig,
 * whose avatar they change before they ask the static helpers. The rules also read global state
 * such as G_WORLD_INFO, CurQuestIndex and COUNTRY_CODE, so the order of assignments within a case
 * matters. An expected text such as 12707_!S is the number of a string followed by a fixed ending.
 */
#include "client/VHApp/VHAppDef.h"
#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHUtils/VHContentUtils/VHChatUtil.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHNPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHQuestUtil.h"
#include "client/VHUtils/VHContentUtils/VHRegionUtil.h"
#include "engine/scene/Engine.h"
#include "engine/ui/Theme.h"
#include "tests/client/VHUtils/VHContentUtils/RulesRig.h"

using engine::Color;
using G = VH_GLOBAL_DATA;

TEST_CASE_FIXTURE(RulesRig, "guilds: grades, marks and the raid") {
  using U = VHGuildUtil;
  // Grade 0 shares its name and its 50 members with grade 5, so the size of a guild doesn't simply
  // rise with the number of its grade.
  const int grades[][3] = {
      {0, 12707, 50}, {1, 10088, 10}, {3, 12706, 30}, {4, 10090, 40}, {5, 12707, 50}};
  for (const auto& [grade, name, members] : grades) {
    CHECK(U::GetGuildGradeName(grade) == std::to_string(name) + "_!S");
    CHECK(U::GetGuildMemberMaxAmount(grade) == members);
  }
  // A mark colour is packed in decimal, three digits to a channel: 255'128'007 is red 255, green
  // 128 and blue 7, each divided by 255. In 1'001 nothing is left for red, so red is 0 and the
  // other two are 1.
  CHECK(U::GetGuildMarkColor(255'128'007) == Color{1, 128 / 255.f, 7 / 255.f});
  CHECK(U::GetGuildMarkColor(1'001) == Color{0, 1 / 255.f, 1 / 255.f});
  CHECK(U::GetGuildMarkBGColor(2) == Color{0.68f, 0.20f, 0.76f});
  CHECK(U::GetGuildMarkBGColor(0) == Color{});

  auto& world = G::G_WORLD_INFO;
  CHECK(U::GetMyGuildRaidInfo() == -1);  // without a guild, empty entries are nobody's
  avatar.mGuildName = "Cranes";
  CHECK(U::GetMyGuildRaidInfo() == -1);
  CHECK_FALSE(U::IS_OK_Participation_Zone601Type());
  world.mZone601TypePostGuildName[60] = "Cranes";
  // Entry 60 is found by the guild's name, and its state decides the answers. State 0 is neither
  // before nor after the start and allows taking part, state 1 is before and allows it, state 2 is
  // after and refuses. In state 1 GetMyGuildRaidInfo answers 2 and not the index, so there the 60
  // comes from GetMyBeforeStartGuildRaidInfo alone.
  const struct {
    int state, info, before, after;
    bool ok;
  } cases[] = {{0, 60, -1, -1, true}, {1, 2, 60, -1, true}, {2, 60, -1, 60, false}};
  for (const auto& [state, info, before, after, ok] : cases) {
    world.mZone601TypeState[60] = state;
    CHECK(U::GetMyGuildRaidInfo() == info);
    CHECK(U::GetMyBeforeStartGuildRaidInfo() == before);
    CHECK(U::GetMyAfterStartGuildRaidInfo() == after);
    CHECK(U::IS_OK_Participation_Zone601Type() == ok);
  }
  // State 1 was allowed in the loop, so the two refusals below come from the zone and from the
  // content row. With the loop's last state, 2, they would prove nothing.
  world.mZone601TypeState[60] = 1;
  Enter(601, VHEnum::E_ZONE_TYPE::RAID);
  CHECK_FALSE(U::IS_OK_Participation_Zone601Type());
  Enter(1, VHEnum::E_ZONE_TYPE::FIELD);
  // Leaving zone 601 lifts the first refusal; now the inactive row 75 is what forbids taking part.
  Load<VHContentDataTable>({{.mIndex = 75, .mActive = false}});
  CHECK_FALSE(U::IS_OK_Participation_Zone601Type());
}

TEST_CASE("worlds, pictures and help pages by country") {
  using U = VHRegionUtil;
  using Page = VHEnum::E_WEB_VEIW_TYPE;
  engine::Engine engine;
  // The first picture is shown for KR and the second for THAI. The null must be passed over.
  const std::vector<engine::Ref<engine::GameObject>> titles = {
      &engine::GameObject::Create("home"), &engine::GameObject::Create("abroad"), nullptr};
  VHAppDef::HOME_URL = "home", VHAppDef::TERMS_URL = "terms";
  VHAppDef::EN_HOME_URL = "en home", VHAppDef::EN_TERMS_URL = "en terms";
  CHECK(U::GET_COUNTRY_CODE(98) == 9);

  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::KR;
  U::SetCountryConditionImage(titles);
  CHECK(titles[0]->IsActive());
  CHECK_FALSE(titles[1]->IsActive());
  // World 10 is KR's and world 11 is THAI's, so the tens digit alone can't tell whose a world is.
  CHECK(U::IsMyRegionServer(10));
  CHECK_FALSE(U::IsMyRegionServer(11));
  CHECK_FALSE(U::IsMyRegionServer(0));
  CHECK(U::GET_WEB_VEIW_URL(Page::TERMS) == "terms");
  CHECK(U::GET_WEB_VEIW_URL(Page::HELP) == "home");

  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::THAI;
  U::SetCountryConditionImage(titles);
  CHECK_FALSE(titles[0]->IsActive());
  CHECK(titles[1]->IsActive());
  CHECK(U::IsMyRegionServer(11));
  CHECK(U::GET_WEB_VEIW_URL(Page::TERMS) == "en terms");

  VHCountry::COUNTRY_CODE = static_cast<E_COUNTRY_CODE>(9);
  CHECK(U::IsMyRegionServer(98));
  CHECK_FALSE(U::IsMyRegionServer(99));
  // The country and the addresses are statics that outlive this case, so they are cleared for the
  // cases that follow.
  VHCountry::COUNTRY_CODE = E_COUNTRY_CODE::NONE;
  VHAppDef::HOME_URL = VHAppDef::TERMS_URL = VHAppDef::EN_HOME_URL = VHAppDef::EN_TERMS_URL = "";
}

TEST_CASE_FIXTURE(RulesRig, "when the goal of a quest is reached") {
  // Sorts 1 and 5 compare the progress with solution[1]; 11 of 10 is not reached. Sort 2 wants
  // exactly solution[2] of item solution[1]: 4 of 3 fail, and so does a slot of 3 behind a slot of
  // 1. Wanting 0 of a missing item fails as well. Sort 3 wants item solution[0] in the bag. Sort 6
  // wants solution[1] there and solution[0] gone. Sort 8 is reached at progress 1, while 9 stays
  // unreached.
  const struct {
    int sort;
    std::array<int, 3> solution;
    int progress;
    std::vector<ITEM_FACTOR> bag;
    bool reached;
  } cases[] = {
      {1, {0, 10}, 10, {}, true},
      {5, {0, 10}, 11, {}, false},
      {2, {0, 5, 3}, 0, {{.mIndex = 5, .mDuplication = 3}}, true},
      {2, {0, 5, 3}, 0, {{.mIndex = 5, .mDuplication = 4}}, false},
      {2,
       {0, 5, 3},
       0,
       {{.mIndex = 5, .mDuplication = 1}, {.mIndex = 5, .mDuplication = 3}},
       false},
      {2, {0, 5, 0}, 0, {}, false},
      {3, {5}, 0, {{.mIndex = 5}}, true},
      {4, {0}, 0, {}, false},  // an empty slot holds nothing
      {6, {5, 6}, 0, {{.mIndex = 6}}, true},
      {6, {5, 6}, 0, {{.mIndex = 6}, {.mIndex = 5}}, false},
      {7, {}, 0, {}, false},
      {8, {}, 1, {}, true},
      {9, {}, 1, {}, false},
  };
  for (const auto& [sort, solution, progress, bag, reached] : cases) {
    CAPTURE(sort);
    avatar.mQuestInfo[4] = progress;
    // Without this, stacks from a longer bag would remain for the next case.
    avatar.mInventoryInfo = {};
    // Slots 0 to 6 stay empty, so a search that ended at the first empty slot would miss the
    // items.
    std::ranges::copy(bag, avatar.mInventoryInfo.begin() + 7);
    const VH_QUEST_DATA quest{.mSort = sort, .mSolution = {solution[0], solution[1], solution[2]}};
    CHECK(VHQuestUtil::CheckIfQuestIsCompleted(quest) == reached);
  }
}

TEST_CASE_FIXTURE(RulesRig, "a quest goes on with one NPC after the other") {
  using U = VHQuestUtil;
  // Both quests name the same three NPCs and differ only in their sort. Sort 8 goes from 11 to 12
  // and, once its goal is reached, to 13; sort 7 is itself a meeting, which only the end NPC
  // completes.
  Load<VHQuestDataTable>({
      {.mIndex = 1, .mSort = 8, .mStartNPCNumber = 11, .mKeyNPCNumber = 12, .mEndNPCNumber = 13},
      {.mIndex = 2, .mSort = 7, .mStartNPCNumber = 11, .mKeyNPCNumber = 12, .mEndNPCNumber = 13},
  });
  CHECK_FALSE(U::IsQuestNPC(11));
  G::CurQuestIndex = 1;
  CHECK(U::IsQuestNPC(11));
  CHECK_FALSE(U::IsQuestNPC(0));
  avatar.mQuestInfo[1] = 1;
  CHECK(U::IsQuestNPC(12));
  avatar.mQuestInfo[4] = 1;  // the goal is reached, which the state learns from here
  CHECK(G::GetCurQuestState() == VHEnum::E_QUEST_STATE::COMPLETE);
  CHECK(U::IsQuestNPC(13));
  CHECK_FALSE(U::CheckIfNPCMeetQuestIsCompleted(13));
  // The avatar's record still says started, yet sort 7 already wants NPC 13 and passes over NPC
  // 12.
  G::CurQuestIndex = 2;
  CHECK(U::IsQuestNPC(13));
  CHECK_FALSE(U::IsQuestNPC(12));
  CHECK(U::CheckIfNPCMeetQuestIsCompleted(13));
  CHECK_FALSE(U::CheckIfNPCMeetQuestIsCompleted(12));

  G::CurQuestIndex = 3;
  // The capture has to exist before the first call, because IsQuestNPC must stay silent about the
  // missing row 3 while CheckIfNPCMeetQuestIsCompleted logs it.
  engine::LogCapture log;
  CHECK_FALSE(U::IsQuestNPC(11));
  CHECK(log.Lines().empty());
  CHECK_FALSE(U::CheckIfNPCMeetQuestIsCompleted(13));
  CHECK(log.Contains("VHQuestUtil.CheckIfNPCMeetQuestIsCompleted> QuestData(3) not found!!"));
  G::CurQuestIndex = 0;
}

TEST_CASE_FIXTURE(RulesRig, "monsters: the colour of the name, guards, and names") {
  const Color grey{0.5f, 0.5f, 0.5f}, white, yellow{1, 0.92156863f, 0.015686275f},
      red = engine::theme::kDanger;
  // An equal level is yellow and a higher one red. Below that, white reaches five levels down for
  // players up to 112: at 100, level 95 is white and 94 grey. Above 112 the reach is shorter: one
  // level at 114, three at 118.
  const struct {
    int mine, other;
    Color color;
  } cases[] = {{100, 94, grey},   {100, 95, white},  {100, 98, white},  {100, 100, yellow},
               {100, 101, red},   {112, 107, white}, {114, 112, grey},  {114, 113, white},
               {118, 115, white}, {118, 114, grey},  {113, 113, yellow}};
  for (const auto& [mine, other, color] : cases) {
    CAPTURE(mine);
    CAPTURE(other);
    avatar.mLevel = mine;
    CHECK(VHMonsterUtil::GetMonsterNameColorByLevel(other) == color);
  }
  Load<VHMonsterDataTable>(
      {{.mIndex = 5, .mNameID = 700, .mType = VHEnum::E_MONSTER_TYPE::GUARD_SAPA}, {.mIndex = 6}});
  CHECK(VHMonsterUtil::IsGuardMonster(5));
  CHECK_FALSE(VHMonsterUtil::IsGuardMonster(6));
  CHECK_FALSE(VHMonsterUtil::IsGuardMonster(7));
  CHECK(VHMonsterUtil::GetMonsterName(VHMonsterDataTable::MonsterDataDic.Find(5)) == "700_!S");
  CHECK(VHMonsterUtil::GetMonsterName(nullptr).empty());
  CHECK(VHNPCUtil::GetNPCName(nullptr).empty());
}

TEST_CASE_FIXTURE(RulesRig, "the level that a channel wants") {
  // Every channel gets a different level, so a mix-up of columns shows. The values are laid out so
  // that channels 0 to 4 read normal, party, guild, whisper and tribe as 1 to 5.
  Load<VHChatDataTable>({{.mIndex = 2,
                          .mNormalChat = 1,
                          .mTradeChat = 9,
                          .mTribeChat = 5,
                          .mPartyChat = 2,
                          .mGuildChat = 3,
                          .mWisperChat = 4}});
  // The range runs past both ends: -1, 5 and 6 are expected to have no limit, which is 0. The
  // trade level 9 comes up for none of these channels. Row 0 doesn't exist and gives 0 too.
  for (int channel = -1; channel <= 6; ++channel) {
    const auto type = static_cast<VHEnum::E_CHAT_TYPE>(channel);
    CHECK(VHChatUtil::GetChatLimitLevel(2, type) == (channel < 5 ? channel + 1 : 0));
    CHECK(VHChatUtil::GetChatLimitLevel(0, type) == 0);
  }
}
