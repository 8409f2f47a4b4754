#pragma once

#include "client/VHDataTable/RowMap.h"

// Exchange events. Dates are yyyymmdd in server time.
struct VH_EVENT_DATA {
  int mIndex = 0;
  int mStartDate = 0;
  int mEndDate = 0;
  int mEventItemIndex = 0;  // what the rewards are paid with
  int mEventRewardItemIndex[8] = {};
  int mEventRewardItemCount[8] = {};
  int mEventRewardItemPrice[8] = {};
  int mNameID = 0;  // string id
};

class VHEventDataTable {
 public:
  static const TableFile<VH_EVENT_DATA> File;
  static RowMap<VH_EVENT_DATA> EventDataTable;

  static void Setup();
  static bool TRY_GET_EVENT_DATA(int index, const VH_EVENT_DATA*& data) {
    return EventDataTable.TryGet(index, data);
  }
};
