/*
 * Slides a content object behind a mask by a single offset, which is 0 at the start and grows
 * towards the end. Drags and wheel turns only add to dragged_ and wheel_. The late update spends
 * them in Move, and Place then writes the offset to the content and the thumb.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Clock.h"
#include "engine/ui/Graphics.h"

namespace engine {
namespace {

constexpr float kWheelStep = 130;  // units a notch
constexpr float kRunOut = 2.4f;    // how fast a run dies down
constexpr float kSlowest = 20;     // units a second; below it stands
constexpr float kTooFastToTap = 120;
constexpr float kShortestThumb = 40;
constexpr float kGutter = 16;  // beside the content, for the thumb

// How much of the way to its aim something covers in a frame, at any frame rate.
float Part(float seconds, float haste) {
  // Two short frames cover as much as one long one: at haste 16, 0.05 seconds cover 55 percent,
  // whether in one step or in two.
  return 1 - std::exp(-haste * seconds);
}

template <typename T>
T& Need(GameObject& object) {
  T* found = object.GetComponent<T>();
  return found ? *found : object.AddComponent<T>();
}

}  // namespace

COMPONENT(ScrollView);

void ScrollView::Fields(FieldVisitor& f) {
  f(FIELD(way));
  f(FIELD(content), optional);
  f(FIELD(thumb), optional);
}

void ScrollView::OnCreated() {
  Need<Mask>(Owner());
  if (!Owner().GetComponent<Graphic>()) Owner().AddComponent<Image>().color.a = 0;  // takes drags
  Place();
}

GameObject& ScrollView::Content() {
  if (!content) {
    content = &GameObject::Create("content", &Owner());
    content->SetSiblingIndex(0);
    content->Rect().size = {};
  }
  return *content;
}

void ScrollView::OnDisabled() {
  dragging_ = false;
  speed_ = wheel_ = dragged_ = 0;
}

float ScrollView::ViewLength() const {
  return Along(SizeOf(Owner()));
}

float ScrollView::MostOffset() const {
  return content ? std::max(Along(content->Rect().size) - ViewLength(), 0.f) : 0;
}

void ScrollView::SetOffset(float offset) {
  speed_ = wheel_ = dragged_ = 0;
  offset_ = offset > 0 ? std::min(offset, MostOffset()) : 0;  // 0 for what is no number, too
  Place();
}

void ScrollView::OnPointerDown(const Pointer&) {
  speed_ = wheel_ = 0;
}

bool ScrollView::TakesDrag(Vec2 moved) const {
  // Only a drag mainly along the list's own way is taken, and none when everything fits, so a view
  // around this one can have the rest.
  const bool down = std::abs(moved.y) >= std::abs(moved.x);
  return MostOffset() > 0 && down == (way == Way::Down);
}

void ScrollView::OnDragBegin(const Pointer&) {
  dragging_ = true;
  speed_ = wheel_ = dragged_ = 0;
}

void ScrollView::OnDrag(const Pointer& p) {
  dragging_ = true;  // a second finger goes on when the first is lifted
  const Affine2 to_local = PlaceOnScreen(Owner()).Inverse();
  // Taking off the mapped origin leaves scale and rotation without the shift, as this is a
  // distance and not a point.
  const Vec2 moved = to_local.Apply(p.moved) - to_local.Apply({});
  dragged_ += way == Way::Down ? moved.y : -moved.x;
}

void ScrollView::OnLateUpdate() {
  TurnWheel();
  // The cap keeps a long frame from throwing the list far in one step.
  Move(std::min(TheClock().UnscaledDeltaTime(), 0.1f));
  Place();
}

void ScrollView::TurnWheel() {
  const Input::Wheel& wheel = TheInput().WheelTurned();
  if (wheel.notches == 0 || !IsOnScreenPoint(Owner(), wheel.at)) return;
  const auto hits = HitAll(wheel.at);
  // Of nested views only the innermost under the wheel turns.
  if (hits.empty() || hits[0]->GetComponentInParents<ScrollView>() != this) return;
  speed_ = 0;
  wheel_ -= wheel.notches * kWheelStep;
}

void ScrollView::Move(float seconds) {
  const float most = MostOffset();
  // Signed: -30 is 30 units before the start, 30 as much behind the end, and 0 lies within.
  const float over = offset_ < 0 ? offset_ : std::max(offset_ - most, 0.f);
  if (dragging_) {
    // Beyond the ends it follows ever less.
    const float pulls_out = over * dragged_ > 0 ? 1 / (1 + std::abs(over) / 60) : 1;
    // Pulled out by 60, a further 10 move it by 5; the way back counts in full.
    offset_ += dragged_ * pulls_out;
    // Smoothed over several frames. A resting finger feeds in zeros, so letting go after a pause
    // hardly throws the list.
    if (seconds > 0) speed_ += (dragged_ / seconds - speed_) * Part(seconds, 25);
    dragged_ = 0;
    return;
  }
  if (wheel_ != 0) {
    // The last unit goes in one step, or wheel_ would shrink without reaching 0.
    const float step = std::abs(wheel_) < 1 ? wheel_ : wheel_ * Part(seconds, 16);
    wheel_ -= step;
    offset_ = std::clamp(offset_ + step, 0.f, most);
    return;
  }
  offset_ += speed_ * seconds;
  speed_ *= std::exp(-kRunOut * seconds);
  if (over != 0) {
    speed_ *= std::exp(-20 * seconds);
    offset_ -= over * Part(seconds, 12);
    // The pull back only draws nearer, so the last half unit is jumped once the speed is 0.
    if (std::abs(over) < 0.5f && speed_ == 0) offset_ = std::clamp(offset_, 0.f, most);
  }
  if (std::abs(speed_) < kSlowest) speed_ = 0;
}

void ScrollView::Place() {
  const bool down = way == Way::Down;
  UIRect& r = Content().Rect();
  // Read first, since the size is rewritten below; of the content's own size only this length is
  // kept.
  const float length = Along(r.size);
  r.anchor_min = {0, down ? 1.f : 0.f};
  r.anchor_max = {down ? 1.f : 0.f, 1};
  r.pivot = {0, 1};
  r.position = down ? Vec2{0, offset_} : Vec2{-offset_, 0};
  const float gutter = thumb ? -kGutter : 0;
  r.size = down ? Vec2{gutter, length} : Vec2{length, gutter};
  // What runs by is caught, not tapped.
  Need<AlphaGroup>(*content).touchable = std::abs(speed_) < kTooFastToTap || dragging_;

  if (!thumb) return;
  const float view = ViewLength(), most = MostOffset();
  thumb->SetActive(most > 1);
  // What follows divides by `most`.
  if (most <= 1) return;
  // A view of 200 with 600 to scroll gives a share of 0.25. At offset 300 the thumb then begins at
  // 0.5 * 0.75 = 0.375 of the track.
  const float share = std::max(view / (view + most), std::min(kShortestThumb / view, 1.f));
  const float start = std::clamp(offset_ / most, 0.f, 1.f) * (1 - share);
  UIRect& t = thumb->Rect();
  (down ? t.anchor_min.y : t.anchor_min.x) = down ? 1 - start - share : start;
  (down ? t.anchor_max.y : t.anchor_max.x) = down ? 1 - start : start + share;
  (down ? t.size.y : t.size.x) = 0;
}

}  // namespace engine
