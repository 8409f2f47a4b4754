#include "client/VHUtils/VHContentUtils/VHEventUtil.h"

#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHTimeUtil.h"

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
  return (now - GetCurEventTime(eventData->mStartDate)) / seconds(1) > 0 &&
         (GetCurEventTime(eventData->mEndDate) - now) / seconds(1) > 0;
}
