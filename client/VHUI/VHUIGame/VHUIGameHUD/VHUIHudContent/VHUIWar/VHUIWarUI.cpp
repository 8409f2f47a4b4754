/*
 * Runs the parts that the war panels have in common: clock, gauge, score board and result page.
 * Parts missing from the layout are passed over. The gauge is fetched from VHUIGame at first use
 * and kept until CloseGauge. ShowResult lifts the page into the scene's message box layer, and a
 * timed call to SetOffResultImage brings it back.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarUI.h"

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"

static void Show(const engine::Ref<engine::GameObject>& part, bool val) {
  if (part) part->SetActive(val);
}

void VHUIWarUI::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RemainTimeRoot), engine::optional);
  f(FIELD(_RemainTimeIcon), engine::optional);
  f(FIELD(_RemainTimeLabel), engine::optional);
  f(FIELD(_ResultPage), engine::optional);
  f(FIELD(_WinImage), engine::optional);
  f(FIELD(_FailImage), engine::optional);
  f(FIELD(_TribeBG), engine::optional);
  f(FIELD(_LiveRankPanel), engine::optional);
  f(FIELD(_ScorePanel), engine::optional);
}

void VHUIWarUI::OnCreated() {
  Show(_ResultPage, false);
  SetRemainTime(0);
}

void VHUIWarUI::HearRanks(VHMsnLRT val, VHRefMessenger1<VHRankRows>::Event ranks) {
  // The rank panel itself is the listener, so rows reach it without passing through this class.
  if (_LiveRankPanel)
    VHRefMessenger1<VHRankRows>::RegisterListener(
        val, ranks, {_LiveRankPanel.Get(), &VHUIWarLiveRank::SetRankInfo});
}

void VHUIWarUI::SetRemainTime(int seconds) {
  Show(_RemainTimeRoot, seconds != 0);
  if (_RemainTimeLabel) _RemainTimeLabel->Set(seconds == 0 ? "" : VHWarTexts::Clock(seconds));
}

// ---- Who holds the objective

void VHUIWarUI::SetGauge(std::string_view message, int start, int duration) {
  if (_WarGauge)
    _WarGauge->Show(message, start, duration, nullptr);
  else if (VHUIGame::Instance)
    _WarGauge = VHUIGame::Instance->ShowWarGauge(message, start, duration, nullptr);
}

void VHUIWarUI::SetGaugeLabel(std::string_view message) {
  if (_WarGauge) _WarGauge->OccupyAvaterSetUp(message);
}

void VHUIWarUI::OccupationFail() {
  // Only hidden: _WarGauge still refers to it, and the next SetGauge uses the same one.
  if (_WarGauge) _WarGauge->Owner().SetActive(false);
}

void VHUIWarUI::CloseGauge() {
  if (_WarGauge) _WarGauge->QuickDestory();
  // Cleared so that the next SetGauge asks VHUIGame for a new gauge.
  _WarGauge = nullptr;
}

void VHUIWarUI::OffScoreBoard(bool on) {
  // Switches the board on as well as off, as the argument says.
  if (_ScorePanel) _ScorePanel->Owner().SetActive(on);
}

// ---- The result

void VHUIWarUI::ShowResult(bool isWon) {
  constexpr double kShown = 3;
  const int tribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  // Backgrounds count from 0 and tribes from 1, so tribe 2 shows element 1.
  for (int i = 0; i < std::ssize(_TribeBG); ++i) Show(_TribeBG[i], i == tribe - 1);
  Show(_WinImage, isWon);
  Show(_FailImage, !isWon);
  Show(_ResultPage, true);
  // A defeat at the last moment opens a dialog, which must not cover it.
  if (_ResultPage) _ResultPage->SetParent(VHUIScene::Current()->MsgBoxParent.Get());
  // Drops the call left by an earlier result, which could otherwise hide this page too soon.
  CancelCall("result");
  CallLater("result", kShown, [this] { SetOffResultImage(); });
  SetRemainTime(0);
}

void VHUIWarUI::SetOffResultImage() {
  // Undoes the change of parent made by ShowResult.
  if (_ResultPage) _ResultPage->SetParent(&Owner());
  for (const auto& part : {_ResultPage, _WinImage, _FailImage, _RemainTimeIcon}) Show(part, false);
}
