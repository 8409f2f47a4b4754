/*
 * Remembers each trigger's name, then plays the clip it names.
 */
#include "engine/world/Animator.h"

namespace engine {

COMPONENT(Animator);

void Animator::SetTrigger(std::string_view name) {
  last_ = name;
  Play(name);
}

}  // namespace engine
