/*
 * Shows a few game facts while power save mode is on and watches for the gesture that ends it. The
 * clock runs on a repeating timer, the bag count follows the inventory message, and the character,
 * experience and death displays are polled on update. A press starts a hold that OnUpdate times,
 * and the release measures how far the pointer went. Long hold, swipe and back key all end in
 * ExitPowerSaveMode. OnDestroyed removes the listener that OnCreated added and resets the mode
 * flag and the frame rate.
 */
#include "client/VHUI/VHUIGame/VHUIPowerSave/VHUIPowerSavePanel.h"

#include "client/VHApp/VHApp.h"
#include "client/VHGame/VHGame.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/DateTime.h"
#include "engine/base/Format.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Motion.h"

using engine::Format;

COMPONENT(VHUIPowerSavePanel);

void VHUIPowerSavePanel::Fields(engine::FieldVisitor& f) {
  // May be left unset, so OnCreated and OnUpdate test it before use.
  f(FIELD(_CharInfoPanel), engine::optional);
  f(FIELD(_ExpInfoPanel));
  f(FIELD(_ZoneNameTxt));
  f(FIELD(_BagItemCountTxt));
  f(FIELD(_TimeTxt));
  f(FIELD(_HeadLightImg));
  f(FIELD(_UnLockCircleImg));
  f(FIELD(_LockImgs));
  f(FIELD(_DeadSignObj));
  f(FIELD(_RotationSpeed));
}

void VHUIPowerSavePanel::OnCreated() {
  if (_CharInfoPanel) {
    _CharInfoPanel->Initialize();
    _CharInfoPanel->PrepareGame();
  }
  _ExpInfoPanel->Initialize();
  _ExpInfoPanel->PrepareGame();
  _ZoneNameTxt->Set(VHZoneUtil::GetMapName(VH_GLOBAL_DATA::CUR_ZONE_NUMBER));
  _DeadSignObj->SetActive(false);
  Hold(false);
  ShowBag();
  RegisterMsgListeners(VHMsnLRT::ADD_LISTENER);
  engine::Engine::Get().TheTweens().Start(engine::Spin(*_HeadLightImg, 10));
  ShowTime();
  CallLater(
      "clock", 60, [this] { ShowTime(); }, 60);
}

void VHUIPowerSavePanel::OnDestroyed() {
  RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER);
  VH_GLOBAL_DATA::PowerSaveMode = false;
  VHApp::ResetTargetFrameRate();  // also when the scene ends in this mode
}

void VHUIPowerSavePanel::RegisterMsgListeners(VHMsnLRT val) {
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::R_INVENTORY_INFO, {this, &VHUIPowerSavePanel::R_INVENTORY_INFO});
}

// Turns free slots into used ones: with 37 free it shows "63 / 100".
void VHUIPowerSavePanel::ShowBag() {
  constexpr int kSlots = 100;
  _BagItemCountTxt->Set(
      Format("{0} / {1}", kSlots - VHInvenUtil::GetEmptySlotCountInInven(), kSlots));
}

void VHUIPowerSavePanel::ShowTime() {
  const std::chrono::hh_mm_ss now(engine::DateTime::Now().TimeOfDay());
  _TimeTxt->Set(Format("{0:00} : {1:00}", now.hours().count(), now.minutes().count()));
}

void VHUIPowerSavePanel::OnUpdate() {
  constexpr float kHoldTime = 2;
  if (_CharInfoPanel) _CharInfoPanel->UpdateEx();
  _ExpInfoPanel->UpdateInfo();
  if (VHGame::Instance->MyPlayer->IsDead()) _DeadSignObj->SetActive(true);
  if (!_IsHolding) return;
  _RotateTime += engine::TheClock().DeltaTime();
  // The angle comes from the whole time held, not from the last one. At 180 degrees a second, a
  // full hold of two seconds makes one turn.
  _UnLockCircleImg->SetLocalRotation(engine::Quat::Euler({0, 0, -_RotationSpeed * _RotateTime}));
  if (_RotateTime <= kHoldTime) return;
  // Cleared before the exit, so that a further update does not ask for it again.
  _IsHolding = false;
  VHGame::Instance->PowerSave.ExitPowerSaveMode();
}

bool VHUIPowerSavePanel::OnABB() {
  VHGame::Instance->PowerSave.ExitPowerSaveMode();
  return true;
}

// ---- The lock

void VHUIPowerSavePanel::Hold(bool val) {
  // Press and release both restart the time, so short holds never add up to a long one.
  _IsHolding = val;
  _RotateTime = 0;
  _LockImgs[0]->SetActive(!val);
  _LockImgs[1]->SetActive(val);
}

void VHUIPowerSavePanel::OnPointerDown(const engine::Pointer& p) {
  _DownPos = p.position;
  Hold(true);
}

void VHUIPowerSavePanel::OnPointerUp(const engine::Pointer& p) {
  // Measured from press to release in any direction, whatever path lies between: on a screen 1000
  // wide, a move of more than 50 counts.
  constexpr float kSwipe = 0.05f;  // of the screen's width
  Hold(false);
  _UnLockCircleImg->SetLocalRotation({});
  // The straight distance between press and release counts, in any direction.
  if ((p.position - _DownPos).Length() > kSwipe * engine::Canvas::ScreenSize().x)
    VHGame::Instance->PowerSave.ExitPowerSaveMode();
}
