/*
 * Drives the panels of two wars that show the life of three stones. The shared base finds the
 * stones by consecutive monster indices and writes their life in percent from a timed call. Both
 * wars start with their stone panel hidden, show it through SetUI when their event comes, and hide
 * it again before the result page.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarStones.h"

#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIWarZone91TypeUI);
COMPONENT(VHUIWarZone481TypeUI);

using State = VH_GLOBAL_DATA;

static int MyTribe() {
  return State::CUR_AVATAR().RealTribe();
}

void VHUIStoneWarUI::Fields(engine::FieldVisitor& f) {
  VHUIWarUI::Fields(f);
  f(FIELD(_SungSukPanel), engine::optional);
  f(FIELD(_JeongSuckStoneLabel), engine::optional);
  f(FIELD(_SaSuckStoneLabel), engine::optional);
  f(FIELD(_MaSuckStoneLabel), engine::optional);
}

void VHUIStoneWarUI::OnCreated() {
  VHUIWarUI::OnCreated();
  // The stone labels are filled from this timed call alone; no message updates them.
  CallLater(
      "stones", 1, [this] { UpdateStoneHPValue(); }, 3);
}

void VHUIStoneWarUI::SetUI(bool on) {
  if (_SungSukPanel) _SungSukPanel->SetActive(on);
}

void VHUIStoneWarUI::UpdateStoneHPValue() {
  int index = FirstStone();
  for (const auto& label : {_JeongSuckStoneLabel, _SaSuckStoneLabel, _MaSuckStoneLabel}) {
    const VHMonsterActor* stone =
        VHGame::Instance ? VHGame::Instance->Objects.FindMonsterByIndex(index) : nullptr;
    // Advanced before the label is checked, so that a missing label doesn't shift the next tribe
    // to the wrong stone.
    ++index;
    if (!label) continue;
    const double most = stone ? stone->MonsterInfo.mLifeInfo[0] : 0;
    // A stone that wasn't found gives 0 for most, so the first test also keeps IsDead from being
    // called on null.
    if (most <= 0 || stone->IsDead()) {
      label->Set("");
      continue;
    }
    // Rounded up, so that a stone with any life left doesn't read 0%: 1 of 1000 is 0.1 and shows
    // 1%.
    const double part = std::ceil(100.0 * stone->MonsterInfo.mLifeInfo[1] / most);
    label->Set(engine::Format("{0}:{1}%", VHStringTable::Get(13353_str), static_cast<int>(part)));
  }
}

// ---- The three armies

void VHUIWarZone91TypeUI::OnCreated() {
  VHUIStoneWarUI::OnCreated();
  Init();
}

void VHUIWarZone91TypeUI::Init() {
  int needed = 0;
  if (_ScorePanel && VHZoneUtil::IsCurZoneIS91Type() &&
      VHBattleUtil::Get_Zone91_OccupyTime(needed)) {
    // The world data holds the time each tribe has gathered, the panel shows what is left: 120 of
    // 300 gives 180.
    const auto [jeong, sa, ma] = State::G_WORLD_INFO.mZone091TypePoint;
    _ScorePanel->InitTime(needed - jeong, needed - sa, needed - ma);
  }
  // Must come last, because InitTime opens the score panel and this hides it until the door opens.
  SetUI(false);
}

void VHUIWarZone91TypeUI::SetUI(bool on) {
  VHUIStoneWarUI::SetUI(on);
  OffScoreBoard(on);
}

void VHUIWarZone91TypeUI::ZONE91_TYPE_DOOR_OPEN(int index) {
  // Doors count from 0 and tribes from 1, so door 0 belongs to tribe 1. Doors of other tribes
  // change nothing.
  if (MyTribe() == index + 1) SetUI(true);
}

void VHUIWarZone91TypeUI::SetScoreBoard(int score, int tribe) {
  if (_ScorePanel) _ScorePanel->SetRemainTime(score, tribe);
}

void VHUIWarZone91TypeUI::SetResult(int winTribe) {
  // Lets only the first result through, so a repeated one can't show the page again.
  if (!TakeResult()) return;
  CloseGauge();
  SetUI(false);
  ShowResult(winTribe == MyTribe());
}

// ---- The war of the sections

void VHUIWarZone481TypeUI::Fields(engine::FieldVisitor& f) {
  VHUIStoneWarUI::Fields(f);
  f(FIELD(BuffObjs), engine::optional);
}

void VHUIWarZone481TypeUI::RegisterMsgListeners(VHMsnLRT val) {
  HearRanks(val, VHMsgID::R_NEWS_INFO_ZONE481_UI_RANK);
}

void VHUIWarZone481TypeUI::OnCreated() {
  VHUIStoneWarUI::OnCreated();
  SetUI(false);
}

void VHUIWarZone481TypeUI::SetUI(bool on) {
  VHUIStoneWarUI::SetUI(on);
  // The marks go out whichever way the panel is switched; ZONE481_BUFF_UPDATE has to run
  // afterwards to light them.
  for (const auto& mark : BuffObjs) mark->SetActive(false);
  if (_LiveRankPanel) _LiveRankPanel->Owner().SetActive(on);
}

void VHUIWarZone481TypeUI::ZONE481_BUFF_UPDATE() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const int section = VHBattleUtil::Get_My_GUNGON_PARTICIPATION_SECTION();
  const int first = VHWorldNumber(world.mZone481TypeBuffInfo_1, section, MyTribe() - 1);
  const int second = VHWorldNumber(world.mZone481TypeBuffInfo_2, section, MyTribe() - 1);
  // Blessings count from 1 and marks from 0: the values 2 and 5 light the marks at 1 and 4, and 0
  // lights none.
  for (int i = 0; i < std::ssize(BuffObjs); ++i)
    BuffObjs[i]->SetActive(IsOneOf(i + 1, first, second));
}

void VHUIWarZone481TypeUI::SetResult(int winTribe) {
  if (!TakeResult()) return;
  CloseGauge();
  // Also takes the live ranks and the blessing marks off the screen.
  SetUI(false);
  ShowResult(winTribe == MyTribe());
}
