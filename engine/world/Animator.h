#pragma once

#include <string>
#include <string_view>

#include "engine/world/ClipPlayer.h"

namespace engine {

// Does what it has a clip for when a trigger of that name is fired: "open", "punch", "success".
// A disabled one waits with the motion until it is enabled. Without a clip nothing moves.
class Animator : public ClipPlayer {
 public:
  void SetTrigger(std::string_view name);
  const std::string& LastTrigger() const { return last_; }  // also one without a clip

 private:
  std::string last_;
};

}  // namespace engine
