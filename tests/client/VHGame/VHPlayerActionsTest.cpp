/*
 * Runs a PlayerRig frame by frame and checks which action a player is in, where it stands and
 * which requests have gone out. An action begins either on the client, through CHANGE_ACTION or a
 * command, or by a record passed to rig.Accept, as the server would send it. Run then lets time
 * pass, and the player moves, strikes or falls back to its idle action by itself. Setting answers
 * to false and sending something leaves the player waiting, and its further reports are refused
 * until that wait ends.
 */
#include "tests/client/VHGame/PlayerRig.h"

using engine::Vec3;
using enum VHRequestID;
using doctest::Approx;

namespace {

// Fields not named here keep what the rig's Someone fills in; to goes into mCoord_2, which gives a
// jump its end and a push its direction.
G_ACTION_INFO ActionAt(int index, Vec3 from, Vec3 to, float speed = 0, int skill = 0) {
  G_ACTION_INFO action = PlayerRig::Someone(from, index).mG_ACTION_INFO;
  action.mCoord_2 = {to.x, to.y, to.z};
  action.mSpeed = speed;
  action.mSkillIndex = skill;
  return action;
}

}  // namespace

TEST_CASE("a timed action ends in the idle one; a refused report is repeated") {
  PlayerRig rig;
  VHPlayerActor& other = rig.Other(1, PlayerRig::Someone({5, 0, 0}, 45));
  rig.me->CHANGE_ACTION(45);
  rig.answers = false;
  REQUIRE(rig.me->Requests.Send(rig.me->Action()));  // something is awaited
  rig.Run(1.1);
  // The other's action ends without a report. Mine has to be reported first, which can't be done
  // while an answer is awaited, so 45 stays and the end is tried again.
  CHECK(other.Action().mIndex == 2);
  CHECK(rig.me->Action().mIndex == 45);
  rig.answers = true;
  rig.Run(1.2);
  CHECK(rig.me->Action().mIndex == 2);
}

TEST_CASE("a signal that was refused for the whole motion still ends it") {
  PlayerRig rig;
  rig.me->CHANGE_ACTION(61);
  rig.answers = false;
  REQUIRE(rig.me->Requests.Send(rig.me->Action()));
  rig.Run(1.5);
  CHECK(rig.CountOf(T_G_ACTION_INFO_2) == 0);
  // With the wait gone both overdue reports leave within 0.1 seconds: the signal isn't lost though
  // its moment has passed.
  VH_NETWORK_OBJECT::Instance().ClearWait(VHWait::A);
  rig.Run(0.1);
  CHECK(rig.CountOf(T_G_ACTION_INFO_2) == 2);  // the signal and the end
  CHECK(rig.me->Action().mIndex == 2);
}

TEST_CASE("a drawn weapon is put away after ten seconds, as the level does it") {
  // The levels lie on both sides of each change: 112 and 113, 145 and 146.
  for (const auto& [level, idle] : {std::pair{112, 2}, {113, 100}, {145, 100}, {146, 101}}) {
    PlayerRig rig;
    rig.me->AvatarInfo.mLevel = level;
    rig.me->CHANGE_ACTION(3);
    CHECK(rig.me->Actions.IsArmedState);
    rig.Run(9.9);
    CHECK(rig.me->Action().mIndex == 3);
    rig.Run(0.3);
    CHECK(rig.me->Action().mIndex == idle);
    CHECK_FALSE(rig.me->Actions.IsArmedState);
  }
}

TEST_CASE("every attack skill of every weapon has an action that strikes and ends") {
  for (int weapon = 1; weapon <= 3; ++weapon) {
    PlayerRig rig;
    rig.me->AvatarInfo.mWeapon = weapon;
    // Column 3 + weapon - 1 holds the skill for the weapon, from 3 for weapon 1 to 5 for weapon 3.
    // Each gets a single hit, at 10, so one T_HIT is expected below.
    std::vector<VH_SKILL_ATTACK_HIT_DATA> frames;
    for (const auto& skills : VHSkillIndex::ATTACKS)
      frames.push_back({skills[3 + weapon - 1], 1, {10}});
    rig.rules.Load<VHPCSkillAttackHitFrameTable>(frames);
    rig.game.Target.SetTarget(VHObjectSort::MONSTER, rig.Monster(0, {0, 0, 1}));
    for (const auto& skills : VHSkillIndex::ATTACKS) {
      const int skill = skills[3 + weapon - 1];
      const int action = rig.me->Actions.GET_SKILL_ACTION_INDEX(skill);
      CAPTURE(skill);
      CAPTURE(action);
      REQUIRE(action > 0);
      G_ACTION_INFO cast =
          rig.me->Requests.RecordAt(action, {0, 0, 1}, VHWorldObjectKey::TargetOf(rig.game), skill);
      rig.sent.clear();
      rig.Accept(cast);
      rig.Run(0.1);
      CHECK(rig.me->Action().mIndex == action);
      rig.Run(1.2);
      CHECK(rig.me->Actions.IsInIdleAction());
      if (!VHPCAction::Of(action).isBullet && !VHPCAction::Of(action).isRegion)
        CHECK(rig.CountOf(T_HIT) == 1);
    }
  }
}

TEST_CASE("a push slides on, ends at a wall, and lets the player go") {
  PlayerRig rig;
  rig.Accept(ActionAt(31, {}, {0, 0, 10}, 10, 20));  // 2.5 units in half a second
  rig.Run(0.4);
  CHECK(rig.me->Action().mIndex == 31);
  rig.Run(0.4);
  // The target at 10 only gives the direction; the slide ends at about 2.5 all the same.
  CHECK(rig.me->GetCoord1().z == Approx(2.5).epsilon(0.1));
  CHECK(rig.me->Actions.IsInIdleAction());

  rig.Wall({0, 2, 5}, {10, 4, 0.2f});
  rig.Accept(ActionAt(31, {0, 0, 3}, {0, 0, 10}, 20, 1));
  rig.Run(0.5);
  CHECK(rig.me->GetCoord1().z < 5);
  CHECK(rig.me->Actions.IsInIdleAction());
}

TEST_CASE("a long jump lands at its end, whatever its length") {
  for (const Vec3 end : {Vec3{0, 0, 8}, Vec3{0, 0, 0}}) {
    PlayerRig rig;
    rig.Accept(ActionAt(51, {}, end));
    float highest = 0;
    for (int i = 0; i < 60 * 4; ++i) {
      rig.Frame();
      highest = std::max(highest, rig.me->GetCoord1().y);
    }
    CHECK(rig.me->GetCoord1() == end);
    // 8 units of length give a height of 12, a jump on the spot gives 0. Approx widens its
    // tolerance with the values: about 0.05 * (1 + 12) = 0.65 for the first.
    CHECK(highest == Approx(end.z * 1.5f).epsilon(0.05));
    CHECK(rig.me->Action().mIndex == 2);
  }
}

TEST_CASE("whoever comes into view in the middle of a long jump lands where it leads") {
  PlayerRig rig;
  auto record = PlayerRig::Someone({20, 0, 0});
  record.mG_ACTION_INFO = ActionAt(54, {20, 0, 0}, {20, 0, 8});
  VHPlayerActor& other = rig.Other(1, record);
  rig.Run(3);
  CHECK(other.GetCoord1() == Vec3{20, 0, 8});
}

TEST_CASE("a jump ends on the ground") {
  PlayerRig rig;
  REQUIRE(rig.me->Commands.DO_S_JUMP());
  float highest = 0;
  for (int i = 0; i < 60 * 4; ++i) {
    rig.Frame();
    highest = std::max(highest, rig.me->GetCoord1().y);
  }
  CHECK(highest > 4);
  CHECK(rig.me->GetCoord1().y == Approx(0));
  CHECK(rig.me->Action().mIndex == 2);
}

TEST_CASE("the stunned hold still until the next action") {
  PlayerRig rig;
  for (const int stun : {32, 9115}) {
    rig.Accept(ActionAt(stun, {}, {}));
    rig.Hold(90);
    rig.Run(3);
    CHECK(rig.me->Actions.IsStunned());
    CHECK(rig.me->GetCoord1() == Vec3{});
    // Let go before the stun ends, or the held joystick would start a run at once.
    rig.Release();
    rig.Accept(ActionAt(2, {}, {}));
    rig.Run(0.1);
    CHECK_FALSE(rig.me->Actions.IsStunned());
  }
}

TEST_CASE("numbers from outside that mean nothing do no harm") {
  PlayerRig rig;
  for (const int action : {-5, 0, 126, 9114, 9126, 1 << 30}) {
    rig.Accept(ActionAt(action, {}, {}, 5, 1 << 30));
    rig.Run(0.1);
    CHECK(rig.me->Action().mIndex == action);
  }
  rig.me->ResetEquipInfo(-1, {});
  rig.me->ResetEquipInfo(12, {});
  rig.me->AvatarInfo.mWeapon = 99;
  CHECK(rig.me->Actions.GET_SKILL_ACTION_INDEX(8) == 0);
  rig.Accept(ActionAt(16, {}, {}));
  rig.Run(0.5);
  rig.Accept(ActionAt(2, {}, {}));
  rig.Run(0.1);
  CHECK(rig.me->Action().mIndex == 2);
}

TEST_CASE("the dead lie") {
  PlayerRig rig;
  auto record = PlayerRig::Someone({5, 0, 0}, 33);
  // The push above uses the same two fields to slide. With no life left they may not move the
  // body, nor may time bring it back to the idle action.
  record.mG_ACTION_INFO.mSpeed = 10;
  record.mG_ACTION_INFO.mSkillIndex = 1;
  record.mLifeInfo[1] = 0;
  VHPlayerActor& dead = rig.Other(1, record);
  rig.Run(2);
  CHECK(dead.GetCoord1() == Vec3{5, 0, 0});
  CHECK(dead.Action().mIndex == 33);
}

TEST_CASE("five gather for a party skill") {
  PlayerRig rig;
  const int skill = 76;
  rig.Learn(skill, {.mCenterRadius = {30, 30}});
  const Vec3 places[] = {{0, 0, 3}, {3, 0, 0}, {0, 0, -3}, {-3, 0, 0}};

  // doctest runs the whole test again for each innermost subcase, so each begins with a new rig.
  SUBCASE("the caster begins when all four places are taken") {
    rig.Accept(ActionAt(59, {}, {}, 0, skill));
    // Nothing is asked for while a place is free; the check comes before each new member, so it
    // sees 0 to 3 of them.
    for (int i = 0; i < 4; ++i) {
      rig.Run(0.1);
      CHECK(rig.Asked() == "");
      rig.Other(i + 1, PlayerRig::Someone(places[i], 59));
    }
    rig.Run(0.2);
    CHECK(rig.Asked() == "60");
    CHECK(rig.me->Action().mIndex == 60);
  }
  SUBCASE("a member joins where there is room, and follows the caster") {
    // The caster stands 3 units behind, so its first place, {0, 0, 3} from it, is where the player
    // already is.
    auto record = PlayerRig::Someone({0, 0, -3}, 59);
    record.mG_ACTION_INFO.mSkillIndex = skill;
    VHPlayerActor& caster = rig.Other(1, record);
    SUBCASE("taken") {
      rig.Other(2, PlayerRig::Someone({0.5f, 0, 0}, 59));
      rig.Run(0.1);
      CHECK(rig.Asked() == "");
    }
    SUBCASE("to the end") {
      rig.Run(0.5);
      CHECK(rig.Asked() == "59");
      CHECK(rig.me->Action().mIndex == 59);
      caster.CHANGE_ACTION(60);
      rig.Run(0.1);
      CHECK(rig.Asked() == "60");
    }
    SUBCASE("until the caster has gone") {
      rig.Run(0.5);
      caster.Off();
      rig.Run(0.2);
      CHECK(rig.Asked() == "59 3");
      CHECK(rig.me->Actions.IsInIdleAction());
    }
  }
}
