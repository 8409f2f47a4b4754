// A character grows, against the practice server.

#include <doctest/doctest.h>

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "tests/journeys/PlayedClient.h"

namespace {

// Grows a character by taps in the client and compares the result with the practice server, which
// lives in the same process. Pupil enters the world before each case and holds both sides: me is
// the client's avatar, game.Avatar() the server's. A value written straight into memory has to go
// through Both, or the sides would disagree, while items and gold added through game need some
// frames to arrive.
struct Pupil {
  PlayedWorld world;
  PlayedClient client{world};
  PracticeGame& game = world.server.game;
  G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();

  Pupil() { client.EnterWorld(); }
  long Asked(VHRequestID id) const { return std::ranges::count(world.server.received, id); }
  // What the server knows, too, as if it had been so from the start.
  void Both(auto change) {
    change(me);
    change(game.Avatar());
  }
};

}  // namespace

TEST_CASE_FIXTURE(Pupil,
                  "skills are learned, raised while the finger rests, and laid on a button") {
  Both([](G_AVATAR_INFO& a) {
    a.mWeapon = 3;
    a.mSkillPoint = 4;
  });
  client.Play(R"(
      tap MainMenuBtn
      tap _SkillBtn
      wait 0.5
      tap _AttackSkillMenuButton/_Button
      tap Cells/1/_LearnButton/_ThisButton
      wait 0.5
      press 1 Cells/1/_SkillUpGradeButton/_ThisButton
      wait 3
      release 1)");
  constexpr int kStrike = 35;
  // The learn button spends one of the 4 points, and the resting finger spends the other three,
  // one request each.
  CHECK(me.mSkillPoint == 0);
  CHECK(me.mSkillInfo[0] == std::array{kStrike, 4});
  CHECK(Asked(VHRequestID::T_USE_SKILL_POINT) == 4);
  client.Play(R"(
      tap Cells/1/_RegistrationBtn/_ThisButton
      tap _QuickSlotController/Content/3/Button
      wait 0.5
      back
      wait 0.3)");
  CHECK(me.mSkillHotkeyInfo[12] == kStrike);
  CHECK(!VHUIScene::Current()->CurrentDlgBox());
}

TEST_CASE_FIXTURE(Pupil, "points of qigong open, and attribute points come back") {
  constexpr int kStone = 90033, kPearl = 90035;
  game.AddItem({.mIndex = kStone, .mDuplication = 5}, 0);
  game.AddItem({.mIndex = kPearl, .mDuplication = 5}, 0);
  Both([](G_AVATAR_INFO& a) { a.mLevel = 60; });
  client.Play(R"(
      tap MainMenuBtn
      tap _TatongBtn
      wait 0.5
      tap _TryBtn
      wait 4
      tap _TryBtn
      wait 4
      back
      wait 0.3)");
  CHECK(me.mQigongInfo[0][0] == 2);
  // Only a lower bound is known here; the next check ties the exact value to the server's.
  CHECK(me.mQigongInfo[0][1] >= 2);
  CHECK(me.mQigongInfo[0] == game.Avatar().mQigongInfo[0]);

  game.AddGold(5000);
  // Lets the gold reach the client before the dialog opens.
  client.Frames(30);
  REQUIRE(VHUIScene::Current()->OpenDlgBox(VHEnum::E_DLG_ID::CHARACTER));
  client.Play(R"(
      wait 0.3
      tap _StatValueChangeBtn
      tap _CharacterStatInfoS/1/_FreeStatBtn
      wait 0.5)");
  CHECK(me.mStatPoint == 0);
  CHECK(me.mStrength == 15);
  client.Play(R"(
      tap _PaidStatClearBtn
      tap YesBtn
      wait 0.5)");
  // Clearing gives back the 5 points just spent on strength, and takes 2000 of the 5000 gold.
  CHECK(me.mStatPoint == 5);
  CHECK(me.mGoldMoney == 3000);
}
