/*
 * Turns the touches of a frame into wishes for the camera and the character, and into taps on the
 * world. Process() first brings the lists of fingers up to date, then lets Zoom(), Rotate(),
 * Move() and Pick() read them. The wish must be the same object from frame to frame, because its
 * flags tell whether a gesture has just begun or ended. A finger belongs to the pad on which it
 * came down, wherever it moves later.
 */
#include "client/VHUI/VHUIGame/VHUIJoyPad/VHUIJoyPad.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "client/VHApp/VHLayer.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHGame.h"
#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/world/Collider.h"

using engine::GameObject;
using engine::TheInput;
using engine::Touch;
using engine::TouchPhase;
using engine::Vec2;

COMPONENT(VHUIJoyPad);

namespace {

constexpr float kTurnPerScreen = 170;  // degrees, for a drag across the whole picture
constexpr float kZoomPerScreen = 16;
// On a picture 1920 wide a tap may stray by 19.2.
constexpr float kTapReach = 0.01f;  // of the picture's width
constexpr double kLongestTap = 2;   // seconds
constexpr float kTapDistance = 1000;
// The same six layers as the cases in HandOver(); a layer added only here would stop the ray and
// then do nothing.
constexpr std::uint32_t kTapped = VHLayer::Mask(VHLayer::MONSTER, VHLayer::PLAYER, VHLayer::NPC,
                                                VHLayer::TERRAIN, VHLayer::FBX, VHLayer::WATER);

float ScreenWidth() {
  // At least 1, since the gestures divide by it.
  return std::max(engine::Canvas::ScreenSize().x, 1.f);
}

const Touch* FindTouch(int finger) {
  for (const Touch& touch : TheInput().Touches())
    if (touch.id == finger) return &touch;
  return nullptr;
}

}  // namespace

void VHUIJoyPad::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RotPad));
  f(FIELD(_MovePad));
  f(FIELD(_JoyStick));
  f(FIELD(_JoyStickMoveRadius));
}

void VHUIJoyPad::Process(VHTouchWish& wish) {
  if (!IsActive()) return;
  // The order matters: old fingers go before new ones come, or a reused number would be dropped
  // right after it was taken. Zoom() runs before Rotate(), which stands still during a pinch.
  DropFingers();
  for (const Touch& touch : TheInput().Touches())
    if (touch.phase == TouchPhase::Began) TakeFinger(touch);
  Zoom(wish);
  Rotate(wish);
  Move(wish);
  Pick();
}

// ---- Fingers

// A finger that comes down anew is another one, whatever its number.
void VHUIJoyPad::DropFingers() {
  const auto gone = [](int finger) {
    const Touch* touch = FindTouch(finger);
    return !touch || touch->phase == TouchPhase::Began;
  };
  if (gone(_MoveFingerID)) _MoveFingerID = -1;
  std::erase_if(_RotFingerID, gone);
}

void VHUIJoyPad::TakeFinger(const Touch& touch) {
  const auto hits = engine::HitAll(touch.position);
  // Only the first hit counts, so a widget in front of a pad keeps the finger for itself.
  if (hits.empty() || !IsPad(hits.front())) return;
  // The rotate pad collects all its fingers; the move pad keeps its first one and ignores others
  // until that is gone.
  if (hits.front() == _RotPad.Get())
    _RotFingerID.push_back(touch.id);
  else if (_MoveFingerID < 0)
    _MoveFingerID = touch.id;
}

bool VHUIJoyPad::IsPad(const GameObject* object) const {
  return object == _RotPad.Get() || object == _MovePad.Get();
}

// ---- Camera

void VHUIJoyPad::Zoom(VHTouchWish& wish) {
  const auto& touches = TheInput().Touches();
  wish.DeltaZoomDist = 0;
  if (touches.size() < 2) {
    // The flag is still set from the frame before, so the distance is saved once, at the end of
    // the pinch.
    if (wish.IsZooming) VHGame::Instance->MainCam->SaveCameraDist();
    wish.IsZooming = false;
  } else if (wish.IsZooming || (_MoveFingerID < 0 && !_RotFingerID.empty())) {
    const float distance = (touches[0].position - touches[1].position).Length();
    // The first frame only notes the distance, so the camera doesn't jump. Later, fingers that
    // part by 192 on a width of 1920 give 192 * 16 / 1920 = 1.6.
    if (wish.IsZooming)
      wish.DeltaZoomDist = (distance - _LastZoomTouchDist) * kZoomPerScreen / ScreenWidth();
    _LastZoomTouchDist = distance;
    wish.IsZooming = true;
  }
}

void VHUIJoyPad::Rotate(VHTouchWish& wish) const {
  const bool wasRotating = wish.IsRotating;
  wish.IsRotating = !wish.IsZooming && !_RotFingerID.empty();
  wish.DeltaRotAngle = {};
  // The first frame of a turn, also after a pinch, moves nothing.
  if (!wish.IsRotating || !wasRotating) return;
  // The touch is there, because DropFingers() has removed the fingers without one in this same
  // frame. A drag of 192 on a width of 1920 turns by 17 degrees.
  const Vec2 moved = FindTouch(_RotFingerID.front())->moved * (kTurnPerScreen / ScreenWidth());
  wish.DeltaRotAngle = {-moved.y, moved.x};
}

// ---- Steering

void VHUIJoyPad::Move(VHTouchWish& wish) {
  const Touch* touch = FindTouch(_MoveFingerID);
  if (!touch) {
    // Puts the knob back in the centre once, when the steering ends.
    if (wish.IsMoving) engine::SetPivotInParent(*_JoyStick, {});
    wish.IsMoving = false;
    return;
  }
  const Vec2 place = engine::ToLocalPoint(*_MovePad, touch->position);
  const float length = place.Length();
  // Right in the centre there is no direction to divide out; the angle is then 0.
  const Vec2 way = length > 0.00001f ? place * (1 / length) : Vec2{};
  const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
  wish.IsMoving = true;
  // atan2 gives -180 to 180, the wish counts upwards from 0: straight down is -90 and becomes 270.
  wish.MoveAngle = angle < 0 ? angle + 360 : angle;
  engine::SetPivotInParent(*_JoyStick,
                           length < _JoyStickMoveRadius ? place : way * _JoyStickMoveRadius);
}

// ---- Taps on the world

void VHUIJoyPad::Pick() {
  const auto& touches = TheInput().Touches();
  if (touches.empty()) _PickFingerID = -1;
  for (const Touch& touch : touches) {
    // A newer finger takes the place of the one being watched, so only the last to come down can
    // tap.
    if (touch.phase == TouchPhase::Began) {
      _PickFingerID = touch.id;
      _PickTime = engine::TheClock().UnscaledTime();
      _PickPos = touch.position;
      _HitObj = LookUp(touch.position);
      return;
    }
    if (touch.phase == TouchPhase::Ended && touch.id == _PickFingerID) return EndTap(touch);
  }
}

void VHUIJoyPad::EndTap(const Touch& touch) {
  // Cleared first, so that the watch ends whether or not this was a tap.
  _PickFingerID = -1;
  if (!_HitObj.Object || engine::TheClock().UnscaledTime() - _PickTime > kLongestTap ||
      (touch.position - _PickPos).Length() > kTapReach * ScreenWidth())
    return;
  const Under tapped = LookUp(touch.position);
  // The finger must leave the object on which it came down. As that one is not null, HandOver()
  // gets an object too.
  if (tapped.Object.Get() != _HitObj.Object.Get()) return;
  // The steering finger itself doesn't count here, so a short touch with it can still be a tap.
  HandOver(tapped, _MoveFingerID >= 0 && _MoveFingerID != touch.id);
}

VHUIJoyPad::Under VHUIJoyPad::LookUp(Vec2 position) const {
  const auto hits = engine::HitAll(position);
  // A widget in front hides the world; the pads let the ray through.
  if (!hits.empty() && !IsPad(hits.front())) return {};
  const auto ray = VHGame::Instance->MainCam->Cam().ScreenRay(position);
  const auto hit = engine::CastRay(ray, kTapDistance, kTapped);
  return hit ? Under{hit->object, hit->point} : Under{};
}

// Who steers with another finger only touches the ground.
void VHUIJoyPad::HandOver(const Under& tapped, bool isSteering) const {
  VHGame& game = *VHGame::Instance;
  const auto pick = [&](int actorSort) {
    // An object without an actor of its own is ignored.
    auto* actor = tapped.Object->GetComponent<VHSlotActor>();
    if (actor && !isSteering) game.ManualTarget.SetPickingTarget(actorSort, *actor);
  };
  switch (tapped.Object->Layer()) {
    case VHLayer::TERRAIN:
    case VHLayer::FBX:
      return game.AutoMove.OnTouchGround(VHAutoMove::WORLD, tapped.Point);
    case VHLayer::WATER:
      if (!isSteering) game.AutoMove.OnTouchWater(tapped.Point);
      return;
    case VHLayer::PLAYER:
      return pick(VHObjectSort::PLAYER);
    case VHLayer::MONSTER:
      return pick(VHObjectSort::MONSTER);
    case VHLayer::NPC:
      return pick(VHObjectSort::NPC);
  }
}
