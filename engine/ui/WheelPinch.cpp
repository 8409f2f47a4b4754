/*
 * Presses two made-up fingers on either side of the mouse, then moves them a part of the remaining
 * way in each Step. Begin finds room for them, Place moves them, and End lets them go once the way
 * is used up or they get too close or too far apart.
 */
#include "engine/ui/WheelPinch.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Widgets.h"

namespace engine {
namespace {

constexpr int kFirst = 900, kSecond = 901;  // beyond those of real fingers
constexpr float kNotch = 0.03f;             // of the screen's width, for each finger
constexpr float kStart = 0.05f, kLeast = 0.01f, kMost = 0.25f;
constexpr float kPart = 0.3f;  // of the way, in each frame

GameObject* Hit(Vec2 at) {
  const auto hits = HitAll(at);
  return hits.empty() ? nullptr : hits[0];
}

bool TakesWheelItself(const GameObject* hit) {
  for (const GameObject* o = hit; o; o = o->Parent())
    if (o->GetComponent<DragHandler>() || o->GetComponent<Button>()) return true;
  return false;
}

}  // namespace

bool WheelPinch::IsFinger(int id) {
  return id == kFirst || id == kSecond;
}

void WheelPinch::Step() {
  const float width = Canvas::ScreenSize().x;
  const Input::Wheel wheel = TheInput().WheelTurned();
  if (wheel.notches != 0) {
    const bool begins = !down_;
    if (begins) Begin(wheel.at);
    if (down_) left_ += wheel.notches * kNotch * width;
    if (begins) return;  // this frame shows where they begin
  }
  if (!down_) return;
  // On a screen 1000 wide one notch is 30 for each finger, gone in steps of 9, 6.3 and so on.
  // Below one pixel the rest goes at once, so left_ reaches exactly 0 and the next Step without a
  // new notch ends the pinch.
  const float step = std::abs(left_) < 1 ? left_ : left_ * kPart;
  left_ -= step;
  distance_ += step;
  if (step == 0 || distance_ < kLeast * width || distance_ > kMost * width) return End();
  Place();
}

void WheelPinch::Begin(Vec2 at) {
  GameObject* hit = Hit(at);
  if (TakesWheelItself(hit)) return;
  const float start = kStart * Canvas::ScreenSize().x;
  // If no direction has room on both sides, down_ stays false and the notch is dropped.
  for (const Vec2 side : {Vec2{1, 0}, Vec2{0, 1}, Vec2{0.7f, 0.7f}, Vec2{0.7f, -0.7f}}) {
    // Both must land on what the mouse points at.
    if (Hit(at + side * start) != hit || Hit(at - side * start) != hit) continue;
    down_ = true;
    middle_ = at;
    side_ = side;
    distance_ = start;
    left_ = 0;
    TheInput().Press(kFirst, at + side * start);
    TheInput().Press(kSecond, at - side * start);
    return;
  }
}

void WheelPinch::Place() {
  TheInput().Move(kFirst, middle_ + side_ * distance_);
  TheInput().Move(kSecond, middle_ - side_ * distance_);
}

void WheelPinch::End() {
  down_ = false;
  TheInput().Release(kFirst);
  TheInput().Release(kSecond);
}

}  // namespace engine
