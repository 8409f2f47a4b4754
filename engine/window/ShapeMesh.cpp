/*
 * Builds each shape around the origin as a list of vertices and triangles. MakeShapeMesh puts it
 * together from flat squares and from profiles swept around the y axis, and each such piece is
 * appended to the same mesh. A piece first adds a grid of vertices, row by row, and AddQuads then
 * joins them. Pieces share no vertices, so where two meet each keeps its own normal and the edge
 * looks hard.
 */
#include "engine/window/ShapeMesh.h"

#include <cmath>
#include <vector>

namespace engine {
namespace {

struct ProfilePoint {  // of a shape turned around the y axis
  float radius, y;
  Vec2 normal;  // outwards, up
};

// Expects (columns + 1) * (rows + 1) vertices from `first` on, row by row: with 4 columns, at(1,
// 2) is first + 11. Both triangles of a quad go round the same way, so Cross(b - a, c - a) points
// to the side the normals face.
void AddQuads(Mesh& mesh, std::uint32_t first, int columns, int rows) {
  const auto at = [&](int x, int y) {
    return first + static_cast<std::uint32_t>(y * (columns + 1) + x);
  };
  for (int y = 0; y < rows; ++y)
    for (int x = 0; x < columns; ++x)
      for (const std::uint32_t i :
           {at(x, y), at(x, y + 1), at(x + 1, y + 1), at(x, y), at(x + 1, y + 1), at(x + 1, y)})
        mesh.indices.push_back(i);
}

// The points run from the bottom up.
void AddTurned(Mesh& mesh, int sides, const std::vector<ProfilePoint>& profile) {
  const auto first = static_cast<std::uint32_t>(mesh.positions.size());
  for (const ProfilePoint& p : profile) {
    // The last column lies on the first but has u = 1 instead of 0. If they shared vertices, the
    // last quad would run the texture backwards.
    for (int side = 0; side <= sides; ++side) {
      const float part = static_cast<float>(side) / static_cast<float>(sides),
                  angle = part * 2 * kPi;
      const float x = std::cos(angle), z = std::sin(angle);
      mesh.positions.push_back({x * p.radius, p.y, z * p.radius});
      mesh.normals.push_back({x * p.normal.x, p.normal.y, z * p.normal.x});
      mesh.uvs.push_back({part, p.y + 0.5f});
    }
  }
  AddQuads(mesh, first, sides, static_cast<int>(profile.size()) - 1);
}

// Half a circle of radius 0.5 from the bottom to the top. With `stretch`, the halves move apart
// and the equator comes twice, which makes the straight side: 0.5 gives a height of 2. `rows` must
// be even, or no row lies at the equator.
std::vector<ProfilePoint> RoundProfile(int rows, float stretch) {
  std::vector<ProfilePoint> profile;
  for (int i = 0; i <= rows; ++i) {
    const float angle = (static_cast<float>(i) / static_cast<float>(rows) - 0.5f) * kPi;
    const Vec2 out{std::cos(angle), std::sin(angle)};
    if (i == rows / 2 && stretch > 0) profile.push_back({0.5f, -stretch, {1, 0}});
    profile.push_back({out.x / 2, out.y / 2 + (i < rows / 2 ? -stretch : stretch), out});
  }
  return profile;
}

// A square of the size 1 whose middle lies at `normal` / 2 times `distance`.
void AddSquare(Mesh& mesh, Vec3 normal, Vec3 right, float distance) {
  const auto first = static_cast<std::uint32_t>(mesh.positions.size());
  // For normal (0, 0, -1) and right (1, 0, 0) this is (0, 1, 0).
  const Vec3 up = Cross(right, normal);
  for (const float y : {0.f, 1.f})
    for (const float x : {0.f, 1.f}) {
      mesh.positions.push_back(normal * (distance / 2) + right * (x - 0.5f) + up * (y - 0.5f));
      mesh.normals.push_back(normal);
      mesh.uvs.push_back({x, y});
    }
  AddQuads(mesh, first, 1, 1);
}

}  // namespace

Mesh MakeShapeMesh(Shape shape, int sides) {
  Mesh mesh;
  switch (shape) {
    case Shape::Mesh:
      break;
    case Shape::Box:
      AddSquare(mesh, {0, 0, -1}, {1, 0, 0}, 1);
      AddSquare(mesh, {0, 0, 1}, {-1, 0, 0}, 1);
      AddSquare(mesh, {1, 0, 0}, {0, 0, 1}, 1);
      AddSquare(mesh, {-1, 0, 0}, {0, 0, -1}, 1);
      AddSquare(mesh, {0, 1, 0}, {1, 0, 0}, 1);
      AddSquare(mesh, {0, -1, 0}, {-1, 0, 0}, 1);
      break;
    case Shape::Sphere:
      AddTurned(mesh, sides, RoundProfile(sides / 2, 0));
      break;
    case Shape::Capsule:
      AddTurned(mesh, sides, RoundProfile(sides / 2, 0.5f));
      break;
    case Shape::Cylinder:
      // The lids run from the middle to the rim below and from the rim to the middle above. The
      // other way round, their triangles would face inwards.
      AddTurned(mesh, sides, {{0, -0.5f, {0, -1}}, {0.5f, -0.5f, {0, -1}}});
      AddTurned(mesh, sides, {{0.5f, -0.5f, {1, 0}}, {0.5f, 0.5f, {1, 0}}});
      AddTurned(mesh, sides, {{0.5f, 0.5f, {0, 1}}, {0, 0.5f, {0, 1}}});
      break;
    case Shape::Cone:
      AddTurned(mesh, sides, {{0, -0.5f, {0, -1}}, {0.5f, -0.5f, {0, -1}}});
      // The side goes in by 0.5 over a height of 1, so its normal is (1, 0.5) brought to length 1.
      AddTurned(mesh, sides, {{0.5f, -0.5f, {0.894f, 0.447f}}, {0, 0.5f, {0.894f, 0.447f}}});
      break;
    case Shape::Plane:
      AddSquare(mesh, {0, 1, 0}, {1, 0, 0}, 0);
      break;
    case Shape::Glow:
      AddSquare(mesh, {0, 0, -1}, {1, 0, 0}, 0);
      break;
  }
  return mesh;
}

}  // namespace engine
