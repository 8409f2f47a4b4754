#pragma once

#include "client/VHDataTable/RowMap.h"

// Periods of the timed features. Screens walk the keys 1, 2, 3 … up to the number of rows, so keys
// must have no gaps. Dates are yyyymmdd in server time.
struct VH_EVENT_DATE_DATA {
  int mIndex = 0;
  int mStartDate = 0;
  int mEndDate = 0;
  int mBuyEndDate = 0;
  int mEventType = 0;       // feature
  int mEventCondition = 0;  // variant of the feature
};

class VHEventDateDataTable {
 public:
  static const TableFile<VH_EVENT_DATE_DATA> File;
  static RowMap<VH_EVENT_DATE_DATA> EventDateDataTable;

  static void Setup();
  static bool TRY_GET_EVENT_DATE_DATA(int index, const VH_EVENT_DATE_DATA*& data) {
    return EventDateDataTable.TryGet(index, data);
  }
};
