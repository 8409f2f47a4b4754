#include "engine/ui/Flow.h"

#include <algorithm>

namespace engine {

COMPONENT(Flow);

void Flow::Fields(FieldVisitor& f) {
  f(FIELD(way));
  f(FIELD(gap));
  f(FIELD(padding));
  f(FIELD(stretch));
  f(FIELD(fit));
  f(FIELD(centre));
}

void Flow::OnLateUpdate() {
  const GameObject* parent = Owner().Parent();
  if (!parent || !parent->GetComponent<Flow>()) Arrange();
}

void Flow::Arrange() {
  for (GameObject* child : Owner().Children())
    if (Flow* inner = child->IsActive() ? child->GetComponent<Flow>() : nullptr) inner->Arrange();
  const Vec2 box = SizeOf(Owner());
  const bool down = way == Way::Down;
  float length = 0;  // of all children along the way
  int count = 0;
  for (const GameObject* child : Owner().Children()) {
    if (!child->IsActiveSelf()) continue;
    length += (count++ ? gap : 0) + (down ? child->Rect().size.y : child->Rect().size.x);
  }
  const float room = (down ? box.y - 2 * padding.y : box.x - 2 * padding.x);
  Vec2 at = padding;  // from the upper left corner
  if (centre && way != Way::Wrap) (down ? at.y : at.x) += std::max(0.f, (room - length) / 2);
  float line = 0;  // height of the present line of a wrapping flow
  for (GameObject* child : Owner().Children()) {
    if (!child->IsActiveSelf()) continue;
    UIRect& r = child->Rect();
    const Vec2 size = r.size;
    if (way == Way::Wrap && at.x > padding.x && at.x + size.x > box.x - padding.x) {
      at = {padding.x, at.y + line + gap};
      line = 0;
    }
    r.anchor_min = r.anchor_max = {0, 1};
    if (stretch && way != Way::Wrap) {
      // Across the way by the anchors, so that the child follows its parent's size.
      (down ? r.anchor_max.x : r.anchor_min.y) = down ? 1.f : 0.f;
      (down ? r.size.x : r.size.y) = down ? -2 * padding.x : -2 * padding.y;
      r.position = down ? Vec2{padding.x * (1 - 2 * r.pivot.x), -at.y - size.y * (1 - r.pivot.y)}
                        : Vec2{at.x + size.x * r.pivot.x, padding.y * (1 - 2 * r.pivot.y)};
    } else {
      r.position = {at.x + size.x * r.pivot.x, -at.y - size.y * (1 - r.pivot.y)};
    }
    line = std::max(line, size.y);
    (down ? at.y : at.x) += (down ? size.y : size.x) + gap;
  }
  if (!fit) return;
  UIRect& own = Owner().Rect();
  if (way == Way::Wrap)
    own.size.y = at.y + line + padding.y;
  else
    (down ? own.size.y : own.size.x) = length + 2 * (down ? padding.y : padding.x);
}

}  // namespace engine
