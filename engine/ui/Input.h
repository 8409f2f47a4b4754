#pragma once

#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended };

struct Touch {
  int id;  // of the finger; not its place in the list
  TouchPhase phase;
  Vec2 position;  // pixels from the lower left corner of the screen
  Vec2 moved;     // since the last frame
};

enum class Key { Backspace, Delete, Enter, Left, Right, Home, End };

// What the player does in this frame. The window fills it before the frame, tests by hand; whoever
// drives the frames calls EndFrame after each.
class Input {
 public:
  void Press(int id, Vec2 at);
  void Move(int id, Vec2 to);
  void Release(int id);
  void Back() { back_ = true; }
  void Type(std::string text) { typed_ += text; }
  void Press(Key key) { keys_.push_back(key); }
  // What the keyboard still composes, like a Korean syllable; empty when that is over.
  void Compose(std::string text) { composed_ = std::move(text); }
  struct Wheel {
    Vec2 at;
    float notches = 0;  // away from the player
  };
  void TurnWheel(Vec2 at, float notches) { wheel_ = {at, wheel_.notches + notches}; }
  void EndFrame();

  const std::vector<Touch>& Touches() const { return touches_; }
  bool BackReleased() const { return back_; }
  const std::string& Typed() const { return typed_; }
  const std::string& Composed() const { return composed_; }
  const std::vector<Key>& Keys() const { return keys_; }
  const Wheel& WheelTurned() const { return wheel_; }

 private:
  std::vector<Touch> touches_;
  std::vector<int> released_;  // a tap within one frame still shows its beginning first
  std::string typed_, composed_;
  std::vector<Key> keys_;
  Wheel wheel_;
  bool back_ = false;
};

Input& TheInput();

}  // namespace engine
