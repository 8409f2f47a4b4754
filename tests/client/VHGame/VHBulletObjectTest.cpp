/*
 * Shoots bullets through the game's effect factory and watches what becomes of them as simulated
 * time runs: their flight, the sparks they leave, the hits reported and the objects that return to
 * the pools. A shot is an action record aimed at an actor or at a point, and time must be run
 * before its outcome can be checked. Each check of Hits() expects just the reports that came since
 * the check before it, so the order of the checks matters.
 */
#include "client/VHGame/VHBullet/VHBulletObject.h"

#include "tests/client/VHGame/ActorRig.h"

using engine::Vec3;
using Reports = std::vector<std::pair<int, int>>;

namespace {

struct BulletRig : ActorRig {
  enum { STAND = 2, PLAYER_SHOT = 86 };

  void Shoot(VHSlotActor& master, int sort, const G_ACTION_INFO& action) {
    game.Fx.CREATE_BULLET_OBJECT(master.ClientIndex, sort, master.ObjectIndex, master.UniqueNumber,
                                 action);
  }
  // Counts every valid effect, whatever its kind, so a test must not have other effects about when
  // it counts sparks.
  int Sparks() const {
    int count = 0;
    game.Objects.Effects.ForEachValid([&](const VHEffectObject&) { ++count; });
    return count;
  }
  static int Idle(std::int64_t pool) { return VHObjectPool::GetPool(pool)->NumIdle(); }
};

}  // namespace

TEST_CASE_FIXTURE(BulletRig, "the local player's bullet reports its hit once") {
  VHMonsterActor& monster = Monster(3, 1, Action(STAND, {0, 0, 10}, {}));
  const G_ACTION_INFO shot = At(Action(PLAYER_SHOT, {}, {}), VHObjectSort::MONSTER, monster);
  Shoot(*me, VHObjectSort::PLAYER, shot);
  CHECK(game.Objects.FindPlayerBullet(kMe, kMe));
  // The hit falls between 0.25 and 0.4 seconds after the shot; a report before that would mean
  // that it was sent on firing.
  Run(0.25);
  CHECK(Hits() == Reports());
  Run(0.15);
  CHECK(Hits() == Reports{{1, monster.ObjectIndex}});
  CHECK_FALSE(game.Objects.FindPlayerBullet(kMe, kMe));
  CHECK(Sparks() == 1);
  CHECK(Bullets() == 1);  // its slot rests for a while
  Run(3.1);
  CHECK(Bullets() == 0);
  CHECK(Sparks() == 0);
  // Two idle objects in each pool mean that both the bullet and the spark have been given back.
  CHECK(Idle(VHPoolID::GetBulletPoolID(VHBulletID::GetPCBulletID(2, 189))) == 2);
  CHECK(Idle(VHPoolID::GetEffectPoolID(kSpark)) == 2);

  // doctest runs the case anew for each subcase, so each one starts after the first bullet is
  // over, and the checks at the end hold for all three.
  SUBCASE("not when the target is gone, though another one took its slot") {
    Shoot(*me, VHObjectSort::PLAYER, shot);
    Run(0.1);
    // Slot 3 is filled again before the bullet lands, so the slot's index alone can't tell whether
    // the target is still the same monster.
    monster.Off();
    Monster(3, 1, Action(STAND, {0, 0, 10}, {}));
    Run(0.3);
    CHECK(Sparks() == 0);
  }
  SUBCASE("not when the player ran away") {
    Shoot(*me, VHObjectSort::PLAYER, shot);
    Run(0.1);
    // The monster stands at z 10, so this puts 25 units between them while the bullet is under
    // way.
    MoveMe({0, 0, -15});
    Run(0.5);
  }
  SUBCASE("not through a wall") {
    engine::GameObject& wall = engine::GameObject::Create("Wall");
    wall.SetLayer(VHLayer::FBX);
    wall.AddComponent<engine::BoxCollider>().Set({0, 0, 5}, {4, 4, 0.5f});
    Shoot(*me, VHObjectSort::PLAYER, shot);
    Run(0.5);
  }
  CHECK(Hits() == Reports());
  CHECK_FALSE(game.Objects.FindPlayerBullet(kMe, kMe));
}

TEST_CASE_FIXTURE(BulletRig,
                  "monsters' bullets follow, and count when they strike the local player") {
  VHMonsterActor& archer = Monster(0, 2, Action(STAND, {0, 0, 10}, {}));
  VHPlayerActor& other = game.Objects.Players[1];
  other.Set(50, 50, me->AvatarInfo);
  const auto shot = [&](VHPlayerActor& target) {
    G_ACTION_INFO action = At(Action(5, {0, 0, 10}, {}), VHObjectSort::PLAYER, target);
    action.mFront = 180;
    return action;
  };
  Shoot(archer, VHObjectSort::MONSTER, shot(*me));
  Run(0.5);
  // The target steps aside in mid-flight; the hit is still reported, which a bullet flying
  // straight to the old place would not bring about.
  MoveMe({3, 0, 0});
  Run(1);
  CHECK(Hits() == Reports{{2, archer.ObjectIndex}});
  // The same shot at another player strikes too, but this client must not report it.
  Shoot(archer, VHObjectSort::MONSTER, shot(other));
  Run(1.5);
  CHECK(Hits() == Reports());
  other.Off();
}

TEST_CASE_FIXTURE(BulletRig, "stones fly in an arc to the place that they are thrown at") {
  VHMonsterActor& cart = Monster(0, 1111, Action(STAND, {0, 0, 0}, {}));
  VHBulletObject& stone = game.Objects.Bullets[0];
  const Vec3 start{0, 2, -3.9f}, aim{0, 2, 26.1f};
  Shoot(cart, VHObjectSort::MONSTER, Action(5, {}, aim));
  const auto rise = [&] { return stone.Owner().LocalRotation().Rotate({0, 0, 1}).y; };
  Run(0.1);
  CHECK(rise() > 0.3f);  // it looks where it flies
  Run(0.4);
  // Both ends of the flight lie at y 2. After 0.5 seconds half of the way is done and the stone is
  // at its top, 6.75 higher, at 8.75.
  CHECK(stone.Owner().LocalPosition().y == doctest::Approx(2 + 6.75).epsilon(0.01));
  Run(0.4);
  CHECK(rise() < -0.3f);
  Run(0.15);
  CHECK((stone.Owner().LocalPosition() - aim).Length() < 0.01f);
  CHECK(Sparks() == 1);
  CHECK(Hits() == Reports());
  Run(3.1);
  CHECK(Bullets() == 0);

  // With no distance to cover, the stone must be at its goal within the first frame, and its spark
  // shows at once.
  Shoot(cart, VHObjectSort::MONSTER, Action(5, {}, start));  // at itself
  Frame(0.01);
  CHECK(stone.Owner().LocalPosition() == start);
  CHECK(Sparks() == 1);
}

TEST_CASE_FIXTURE(BulletRig, "what has no place in the tables is not shown") {
  VHMonsterActor& monster = Monster(0, 2, Action(STAND, {0, 0, 10}, {}));
  const G_ACTION_INFO shot = At(Action(5, {}, {}), VHObjectSort::PLAYER, *me);
  Shoot(monster, VHObjectSort::NPC, shot);
  // This slot was never set, so there is no monster whose bullet could be looked up.
  Shoot(game.Objects.Monsters[7], VHObjectSort::MONSTER, shot);
  CHECK(Bullets() == 0);
  // There is room for 100 bullets; the last shot is dropped and replaces none.
  for (int i = 0; i < 101; ++i) Shoot(monster, VHObjectSort::MONSTER, shot);
  CHECK(Bullets() == 100);
}
