#include "engine/world/Places.h"

namespace engine {

Matrix PlaceIn(const GameObject& object, Vec3 position, Quat rotation, Vec3 scale) {
  Vec3 x = rotation.Rotate({scale.x, 0, 0}), y = rotation.Rotate({0, scale.y, 0}),
       z = rotation.Rotate({0, 0, scale.z});
  for (const GameObject* o = &object; o; o = o->Parent()) {
    const Quat turn = o->LocalRotation();
    const Vec3 size = o->LocalScale();
    x = turn.Rotate(x * size);
    y = turn.Rotate(y * size);
    z = turn.Rotate(z * size);
    position = o->LocalPosition() + turn.Rotate(position * size);
  }
  return {x.x, x.y, x.z, 0, y.x,        y.y,        y.z,        0,
          z.x, z.y, z.z, 0, position.x, position.y, position.z, 1};
}

GameObject* FindBelow(const GameObject& object, std::string_view name) {
  for (GameObject* child : object.Children()) {
    if (child->Name() == name) return child;
    if (GameObject* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

}  // namespace engine
