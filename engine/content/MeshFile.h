#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/world/Draw.h"

namespace engine {

// The short form of a mesh in a bundle. Its colours have 8 bits, its normals 16.
std::string PackMesh(const Mesh& mesh);
bool IsPackedMesh(std::string_view bytes);
// Throws std::runtime_error for bytes that hold no whole mesh.
std::shared_ptr<Mesh> UnpackMesh(std::string_view bytes);

// Throws std::runtime_error unless it has triangles, all their corners, and as many normals, uvs and
// colours as corners, or none.
void CheckMesh(const Mesh& mesh);

}  // namespace engine
