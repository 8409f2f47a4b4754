#pragma once

#include "engine/world/Draw.h"

namespace engine {

// What a mesh looks like from far away: corners that lie close together become one. `cells` tells
// into how many parts each side of its bounds is cut.
Mesh SimplerMesh(const Mesh& mesh, int cells);

}  // namespace engine
