/*
 * Builds tween descriptions for widgets and leaves starting them to the caller. The shared helpers
 * pair a getter with a setter, and each step blends between the first value read and the goal.
 */
#include "engine/ui/Motion.h"

#include <cmath>
#include <optional>

namespace engine {
namespace {

template <typename V>
Tween From(GameObject& target, double seconds, Ease ease, V to, std::function<V()> get,
           std::function<void(V)> set) {
  return {.target = &target,
          .duration = seconds,
          .ease = ease,
          .step = [=, from = std::optional<V>()](float t) mutable {
            // Read at the first step, not when the tween is built, and kept from then on. From 10
            // to 30, a t of 0.25 sets 15.
            if (!from) from = get();
            set(*from + (to - *from) * t);
          }};
}

// A component may go without its object.
template <typename C>
Tween FromField(C& component, float& (*field)(C&), double seconds, Ease ease, float to) {
  // The accessor returns a reference, so it serves both to read the start and to write each step.
  // Once the component is gone, writes are dropped.
  const Ref<C> kept = &component;
  return From<float>(
      component.Owner(), seconds, ease, to, [=] { return kept ? field(*kept) : 0; },
      [=](float value) {
        if (kept) field(*kept) = value;
      });
}

}  // namespace

Tween MoveTo(GameObject& widget, Vec2 position, double seconds, Ease ease) {
  GameObject* o = &widget;  // the tween ends with it
  return From<Vec2>(
      widget, seconds, ease, position, [o] { return o->Rect().position; },
      [o](Vec2 value) { o->Rect().position = value; });
}

Tween ScaleTo(GameObject& widget, float scale, double seconds, Ease ease) {
  GameObject* o = &widget;
  return From<Vec3>(
      widget, seconds, ease, {scale, scale, scale}, [o] { return o->LocalScale(); },
      [o](Vec3 value) { o->SetLocalScale(value); });
}

Tween FadeTo(Graphic& graphic, float alpha, double seconds, Ease ease) {
  return FromField<Graphic>(
      graphic, [](Graphic& g) -> float& { return g.color.a; }, seconds, ease, alpha);
}

Tween FillTo(Image& image, float fill, double seconds) {
  return FromField<Image>(
      image, [](Image& i) -> float& { return i.fill; }, seconds, Ease::Linear, fill);
}

Tween Spin(GameObject& widget, double seconds_per_turn) {
  GameObject* o = &widget;
  // The sign goes into the angle because the duration must be positive: -2 gives two seconds, with
  // -90 degrees at a quarter.
  const float turn = seconds_per_turn < 0 ? -360 : 360;
  return {.target = o,
          .duration = std::abs(seconds_per_turn),
          .loop = Loop::Restart,
          .step = [=](float t) {
            o->SetLocalRotation(Quat::AngleAxis(turn * t, {0, 0, 1}));
          }};
}

}  // namespace engine
