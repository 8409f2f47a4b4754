/*
 * Gives keys their press gesture, the check whether they may be used, their cool time and their
 * dialog. A cool time is set by Start and counted down by Update, which redraws the picture until
 * it hides it at zero.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIKeyParts.h"

#include <algorithm>

#include "client/VHGame/VHGame.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Clock.h"

engine::PressGesture& VHUIKeyPress(engine::GameObject& key) {
  auto* press = key.GetComponent<engine::PressGesture>();
  // A gesture that is already there is used again, so asking twice for the same key doesn't add a
  // second one.
  if (!press) press = &key.AddComponent<engine::PressGesture>();
  press->long_after = 1.2f;
  press->tap_within = 1;
  press->tap_reach = 10;
  return *press;
}

bool VHUICanUseKeys() {
  const VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  return me && !me->IsDead() && !me->Actions.IsStunned();
}

// ---- Cool time

void VHUICoolTime::Start(float seconds, engine::Image* picture) {
  // Must come before the new picture is taken: Show reaches only the present one, and the old
  // would stay visible, half emptied.
  Clear();
  _CoolTime = _CurCoolTime = seconds;
  _CoolImg = picture;
  Show();
}

void VHUICoolTime::Clear() {
  _CurCoolTime = 0;
  Show();
}

void VHUICoolTime::Update() {
  if (!IsRunning()) return;
  _CurCoolTime = std::max(_CurCoolTime - engine::TheClock().DeltaTime(), 0.f);
  Show();
}

void VHUICoolTime::Show() {
  if (!_CoolImg) return;
  _CoolImg->Owner().SetActive(IsRunning());
  // Running means that Start got more than 0 seconds, so the division holds: 3 of 12 seconds left
  // fill 0.25.
  if (IsRunning()) _CoolImg->fill = std::clamp(_CurCoolTime / _CoolTime, 0.f, 1.f);
}

// ---- The register dialog

void VHUIRegisterDlg::Open(int slotIndex) {
  if (VHUIScene* scene = VHUIScene::Current())
    _RegisterDlg = scene->OpenDlgBox(VHEnum::E_DLG_ID::HOT_KEY_REGISTER, slotIndex);
}

void VHUIRegisterDlg::Close() {
  if (_RegisterDlg) _RegisterDlg->Close(0);
  _RegisterDlg = nullptr;
}
