/*
 * Checks how the server's reports about wars reach the player, first as events and chat lines and
 * then on the panels, dialogs and buttons that show them. WarRig listens to the messenger beside
 * the real notices and writes down what it hears in order. The tests set values in the shared
 * world record, then send a report or broadcast, since the widgets take up changes at such a
 * signal or as frames pass. The avatar's level, tribe and zone decide what is told and which part
 * of the record is looked at.
 */
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBattleDlg.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHWorldNotices.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHUIDungeonInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHUIDungeonPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

using enum VHEnum::E_ZONE_TYPE;
using M = VHMsgID;
using State = VH_GLOBAL_DATA;

namespace {

struct WarRig : KeysRig, VHListener {
  // A reference to the global record and not a copy: what a test writes here is what the notices
  // and panels read.
  G_WORLD_INFO& world = State::G_WORLD_INFO;
  VHWorldNotices notices;
  std::string heard;  // events by their number, and the lines of the chat

  WarRig() {
    using War = VHEnum::E_ZONE_WAR_TYPE;
    // The level ranges pick the avatar's part of a war: level 20 falls into the first range of
    // zone 49, level 55 into the second, and level 5 into none.
    rules.Load<VHWarZoneDataTable>(
        {{.mIndex = 1, .mZoneNumber = 49, .mUserLv = {10, 50}, .mCondition = 20},
         {.mIndex = 31, .mZoneNumber = 50, .mUserLv = {51, 60}},  // beyond the world's record
         {.mIndex = 2, .mZoneNumber = 160, .mZoneWarType = War::TOTAL, .mUserLv = {10, 70}},
         {.mIndex = 3,
          .mZoneNumber = 801,
          .mZoneWarType = War::WORLD_TOTAL,
          .mUserLv = {113, 145}}});
    std::vector<VH_BROADCAST_MSG_DATA> rows;
    // Each text repeats its own number, so "1000:60" in the notes means message 1000 filled with
    // 60.
    for (const int id : {1000, 1001, 1002, 1011, 1033, 1112}) {
      rows.push_back({.mIndex = id, .mShowChat = true, .mMessageIndex = id});
      VHStringTable::Set(id, std::to_string(id) + ":{0}");
    }
    rules.Load<VHBroadcastMsgTable>(rows);
    rules.avatar.mLevel = 20;
    Hear(VHMsnLRT::ADD_LISTENER);
    notices.RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
  }
  ~WarRig() {
    // The messenger holds this object's address, so both must be taken off the lists before the
    // rig is gone.
    notices.RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER);
    Hear(VHMsnLRT::REMOVE_LISTENER);
  }

  void Note(const std::string& what) { heard += (heard.empty() ? "" : " ") + what; }
  // The number is part of the function, as a message doesn't say which one it is. Each
  // registration below gets its own version.
  template <int id>
  void On() {
    Note(std::to_string(id));
  }
  template <int id>
  void OnOne(int a) {
    Note(std::to_string(id) + "(" + std::to_string(a) + ")");
  }
  template <int id>
  void OnTwo(int a, int b) {
    Note(std::to_string(id) + "(" + std::to_string(a) + "," + std::to_string(b) + ")");
  }
  void OnChat(int, std::string, std::string text) { Note(text); }

  // Adding and removing run through the same lines, so whatever was added is also removed.
  void Hear(VHMsnLRT val) {
    VHMessenger<int, std::string, std::string>::RegisterListener(val, M::R_CHAT_INFO,
                                                                 {this, &WarRig::OnChat});
    VHMessenger<int>::RegisterListener(val, M::ZONE49_TYPE_OPEN_COUNTING,
                                       {this, &WarRig::OnOne<57>});
    VHMessenger<int>::RegisterListener(val, M::ZONE49_TYPE_START, {this, &WarRig::OnOne<58>});
    VHMessenger<>::RegisterListener(val, M::ZONE49_TYPE_START_UI_UPDATE, {this, &WarRig::On<59>});
    VHMessenger<int>::RegisterListener(val, M::ZONE38_TYPE_OPEN_COUNT, {this, &WarRig::OnOne<96>});
    VHMessenger<>::RegisterListener(val, M::ZONE38_TYPE_STATE_UPDATE, {this, &WarRig::On<97>});
    VHMessenger<int, int>::RegisterListener(val, M::ZONE91_TYPE_ENDTIME_UPDATE,
                                            {this, &WarRig::OnTwo<89>});
    VHMessenger<int>::RegisterListener(val, M::ZONE94_TYPE_FLOOR_START,
                                       {this, &WarRig::OnOne<119>});
    VHMessenger<int, int>::RegisterListener(val, M::ZONE94_TYPE_FLOOR_FAIL,
                                            {this, &WarRig::OnTwo<120>});
    VHMessenger<int>::RegisterListener(val, M::ZONE481_TYPE_OPEN_COUNTING,
                                       {this, &WarRig::OnOne<123>});
  }
  std::string Report(int work, int index, int value) {
    // Cleared first, so the result belongs to this one report.
    heard.clear();
    notices.R_WORLD_INFO(work, index, value);
    return heard;
  }
};

bool IsShown(const engine::Ref<VHUIButton>& button) {
  return button->Owner().IsActiveSelf();
}

}  // namespace

TEST_CASE_FIXTURE(WarRig, "each report is told to those whom it concerns") {
  world.mZone091TypeRemainTime = 77;
  world.mZone094TypePostAvatarName[kTribe - 1] = "Ann";
  // A report is told by level, tribe or zone. At level 20 the count for range 0 gives a chat line
  // and an event, while range 1 gives nothing. A start in range 4 still sends its events, but
  // without the chat line. Report 31 sends its events at level 69 too, and its chat line from 70.
  // Report 77 is silent twice: once for another tribe's index and once outside the tower.
  const struct {
    int level;
    VHEnum::E_ZONE_TYPE zone;
    int work, index, value;
    const char* heard;
  } cases[] = {
      {20, FIELD, 1, 0, 60, "1000:60 57(60)"},
      {20, FIELD, 1, 0, 5, "1001:5 57(5)"},
      {20, FIELD, 1, 1, 5, ""},
      {5, FIELD, 1, 0, 60, ""},
      {20, FIELD, 3, 0, 0, "58(0) 1011: 59"},
      {20, FIELD, 3, 4, 0, "58(4) 59"},
      {69, FIELD, 31, 0, 3, "96(3) 97"},
      {70, FIELD, 31, 0, 3, "1002:3 96(3) 97"},
      {120, FIELD, 71, kTribe - 1, 0, "1033:0"},
      {120, FIELD, 71, 0, 0, ""},
      {120, TOP_9, 91, kTribe - 1, 0, "119(3)"},
      {120, TOP_9, 94, kTribe - 1, 0, "120(3,0)"},
      {120, TOP_9, 77, 0, 0, ""},
      {120, FIELD, 77, kTribe - 1, 0, ""},
      {20, FIELD, 187, 1, 5, "89(1,77)"},
      {20, FIELD, 327, 0, 1, ""},
      {20, FIELD, 327, 1, 9, "123(1)"},
      {20, FIELD, 404, 0, 1, ""},
      {20, FIELD, 2, 0, 0, ""},
      {20, FIELD, 409, 0, 0, ""},
  };
  for (const auto& [level, zone, work, index, value, expected] : cases) {
    CAPTURE(work);
    rules.avatar.mLevel = level;
    // The zone is set anew for each case, because it decides whether the tower's reports are
    // heard.
    rules.Enter(1, zone);
    CHECK(Report(work, index, value) == expected);
  }
  // By the end of the table, the name from the world record has been taken over as the leader's.
  CHECK(State::NT_1_LeaderName == "Ann");
  // The last case left the avatar in the field. Report 95 clears the name in the tower, for the
  // avatar's own tribe.
  rules.Enter(1, TOP_9);
  Report(95, kTribe - 1, 0);
  CHECK(State::NT_1_LeaderName.empty());
}

TEST_CASE_FIXTURE(WarRig, "a war's button shows while it is open, and tells why one can't go") {
  auto& panel = Make<VHUIDungeonPanel>("hud_dungeon_panel");
  panel.Initialize();
  CHECK(!IsShown(panel._ZONE49_TYPE_Btn));
  // Writing the state alone doesn't show the button. The panel looks again when the report comes.
  world.mZone049TypeState[0] = 2;
  Report(1, 0, 5);
  CHECK(IsShown(panel._ZONE49_TYPE_Btn));

  VHStringTable::Set(12364, "full");
  const auto tap = [&] {
    panel._ZONE49_TYPE_Btn->onClick();
    return Sent<2>(VHRequestID::T_ZONE_1);
  };
  CHECK(tap() == "");  // there is no room for anybody
  // There is one place now, but an avatar without life can't go either. The request goes out once
  // both conditions are met.
  world.mZone049TypeMaxPerson[0] = {0, 1, 0};
  me->AvatarInfo.mLifeInfo[1] = 0;
  CHECK(tap() == "");
  me->AvatarInfo.mLifeInfo[1] = 1;
  CHECK(tap() == "1 0");

  Report(7, 4, 1);  // another one ends
  CHECK(IsShown(panel._ZONE49_TYPE_Btn));
  // The record isn't changed by the test here, so the report for range 0 has to be enough to hide
  // the button.
  Report(7, 0, 1);
  CHECK(!IsShown(panel._ZONE49_TYPE_Btn));

  // Level 55 belongs to the row with index 31. The button must stay hidden and send nothing
  // instead of reading past the record.
  rules.avatar.mLevel = 55;  // its war has no place in the world's record
  VHMessenger<>::Broadcast(M::UI_REWARD_DUNGEON_REFRESH);
  CHECK(!IsShown(panel._ZONE49_TYPE_Btn));
  CHECK(tap() == "");
  // Inside the war's own zone the whole panel goes away when the game starts.
  rules.Enter(49, TRIBE_WAR);
  panel.OnStartGame();
  CHECK(!panel.Owner().IsActiveSelf());
  // There is nothing to check afterwards: the message just has to be taken without harm while the
  // panel is hidden.
  VHMessenger<int, int>::Broadcast(M::ZONE49_TYPE_OCCUPATION_START, 30, 9);
}

TEST_CASE_FIXTURE(WarRig, "a guild goes to the stage of its own raid") {
  // The guild is found by its name, which stands at place 120 of the record. The button's request
  // then leads to the stage for that place, "25 3".
  rules.avatar.mGuildName = world.mZone601TypePostGuildName[120] = "Cranes";
  world.mZone601TypeState[120] = 1;
  auto& panel = Make<VHUIDungeonPanel>("hud_dungeon_panel");
  panel.Initialize();
  CHECK(IsShown(panel._ZONE601_TYPE_Btn));
  panel._ZONE601_TYPE_Btn->onClick();
  CHECK(Sent<2>(VHRequestID::T_ZONE_1) == "25 3");
  // State 1 showed the button, and with state 2 the report takes it away.
  world.mZone601TypeState[120] = 2;
  Report(403, 120, 0);
  CHECK(!IsShown(panel._ZONE601_TYPE_Btn));
}

TEST_CASE_FIXTURE(WarRig, "the field's event stays for three minutes after its end") {
  auto& panel = Make<VHUIDungeonPanel>("hud_dungeon_panel");
  panel.Initialize();
  const auto tell = [](bool alive) {
    VHMessenger<bool>::Broadcast(M::ZONE_EVENT_MONSTER_ALIVE, alive);
  };
  tell(true);
  tell(false);
  engine.Frame(170);
  // The monster is back 170 seconds after its end. Another 20 seconds pass the first three
  // minutes, so that countdown must have been dropped.
  tell(true);
  engine.Frame(20);
  CHECK(IsShown(panel._EVENT_TYPE_Btn));
  // The count starts again from this second end: still shown after 170 seconds, gone after 181.
  tell(false);
  engine.Frame(170);
  CHECK(IsShown(panel._EVENT_TYPE_Btn));
  engine.Frame(11);
  CHECK(!IsShown(panel._EVENT_TYPE_Btn));
}

TEST_CASE_FIXTURE(WarRig, "a war's panel counts what each tribe needs, and tells the end once") {
  world.mZone049TypeState[0] = 2;
  world.mZone049TypePoint[0] = {100, 0, 1200};
  auto& war = Make<VHUIWarZone49TypeUI>("war_ui_zone49");
  // The label shows what is still missing: 1200 less the 100 already gained.
  CHECK(war._ScorePanel->_JeongPaRemainTime->Get() == "1100 s");
  CHECK(!war._RemainTimeRoot->IsActiveSelf());
  // Minutes are not cut to two digits or turned into hours: 6000 seconds are 100:00. At 0 the
  // label is empty instead of showing 00:00.
  for (const auto& [seconds, text] : {std::pair{5999, "99:59"}, {6000, "100:00"}, {0, ""}}) {
    war.SetRemainTime(seconds);
    CHECK(war._RemainTimeLabel->Get() == text);
  }
  war.SetResult(kTribe);
  CHECK(war._ResultPage->IsActiveSelf());
  CHECK(war._WinImage->IsActiveSelf());
  CHECK(war._TribeBG[kTribe - 1]->IsActiveSelf());
  // A second result is ignored while the first is on show. Otherwise another tribe's victory would
  // replace the avatar's own.
  war.SetResult(kTribe + 1);
  CHECK(war._WinImage->IsActiveSelf());
  engine.Frame(3.1);
  CHECK(!war._ResultPage->IsActiveSelf());

  auto& total = Make<VHUIWarZone160TypeUI>("war_ui_zone160");
  // At level 20 the avatar is in the first band. An update for band 1, or for -1, must not bring
  // these 9 points onto the panel.
  world.mZone160TypePoint[1] = {9, 9, 9};
  total.ScoreUpdate(1, 0);  // another band
  total.ScoreUpdate(-1, 0);
  CHECK(total._ScorePanel->_SaPaRemainTime->Get() != "9 points");
}

TEST_CASE_FIXTURE(WarRig, "an arena tells its own fight to fighters and watchers") {
  // Zone 453 is the third arena counted from 451, which is why its fight stands at index 2 of the
  // record.
  rules.Enter(453, MOOTO);
  VHStringTable::Set(97102, "{0}={1}");
  VHStringTable::Set(97109, "one");
  world.mZone451TypePlayerInfo_1[2] = {kMe, kMe};
  world.mZone451TypePlayerInfo_2[2] = {105, 5};
  world.mZone451TypePoint[2] = {3, 1};
  Other(5, Someone({5, 0, 5}));
  auto& arena = Make<VHUIWarZone451TypeUI>("war_ui_zone451");
  // The way out appears after five seconds and not at once.
  CHECK(!arena._ExitBtn->Owner().IsActiveSelf());
  engine.Frame(5.1);
  CHECK(arena._ExitBtn->Owner().IsActiveSelf());
  arena._ExitBtn->onClick();
  CHECK(Sent<2>(VHRequestID::T_ZONE_1) == "12 6");
  // The start of another arena's fight must not end the waiting here.
  arena.Zone451Start(1);
  CHECK(arena._WaitingObject->IsActiveSelf());
  arena.Zone451Start(2);
  CHECK(!arena._WaitingObject->IsActiveSelf());
  CHECK(arena._Player_1_ScoreLabel->Get() == "one=3");
  // The first number is the arena and the second the winner. The avatar is player 1, so 1 is a
  // victory and 2 a defeat.
  arena.SetResult(2, 1);
  CHECK(arena._WinImage->IsActiveSelf());
  arena.SetResult(2, 2);
  CHECK(arena._FailImage->IsActiveSelf());
}

TEST_CASE_FIXTURE(WarRig, "a guarded stone shows its life, rounded up") {
  rules.Enter(482, TRIBE_WAR);
  VHStringTable::Set(13353, "Stone");
  auto& war = Make<VHUIWarZone481TypeUI>("war_ui_zone481");
  VHMonsterActor& stone = Monster(0, {});
  stone.MonsterInfo.mIndex = 1518;
  // 1 of 1000 is 0.1 percent, shown as 1%, so a stone that still stands is never given as 0%.
  stone.MonsterInfo.mLifeInfo = {1000, 1};
  // The life is looked up from time to time, so a second has to pass before the label follows.
  engine.Frame(1.1);
  CHECK(war._SaSuckStoneLabel->Get() == "Stone:1%");
  CHECK(war._JeongSuckStoneLabel->Get().empty());
  // A fallen stone leaves an empty label, the same as one that isn't there.
  stone.MonsterInfo.mLifeInfo[1] = 0;
  engine.Frame(3.1);
  CHECK(war._SaSuckStoneLabel->Get().empty());
}

TEST_CASE_FIXTURE(WarRig, "a dungeon's time turns red, and the tower names its floors") {
  for (const auto& [id, text] : {std::pair{95125, "F{0}"},
                                 {95134, "last"},
                                 {95126, "first"},
                                 {95120, "lord"},
                                 {95112, "gate"},
                                 {95121, "won {0}"}})
    VHStringTable::Set(id, text);
  auto& panel = Make<VHUIDungeonInfoPanel>("hud_dungeon_info");
  panel.Initialize();
  const auto time = [&](int seconds) {
    // 3725 seconds are 1 hour, 2 minutes and 5 seconds, and the hour is dropped: 02:05. The red
    // begins below 300 seconds, so 05:00 itself keeps its colour.
    VHMessenger<int, int>::Broadcast(M::UI_SENG_SA_DONG_TIME, 9999, seconds);
    return panel._LeftTimeTxt->Get() + (panel._LeftTimeTxt->color != engine::Color() ? " red" : "");
  };
  CHECK(time(3725) == "02:05");
  CHECK(time(300) == "05:00");
  CHECK(time(299) == "04:59 red");

  // 7 is the last part of floor 9 and 8 the first part of floor 10, so the title changes floor
  // between these two numbers.
  VHMessenger<int>::Broadcast(M::ZONE94_TYPE_MOVE_NEXT, 7);
  CHECK(panel._9TowerinfoTitle->Get() == "F9 - last");
  CHECK(panel._9TowerinfoTxt->Get() == "lord");
  VHMessenger<int>::Broadcast(M::ZONE94_TYPE_MOVE_NEXT, 8);
  CHECK(panel._9TowerinfoTitle->Get() == "F10 - first");
  CHECK(panel._9TowerinfoTxt->Get() == "gate");
  VHMessenger<int, int>::Broadcast(M::ZONE94_TYPE_FLOOR_CLEAR, 0, 1);
  CHECK(panel._9TowerNoticeTxt->Get() == "won 1");
  // The notice goes away by itself after about three seconds.
  engine.Frame(3.1);
  CHECK(!panel._9TowerNoticeObj->IsActiveSelf());
}

TEST_CASE_FIXTURE(WarRig, "the schedule tells the next start, or that a war is on") {
  VHStringTable::Set(98530, "{0}:{1}");
  // A hidden label counts as empty, so an old text left in it doesn't pass for one on show.
  const auto shown = [](const engine::Ref<engine::Text>& label) {
    return label->Owner().IsActiveSelf() ? label->Get() : "";
  };
  world.mZone049TypeState[0] = 2;
  world.mZone160TypeState[0] = 2;
  auto& dialog = Make<VHUIBattleDlg>("battle");
  CHECK(shown(dialog._Zone49NextTimeLabel) == "95006_!S");
  CHECK(shown(dialog._Zone160NextTimeLabel) == "95006_!S");  // open as its button is
  CHECK(shown(dialog._Zone38OccupyTribe).empty());
  CHECK(!dialog._Zone49CantPartipate->Owner().IsActiveSelf());
  // Level 20 is below the 113 that zone 801 asks for, while it fits zone 49.
  CHECK(dialog._Zone801CantPartipate->Owner().IsActiveSelf());
  rules.avatar.mLevel = 5;
  // The dialog takes up the new level at this message. At level 5 the player can't take part, so
  // the time is hidden although the war is still on.
  VHMessenger<>::Broadcast(M::ZONE49_TYPE_START_UI_UPDATE);
  CHECK(dialog._Zone49CantPartipate->Owner().IsActiveSelf());
  CHECK(shown(dialog._Zone49NextTimeLabel).empty());
}
