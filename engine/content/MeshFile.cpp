/*
 * Packs a mesh into a compact run of bytes and reads it back. PackMesh writes a Head and then the
 * lists through Put; UnpackMesh copies the Head out and takes the lists in the same order through
 * Take, which shortens the view as it goes. The order, the packed types and the width of the
 * indices must therefore agree in both. CheckMesh guards both ends, before writing and after
 * reading.
 */
#include "engine/content/MeshFile.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstring>
#include <stdexcept>

namespace engine {
namespace {

// Numbers are little-endian, as on every machine that the client runs on:
//   "MSH1", corners, triangles * 3, then the lists that `parts` names, the indices last;
//   those have 2 bytes if that is enough for all corners
static_assert(std::endian::native == std::endian::little);

enum Parts : std::uint32_t { kNormals = 1, kUvs = 2, kColors = 4 };
// Copied to and from the bytes as it lies in memory: 16 bytes without gaps, so a changed member
// changes the format. The default `magic` is also what IsPackedMesh compares with.
struct Head {
  std::array<char, 4> magic{'M', 'S', 'H', '1'};
  std::uint32_t corners = 0, indices = 0, parts = 0;
};
using PackedNormal = std::array<std::int16_t, 3>;
using PackedColor = std::array<std::uint8_t, 4>;

// 1 becomes 32767 and 0.5 becomes 16384. -1 becomes -32767, not -32768, so that dividing by 32767
// gives exactly -1 again.
std::int16_t Whole(float part) {
  return static_cast<std::int16_t>(std::lround(std::clamp(part, -1.f, 1.f) * 32767));
}
// 0.5 becomes 128 and is read back as about 0.502; parts outside 0 to 1 are cut to that range.
std::uint8_t Byte(float part) {
  return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.f, 1.f) * 255));
}

template <typename As>
void Put(std::string& out, const auto& list, const auto& pack) {
  for (const auto& value : list) {
    const As packed = pack(value);
    out.append(reinterpret_cast<const char*>(&packed), sizeof packed);
  }
}

template <typename As>
void Take(std::string_view& bytes, std::size_t count, auto& list, const auto& unpack) {
  // Comes before the reserve, so that a count from a damaged head can't ask for huge memory.
  // Dividing the size avoids a product that might overflow.
  if (count > bytes.size() / sizeof(As)) throw std::runtime_error("a mesh is cut off");
  list.reserve(count);
  for (std::size_t i = 0; i < count; ++i) {
    As packed;
    // The lists follow each other without padding, so a value may lie at an address that its type
    // couldn't be read from directly.
    std::memcpy(&packed, bytes.data() + i * sizeof packed, sizeof packed);
    list.push_back(unpack(packed));
  }
  bytes.remove_prefix(count * sizeof(As));
}

constexpr auto kSame = [](const auto& value) { return value; };

}  // namespace

void CheckMesh(const Mesh& mesh) {
  const std::size_t count = mesh.positions.size();
  // With 3 positions the indices 0 to 2 pass and 3 throws. A mesh without positions fails too:
  // here if it has indices, below if it has none.
  if (std::ranges::any_of(mesh.indices, [&](std::uint32_t index) { return index >= count; }))
    throw std::runtime_error("a triangle has no such corner");
  const auto fits = [count](const auto& list) { return list.empty() || list.size() == count; };
  if (mesh.indices.empty() || mesh.indices.size() % 3 != 0 || !fits(mesh.normals) ||
      !fits(mesh.uvs) || !fits(mesh.colors))
    throw std::runtime_error(
        "a mesh needs triangles, and a normal, uv and color for each corner or none");
}

std::string PackMesh(const Mesh& mesh) {
  CheckMesh(mesh);
  Head head;
  head.corners = static_cast<std::uint32_t>(mesh.positions.size());
  head.indices = static_cast<std::uint32_t>(mesh.indices.size());
  head.parts = (mesh.normals.empty() ? 0u : kNormals) | (mesh.uvs.empty() ? 0u : kUvs) |
               (mesh.colors.empty() ? 0u : kColors);
  std::string out(reinterpret_cast<const char*>(&head), sizeof head);
  Put<Vec3>(out, mesh.positions, kSame);
  Put<PackedNormal>(out, mesh.normals, [](Vec3 n) {
    return PackedNormal{Whole(n.x), Whole(n.y), Whole(n.z)};
  });
  Put<Vec2>(out, mesh.uvs, kSame);
  Put<PackedColor>(out, mesh.colors, [](Color c) {
    return PackedColor{Byte(c.r), Byte(c.g), Byte(c.b), Byte(c.a)};
  });
  // 65536 corners have 65535 as their highest index, which still fits 2 bytes. The head doesn't
  // tell the width, so UnpackMesh must use the same limit.
  if (head.corners <= 0x10000)
    Put<std::uint16_t>(out, mesh.indices,
                       [](std::uint32_t i) { return static_cast<std::uint16_t>(i); });
  else
    Put<std::uint32_t>(out, mesh.indices, kSame);
  return out;
}

bool IsPackedMesh(std::string_view bytes) {
  const auto magic = Head().magic;
  return bytes.starts_with(std::string_view(magic.data(), magic.size()));
}

std::shared_ptr<Mesh> UnpackMesh(std::string_view bytes) {
  Head head;
  // The tag alone is 4 bytes long, so the size is checked as well before the whole head is copied.
  if (!IsPackedMesh(bytes) || bytes.size() < sizeof head) throw std::runtime_error("no mesh");
  std::memcpy(&head, bytes.data(), sizeof head);
  bytes.remove_prefix(sizeof head);
  auto mesh = std::make_shared<Mesh>();
  // A part whose bit is missing counts 0, so Take leaves its list empty, which CheckMesh accepts
  // as none.
  const auto count = [&](Parts part) { return head.parts & part ? head.corners : 0; };
  Take<Vec3>(bytes, head.corners, mesh->positions, kSame);
  Take<PackedNormal>(bytes, count(kNormals), mesh->normals, [](PackedNormal n) {
    const auto part = [](std::int16_t whole) { return static_cast<float>(whole) / 32767; };
    return Vec3{part(n[0]), part(n[1]), part(n[2])};
  });
  Take<Vec2>(bytes, count(kUvs), mesh->uvs, kSame);
  Take<PackedColor>(bytes, count(kColors), mesh->colors, [](PackedColor c) {
    const auto part = [](std::uint8_t byte) { return static_cast<float>(byte) / 255; };
    return Color{part(c[0]), part(c[1]), part(c[2]), part(c[3])};
  });
  if (head.corners <= 0x10000)
    Take<std::uint16_t>(bytes, head.indices, mesh->indices, kSame);
  else
    Take<std::uint32_t>(bytes, head.indices, mesh->indices, kSame);
  if (!bytes.empty()) throw std::runtime_error("a mesh has more than it tells of");
  // Take has made sure of the lengths alone; whether the indices point at existing corners is
  // found out here.
  CheckMesh(*mesh);
  return mesh;
}

}  // namespace engine
