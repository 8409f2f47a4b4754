/*
 * Declares the game scene's interface as one object with two sides: a VHUIScene, and the IVHGameUI
 * through which the game drives it. Short overrides pass the call straight on to the HUD, the
 * joypad, the battle effects or the base scene, so the object itself does little of the work.
 * PrepareGame, UpdateEx and ProcessTouches use HUD and JoyPad without a null test, so both must be
 * set before the game calls them. Code elsewhere gets in through the static Instance, and world
 * reports are left to WorldNotices.
 */
#pragma once

#include "client/VHGame/IVHGameUI.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIBattleFx/VHUIBattleFx.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHHandshakes.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUITopMenuBar/VHUITopMenuBar.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHWorldNotices.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIGameHUD.h"
#include "client/VHUI/VHUIGame/VHUIGauge/VHUIWarGauge.h"
#include "client/VHUI/VHUIGame/VHUIJoyPad/VHUIJoyPad.h"

// The user interface of the game scene: the HUD, and what lies over the whole game.
class VHUIGame : public VHUIScene, public IVHGameUI {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDestroyed() override;

  // Can be null, so a caller that may run outside the game scene tests it first, as DungeonPanel()
  // in VHWorldNotices.cpp does.
  static inline engine::Ref<VHUIGame> Instance;

  bool Initialize() override;
  void PrepareGame() override { HUD->PrepareGame(); }
  void OnStartGame() override;
  void PostStartGame() override;
  void UpdateEx() override { HUD->UpdateEx(); }
  void ProcessTouches() override { JoyPad->Process(Touch); }

  bool CheckNetwork() override;
  // The base must be named here: an unqualified call would pick this override again and recurse
  // without end.
  void ActivateTouchBlockObj(bool val) override { VHUIScene::ActivateTouchBlockObj(val); }
  void ActivateNetProcessPanel(bool val) override { VHUIScene::ActivateNetProcessPanel(val); }
  // This declaration hides the scene's own overloads of the same name; the using line after it
  // makes them callable on a VHUIGame again.
  void OpenCriticalErrorMsgBox(int strID) override;
  using VHUIScene::OpenCriticalErrorMsgBox;
  VHUIScene& Scene() override { return *this; }
  void ShowBattleFx(BattleFx kind, float val, engine::Vec3 pos) override {
    VHUIBattleFx::Show(kind, val, pos);
  }
  void ResetTargetInfo() override;
  void UpdateTargetInfo() override;
  void UpdateBuffIcon(int index, int time) override;
  void OpenZoneInfoDlg() override;
  void OpenQuestDialogBox(int npcIndex) override { HUD->OpenQuestDialogBox(npcIndex); }

  // ---- What other screens ask for. Null where it can't be made.
  void OpenTopMenuBar(VHUIDlgBox& dlgBox, std::string_view title,
                      VHUITopMenuBar::E_BAR_TYPE barType, engine::GameObject* parent = nullptr);
  VHUIWarGauge* ShowWarGauge(std::string_view msg, int remainTime, int durationTime,
                             const std::function<void()>& onFinish);
  void ShowHomeGauge(const std::string& title, float duration, float offsetY) override;

  bool OpenFieldAuctionPanel() override;
  bool EnterPowerSaveMode() override;
  void ExitPowerSaveMode() override;

  engine::Ref<VHUIGameHUD> HUD;
  engine::Ref<VHUIJoyPad> JoyPad;
  engine::Ref<engine::GameObject> PowerSaveParent, FieldAuctionParent;
  VHWorldNotices WorldNotices;
  VHHandshakes Handshakes;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_USE_STAT_POTION_RESULT(int tSort, int tResult);
  void OpenFirstTutorial();
  engine::Ref<engine::GameObject> _PowerSavePanel, _FieldAuctionPanel;
};
