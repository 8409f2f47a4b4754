/*
 * Turns the bytes of a navigation mesh into a Detour mesh of a single tile and answers two
 * questions on it: the nearest walkable point, and the way between two points. Load has NavData
 * check the bytes, lets Detour build the tile and hands out a NavMesh only when mesh and query are
 * both ready. Both questions first go through State::Nearest, which moves a point onto a polygon
 * or answers with polygon 0.
 */
#include "engine/nav/NavMesh.h"

#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>

#include <algorithm>

#include "engine/nav/NavData.h"

namespace engine {

struct NavMesh::State {
  // The query keeps a pointer to this mesh, so the mesh is declared first and destroyed last, and
  // the State must stay at one address.
  dtNavMesh mesh;
  dtNavMeshQuery query;
  dtQueryFilter filter;
  int polygons = 0;

  struct Place {
    dtPolyRef polygon = 0;
    float point[3] = {};
  };
  Place Nearest(Vec3 point, float radius) const {
    Place place;
    constexpr float kFar = 1e6f;  // beyond it cells can't be counted; also leaves out NaN
    // Negated as a whole because comparisons with NaN are false; a NaN radius ends here too.
    if (!(std::fabs(point.x) < kFar && std::fabs(point.y) < kFar && std::fabs(point.z) < kFar &&
          radius > 0)) {
      return place;
    }
    // Still spans the whole accepted range, from -1e6 to 1e6, so an infinite radius works.
    const float reach = std::min(radius, 2 * kFar);
    const float center[] = {point.x, point.y, point.z}, extents[] = {reach, reach, reach};
    query.findNearestPoly(center, extents, &filter, &place.polygon, place.point);
    const Vec3 found{place.point[0], place.point[1], place.point[2]};
    // Detour searched a box, whose corners lie further away than the radius: for radius 2 up to
    // about 3.46. Hence the second test.
    return place.polygon && (found - point).Length() <= radius ? place : Place{};
  }
};

NavMesh::NavMesh(std::unique_ptr<State> state) : state_(std::move(state)) {}
NavMesh::~NavMesh() = default;

std::unique_ptr<NavMesh> NavMesh::Load(std::span<const std::byte> bytes) {
  const std::optional<NavData> data = NavData::Load(bytes);
  if (!data) return nullptr;
  const NavData::Measures& m = data->measures;
  const std::vector<std::uint16_t> flags(data->polygons.size(), 1);  // 0 would mean closed
  const std::vector<std::uint8_t> areas(data->polygons.size(), 0);

  dtNavMeshCreateParams params{};
  params.verts = data->vertices.data()->data();
  params.vertCount = static_cast<int>(data->vertices.size());
  // Detour reads 2 * nvp numbers for each polygon, here 12: six corners, then six neighbours.
  // Polygon has to keep that order in memory.
  params.polys = data->polygons.data()->corners.data();
  params.polyFlags = flags.data();
  params.polyAreas = areas.data();
  params.polyCount = static_cast<int>(data->polygons.size());
  params.nvp = NavData::kCorners;
  // Read as four numbers for each polygon, in the order of Surface's fields.
  params.detailMeshes = &data->surfaces.data()->first_vertex;
  params.detailVerts = &data->surface_vertices.data()->x;
  params.detailVertsCount = static_cast<int>(data->surface_vertices.size());
  params.detailTris = data->triangles.data()->data();
  params.detailTriCount = static_cast<int>(data->triangles.size());
  params.bmin[0] = m.min.x, params.bmin[1] = m.min.y, params.bmin[2] = m.min.z;
  params.bmax[0] = m.max.x, params.bmax[1] = m.max.y, params.bmax[2] = m.max.z;
  params.walkableHeight = m.walker_height;
  params.walkableRadius = m.walker_radius;
  params.walkableClimb = m.walker_climb;
  params.cs = m.cell_size;
  params.ch = m.cell_height;
  params.buildBvTree = true;

  unsigned char* tile = nullptr;
  int size = 0;
  if (!dtCreateNavMeshData(&params, &tile, &size)) return nullptr;
  // One tile as large as any scene: searches count the tiles they touch.
  dtNavMeshParams grid{{m.min.x, m.min.y, m.min.z}, 1e7f, 1e7f, 1, params.polyCount};
  auto state = std::make_unique<State>();
  if (dtStatusFailed(state->mesh.init(&grid)) ||
      dtStatusFailed(state->mesh.addTile(tile, size, DT_TILE_FREE_DATA, 0, nullptr))) {
    // The mesh owns the tile only once addTile has succeeded; until then it is freed by hand, and
    // after that no longer.
    dtFree(tile);
    return nullptr;
  }
  state->polygons = params.polyCount;
  // A search visits each polygon once at most, so it never runs out of nodes.
  if (dtStatusFailed(state->query.init(&state->mesh, std::max(64, params.polyCount + 1)))) {
    return nullptr;
  }
  // make_unique can't reach the private constructor.
  return std::unique_ptr<NavMesh>(new NavMesh(std::move(state)));
}

std::optional<Vec3> NavMesh::NearestPoint(Vec3 point, float radius) const {
  const State::Place place = state_->Nearest(point, radius);
  if (!place.polygon) return {};
  return Vec3{place.point[0], place.point[1], place.point[2]};
}

std::vector<Vec3> NavMesh::FindPath(Vec3 start, Vec3 target) const {
  const State::Place from = state_->Nearest(start, kReach), to = state_->Nearest(target, kReach);
  if (!from.polygon || !to.polygon) return {};
  // A path holds a polygon at most once, so this is long enough for any.
  std::vector<dtPolyRef> polygons(state_->polygons);
  int count = 0;
  state_->query.findPath(from.polygon, to.polygon, from.point, to.point, &state_->filter,
                         polygons.data(), &count, state_->polygons);
  // A way that only comes near the target isn't one.
  if (count == 0 || polygons[count - 1] != to.polygon) return {};
  // Room for both ends and one corner for each polygon: 3 polygons get 5 places.
  std::vector<Vec3> corners(count + 2);
  int corner_count = 0;
  const dtStatus status = state_->query.findStraightPath(
      from.point, to.point, polygons.data(), count, &corners.data()->x, nullptr, nullptr,
      &corner_count, static_cast<int>(corners.size()));
  // A status can be a success and still partial, when the polygons couldn't be followed to the
  // end.
  if (!dtStatusSucceed(status) || dtStatusDetail(status, DT_PARTIAL_RESULT)) return {};
  corners.resize(corner_count);
  return corners;
}

}  // namespace engine
