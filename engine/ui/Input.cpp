/*
 * Collects touches and keys for one frame; EndFrame then drops ended touches and clears the rest
 * of the frame's events. Composed text and the touches still held stay.
 */
#include "engine/ui/Input.h"

#include <algorithm>
#include <utility>

namespace engine {

void Input::Press(int id, Vec2 at) {
  // An id stands for one touch at most; a new press replaces the old one.
  std::erase_if(touches_, [&](const Touch& t) { return t.id == id; });
  touches_.push_back({id, TouchPhase::Began, at, {}});
}

void Input::Move(int id, Vec2 to) {
  for (Touch& t : touches_) {
    if (t.id != id || t.phase == TouchPhase::Ended) continue;
    t.moved = t.moved + (to - t.position);
    t.position = to;
    if (t.phase == TouchPhase::Stationary) t.phase = TouchPhase::Moved;
  }
}

void Input::Release(int id) {
  for (Touch& t : touches_) {
    if (t.id != id) continue;
    if (t.phase == TouchPhase::Began)
      released_.push_back(id);
    else
      t.phase = TouchPhase::Ended;
  }
}

void Input::EndFrame() {
  std::erase_if(touches_, [](const Touch& t) { return t.phase == TouchPhase::Ended; });
  for (Touch& t : touches_) {
    t.phase = TouchPhase::Stationary;
    t.moved = {};
  }
  // Must follow the reset above: on a touch still in Began, Release would only put the id off
  // again.
  for (const int id : std::exchange(released_, {})) Release(id);
  typed_.clear();
  keys_.clear();
  wheel_ = {};
  back_ = false;
}

Input& TheInput() {
  static Input input;
  return input;
}

}  // namespace engine
