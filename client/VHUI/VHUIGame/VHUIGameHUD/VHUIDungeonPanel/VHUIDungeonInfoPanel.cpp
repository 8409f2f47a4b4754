/*
 * Shows the countdown of a timed zone, short notices that hide themselves, and a sheet with a
 * tower floor and its mission. Initialize hides the parts and resets the texts, then OnStartGame
 * turns on those that suit the current zone. After that the message handlers drive it: times go to
 * ShowTime, floor events to ShowFloor or Notify. Notices run as tasks that wait and then hide
 * their object, so the handlers return without waiting for them.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHUIDungeonInfoPanel.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"
#include "engine/ui/Theme.h"

COMPONENT(VHUIDungeonInfoPanel);

using engine::Format;
using P = VHUIDungeonInfoPanel;
using State = VH_GLOBAL_DATA;

// Of each floor.
static constexpr int kFloors = 9;
// Runs in step with kNames: the same index, counted from 0, gives the mission and the name of one
// floor. A list that is too short still compiles, with 0 in the places left over.
static constexpr int kMissions[kFloors] = {95112_str, 95113_str, 95114_str, 95115_str, 95116_str,
                                           95117_str, 95118_str, 95119_str, 95120_str};
static constexpr int kNames[kFloors] = {95126_str, 95127_str, 95128_str, 95129_str, 95130_str,
                                        95131_str, 95132_str, 95133_str, 95134_str};

// Floors are counted from 0 in the code and from 1 on the screen, so floor 0 fills the format with
// 1.
static std::string OfFloor(int format, int floor) {
  return Format(VHStringTable::Get(format), floor + 1);
}

void VHUIDungeonInfoPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_LeftTimeObj));
  f(FIELD(_LeftTimeTxt));
  f(FIELD(_9TowerNoticeObj));
  f(FIELD(_9TowerNoticeTxt));
  f(FIELD(_9TowerInfoObj));
  f(FIELD(_9TowerInfoTribeImg), 3);
  f(FIELD(_9TowerinfoTitle));
  f(FIELD(_9TowerinfoTxt));
  f(FIELD(_9TowerInfoBtn));
  f(FIELD(_9TowerInfoCloseBtn));
  f(FIELD(_SuradoNoticeObj));
}

void VHUIDungeonInfoPanel::OnCreated() {
  _9TowerInfoBtn->onClick = [this] { _9TowerInfoObj->SetActive(true); };
  _9TowerInfoCloseBtn->onClick = [this] { _9TowerInfoObj->SetActive(false); };
}

// The same list serves for adding and for removing, as val says, so a listener added here is also
// taken away.
void VHUIDungeonInfoPanel::RegisterMsgListeners(VHMsnLRT val) {
  using M = VHMsgID;
  VHMessenger<int, int>::RegisterListener(val, M::UI_SENG_SA_DONG_TIME,
                                          {this, &P::UI_SENG_SA_DONG_TIME});
  VHMessenger<>::RegisterListener(val, M::ZONE94_TYPE_REMAIN_TIME_REFRESH,
                                  {this, &P::UI_9TOWNER_TIME});
  VHMessenger<int>::RegisterListener(val, M::ZONE94_TYPE_FLOOR_START,
                                     {this, &P::UI_9TOWNER_FloorMission});
  VHMessenger<int, int>::RegisterListener(val, M::ZONE94_TYPE_FLOOR_FAIL,
                                          {this, &P::UI_9TOWNER_ClearFail});
  VHMessenger<int, int>::RegisterListener(val, M::ZONE94_TYPE_FLOOR_CLEAR,
                                          {this, &P::UI_9TOWNER_ClearFail});
  VHMessenger<int>::RegisterListener(val, M::ZONE94_TYPE_MOVE_NEXT, {this, &P::UI_9TOWNER_Move});
  VHMessenger<>::RegisterListener(val, M::ZONE94_TYPE_8FLOOR_POINT,
                                  {this, &P::UI_9TOWNER_8FloorPoint});
  VHMessenger<>::RegisterListener(val, M::ZONE401_ENTER, {this, &P::UI_ZONE401_ENTER});
}

void VHUIDungeonInfoPanel::Initialize() {
  for (const auto& part : {_LeftTimeObj, _9TowerNoticeObj, _9TowerInfoObj, _SuradoNoticeObj})
    part->SetActive(false);
  _9TowerInfoBtn->Owner().SetActive(false);
  ShowTime(0);
  const int tribe = State::CUR_AVATAR().RealTribe();
  // Tribes count from 1 and the images from 0: tribe 2 shows image 1 and hides the others.
  for (int i = 0; i < std::ssize(_9TowerInfoTribeImg); ++i)
    _9TowerInfoTribeImg[i]->SetActive(i == tribe - 1);
  ShowFloor(0, 0);
}

void VHUIDungeonInfoPanel::OnStartGame() {
  constexpr int kIsleOfWaves = 401;
  const VH_ZONE_DATA* current = State::CUR_ZONE_DATA;
  const VH_ZONE_DATA* zone = nullptr;
  if (!current || !VHZoneDataTable::TRY_GET_ZONE_DATA(current->mIndex, zone)) return;
  const bool isTower = VHZoneUtil::IsZone94Type(zone->mZoneType);
  const bool isTimed =
      isTower || VHZoneUtil::IsSengSaDong(zone->mIndex) || zone->mIndex == kIsleOfWaves;
  // Set either way, so the clock also goes off again in a zone without a time limit.
  _LeftTimeObj->SetActive(isTimed);
  if (!isTower) return;
  _9TowerInfoBtn->Owner().SetActive(true);
  StartTask(StartDelayMsg());
}

// ---- Time

void VHUIDungeonInfoPanel::ShowTime(int seconds) {
  constexpr int kRedTime = 300, kHour = 3600;
  // Whole hours are cut off before the clock gets the number: 3725 seconds become 125. The colour
  // below still goes by the full number, so 3725 isn't shown as danger, while 299 is and 300
  // isn't.
  _LeftTimeTxt->Set(VHWarTexts::Clock(seconds % kHour));
  _LeftTimeTxt->color = seconds < kRedTime ? engine::theme::kDanger : engine::Color();
}

void VHUIDungeonInfoPanel::UI_SENG_SA_DONG_TIME(int max, int remaining) {
  // The first report carries the full time and announces the start; zero or less announces the
  // end. Reports in between just move the clock.
  if (remaining >= max)
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(95108_str));
  else if (remaining <= 0)
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(95109_str));
  ShowTime(remaining);
}

void VHUIDungeonInfoPanel::UI_9TOWNER_TIME() {
  // The times are kept per tribe, from 0, hence the tribe less one.
  ShowTime(VHWorldNumber(State::G_WORLD_INFO.mZone094TypeRemainTime,
                         State::CUR_AVATAR().RealTribe() - 1));
}

// ---- The tower

// Floors count from 0; one that doesn't exist has the words of the first.
void VHUIDungeonInfoPanel::ShowFloor(int number, int words) {
  // The number and the words are separate because the number may run past the nine floors: 9 is
  // titled as floor 10 but takes its words from index 0.
  _9TowerinfoTitle->Set(
      Format("{0} - {1}", OfFloor(95125_str, number), VHStringTable::Get(kNames[words])));
  _9TowerinfoTxt->Set(VHStringTable::Get(kMissions[words]));
}

void VHUIDungeonInfoPanel::UI_9TOWNER_FloorMission(int floor) {
  Notify(VHStringTable::Get(kMissions[IsBetween(floor, 0, kFloors - 1) ? floor : 0]), 5);
}

void VHUIDungeonInfoPanel::UI_9TOWNER_ClearFail(int floor, int state) {
  constexpr int kCleared = 1;
  // The clock is cleared for a failed floor as well as for a cleared one.
  ShowTime(0);
  Notify(OfFloor(state == kCleared ? 95121_str : 95122_str, floor), 3);
}

void VHUIDungeonInfoPanel::UI_9TOWNER_Move(int floor) {
  // The message names the floor that is being left: 0 leads to floor 1, which the texts call 2.
  const int next = floor + 1;
  ShowFloor(next, IsBetween(next, 1, kFloors - 1) ? next : 0);
  Notify(OfFloor(95123_str, next), 5);
}

void VHUIDungeonInfoPanel::UI_9TOWNER_8FloorPoint() {
  Notify(VHStringTable::Get(95135_str), 2);
}

void VHUIDungeonInfoPanel::UI_ZONE401_ENTER() {
  StartTask(ShowMsgPopup_Surado(10));
}

// ---- Notices

void VHUIDungeonInfoPanel::Notify(const std::string& text, double seconds) {
  StartTask(ShowMsgPopup(text, seconds));
}

// The text is taken by value, so the task owns a copy and doesn't depend on the caller's string
// while it runs.
engine::Task<> VHUIDungeonInfoPanel::ShowMsgPopup(std::string text, double seconds) {
  _9TowerNoticeTxt->Set(text);
  _9TowerNoticeObj->SetActive(true);
  co_await engine::Seconds(seconds);
  _9TowerNoticeObj->SetActive(false);
}

// Has an object of its own, so the end of a tower notice doesn't hide it.
engine::Task<> VHUIDungeonInfoPanel::ShowMsgPopup_Surado(double seconds) {
  _SuradoNoticeObj->SetActive(true);
  co_await engine::Seconds(seconds);
  _SuradoNoticeObj->SetActive(false);
}

engine::Task<> VHUIDungeonInfoPanel::StartDelayMsg() {
  co_await engine::Seconds(5);
  // Notify starts a task of its own, so its 5 seconds don't add to the wait of 30: the reminder
  // comes about 5, 35 and 65 seconds after the start.
  for (int i = 0; i < 3; ++i) {
    Notify(VHStringTable::Get(95137_str), 5);
    co_await engine::Seconds(30);
  }
}
