#pragma once

#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// Who walks there.
struct NavWalker {
  float radius = 0.5f;
  float height = 2;
  float climb = 1;       // the highest step
  float max_slope = 50;  // degrees
  float cell = 0;        // of the grid that the ground is measured by; 0: half the radius
};

// The bytes for NavMesh::Load; empty if there is nowhere to walk or the scene is too large. Takes
// seconds for a large scene: do it where scenes are made, not where they are played.
std::vector<std::byte> BuildNavMesh(std::span<const Vec3> vertices,
                                    std::span<const std::uint32_t> indices,
                                    const NavWalker& walker = {});

}  // namespace engine
