/*
 * Thins out a mesh by laying a grid over its bounds and letting one corner stand for all those in
 * a cell. Triangles that no longer reach three different cells drop out, as do repeated ones. A
 * mesh without colours gets one vertex for each cell in use and no normals, which NormalsOf can
 * then work out. A coloured one takes its positions from the cells but the rest from the original
 * corners.
 */
#include "engine/window/SimplerMesh.h"

#include <algorithm>
#include <array>
#include <map>
#include <set>
#include <unordered_map>

namespace engine {

std::vector<Vec3> NormalsOf(const Mesh& mesh) {
  if (mesh.normals.size() == mesh.positions.size()) return mesh.normals;
  std::vector<Vec3> normals(mesh.positions.size());
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const std::uint32_t a = mesh.indices[i], b = mesh.indices[i + 1], c = mesh.indices[i + 2];
    // Left at its full length, twice the triangle's area, so that large triangles count for more
    // in the sum.
    const Vec3 normal =
        Cross(mesh.positions[b] - mesh.positions[a], mesh.positions[c] - mesh.positions[a]);
    for (const std::uint32_t corner : {a, b, c}) normals[corner] += normal;
  }
  for (Vec3& normal : normals) normal = normal.Normalized();
  return normals;
}

Mesh SimplerMesh(const Mesh& mesh, int cells) {
  Mesh out;
  if (mesh.positions.empty()) return out;
  Vec3 low = mesh.positions[0], high = low;
  for (const Vec3 p : mesh.positions) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
  }
  const Vec3 middle = (low + high) * 0.5f;
  // What has colours is made of many small things: their cells are as high as wide.
  const bool painted = mesh.colors.size() == mesh.positions.size();
  Vec3 size = high - low;
  if (painted) size.x = size.y = size.z = std::max({size.x, size.y, size.z});
  // A point on the far border would come out as `cells`, hence the limit: with 4 cells over a
  // length of 2, both 1.5 and 2 give 3. A flat side has length 0 and puts everything in cell 0
  // instead of dividing by it.
  const auto cell = [&](float at, float from, float length) {
    return length > 0 ? std::min(static_cast<int>((at - from) / length * static_cast<float>(cells)),
                                 cells - 1)
                      : 0;
  };

  // The outermost corner stands for its cell, so that the shape doesn't shrink.
  std::unordered_map<int, std::uint32_t> corner_of;
  std::vector<std::uint32_t> corners(mesh.positions.size()), stands(mesh.positions.size());
  for (std::uint32_t i = 0; i < mesh.positions.size(); ++i) {
    const Vec3 p = mesh.positions[i];
    // The three cell numbers are digits to the base `cells`: with 4 cells, (1, 2, 3) gives (1 * 4
    // + 2) * 4 + 3 = 27. The result fits an int up to 1290 cells.
    const int place = (cell(p.x, low.x, size.x) * cells + cell(p.y, low.y, size.y)) * cells +
                      cell(p.z, low.z, size.z);
    // A new cell gets the next free number, so the cells in use are numbered from 0 without gaps.
    const auto [found, first] =
        corner_of.emplace(place, static_cast<std::uint32_t>(corner_of.size()));
    std::uint32_t& best = stands[corners[i] = found->second];
    // `stands` starts out as all zeros, and corner 0 may belong to another cell, so the first
    // corner of a cell is taken without comparing.
    if (first || (p - middle).SqrLength() > (mesh.positions[best] - middle).SqrLength()) best = i;
  }
  // Vertex i is cell i here, which lets the triangles below use cell numbers as their indices.
  for (std::uint32_t i = 0; !painted && i < corner_of.size(); ++i) {
    out.positions.push_back(mesh.positions[stands[i]]);
    if (mesh.uvs.size() == mesh.positions.size()) out.uvs.push_back(mesh.uvs[stands[i]]);
  }
  const std::vector<Vec3> normals = painted ? NormalsOf(mesh) : std::vector<Vec3>();
  std::set<std::array<std::uint32_t, 3>> known;
  std::map<std::array<float, 12>, std::uint32_t> made;
  const bool has_uvs = mesh.uvs.size() == mesh.positions.size();
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    std::array<std::uint32_t, 3> t{corners[mesh.indices[i]], corners[mesh.indices[i + 1]],
                                   corners[mesh.indices[i + 2]]};
    if (t[0] == t[1] || t[1] == t[2] || t[2] == t[0]) continue;
    // (5, 2, 7) and (7, 5, 2) both become (2, 7, 5). The direction is kept, so (2, 5, 7), the same
    // face seen from behind, counts as another.
    std::ranges::rotate(t, std::ranges::min_element(t));  // the same one always begins the same way
    if (!known.insert(t).second) continue;
    if (!painted) {
      out.indices.insert(out.indices.end(), t.begin(), t.end());
      continue;
    }
    // Each face keeps its own colours and light; those that agree share their corners.
    for (std::size_t corner = i; corner < i + 3; ++corner) {
      const std::uint32_t from = mesh.indices[corner];
      const Vec3 at = mesh.positions[stands[corners[from]]], normal = normals[from];
      const Color& color = mesh.colors[from];
      const Vec2 uv = has_uvs ? mesh.uvs[from] : Vec2{};
      // The number offered is the place the vertex will take, so a new one must be pushed before
      // the next round. Only values that are exactly equal share a vertex.
      const auto [found, is_new] =
          made.emplace(std::array{at.x, at.y, at.z, normal.x, normal.y, normal.z, color.r, color.g,
                                  color.b, color.a, uv.x, uv.y},
                       static_cast<std::uint32_t>(out.positions.size()));
      out.indices.push_back(found->second);
      if (!is_new) continue;
      out.positions.push_back(at);
      out.normals.push_back(normal);
      out.colors.push_back(color);
      if (has_uvs) out.uvs.push_back(uv);
    }
  }
  return out;
}

}  // namespace engine
