#pragma once

#include <string>

#include "engine/base/DateTime.h"

struct VH_EVENT_DATA;
struct VH_EVENT_DATE_DATA;

// Dates of exchange events are yyyymmdd in server time; an event ends as its last date begins.
struct VHEventUtil {
  static int GET_EVENT_ENDDATE(int itemIndex);        // of the event that uses this item, or -1
  static engine::DateTime GetCurEventTime(int time);  // in local time
  static bool CheckIsEventDay(const VH_EVENT_DATA* eventData);

  // ---- Timed features
  enum E_FEATURE { BATTLE_PASS = 1, ACCUMULATION = 2, ATTENDANCE = 3 };
  // `condition`: its variant, 0 for any. Null if it isn't held.
  static const VH_EVENT_DATE_DATA* FIND_PERIOD(E_FEATURE feature, int condition = 0);
  static std::string GetPeriodText(const VH_EVENT_DATE_DATA& period);  // (yy.mm.dd ~ yy.mm.dd)
};
