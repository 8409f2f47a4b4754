/*
 * Saves navigation data as one run of bytes and loads it back: a format number, the measures, then
 * each list with its count in front. Save and Load walk the lists through the same Lists, which
 * keeps their order alike. Load accepts the data only if the bytes fit exactly and IsSound finds
 * every index and range within its list, so that later code can follow them without checking.
 */
#include "engine/nav/NavData.h"

#include <algorithm>
#include <cstring>

namespace engine {
namespace {

constexpr std::uint8_t kBorders = 0b010101;    // two bits for each edge, the lower one says border
constexpr std::uint32_t kFormat = 0x3156414e;  // "NAV1"

// Neither infinite nor so large that counting cells would overflow.
bool IsSane(float v) {
  // NaN fails this too, since comparing with it gives false.
  return std::fabs(v) < 1e6f;
}
bool IsSane(Vec3 v) {
  return IsSane(v.x) && IsSane(v.y) && IsSane(v.z);
}

}  // namespace

std::vector<std::byte> NavData::Save() const {
  std::vector<std::byte> bytes;
  const auto put = [&](const void* data, std::size_t size) {
    const auto* from = static_cast<const std::byte*>(data);
    bytes.insert(bytes.end(), from, from + size);
  };
  put(&kFormat, sizeof kFormat);
  // Written as it lies in memory, so a change to Measures or to an element type changes the
  // format.
  put(&measures, sizeof measures);
  Lists(*this, [&](const auto& list) {
    const auto count = static_cast<std::uint32_t>(list.size());
    put(&count, sizeof count);
    put(list.data(), count * sizeof list[0]);
  });
  return bytes;
}

std::optional<NavData> NavData::Load(std::span<const std::byte> bytes) {
  bool whole = true;
  const auto take = [&](void* data, std::size_t size) {
    // Once false it stays false: later calls copy nothing, and the zeros they leave are harmless
    // because Load ends with nothing.
    whole = whole && size <= bytes.size();
    if (!whole || size == 0) return;
    std::memcpy(data, bytes.data(), size);
    bytes = bytes.subspan(size);
  };
  NavData data;
  std::uint32_t format = 0;
  take(&format, sizeof format);
  take(&data.measures, sizeof data.measures);
  Lists(data, [&](auto& list) {
    std::uint32_t count = 0;
    take(&count, sizeof count);
    // Checked before resizing, so that a false count can't claim huge memory. Dividing avoids the
    // overflow of a product: with 60 bytes left and elements of 12, at most 5 fit.
    whole = whole && count <= bytes.size() / sizeof list[0];
    if (whole) list.resize(count);
    take(list.data(), list.size() * sizeof list[0]);
  });
  // Bytes left over at the end are an error as well.
  if (!whole || !bytes.empty() || format != kFormat || !data.IsSound()) return {};
  return data;
}

bool NavData::IsSound() const {
  const Measures& m = measures;
  const auto is_size = [](float v) { return v >= 0.01f && IsSane(v); };
  if (!IsSane(m.min) || !IsSane(m.max) || !is_size(m.cell_size) || !is_size(m.cell_height) ||
      !is_size(m.walker_radius) || !is_size(m.walker_height) || !IsSane(m.walker_climb)) {
    return false;
  }
  // Neighbours use one bit of their number for another purpose.
  if (polygons.empty() || polygons.size() > 0x7fff || surfaces.size() != polygons.size() ||
      vertices.size() >= kNone ||
      !std::ranges::all_of(surface_vertices, [](Vec3 v) { return IsSane(v); })) {
    return false;
  }
  for (std::size_t i = 0; i < polygons.size(); ++i) {
    const Polygon& polygon = polygons[i];
    // Unused corners hold kNone at the end; a polygon that uses all of them has none, and end is
    // then the end of the array.
    const auto end = std::ranges::find(polygon.corners, kNone);
    const auto corners = static_cast<std::uint32_t>(end - polygon.corners.begin());
    if (corners < 3 || std::any_of(polygon.corners.begin(), end,
                                   [&](std::uint16_t v) { return v >= vertices.size(); })) {
      return false;
    }
    for (std::uint32_t c = 0; c < kCorners; ++c) {
      const std::uint16_t neighbour = polygon.neighbours[c];
      // Only an edge that exists may have a neighbour.
      if (neighbour != kNone && (c >= corners || neighbour >= polygons.size())) return false;
    }
    const Surface& s = surfaces[i];
    // Triangles name their vertices with one byte, hence the limit of 255. Each start is compared
    // first, so the subtraction after it can't wrap, as a sum of start and count could.
    if (s.vertex_count < corners || s.vertex_count > 255 || s.triangle_count > 255 ||
        s.first_vertex > surface_vertices.size() ||
        s.vertex_count > surface_vertices.size() - s.first_vertex ||
        s.first_triangle > triangles.size() ||
        s.triangle_count > triangles.size() - s.first_triangle) {
      return false;
    }
    bool has_border = false;
    for (const Triangle& t : std::span(triangles).subspan(s.first_triangle, s.triangle_count)) {
      // Corners count from the surface's first vertex, not from the start of the whole list.
      if (std::max({t[0], t[1], t[2]}) >= s.vertex_count) return false;
      has_border |= (t[3] & kBorders) != 0;
    }
    if (!has_border) return false;  // a point beside the polygon would have no nearest edge
  }
  return true;
}

}  // namespace engine
