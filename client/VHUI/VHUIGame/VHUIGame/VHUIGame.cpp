#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"

COMPONENT(VHUIGame);

namespace {
constexpr int GAME_HUD = 1000;  // UI assets
}

void VHUIGame::Fields(engine::FieldVisitor& f) {
  f(FIELD(JoyPad));
}

void VHUIGame::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
  IVHGameUI::Instance = this;
}

void VHUIGame::OnDestroyed() {
  VHUIScene::OnDestroyed();
  VHUIAppQuitBox::GotoCharSelectScene = nullptr;
  Instance = nullptr;
  IVHGameUI::Instance = nullptr;
}

void VHUIGame::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_USE_STAT_POTION_RESULT,
                                          {this, &VHUIGame::R_USE_STAT_POTION_RESULT});
}

// ---- The steps of the start

bool VHUIGame::Initialize() {
  auto* hud = VHAssetServer::CreateUIObj<VHUIGameHUD>(GAME_HUD);
  if (!hud) {
    engine::LogError(engine::Format("VHUIGame.CreateHUD> Failed to CreateUIObj({0})!!", GAME_HUD));
    engine::LogError("VHUIGame.Initialize> Failed to CreateHUD()!!");
    return false;
  }
  hud->Owner().SetParent(ContentsParent.Get());
  HUD = hud;
  HUD->Initialize();
  return true;
}

void VHUIGame::OnStartGame() {
  VHUIAppQuitBox::GotoCharSelectScene = [] {
    if (VHGame::Instance) VHGame::Instance->ZoneMove.GotoCharSelectScene();
  };
  HUD->OnStartGame();
  if (HUD->SkillPanel) HUD->SkillPanel->Initialize();
}

void VHUIGame::PostStartGame() {
  HUD->PostStartGame();
  OpenFirstTutorial();
}

// Once on each device, even if the player quits in the middle of it.
void VHUIGame::OpenFirstTutorial() {
  engine::Preferences& kept = engine::ThePreferences();
  if (kept.GetInt(VHPPK::IS_TUTORIAL_PLAYED, 0) != 0) return;
  kept.SetInt(VHPPK::IS_TUTORIAL_PLAYED, 1);
  kept.Save();
  OpenDlgBox(VHEnum::E_DLG_ID::TUTORIAL);
}

// ---- What the game tells the player

bool VHUIGame::CheckNetwork() {
  // While the loading scene still covers the game, a message would go away with it.
  return Current() != this || VHConnectionWatch::CheckNetwork();
}

void VHUIGame::OpenCriticalErrorMsgBox(int strID) {
  OpenCriticalErrorMsgBox(VHStringTable::Get(strID));
}

void VHUIGame::ResetTargetInfo() {
  if (HUD && HUD->TargetInfoPanel) HUD->TargetInfoPanel->ResetTargetInfo();
}

void VHUIGame::UpdateTargetInfo() {
  if (HUD && HUD->TargetInfoPanel) HUD->TargetInfoPanel->UpdateTargetInfo();
}

void VHUIGame::UpdateBuffIcon(int index, int time) {
  if (HUD && HUD->MyCharInfoPanel) HUD->MyCharInfoPanel->UpdateBuffIcon(index, time);
}

void VHUIGame::R_USE_STAT_POTION_RESULT(int tSort, int tResult) {
  using enum VHEnum::E_EXTRA_SOUND_TYPE;
  const int kind = tSort % 3;
  const auto sound = kind == 1   ? EAT_STAT_POTION_1
                     : kind == 2 ? EAT_STAT_POTION_2
                                 : EAT_STAT_POTION_3;
  VHSoundManager::PLAY_EXTRA_SOUND(static_cast<int>(sound));
  ShowCommonMsg(VHStringTable::Get(tResult == 1 ? 91002_str : 91003_str));
}
