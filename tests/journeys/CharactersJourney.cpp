/*
 * Plays the character screen as a user would, by taps and typing, against a practice server in the
 * same process. The fixture sets up the client's static state, a memory network and the few scenes
 * needed; a test then puts characters on the server, signs in with Open and works the widgets.
 * Each step of Frames lets the server act before the client, so requests and answers pass within a
 * few frames. Checks look at the widgets, at the client's global state and at the banner shown.
 * The last test does without the fixture and plays a script from the first screen into the game.
 */
#include <doctest/doctest.h>

#include "client/VHApp/VHAppDef.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelect.h"
#include "engine/assets/Resources.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/net/MemoryNetwork.h"
#include "engine/scene/Layout.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Input.h"
#include "server/practice/PracticeServer.h"
#include "tests/client/VHDataTable/Tables.h"
#include "tests/journeys/PlayedClient.h"

using State = VH_GLOBAL_DATA;

namespace {

// In seconds, the unit of mDeleteTime and Now().
constexpr int kDay = 86'400;
constexpr const char* kBackdrop = R"({
  "VHUICharSelectMap": {},
  "children": [
    {"name": "CharSelectView", "VHUICharSelectView": {},
     "children": [{"name": "_CamPos", "at": [0, 1, -5]}, {"name": "_PC", "VHUIPC": {}}]},
    {"name": "CharCreateView", "active": false, "VHUICharCreateView": {},
     "children": [{"name": "_CamPos", "at": [9, 1, -4]}, {"name": "_PC", "VHUIPC": {}},
                  {"name": "_ZoomCamPos", "children": [{}, {}, {}, {}, {}, {}]}]}]})";

int Now() {
  return static_cast<int>(engine::TheClock().UtcMilliseconds() / 1000);
}

// An account that is signed in to the practice server and looks at its characters.
struct Characters {
  // Preferences, resources and global state are in place before the tables and scenes that build
  // on them. The address given to the client must be the one the server member listens on, or Open
  // can't connect.
  Characters() {
    engine::UsePreferences(&preferences);
    engine::UseResources("content/builtin");
    engine::TheInput() = engine::Input();
    State::Initialize();
    State::USER_ID = "me";
    VHAssetServer::Initialize(engine);
    VHStringTable::Init();
    Tables tables;
    tables.Put(VHZoneDataTable::File, {{.mIndex = 1}});
    VHZoneDataTable::Setup();
    engine.AddSceneSource([](std::string_view name) -> engine::Engine::SceneBuilder {
      if (name != "z000") return {};
      return [] {
        std::vector<std::string> problems;
        engine::BuildLayout(engine::ParseJson(kBackdrop), problems);
        CHECK(problems == std::vector<std::string>());
      };
    });
    for (const auto scene : {VHSceneName::LOADING, VHSceneName::SERVER_SELECT})
      engine.AddSceneSource([scene](std::string_view name) -> engine::Engine::SceneBuilder {
        // One object is enough here, because the tests only ask whether the scene was loaded. Any
        // other name gets an empty builder, which leaves it to the other sources.
        return name == scene ? [] { engine::GameObject::Create("Next"); }
                             : engine::Engine::SceneBuilder();
      });
    VH_NETWORK_OBJECT::Network = &network;
    VHAppDef::IP_ADDRESS = "10.0.0.1";
    VH_NETWORK_OBJECT::ExplicitInit();
  }
  // The static pointers lead to members of this fixture, so they are cleared before those members
  // are gone and the next test starts from fresh state.
  ~Characters() {
    VH_NETWORK_OBJECT::Network = nullptr;
    State::Initialize();
    engine::UsePreferences(nullptr);
  }

  // Writes straight into the server's record and returns a reference to it, so a test can change
  // more fields. Characters that the list should show are added before Open, which signs in.
  G_AVATAR_INFO& Add(int slot, const std::string& name, int tribe = 1) {
    G_AVATAR_INFO& avatar = server.game.avatars[slot];
    avatar.mAvatarName = name;
    avatar.mTribe = {tribe, 0};
    avatar.mWeapon = 2;
    avatar.mLevel = 10;
    return avatar;
  }
  // The input's frame is ended last, so that the client has seen a press or typed text before it
  // is put away. Tests pass a larger `seconds` to let long times go by in few frames.
  void Frames(int count = 1, double seconds = 1 / 60.0) {
    for (; count > 0; --count) {
      server.Step();
      engine.Frame(seconds);
      engine::TheInput().EndFrame();
    }
  }
  // Connects and logs in first, with the password the server member expects, and loads the
  // character screen only after that. The 30 frames give the coroutine time to finish; REQUIRE
  // stops the test here if there is no connection, rather than at some later widget.
  void Open() {
    const auto logIn = [](VH_NETWORK_OBJECT& net) -> engine::Task<> {
      co_await net.Connect_2("10.0.0.1", 50'002);
      net.T_LOAD(1, VHEnum::E_LOGIN_TYPE::GUEST, "me", "", "pass", 1, "", 0);
    };
    engine.StartTask(logIn(VH_NETWORK_OBJECT::Instance()));
    Frames(30);
    REQUIRE(VH_NETWORK_OBJECT::Instance().IsSocketAlive());
    engine.LoadScene(VHSceneName::CHAR_SELECT, engine::LoadMode::Single);
    Frames(3);
  }

  // These follow the scene's static instance, so they can be used only after Open has loaded it.
  static VHUICharSelect& Scene() { return *VHUICharSelect::Instance; }
  static VHUICharSelectPanel& Select() { return *Scene()._CharSelectPanel; }
  static VHUICharCreatePanel& Create() { return *Scene()._CharCreatePanel; }
  bool IsIn(std::string_view scene) const { return engine.FindScene(scene) != nullptr; }

  // With a finger: what is hidden, covered or greyed does nothing.
  template <typename Widget>
  void Tap(const Widget& widget) {
    // Takes the middle of the widget in its own coordinates and turns it into a point on the
    // screen, so moved or scaled parents are allowed for.
    const engine::Rect r = engine::RectOf(widget->Owner());
    engine::TheInput().Press(
        0, engine::PlaceOnScreen(widget->Owner()).Apply({r.x + r.width / 2, r.y + r.height / 2}));
    // Press and release need a frame between them to be seen as two events. The ten frames
    // afterwards let a request reach the server and its answer come back before the test checks
    // anything.
    Frames();
    engine::TheInput().Release(0);
    Frames(10);
  }
  // Needs an open yes-or-no box and stops the test if there is none.
  void Answer(bool yes) {
    auto* box = Scene().MsgBoxParent->template GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(box);
    Tap(yes ? box->YesBtn : box->NoBtn);
  }
  // The banner since the last look.
  int Banner() {
    // Gives the string table key of the text, or 0 if no banner is up. The banner is hidden once
    // read, so a second call can't report the same one again.
    auto* banner = Scene().NotiWndParent->template GetComponentInChildren<VHUICommonMsg>();
    if (!banner->Owner().IsActive()) return 0;
    banner->Owner().SetActive(false);
    return VHStringTable::GetKey(banner->MsgLbl->Get());
  }
  // An empty string means that the line is hidden.
  std::string DeletionLine(int slot) {
    const auto& line = Select()._InfoPanels[slot]->_DeleteTxt;
    return line->Owner().IsActive() ? line->Get() : "";
  }

  // The order matters: the server is built on the network and the router on the engine. Members
  // are destroyed in reverse, so neither outlives what it refers to.
  engine::LogCapture log;
  engine::MemoryPreferences preferences;
  engine::MemoryNetwork network;
  PracticeServer server{network, {.address = "10.0.0.1", .password = "pass"}};
  engine::Engine engine;
  engine::PointerRouter router{engine};
};

}  // namespace

TEST_CASE_FIXTURE(Characters, "a new account makes its first character and enters the game") {
  Open();
  CHECK(Create()._TribeSelectPanel->IsActive());
  CHECK_FALSE(Select().Owner().IsActive());

  // With this limit set, the tribe of button 1 is refused with a banner and the choice stays open,
  // while button 2 still works.
  State::LimitTribe2_CreateState = 1;
  Tap(Create()._TribeSelectBtns[1]);
  CHECK(Banner() == 11226);
  CHECK(Create()._TribeSelectPanel->IsActive());
  Tap(Create()._TribeSelectBtns[2]);
  CHECK_FALSE(Create()._TribeSelectPanel->IsActive());
  Tap(Create()._GenderBtns[1]);
  CHECK(Create()._CharCreateView->_ZoomState == 0);
  Tap(Create()._HeadBtns[0]);
  CHECK(Create()._HeadIndex == 13);
  CHECK(Create()._CharCreateView->_ZoomState == 1);
  Tap(Create()._HeadBtns[1]);
  Tap(Create()._FaceBtns[1]);
  Tap(Create()._WeaponBtns[0]);
  CHECK(Create()._WeaponTxt->Get() == VHStringTable::Get(10078));
  CHECK(Create()._TribeInfoTxts[6]->Get() == VHStringTable::Get(13296));

  Tap(Create()._CharCreateBtn);
  CHECK(Banner() == 100084);  // no name
  Tap(Create()._InputName);
  engine::TheInput().Type("Bora");
  Frames();
  Tap(Create()._CharCreateBtn);
  // The buttons count from 0 and most saved values from 1: tribe button 2 is saved as 3, gender 1
  // as 2 and face 1 as 2. Heads and weapons differ: the second head button is saved as 1 and the
  // first weapon button as 3.
  const G_AVATAR_INFO& made = State::G_AVATAR_INFO[0];
  CHECK(made.mAvatarName == "Bora");
  CHECK(std::array{made.RealTribe(), made.mGender, made.mHead, made.mFace, made.mWeapon} ==
        std::array{3, 2, 1, 2, 3});

  CHECK(Select().Owner().IsActive());
  CHECK(Select()._InfoPanels[0]->_NameTxt->Get() == "Bora");
  // The first try to enter is refused with a 2. The client must show a banner and stay on the
  // list, since the same button is tapped again below.
  server.AnswerWith(VHRequestID::T_ZONE_1, 2);
  Tap(Select()._StartGameBtn);
  CHECK(Banner() == 1012);
  std::string address = "10.0.0.1";
  // The handler keeps a reference to `address`, which therefore has to live until the tap below
  // has been answered.
  server.Answer(VHRequestID::T_ZONE_1, [&](auto) {
    server.game.Send(VHPacketID::R_ZONE_1_OK, 0, 1, wire::Cp949<16>(address), 50'003);
  });
  Tap(Select()._StartGameBtn);
  CHECK(State::CUR_ZONE_NUMBER == 1);
  CHECK(IsIn(VHSceneName::LOADING));
}

TEST_CASE_FIXTURE(Characters, "the list shows three slots and all characters beyond them") {
  Add(1, "Bora", 2).mGMState = 1;
  Add(4, "Dorin");
  preferences.SetInt("me_AVATAR_SLOT", 2);  // free by now
  Open();
  // One sign for each slot: `c` for a character, `+` for a free slot and `-` for a hidden one.
  // Slots 0 to 2 are shown even when free; slot 4 is shown only because it holds a character.
  std::string shown;
  for (const auto& slot : Select()._InfoPanels)
    shown += !slot->Owner().IsActive() ? '-' : slot->_InfoObj->IsActive() ? 'c' : '+';
  CHECK(shown == "+c+-c----");
  // The remembered slot 2 is empty, so the choice falls on the first character, in slot 1, and the
  // preference is corrected to match.
  CHECK(Select()._SelectedCharSlotIndex == 1);
  CHECK(preferences.GetInt("me_AVATAR_SLOT") == 1);
  CHECK(Select()._InfoPanels[1]->_NameTxt->Get() == "<color=#81c147>[GM] Bora</color>");

  Tap(Select()._InfoPanels[4]->_SelectBtn);
  CHECK(State::CUR_AVATAR().mAvatarName == "Dorin");
  CHECK(Select()._InfoPanels[4]->_SelectedObj->IsActive());
  CHECK_FALSE(Select()._InfoPanels[1]->_SelectedObj->IsActive());

  State::LimitTotalCreateState = 1;
  Tap(Select()._InfoPanels[0]->_PlusBtn);
  CHECK(Banner() == 100092);
  CHECK(Select().Owner().IsActive());
  Tap(Select()._BackBtn);
  CHECK(IsIn(VHSceneName::SERVER_SELECT));
}

TEST_CASE_FIXTURE(Characters, "a deletion can be cancelled until its time has come") {
  Add(0, "Bora");
  Open();
  Tap(Select()._CharDeleteBtn);
  Answer(false);
  CHECK(State::G_AVATAR_INFO[0].mDeleteTime == 0);

  Tap(Select()._CharDeleteBtn);
  Answer(true);
  CHECK(State::G_AVATAR_INFO[0].mDeleteTime > Now());
  CHECK_FALSE(Select()._StartGameBtn->Owner().IsActive());
  // A few frames have gone by since the request, so the whole day is already down to 0 days, 23
  // hours and 59 minutes.
  CHECK(DeletionLine(0) == engine::Format(VHStringTable::Get(10370), 0, 23, 59));
  Tap(Select()._CharDeletCancelBtn);
  CHECK(State::G_AVATAR_INFO[0].mDeleteTime == 0);
  CHECK(Select()._StartGameBtn->Owner().IsActive());
  CHECK(DeletionLine(0).empty());

  Tap(Select()._CharDeleteBtn);
  Answer(true);
  // Less than half a minute of the day is left after this. The two long frames then bring the line
  // to its last text and shut the cancel button.
  engine::TheClock().AdvanceReal(kDay - 30);
  Frames(2, 60);
  CHECK(DeletionLine(0) == VHStringTable::Get(10371));
  CHECK_FALSE(Select()._CharDeletCancelBtn->IsInteractable());
}

TEST_CASE_FIXTURE(Characters, "nothing pretends to be done that was not sent") {
  Add(0, "Bora");
  Open();
  server.Answer(VHRequestID::T_SET_AVATAR_STATE);  // keeps the channel waiting
  REQUIRE(VH_NETWORK_OBJECT::Instance().T_SET_AVATAR_STATE(1));
  // The panel shown while a request is under way would cover the buttons, and Tap does nothing on
  // what is covered.
  Scene().ActivateNetProcessPanel(false);
  Tap(Select()._StartGameBtn);
  CHECK(Banner() == 109);
  Tap(Select()._CharDeleteBtn);
  Answer(true);
  CHECK(Banner() == 109);
  // The screen must not stay blocked after a request that never went out, as no answer would come
  // to free it.
  CHECK_FALSE(Select()._BlockImg->Owner().IsActive());
}

TEST_CASE_FIXTURE(Characters, "a character gets a new name and other looks") {
  G_AVATAR_INFO& bora = Add(0, "Bora", 2);
  bora.mInventoryInfo[3] = {.mIndex = 99703, .mDuplication = 1};
  bora.mInventoryInfo[4] = {.mIndex = 99196, .mDuplication = 1};
  Open();
  CHECK_FALSE(Select()._CharNameChangeBtn->Owner().IsActive());
  State::IS_CHANGEING_NAME_STATE = true;
  State::CHANGEING_AVATAR_NAME_INDEX = 0;
  // The button is hidden until the name change is allowed for this slot, and the state set by hand
  // shows only after this refresh.
  Select().RefreshChangeBtnInfo();
  Frames();
  Tap(Select()._CharNameChangeBtn);
  Tap(Select()._ReNameInputField);
  engine::TheInput().Type("Dorin");
  Frames();
  Tap(Select()._ReNameConfirmBtn);
  CHECK(Select()._InfoPanels[0]->_NameTxt->Get() == "Dorin");

  Tap(Select()._CharAvatarChangeBtn);
  CHECK(Create()._InputName->Get() == "Dorin");
  Tap(Create()._WeaponBtns[1]);
  CHECK(Create()._WeaponIndex == 1);
  Tap(Create()._FaceBtns[1]);
  Tap(Create()._ReCharCreateBtn);
  CHECK(State::G_AVATAR_INFO[0].mFace == 2);
  CHECK(Select().Owner().IsActive());

  // What the change of looks had locked is free again for the next new character.
  Tap(Select()._InfoPanels[1]->_PlusBtn);
  Tap(Create()._TribeSelectBtns[0]);
  Tap(Create()._WeaponBtns[1]);
  CHECK(Create()._WeaponIndex == 1);
  Tap(Create()._InputName);
  engine::TheInput().Type("Dorin");  // taken
  Frames();
  engine::TheInput().Type("a");
  Frames();
  // The 3 makes this a refusal, although it comes with a whole character. The client must show the
  // banner, leave slot 1 empty and keep slot 0 chosen. Add also leaves that character in slot 7 of
  // the server's game.
  server.Answer(VHRequestID::T_CREATE_AVATAR, [this](auto) {
    server.game.Send(VHPacketID::R_CREATE_AVATAR_OK, 3, 2, Add(7, "Nobody"));
  });
  Tap(Create()._CharCreateBtn);
  CHECK(Banner() == 100093);
  CHECK_FALSE(State::HasAvatarInfo(1));  // whatever a refusal carries
  CHECK(State::CurAvatarIndex() == 0);
}

TEST_CASE_FIXTURE(Characters, "a lost connection is told once, and not while leaving") {
  Add(0, "Bora");
  Open();
  // Counts the boxes themselves, so a second box for the same loss would be noticed in the frames
  // after the first.
  const auto boxes = [] { return Scene().CriErrMsgBoxParent->Children().size(); };
  SUBCASE("here") {
    server.HangUp();
    Frames(5);
    CHECK(boxes() == 1);
  }
  SUBCASE("on the way out") {
    // Leaving has to begin before the connection closes, as that is what makes the loss an
    // expected one. The update is called directly, with no frame in between, so it runs on the
    // screen that is being left.
    Scene().GotoServerSelectScene();
    VH_NETWORK_OBJECT::Instance().Close();
    Scene().OnUpdate();
    CHECK(boxes() == 0);
  }
}

TEST_CASE("from a cold start to the first character and into the game") {
  PlayedWorld world;
  // Static, so it is set before the client starts and cleared at the end to keep it from later
  // tests.
  VHAppDef::PLATFORM_LOGIN_PWD = "pass";
  PlayedClient client(world);
  client.Play(R"(
      tap _OKBtn
      wait text MB
      tap OKBtn
      tap GoogleLoginBtn
      tap GameStartBtn
      tap _TribeSelectBtns/3
      tap _HeadBtns/On
      tap _InputName
      type Bora
      tap _CharCreateBtn
      wait widget _CharSelectPanel
      wait text Crimsonlotus town
      tap _StartGameBtn
      wait 0.1)");
  CHECK(State::CUR_AVATAR().mHead == 2);
  CHECK(State::CUR_ZONE_NUMBER == world.server.game.zone_number);
  VHAppDef::PLATFORM_LOGIN_PWD.clear();
}
