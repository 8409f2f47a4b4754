/*
 * Checks the choice of a level of detail, first as a plain function of distance, thresholds and
 * previous level, then on an object in a running zone whose child takes over its level.
 */
#include "client/VHGame/VHLOD/VHAutomaticLOD.h"

#include <doctest/doctest.h>

#include "client/VHGame/VHGame.h"
#include "engine/scene/Engine.h"

using engine::GameObject;

TEST_CASE("a level of detail changes a little beyond its threshold") {
  const std::vector<float> dists = {30, 60};
  struct Case {
    float distance;
    int previous, level;
  };
  // The margin holds back only the change to a coarser level: at 30.5 level 0 stays 0 and level 1
  // stays 1, while 31.5 moves 0 on to 1. A previous level of -1 means there was none. From 0, a
  // distance of 99 goes straight to 2.
  for (const Case& c : {Case{29, 1, 0},
                        {30.5f, 0, 0},
                        {30.5f, 1, 1},
                        {30.5f, -1, 0},
                        {31.5f, 0, 1},
                        {60.5f, 0, 1},
                        {60.5f, 2, 2},
                        {99, 0, 2}}) {
    CAPTURE(c.distance);
    CHECK(VHAutomaticLOD::LevelAt(c.distance, dists, c.previous) == c.level);
  }
}

TEST_CASE("an object of the zone follows the camera's distance, and its children follow it") {
  engine::Engine engine;
  VHGame& game = GameObject::Create("Game").AddComponent<VHGame>();
  GameObject& camera = GameObject::Create("Camera");
  game.MainCam = &camera.AddComponent<VHGameCamera>();
  GameObject& house = GameObject::Create("House");
  VHAutomaticLOD& lod = house.AddComponent<VHAutomaticLOD>();
  VHAutomaticLOD& child = GameObject::Create("Door", &house).AddComponent<VHAutomaticLOD>();
  lod.LODDist = {30};
  lod.ThisRenderer = &house.AddComponent<engine::Renderer>();
  lod.LODObjs = {&GameObject::Create("Unused"), &GameObject::Create("Simple")};
  lod.ChildLODs = {&child};
  child.ParentLOD = &lod;
  const auto frames = [&] {
    // Objects don't check their distance in each frame; after this many, the check has come round.
    for (int i = 0; i < VHAutomaticLOD::MAX_FRAME_CHECK_LOOP; ++i) engine.Frame();
  };
  frames();
  CHECK(lod.ThisRenderer->IsEnabled());
  camera.SetLocalPosition({0, 0, 50});
  frames();
  CHECK_FALSE(lod.ThisRenderer->IsEnabled());
  CHECK(lod.LODObjs[1]->IsActive());
  // Level 0 is the object's own renderer, so the first entry is never shown.
  CHECK_FALSE(lod.LODObjs[0]->IsActive());
  CHECK(child.PrevLODLevel == 1);
}
