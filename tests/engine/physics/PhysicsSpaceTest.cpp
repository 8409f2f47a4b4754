/*
 * Tests ray casts and sphere sweeps against boxes and meshes in a physics space. Small scenes have
 * answers worked out by hand; larger ones use seeded random numbers and compare the space with a
 * simpler model: a table of occupied squares, or a distance function walked step by step. Those
 * loops count mistakes and check the sum once at the end, so a failure gives a number and not the
 * round. The helpers in the middle serve only the sphere comparison.
 */
#include "engine/physics/PhysicsSpace.h"

#include <doctest/doctest.h>

#include <algorithm>
#include <cmath>
#include <random>
#include <utility>

using namespace engine;

namespace {

constexpr float kEndless = PhysicsSpace::kEndless;
constexpr std::uint32_t kAll = PhysicsSpace::kAllLayers;
const float kNan = std::nanf("");

void CheckNear(Vec3 a, Vec3 b) {
  INFO(a.x, " ", a.y, " ", a.z);
  CHECK((a - b).Length() < 1e-3f);
}

}  // namespace

TEST_CASE("a ray finds the nearest body on its layers") {
  PhysicsSpace space;
  const Vec3 corners[] = {{-10, 0, -10}, {10, 0, -10}, {10, 0, 10}, {-10, 0, 10}};
  // The bad triangle must not spoil the two good ones, which together form the ground.
  const std::uint32_t triangles[] = {0, 1, 2, 0, 2, 3, 0, 1, 99};  // the last one names no vertex
  space.AddMesh(corners, triangles, {.position = {0, 1, 0}}, {.layer = 3, .tag = 30});
  // Centre and position add up, so the box spans x 1.5 to 2.5, y 1 to 3 and z -2 to 2, standing on
  // the ground at y = 1.
  const BodyId box = space.AddBox({{0, 1, 0}, {1, 2, 4}}, {.position = {2, 1, 0}}, {31, 7});
  // The direction has length 3, but distances are still measured in units of space: from y = 50 to
  // the top at y = 3 is 47.
  const Ray down{{2, 50, 1.5f}, {0, -3, 0}};

  auto hit = space.CastRay(down, kEndless, kAll);
  REQUIRE(hit);
  CheckNear(hit->point, {2, 3, 1.5f});
  CheckNear(hit->normal, {0, 1, 0});
  CHECK(hit->distance == doctest::Approx(47));
  CHECK(hit->label.layer == 31);
  CHECK(hit->label.tag == 7);

  // The mask holds one bit per layer, so this ray sees only layer 3 and goes through the box to
  // the ground, 49 away.
  hit = space.CastRay(down, 60, 1 << 3);
  REQUIRE(hit);
  CheckNear(hit->point, {2, 1, 1.5f});
  CHECK(hit->label.tag == 30);
  CHECK_FALSE(space.CastRay(down, kEndless, 1 << 4));
  // These two lengths lie just beyond and just short of the 47 to the box; the ground is out of
  // reach for both.
  CHECK(space.CastRay(down, 47.01f, kAll));
  CHECK_FALSE(space.CastRay(down, 46.99f, kAll));

  // From below the ground is solid too; from inside a box the way out is free.
  hit = space.CastRay({{5, 0, 5}, {0, 1, 0}}, kEndless, kAll);
  REQUIRE(hit);
  // The normal faces the side the ray came from, whichever way the triangle is wound.
  CheckNear(hit->normal, {0, -1, 0});
  CHECK_FALSE(space.CastRay({{2, 2, 0}, {1, 0, 0}}, kEndless, kAll));

  // Turned by 90° its long side lies along x, so the ray at z = 1.5 passes it.
  space.MoveBox(box, {{0, 1, 0}, {1, 2, 4}},
                {.position = {2, 1, 0}, .rotation = Quat::AngleAxis(90, {0, 1, 0})});
  // The box now covers x 0 to 4 and z -0.5 to 0.5. Finding the ground here shows that the old
  // place was given up, and the next ray, at x = 3.9, shows that the new one is in use.
  CHECK(space.CastRay(down, kEndless, kAll)->label.tag == 30);
  hit = space.CastRay({{3.9f, 2, -50}, {0, 0, 1}}, kEndless, kAll);
  REQUIRE(hit);
  CheckNear(hit->point, {3.9f, 2, -0.5f});

  // Disabling hides the body but keeps its handle and its place, so enabling it is enough to bring
  // it back.
  space.SetEnabled(box, false);
  CHECK_FALSE(space.CastRay({{3.9f, 2, -50}, {0, 0, 1}}, kEndless, kAll));
  space.SetEnabled(box, true);
  CHECK(space.CastRay({{3.9f, 2, -50}, {0, 0, 1}}, kEndless, kAll));
}

TEST_CASE("many bodies that come, move and go are found where they are now") {
  // Every box stands on its own square, so the one under a ray is known without a search.
  PhysicsSpace space;
  // A fixed seed gives the same sequence in each run, so a failure can be repeated.
  std::mt19937 random(5);
  std::vector<BodyId> ids(400);
  std::vector<int> at(400, -1);  // square of each body
  std::vector<int> on(900, -1);  // body on each square
  // Squares lie 2 apart in rows of 30: number 65 is column 5 of row 2, at (10, 0, 4). The default
  // box is 1 wide, so neighbours never touch.
  const auto square = [](int i) { return Vec3{i % 30 * 2.f, 0, i / 30 * 2.f}; };
  int wrong = 0;
  for (int step = 0; step < 20000; ++step) {
    const int body = random() % 400, target = random() % 900;
    // A placed body is removed in about one step of four. Otherwise it is added or moved if the
    // target square is free, and left alone if it is taken.
    if (at[body] >= 0 && random() % 4 == 0) {
      space.Remove(ids[body]);
      // Clears both tables in one go: the exchange marks the body as absent and returns the square
      // it stood on, which becomes empty.
      on[std::exchange(at[body], -1)] = -1;
      space.MoveBox(ids[body], {}, {.position = square(target)});  // its handle is dead now
    } else if (on[target] < 0) {
      if (at[body] < 0) {
        // The tag is the body's number, so a hit can be compared directly with the table of
        // squares.
        ids[body] = space.AddBox({}, {.position = square(target)}, {0, std::uint64_t(body)});
      } else {
        space.MoveBox(ids[body], {}, {.position = square(target)});
        // The old square has to be cleared before the body's entry is overwritten below, or it
        // would stay marked as taken.
        on[at[body]] = -1;
      }
      at[body] = target;
      on[target] = body;
    }
    // The target shows whether this step worked; the random square can reveal something stale left
    // elsewhere.
    for (int probe : {target, int(random() % 900)}) {
      const auto hit = space.CastRay({square(probe) + Vec3{0, 9, 0}, {0, -1, 0}}, 10, kAll);
      // A miss counts as -1, which is also the mark of an empty square, so one comparison finds
      // missing, wrong and left-over bodies.
      wrong += (hit ? int(hit->label.tag) : -1) != on[probe];
    }
  }
  CHECK(wrong == 0);
}

TEST_CASE("no ray slips through the seams of a mesh") {
  std::vector<Vec3> vertices;
  std::vector<std::uint32_t> indices;
  std::mt19937 random(3);
  constexpr int kSide = 20;
  for (std::uint32_t i = 0; i < kSide * kSide; ++i) {
    // Near x = 1000 floats are far coarser than near zero, which makes gaps between neighbouring
    // triangles more likely to show.
    vertices.push_back({1000 + i % kSide * 1.1f, random() % 100 / 50.f, i / kSide * 0.7f});
    // Vertices in the last column or row begin no cell, since their neighbours would lie outside
    // the grid.
    if (i % kSide == kSide - 1 || i / kSide == kSide - 1) continue;
    // Both triangles of a cell share the diagonal from i + 1 to i + kSide. For i = 0 they are 0,
    // 20, 1 and 1, 20, 21.
    indices.insert(indices.end(), {i, i + kSide, i + 1, i + 1, i + kSide, i + kSide + 1});
  }
  PhysicsSpace space;
  space.AddMesh(vertices, indices, {}, {});
  int missed = 0;
  for (std::size_t i = 0; i < indices.size(); i += 3) {
    const Vec3 a = vertices[indices[i]], b = vertices[indices[i + 1]];
    // Zero aims at a vertex itself, the other values at points along the edge, including thirds,
    // which floats can't hold exactly.
    for (float t : {0.f, 0.1f, 1 / 3.f, 0.5f}) {
      const Vec3 p = a * (1 - t) + b * t;
      // Points on or near the rim are left out: rounding may put them outside the mesh, where a
      // miss is right.
      if (p.x <= 1000 || p.x >= 1020 || p.z <= 0 || p.z >= 13) continue;
      missed += !space.CastRay({{p.x, 500, p.z}, {0, -1, 0}}, kEndless, kAll);
      // The slanted ray starts at an offset from p and runs back along the same offset, so it
      // passes through p at an angle.
      missed += !space.CastRay({p + Vec3{3, 50, -7}, {-3, -50, 7}}, kEndless, kAll);
    }
  }
  CHECK(missed == 0);
}

TEST_CASE("senseless numbers hit nothing and do no harm") {
  PhysicsSpace space;
  const Vec3 bad[] = {{0, 0, 0}, {kNan, 0, 1}, {1, 0, kEndless}};
  // Five indices make one triangle and two left over, which must not be read as a second one.
  space.AddMesh(bad, std::vector<std::uint32_t>{0, 1, 2, 0, 0}, {}, {});
  space.AddMesh({}, {}, {}, {});
  const BodyId lost = space.AddBox({}, {.position = {0, kNan, 0}}, {0, 1});
  space.AddBox({}, {.rotation = {kNan, 0, 0, 1}}, {0, 2});
  space.AddBox({{}, {kEndless, 1, 1}}, {}, {0, 3});
  // 3e38 still fits a float, but nine times as much does not, so the size overflows only once the
  // scale is applied.
  space.AddBox({{}, {3e38f, 3e38f, 3e38f}}, {.scale = {9, 9, 9}}, {0, 4});
  const Ray down{{0, 9, 0}, {0, -1, 0}};
  CHECK_FALSE(space.CastRay(down, kEndless, kAll));

  // The handle of a badly placed body stays usable: sensible numbers bring it to life. Its height
  // is zero, so the ray from y = 9 meets it at exactly 9.
  space.MoveBox(lost, {{}, {1, 0, 1}}, {.rotation = {0, 0, 0, 0}});  // flat, and not turned
  REQUIRE(space.CastRay(down, kEndless, kAll));
  CHECK(space.CastRay(down, kEndless, kAll)->distance == 9);
  // The squares of these two lengths, 1e-60 and 1e60, are out of range for a float, so a plain
  // normalisation would fail although the directions are valid.
  CHECK(space.CastRay({{0, 9, 0}, {0, -1e-30f, 0}}, kEndless, kAll));
  CHECK(space.CastRay({{0, 9, 0}, {0, -1e30f, 0}}, kEndless, kAll));
  for (const Ray& ray : {Ray{{0, 9, 0}, {}}, Ray{{0, kNan, 0}, {0, -1, 0}},
                         Ray{{0, 9, 0}, {0, -kEndless, 0}}, Ray{{0, kEndless, 0}, {0, -1, 0}}}) {
    CHECK_FALSE(space.CastRay(ray, kEndless, kAll));
  }
  for (float length : {0.f, -1.f, kNan}) CHECK_FALSE(space.CastRay(down, length, kAll));
  // An empty handle and a second removal of the same body have to pass without effect.
  space.Remove({});
  space.Remove(lost);
  space.Remove(lost);
  CHECK_FALSE(space.CastRay(down, kEndless, kAll));
}

namespace {

// Projects p onto the line, clamps to the ends and measures from there. If a and b coincide, the
// lower bound avoids a division by zero and t becomes 0, so the distance to a remains.
float SquareToSegment(Vec3 p, Vec3 a, Vec3 b) {
  const float t = Dot(p - a, b - a) / std::max((b - a).SqrLength(), 1e-9f);
  return (a + (b - a) * std::clamp(t, 0.f, 1.f) - p).SqrLength();
}

// Over the face the distance to the plane counts, elsewhere the nearest edge. The normal comes
// from the same winding as the edges, so the inside test works for either order of corners.
float Distance(Vec3 p, const Vec3 (&t)[3]) {
  const Vec3 normal = Cross(t[1] - t[0], t[2] - t[0]).Normalized();
  bool inside = true;
  float best = 1e9f;
  for (int i = 0; i < 3; ++i) {
    const Vec3 a = t[i], b = t[(i + 1) % 3];
    inside = inside && Dot(Cross(b - a, p - a), normal) >= 0;
    best = std::min(best, SquareToSegment(p, a, b));
  }
  return inside ? std::fabs(Dot(p - t[0], normal)) : std::sqrt(best);
}

// How far a sphere gets by trying small steps; -1: it never hits.
template <typename DistanceAt>
float Walk(float length, float radius, const DistanceAt& distance_at) {
  for (float t = 0; t <= length;) {
    const float gap = distance_at(t) - radius;
    if (gap < 1e-4f) return t;
    // The gap is the distance to the nearest surface in whatever direction, so a step of that size
    // can't jump over a contact. It is at least 1e-4, so the loop ends.
    t += gap;
  }
  return -1;
}

}  // namespace

TEST_CASE("a sphere meets boxes and triangles where a walk in small steps meets them") {
  std::mt19937 random(11);
  // Gives steps of a thousandth of `most` between -most and most: a remainder of 1500 becomes half
  // of it.
  const auto number = [&](float most) { return (random() % 2001 / 1000.f - 1) * most; };
  const auto point = [&](float most) { return Vec3{number(most), number(most), number(most)}; };
  int wrong = 0, hits = 0;
  for (int round = 0; round < 4000; ++round) {
    // The path aims at a point near the middle, where the shapes are; a random direction would
    // mostly miss.
    const Vec3 from = point(6), way = (point(2) - from).Normalized();
    const float radius = 0.05f + random() % 100 / 100.f, length = 12;
    PhysicsSpace space;
    const Vec3 corners[3] = {point(2), point(2), point(2)};
    const Box box{point(1), {0.5f + random() % 3, 0.5f, 2}};
    const Quat turn = Quat::Euler(point(180));
    const bool is_box = round % 2;
    if (is_box)
      space.AddBox(box, {.rotation = turn}, {});
    else
      space.AddMesh(corners, std::vector<std::uint32_t>{0, 1, 2}, {}, {});
    const auto distance_at = [&](float t) {
      const Vec3 p = from + way * t;
      if (!is_box) return Distance(p, corners);
      // Undoes the rotation to measure in the box's own axes. What exceeds half the size on each
      // axis gives the distance; inside the box it is zero.
      const Vec3 q = turn.Inverse().Rotate(p) - box.center, half = box.size * 0.5f;
      return Vec3{std::max(std::fabs(q.x) - half.x, 0.f), std::max(std::fabs(q.y) - half.y, 0.f),
                  std::max(std::fabs(q.z) - half.z, 0.f)}
          .Length();
    };
    const auto hit = space.SweepSphere({from, way}, radius, length, kAll);
    if (distance_at(0) < radius) {  // it overlaps, or all but touches
      // A sphere that clearly overlaps at the start must not hit. The small margin allows either
      // answer when it barely touches.
      wrong += hit && distance_at(0) < radius * 0.99f - 0.001f;
      continue;
    }
    const float expected = Walk(length, radius, distance_at);
    if (hit) {
      ++hits;
      // A hit is checked in three ways: the surface is one radius from the centre, so is the
      // reported point, and the walk stopped near the same distance.
      wrong += std::fabs(distance_at(hit->distance) - radius) > 0.003f;
      wrong += std::fabs((from + way * hit->distance - hit->point).Length() - radius) > 0.003f;
      wrong += expected >= 0 && std::fabs(hit->distance - expected) > 0.1f;
    } else {
      // A miss is wrong only if the walk hit and the sphere would be clearly inside a little
      // further on, so a grazing touch may go either way.
      wrong += expected >= 0 && distance_at(expected + 0.05f) < radius - 0.003f;
    }
  }
  CHECK(wrong == 0);
  // Without enough hits the comparison above would prove little.
  CHECK(hits > 1000);
}

TEST_CASE("a sphere passes what it overlaps at the start, and meets what it only touches") {
  PhysicsSpace space;
  const BodyId near = space.AddBox({}, {.position = {0, 0, 0}}, {1, 1});
  space.AddBox({}, {.position = {3, 0, 0}}, {2, 2});
  space.AddBox({}, {.position = {5, 0, 0}}, {3, 3});
  const Ray right{{-0.7f, 0, 0}, {1, 0, 0}};
  // The first box begins at x = -0.5, only 0.2 from the centre, so a radius of 0.5 overlaps it and
  // the second box is met first.
  CHECK(space.SweepSphere(right, 0.5f, 10, kAll)->label.tag == 2);
  // The third box begins at 4.5; less the radius and the start, 4.5 - 0.5 + 0.7 = 4.7.
  CHECK(space.SweepSphere(right, 0.5f, 10, 1 << 3)->distance == doctest::Approx(4.7f));
  CHECK(space.SweepSphere(right, 0.2f, 10, kAll)->distance == 0);
  // Sliding along a touched surface or leaving it is no meeting; only moving into it is.
  CHECK_FALSE(space.SweepSphere({right.origin, {0, 1, 0}}, 0.2f, 10, kAll));
  CHECK_FALSE(space.SweepSphere({right.origin, {-1, 0, 0}}, 0.2f, 10, kAll));

  RayHit hits[2];
  CHECK(space.SweepSphere(right, 0.5f, 10, kAll, hits) == 2);
  // The sum accepts the two hits in either order: 2 + 3.
  CHECK(hits[0].label.tag + hits[1].label.tag == 5);
  CHECK(space.SweepSphere(right, 0.1f, 10, kAll, hits) == 2);  // no room for the third
  // The second box would need 2.5 - 0.1 + 0.7 = 3.1, just more than the length of 3.
  CHECK(space.SweepSphere(right, 0.1f, 3, kAll, hits) == 1);
  space.MoveBox(near, {}, {.position = {0, 2, 0}});
  CHECK(space.SweepSphere(right, 0.1f, 3, kAll, hits) == 0);
  CHECK(space.SweepSphere(right, -1, 3, kAll, hits) == 0);
  CHECK(space.SweepSphere({right.origin, {}}, 0.5f, 3, kAll, hits) == 0);
}
