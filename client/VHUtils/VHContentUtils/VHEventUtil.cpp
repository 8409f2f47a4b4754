/*
 * Looks up events and feature periods in their tables and turns the dates into times or text.
 * CheckIsEventDay relies on GetCurEventTime to bring both dates from server to local time, so that
 * they can be compared with the local clock.
 */
#include "client/VHUtils/VHContentUtils/VHEventUtil.h"

#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHTimeUtil.h"
#include "engine/base/Format.h"

int VHEventUtil::GET_EVENT_ENDDATE(int itemIndex) {
  const auto* event = FirstRow(VHEventDataTable::EventDataTable, [&](const VH_EVENT_DATA& row) {
    return row.mEventItemIndex == itemIndex;
  });
  return event ? event->mEndDate : -1;
}

engine::DateTime VHEventUtil::GetCurEventTime(int time) {
  return VHTimeUtil::ServerToLocalDateTime(VHTimeUtil::GetDateTimeForCSV(time));
}

bool VHEventUtil::CheckIsEventDay(const VH_EVENT_DATA* eventData) {
  using std::chrono::seconds;
  if (!eventData) return false;
  const engine::DateTime now = engine::DateTime::Now();
  // Both comparisons are strict: at the very moment of the start or the end the event isn't on.
  return (now - GetCurEventTime(eventData->mStartDate)) / seconds(1) > 0 &&
         (GetCurEventTime(eventData->mEndDate) - now) / seconds(1) > 0;
}

const VH_EVENT_DATE_DATA* VHEventUtil::FIND_PERIOD(E_FEATURE feature, int condition) {
  return FirstRow(VHEventDateDataTable::EventDateDataTable, [&](const VH_EVENT_DATE_DATA& row) {
    return row.mEventType == feature && (condition == 0 || row.mEventCondition == condition);
  });
}

std::string VHEventUtil::GetPeriodText(const VH_EVENT_DATE_DATA& period) {
  const auto text = [](int date) {
    // The digits are cut out by division: 20240315 gives 24, 3 and 15, shown as 24.03.15.
    return engine::Format("{0:00}.{1:00}.{2:00}", date / 10'000 % 100, date / 100 % 100,
                          date % 100);
  };
  return engine::Format("<color=#F1D470>({0} ~ {1})</color>", text(period.mStartDate),
                        text(period.mEndDate));
}
