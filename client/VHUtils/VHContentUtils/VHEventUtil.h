#pragma once

#include "engine/base/DateTime.h"

struct VH_EVENT_DATA;

// Dates of exchange events are yyyymmdd in server time; an event ends as its last date begins.
struct VHEventUtil {
  static int GET_EVENT_ENDDATE(int itemIndex);        // of the event that uses this item, or -1
  static engine::DateTime GetCurEventTime(int time);  // in local time
  static bool CheckIsEventDay(const VH_EVENT_DATA* eventData);
};
