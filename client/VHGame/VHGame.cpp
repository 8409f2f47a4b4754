/*
 * Brings a zone's scene to life and then drives its frame. Initialize finds the map, builds the
 * objects and hooks the shared rules up to the player; PrepareGame places the player from the
 * global data; StartGame switches the state machine to GAME, and from then on GameState_Update
 * runs. PostStartGame starts the music and a task that asks for mail and ranks. Initialize has to
 * come first, because the later steps use the MyPlayer that it sets.
 */
#include "client/VHGame/VHGame.h"

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppOption.h"
#include "client/VHApp/VHLayer.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHWorld/VHVersionCheck.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VHPacketID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSoundUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"
#include "engine/world/Collider.h"

using engine::GameObject;
using State = VH_GLOBAL_DATA;

COMPONENT(VHGame);

void VHGame::Fields(engine::FieldVisitor& f) {
  f(FIELD(MainCam));
  f(FIELD(DynamicObjParent));
}

void VHGame::OnCreated() {
  Instance = this;
  IVHGame::Instance = &Events;
  // INIT has no update, so the world stands still until StartGame.
  _FSM.RegisterState(INIT, {}, 0);
  _FSM.RegisterState(GAME, {.Update = [this] { GameState_Update(); }}, 1);
  _FSM.ResetState(INIT);
}

void VHGame::OnDestroyed() {
  // If another VHGame has taken over Instance by now, the hooks are its own and must stay.
  if (Instance != this) return;
  Instance = nullptr;
  IVHGame::Instance = nullptr;
  // Some hooks set in Initialize capture this object, so the defaults of a fresh VHRulesScene take
  // their place before it is gone.
  const VHRulesScene neutral;
  TheRulesScene.MyPlayer = neutral.MyPlayer;
  TheRulesScene.MyPlayerCoord = neutral.MyPlayerCoord;
  TheRulesScene.IsMyPlayerInBattle = neutral.IsMyPlayerInBattle;
  TheRulesScene.IsMyPlayerStunned = neutral.IsMyPlayerStunned;
  TheRulesScene.GroundBelow = neutral.GroundBelow;
  TheRulesScene.OpenZoneInfoDlg = neutral.OpenZoneInfoDlg;
}

void VHGame::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, std::string, int>::RegisterListener(val, VHMsgID::R_ZONE_1_OK,
                                                            {&ZoneMove, &VHZoneMove::R_ZONE_1_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_ZONE_TELEPORT_OK,
                                     {&AutoMove, &VHAutoMove::R_ZONE_TELEPORT_OK});
  Notices.RegisterMsgListeners(val);
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_LOAD_OK, {&ZoneMove, &VHZoneMove::R_LOAD_OK});
}

// ---- The start

static VHMap* FindMap() {
  // Only the roots themselves are looked at, not their children, and the first map found is taken.
  for (GameObject* root : engine::Engine::Get().ActiveScene()->roots)
    if (auto* map = root->GetComponent<VHMap>()) return map;
  return nullptr;
}

// The ray goes straight down from the point, so ground above it, or farther below than the
// distance, gives nothing.
static std::optional<VHRulesScene::Ground> FindGroundBelow(engine::Vec3 point, float distance) {
  const auto hit = engine::CastRay({point, {0, -1, 0}}, distance, VHLayer::LM_CHECK_Y_COORD);
  if (!hit) return std::nullopt;
  return VHRulesScene::Ground{hit->point.y, hit->layer};
}

bool VHGame::Initialize() {
  VHAppOption::ResetFromCurAvatarInfo(State::CUR_AVATAR());
  engine::ThePreferences().SetInt(VHPPK::AUTO_HUNT_MODE, 0);
  // A walk for a quest goes on in the new zone; any other is forgotten.
  if (!State::AUTO_MOVE_INFO.ForQuest) State::AUTO_MOVE_INFO = {};
  State::InitNTLeaderInfo();

  Portals.Initialize();
  Map = FindMap();
  if (Map) Map->Initialize();
  PCCache.Initialize(Owner());
  Objects.Build(*this);
  // The cast needs a VHMyPlayerActor in slot 0, so Objects.Build has to come before it, and the
  // hooks below need the pointer when they are called.
  MyPlayer = static_cast<VHMyPlayerActor*>(&Objects.Players[0]);
  TheRulesScene.MyPlayer = [this] { return &MyPlayer->AvatarInfo; };
  TheRulesScene.MyPlayerCoord = [this] { return MyPlayer->GetCoord1(); };
  TheRulesScene.IsMyPlayerInBattle = [this] { return MyPlayer->IsBattleState; };
  TheRulesScene.IsMyPlayerStunned = [this] { return MyPlayer->Actions.IsStunned(); };
  TheRulesScene.GroundBelow = FindGroundBelow;
  TheRulesScene.OpenZoneInfoDlg = [] { IVHGameUI::Instance->OpenZoneInfoDlg(); };

  // A false here also leaves the camera lock, AutoMove and Trees without their setup.
  if (!IVHGameUI::Instance || !IVHGameUI::Instance->Initialize()) {
    engine::LogError("VHGame.Initialize> Failed to InitGameUI()!!");
    return false;
  }
  MainCam->LockRotXAndZoom(engine::ThePreferences().GetInt(VHPPK::INGAME_CAM_LOCK, 0) == 1);
  AutoMove.Initialize();
  Trees.Initialize(*engine::Engine::Get().ActiveScene());
  return true;
}

void VHGame::PrepareGame() {
  const G_OBJECT_FOR_AVATAR& me = State::G_OBJECT_FOR_AVATAR;
  const auto& [x, y, z] = me.mG_ACTION_INFO.mCoord_1;
  MyPlayer->Owner().SetLocalPosition({x, y, z});
  MyPlayer->Owner().SetLocalRotation(engine::Quat::Euler({0, me.mG_ACTION_INFO.mFront, 0}));
  MyPlayer->Set(State::MY_OBJECT_INDEX, State::MY_UNIQUE_NUMEBR, me);
  // The camera's PrepareGame does nothing without a target and reads the target's position and
  // turn, so the player is placed first and the target set next. The camera looks at a point half
  // a unit below OBJECT_HEIGHT.
  MainCam->SetTarget(MyPlayer->Owner(), VHPlayerActor::OBJECT_HEIGHT - 0.5f);
  MainCam->PrepareGame();
  IVHGameUI::Instance->PrepareGame();
  AutoHunt.TurnAutoHuntMode(false);  // in every zone, whatever was chosen in the last one
}

void VHGame::StartGame() {
  IVHGameUI::Instance->OnStartGame();
  _FSM.ResetState(GAME);
}

void VHGame::PostStartGame() {
  // A negative index starts no music.
  if (const int music = VHSoundUtil::GetBGMIndex(); music >= 0) VHSoundManager::PLAY_BGM(music);
  Notices.UpdateNPCsForQuest();
  IVHGameUI::Instance->PostStartGame();
  GameStarted = true;
  if (MyPlayer->IsDead()) {  // defeated before it came here, and the countdown with it
    OnMyPlayer.Died();
    VHMessenger<int>::Broadcast(VHMsgID::R_REVIVE_TIME, 0);
  }
  StartTask(PostStart());
}

// Asks until it was sent: an earlier answer may still be awaited. Not on the way out, when the
// channel leads to the login server already: an answer without a game would end the connection.
static engine::Task<> Ask(bool (VH_NETWORK_OBJECT::*request)(), VHPacketID reply) {
  auto& net = VH_NETWORK_OBJECT::Instance();
  // With a try each half second that makes about ten before it gives up without a word.
  const double end = engine::TheClock().Time() + 5;
  while (!VHGame::Instance->IsChangingZone && engine::TheClock().Time() < end) {
    if ((net.*request)()) {
      // Nobody has tapped for it, so the busy panel mustn't take the taps meanwhile.
      net.ConditionalHideNetProcessIndicator(static_cast<int>(reply));
      break;
    }
    co_await engine::Seconds(0.5);
  }
}

// Runs beside the game. The requests go one after the other: the second isn't tried until the
// first was sent or its five seconds are over.
engine::Task<> VHGame::PostStart() {
  co_await engine::NextFrame();
  if (VHVersionCheck::IsDueHere()) StartTask(VHVersionCheck::CheckBundleVersion());
  // In a world war zone the task ends here, so neither request is sent.
  if (VHZoneUtil::IsWorldWarZone()) co_return;
  co_await Ask(&VH_NETWORK_OBJECT::T_GET_MAILBOX_INFO, VHPacketID::R_GET_MAILBOX_INFO_OK);
  co_await Ask(&VH_NETWORK_OBJECT::T_DEMAND_RANK_INFO, VHPacketID::R_RANK_INFO_OK);
}

// ---- The world, frame by frame

void VHGame::GameState_Update() {
  // A pending move is processed only when the network check passes and no zone change is under way
  // yet. If this line returns, nothing in the world is updated in this frame.
  if (!CheckNetwork() || IsChangingZone || ZoneMove.PROCESS_PENDING_ZONE_MOVE()) return;
  // Unscaled, so the objects keep their pace whatever the time scale is.
  const float deltaTime = engine::TheClock().UnscaledDeltaTime();
  Target.ConditionalSetNewTarget();
  Target.UpdateTargetEffectAndUI();
  IVHGameUI::Instance->ProcessTouches();
  Objects.UpdatePlayers_1(deltaTime);
  // The camera follows the place that UpdatePlayers_1 has just given the player, and the trees are
  // then tested from the camera's new place. Turned round, each would lag a frame behind.
  MainCam->UpdateEx();
  Trees.Update(MainCam->Position(), MyPlayer->GetCoord1() + engine::Vec3{0, 1, 0});
  Objects.UpdatePlayers_2();  // measured from the camera that has just moved
  PCLoad.LoadPendingPC();
  PCCache.UpdateEx();
  Objects.UpdateNPCs(deltaTime);
  Objects.UpdateMonsters(deltaTime);
  Objects.UpdateBullets(deltaTime);
  Objects.UpdateEffects();
  AutoMove.ConditionalHidePickFx();
  IVHGameUI::Instance->UpdateEx();
}

bool VHGame::CheckNetwork() {
  // On the way out the UI isn't asked; only a recorded error fails the check.
  return IsChangingZone ? State::NetErrorState == 0 : IVHGameUI::Instance->CheckNetwork();
}
