/*
 * Counts down the way home and destroys its own object at the end. Show sets the end time, and
 * OnUpdate then redraws the rest until the time is up or the player's action is no longer RETURN.
 */
#include "client/VHUI/VHUIGame/VHUIGauge/VHUIHomeGauge.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "engine/base/Format.h"

COMPONENT(VHUIHomeGauge);

void VHUIHomeGauge::Fields(engine::FieldVisitor& f) {
  f(FIELD(ProgressBar));
  f(FIELD(TitleLbl));
  f(FIELD(TimerLbl));
  f(FIELD(Blocker));
  f(FIELD(GaugeRect));
}

void VHUIHomeGauge::OnCreated() {
  Blocker->onClick = [] { VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(12270_str)); };
}

void VHUIHomeGauge::Show(std::string_view title, float duration, float yOffset) {
  Owner().SetActive(true);
  // The offset is added to the present position, so a second Show on the same gauge would move it
  // further.
  GaugeRect->Rect().position.y += yOffset;
  TitleLbl->Set(title);
  _Duration = duration;
  _End = engine::TheClock().Time() + duration;
  ShowRest();
}

void VHUIHomeGauge::OnUpdate() {
  const VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  // Leaves at once, so a gauge that is being destroyed is not drawn again. Without a player only
  // the clock ends it.
  if (me && me->AvatarInfo.mG_ACTION_INFO.mIndex != VHPCA::RETURN) return Owner().Destroy();
  ShowRest();
  if (engine::TheClock().Time() >= _End) Owner().Destroy();
}

void VHUIHomeGauge::ShowRest() {
  const float rest = std::max(static_cast<float>(_End - engine::TheClock().Time()), 0.f);
  // With 2.5 of 10 seconds left the bar stands at 0.25 and the label at 3, as lround rounds halves
  // up here. A duration of 0 gives an empty bar instead of a division by zero.
  ProgressBar->fill = _Duration > 0 ? rest / _Duration : 0;
  const int seconds = static_cast<int>(std::lround(rest));
  // The text is made only when the whole second changes. The initial -1 lets the first call
  // through.
  if (seconds == std::exchange(_ShownSeconds, seconds)) return;
  TimerLbl->Set(engine::Format("{0:N0}{1}", seconds, VHStringTable::Get(10260_str)));
}
