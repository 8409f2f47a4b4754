/*
 * Turns numbered events of a nine-floor tower into broadcasts, sounds and the marking of a leader.
 * VHTellOfTower drops events from outside the tower or for another tribe, then looks the number up
 * in kFloors, where each row holds one floor's numbers and sounds. Starts and Clears do more than
 * broadcast, because one floor has a leader whose name is kept in the shared state from its start
 * until it is cleared.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHTowerNotices.h"

#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHInfoBar/VHUIPCInfoBar.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

using State = VH_GLOBAL_DATA;

namespace {

struct Mark {
  int work = 0, sound = 0;
};
// Floors are told apart by these numbers alone, and the search runs through the whole table, so a
// number may stand in one place only.
struct Floor {
  int timeGoesOn;
  Mark starts, fails, clears, movesOn;
};
// Work 77 is the failure of floor 0 and plays sound 156. The last floor has no moving on: its
// empty mark holds 0, which cannot match because work of 0 or less is turned away first.
constexpr Floor kFloors[] = {
    {76, {75, 157}, {77, 156}, {78, 158}, {80, 161}},
    {82, {81, 162}, {83, 169}, {84, 163}, {85, 164}},
    {87, {86, 165}, {88, 169}, {89, 166}, {90, 167}},
    {92, {91, 168}, {93, 169}, {95, 170}, {96, 171}},
    {98, {97, 172}, {99, 173}, {100, 174}, {101, 175}},
    {103, {102, 176}, {104, 173}, {105, 177}, {106, 178}},
    {108, {107, 179}, {109, 173}, {110, 180}, {111, 181}},
    {113, {112, 182}, {114, 173}, {115, 183}, {116, 184}},
    {118, {117, 185}, {119, 173}, {120, 186}, {}},
};
// Counted from 0, so this is the fourth row, shown to players as floor 4.
constexpr int kLeadersFloor = 3;
constexpr int kLeaderFell = 94;  // ends that floor as its failure does

// Finds the leader by the name in the shared state; with no name, no game or no such player nearby
// it does nothing.
void ShowLeader(bool isLeader) {
  VHPlayerActor* leader = State::NT_1_LeaderName.empty() || !VHGame::Instance
                              ? nullptr
                              : VHGame::Instance->Objects.FindPlayerByName(State::NT_1_LeaderName);
  if (!leader) return;
  constexpr engine::Color kYellow{1, 0.92156863f, 0.015686275f, 1}, kWhite{1, 1, 1, 1};
  if (isLeader)
    leader->View.Effects.CreateNTLeaderEffect();
  else
    leader->View.Effects.DestroyNTLeaderEffect();
  if (VHUIPCInfoBar* bar = leader->View.InfoBar()) bar->SetNameColor(isLeader ? kYellow : kWhite);
}

void Starts(int floor, int tribe) {
  const std::string name = engine::Format(VHStringTable::Get(95125_str), floor + 1);
  if (VHUIGame::Instance && VHUIGame::Instance->HUD->MiniMapPanel)
    VHUIGame::Instance->HUD->MiniMapPanel->SetZoneName(
        engine::Format("{0} ({1})", VHStringTable::Get(20207_str), name));
  if (floor == kLeadersFloor) {
    // The name has to be stored before ShowLeader, which searches by it. Tribes count from 1 here,
    // so tribe 1 reads entry 0.
    State::SetNTLeaderName(ElementOr(State::G_WORLD_INFO.mZone094TypePostAvatarName, tribe - 1));
    ShowLeader(true);
  }
  VHMessenger<int>::Broadcast(VHMsgID::ZONE94_TYPE_FLOOR_START, floor);
}

void Clears(int floor) {
  constexpr int kCleared = 1;
  if (floor == kLeadersFloor) {
    // The reverse order of Starts: the marks come off while the name is still known, and then the
    // name is cleared.
    ShowLeader(false);
    State::InitNTLeaderInfo();
  }
  VHMessenger<int, int>::Broadcast(VHMsgID::ZONE94_TYPE_FLOOR_CLEAR, floor, kCleared);
}

}  // namespace

void VHTellOfTower(int work, int tribe) {
  constexpr int kPoints = 121, kFailed = 0;
  if (work <= 0 || !VHZoneUtil::IsZone94Type(VHZoneUtil::CurZoneType()) ||
      tribe != State::CUR_AVATAR().RealTribe())
    return;
  if (work == kPoints) {
    VHMessenger<>::Broadcast(VHMsgID::ZONE94_TYPE_8FLOOR_POINT);
    return VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::EXTRA_SOUND_188);
  }
  // 94 is handled as 93, so it gives the same broadcast and sound as that floor's failure.
  if (work == kLeaderFell) work = kFloors[kLeadersFloor].fails.work;
  for (int floor = 0; floor < std::ssize(kFloors); ++floor) {
    const auto& [timeGoesOn, starts, fails, clears, movesOn] = kFloors[floor];
    if (work == timeGoesOn) VHMessenger<>::Broadcast(VHMsgID::ZONE94_TYPE_REMAIN_TIME_REFRESH);
    if (work == starts.work) Starts(floor, tribe);
    if (work == fails.work)
      VHMessenger<int, int>::Broadcast(VHMsgID::ZONE94_TYPE_FLOOR_FAIL, floor, kFailed);
    if (work == clears.work) Clears(floor);
    if (work == movesOn.work) VHMessenger<int>::Broadcast(VHMsgID::ZONE94_TYPE_MOVE_NEXT, floor);
    for (const Mark& mark : {starts, fails, clears, movesOn})
      if (mark.work == work) VHSoundManager::PLAY_EXTRA_SOUND(mark.sound);
  }
}
