/*
 * Draws the time left in a war from the values its owner passes in. It keeps no clock, so the
 * display stands still between calls to Show.
 */
#include "client/VHUI/VHUIGame/VHUIGauge/VHUIWarGauge.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIWarGauge);

void VHUIWarGauge::Fields(engine::FieldVisitor& f) {
  f(FIELD(ProgressBar));
  f(FIELD(MsgLabel));
  f(FIELD(TimerLbl));
}

void VHUIWarGauge::Show(std::string_view msg, int remainTime, int durationTime,
                        const std::function<void()>& onFinish) {
  Owner().SetActive(true);
  remainTime = std::max(remainTime, 0);
  // In a tribe war the label names who holds the objective.
  if (!VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType())) MsgLabel->Set(msg);
  const float part =
      durationTime > 0 ? static_cast<float>(remainTime) / static_cast<float>(durationTime) : 0;
  // 30 of 120 seconds fill a quarter. A rest longer than the duration is held at a full bar.
  ProgressBar->fill = std::clamp(part, 0.f, 1.f);
  TimerLbl->Set(engine::Format("{0}{1}", remainTime, VHStringTable::Get(10260_str)));
  // Comes last, as the owner may end the gauge in it. Each call without time left runs it again,
  // so the owner has to stop calling or allow for repeats.
  if (remainTime == 0 && onFinish) onFinish();
}
