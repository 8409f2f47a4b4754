#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/scene/GameObject.h"

// Lets the game hunt for the player, and glows meanwhile.
class VHUIAutoHuntButton : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;

  engine::Ref<engine::GameObject> AutoBtnFx;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void AUTO_HUNT_MODE_CHANGED(bool isOn) { AutoBtnFx->SetActive(isOn); }
};
