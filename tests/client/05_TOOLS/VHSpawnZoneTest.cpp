/*
 * Builds a scene from JSON and checks that the values written under each marker's component name
 * arrive in the fields of that component.
 */
#include "client/05_TOOLS/VHSpawnZone.h"

#include <doctest/doctest.h>

#include "engine/scene/Engine.h"
#include "engine/scene/Layout.h"

TEST_CASE("a scene sets the data of its markers") {
  engine::Engine engine;
  std::vector<std::string> problems;
  auto& scene = engine::BuildLayout(engine::ParseJson(R"({"name": "Zone",
      "VHCTRoot": {},
      "VHSpawnZone_Boss": {"BossIndex": 7, "SpawnRadius": 2.5, "SpawnCount": 3, "ReSpawnTime": 60},
      "VHSpawnZone_Guard": {"GuardIndex": 8},
      "VHSpawnZone_Monster": {"MonsterIndex": 9, "CubeColor": "#000000"},
      "VHSpawnZone_NPC": {"NPCIndex": 10, "Angle": 90},
      "VHSpawnZone_Portal": {"PortalType": 1, "ZoneNumber": 2, "MinimapIcon": 3}})"),
                                    problems);
  CHECK(problems.empty());
  const auto* boss = scene.GetComponent<VHSpawnZone_Boss>();
  REQUIRE(boss);
  CHECK(boss->BossIndex == 7);
  CHECK(boss->SpawnRadius == 2.5f);
  // The JSON gives the boss no color, so this one is the component's own default. The monster's
  // comes from "#000000", with the fourth part left at the default of engine::Color.
  CHECK(boss->CubeColor == engine::Color{1, 0.2f, 0.2f, 1});
  CHECK(scene.GetComponent<VHSpawnZone_Monster>()->CubeColor == engine::Color{0, 0, 0});
  CHECK(scene.GetComponent<VHSpawnZone_Portal>()->ZoneNumber == 2);
}
