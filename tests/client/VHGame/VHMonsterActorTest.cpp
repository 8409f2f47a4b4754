/*
 * Sends server actions to monsters and checks what they make of them as frames pass: where they
 * stand, which way they face, when they shoot and when they fall back to standing. The later cases
 * check how long a model is kept once its monster has gone, and how distance switches shadows and
 * figures. Many numbers sit just beside a limit, so changing a step of time may miss what is
 * tested.
 */
#include "client/VHGame/VHActors/VHMonsterActor.h"

#include "tests/client/VHGame/ActorRig.h"

using engine::Vec3;

namespace {
enum { STAND = 2, WALK = 3, SHOOT = 5, PUSHED = 6, DEAD = 7, STRIKE = 10 };
}

TEST_CASE_FIXTURE(ActorRig, "monsters walk over the ground to where the server sends them") {
  VHMonsterActor& monster = Monster(0, 1, Action(WALK, {0, 0, 0}, {0, 0, 3}, 2));
  CHECK(monster.Is(200, monster.UniqueNumber));
  Run(1);
  CHECK(monster.GetCoord1().z == doctest::Approx(2).epsilon(0.01));
  CHECK(monster.Owner().LocalPosition() == monster.GetCoord1());
  CHECK(monster.MonsterInfo.mG_ACTION_INFO.mIndex == WALK);
  // At speed 2 this frame would cover 1.2 units, from z 2 to 3.2; the walk must end at 3 and turn
  // into standing.
  Frame(0.6);  // a long frame goes no farther
  CHECK(monster.GetCoord1() == Vec3{0, 0, 3});
  CHECK(monster.MonsterInfo.mG_ACTION_INFO.mIndex == STAND);

  monster.R_G_ACTION_INFO_OK(Action(WALK, {0, 0, 1}, {0, 0, 9}, 0));  // back, and with no speed
  // An hour without speed must neither move the monster nor raise an error.
  Frame(3600);
  CHECK(monster.GetCoord1() == Vec3{0, 0, 1});
  CHECK(Errors() == std::vector<std::string>());
}

TEST_CASE_FIXTURE(ActorRig, "pushed monsters slow down; dead ones stay where they fell") {
  G_ACTION_INFO push = Action(PUSHED, {0, 0, 0}, {0, 0, 9}, 10);
  push.mSkillIndex = 100;  // slower by that each second
  VHMonsterActor& monster = Monster(0, 1, push);
  Frame(0.2);
  // Time is cut into steps of 0.0333 seconds, and each takes 3.33 off the speed of 10: 6.67, 3.34,
  // 0.01. Their sum, 10.02, times 0.0333 gives about 0.334 units; after that the monster must not
  // slide back.
  CHECK(monster.GetCoord1().z == doctest::Approx(0.0333 * (6.67 + 3.34 + 0.01)).epsilon(0.001));
  CHECK(monster.MonsterInfo.mG_ACTION_INFO.mIndex == PUSHED);
  Frame(1);
  CHECK(monster.MonsterInfo.mG_ACTION_INFO.mIndex == STAND);

  // The same push, but as a death: the body stays where it was, and its motion has run to the end.
  push.mIndex = DEAD;
  VHMonsterActor& corpse = Monster(1, 1, push);
  Run(2);
  CHECK(corpse.GetCoord1() == Vec3{});
  CHECK(corpse.MonsterInfo.mG_ACTION_INFO.mIndex == DEAD);
  const auto* anim = corpse.Owner().GetComponentInChildren<engine::ClipPlayer>();
  CHECK(anim->NormalizedTime() >= 1);
}

TEST_CASE_FIXTURE(ActorRig, "an attack turns to its target and shoots once, in its middle") {
  // The player stands along x while the actions' goal lies along z, so a front of 90 shows that
  // the target decides.
  MoveMe({5, 0, 0});
  const struct {
    int monster, action;
    double moment;  // of the shot; 0: none
  } kCases[] = {{1, SHOOT, 0}, {2, STRIKE, 0}, {2, SHOOT, 0.5}, {1111, SHOOT, 0.2}};
  for (const auto& [index, action, moment] : kCases) {
    CAPTURE(index);
    CAPTURE(action);
    VHMonsterActor& monster =
        Monster(0, index, At(Action(action, {}, {0, 0, 9}), VHObjectSort::PLAYER, *me));
    // Stops 0.02 seconds before the shot is due, and the frame of 0.03 then carries it past that
    // moment. Where no shot is due, nearly a whole second goes by.
    Run(moment > 0 ? moment - 0.02 : 0.98);
    CHECK(monster.MonsterInfo.mG_ACTION_INFO.mFront == doctest::Approx(90));
    CHECK(Bullets() == 0);
    if (moment > 0) Frame(0.03);
    CHECK(Bullets() == (moment > 0));
    Run(1);
    CHECK(monster.MonsterInfo.mG_ACTION_INFO.mIndex == STAND);
    CHECK(Bullets() == (moment > 0));
    monster.Off();
    // Gives the bullet time to fly and its slot time to rest, so that the next row starts from
    // none.
    Run(5);
    CHECK(Bullets() == 0);
  }
}

TEST_CASE_FIXTURE(ActorRig, "a monster's model waits ten minutes for the next of its kind") {
  const auto model = [](const VHMonsterActor& m) { return m.Owner().Children()[0]; };
  VHMonsterActor& monster = Monster(0, 1, Action(STAND, {}, {}));
  const engine::Ref<engine::GameObject> first = model(monster);
  monster.SelectedAsTarget(2);
  // Choosing it twice must add one outline only.
  monster.SelectedAsTarget(2);
  auto* renderer = first->GetComponentInChildren<engine::Renderer>();
  CHECK(renderer->SharedMaterials().size() == 2);

  monster.Off();
  CHECK(renderer->SharedMaterials().size() == 1);
  CHECK_FALSE(monster.Owner().IsActive());
  engine.Frame(599);
  Monster(0, 1, Action(STAND, {}, {}));
  CHECK(model(monster) == first.Get());
  // Time in use doesn't count: with the 599 seconds before, far more than ten minutes have passed,
  // yet the model is still there.
  engine.Frame(599);
  CHECK(first);
  monster.Off();
  engine.Frame(601);
  CHECK_FALSE(first);
  Monster(0, 1, Action(STAND, {}, {}));
  const engine::Ref<engine::GameObject> second = model(monster);
  monster.Off();
  Monster(0, 2, Action(STAND, {}, {}));  // of another kind
  // The old model goes within a frame once its slot takes another kind, without waiting ten
  // minutes.
  engine.Frame();
  CHECK_FALSE(second);

  VHMonsterActor& unknown = Monster(1, 77, Action(STAND, {}, {}));
  CHECK_FALSE(unknown.ValidState);
  CHECK(Errors() == std::vector<std::string>{"VHMonsterActor.Set> MonsterData(77) not found!!"});
}

TEST_CASE_FIXTURE(ActorRig, "shadows and figures near a threshold stay as they are") {
  VHMonsterActor& monster = Monster(0, 1, Action(STAND, {}, {}));
  const auto* renderer = monster.Owner().GetComponentInChildren<engine::Renderer>();
  // Takes the square of the distance. The shadow is lost somewhere between 930 and 970 and returns
  // between 930 and 890, so at 930 it stays as it was, and small moves don't make it flicker.
  const auto shadowAt = [&](float distSq) {
    game.MainCam->Owner().SetLocalPosition({0, 1, -std::sqrt(distSq)});
    Frame(0.01);
    return renderer->CastsShadow();
  };
  CHECK(shadowAt(890));
  CHECK(shadowAt(930));
  CHECK_FALSE(shadowAt(970));
  CHECK_FALSE(shadowAt(930));
  CHECK(shadowAt(890));

  VHNPCActor& npc = NPC(0, 1, {0, 0, 49});
  game.MainCam->Owner().SetLocalPosition({});
  Frame(0.01);
  CHECK(npc.IsRendererActive);
  // The distance grows from 49 to 51, which hides the figure; the NPC itself stays valid.
  game.MainCam->Owner().SetLocalPosition({0, 0, -2});
  Frame(0.01);
  CHECK_FALSE(npc.IsRendererActive);
  CHECK(npc.ValidState);
}
