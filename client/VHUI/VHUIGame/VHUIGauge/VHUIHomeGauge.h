#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"

// Runs while the player is on the way home, and goes with it.
class VHUIHomeGauge : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void Show(std::string_view title, float duration, float yOffset);

  engine::Ref<engine::Image> ProgressBar;
  engine::Ref<engine::Text> TitleLbl, TimerLbl;
  engine::Ref<VHUIButton> Blocker;
  engine::Ref<engine::GameObject> GaugeRect;

 private:
  void ShowRest();

  float _Duration = 0;
  double _End = 0;
  int _ShownSeconds = -1;
};
