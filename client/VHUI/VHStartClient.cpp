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

// A dialog whose layout can't be read gets a plain one for its class.
void VHNameScreens() {
  using enum VHEnum::E_DLG_ID;
  VHAssetServer::UIClasses = {
      {static_cast<int>(AUCTION), "VHUIAuctionDlg"},
      {static_cast<int>(BATTLE), "VHUIBattleDlg"},
      {static_cast<int>(BUFF), "VHUIBuffInfoDlg"},
      {static_cast<int>(CHARACTER), "VHUICharacterDlg"},
      {static_cast<int>(COMPOSE), "VHUIComposeDlg"},
      {static_cast<int>(EVENTRANK), "VHUIEventRankDlg"},
      {static_cast<int>(FORGE), "VHUIEquipGrowthDlg"},
      {static_cast<int>(GACHA), "VHUIGachaDlg"},
      {static_cast<int>(GUILD), "VHUIGuildDlg"},
      {static_cast<int>(GUILD_CREATE), "VHUICreateGuildDlg"},
      {static_cast<int>(HOT_KEY_REGISTER), "VHUIHotKeyRegisterDlg"},
      {static_cast<int>(INDICATOR), "VHUIIndicatorDlg"},
      {static_cast<int>(INVENTORY_STORAGE), "VHUIStorageDlg"},
      {static_cast<int>(PET), "VHUIAbsorbDlg"},
      {static_cast<int>(QIGONG), "VHUIQigongDlg"},
      {static_cast<int>(RANK), "VHUIRankDlg"},
      {static_cast<int>(RANK_OTHER_GUILD_INFO), "VHUIRankOtherGuildInfoDlg"},
      {static_cast<int>(REVIVE), "VHUIReviveDlg"},
      {static_cast<int>(SKILL), "VHUISkillDlg"},
      {static_cast<int>(STORE), "VHUIStoreDlg"},
      {static_cast<int>(SURPRISE_STORE), "VHUISurpriseStoreDlg"},
      {static_cast<int>(TRIBE_CHANGE), "VHUITribeChange"},
      {static_cast<int>(TRIBE_STORAGE), "VHUITribeStorageDlg"},
      {static_cast<int>(TRIBE_SUBMASTER_INFO), "VHUITribeSubMasterInfo"},
      {static_cast<int>(TRIBE_VOTE), "VHUITribeMasterVoteDlg"},
      {static_cast<int>(TUTORIAL), "VHUITutorial"},
      {static_cast<int>(ZONE_WARP), "VHUIZIWarpDlg"}};
}

namespace {

// What lower rooms show goes to the scene UI of the moment, if there is one.
void ConnectSceneUI() {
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
    if (VH_NETWORK_OBJECT::IsValid()) VH_NETWORK_OBJECT::Instance().Close();
  };
  VHUpperRooms::InitGlobalData = VH_GLOBAL_DATA::Initialize;
  VH_GLOBAL_DATA::EmptyChatLists = VHUIChatPopup::InitAllChatList;
  VHUpperRooms::CurAvatarName = [] { return VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName; };
  VHUpperRooms::SelectedServerNumber = [] { return VH_GLOBAL_DATA::SelectedServerNumber; };
  VHZoneTeleportDataTable::CurZoneNumber = [] { return VH_GLOBAL_DATA::CUR_ZONE_NUMBER; };
  VHUpperRooms::CreateSounds = VHSoundManager::ExplicitInit;
  VHUpperRooms::ClearAssets = VHAssetServer::Clear;
  VHNameScreens();
  ConnectSceneUI();
  if (firstScene != VHSceneName::START) VHApp::ExplicitInit();  // the start would have done it
  VHUIPatch::NextScene = VHSceneName::LOGIN;
  for (const auto tool : {VHSceneName::SIMULATIONS, VHSceneName::SIMULATIONS_TATONG}) {
    if (firstScene != tool) continue;
    VHUIPatch::NextScene = tool;
    firstScene = VHSceneName::PATCH;
  }
  engine.LoadScene(firstScene, engine::LoadMode::Single);
}
