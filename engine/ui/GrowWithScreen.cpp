/*
 * Scales a centred window by the room that its canvas has, again in each late update.
 */
#include "engine/ui/GrowWithScreen.h"

#include <algorithm>

namespace engine {

COMPONENT(GrowWithScreen);

void GrowWithScreen::Fields(FieldVisitor& f) {
  f(FIELD(most));
}

void GrowWithScreen::Grow() {
  constexpr float kPhone = 900;  // units; up to this height windows keep the size they are drawn in
  constexpr Vec2 kMargin = {60, 40};
  const UIRect& r = Owner().Rect();
  const Vec2 middle = {0.5f, 0.5f};
  // Anything not exactly centred is left alone.
  if (!Owner().Parent() || r.anchor_min != middle || r.anchor_max != middle || r.position != Vec2())
    return;
  const GameObject* root = Owner().Parent();
  while (root->Parent() && !root->GetComponent<Canvas>()) root = root->Parent();
  const Vec2 room = SizeOf(*root);
  // In a room of 1600 by 1200 a window of 1000 by 800 gets 1.33, the least of 1.33, 1.54 and 1.45.
  // Scaling leaves r.size alone, so the result doesn't build up.
  const float size = std::clamp(
      std::min({room.y / kPhone, (room.x - kMargin.x) / r.size.x, (room.y - kMargin.y) / r.size.y}),
      1.f, most);
  if (size != Owner().LocalScale().x) Owner().SetLocalScale({size, size, 1});
}

}  // namespace engine
