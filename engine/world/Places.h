#pragma once

#include <string_view>

#include "engine/scene/GameObject.h"

namespace engine {

// The first object of that name at any depth below, inactive ones included.
GameObject* FindBelow(const GameObject& object, std::string_view name);

}  // namespace engine
