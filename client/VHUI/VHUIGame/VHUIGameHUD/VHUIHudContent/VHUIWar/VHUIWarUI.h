#pragma once

#include <string_view>

#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarLiveRank.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarScorePanel.h"

class VHUIWarGauge;

// What the panels of all wars share: the time that is left, who holds the objective, the scores,
// and the page that tells who won. A layout may lack any of it. The panel lives as long as the
// player is in the war's zone.
class VHUIWarUI : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void SetRemainTime(int seconds);  // 0: no time is running
  void SetGauge(std::string_view message, int start, int duration);
  void SetGaugeLabel(std::string_view message);
  void OccupationFail();  // nobody holds it any more
  void CloseGauge();
  void OffScoreBoard(bool on);

  engine::Ref<engine::GameObject> _RemainTimeRoot, _RemainTimeIcon;
  engine::Ref<engine::Text> _RemainTimeLabel;
  engine::Ref<engine::GameObject> _ResultPage, _WinImage, _FailImage;
  std::vector<engine::Ref<engine::GameObject>> _TribeBG;
  engine::Ref<VHUIWarLiveRank> _LiveRankPanel;
  engine::Ref<VHUIWarScorePanel> _ScorePanel;

 protected:
  void RegisterMsgListeners(VHMsnLRT) override {}
  void HearRanks(VHMsnLRT val, VHRefMessenger1<VHRankRows>::Event ranks);
  void ShowResult(bool isWon);  // for three seconds
  virtual void SetOffResultImage();
  bool TakeResult() { return !std::exchange(_IsGetResult, true); }  // once

 private:
  engine::Ref<VHUIWarGauge> _WarGauge;
  bool _IsGetResult = false;
};
