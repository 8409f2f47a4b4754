/*
 * Writes one number per tribe into three text lines, either as seconds left or as points. Both
 * kinds go through SetLine and share the same labels, so the last write wins. The Init methods
 * also open the panel, while the single setters leave its visibility alone.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarScorePanel.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/base/Format.h"

COMPONENT(VHUIWarScorePanel);

static constexpr int kPoints = 92075_str;

void VHUIWarScorePanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(_JeongPaRemainTime));
  f(FIELD(_SaPaRemainTime));
  f(FIELD(_MaGyoaRemainTime));
}

void VHUIWarScorePanel::InitTime(int jeongPa, int saPa, int maGyo) {
  SetRemainTime(jeongPa, 1);
  SetRemainTime(saPa, 2);
  SetRemainTime(maGyo, 3);
  Open();
}

void VHUIWarScorePanel::InitScore(int jeongPa, int saPa, int maGyo) {
  SetScore(jeongPa, 1);
  SetScore(saPa, 2);
  SetScore(maGyo, 3);
  Open();
}

void VHUIWarScorePanel::SetRemainTime(int value, int tribe) {
  // Callers pass needed time minus held time, which can fall below zero: 300 - 310 is shown as 0.
  SetLine(VHStrID::SECONDS, std::max(value, 0), tribe);
}

void VHUIWarScorePanel::SetScore(int value, int tribe) {
  SetLine(kPoints, value, tribe);
}

void VHUIWarScorePanel::SetLine(int format, int value, int tribe) {
  const engine::Ref<engine::Text> lines[] = {_JeongPaRemainTime, _SaPaRemainTime,
                                             _MaGyoaRemainTime};
  if (tribe >= 1 && tribe <= 3)
    lines[tribe - 1]->Set(engine::Format(VHStringTable::Get(format), value));
}
