#include "client/VHGame/VHGame.h"

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHTravel/VHServerHop.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSoundUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"

using engine::GameObject;
using State = VH_GLOBAL_DATA;

COMPONENT(VHGame);

void VHGame::Fields(engine::FieldVisitor& f) {
  f(FIELD(MainCam));
  f(FIELD(DynamicObjParent));
}

void VHGame::OnCreated() {
  Instance = this;
  IVHGame::Instance = this;
  _FSM.RegisterState(INIT, {}, 0);
  _FSM.RegisterState(GAME, {.Update = [this] { GameState_Update(); }}, 1);
  _FSM.ResetState(INIT);
}

void VHGame::OnDestroyed() {
  if (Instance != this) return;
  Instance = nullptr;
  IVHGame::Instance = nullptr;
  TheRulesScene.MyPlayer = [] { return nullptr; };
  TheRulesScene.MyPlayerCoord = [] { return engine::Vec3{}; };
}

void VHGame::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_LOAD_OK, {this, &VHGame::R_LOAD_OK});
}

// ---- The start

bool VHGame::Initialize() {
  VHAppOption::ResetFromCurAvatarInfo(State::CUR_AVATAR());
  engine::ThePreferences().SetInt(VHPPK::AUTO_HUNT_MODE, 0);
  if (!State::AUTO_MOVE_INFO.ForQuest) State::AUTO_MOVE_INFO = {};
  State::InitNTLeaderInfo();

  GameObject& players = GameObject::Create("Players", &Owner());
  MyPlayer = &GameObject::Create("Player", &players).AddComponent<VHMyPlayerActor>();
  TheRulesScene.MyPlayer = [this] { return &MyPlayer->AvatarInfo; };
  TheRulesScene.MyPlayerCoord = [this] { return MyPlayer->Owner().WorldPosition(); };

  if (IVHGameUI::Instance && IVHGameUI::Instance->Initialize()) return true;
  engine::LogError("VHGame.Initialize> Failed to InitGameUI()!!");
  return false;
}

void VHGame::PrepareGame() {
  const G_OBJECT_FOR_AVATAR& me = State::G_OBJECT_FOR_AVATAR;
  const auto& [x, y, z] = me.mG_ACTION_INFO.mCoord_1;
  MyPlayer->Owner().SetLocalPosition({x, y, z});
  MyPlayer->Owner().SetLocalRotation(engine::Quat::Euler({0, me.mG_ACTION_INFO.mFront, 0}));
  MyPlayer->Set(State::MY_OBJECT_INDEX, State::MY_UNIQUE_NUMEBR, me);
  MainCam->SetTarget(MyPlayer->Owner(), MyPlayer->GetObjectHeight() - 0.5f);
  MainCam->PrepareGame();
  IVHGameUI::Instance->PrepareGame();
}

void VHGame::StartGame() {
  IVHGameUI::Instance->OnStartGame();
  _FSM.ResetState(GAME);
}

void VHGame::PostStartGame() {
  if (const int music = VHSoundUtil::GetBGMIndex(); music >= 0) VHSoundManager::PLAY_BGM(music);
  IVHGameUI::Instance->PostStartGame();
  GameStarted = true;
  StartTask(PostStart());
}

// Asks until it was sent: an earlier answer may still be awaited. Not on the way out, when the
// channel leads to the login server already: an answer without a game would end the connection.
static engine::Task<> Ask(bool (VH_NETWORK_OBJECT::*request)()) {
  const double end = engine::TheClock().Time() + 5;
  while (!VHGame::Instance->IsChangingZone && !(VH_NETWORK_OBJECT::Instance().*request)() &&
         engine::TheClock().Time() < end)
    co_await engine::Seconds(0.5);
}

engine::Task<> VHGame::PostStart() {
  co_await engine::NextFrame();
  if (VHZoneUtil::IsWorldWarZone()) co_return;
  co_await Ask(&VH_NETWORK_OBJECT::T_GET_MAILBOX_INFO);
  co_await Ask(&VH_NETWORK_OBJECT::T_DEMAND_RANK_INFO);
}

// ---- The world, frame by frame

void VHGame::GameState_Update() {
  if (!CheckNetwork() || IsChangingZone) return;
  MainCam->UpdateEx();
  IVHGameUI::Instance->UpdateEx();
}

bool VHGame::CheckNetwork() {
  return IsChangingZone ? State::NetErrorState == 0 : IVHGameUI::Instance->CheckNetwork();
}

// ---- Back to the characters

void VHGame::GotoCharSelectScene() {
  if (IsChangingZone) return;
  IsChangingZone = true;
  IVHGameUI::Instance->ActivateTouchBlockObj(true);
  StartTask(ReturnToLoginServer());
}

engine::Task<> VHGame::ReturnToLoginServer() {
  VHServerHop hop{.Address = State::CurLoginServerIP,
                  .Port = State::CurLoginServerPort,
                  .LogIn = [] {
                    return VH_NETWORK_OBJECT::Instance().T_LOAD(
                        VHAppCfg::APP_VERSION, State::LoginType, State::USER_ID, State::SOCIAL_ID,
                        State::USER_PWD, 0, "", 0);
                  }};
  const VHServerHop::End end = co_await hop.Run();
  if (end == VHServerHop::ANSWERED) co_return;  // R_LOAD_OK goes on
  IVHGameUI::Instance->OpenCriticalErrorMsgBox(end == VHServerHop::NOT_CONNECTED
                                                   ? VHStrID::NET_ERR_FAIL_CONNECT
                                                   : VHStrID::NET_ERR_NETWORK);
}

void VHGame::R_LOAD_OK(int result) {
  IVHGameUI::Instance->ActivateNetProcessPanel(false);
  if (result == 0)
    VHSceneLoader::LoadScene(VHSceneName::CHAR_SELECT);
  else
    IVHGameUI::Instance->OpenCriticalErrorMsgBox(VHStrID::NET_ERR_NETWORK);
}
