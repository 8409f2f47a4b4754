/*
 * Lays out a tree of objects under each canvas, paints it and finds what lies under a point. Sizes
 * and places are never stored: they are worked out from the anchors, starting at the canvas, which
 * takes its measure from the screen. Painting and hit testing share one walk that goes down the
 * tree with place, size and alpha, so both agree on order and geometry. The free functions further
 * down get the same values for a single object by climbing to its canvas.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/services/Services.h"

namespace engine {
namespace {

// One bit for each layer; all are shown at first.
std::uint32_t visible_layers = ~0u;

std::vector<Canvas*>& Enabled() {
  static std::vector<Canvas*> canvases;
  return canvases;
}

// The anchors take a share of the parent and `size` adds to it: anchors 0.25 and 0.75 in a parent
// 200 wide, with size 10, give 110.
Vec2 SizeIn(const UIRect& r, Vec2 parent) {
  return {parent.x * (r.anchor_max.x - r.anchor_min.x) + r.size.x,
          parent.y * (r.anchor_max.y - r.anchor_min.y) + r.size.y};
}

// From the parent's pivot to this object's, without the object's own position.
Vec2 AnchorIn(const UIRect& r, Vec2 parent_size, Vec2 parent_pivot) {
  // The pivot picks a point between the anchors: with anchors 0 and 1 and pivot 0.5 it is 0.5. In
  // a parent 200 wide whose own pivot is 0, that lies 100 from it.
  const Vec2 at{r.anchor_min.x + (r.anchor_max.x - r.anchor_min.x) * r.pivot.x,
                r.anchor_min.y + (r.anchor_max.y - r.anchor_min.y) * r.pivot.y};
  return {(at.x - parent_pivot.x) * parent_size.x, (at.y - parent_pivot.y) * parent_size.y};
}

// Local coordinates have their origin at the pivot: width 100 with pivot 0.5 runs from -50 to 50.
Rect Around(Vec2 pivot, Vec2 size) {
  return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Affine2 LocalPlace(const GameObject& o, Vec2 parent_size, Vec2 parent_pivot) {
  const Vec2 at = AnchorIn(o.Rect(), parent_size, parent_pivot) + o.Rect().position;
  const Vec3 scale = o.LocalScale();
  Affine2 place{{scale.x, 0}, {0, scale.y}, at};
  if (const Quat r = o.LocalRotation(); r != Quat()) {
    // The turned axes lose their z, so a turn out of the plane shows as a narrower object.
    const Vec3 x = r.Rotate({1, 0, 0}), y = r.Rotate({0, 1, 0});
    place.x = Vec2{x.x, x.y} * scale.x;
    place.y = Vec2{y.x, y.y} * scale.y;
  }
  return place;
}

// The canvas's own position, rotation and scale play no part; only its pivot and the screen count.
Affine2 CanvasPlace(const Canvas& canvas) {
  const Vec2 pivot = canvas.Owner().Rect().pivot, screen = Canvas::ScreenSize();
  const float s = canvas.Scale();
  return {{s, 0}, {0, s}, {pivot.x * screen.x, pivot.y * screen.y}};
}

// What the walk over a canvas needs of an object, found in one pass over its few components.
struct Parts {
  const AlphaGroup* group = nullptr;
  bool masked = false;
};

// Calls visit(object, place, rect, alpha) for each shown object in drawing order, and
// leave(object, parts, place, rect) behind its children.
template <typename Visit, typename Leave>
void Walk(GameObject& o, const Affine2& place, Vec2 size, float alpha, const Visit& visit,
          const Leave& leave) {
  Parts parts;
  for (Component* c : o.Components()) {
    if (!c->IsActive()) continue;
    if (&c->Type() == &TypeOf<AlphaGroup>()) parts.group = static_cast<AlphaGroup*>(c);
    if (&c->Type() == &TypeOf<Mask>()) parts.masked = true;
  }
  // Groups multiply down the tree: 0.5 inside 0.5 gives 0.25.
  if (parts.group) alpha *= parts.group->alpha;
  const Rect rect = Around(o.Rect().pivot, size);
  // False skips the children and `leave` too, so a visitor that refuses must not have opened
  // anything that `leave` would close.
  if (!visit(o, parts, place, rect, alpha)) return;
  for (std::size_t i = 0; i < o.Children().size(); ++i) {
    GameObject& child = *o.Children()[i];
    if (!child.IsActive()) continue;
    Walk(child, place * LocalPlace(child, size, o.Rect().pivot), SizeIn(child.Rect(), size), alpha,
         visit, leave);
  }
  leave(o, parts);
}

template <typename Visit, typename Leave>
void WalkCanvas(Canvas& canvas, const Visit& visit, const Leave& leave) {
  Walk(canvas.Owner(), CanvasPlace(canvas), canvas.Size(), 1, visit, leave);
}

}  // namespace

COMPONENT(Canvas);
COMPONENT(AlphaGroup);
COMPONENT(Mask);

void Canvas::Fields(FieldVisitor& f) {
  f(FIELD(order));
  f(FIELD(reference));
}

// The order of enabling decides between canvases of equal `order`: the one enabled later is drawn
// on top.
void Canvas::OnEnabled() {
  Enabled().push_back(this);
}

void Canvas::OnDisabled() {
  std::erase(Enabled(), this);
}

float Canvas::Scale() const {
  const Vec2 screen = ScreenSize();
  // The smaller ratio makes the whole reference area fit: 1280x720 on a screen of 1920x1440 gives
  // 1.5, not 2. A screen without size gives 1, so the scale never becomes zero.
  const float scale = std::min(screen.x / reference.x, screen.y / reference.y);
  return scale > 0 ? scale : 1;
}

Vec2 Canvas::ScreenSize() {
  return TheServices().device->ScreenSize();
}

void Canvas::SetVisibleLayers(std::uint32_t mask) {
  visible_layers = mask;
}

// Sorted from back to front. The returned list is shared and refilled by the next call, so it must
// not be kept or walked across another one.
const std::vector<Canvas*>& Canvas::Visible() {
  static std::vector<Canvas*> canvases;  // its memory is used again
  canvases = Enabled();
  std::erase_if(canvases,
                [](const Canvas* c) { return !(visible_layers >> c->Owner().Layer() & 1); });
  for (std::size_t i = 1; i < canvases.size(); ++i)  // a stable sort that needs no memory
    for (std::size_t k = i; k > 0 && canvases[k - 1]->order > canvases[k]->order; --k)
      std::swap(canvases[k - 1], canvases[k]);
  return canvases;
}

void Graphic::Fields(FieldVisitor& f) {
  f(FIELD(color));
  f(FIELD(hit_target));
}

void AlphaGroup::Fields(FieldVisitor& f) {
  f(FIELD(alpha));
  f(FIELD(touchable));
}

// Climbs until a canvas or a root ends the chain; a root without a canvas has just its own `size`,
// as there is no parent for its anchors.
Vec2 SizeOf(const GameObject& o) {
  if (const Canvas* canvas = o.GetComponent<Canvas>()) return canvas->Size();
  return o.Parent() ? SizeIn(o.Rect(), SizeOf(*o.Parent())) : o.Rect().size;
}

Rect RectOf(const GameObject& o) {
  return Around(o.Rect().pivot, SizeOf(o));
}

Vec2 PivotInParent(const GameObject& o) {
  if (!o.Parent()) return o.Rect().position;
  return AnchorIn(o.Rect(), SizeOf(*o.Parent()), o.Parent()->Rect().pivot) + o.Rect().position;
}

// The reverse of PivotInParent: it takes the anchor's share off, so that reading the place back
// gives the same one.
void SetPivotInParent(GameObject& o, Vec2 place) {
  const Vec2 anchor =
      o.Parent() ? AnchorIn(o.Rect(), SizeOf(*o.Parent()), o.Parent()->Rect().pivot) : Vec2();
  o.Rect().position = place - anchor;
}

// A canvas ends the climb, so its ancestors have no influence on the place.
Affine2 PlaceOnScreen(const GameObject& o) {
  if (const Canvas* canvas = o.GetComponent<Canvas>()) return CanvasPlace(*canvas);
  if (!o.Parent()) return LocalPlace(o, {}, {});
  return PlaceOnScreen(*o.Parent()) * LocalPlace(o, SizeOf(*o.Parent()), o.Parent()->Rect().pivot);
}

Vec2 ToLocalPoint(const GameObject& o, Vec2 screen_point) {
  return PlaceOnScreen(o).Inverse().Apply(screen_point);
}

bool IsOnScreenPoint(const GameObject& o, Vec2 screen_point) {
  return RectOf(o).Contains(ToLocalPoint(o, screen_point));
}

// A margin of 10 makes `size` -20, so in a parent 200 wide the object is 180. The fields not named
// here go back to their defaults.
void Fill(GameObject& o, Vec2 margin) {
  o.Rect() = {.anchor_min = {0, 0}, .anchor_max = {1, 1}, .size = margin * -2};
}

// Collects in drawing order and turns the list round at the end, so the frontmost object comes
// first.
std::vector<GameObject*> HitAll(Vec2 point) {
  std::vector<GameObject*> hits;
  for (Canvas* canvas : Canvas::Visible()) {
    WalkCanvas(
        *canvas,
        [&](GameObject& o, const Parts& parts, const Affine2& place, Rect rect, float) {
          // Switches off the object with everything below it.
          if (parts.group && !parts.group->touchable) return false;
          const bool inside = rect.Contains(place.Inverse().Apply(point));
          // What a mask cuts off can't be hit, so its children are left out as well. Without a
          // mask the walk goes on, since children may reach beyond their parent's rectangle.
          if (parts.masked && !inside) return false;
          if (!inside) return true;
          for (Component* c : o.Components()) {
            const auto* graphic = c->IsActive() ? dynamic_cast<const Graphic*>(c) : nullptr;
            if (!graphic || !graphic->hit_target) continue;
            hits.push_back(&o);
            // One entry for an object is enough, however many graphics it has.
            break;
          }
          return true;
        },
        [](GameObject&, const Parts&) {});
  }
  std::ranges::reverse(hits);
  return hits;
}

void PaintAll(Painter& painter) {
  for (Canvas* canvas : Canvas::Visible()) {
    WalkCanvas(
        *canvas,
        [&](GameObject& o, const Parts& parts, const Affine2& place, Rect rect, float alpha) {
          // Comes before PushClip: after a refusal `leave` isn't called, and a clip pushed earlier
          // would never be popped.
          if (alpha <= 0) return false;
          if (parts.masked) painter.PushClip(place, rect);
          for (Component* c : o.Components()) {
            auto* graphic = c->IsActive() ? dynamic_cast<Graphic*>(c) : nullptr;
            if (!graphic) continue;
            const Color &a = graphic->color, &b = graphic->tint;
            // Colour and tint are multiplied, and the groups' alpha comes on top: 0.5, 1 and 0.5
            // give 0.25.
            const Color color{a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a * alpha};
            if (color.a > 0) graphic->Paint(painter, place, rect, color);
          }
          return true;
        },
        [&](GameObject&, const Parts& parts) {
          // The clip stays on until the children are painted, so it cuts them as well as the
          // object's own graphics.
          if (parts.masked) painter.PopClip();
        });
  }
}

}  // namespace engine
