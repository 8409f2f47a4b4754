/*
 * Searches depth first, so a match deep under an early child beats a later direct child.
 */
#include "engine/world/Places.h"

namespace engine {

GameObject* FindBelow(const GameObject& object, std::string_view name) {
  for (GameObject* child : object.Children()) {
    if (child->Name() == name) return child;
    if (GameObject* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

}  // namespace engine
