/*
 * Follows a singleton through its life: made on request, kept across scene changes, gone once its
 * owner is destroyed, and then replaced by an instance already placed in a scene. The scene source
 * accepts any name and loads nothing.
 */
#include "client/VHCommon/VHSingletonObj.h"

#include <doctest/doctest.h>

using engine::GameObject;

namespace {

int created = 0;

struct VHLonely : VHSingletonObj<VHLonely> {
  void OnCreated() override {
    ++created;
    CHECK(&Instance() == this);  // asked for while it is being made
  }
};

}  // namespace

TEST_CASE("a singleton is made once, outlives scenes, and comes anew after its end") {
  engine::Engine engine;
  engine.AddSceneSource([](auto) { return [] {}; });
  const auto change_scene = [&] {
    engine.LoadScene("Next", engine::LoadMode::Single);
    engine.Frame();
  };
  created = 0;
  CHECK_FALSE(VHLonely::IsValid());
  // Asked twice, because the question itself must not create the instance.
  CHECK_FALSE(VHLonely::IsValid());
  VHLonely::ExplicitInit();
  VHLonely* const first = &VHLonely::Instance();
  CHECK(first->Owner().Name() == "_VHLonely");
  change_scene();
  CHECK(&VHLonely::Instance() == first);
  CHECK(created == 1);

  first->Owner().Destroy();
  engine.Frame();
  CHECK_FALSE(VHLonely::IsValid());

  // One that stands in a scene is taken over.
  GameObject& placed = GameObject::Create("Placed");
  // Inactive before the component is added, so Instance has to find it although its object isn't
  // active, instead of making a new one.
  placed.SetActive(false);
  auto& second = placed.AddComponent<VHLonely>();
  CHECK(&VHLonely::Instance() == &second);
  change_scene();
  CHECK(&VHLonely::Instance() == &second);

  // The end of a stray one changes nothing.
  GameObject& stray = GameObject::Create("Stray");
  stray.SetActive(false);
  stray.AddComponent<VHLonely>();
  stray.Destroy();
  engine.Frame();
  CHECK(&VHLonely::Instance() == &second);
}
