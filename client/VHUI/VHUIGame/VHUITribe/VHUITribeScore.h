#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "engine/ui/Graphics.h"

// One of the three places: who holds it, and what that gives to players of my level.
class VHUITribeScoreComponent : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetTribeRank(int rank, int tribe, int score, bool allsame);  // the tribe from 0

  engine::Ref<engine::Text> _RankTxt, _ScoreTxt;
  std::vector<engine::Ref<engine::Image>> _TribeIco;  // by tribe
  engine::Ref<engine::Text> _Buff1_Label, _Buff2_Label, _Buff3_Label, _Buff4_Label, _BuffNone_Label;
};

// The tribes by their points.
class VHUITribeScore : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_TribeScoreComponent)); }
  void ActivateUI();

  std::vector<engine::Ref<VHUITribeScoreComponent>> _TribeScoreComponent;  // from the first place

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;
};
