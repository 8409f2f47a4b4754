/*
 * Checks with downward rays that physics queries answer for the scene as it is at the moment of
 * the call: place, scale, layer, parent and activity are changed, and the next ray must see it
 * with no frame run in between. HeightAt turns a ray into one number, the height of the first hit.
 * The last case counts, through Listener, how often a watched object is told of a move.
 */
#include "engine/world/Collider.h"

#include <doctest/doctest.h>

#include "engine/scene/Engine.h"

using namespace engine;

namespace {

// How high things stand at that place, by a ray from above; -1 if nothing is there.
float HeightAt(float x, float z, std::uint32_t layers = ~0u) {
  // The ray starts at y = 100, so a top above that is missed, and a surface at exactly -1 would
  // read as a miss.
  const auto hit = CastRay({{x, 100, z}, {0, -1, 0}}, PhysicsSpace::kEndless, layers);
  return hit ? hit->point.y : -1;
}

class Listener : public Component {
 public:
  void OnMoved() override { ++moves; }
  int moves = 0;
};

}  // namespace

TEST_CASE("queries see colliders as they stand now") {
  Engine engine;
  GameObject& parent = GameObject::Create("Parent");
  GameObject& object = GameObject::Create("Monster", &parent);
  object.SetLayer(4);
  BoxCollider& box = object.AddComponent<BoxCollider>();
  CHECK(HeightAt(0, 0) == 0.5f);

  parent.SetLocalPosition({10, 0, 0});
  CHECK(HeightAt(0, 0) == -1);
  CHECK(HeightAt(10, 0) == 0.5f);
  // Centre 1 and height 2 span y from 0 to 2; the scale of 2 below lifts the top to 4.
  box.Set({0, 1, 0}, {1, 2, 1});
  CHECK(HeightAt(10, 0) == 2);
  object.SetLocalScale({1, 2, 1});
  CHECK(HeightAt(10, 0) == 4);

  const auto hit = CastRay({{10, 100, 0}, {0, -1, 0}}, 200, 1 << 4);
  REQUIRE(hit);
  CHECK(hit->object == &object);
  // From y = 100 down to the top at 4.
  CHECK(hit->distance == doctest::Approx(96));
  object.SetLayer(7);
  CHECK(HeightAt(10, 0, 1 << 4) == -1);
  CHECK(HeightAt(10, 0, 1 << 7) == 4);

  parent.SetActive(false);
  CHECK(HeightAt(10, 0) == -1);
  parent.SetLocalPosition({20, 0, 0});
  parent.SetActive(true);
  // A move made while inactive must leave nothing behind at the old place.
  CHECK(HeightAt(10, 0) == -1);
  CHECK(HeightAt(20, 0) == 4);
  // The local position stays, so without its parent the object is back at x = 0.
  object.SetParent(nullptr);
  CHECK(HeightAt(0, 0) == 4);
  object.DestroyNow();
  CHECK(HeightAt(0, 0) == -1);
}

TEST_CASE("a mesh collider moves with its object") {
  Engine engine;
  auto mesh = std::make_shared<Mesh>();
  mesh->positions = {{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}};
  mesh->indices = {0, 1, 2, 0, 2, 3};
  GameObject& ground = GameObject::Create("Ground");
  MeshCollider& collider = ground.AddComponent<MeshCollider>();
  CHECK(HeightAt(0, 0) == -1);
  collider.SetMesh(mesh);
  CHECK(HeightAt(0.5f, 0) == 0);
  ground.SetLocalPosition({5, 3, 0});
  CHECK(HeightAt(0.5f, 0) == -1);
  CHECK(HeightAt(5.5f, 0) == 3);
}

TEST_CASE("a watched object tells its first move only") {
  Engine engine;
  GameObject& root = GameObject::Create("Root");
  GameObject& middle = GameObject::Create("Middle", &root);
  Listener& left = GameObject::Create("Left", &middle).AddComponent<Listener>();
  Listener& right = GameObject::Create("Right", &middle).AddComponent<Listener>();
  root.SetLocalPosition({1, 0, 0});
  CHECK(left.moves == 0);

  left.Owner().WatchPlace();
  right.Owner().WatchPlace();
  // This must not use up the watch either: the next line still has to be told.
  left.Owner().SetLocalPosition({});  // where it is already
  CHECK(left.moves == 0);
  left.Owner().SetLocalPosition({1, 0, 0});
  CHECK(left.moves == 1);
  CHECK(right.moves == 0);
  root.SetLocalPosition({2, 0, 0});
  // Both watches are spent by now, left's by its own move and right's by the line above.
  root.SetLocalPosition({3, 0, 0});
  CHECK(left.moves == 1);
  CHECK(right.moves == 1);
}
