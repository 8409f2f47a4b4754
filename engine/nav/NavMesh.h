#pragma once

#include <cstddef>
#include <memory>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// Where characters can walk in a scene. BuildNavMesh makes one from triangles.
class NavMesh {
 public:
  // Nothing if the bytes aren't a whole and sound mesh.
  static std::unique_ptr<NavMesh> Load(std::span<const std::byte> bytes);
  ~NavMesh();

  std::optional<Vec3> NearestPoint(Vec3 point, float radius) const;

  // The corners of a way, its two ends included; empty if the target can't be reached. An end may
  // lie up to kReach beside the mesh and is then moved onto it.
  std::vector<Vec3> FindPath(Vec3 start, Vec3 target) const;
  static constexpr float kReach = 2;

 private:
  struct State;
  explicit NavMesh(std::unique_ptr<State> state);

  std::unique_ptr<State> state_;
};

}  // namespace engine
