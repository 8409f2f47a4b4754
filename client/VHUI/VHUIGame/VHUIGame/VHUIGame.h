#pragma once

#include "client/VHGame/IVHGameUI.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIBattleFx/VHUIBattleFx.h"

// The user interface of the game scene.
class VHUIGame : public VHUIScene, public IVHGameUI {
 public:
  void OnCreated() override;
  void OnDestroyed() override;

  static inline engine::Ref<VHUIGame> Instance;

  bool Initialize() override { return true; }
  void PrepareGame() override {}
  void OnStartGame() override;
  void PostStartGame() override {}
  void UpdateEx() override {}

  bool CheckNetwork() override;
  void ActivateTouchBlockObj(bool val) override { VHUIScene::ActivateTouchBlockObj(val); }
  void ActivateNetProcessPanel(bool val) override { VHUIScene::ActivateNetProcessPanel(val); }
  void OpenCriticalErrorMsgBox(int strID) override;
  using VHUIScene::OpenCriticalErrorMsgBox;
  VHUIScene& Scene() override { return *this; }
  void ShowBattleFx(BattleFx kind, float val, engine::Vec3 pos) override {
    VHUIBattleFx::Show(kind, val, pos);
  }
};
