/*
 * Checks the static game state in VH_GLOBAL_DATA: what a reset clears, how setters treat numbers
 * out of range, which changes are broadcast through VHMessenger, and how the current quest, quest
 * items and event rankings are worked out. The state outlives a test case, so the cases end with
 * Initialize to hand a reset state to the next one; the first calls it midway, because the reset
 * is its subject. Preferences are a second store that outlives a case.
 */
#include <doctest/doctest.h>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/services/Preferences.h"
#include "tests/client/VHDataTable/Tables.h"

using State = VH_GLOBAL_DATA;

TEST_CASE("A reset forgets the account and keeps what belongs to the device") {
  State::SetLoginInfo(VHEnum::E_LOGIN_TYPE::GOOGLE, "me", "secret", "social", "mail");
  State::CurLoginServerIP = "10.0.0.1";
  State::G_AVATAR_INFO[3].mAvatarName = "Hero";
  // The slot is clamped: 12 is kept as 8, and the -3 further down as 0.
  State::SetCurrAvatarSlotIndex(12);
  CHECK(State::CurAvatarIndex() == 8);
  CHECK(State::GetSavedAvatarSlotIndex() == 8);
  State::SetCurrAvatarSlotIndex(-3);
  // The slot is saved under the account name plus _AVATAR_SLOT, so the login info has to be set
  // first. The default of 5 differs from the expected 0, so a missing key can't pass for a saved
  // one.
  CHECK(engine::ThePreferences().GetInt("me_AVATAR_SLOT", 5) == 0);
  CHECK(State::HasAvatarInfo(3));
  CHECK_FALSE(State::HasAvatarInfo(9));
  CHECK_FALSE(State::HasAvatarInfo(-1));

  // The stored 200 comes out of the reset as 150, so the preference isn't taken over as it stands.
  engine::ThePreferences().SetInt("GM_SPEED", 200);
  State::Initialize();
  CHECK(State::GM_SPEED == 150);
  CHECK_FALSE(State::HasAnyAvatarInfo());
  CHECK(State::PLAYER_LIMIT_NUM == 100);
  CHECK((State::USER_ID.empty() && State::USER_PWD.empty()));
  CHECK(State::SOCIAL_ID == "social");
  CHECK(State::CurLoginServerIP == "10.0.0.1");
  engine::ThePreferences().DeleteKey("GM_SPEED");
}

TEST_CASE("Setters ignore or refuse what isn't there") {
  auto& avatar = State::CUR_AVATAR();
  State::SetCurAvatarPotionStat(7, 10);
  State::SetCurAvatarPotionStat(6, 11);
  CHECK(avatar.mElementDefensePotion == 11);
  // Each pair breaks one bound: an entry below 0, an entry past 199, a socket past 5. The last has
  // a valid entry, so entry 3 still being empty shows that the socket is checked before anything
  // is written.
  for (const auto& [entry, socket] : {std::pair(-1, 0), {200, 0}, {3, 6}}) {
    State::SetCurAvatarWeaponCollectionInfo(entry, 12, socket);
  }
  CHECK(avatar.mWeaponCollection[3].mIndex == 0);
  State::SetCurAvatarWeaponCollectionInfo(3, 12, 5);
  CHECK(avatar.mWeaponCollection[3].mSocket[5] == 1);
  // Unlike the setters above, these two throw on a bad index.
  CHECK_THROWS(State::SetCurAvatarStoreInfo(200, {}));
  CHECK_THROWS(State::SetFriendInfo(-1, ""));
  State::Initialize();
}

namespace {
struct Counter : VHListener {
  int boss = 0, marks = 0;
  Counter() {
    VHMessenger<bool>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::ZONE_EVENT_MONSTER_ALIVE,
                                        {this, &Counter::OnBoss});
    VHMessenger<>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::UPDATE_NEW_MARKS,
                                    {this, &Counter::OnMarks});
  }
  void OnBoss(bool) { ++boss; }
  void OnMarks() { ++marks; }
};
}  // namespace

TEST_CASE("The event boss is announced when it changes, the mail count every time") {
  Counter counter;
  State::SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(true);
  State::SetCUR_ZONE_FIELD_EVENTBOSS_ALIVE(true);
  // The repeated true is silent, so the count of 2 comes from the first call and from the change
  // that entering a zone brings.
  State::SetCurZoneInfo(3, "10.0.0.1", 1, VH_ZONE_DATA());
  CHECK(counter.boss == 2);
  // Sets the number it already has, and the marks are announced all the same.
  State::SetMailCount(State::MailCount());
  CHECK(counter.marks == 1);
  State::Initialize();
}

TEST_CASE("The current quest follows progress, state and level") {
  using enum VHEnum::E_QUEST_STATE;
  Tables tables;
  tables.Put(VHQuestDataTable::File,
             {{.mIndex = 70, .mCategory = 2, .mStep = 7, .mLevel = 5, .mNextIndex = 80},
              {.mIndex = 80, .mCategory = 2, .mStep = 8, .mLevel = 12, .mNextIndex = 90},
              {.mIndex = 90, .mCategory = 2, .mStep = 9, .mLevel = 1}});  // ends the chain
  VHQuestDataTable::Setup();
  auto& avatar = State::CUR_AVATAR();
  avatar.mTribe[0] = 2;
  // With progress 7 and state 1, quest 70 is running. With state 0 that step is done and
  // mNextIndex leads to 80, which needs level 12: level 12 makes it READY, level 10 gives quest 0
  // but still reports the 12. Progress 8 leads to 90, which has no successor, and progress 20
  // matches no step; level 99 rules out the level as the reason.
  struct {
    int progress, state, level;
    int quest, need_level;
    VHEnum::E_QUEST_STATE quest_state;
  } const cases[] = {
      {7, 1, 1, 70, 5, ACCEPT}, {7, 0, 12, 80, 12, READY}, {7, 0, 10, 0, 12, NONE},
      {8, 0, 99, 0, 0, NONE},   {20, 0, 99, 0, 0, NONE},
  };
  for (const auto& c : cases) {
    avatar.mQuestInfo = {c.progress, c.state};
    avatar.mLevel = c.level;
    State::ResetCurQuestInfo();
    CHECK(State::CurQuestIndex == c.quest);
    CHECK(State::CurQuestNeedLevel == c.need_level);
    CHECK(State::GetCurQuestState() == c.quest_state);
  }
  State::Initialize();
}

TEST_CASE("Only the first slot with a quest item counts") {
  VH_QUEST_DATA quest;
  quest.mSort = 2;
  quest.mSolution[1] = 50;
  quest.mSolution[2] = 5;
  auto& bag = State::CUR_AVATAR().mInventoryInfo;
  CHECK_FALSE(State::HasQuestItem(quest));
  // Slot 4 comes first and holds 3 of the 5 pieces wanted, so sort 2 fails although slot 20 holds
  // 9.
  bag[4].mIndex = bag[20].mIndex = 50;
  bag[4].mDuplication = 3;
  bag[20].mDuplication = 9;
  CHECK_FALSE(State::HasQuestItem(quest));
  quest.mSort = 6;
  CHECK(State::HasQuestItem(quest));
  State::Initialize();
}

TEST_CASE("Event rankings are kept by zone, as long as their shortest list") {
  const std::string names[] = {"a", "b", "c"};
  const int levels[] = {1, 2, 3}, points[] = {10, 20};
  State::CUR_ZONE_NUMBER = 7;
  // The list is filed under CUR_ZONE_NUMBER, so that is set first. A row needs a name, a level and
  // points; with only two points the third name is dropped.
  State::SetGlobalEventRank(names, levels, points);
  CHECK(State::GetGlobalEventRank(7).size() == 2);
  CHECK(State::GetGlobalEventRank(8).empty());
  State::ClearGlobalEventRank();
  State::Initialize();
}
