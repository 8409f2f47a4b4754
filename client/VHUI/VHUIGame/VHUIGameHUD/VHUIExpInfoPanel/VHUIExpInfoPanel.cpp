/*
 * Shows the experience as a share of what the level needs, and the battery's charge with a colour.
 * Both paths compare the new reading with the last one shown and leave the widgets alone when
 * nothing relevant has changed. Experience is checked on each UpdateEx, the battery by a named
 * timed call that PrepareGame sets up.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIExpInfoPanel/VHUIExpInfoPanel.h"

#include <algorithm>
#include <cmath>

#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/base/Format.h"
#include "engine/services/Services.h"

using engine::Color;

COMPONENT(VHUIExpInfoPanel);

void VHUIExpInfoPanel::Fields(engine::FieldVisitor& f) {
  f(FIELD(ExpLbl));
  f(FIELD(ExpBar));
  f(FIELD(BetteryLbl));
  f(FIELD(BetteryImg));
}

void VHUIExpInfoPanel::Initialize() {
  // Forgets what was shown, so the next UpdateInfo sees a level that differs from -1 and draws
  // even if the avatar is unchanged.
  _PrevLevel = _MaxExp = -1;
  _PrevExp = _PrevBetteryLevel = -1;
}

void VHUIExpInfoPanel::PrepareGame() {
  UpdateInfo();
  CheckDeviceStatus();
  // The call is known by its name; dropping the earlier one keeps a second PrepareGame from
  // leaving two of them.
  CancelCall("battery");
  CallLater(
      "battery", 1, [this] { CheckDeviceStatus(); }, 10);
}

void VHUIExpInfoPanel::UpdateInfo() {
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::CUR_AVATAR();
  const auto exp = static_cast<float>(avatar.mExperience);
  if (avatar.mLevel == _PrevLevel && exp == _PrevExp) return;
  const VH_LEVEL_DATA* row = nullptr;
  // A level without a row gives 0, which ShowExp takes as an empty bar instead of dividing by it.
  _MaxExp = VHLevelDataTable::TRY_GET_LEVEL_DATA(avatar.mLevel, row) ? row->mRangeInfo[0] : 0;
  _PrevLevel = avatar.mLevel;
  _PrevExp = exp;
  ShowExp();
}

void VHUIExpInfoPanel::ShowExp() {
  const float ratio = _MaxExp > 0 ? _PrevExp / static_cast<float>(_MaxExp) : 0;
  ExpBar->fill = std::clamp(ratio, 0.f, 1.f);
  // With 50 of 200 the ratio is 0.25: the bar is a quarter full and the text is 25.00%. At or past
  // the maximum the bar is full but the text stops at 99.99%.
  ExpLbl->Set(ratio >= 1 ? "99.99%" : engine::Format("{0:F2}%", ratio * 100));
}

void VHUIExpInfoPanel::CheckDeviceStatus() {
  constexpr Color kLow{0.92f, 0.2f, 0.14f, 1}, kMiddle{1, 0.99f, 0.33f, 1}, kHigh{0, 1, 0.18f, 1};
  const float level = engine::TheServices().device->Battery();
  // Changes of up to one point since the last drawn value are ignored. The stored level moves only
  // when something is drawn, so slow drain adds up until it passes the limit.
  if (std::abs(level - _PrevBetteryLevel) <= 0.01f) return;
  _PrevBetteryLevel = level;
  BetteryLbl->Set(engine::Format("{0}%", static_cast<int>(std::floor(level * 100))));
  BetteryImg->fill = std::clamp(level, 0.f, 1.f);
  // A level of 0.5 shows 50% in the middle colour; exactly 0.4 is already middle and exactly 0.8
  // is high.
  BetteryImg->color = level < 0.4f ? kLow : level < 0.8f ? kMiddle : kHigh;
}
