/*
 * Turns touches on the characters into clicks and drags, polled on each update. ProcessCharTouch
 * picks the character with a ray, and ProcessCharRotate then turns it and carries _LastRotTouchPos
 * along with the finger. On release that last position decides whether the finger was still over
 * the same character.
 */
#include "client/VHUI/VHUICharSelect/VHUICharView.h"

#include <optional>

#include "client/VHApp/VHLayer.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"
#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"

using engine::Vec2;

static constexpr double kClickTime = 1;  // seconds; a longer touch is no click

static std::optional<Vec2> TouchPos() {
  for (const engine::Touch& touch : engine::TheInput().Touches()) {
    if (touch.phase != engine::TouchPhase::Ended) return touch.position;
  }
  return std::nullopt;
}

void VHUICharView::OnUpdate() {
  ProcessCharTouch();
  ProcessCharRotate();
}

VHUIPC* VHUICharView::FindCharAt(Vec2 screenPos) {
  const auto& camera = VHUICharSelectMainCam::Instance;
  if (!camera) return nullptr;
  const auto hit = engine::CastRay(camera->Cam->ScreenRay(screenPos),
                                   engine::PhysicsSpace::kEndless, VHLayer::Mask(VHLayer::PLAYER));
  return hit ? hit->object->GetComponent<VHUIPC>() : nullptr;
}

void VHUICharView::ProcessCharTouch() {
  const std::optional<Vec2> touch = TouchPos();
  const double now = engine::TheClock().UnscaledTime();
  if (_IsTouchDown) {
    if (touch) return;
    _IsTouchDown = _IsCharRotating = false;
    if (!_TouchedChar || now - _CharTouchTime >= kClickTime) return;
    if (FindCharAt(_LastRotTouchPos) == _TouchedChar.Get()) OnCharClick(*_TouchedChar);
  } else if (touch) {
    // Set before the checks, so a press that begins on a widget or beside the characters can't
    // catch one by sliding onto it.
    _IsTouchDown = true;
    if (!engine::HitAll(*touch).empty()) return;  // it belongs to a widget
    VHUIPC* character = FindCharAt(*touch);
    if (!character) return;
    _TouchedChar = character;
    _CharTouchTime = now;
    // A drag across the whole width is one turn: on 1440 pixels the scale is 0.25, so 360 pixels
    // to the left add 90 degrees.
    _CharRotScale = 360 / engine::Canvas::ScreenSize().x;
    _IsCharRotating = true;
    _LastRotTouchPos = *touch;
  }
}

void VHUICharView::ProcessCharRotate() {
  if (!_IsCharRotating) return;
  const std::optional<Vec2> touch = TouchPos();
  _IsCharRotating = touch && _TouchedChar;
  if (!_IsCharRotating) return;
  _TouchedChar->RotateDeltaY((_LastRotTouchPos.x - touch->x) * _CharRotScale);
  _LastRotTouchPos = *touch;
}
