/*
 * Drives one overlay through a duel: GetBimuUI hands out the present one or makes it,
 * SetRemainTime counts down, StartBimu lifts the blocker and sets an effect at the player, and
 * SetResult shows the outcome. These calls move _State on, while OnUpdate measures the time since
 * _LastNews and removes an overlay that no result reaches.
 */
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBimuUI.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Clock.h"

COMPONENT(VHUIBimuUI);

static constexpr int kAsset = 1101, kEffect = 100;
static constexpr double kPatience = 5;  // seconds without a sign of the duel

VHUIBimuUI* VHUIBimuUI::GetBimuUI() {
  if (!_BimuUI) {
    _BimuUI = VHAssetServer::CreateUIObj<VHUIBimuUI>(kAsset);
    if (_BimuUI) _BimuUI->Owner().SetParent(VHUIScene::Current()->MsgBoxParent.Get());
  }
  return _BimuUI.Get();
}

void VHUIBimuUI::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Blocker));
  f(FIELD(_RemainTime));
  f(FIELD(_StartBG));
  f(FIELD(_TribeBG), 3);
  f(FIELD(_WinImage));
  f(FIELD(_FailImage));
}

void VHUIBimuUI::OnCreated() {
  _RemainTime->Set("");
  _Blocker->SetActive(true);
  _StartBG->SetActive(true);
  for (const auto& background : _TribeBG) background->SetActive(false);
  _WinImage->SetActive(false);
  _FailImage->SetActive(false);
  // Patience counts from here. Left at 0, it would run out at the first update once the game is
  // older than five seconds.
  _LastNews = engine::TheClock().Time();
}

void VHUIBimuUI::SetRemainTime(int time) {
  _RemainTime->Set(std::to_string(time));
  _LastNews = engine::TheClock().Time();
}

void VHUIBimuUI::StartBimu() {
  VHSoundManager::PLAY_EXTRA_SOUND(VHEnum::START_BIMU);
  _Blocker->SetActive(false);
  _StartBG->SetActive(false);
  for (const auto& background : _TribeBG) background->SetActive(false);
  _RemainTime->Set("");
  // A second start would otherwise overwrite the reference and leave the earlier effect in the
  // world.
  RemoveEffect();
  _BimuEffect = VHAssetServer::CreateEffect(kEffect);
  if (_BimuEffect) _BimuEffect->SetLocalPosition(VHGame::Instance->MyPlayer->GetCoord1());
  _State = FIGHT;
  _LastNews = engine::TheClock().Time();
}

void VHUIBimuUI::SetResult(bool iswin) {
  constexpr double kShown = 2.5;
  RemoveEffect();
  _WinImage->SetActive(iswin);
  _FailImage->SetActive(!iswin);
  const int tribe = VH_GLOBAL_DATA::CUR_AVATAR().RealTribe();
  // Tribes count from 1: tribe 2 lights _TribeBG[1], and a number outside the list lights none.
  for (int i = 0; i < std::ssize(_TribeBG); ++i) _TribeBG[i]->SetActive(i == tribe - 1);
  _State = RESULT;
  // A repeated result gets its full 2.5 seconds instead of being cut short by the earlier call.
  CancelCall("close");
  CallLater("close", kShown, [this] { Owner().Destroy(); });
}

void VHUIBimuUI::OnUpdate() {
  const double now = engine::TheClock().Time();
  if (_State == FIGHT && VHGame::Instance && VHGame::Instance->MyPlayer->IsInDuel())
    _LastNews = now;
  // A result is exempt, since its own timed call removes it.
  if (_State != RESULT && now - _LastNews > kPatience) Owner().Destroy();
}

void VHUIBimuUI::RemoveEffect() {
  if (_BimuEffect) _BimuEffect->Destroy();
  _BimuEffect = nullptr;
}
