/*
 * Lays out active children in two passes: the first settles their own sizes and adds up the
 * length, the second shares out what is left and places them. A flow inside another flow is
 * arranged by its parent's Arrange, so that inner sizes are known before the outer ones are
 * summed. A growing child's flow waits for the second pass, when its share is known.
 */
#include "engine/ui/Flow.h"

#include <algorithm>

#include "engine/ui/Graphics.h"

namespace engine {

COMPONENT(Flow);

void Flow::Fields(FieldVisitor& f) {
  f(FIELD(way));
  f(FIELD(gap));
  f(FIELD(padding));
  f(FIELD(stretch));
  f(FIELD(middle));
  f(FIELD(fit));
  f(FIELD(centre));
  f(FIELD(lines));
}

void Flow::OnLateUpdate() {
  const GameObject* parent = Owner().Parent();
  if (!parent || !parent->GetComponent<Flow>()) Arrange();
}

// By the anchors, so that the child follows its parent's size.
void Flow::Across(UIRect& r) const {
  const bool down = way == Way::Down;
  r.anchor_min = r.anchor_max = {0, 1};
  if (middle) {
    (down ? r.anchor_min.x : r.anchor_min.y) = 0.5f;
    (down ? r.anchor_max.x : r.anchor_max.y) = 0.5f;
  } else if (stretch) {
    (down ? r.anchor_max.x : r.anchor_min.y) = down ? 1.f : 0.f;
    (down ? r.size.x : r.size.y) = -2 * (down ? padding.x : padding.y);
  }
}

void Flow::Arrange() {
  const bool down = way == Way::Down, wrap = way == Way::Wrap;
  const auto along = [down](Vec2& v) -> float& { return down ? v.y : v.x; };
  float length = 0, shares = 0;  // of all children along the way
  int count = 0;
  for (GameObject* child : Owner().Children()) {
    if (!child->IsActiveSelf()) continue;
    UIRect& r = child->Rect();
    if (!wrap) Across(r);
    // Clears the share of the last run, which would otherwise count as needed length and leave
    // nothing to spare.
    if (r.grow > 0) along(r.size) = 0;
    for (Component* c : child->Components()) {
      if (&c->Type() == &TypeOf<Text>() && static_cast<Text*>(c)->fit)
        static_cast<Text*>(c)->Fit();
      else if (&c->Type() == &TypeOf<Flow>() && r.grow == 0)
        static_cast<Flow*>(c)->Arrange();
    }
    length += (count++ ? gap : 0) + along(r.size);
    shares += r.grow;
  }
  const Vec2 box = SizeOf(Owner());
  const float room = (down ? box.y - 2 * padding.y : box.x - 2 * padding.x);
  const float spare = std::max(room - length, 0.f);
  Vec2 at = padding;  // from the upper left corner
  if (centre && !wrap && shares == 0) along(at) += spare / 2;
  float line = 0;  // height of the present line of a wrapping flow
  for (GameObject* child : Owner().Children()) {
    if (!child->IsActiveSelf()) continue;
    UIRect& r = child->Rect();
    // With 724 units of room, gaps of 12, a fixed child of 100 and two that grow by 1 and 2, the
    // length is 124; the spare 600 is split into 200 and 400.
    if (r.grow > 0 && !wrap && !fit) along(r.size) = spare * r.grow / shares;
    if (wrap && lines > 0)
      r.size.y =
          (box.y - 2 * padding.y - gap * static_cast<float>(lines - 1)) / static_cast<float>(lines);
    const Vec2 size = r.size;
    // The first child of a line never wraps, so one that is wider than the box doesn't leave an
    // empty line above it.
    if (wrap && at.x > padding.x && at.x + size.x > box.x - padding.x) {
      at = {padding.x, at.y + line + gap};
      line = 0;
    }
    if (wrap) r.anchor_min = r.anchor_max = {0, 1};
    // `at` counts downwards from the upper left anchor, while y points up. At {10, 20} a child of
    // 100 by 40 with its pivot in the middle gets {60, -40}.
    r.position = {at.x + size.x * r.pivot.x, -at.y - size.y * (1 - r.pivot.y)};
    if (!wrap && (middle || stretch)) {
      // The anchors hold it across the way.
      const Vec2 off{r.pivot.x - 0.5f, r.pivot.y - 0.5f};
      if (down)
        r.position.x = middle ? off.x * size.x : -2 * padding.x * off.x;
      else
        r.position.y = middle ? off.y * size.y : -2 * padding.y * off.y;
    }
    if (r.grow > 0)
      if (Flow* inner = child->GetComponent<Flow>()) inner->Arrange();
    line = std::max(line, size.y);
    along(at) += along(r.size) + gap;
  }
  if (!fit) return;
  UIRect& own = Owner().Rect();
  if (wrap)
    own.size.y = at.y + line + padding.y;
  else
    along(own.size) = length + 2 * (down ? padding.y : padding.x);
}

}  // namespace engine
