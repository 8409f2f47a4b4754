/*
 * Checks who owns an effect at a given moment: slots lend pooled effects out, references notice
 * when theirs has passed to another, and what hangs on an actor leaves with it. The other cases
 * build effects out of children by hand and check which child shows, or where each one is put.
 */
#include "client/VHGame/VHEffect/VHEffectObject.h"

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGame/VHEffect/VHEffectRef.h"
#include "client/VHGame/VHEffect/VHMeshEffect.h"
#include "client/VHGame/VHEffect/VHPartySkillEffect.h"
#include "tests/client/VHGame/ActorRig.h"

using engine::GameObject;

TEST_CASE_FIXTURE(ActorRig, "a slot owns its effect; who holds it notices when it is another's") {
  VHEffect* first = game.Fx.CreateEffect(kSpark, {1, 0, 0}, 0);
  REQUIRE(first);
  CHECK(first->Owner().WorldPosition() == engine::Vec3{1, 0, 0});
  VHEffectRef held = first;
  CHECK(held.Get() == first);
  Run(0.6);
  // The object itself lives on in the pool, so the bare pointer can still be asked; only the
  // reference tells that the loan is over.
  CHECK(held.Get() == nullptr);
  CHECK_FALSE(first->IsPlaying());

  std::vector<VHEffect*> others;
  // Asks until the pool lends the first object again; the limit of ten makes a failure end the
  // loop.
  do others.push_back(game.Fx.CreateEffect(kSpark, {}, 0));
  while (others.back() != first && others.size() < 10);
  CHECK(others.back() == first);  // from the pool again
  // The reference is out of date, so neither call may touch the effect, which now plays for
  // somebody else.
  held.Stop();
  held.Kill();
  CHECK(first->IsPlaying());

  for (int i = 0; i < 120; ++i) CHECK(game.Fx.CreateEffect(kSpark, {}, 0));  // the oldest give way
  Run(0.6);
  // Fewer objects than the 120 requests, because those that had to give way were lent again.
  CHECK(VHObjectPool::GetPool(VHPoolID::GetEffectPoolID(kSpark))->NumIdle() == 102);
}

TEST_CASE_FIXTURE(ActorRig, "what hangs on a monster doesn't pass to the next one") {
  VHMonsterActor& monster = Monster(0, 1, Action(2, {}, {}));
  VHEffect* glow = game.Fx.CreateMonsterEffect(monster, 1504, 0);
  REQUIRE(glow);
  monster.Off();
  Frame(0.01);
  // The same slot is filled again, so an effect left among its children would now show on the new
  // monster.
  Monster(0, 1, Action(2, {}, {}));
  Frame(0.01);
  CHECK_FALSE(glow->IsPlaying());
  CHECK(monster.Owner().GetComponentInChildren<VHEffect>() == nullptr);
}

TEST_CASE("a film shows one picture at a time") {
  engine::Engine engine;
  GameObject& object = GameObject::Create("Film");
  // Stays inactive until its children are in place.
  object.SetActive(false);
  auto& film = object.AddComponent<VHMeshEffect>();
  film.TotNumFrames = 30;
  for (const bool loops : {false, true}) {
    auto& child = GameObject::Create("Child", &object).AddComponent<VHMeshEffectChild>();
    child.IsLoop = loops;
    for (int i = 0; i < 10; ++i)
      child.Renderers.push_back(
          &GameObject::Create("", &child.Owner()).AddComponent<engine::Renderer>());
    film.ChildFx.push_back(&child);
  }
  const auto shown = [&](int child) {
    std::vector<int> frames;
    for (int i = 0; i < 10; ++i)
      if (film.ChildFx[child]->Renderers[i]->IsEnabled()) frames.push_back(i);
    return frames;
  };
  object.SetActive(true);
  film.Play();
  CHECK(shown(0) == std::vector{0});
  // The numbers fit thirty pictures a second: 0.15 seconds make 4.5, so picture 4 shows.
  engine.Frame(0.15);
  CHECK(shown(0) == std::vector{4});
  // Now 0.35 seconds make 10.5, past the ten pictures: the first child shows none, while the
  // looping one is back at picture 0.
  engine.Frame(0.2);
  CHECK(shown(0) == std::vector<int>());
  CHECK(shown(1) == std::vector{0});
  film.Stop();
  CHECK(shown(1) == std::vector<int>());
  CHECK_FALSE(film.IsPlaying());
}

TEST_CASE_FIXTURE(ActorRig, "a party's effect lies where its members stand") {
  rules.Load<VHSkillDataTable>({{.mIndex = 76, .mCenterRadius = {0, 30}}});
  TheRulesScene.GroundBelow = [](engine::Vec3 at, float) -> std::optional<VHRulesScene::Ground> {
    if (at.x < -1) return std::nullopt;  // to the left is water
    return VHRulesScene::Ground{0, VHLayer::TERRAIN};
  };
  GameObject& object = GameObject::Create("Party");
  auto& party = object.AddComponent<VHPartySkillEffect>();
  for (const float duration : {1.f, 3.f, 2.f, 1.f, 1.f}) {
    party.ChildFx.push_back(&GameObject::Create("", &object).AddComponent<VHEffect>());
    party.ChildFx.back()->Duration = duration;
  }
  party.Init();
  // Init takes the longest duration of the children, wherever it stands in the list.
  CHECK(party.Duration == 3);
  me->AvatarInfo.mG_ACTION_INFO.mSkillIndex = 76;
  party.ResetEffect(*me);
  int lost = 0;
  // A child with no ground below it is put at x -9999, out of sight; just one of the five falls on
  // the water.
  for (const auto& child : party.ChildFx) lost += child->Owner().WorldPosition().x == -9999;
  CHECK(lost == 1);
  CHECK(party.ChildFx[0]->Owner().WorldPosition() == engine::Vec3{});
}
