#pragma once

#include "engine/world/Draw.h"

namespace engine {

// The triangles of a shape that comes without a mesh. `sides` tells how round the round ones are,
// and divides by 4.
Mesh MakeShapeMesh(Shape shape, int sides);

}  // namespace engine
