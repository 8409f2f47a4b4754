#pragma once

#include "engine/base/Math.h"

namespace engine {

struct Ray {
  Vec3 origin{}, direction{};  // the direction's length doesn't matter
};

}  // namespace engine
