/*
 * Times ray casts and box moves in a crowded PhysicsSpace. Both benchmarks build the same Zone,
 * whose random numbers have a fixed seed, so that runs can be compared. GroundRays moves the boxes
 * a few times before it measures, while MoveBoxes measures the moving itself.
 */
#include <benchmark/benchmark.h>

#include <cmath>
#include <random>
#include <vector>

#include "engine/physics/PhysicsSpace.h"

using namespace engine;

namespace {

// A busy zone: 50,000 triangles of hilly ground and 700 boxes that walk about on it.
struct Zone {
  static constexpr int kCells = 158, kBoxes = 700;
  static constexpr float kCell = 5;
  // The mask bit of layer 1, which the ground mesh gets below; the boxes are on layer 2.
  static constexpr std::uint32_t kGround = 1 << 1;

  PhysicsSpace space;
  std::vector<BodyId> boxes;
  std::vector<Vec3> spots;
  std::mt19937 random{1};

  Zone() {
    std::vector<Vec3> vertices;
    std::vector<std::uint32_t> indices;
    for (int z = 0; z <= kCells; ++z) {
      for (int x = 0; x <= kCells; ++x) {
        vertices.push_back({x * kCell, 20 * std::sin(x * 0.1f) * std::cos(z * 0.13f), z * kCell});
        // The last row and column only close the cells before them: 159 x 159 vertices make 158 x
        // 158 cells, or 49,928 triangles.
        if (x == kCells || z == kCells) continue;
        // With 159 vertices a row, x = 2 and z = 1 give i = 161 and up = 320, the vertex one row
        // further on.
        const std::uint32_t i = z * (kCells + 1) + x, up = i + kCells + 1;
        indices.insert(indices.end(), {i, up, i + 1, i + 1, up, up + 1});
      }
    }
    space.AddMesh(vertices, indices, {}, {.layer = 1});
    for (int i = 0; i < kBoxes; ++i) {
      spots.push_back(Somewhere());
      boxes.push_back(space.AddBox(kBody, {.position = spots[i]}, {.layer = 2}));
    }
  }

  Vec3 Somewhere() {
    std::uniform_real_distribution<float> at(0, kCells * kCell);
    const float x = at(random);
    return {x, 0, at(random)};
  }

  // A random walk of at most 0.3 along each axis; the height stays 0, whatever the ground does.
  void MoveAll() {
    std::uniform_real_distribution<float> step(-0.3f, 0.3f);
    for (int i = 0; i < kBoxes; ++i) {
      spots[i] += {step(random), 0, step(random)};
      space.MoveBox(boxes[i], kBody, {.position = spots[i]});
    }
  }

  static constexpr Box kBody{{0, 1, 0}, {0.5f, 1.8f, 0.5f}};
};

void GroundRays(benchmark::State& state) {
  Zone zone;
  for (int i = 0; i < 7; ++i) zone.MoveAll();
  std::vector<Vec3> points;
  // The ground stays within 20 of height 0, so a start at 30 is above it everywhere.
  for (int i = 0; i < 600; ++i) points.push_back(zone.Somewhere() + Vec3{0, 30, 0});
  const auto layers = state.range(0) ? PhysicsSpace::kAllLayers : Zone::kGround;
  for (auto _ : state) {
    int hits = 0;
    for (Vec3 p : points) hits += zone.space.CastRay({p, {0, -1, 0}}, 1000, layers).has_value();
    if (hits != 600) state.SkipWithError("a ray fell through the ground");
  }
}
BENCHMARK(GroundRays)->ArgName("all_layers")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

void MoveBoxes(benchmark::State& state) {
  Zone zone;
  for (auto _ : state) zone.MoveAll();
}
BENCHMARK(MoveBoxes)->Unit(benchmark::kMicrosecond);

}  // namespace
