/*
 * Runs the character scene. Start-up loads the backdrop with the cameras off, finds its map, ties
 * the map's views to the panels and opens the choice or the creation of a character. Each screen
 * is a pair of view and panel, switched together. To enter the game, StartGame asks for a zone,
 * and the reply stores that zone before the loading scene starts.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelect.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "client/VHUI/VHUICommon/VHResultMsg.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

COMPONENT(VHUICharSelect);

using State = VH_GLOBAL_DATA;

static constexpr int kUnknownZone = 12789_str;
static constexpr engine::Vec3 kNowhere{99999, 99999, 99999};

void VHUICharSelect::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CharSelectPanel));
  f(FIELD(_CharCreatePanel));
  f(FIELD(_MainCam));
  f(FIELD(_UICam));
}

void VHUICharSelect::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
  StartTask(Initialize());
}

void VHUICharSelect::OnDestroyed() {
  // Another scene object may have registered itself meanwhile; its entry must stay.
  if (Instance == this) Instance = nullptr;
  VHUIScene::OnDestroyed();
}

void VHUICharSelect::OnUpdate() {
  VHUIScene::OnUpdate();
  CheckNetwork();
}

engine::Task<> VHUICharSelect::Initialize() {
  ResetGameData();
  TurnOffCamera();
  // Padded to three digits: an index of 7 would give z007.
  const std::string backdrop = engine::Format("z{0:D3}", VHGameDef::CHAR_SELECT_SCENE_ZONE_INDEX);
  VHSceneLoader::LoadZoneScene(backdrop, VHSceneLoader::Mode::Additive);
  // The backdrop is made active and searched one frame after the load was asked for.
  co_await engine::NextFrame();

  VHSceneLoader::SetActiveScene(backdrop);
  _Map = engine::Engine::Get().FindComponent<VHUICharSelectMap>();
  TurnOnCamera();  // without a map too: the boxes must be seen
  // Without a map the task ends here: the panels get no views and neither screen is opened.
  if (!_Map) {
    engine::LogError("VHUICharSelect.Initialize> MapInfo not found!!");
    co_return;
  }
  VHUICharSelectPanel* panel = _CharSelectPanel.Get();
  // The view gets a function with which it can block the panel's input for the length of an
  // animation.
  _Map->CharSelectView->Initialize(
      [panel](float duration) { return panel->BlockWhileAnim(duration); });
  _Map->CharCreateView->Initialize();
  _CharSelectPanel->_CharSelectView = _Map->CharSelectView;
  _CharCreatePanel->_CharCreateView = _Map->CharCreateView;
  // With no avatar at all there is nothing to choose, so creation opens for the first slot.
  if (State::HasAnyAvatarInfo())
    ActivateCharSelectView();
  else
    ActivateCharCreateView(0);
}

void VHUICharSelect::ResetGameData() {
  State::InitInGameInfo();  // the way to a quest was the last character's
  VHApp::ResetTargetFrameRate();
}

void VHUICharSelect::TurnOnCamera() {
  _MainCam->Owner().SetLocalPosition({});
  _UICam->SetEnabled(true);
}

void VHUICharSelect::TurnOffCamera() {
  // The main camera is moved far off, not disabled; only the canvas is switched off.
  _MainCam->Owner().SetLocalPosition(kNowhere);
  _UICam->SetEnabled(false);
}

// ---- The two views

void VHUICharSelect::ActivateCharSelectView() {
  _Map->CharCreateView->Deactivate();
  _CharCreatePanel->Deactivate();
  // The view goes before its panel, because the panel's Activate already puts the selected
  // character into the view.
  _Map->CharSelectView->Activate();
  _CharSelectPanel->Activate();
}

void VHUICharSelect::ShowCreateView() {
  _Map->CharSelectView->Deactivate();
  _CharSelectPanel->Deactivate();
  _Map->CharCreateView->Activate();
}

void VHUICharSelect::ActivateCharCreateView(int charSlotIndex) {
  ShowCreateView();
  // This 0 is the first tribe; the change of looks below passes a tribe counted from 1.
  _CharCreatePanel->Activate(charSlotIndex, 0);
}

void VHUICharSelect::ActivateCharCreateView_ForReAvatar(int charSlotIndex) {
  ShowCreateView();
  _CharCreatePanel->ActivateForReAvatar(charSlotIndex, State::CUR_AVATAR().PureTribe());
}

// ---- On to the next scene

void VHUICharSelect::GotoServerSelectScene() {
  // From here on OnUpdate no longer checks the connection.
  _IsSceneLoading = true;
  VHSceneLoader::LoadScene(VHSceneName::SERVER_SELECT);
}

void VHUICharSelect::GotoLoadingScene() {
  _IsSceneLoading = true;
  VHSceneLoader::LoadScene(VHSceneName::LOADING);
}

void VHUICharSelect::StartGame(int charSlotIndex) {
  // Slots count from 0 here and from 1 in the request: slot 0 is sent as 1.
  CheckSent(T_ZONE_1(charSlotIndex + 1));
}

bool VHUICharSelect::T_ZONE_1(int slotNumber) {
  return VH_NETWORK_OBJECT::Instance().T_ZONE_1(slotNumber, 0);
}

void VHUICharSelect::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, std::string, int>::RegisterListener(val, VHMsgID::R_ZONE_1_OK,
                                                            {this, &VHUICharSelect::R_ZONE_1_OK});
}

void VHUICharSelect::R_ZONE_1_OK(int result, int zoneNumber, std::string zoneIP, int zonePort) {
  // On a refusal or an unknown zone nothing is stored and the player stays in this scene.
  if (result != 0) return VHResultMsg::Show(VHResultMsg::ZONE_1, result);
  const VH_ZONE_DATA* zone = nullptr;
  if (!VHZoneDataTable::TRY_GET_ZONE_DATA(zoneNumber, zone))
    return ShowErrorMsg(VHStringTable::Get(kUnknownZone));
  State::SetCurZoneInfo(zoneNumber, zoneIP, zonePort, *zone);
  State::StartPlaying();
  GotoLoadingScene();
}

// ---- The connection

bool VHUICharSelect::CheckSent(bool sent) {
  // Without a current scene there is nowhere to show the message, but the caller still gets the
  // result.
  if (!sent && Current()) Current()->ShowCommonMsg(VHStringTable::Get(VHStrID::FAIL_SEND_PACKET));
  return sent;
}

void VHUICharSelect::CheckNetwork() {
  if (!_IsSceneLoading) VHConnectionWatch::CheckNetwork();
}
