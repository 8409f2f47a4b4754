/*
 * Holds the in-game screen together: it creates the HUD, passes the game's news on to its panels,
 * and opens gauges, the menu bar, the auction panel and the power-saving view. Initialize has to
 * succeed before OnStartGame and PostStartGame, which use the HUD without testing it. Callbacks
 * that other classes keep in static members are set while the scene lives and cleared in
 * OnDestroyed. Calls between two players go to Handshakes, which registers its own listeners
 * through this class.
 */
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/E_EXTRA_SOUND_TYPE.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIFieldAuction.h"
#include "client/VHUI/VHUIGame/VHUIGauge/VHUIHomeGauge.h"
#include "client/VHUtils/VHRes.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/services/Preferences.h"

COMPONENT(VHUIGame);

namespace {

constexpr int GAME_HUD = 1000, TOP_MENU_BAR = 1001, POWER_SAVE_PANEL = 1999,
              FIELD_AUCTION_PANEL = 2000;  // UI assets

// Logs a failure under the caller's name and returns null, so each caller need only decide how to
// go on.
engine::GameObject* Create(int assetID, const char* what) {
  engine::GameObject* object = VHAssetServer::CreateUIObj(assetID);
  if (!object)
    engine::LogError(engine::Format("VHUIGame.{0}> Failed to CreateUIObj({1})!!", what, assetID));
  return object;
}

template <class Gauge>
Gauge* CreateGauge(std::string_view path, engine::GameObject* parent) {
  auto* gauge = VHAssetServer::CreateUIObjFromResource<Gauge>(path, parent);
  if (!gauge)
    engine::LogError(engine::Format(
        "VHUIScene.ShowCommonGauge> Failed to CreateUIObjFromResource({0})!!", path));
  return gauge;
}

}  // namespace

void VHUIGame::Fields(engine::FieldVisitor& f) {
  f(FIELD(JoyPad));
  f(FIELD(PowerSaveParent));
  f(FIELD(FieldAuctionParent));
}

void VHUIGame::OnCreated() {
  VHUIScene::OnCreated();
  // Set under both the concrete type and the interface, and cleared again in OnDestroyed; users of
  // either must expect null outside that span.
  Instance = this;
  IVHGameUI::Instance = this;
  // Static, and its callbacks hold this scene's pointer, so OnDestroyed has to empty it or they
  // would outlive the scene.
  auto& social = VHUITargetInfo_Player::Social;
  social.Trade = [this] { Handshakes.OnTradeBtnClick(); };
  social.RequestFriend = [this] { Handshakes.OnRequestFriendClick(); };
  social.Whisper = [this](const auto& name) { HUD->ChatPopup->OpenForWhisper(name); };
  social.RequestPvp = [this] { Handshakes.OnRequestPvpClick(); };
}

void VHUIGame::OnDestroyed() {
  VHUIScene::OnDestroyed();
  // The visible layers are a setting shared by the canvases and not part of this scene, so they
  // would stay reduced for the next one.
  engine::Canvas::SetVisibleLayers(~0u);  // also if it saved power to the end
  VHUIAppQuitBox::GotoCharSelectScene = nullptr;
  VHUITargetInfo_Player::Social = {};
  Instance = nullptr;
  IVHGameUI::Instance = nullptr;
}

void VHUIGame::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int>::RegisterListener(val, VHMsgID::R_USE_STAT_POTION_RESULT,
                                          {this, &VHUIGame::R_USE_STAT_POTION_RESULT});
  // These two listen for themselves but take the same val, so they are added and removed along
  // with this scene's own listener.
  WorldNotices.RegisterMsgListeners(val);
  Handshakes.RegisterMsgListeners(val);
}

// ---- The steps of the start

bool VHUIGame::Initialize() {
  // Without a HUD the start fails here, before anything is attached, and the caller learns of it
  // by false.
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
  // Set only once the game starts. The game is looked up when the callback runs and not captured,
  // so it does nothing if the game has gone by then.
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

// Does nothing while there is no HUD or the HUD lacks the panel; UpdateTargetInfo and
// UpdateBuffIcon keep to the same rule.
void VHUIGame::ResetTargetInfo() {
  if (HUD && HUD->TargetInfoPanel) HUD->TargetInfoPanel->ResetTargetInfo();
}

void VHUIGame::UpdateTargetInfo() {
  if (HUD && HUD->TargetInfoPanel) HUD->TargetInfoPanel->UpdateTargetInfo();
}

void VHUIGame::UpdateBuffIcon(int index, int time) {
  if (HUD && HUD->MyCharInfoPanel) HUD->MyCharInfoPanel->UpdateBuffIcon(index, time);
}

void VHUIGame::OpenZoneInfoDlg() {
  if (HUD) HUD->OpenZoneInfoDlg();
}

// ---- What other screens ask for

void VHUIGame::OpenTopMenuBar(VHUIDlgBox& dlgBox, std::string_view title,
                              VHUITopMenuBar::E_BAR_TYPE barType, engine::GameObject* parent) {
  engine::GameObject* bar = Create(TOP_MENU_BAR, "CreateTopMenuBar");
  if (!bar) return;
  // Without a parent of its own the bar hangs on the dialog's object, and so shares its life.
  bar->SetParent(parent ? parent : &dlgBox.Owner());
  bar->SetAsLastSibling();  // over the dialog's content
  bar->GetComponent<VHUITopMenuBar>()->Open(dlgBox, title, barType);
}

VHUIWarGauge* VHUIGame::ShowWarGauge(std::string_view msg, int remainTime, int durationTime,
                                     const std::function<void()>& onFinish) {
  // Needs the HUD, as the gauge hangs on it. The result is null when the gauge could not be made,
  // and then onFinish is not handed on to anything.
  auto* gauge = CreateGauge<VHUIWarGauge>(VHRes::WAR_GAUGE_RES_PATH, HUD->WarUIParent.Get());
  if (gauge) gauge->Show(msg, remainTime, durationTime, onFinish);
  return gauge;
}

void VHUIGame::ShowHomeGauge(const std::string& title, float duration, float offsetY) {
  auto* gauge = CreateGauge<VHUIHomeGauge>(VHRes::HOME_GAUGE_RES_PATH, ContentsParent.Get());
  if (gauge) gauge->Show(title, duration, offsetY);
}

bool VHUIGame::OpenFieldAuctionPanel() {
  // The new panel is made before the earlier one is destroyed, so a failure returns false and
  // leaves the earlier one in place.
  engine::GameObject* panel = Create(FIELD_AUCTION_PANEL, "OpenFieldAuctionPanel");
  if (!panel) return false;
  if (_FieldAuctionPanel) _FieldAuctionPanel->Destroy();  // of an earlier auction
  _FieldAuctionPanel = panel;
  FieldAuctionParent->SetAsLastSibling();  // over the HUD, below dialogs
  panel->SetParent(FieldAuctionParent.Get());
  panel->GetComponent<VHUIFieldAuction>()->OnOpen();
  return true;
}

// ---- Power saving: a layer of its own is all that is drawn

bool VHUIGame::EnterPowerSaveMode() {
  // The panel is made before any layer changes, so after a failure the screen is drawn as before.
  engine::GameObject* panel = Create(POWER_SAVE_PANEL, "OpenPowerSavePanel");
  if (!panel) {
    engine::LogError("VHUIGame.EnterPowerSaveMode> Failed to OpenPowerSavePanel()!!");
    return false;
  }
  _PowerSavePanel = panel;
  panel->SetParent(PowerSaveParent.Get());
  // The scene has to move to the power-saving layer before the others are hidden, or it would be
  // hidden with them.
  Owner().SetLayer(VHLayer::UI_PS);
  engine::Canvas::SetVisibleLayers(VHLayer::Mask(VHLayer::UI_PS));
  return true;
}

// Undoes both layer changes before removing the panel. With no panel it merely sets the normal
// state again, so an extra call does no harm.
void VHUIGame::ExitPowerSaveMode() {
  Owner().SetLayer(VHLayer::UI);
  engine::Canvas::SetVisibleLayers(~0u);
  if (_PowerSavePanel) _PowerSavePanel->Destroy();
}

// ---- Pills

void VHUIGame::R_USE_STAT_POTION_RESULT(int tSort, int tResult) {
  using enum VHEnum::E_EXTRA_SOUND_TYPE;
  // The remainder picks one of three sounds, so sorts 1 and 4 share the first, 2 and 5 the second,
  // and 3 and 6, with remainder 0, the third.
  const int kind = tSort % 3;
  const auto sound = kind == 1   ? EAT_STAT_POTION_1
                     : kind == 2 ? EAT_STAT_POTION_2
                                 : EAT_STAT_POTION_3;
  VHSoundManager::PLAY_EXTRA_SOUND(static_cast<int>(sound));
  // Only result 1 gets the first text; any other value gets the second.
  ShowCommonMsg(VHStringTable::Get(tResult == 1 ? 91002_str : 91003_str));
}
