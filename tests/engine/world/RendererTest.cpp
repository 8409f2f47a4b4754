/*
 * Checks what DrawWorld() reports after changes to the scene: the items of renderers, skinned
 * bodies and particle effects, the views of the cameras, and the air. The cases alter objects,
 * components or materials and then ask again, mostly through Shown(), which drops hidden items,
 * and PlaceOf(), which reads where an item stands. Only the particle case runs frames, since
 * particles need time to appear and to die.
 */
#include <doctest/doctest.h>

#include "engine/scene/Engine.h"
#include "engine/world/Atmosphere.h"
#include "engine/world/Camera.h"
#include "engine/world/ParticleEffect.h"
#include "engine/world/SkinnedRenderer.h"

using namespace engine;

namespace {

// Asks the draw world anew on each call and returns copies, so a result doesn't follow later
// changes. The list may hold items whose flag is off, hence the filter.
std::vector<DrawItem> Shown() {
  std::vector<DrawItem> shown;
  for (const DrawItem& item : DrawWorld().items)
    if (item.shown) shown.push_back(item);
  return shown;
}

Vec3 PlaceOf(const DrawItem& item) {
  // The matrix is stored column by column: the fourth column, elements 12 to 14, is the
  // translation, and elements 4 to 6 are where the y axis goes.
  return {item.place[12], item.place[13], item.place[14]};
}

GameObject& CameraAt(Vec3 position) {
  GameObject& object = GameObject::Create("Camera");
  object.SetLocalPosition(position);
  object.AddComponent<Camera>();
  return object;
}

}  // namespace

TEST_CASE("the draw list follows its renderers") {
  Engine engine;
  GameObject& parent = GameObject::Create("Parent");
  GameObject& object = GameObject::Create("Object", &parent);
  object.SetLocalScale({1, 4, 1});
  Renderer& renderer = object.AddComponent<Renderer>();
  REQUIRE(Shown().size() == 1);

  parent.SetLocalPosition({3, 0, 0});
  parent.SetLocalRotation(Quat::AngleAxis(90, {0, 0, 1}));
  object.SetLocalPosition({0, 2, 0});
  object.SetLayer(5);
  const DrawItem item = Shown()[0];
  // A quarter turn about z takes the local (0, 2, 0) to (-2, 0, 0); the parent's (3, 0, 0) added
  // gives (1, 0, 0).
  CHECK((PlaceOf(item) - Vec3{1, 0, 0}).Length() < 1e-5f);
  CHECK(item.place[4] == doctest::Approx(-4));  // what was up leans over, with its scale
  CHECK(item.layer == 5);

  parent.SetActive(false);
  CHECK(Shown().empty());
  parent.SetLocalPosition({7, 0, 0});
  parent.SetActive(true);
  // 7 - 2: the turn and the local offset outlast the time the parent was inactive.
  CHECK(PlaceOf(Shown()[0]).x == doctest::Approx(5));
  renderer.SetEnabled(false);
  CHECK(Shown().empty());
  renderer.SetEnabled(true);
  CHECK(Shown().size() == 1);
  // Only the local place is kept, so the parent's turn and offset are gone at once.
  object.SetParent(nullptr);
  CHECK(PlaceOf(Shown()[0]) == Vec3{0, 2, 0});
  object.DestroyNow();
  CHECK(Shown().empty());
}

TEST_CASE("a material list is shared and written whole") {
  Engine engine;
  Renderer& renderer = GameObject::Create("Object").AddComponent<Renderer>();
  const auto skin = std::make_shared<Material>(), outline = std::make_shared<Material>();
  outline->look.kind = Look::Kind::Outline;
  renderer.SetMaterials({skin});
  renderer.AddMaterial(outline);
  renderer.AddMaterial(outline);
  // One item for each entry of the list, so the outline that was added twice is drawn twice.
  CHECK(Shown().size() == 3);
  outline->SetColor("_OutlineColor", {1, 0, 0, 1});  // shows at once on all who share it
  CHECK(Shown()[1].look->color == Color{1, 0, 0, 1});
  CHECK(!outline->Has("_MainTex"));

  // An own copy changes nobody else's, and is made once.
  Renderer& twin = Instantiate(renderer.Owner()).GetComponent<Renderer>()[0];
  Material& own = renderer.OwnMaterial();
  own.SetColor("_MarkColor", {0, 1, 0, 1});
  CHECK(&renderer.OwnMaterial() == &own);
  // The green went to the copy; the shared material still has the default colour.
  CHECK(skin->look.color == Color());
  CHECK(twin.SharedMaterials()[0] == skin);

  // Both entries of the outline go, which takes the list from 3 to 1. The twin has a list of its
  // own and keeps its 3.
  renderer.RemoveMaterial(*outline);
  REQUIRE(renderer.SharedMaterials().size() == 1);
  CHECK(renderer.SharedMaterials()[0].get() == &own);
  CHECK(twin.SharedMaterials().size() == 3);
}

TEST_CASE("a skinned body follows the bones it is bound to") {
  Engine engine;
  CameraAt({0, 0, -10});
  GameObject& model = GameObject::Create("Model");
  GameObject& hip = GameObject::Create("Hip", &model);
  GameObject& hand = GameObject::Create("Hand", &hip);
  SkinnedRenderer& body = model.AddComponent<SkinnedRenderer>();
  SkinnedRenderer::Part part;
  part.bone = "Hand";
  part.at = {0, 1, 0};
  SkinnedRenderer::Part tail;
  // No object has this name, so the part gets no bone and isn't drawn: two parts, one item.
  tail.bone = "Tail";
  body.SetParts({part, tail});
  CHECK(body.Bones()[0] == &hand);
  CHECK(!body.Bones()[1]);

  REQUIRE(Shown().size() == 1);
  hip.SetLocalPosition({2, 0, 0});
  // The hip carries the hand to x = 2, and the part sits 1 above its bone.
  CHECK(PlaceOf(Shown()[0]) == Vec3{2, 1, 0});

  GameObject& other = GameObject::Create("OtherHand");
  // The function is asked for each part by bone name; the new hand stands at the origin, so only
  // the part's own offset is left.
  body.Rebind([&](std::string_view name) { return name == "Hand" ? &other : nullptr; });
  CHECK(PlaceOf(Shown()[0]) == Vec3{0, 1, 0});
  // A part whose bone is destroyed drops out of the list instead of staying at the last place.
  other.DestroyNow();
  CHECK(Shown().empty());
  body.Rebind([&](std::string_view) { return &hand; });
  CHECK(Shown().size() == 2);
  model.SetLocalPosition({0, 0, -100});  // behind the camera
  CHECK(Shown().empty());
}

TEST_CASE("a particle effect fades out after its stop") {
  Engine engine;
  CameraAt({0, 0, -10});
  ParticleEffect& effect = GameObject::Create("Fire").AddComponent<ParticleEffect>();
  effect.loop = true;
  CHECK(Shown().empty());
  effect.Play();
  // 20 steps of 0.1 are two seconds of emission.
  for (int i = 0; i < 20; ++i) engine.Frame(0.1);
  CHECK(Shown().size() >= 15);
  effect.Stop();
  engine.Frame(0.1);
  // Stop ends the emission but lets living particles go on. After 11 steps in all, 1.1 seconds,
  // the last of them must be gone.
  CHECK(!Shown().empty());
  for (int i = 0; i < 10; ++i) engine.Frame(0.1);
  CHECK(Shown().empty());
}

TEST_CASE("cameras draw in their order and shoot rays through the screen") {
  Engine engine;
  Camera& ui = *CameraAt({}).GetComponent<Camera>();
  Camera& world = *CameraAt({0, 1, 0}).GetComponent<Camera>();
  // The camera made first gets the higher order, so it must come second in the views: the order
  // counts, not the age.
  ui.order = 1;
  ui.clear = ClearMode::Depth;
  ui.layers = 1 << 5;
  const auto& views = DrawWorld().views;
  REQUIRE(views.size() == 2);
  CHECK(views[0].position == Vec3{0, 1, 0});
  CHECK(views[1].clear == ClearMode::Depth);
  CHECK(views[1].layers == 32);

  const Ray middle = world.ScreenRay({640, 360});
  CHECK((middle.direction.Normalized() - Vec3{0, 0, 1}).Length() < 1e-5f);
  // Screen y grows upwards: 700 lies above the middle at 360, so the ray points up.
  CHECK(world.ScreenRay({640, 700}).direction.y > 0);
  world.SetEnabled(false);
  CHECK(DrawWorld().views.size() == 1);
}

TEST_CASE("the air is that of the last scene with one") {
  Engine engine;
  CHECK_FALSE(DrawWorld().air);
  GameObject& first = GameObject::Create("First");
  first.AddComponent<Atmosphere>();
  CHECK(DrawWorld().air);
  GameObject& second = GameObject::Create("Second");
  second.AddComponent<Atmosphere>();
  // Air remains as long as one active object has it; the second takes over here.
  first.SetActive(false);
  CHECK(DrawWorld().air);
  second.SetActive(false);
  CHECK_FALSE(DrawWorld().air);
}
