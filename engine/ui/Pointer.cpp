/*
 * Turns the touches of a frame into press, drag and click events for the objects under them. Begin
 * stores a Press for the touch id, Continue may hand it to a drag taker, and End closes it. Keys
 * go to the input fields last, when this frame's touches have already settled the focus.
 */
#include "engine/ui/Pointer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"

namespace engine {
namespace {

constexpr float kDragDistance = 0.02f;  // of the screen's height: less is a shaky tap

GameObject* Topmost(Vec2 at) {
  const auto hits = HitAll(at);
  return hits.empty() ? nullptr : hits.front();
}

template <typename Handler>
GameObject* Taker(GameObject* hit) {
  for (GameObject* o = hit; o; o = o->Parent())
    if (o->GetComponent<Handler>()) return o;
  return nullptr;
}

GameObject* DragTaker(GameObject* hit, Vec2 moved) {
  // Whoever refuses is passed over for the next taker further up, so a sideways drag in a vertical
  // list can reach a horizontal one around it.
  for (GameObject* o = Taker<DragHandler>(hit); o; o = Taker<DragHandler>(o->Parent()))
    if (o->GetComponent<DragHandler>()->TakesDrag(moved)) return o;
  return nullptr;
}

// All handlers of the object, as far as it still exists.
template <typename Handler>
void Tell(const Ref<GameObject>& object, void (Handler::*event)(const Pointer&), const Pointer& p) {
  if (!object) return;
  // A copy, as an event may add components to the object while the loop runs.
  const std::vector<Component*> components(object->Components().begin(),
                                           object->Components().end());
  for (Component* c : components) {
    auto* handler = c->IsActive() ? dynamic_cast<Handler*>(c) : nullptr;
    if (!handler) continue;
    CallSafely(c->Type().name, [&] { (handler->*event)(p); });
  }
}

}  // namespace

PointerRouter::PointerRouter(Engine& engine) {
  engine.BeforeUpdates([this] { Route(); });
}

void PointerRouter::Route() {
  pinch_.Step();
  const std::vector<Touch> touches = TheInput().Touches();
  for (const Touch& touch : touches) {
    if (touch.phase == TouchPhase::Began) {
      Begin(touch);
      continue;
    }
    const auto press = std::ranges::find(presses_, touch.id, &Press::id);
    if (press == presses_.end()) continue;
    // Comes before the end, so movement in the very frame of lifting still counts.
    if (touch.moved != Vec2()) Continue(*press, touch);
    if (touch.phase == TouchPhase::Ended) {
      Press ended = *press;
      presses_.erase(press);
      End(ended, touch);
    }
  }
  InputField::RouteKeys();
}

void PointerRouter::Begin(const Touch& touch) {
  GameObject* hit = Topmost(touch.position);
  InputField::FocusOn(hit);
  // Keeps ids unique in the list, as Route looks a press up by its id.
  std::erase_if(presses_, [&](const Press& p) { return p.id == touch.id; });
  presses_.push_back(
      {touch.id, touch.position, Taker<PointerHandler>(hit), Taker<DragHandler>(hit)});
  const Ref<GameObject> pressed = presses_.back().pressed;
  Tell(pressed, &PointerHandler::OnPointerDown, {touch.id, touch.position, touch.moved, hit});
}

void PointerRouter::Continue(Press& press, const Touch& touch) {
  const Pointer p{touch.id, touch.position, touch.moved, nullptr};
  if (!press.dragging) {
    const float wandered = (touch.position - press.start).Length();
    // On a screen 1000 pixels high, a touch less than 20 pixels from its start is still a tap.
    if (!press.dragged || wandered < kDragDistance * Canvas::ScreenSize().y) return;
    GameObject* taker = DragTaker(press.dragged.Get(), touch.position - press.start);
    // With no taker, `dragged` stays as it was, and the same objects are asked again at the next
    // movement.
    if (!taker) return;
    press.dragged = taker;
    press.dragging = true;
    // An object that takes both keeps its press and can still get a click. Any other loses it
    // here, and the null keeps End from clicking it.
    if (press.pressed != press.dragged) {
      Tell(press.pressed, &PointerHandler::OnPointerUp, p);
      press.pressed = nullptr;
    }
    Tell(press.dragged, &DragHandler::OnDragBegin, p);
  }
  Tell(press.dragged, &DragHandler::OnDrag, p);
}

void PointerRouter::End(Press& press, const Touch& touch) {
  GameObject* hit = Topmost(touch.position);
  const Pointer p{touch.id, touch.position, touch.moved, hit};
  if (press.dragging) Tell(press.dragged, &DragHandler::OnDragEnd, p);
  // Settled before the up event, whose handler may hide or move what lies under the finger.
  const bool click = press.pressed && !WheelPinch::IsFinger(touch.id) &&
                     Taker<PointerHandler>(hit) == press.pressed.Get();
  Tell(press.pressed, &PointerHandler::OnPointerUp, p);
  if (click) Tell(press.pressed, &PointerHandler::OnPointerClick, p);
}

}  // namespace engine
