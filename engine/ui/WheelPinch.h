#pragma once

#include "engine/base/Math.h"

namespace engine {

// On a desktop the mouse wheel stands for two fingers that spread or close, wherever neither a
// button nor something that can be dragged lies under the mouse. They press, but never tap.
class WheelPinch {
 public:
  void Step();  // once a frame, before the touches are read
  static bool IsFinger(int id);

 private:
  void Begin(Vec2 at);
  void Place();
  void End();

  bool down_ = false;
  Vec2 middle_, side_;
  float distance_ = 0;  // of each finger from the middle, to its side, in pixels
  float left_ = 0;      // that they still have to go
};

}  // namespace engine
