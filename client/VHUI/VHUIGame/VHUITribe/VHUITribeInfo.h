/*
 * Lays out the page about the player's tribe and the small label for one sub-master that it
 * repeats. The text fields are bound through Fields, which must have happened before ActivateUI,
 * as that writes through them.
 */
#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/ui/Graphics.h"

class VHUITribeSubMasterLabel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetSubMasterLabel(int slot, const std::string& name);
  engine::Ref<engine::Text> _SlotNumber, _NameLabel;
};

// How the player's tribe stands: the stones, the next wars, and who leads it.
class VHUITribeInfo : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnAppPaused(bool paused) override;
  void ActivateUI();

  using Label = engine::Ref<engine::Text>;
  Label _OccupyStone1_TribeLabel, _OccupyStone2_TribeLabel, _OccupyStone3_TribeLabel,
      _OccupyStone4_TribeLabel;
  Label _TimeProgress_RegularDescLabel, _TimeProgress_TotalDescLabel;
  Label _TimeProgress_YongPokJinDescLabel, _YongPokJin_OccupyTribeLabel;
  Label _MasterVoteDescLabel, _MasterTribeDescLabel;
  // In the order of the record; labels beyond its length are left as they are.
  std::vector<engine::Ref<VHUITribeSubMasterLabel>> _SubMaterLabel;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void SetOccupyStone();
  void SetLabelTimeTribeLevelBattle();
  void RefreshYongPokJin();
  void R_TRIBE_INFO();  // the offices
};
