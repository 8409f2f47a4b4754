#pragma once

#include <functional>

#include "engine/ui/Graphics.h"

// The time that is left in a war. Its owner shows each second anew, and ends it.
class VHUIWarGauge : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void Show(std::string_view msg, int remainTime, int durationTime,
            const std::function<void()>& onFinish);
  void OccupyAvaterSetUp(std::string_view msg) { MsgLabel->Set(msg); }
  void QuickDestory() { Owner().Destroy(); }

  engine::Ref<engine::Image> ProgressBar;
  engine::Ref<engine::Text> MsgLabel, TimerLbl;
};
