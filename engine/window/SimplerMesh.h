#pragma once

#include "engine/world/Draw.h"

namespace engine {

// Those of the mesh, or else soft ones: a corner faces the way of all triangles that share it.
std::vector<Vec3> NormalsOf(const Mesh& mesh);

// What a mesh looks like from far away: corners that lie close together become one. `cells` tells
// into how many parts each side of its bounds is cut. A mesh with colours keeps them.
Mesh SimplerMesh(const Mesh& mesh, int cells);

}  // namespace engine
