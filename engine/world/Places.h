#pragma once

#include <string_view>

#include "engine/graphics/CameraView.h"
#include "engine/scene/GameObject.h"

namespace engine {

// Leads to the world from something that stands in the object's space.
Matrix PlaceIn(const GameObject& object, Vec3 position = {}, Quat rotation = {},
               Vec3 scale = {1, 1, 1});

// The first object of that name at any depth below, inactive ones included.
GameObject* FindBelow(const GameObject& object, std::string_view name);

}  // namespace engine
