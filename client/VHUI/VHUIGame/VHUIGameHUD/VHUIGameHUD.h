#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfoPanel.h"

// What lies over the world while playing. The layout places the panels; those that it lacks are
// passed over.
class VHUIGameHUD : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);

  void Initialize() override;
  void PrepareGame() override;
  void OnStartGame() override;
  void PostStartGame() override;
  void UpdateEx() override;

  engine::Ref<VHUIMyCharInfoPanel> MyCharInfoPanel;
  engine::Ref<VHUITargetInfoPanel> TargetInfoPanel;
  engine::Ref<VHUIHotKeyPanel> HotKeyPanel;
  engine::Ref<VHUISkillPanel> SkillPanel;
};
