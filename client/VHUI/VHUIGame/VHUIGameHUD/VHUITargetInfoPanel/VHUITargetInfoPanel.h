#pragma once

#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHUDPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUITargetInfoPanel/VHUITargetInfo.h"

// What the player has chosen as a target: one of four widgets, or nothing.
class VHUITargetInfoPanel : public VHUIHUDPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override { Clear(); }
  void ResetTargetInfo();   // another target, or none
  void UpdateTargetInfo();  // in each frame

  engine::Ref<VHUITargetInfo_Monster> Monster;
  engine::Ref<VHUITargetInfo_Boss> Boss;
  engine::Ref<VHUITargetInfo_NPC> NPC;
  engine::Ref<VHUITargetInfo_Player> Player;

 private:
  void Clear();
  void Show(VHUITargetInfo& widget);

  engine::Ref<VHUITargetInfo> _CurTargetInfoUI;
};
