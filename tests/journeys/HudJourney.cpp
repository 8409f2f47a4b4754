// The player's screen over the running world.

#include <doctest/doctest.h>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUIGame/VHUIBattle/VHUIBimuUI.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIRevive/VHUIReviveDlg.h"
#include "server/practice/ZonePlayer.h"
#include "tests/journeys/PlayedClient.h"

// Plays the game screen by touch: walking, choosing others, dying, duelling, trading and saving
// power. Player enters the world first and then reaches the running game and its screen through
// their instances. Fingers are moved either by scripts or directly through TheInput, for which
// OnScreen turns a place in the world into pixels. Input takes effect only as frames are run, so
// presses, moves and releases are followed by some. The counter declared here lets one case show
// that an idle screen allocates nothing.
extern int g_allocations;

namespace {

using State = VH_GLOBAL_DATA;
using engine::Vec2;

// The world is declared before the client, which is built on it. The accessors dereference the
// instances, so they can't be used while a zone is changing and VHGame::Instance is empty.
struct Player {
  PlayedWorld world;
  PlayedClient client{world};
  Player() { client.EnterWorld(); }

  VHGame& Game() { return *VHGame::Instance; }
  VHUIGame& Screen() { return *VHUIGame::Instance; }
  VHUIGameHUD& HUD() { return *Screen().HUD; }
  const VHTouchWish& Wish() { return Screen().Touch; }

  // The viewport runs from 0 to 1, so on a screen 1280 wide a p.x of 0.25 gives 320. The depth is
  // dropped, so the place has to lie in front of the camera.
  Vec2 OnScreen(engine::Vec3 place) {
    const engine::Vec3 p = Game().MainCam->Cam().View().WorldToViewport(place);
    const Vec2 screen = engine::Canvas::ScreenSize();
    return {p.x * screen.x, p.y * screen.y};
  }
  // The number of frames decides whether this is a tap or a long press. Finger 5 keeps clear of
  // fingers 1 and 2, which steer and drag, and the two frames at the end let the release be
  // handled.
  void Tap(Vec2 at, int frames = 3, int finger = 5) {
    engine::TheInput().Press(finger, at);
    client.Frames(frames);
    engine::TheInput().Release(finger);
    client.Frames(2);
  }
};

}  // namespace

TEST_CASE_FIXTURE(Player, "fingers steer, turn, and tap the world") {
  VHMyPlayerActor& me = *Game().MyPlayer;
  const engine::Vec3 start = me.GetCoord1();
  const Vec2 ground = OnScreen(start + engine::Vec3{-3, 0, 2});

  // A stick that follows no further than its rim; the ground can be tapped, but nobody be chosen.
  client.Play("press 1 _MovePad\n move 1 0 0.3\n wait 0.5");
  CHECK(Wish().IsMoving);
  CHECK(Wish().MoveAngle == doctest::Approx(90).epsilon(0.05));
  // The finger has gone further than the radius, but the stick stops at it.
  CHECK(Screen().JoyPad->_JoyStick->Rect().position.Length() ==
        doctest::Approx(Screen().JoyPad->_JoyStickMoveRadius));
  CHECK((me.GetCoord1() - start).Length() > 1);
  client.Play("release 1\n wait 0.5");
  CHECK_FALSE(Wish().IsMoving);
  CHECK(Screen().JoyPad->_JoyStick->Rect().position == Vec2{});

  // A drag elsewhere turns the camera, and is no tap.
  const float yaw = Game().MainCam->CurRot_y();
  engine::TheInput().Press(2, ground);
  client.Frames(2);
  // Ten steps of 20 pixels, one a frame, make a drag of 200 pixels that the camera can follow.
  for (int i = 1; i <= 10; ++i) {
    engine::TheInput().Move(2, ground + Vec2{i * 20.f, 0});
    client.Frame();
  }
  CHECK(Wish().IsRotating);
  engine::TheInput().Release(2);
  client.Frames(30);
  CHECK(std::abs(Game().MainCam->CurRot_y() - yaw) > 10);
  // A release taken for a tap would have started a walk to that spot.
  CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);

  // doctest runs the case anew for each subcase, so both begin with a fresh player who has just
  // steered and dragged.
  SUBCASE("a tap walks, a long press or one on a button doesn't") {
    const Vec2 near = OnScreen(me.GetCoord1() + engine::Vec3{1, 0, -3});
    // 140 frames are more than two seconds, too long for a tap.
    Tap(near, 140);
    CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);
    // The second tap undoes the first, so that the menu doesn't cover the ground for the next tap.
    client.Play("tap MainMenuBtn\n tap MainMenuBtn");
    CHECK_FALSE(State::AUTO_MOVE_INFO.IsAutoMoveState);
    Tap(near);
    CHECK(State::AUTO_MOVE_INFO.IsAutoMoveState);
    CHECK(State::AUTO_MOVE_INFO.DestType == VHEnum::E_AUTO_MOVE_DEST_TYPE::PICK_POS);
    CHECK_FALSE(HUD().AutoMoveMsg->MsgObj->IsActive());  // the player knows already

    // The same walk is made to look as if it had been started from the mini map, for which the
    // message does appear.
    State::AUTO_MOVE_INFO.DestObjIndex = VHAutoMove::MINI_MAP;
    client.Frame();
    CHECK(HUD().AutoMoveMsg->MsgObj->IsActive());
    State::CUR_AVATAR().mInventoryInfo = {};
    client.Play("tap WarpBtn\n tap YesBtn\n wait text scroll");  // without one nobody is carried
  }
  SUBCASE("a tap on another player chooses them, unless another finger steers") {
    VHPlayerActor* other = Game().Objects.Players.First(
        [](const VHPlayerActor& p) { return p.AvatarInfo.mAvatarName == "Partner"; });
    REQUIRE(other);
    // The place is worked out anew at each call, since steering moves the camera in between. One
    // unit up aims at the body and not at the feet.
    const auto tap = [&] {
      Tap(OnScreen(other->Owner().LocalPosition() + engine::Vec3{0, 1, 0}), 1);
    };
    // Finger 1 rests on the pad during the first tap. The same tap counts once it is lifted.
    client.Play("press 1 _MovePad");
    tap();
    CHECK_FALSE(Game().Target.IsTarget(VHObjectSort::PLAYER, *other));
    client.Play("release 1");
    tap();
    CHECK(Game().Target.IsTarget(VHObjectSort::PLAYER, *other));
  }
}

TEST_CASE_FIXTURE(Player, "the screen suits the zone, and rests while nothing changes") {
  using enum VHEnum::E_ZONE_TYPE;
  // What is allocated once, on the first frames, has to be over before the counter is read.
  client.Frames(60);
  const int before = g_allocations;
  for (int i = 0; i < 100; ++i) {
    Screen().ProcessTouches();
    HUD().UpdateEx();
  }
  CHECK(g_allocations == before);

  G_AVATAR_INFO& avatar = State::CUR_AVATAR();
  const VH_LEVEL_DATA* level = nullptr;
  REQUIRE(VHLevelDataTable::TRY_GET_LEVEL_DATA(20, level));
  // A full range shows 99.99% although the bar is full. The last row keeps the experience of the
  // second, so a panel that only watched experience would go on showing 99.99%.
  const struct {
    int level, exp;
    const char* text;
    float fill;
  } kExp[] = {{20, level->mRangeInfo[0] / 4, "25.00%", 0.25f},
              {20, level->mRangeInfo[0], "99.99%", 1},
              {9999, level->mRangeInfo[0], "0.00%", 0}};  // only the level has changed
  for (const auto& exp : kExp) {
    avatar.mLevel = exp.level;
    avatar.mExperience = exp.exp;
    HUD().ExpInfoPanel->UpdateInfo();
    CHECK(HUD().ExpInfoPanel->ExpLbl->Get() == exp.text);
    CHECK(HUD().ExpInfoPanel->ExpBar->fill == doctest::Approx(exp.fill).epsilon(0.01));
  }

  // A copy stands in for the zone's row, so that its type can be changed without touching the
  // table. It has to live as long as frames are run with it.
  VH_ZONE_DATA zone = *State::CUR_ZONE_DATA;
  State::CUR_ZONE_DATA = &zone;
  const struct {
    VHEnum::E_ZONE_TYPE type;
    bool left, right, map;
  } kZones[] = {{FIELD, true, true, true},
                {TRIBE_WAR, false, true, true},
                {YONG_POG_JIN, true, true, true},
                {WORLD_TOTAL_WAR, false, true, true},
                {MOOTO, false, false, false}};
  for (const auto& shown : kZones) {
    CAPTURE(static_cast<int>(shown.type));
    zone.mZoneType = shown.type;
    // The type is only written into the data here; the menus follow when the screen is set up
    // again.
    HUD().Initialize();
    CHECK(HUD().LEFT_MENU->Owner().IsActive() == shown.left);
    CHECK(HUD().RIGHT_MENU->Owner().IsActive() == shown.right);
    CHECK(HUD().MiniMapPanel->Owner().IsActive() == shown.map);
  }
  zone.mZoneType = WORLD_TOTAL_WAR;
  HUD().Initialize();
  client.Play("tap MainMenuBtn\n wait text can't do this in this place");
  CHECK_FALSE(HUD().MAIN_MENU->IsOpened());
}

TEST_CASE_FIXTURE(Player, "a defeated player can always come back") {
  const auto sent = [&] {
    return std::ranges::count(world.server.received, VHRequestID::T_REVIVE);
  };
  const auto seconds_left = [](int time) {
    VHMessenger<int>::Broadcast(VHMsgID::R_REVIVE_TIME, time);
  };
  const auto dialog = [&] { return dynamic_cast<VHUIReviveDlg*>(Screen().CurrentDlgBox()); };
  // Given no handler, the server leaves the request without its usual answer, and the client goes
  // on waiting.
  world.server.Answer(VHRequestID::T_REVIVE);  // its echo is late

  Game().OnMyPlayer.Died();
  REQUIRE(dialog());
  // While seconds are left, the back key doesn't close the dialog and the button stays off.
  seconds_left(5);
  client.Play("back\n wait text 5 s");
  REQUIRE(dialog());
  CHECK_FALSE(dialog()->ReviveBtn->IsInteractable());

  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  REQUIRE(net.T_REVIVE(0));  // nothing else can be sent now
  VH_ZONE_DATA zone = *State::CUR_ZONE_DATA;
  State::CUR_ZONE_DATA = &zone;
  bool by_itself = false;
  SUBCASE("by a tap") {}
  SUBCASE("by itself in the arena") {
    by_itself = true;
    zone.mZoneType = VHEnum::E_ZONE_TYPE::MOOTO;
  }
  // At zero the button can be tapped; in the arena the dialog tries without one.
  seconds_left(0);
  if (!by_itself) client.Play("tap ReviveBtn");
  client.Frames(60);
  CHECK(dialog());
  // The one request is that sent by hand above. The dialog's own was held back, and so it stays
  // open to try again.
  CHECK(sent() == 1);

  // Ends the wait by hand, after which the second request goes out. In the arena that happens
  // without another tap.
  net.ClearWait(VHWait::A);
  if (!by_itself) client.Play("tap ReviveBtn");
  client.Frames(60);
  CHECK_FALSE(dialog());
  CHECK(sent() == 2);
}

TEST_CASE_FIXTURE(Player, "who comes to a zone defeated gets up there, after a refusal too") {
  PracticeGame& server = world.server.game;
  // The two loops below first wait until the old game is gone, then until the new screen is the
  // current one. Without the first, the second would be content with the old zone.
  server.GoTo(State::CUR_ZONE_NUMBER + 1);
  while (VHGame::Instance) client.Frame();
  while (VHUIScene::Current() != VHUIGame::Instance.Get() || !VHUIGame::Instance) client.Frame();
  // Entry 1 is the life left and entry 0 the most there can be. Both sides are set, so that client
  // and server agree on the defeat.
  Game().MyPlayer->AvatarInfo.mLifeInfo[1] = server.me.mLifeInfo[1] = 0;
  // The server refuses this time, and the dialog must stay for another try.
  world.server.Answer(VHRequestID::T_REVIVE,
                      [&](wire::Reader) { server.Send(VHPacketID::R_INVALID_T_G_ACTION_INFO_1); });
  client.Play("tap ReviveBtn\n wait 1");
  REQUIRE(dynamic_cast<VHUIReviveDlg*>(Screen().CurrentDlgBox()));
  world.server.AnswerAsUsual(VHRequestID::T_REVIVE);
  client.Play("tap ReviveBtn\n wait 1");
  CHECK(Screen().CurrentDlgBox() == nullptr);
  CHECK_FALSE(Game().MyPlayer->IsDead());

  // A fall ends the run under the thumb.
  client.Play("press 1 _MovePad\n move 1 0 0.3\n wait 0.5");
  const engine::Vec3 place = Game().MyPlayer->GetCoord1();
  const int most = server.me.mLifeInfo[0];
  server.Send(VHPacketID::R_OBJECT_LIFE_INFO, server.name, std::array{most, 0});
  client.Frames(30);
  // Half a second with the stick held carries a living player more than one unit, as the steering
  // case shows, so less than 0.5 means the run has stopped.
  CHECK((Game().MyPlayer->GetCoord1() - place).Length() < 0.5f);
}

TEST_CASE_FIXTURE(Player, "a duel, from the question to its end") {
  const VHPlayerActor* partner = Game().Objects.FindPlayerByName("Partner");
  REQUIRE(partner);
  // Choosing the partner brings up the buttons for a duel or a trade.
  Tap(OnScreen(partner->GetCoord1() + engine::Vec3{0, 1, 0}));
  client.Play("tap PvpBtn\n wait text duel\n tap YesBtn\n wait text 5\n wait text 1");
  // Gives up after 6000 frames, 100 seconds at 60 a second, so that a duel that never starts or
  // ends fails the case and doesn't hang it.
  const auto until = [&](auto holds) {
    for (int frame = 0; !holds(); ++frame) {
      REQUIRE(frame < 6000);
      client.Frame();
    }
  };
  const auto overlay = [&] {
    return Screen().MsgBoxParent->GetComponentInChildren<VHUIBimuUI>() != nullptr;
  };
  until([&] { return Game().MyPlayer->IsInDuel(); });
  CHECK(overlay());
  until([&] { return !Game().MyPlayer->IsInDuel(); });
  // Waited for separately, since the overlay may outlast the duel.
  until([&] { return !overlay(); });
  CHECK(Screen().CurrentDlgBox() == nullptr);
}

TEST_CASE_FIXTURE(Player, "a trade, from the question to what is in the bag") {
  world.server.game.AddItem({.mIndex = 90001, .mDuplication = 30}, 0);
  const VHPlayerActor* partner = Game().Objects.FindPlayerByName("Partner");
  REQUIRE(partner);
  Tap(OnScreen(partner->GetCoord1() + engine::Vec3{0, 1, 0}));
  // Taken before the trade, because the maximum button then puts the whole purse on the table.
  const int silver = State::CUR_AVATAR().mInventorySilverMoney;
  client.Play(R"(
      tap TradeBtn
      wait text trade
      tap YesBtn
      wait widget _RegistSilverBtn
      tap _RegistSilverBtn
      tap _MaxBtn
      tap _OkBtn
      wait 0.5
      tap _TradeBtn
      wait widget _ApproveBtn
      wait 1)");
  CHECK(State::CUR_AVATAR().mTradeSilverMoney == silver);
  client.Play("tap _ApproveBtn\n wait 1");
  CHECK(Screen().CurrentDlgBox() == nullptr);
  CHECK_FALSE(HUD().HUDBlock->IsActive());
  // All the player's own silver was given away, so what is left is exactly what the partner
  // offered.
  CHECK(State::CUR_AVATAR().mInventorySilverMoney == ZonePlayer::kPartnerOffer);

  // Who leaves the table with the back key isn't kept at it.
  client.Play("tap TradeBtn\n tap YesBtn\n wait widget _RegistSilverBtn\n back\n wait 1");
  CHECK(Screen().CurrentDlgBox() == nullptr);
  CHECK(Game().MyPlayer->AvatarInfo.mCommunityObjectInfo[0] == 0);
}

TEST_CASE_FIXTURE(Player,
                  "power is saved until the screen is held or swiped, or the back key pressed") {
  const auto panel = [&] { return Screen().PowerSaveParent->Children().size(); };
  // Holds still for the given time, then shifts by way and lets go a frame later. With an empty
  // way it is a plain hold; 0.1 seconds are 6 frames.
  const auto hold = [&](double seconds, Vec2 way) {
    engine::TheInput().Press(1, {400, 300});
    client.Frames(static_cast<int>(seconds * 60));
    engine::TheInput().Move(1, Vec2{400, 300} + way);
    client.Frame();
    engine::TheInput().Release(1);
    client.Frames(3);
  };
  for (const Vec2 way : {Vec2{}, Vec2{160, 0}}) {
    Game().PowerSave.EnterPowerSaveMode();
    client.Frames(2);
    CHECK(Game().MainCam->Cam().layers == 0);
    // Too short to leave: 1.8 seconds must change nothing, while 2.1 below are enough. The swipe
    // follows a hold of only 0.1, so there it is the 160 pixels that count.
    hold(1.8, {});
    CHECK(panel() == 1);
    CHECK(State::PowerSaveMode);
    hold(way == Vec2{} ? 2.1 : 0.1, way);
    CHECK(panel() == 0);
    CHECK_FALSE(State::PowerSaveMode);
    // Entering sets the camera's layers to 0, so that it draws nothing. They have to come back on
    // leaving.
    CHECK(Game().MainCam->Cam().layers != 0);
    client.Play("tap MainMenuBtn\n tap MainMenuBtn");  // the screen can be touched again
  }
  Game().PowerSave.EnterPowerSaveMode();
  client.Frames(2);
  client.Play("back\n wait 0.1");
  CHECK_FALSE(State::PowerSaveMode);
}
