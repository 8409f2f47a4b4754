/*
 * Checks how running players move: what the joystick makes the local player do and report, which
 * speed applies, and how other players are shown between reports. A player has two positions:
 * GetCoord1 is where the game has it, and the owner's LocalPosition is where it is drawn, which
 * may glide after a report. A new action is reported only when no answer is awaited, but the
 * character turns, runs and stops without waiting.
 */
#include "tests/client/VHGame/PlayerRig.h"

using engine::Vec3;
using enum VHRequestID;
using doctest::Approx;

extern int g_allocations;

TEST_CASE("a held joystick runs at once, reports twice a second and stops on the spot") {
  PlayerRig rig;
  rig.Hold(90);
  rig.Frame();
  CHECK(rig.Asked() == "6");
  CHECK(rig.me->Action().mIndex == 6);

  rig.Run(1.2);
  // 1.2 seconds at a speed of 5; the two T_COORD below fall at about 0.5 and 1.0.
  CHECK(rig.me->GetCoord1().z == Approx(6).epsilon(0.02));
  CHECK(rig.me->Owner().LocalPosition() == rig.me->GetCoord1());
  CHECK(rig.CountOf(T_COORD) == 2);
  CHECK(rig.Asked() == "");

  rig.Release();
  const Vec3 at = rig.me->GetCoord1();
  rig.Frame();
  CHECK(rig.Asked() == "2");
  rig.Run(1);
  CHECK(rig.me->GetCoord1() == at);
  CHECK(rig.Asked() == "");
}

TEST_CASE("the character follows the hand while an answer is on its way") {
  PlayerRig rig;
  rig.Hold(90);
  rig.answers = false;
  rig.Run(0.1);
  CHECK(rig.Asked() == "6");

  rig.Hold(0);  // to the right
  rig.Frame();
  CHECK(rig.Asked() == "");
  CHECK(rig.me->Action().mFront == 90);
  CHECK(rig.me->Owner().Forward().x == Approx(1));
  rig.Frame();
  CHECK(rig.me->GetCoord1().x > 0);

  SUBCASE("the server hears of the turn next") {
    rig.answers = true;
    rig.Run(0.1);
    CHECK(rig.Asked() == "6");
    CHECK(rig.asked.mFront == 90);
  }
  SUBCASE("let go, it stands") {
    rig.Release();
    const Vec3 at = rig.me->GetCoord1();
    rig.Run(0.2);
    // The stop shows at once, but the server can only be told when the answer has come.
    CHECK(rig.Asked() == "");
    CHECK(rig.me->GetCoord1() == at);
    rig.answers = true;
    rig.Run(0.1);
    CHECK(rig.Asked() == "2");
    CHECK(rig.me->GetCoord1() == at);
  }
}

TEST_CASE("a turn is told in whole degrees") {
  PlayerRig rig;
  // A joystick angle of 90 is front 0, so these are fronts of 45.9, 45.1 and 46.1. Cut to whole
  // degrees, the first two are both 45 and send nothing new; rounded, they would differ.
  rig.Hold(90 - 45.9f);
  rig.Run(0.1);
  rig.Asked();
  rig.Hold(90 - 45.1f);
  rig.Run(0.1);
  CHECK(rig.Asked() == "");
  rig.Hold(90 - 46.1f);
  rig.Run(0.1);
  CHECK(rig.Asked() == "6");
}

TEST_CASE("a run is fast while the player wants it and has the mana") {
  PlayerRig rig;
  const int skill = VHSkillUtil::GetRunSkillIndex(PlayerRig::kTribe);
  rig.Learn(skill, {.mManaUse = {50, 50}, .mFastRunSpeed = {80, 80}});
  rig.Hold(90);
  rig.Run(0.1);
  rig.game.AutoMove.IsFastRunState = true;
  rig.Run(0.1);
  CHECK(rig.Asked() == "6 50");
  // The table's 80 is in tenths. With 49 of the 50 mana needed, the run drops back to action 6 and
  // speed 5.
  CHECK(rig.asked.mSpeed == 8);
  CHECK(rig.asked.mSkillIndex == skill);
  rig.me->AvatarInfo.mManaInfo[1] = 49;
  rig.Run(0.1);
  CHECK(rig.Asked() == "6");
  CHECK(rig.asked.mSpeed == 5);
}

TEST_CASE("buffs, slowing and hidden game masters change the speed") {
  PlayerRig rig;
  auto& info = rig.me->AvatarInfo;
  info.mSkillBuffInfo[8][0] = 200;
  CHECK(rig.me->Moves.GetRunSpeed() == 6);
  info.mSkillBuffInfo[12][0] = 1;
  // Slowing halves what the other buff has raised, from 6 to 3; a hidden game master's own speed
  // replaces both.
  CHECK(rig.me->Moves.GetRunSpeed() == 3);
  CHECK(rig.me->Moves.GetSwimSpeed() == 1.25f);
  info.mGMState = info.mHideState = 1;
  VH_GLOBAL_DATA::SetGMSpeed(20);
  CHECK(rig.me->Moves.GetRunSpeed() == 20);
  CHECK(rig.me->Moves.GetFastRunSpeed() == 20);
}

TEST_CASE("others run on between two reports and glide to where the next one finds them") {
  PlayerRig rig;
  auto record = PlayerRig::Someone({10, 0, 0}, 6);
  record.mG_ACTION_INFO.mSpeed = 5;
  VHPlayerActor& other = rig.Other(3, record);
  const auto shown = [&] { return other.Owner().LocalPosition(); };
  Vec3 last = shown();
  // last lives outside, so the first frame after a report is measured too, where a jump to the new
  // place would show.
  const auto largest_step = [&](double seconds) {
    float largest = 0;
    for (int i = 0; i < seconds * 60; ++i) {
      rig.Frame();
      largest = std::max(largest, (shown() - last).Length());
      last = shown();
    }
    return largest;
  };
  CHECK(largest_step(1) == Approx(5 / 60.f));
  CHECK(shown().z == Approx(5));

  // It had stopped half a step ago.
  G_ACTION_INFO stop = PlayerRig::Someone({10, 0, 4.5f}).mG_ACTION_INFO;
  rig.Accept(stop, other.ObjectIndex, other.UniqueNumber);
  CHECK(largest_step(1) < 0.1f);
  CHECK(shown() == Vec3{10, 0, 4.5f});

  stop.mCoord_1 = {50, 0, 0};  // a leap is none to glide over
  rig.Accept(stop, other.ObjectIndex, other.UniqueNumber);
  rig.Frame();
  CHECK(shown() == Vec3{50, 0, 0});
}

TEST_CASE("a slow frame goes through no wall") {
  PlayerRig rig;
  rig.Wall({0, 2, 3}, {10, 4, 0.2f});
  auto record = PlayerRig::Someone({1, 0, 0}, 6);
  record.mG_ACTION_INFO.mSpeed = 5;
  VHPlayerActor& other = rig.Other(1, record);
  rig.Hold(90);
  // Each frame covers 0.5 units, more than the wall is thick, and the 2 seconds would lead to 10.
  // The wall's face is at 2.9.
  for (int i = 0; i < 20; ++i) rig.Frame(0.1);
  CHECK(rig.me->GetCoord1().z == Approx(2.6).epsilon(0.1));
  CHECK(other.GetCoord1().z == Approx(2.6).epsilon(0.1));
}

TEST_CASE("a steady frame allocates nothing") {
  PlayerRig rig;
  auto record = PlayerRig::Someone({0, 0, 0}, 6);
  record.mG_ACTION_INFO.mSpeed = 5;
  for (int i = 1; i <= 50; ++i) {
    record.mG_ACTION_INFO.mCoord_1[0] = static_cast<float>(i * 3);
    rig.Other(i, record);
  }
  rig.Hold(90);
  // Lets the first frames do their allocating before the count is taken; calling UpdatePlayers_1
  // alone then keeps the rig's own work out of it.
  rig.Run(0.2);
  const int before = g_allocations;
  for (int i = 0; i < 10; ++i) rig.game.Objects.UpdatePlayers_1(1 / 60.f);
  CHECK(g_allocations == before);
}
