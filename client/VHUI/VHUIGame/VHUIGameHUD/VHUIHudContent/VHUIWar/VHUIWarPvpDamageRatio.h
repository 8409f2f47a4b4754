/*
 * Declares a panel that pairs a number with a slider, both filled by one private handler.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/ui/Widgets.h"

// How hard the player hits other players at present.
class VHUIWarPvpDamageRatio : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  // The slider only displays the ratio, so the player must not drag it.
  void OnCreated() override { _PvpRatioSlider->interactable = false; }
  void Init();
  void SetUI(bool on);

  engine::Ref<engine::Text> _PvpRatioLabel;
  engine::Ref<engine::Slider> _PvpRatioSlider;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void R_PVP_DAMAGE_RATIO_INFO();
};
