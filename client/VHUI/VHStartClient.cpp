/*
 * Wires the client together by filling function hooks, then loads the first scene. Lower rooms
 * call these hooks instead of including the upper ones, so the dependencies point one way. The
 * hooks are set before the app is created or a scene is loaded, since either may call them.
 */
#include "client/VHUI/VHStartClient.h"

#include "client/VHApp/VHApp.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/VHZoneTeleportDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIChat/VHUIChatPopup.h"
#include "client/VHUI/VHUIPatch/VHUIPatch.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

namespace {

// What lower rooms show goes to the scene UI of the moment, if there is one.
void ConnectSceneUI() {
  // The scene UI is looked up on each call, so the hook stays usable when scenes change, and does
  // nothing between them.
  VH_NETWORK_OBJECT::ActivateNetProcessPanel = [](bool show) {
    if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateNetProcessPanel(show);
  };
  TheRulesScene.ShowCommonMsg = [](const std::string& msg) {
    if (VHUIScene* scene = VHUIScene::Current()) scene->ShowCommonMsg(msg);
  };
  TheRulesScene.ShowErrorMsg = [](const std::string& msg) {
    if (VHUIScene* scene = VHUIScene::Current()) scene->ShowErrorMsg(msg);
  };
}

}  // namespace

void VHStartClient(engine::Engine& engine, std::string_view firstScene) {
  VHAssetServer::Initialize(engine);
  VHUpperRooms::CreateNetwork = VH_NETWORK_OBJECT::ExplicitInit;
  VHUpperRooms::CloseNetwork = [] {
    // Closing must not touch an instance that doesn't exist.
    if (VH_NETWORK_OBJECT::IsValid()) VH_NETWORK_OBJECT::Instance().Close();
  };
  VHUpperRooms::InitGlobalData = VH_GLOBAL_DATA::Initialize;
  VH_GLOBAL_DATA::EmptyChatLists = VHUIChatPopup::InitAllChatList;
  // These lambdas read the global data when called, so they give the value of that moment and not
  // the one at startup.
  VHUpperRooms::CurAvatarName = [] { return VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName; };
  VHUpperRooms::SelectedServerNumber = [] { return VH_GLOBAL_DATA::SelectedServerNumber; };
  VHZoneTeleportDataTable::CurZoneNumber = [] { return VH_GLOBAL_DATA::CUR_ZONE_NUMBER; };
  VHUpperRooms::CreateSounds = VHSoundManager::ExplicitInit;
  VHUpperRooms::ClearAssets = VHAssetServer::Clear;
  ConnectSceneUI();
  if (firstScene != VHSceneName::START) VHApp::ExplicitInit();  // the start would have done it
  VHUIPatch::NextScene = VHSceneName::LOGIN;
  // A tool is reached through the patch scene: for SIMULATIONS, NextScene becomes SIMULATIONS and
  // firstScene becomes PATCH. This stands after the START check, which needs the scene that was
  // asked for.
  for (const auto tool : {VHSceneName::SIMULATIONS, VHSceneName::SIMULATIONS_TATONG}) {
    if (firstScene != tool) continue;
    VHUIPatch::NextScene = tool;
    firstScene = VHSceneName::PATCH;
  }
  engine.LoadScene(firstScene, engine::LoadMode::Single);
}
