/*
 * Runs the way into a zone as one task: close the old connection, free assets, fill the pools,
 * load the scenes, initialize the game, connect and ask to enter. The task ends there, and the
 * message R_ZONE_2_OK starts the second half, which starts the game and swaps the loading picture
 * for it behind black. A step that fails gives an error code, which Load passes to OnError. Every
 * way out goes through End, which destroys the object.
 */
#include "client/VHUI/VHUIGameLoading/VHGameLoader.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHError.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameObjPool/VHFillGlobalPools.h"
#include "client/VHGame/VHTravel/VHServerHop.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGameLoading/VHUIGameLoading.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/content/AssetLibrary.h"
#include "engine/scene/Layout.h"
#include "engine/world/Camera.h"

using engine::GameObject;
using State = VH_GLOBAL_DATA;

COMPONENT(VHGameLoader);

// Seconds.
static constexpr double kConnectPatience = 60, kFadeTime = 0.3;
static constexpr engine::Color kBlack{0, 0, 0, 1};

void VHGameLoader::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MainBg), engine::optional);
  f(FIELD(_Titles), engine::optional);
  f(FIELD(_ZoneName), engine::optional);
}

void VHGameLoader::OnCreated() {
  // Must come first, as ShowZone and the titles below use the widgets that it binds.
  engine::BindByName(*this, VHUIGameLoading::Instance->Owner());
  VHSceneLoader::CancelLoading = [this] { End(); };
  VHApp::ResetTargetFrameRate();
  VHSoundManager::STOP_BGM();
  ShowZone();
  for (std::size_t i = 0; i < _Titles.size(); ++i) _Titles[i]->SetActive(i == 1);
}

void VHGameLoader::OnDestroyed() {
  // The callback holds this object's pointer and must not outlive it.
  VHSceneLoader::CancelLoading = nullptr;
}

void VHGameLoader::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<>::RegisterListener(val, VHMsgID::R_ZONE_2_OK, {this, &VHGameLoader::R_ZONE_2_OK});
}

void VHGameLoader::ShowZone() {
  const VH_ZONE_DATA* zone;
  if (!VHZoneDataTable::TRY_GET_ZONE_DATA(State::CUR_ZONE_NUMBER, zone)) return;
  if (auto picture = VHAssetServer::LoadZoneLoadingTexture(zone->mLoadingImgName))
    _MainBg->texture = std::move(picture);
  _ZoneName->Set(VHStringTable::Get(zone->mLoaclizationIndex));
}

void VHGameLoader::OnFirstFrame() {
  // ShowGame unloads the loading scene while its task still runs on this object, so the object
  // must be out of that scene by then.
  Owner().SetParent(nullptr);
  Owner().SurviveSceneLoads();
  StartTask(Load());
}

void VHGameLoader::OnUpdate() {
  if (_CheckNetStatus && !VHConnectionWatch::CheckNetwork()) End();
}

// ---- The steps into the zone

engine::Task<> VHGameLoader::Load() {
  const int error = co_await EnterZone();
  if (error != 0) OnError(error);
}

// A zone whose parts can't be used is told like any other failure, and nobody waits for it.
static bool InitializeGame() {
  bool done = false;
  engine::CallSafely("VHGame.Initialize",
                     [&] { done = VHGame::Instance && VHGame::Instance->Initialize(); });
  return done;
}

engine::Task<int> VHGameLoader::EnterZone() {
  VH_NETWORK_OBJECT::Instance().Close();
  co_await engine::NextFrame();
  engine::TheAssets().FreeUnused();  // the last zone's
  co_await engine::NextFrame();
  // The pools are filled by a task of their own; the zone isn't loaded until it has ended.
  const engine::TaskHandle pools = VHFillGlobalPools();
  co_await engine::Ended(pools);
  const bool loaded = co_await LoadZone();
  if (!loaded) co_return VHError::FAIL_LOAD_ZONE;
  co_await engine::NextFrame();  // the scene took much of this one
  if (!InitializeGame()) co_return VHError::FAIL_INIT_GAME;
  const bool connected =
      co_await VHServerHop::Connect(State::CUR_ZONE_IP, State::CUR_ZONE_PORT, kConnectPatience);
  if (!connected) co_return VHError::FAIL_CONNECT_TO_SVR;
  // Set only now: the connection was closed at the start, and a check in OnUpdate during the
  // loading could end the loader.
  _CheckNetStatus = true;
  // 0 means only that the request went out. The game starts when the answer arrives.
  co_return VH_NETWORK_OBJECT::Instance().T_ZONE_2(State::G_ID) ? 0 : VHError::NETWORK_ERROR;
}

engine::Task<bool> VHGameLoader::LoadZone() {
  // The number is padded to three digits, so map index 7 gives "z007".
  const std::string name = engine::Format("z{0:D3}", State::CUR_ZONE_MAP_INDEX);
  const auto load = VHSceneLoader::LoadZoneScene(name, engine::LoadMode::Additive);
  if (!load) co_return false;
  co_await engine::Until([&load] { return load->done; });
  const auto zone = load->scene.lock();
  if (!zone) co_return false;
  // Goes through a copy of the list, because destroying a root may change the scene's own.
  for (GameObject* root : std::vector(zone->roots)) {
    if (!root->GetComponent<engine::Camera>()) continue;
    engine::LogError(
        engine::Format("There is a camera in zone({0}). You should remove it.", zone->name));
    root->Destroy();
  }
  VHSceneLoader::SetActiveScene(name);
  // Additive, so that the zone just loaded stays beside the game's scene.
  VHSceneLoader::LoadScene(VHSceneName::GAME, engine::LoadMode::Additive);
  co_await engine::NextFrame();
  co_return true;
}

// ---- The player is in

void VHGameLoader::StartGame() {
  VHGame::Instance->PrepareGame();
  VHGame::Instance->StartGame();
  _CheckNetStatus = false;  // last: should one of them fail, the lost connection is still told
  StartTask(ShowGame());
}

engine::Task<> VHGameLoader::ShowGame() {
  co_await VHUIGameLoading::Instance->FadeOut(kBlack, kFadeTime);
  // With a time of 0 the game's interface is black at once, so the change of scenes stays hidden
  // until the fade in.
  co_await VHUIGame::Instance->FadeOut(kBlack, 0);
  // Comes before the unloading, so that messages don't go to the interface of a scene that is
  // about to vanish.
  VHUIScene::SetCurSceneUI(VHUIGame::Instance.Get());
  const auto unload = VHSceneLoader::UnloadSceneAsync(VHSceneName::LOADING);
  co_await engine::Until([&unload] { return unload->done; });
  co_await VHUIGame::Instance->FadeIn(kBlack, kFadeTime);
  VHGame::Instance->PostStartGame();
  End();
}

void VHGameLoader::OnError(int errNo) {
  // Without a current scene there is nowhere to show the code, but the loader must end all the
  // same.
  if (VHUIScene* scene = VHUIScene::Current())
    scene->OpenCriticalErrorMsgBox(engine::Format(VHStringTable::Get(VHStrID::LOCAL_ERROR), errNo));
  End();
}

// Its task stops at once, so that nothing more is loaded.
void VHGameLoader::End() {
  Owner().SetActive(false);
  Owner().Destroy();
}
