/*
 * Builds navigation meshes from plain triangles with BuildNavMesh, loads the bytes with
 * NavMesh::Load and asks for paths and nearest points. Ground that can't be walked on gives no
 * bytes, and bytes that don't hold together give no mesh. Queries take positions a little off the
 * ground and move them onto it; where there is no complete way, the path is empty.
 */
#include "engine/nav/NavMesh.h"

#include <doctest/doctest.h>

#include <random>

#include "engine/nav/BuildNavMesh.h"

using namespace engine;

namespace {

struct Ground {
  std::vector<Vec3> vertices;
  std::vector<std::uint32_t> indices;

  void Quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d) {
    // Taken before the insert, so it is the index of the first new corner. The two triangles share
    // the diagonal from a to c.
    const auto i = static_cast<std::uint32_t>(vertices.size());
    vertices.insert(vertices.end(), {a, b, c, d});
    indices.insert(indices.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
  }
  void Floor(float x0, float z0, float x1, float z1, float y = 0) {
    Quad({x0, y, z0}, {x1, y, z0}, {x1, y, z1}, {x0, y, z1});
  }
  std::vector<std::byte> Build() const { return BuildNavMesh(vertices, indices); }
};

// A yard of 40 × 40 with a wall across it that leaves a way round at its right end, a ramp up to a
// terrace, and an island.
Ground Yard() {
  Ground g;
  g.Floor(0, 0, 40, 40);
  // The wall ends at x = 30 and the floor at 40, which leaves a gap of 10.
  g.Quad({0, 0, 20}, {30, 0, 20}, {30, 5, 20}, {0, 5, 20});
  // Rises 5 over a length of 10, about 27 degrees, and shares its ends with the floor and the
  // terrace.
  g.Quad({40, 0, 2}, {50, 5, 2}, {50, 5, 8}, {40, 0, 8});
  g.Floor(50, 0, 60, 10, 5);
  g.Floor(80, 0, 100, 20);
  return g;
}

}  // namespace

TEST_CASE("paths go round walls and up ramps, and never part of the way") {
  const auto mesh = NavMesh::Load(Yard().Build());
  REQUIRE(mesh);

  const auto straight = mesh->FindPath({5, 0, 5}, {30, 0, 10});
  REQUIRE(straight.size() == 2);
  CHECK((straight[0] - Vec3{5, 0, 5}).Length() < 0.3f);
  CHECK((straight[1] - Vec3{30, 0, 10}).Length() < 0.3f);

  const auto around = mesh->FindPath({5, 0, 15}, {5, 0, 25});
  REQUIRE(around.size() >= 3);
  float length = 0;
  for (std::size_t i = 1; i < around.size(); ++i) length += (around[i] - around[i - 1]).Length();
  CHECK(around[1].x > 30.1f);  // the walker's radius away from the wall
  // Straight lines by way of the wall's end at (30, 20) measure 2 * sqrt(25² + 5²), about 50.99.
  // Keeping the radius away makes it longer; the upper bound rules out a detour.
  CHECK(length > 51);
  CHECK(length < 56);

  const auto up = mesh->FindPath({20, 0, 5}, {55, 5, 5});
  REQUIRE(up.size() >= 2);
  CHECK(up.back().y == doctest::Approx(5).epsilon(0.05));

  CHECK(mesh->FindPath({5, 0, 5}, {90, 0, 10}).empty());   // the island
  CHECK(mesh->FindPath({5, 0, 5}, {20, 30, 10}).empty());  // high in the air
  CHECK(mesh->FindPath({5, 0, 5}, {5, 0, 5}).size() == 1);
  // The start is 0.2 outside the floor and is moved onto it.
  CHECK(mesh->FindPath({5, 0, 5}, {-0.2f, 0, 5}).size() == 2);  // at the very edge
}

TEST_CASE("the nearest point lies on the ground's surface, within the radius") {
  Ground g;
  const auto y = [](int x, int z) { return 3 * std::sin(x * 0.2f) * std::sin(z * 0.2f); };
  for (int x = 0; x < 32; ++x) {
    for (int z = 0; z < 32; ++z) {
      // The factor 1.f turns the integers into floats, as braces allow no narrowing.
      g.Quad({x * 1.f, y(x, z), z * 1.f}, {x + 1.f, y(x + 1, z), z * 1.f},
             {x + 1.f, y(x + 1, z + 1), z + 1.f}, {x * 1.f, y(x, z + 1), z + 1.f});
    }
  }
  const auto mesh = NavMesh::Load(g.Build());
  REQUIRE(mesh);
  // With z = 8 near a crest of the wave, these give a slope, a summit, a place near height zero
  // and a hollow.
  for (int x : {4, 8, 15, 24}) {
    const Vec3 top{x * 1.f, y(x, 8), 8};
    const auto found = mesh->NearestPoint(top, 1);
    REQUIRE(found);
    CHECK((*found - top).Length() < 0.5f);
  }
  // The ground begins about 100 away, so a radius of 500 reaches it and one of 90 doesn't.
  CHECK(mesh->NearestPoint({-100, 0, 10}, 500));
  CHECK_FALSE(mesh->NearestPoint({-100, 0, 10}, 90));
  const float nan = std::nanf("");
  for (float odd : {nan, INFINITY, 1e30f}) {
    CHECK_FALSE(mesh->NearestPoint({odd, 0, 0}, 500));
    CHECK(mesh->FindPath({odd, 0, 0}, {1, 0, 1}).empty());
  }
  // Infinity is fine as a radius, though not as a position; a radius that isn't a number finds
  // nothing.
  CHECK(mesh->NearestPoint({10, 0, 10}, INFINITY));
  CHECK_FALSE(mesh->NearestPoint({10, 0, 10}, nan));
}

TEST_CASE("what isn't ground gives no mesh") {
  CHECK(Ground{}.Build().empty());
  Ground wall;
  wall.Quad({0, 0, 0}, {50, 0, 0}, {50, 50, 0}, {0, 50, 0});
  CHECK(wall.Build().empty());
  for (float size : {0.f, 0.01f, 0.2f, 1.f}) {  // no room to stand
    Ground speck;
    speck.Floor(0, 0, size, size);
    CHECK(speck.Build().empty());
  }
  Ground low;
  low.Floor(0, 0, 20, 20);
  low.Floor(0, 0, 20, 20, 1);
  low.Floor(-5, -5, 25, 25, 1.5f);
  // The floors lie 1 and 0.5 apart, too low to stand between. The start at height 0 is therefore
  // taken up to the top floor, where the way is direct.
  CHECK(NavMesh::Load(low.Build())->FindPath({10, 0, 10}, {12, 1.5f, 12}).size() == 2);
  Ground broken;
  broken.Floor(0, 0, INFINITY, 10);
  // Index 77 names a vertex that isn't there, and the floor itself has infinite corners.
  broken.indices.insert(broken.indices.end(), {0, 1, 77});
  CHECK(broken.Build().empty());
}

TEST_CASE("damaged bytes are refused or harmless") {
  const auto bytes = Yard().Build();
  CHECK_FALSE(NavMesh::Load({}));
  for (std::size_t size = 0; size < bytes.size(); size += 7) {
    CHECK_FALSE(NavMesh::Load(std::span(bytes).first(size)));
  }
  auto longer = bytes;
  longer.push_back({});
  CHECK_FALSE(NavMesh::Load(longer));

  // The fixed seed repeats the same damage in each run, so a failure can be found again.
  std::mt19937 random(7);
  int refused = 0;
  for (int i = 0; i < 5000; ++i) {
    auto damaged = bytes;
    // Replaces one to three bytes, as n starts at 0 to 2 and the loop includes zero.
    for (int n = random() % 3; n >= 0; --n) damaged[random() % bytes.size()] = std::byte(random());
    const auto mesh = NavMesh::Load(damaged);
    refused += !mesh;
    if (!mesh) continue;
    // The answers don't matter here. The queries have to return without crashing or hanging on a
    // mesh that was accepted despite its damage.
    mesh->FindPath({5, 0, 15}, {5, 0, 25});
    mesh->NearestPoint({-5, 0, 15}, 500);
  }
  // Makes sure that Load really checks its input: one that took everything would pass the loop but
  // fail here.
  CHECK(refused > 1000);
}
