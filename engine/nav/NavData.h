#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// What a navigation mesh file holds: flat polygons that know their neighbours, and for each of them
// the triangles that follow the ground's height.
struct NavData {
  static constexpr int kCorners = 6;  // most in one polygon
  static constexpr std::uint16_t kNone = 0xffff;

  struct Measures {
    Vec3 min, max;
    float cell_size, cell_height;
    float walker_radius, walker_height, walker_climb;
  };
  struct Polygon {
    std::array<std::uint16_t, kCorners> corners;     // then kNone
    std::array<std::uint16_t, kCorners> neighbours;  // behind the edge after each corner, or kNone
  };
  struct Surface {  // ranges in surface_vertices, the polygon's corners first, and in triangles
    std::uint32_t first_vertex, vertex_count, first_triangle, triangle_count;
  };
  using Triangle = std::array<std::uint8_t, 4>;  // vertices of the surface; edges on its border

  Measures measures{};
  std::vector<std::array<std::uint16_t, 3>> vertices;  // in cells from measures.min
  std::vector<Polygon> polygons;
  std::vector<Surface> surfaces;  // one for each polygon
  std::vector<Vec3> surface_vertices;
  std::vector<Triangle> triangles;

  std::vector<std::byte> Save() const;
  // Nothing unless every number in it can be relied on.
  static std::optional<NavData> Load(std::span<const std::byte> bytes);

 private:
  template <typename Self, typename Visit>
  static void Lists(Self& self, Visit visit) {
    visit(self.vertices);
    visit(self.polygons);
    visit(self.surfaces);
    visit(self.surface_vertices);
    visit(self.triangles);
  }
  bool IsSound() const;
};

}  // namespace engine
