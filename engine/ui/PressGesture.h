#pragma once

#include <functional>

#include "engine/ui/Pointer.h"

namespace engine {

// Tells a tap from a long press, by real time: a slow frame makes no press longer. What is neither,
// a swipe or a press given up, only ends.
class PressGesture : public Component, public PointerHandler {
 public:
  void Fields(FieldVisitor& f);
  void OnDisabled() override { down_ = false; }
  void OnUpdate() override;
  void OnPointerDown(const Pointer& p) override;
  void OnPointerUp(const Pointer& p) override;

  std::function<void()> on_tap, on_long_press;
  std::function<void(Vec2 moved)> on_end;     // after any press, with its way in pixels
  float long_after = 0.7f;                    // more than so many seconds
  float tap_within = 0.7f;                    // less than so many
  float tap_reach = 10;                       // and moved by fewer pixels
  bool WasLong() const { return was_long_; }  // of the last press

 private:
  bool down_ = false, was_long_ = false;
  double since_ = 0;
  Vec2 start_;
};

}  // namespace engine
