#pragma once

#include <vector>

#include "engine/scene/Engine.h"
#include "engine/ui/Input.h"
#include "engine/ui/WheelPinch.h"

namespace engine {

struct Pointer {
  int id;
  Vec2 position;        // screen pixels
  Vec2 moved;           // since the last frame
  Ref<GameObject> hit;  // what lies under it now
};

// A component that takes touches on its object and all below it that has no taker of its own.
class PointerHandler {
 public:
  virtual ~PointerHandler() = default;
  virtual void OnPointerDown(const Pointer&) {}
  virtual void OnPointerUp(const Pointer&) {}     // wherever the finger is by then
  virtual void OnPointerClick(const Pointer&) {}  // released over the same object
};

// Takes over a touch that starts to wander; who was pressed gets its up, but no click.
class DragHandler {
 public:
  virtual ~DragHandler() = default;
  // Whether it wants a touch that starts to wander this way; else the next one above may have it.
  virtual bool TakesDrag(Vec2 /*moved*/) const { return true; }
  virtual void OnDragBegin(const Pointer&) {}
  virtual void OnDrag(const Pointer&) {}
  virtual void OnDragEnd(const Pointer&) {}
};

// Hands the touches of each frame to the user interface, before the updates.
class PointerRouter {
 public:
  explicit PointerRouter(Engine& engine);
  void Route();

 private:
  struct Press {
    int id;
    Vec2 start;
    Ref<GameObject> pressed, dragged;  // `dragged`: who is asked first, then who took it
    bool dragging = false;
  };
  void Begin(const Touch& touch);
  void Continue(Press& press, const Touch& touch);
  void End(Press& press, const Touch& touch);
  std::vector<Press> presses_;
  WheelPinch pinch_;
};

}  // namespace engine
