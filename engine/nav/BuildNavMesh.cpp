/*
 * Turns a triangle soup into the bytes of a navigation mesh with Recast. Triangles are first
 * marked as walkable or not by their slope, then drawn into a grid of cells, filtered, shrunk by
 * the walker's radius and divided into regions, contours and polygons. Each step needs the result
 * of the one before, so their order is fixed. Collect copies the result into NavData, whose saved
 * bytes are loaded once as a check. Every failure gives an empty result.
 */
#include "engine/nav/BuildNavMesh.h"

#include <recastnavigation/Recast.h>

#include <algorithm>
#include <memory>

#include "engine/base/Log.h"
#include "engine/nav/NavData.h"

namespace engine {
namespace {

// The function to free with is part of the type, so the pointer owner stores no deleter and each
// early return frees what was allocated.
template <auto Free>
struct Freed {
  template <typename T>
  void operator()(T* p) const {
    Free(p);
  }
};
template <typename T, auto Free>
using Owned = std::unique_ptr<T, Freed<Free>>;

bool IsFinite(Vec3 v) {
  return std::isfinite(v.x) && std::isfinite(v.y) && std::isfinite(v.z);
}

NavData Collect(const rcPolyMesh& mesh, const rcPolyMeshDetail& detail, const NavWalker& walker) {
  NavData data;
  data.measures = {{mesh.bmin[0], mesh.bmin[1], mesh.bmin[2]},
                   {mesh.bmax[0], mesh.bmax[1], mesh.bmax[2]},
                   mesh.cs,
                   mesh.ch,
                   walker.radius,
                   walker.height,
                   walker.climb};
  for (int i = 0; i < mesh.nverts; ++i) {
    const std::uint16_t* v = mesh.verts + i * 3;
    data.vertices.push_back({v[0], v[1], v[2]});
  }
  for (int i = 0; i < mesh.npolys; ++i) {
    // Recast stores the corners of a polygon and then its neighbours, so each polygon takes twice
    // kCorners numbers.
    const std::uint16_t* p = mesh.polys + i * 2 * NavData::kCorners;
    NavData::Polygon& polygon = data.polygons.emplace_back();
    std::copy_n(p, NavData::kCorners, polygon.corners.begin());
    std::copy_n(p + NavData::kCorners, NavData::kCorners, polygon.neighbours.begin());
    // Four numbers for each polygon: first vertex, vertex count, first triangle, triangle count.
    const unsigned* s = detail.meshes + i * 4;
    data.surfaces.push_back({s[0], s[1], s[2], s[3]});
  }
  for (int i = 0; i < detail.nverts; ++i) {
    const float* v = detail.verts + i * 3;
    data.surface_vertices.push_back({v[0], v[1], v[2]});
  }
  for (int i = 0; i < detail.ntris; ++i) {
    // Three corners, counted from the polygon's first detail vertex, and the flags of the edges.
    const std::uint8_t* t = detail.tris + i * 4;
    data.triangles.push_back({t[0], t[1], t[2], t[3]});
  }
  return data;
}

}  // namespace

std::vector<std::byte> BuildNavMesh(std::span<const Vec3> vertices,
                                    std::span<const std::uint32_t> indices,
                                    const NavWalker& walker) {
  std::vector<float> corners;  // nine numbers for each triangle
  std::vector<std::uint8_t> walkable;
  const float steepest = std::cos(walker.max_slope * kDegToRad);
  for (std::size_t i = 0; i + 2 < indices.size(); i += 3) {
    if (std::max({indices[i], indices[i + 1], indices[i + 2]}) >= vertices.size()) continue;
    const Vec3 t[] = {vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]};
    if (!IsFinite(t[0]) || !IsFinite(t[1]) || !IsFinite(t[2])) continue;
    for (Vec3 v : t) corners.insert(corners.end(), {v.x, v.y, v.z});
    // Solid from both sides, as for rays: it doesn't matter which way round the corners run.
    const Vec3 normal = Cross(t[1] - t[0], t[2] - t[0]);
    // normal.y / Length is the cosine of the slope. With 50 degrees the limit is 0.643, so a slope
    // of 45 degrees (0.707) passes. A triangle without area has 0 > 0 and isn't walkable.
    const bool flat = std::fabs(normal.y) > steepest * normal.Length();
    // Steep triangles stay in the list, since walls must still block the way.
    walkable.push_back(flat ? RC_WALKABLE_AREA : RC_NULL_AREA);
  }
  // The steps below don't bear a scene without ground.
  if (std::ranges::count(walkable, RC_WALKABLE_AREA) == 0) return {};

  float min[3], max[3];
  rcCalcBounds(corners.data(), static_cast<int>(corners.size() / 3), min, max);
  // Larger scenes get larger cells, so that time and memory stay within bounds.
  constexpr float kMostCells = 2000;
  // A radius of 0.5 gives cells of 0.25, but a scene 1000 wide needs 1000 / 2000 = 0.5.
  const float cell = std::max(
      {walker.cell > 0 ? walker.cell : walker.radius / 2, 0.05f, (max[0] - min[0]) / kMostCells, (max[2] - min[2]) / kMostCells});
  // Keeps the highest point within the span heights that Recast can store.
  const float cell_height = std::max(0.1f, (max[1] - min[1]) / (RC_SPAN_MAX_HEIGHT - 1));
  // Height is rounded up and climb down, so that rounding never lets the walker through a gap too
  // low or up a step too high.
  const int height = static_cast<int>(std::ceil(walker.height / cell_height));
  const int climb = static_cast<int>(walker.climb / cell_height);
  int width = 0, depth = 0;
  rcCalcGridSize(min, max, cell, &width, &depth);

  rcContext context(false);
  Owned<rcHeightfield, rcFreeHeightField> field(rcAllocHeightfield());
  Owned<rcCompactHeightfield, rcFreeCompactHeightfield> open(rcAllocCompactHeightfield());
  Owned<rcContourSet, rcFreeContourSet> contours(rcAllocContourSet());
  Owned<rcPolyMesh, rcFreePolyMesh> mesh(rcAllocPolyMesh());
  Owned<rcPolyMeshDetail, rcFreePolyMeshDetail> detail(rcAllocPolyMeshDetail());
  if (!rcCreateHeightfield(&context, *field, width, depth, min, max, cell, cell_height) ||
      !rcRasterizeTriangles(&context, corners.data(), walkable.data(),
                            static_cast<int>(walkable.size()), *field, climb)) {
    LogError("BuildNavMesh> the scene is too large");
    return {};
  }
  // The first filter makes low obstacles walkable; the next two take away ledges and places
  // without headroom, also among those, so they must come later.
  rcFilterLowHangingWalkableObstacles(&context, climb, *field);
  rcFilterLedgeSpans(&context, height, climb, *field);
  rcFilterWalkableLowHeightSpans(&context, height, *field);
  // The ground shrinks by the radius, rounded up to whole cells, so that a path for the walker's
  // centre keeps its body off the walls.
  const int radius = static_cast<int>(std::ceil(walker.radius / cell));
  const int longest_edge = static_cast<int>(12 / cell);
  // Region sizes are in cells: those under 64 are dropped unless they touch others, and those
  // under 400 are merged where possible.
  if (!rcBuildCompactHeightfield(&context, height, climb, *field, *open) ||
      !rcErodeWalkableArea(&context, radius, *open) || !rcBuildDistanceField(&context, *open) ||
      !rcBuildRegions(&context, *open, 0, 8 * 8, 20 * 20) ||
      !rcBuildContours(&context, *open, 1.3f, longest_edge, *contours) ||
      !rcBuildPolyMesh(&context, *contours, NavData::kCorners, *mesh) ||
      !rcBuildPolyMeshDetail(&context, *mesh, *open, 6 * cell, 2 * cell_height, *detail)) {
    LogError("BuildNavMesh> the ground can't be divided into polygons");
    return {};
  }
  if (mesh->npolys == 0) return {};
  std::vector<std::byte> bytes = Collect(*mesh, *detail, walker).Save();
  // Load applies the limits of the format, such as at most 0x7fff polygons, so bytes that couldn't
  // be read later aren't returned.
  if (!NavData::Load(bytes)) {
    LogError("BuildNavMesh> the scene needs too many polygons");
    return {};
  }
  return bytes;
}

}  // namespace engine
