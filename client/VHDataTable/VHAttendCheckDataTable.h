#pragma once

#include "client/VHDataTable/RowMap.h"

// Rewards by day: keys 1 to 21 for the long board, 101 to 107 for the week's.
struct VH_ATTEND_CHECK_DATA {
  int mIndex = 0;
  int mOrder = 0;
  int mRewardItem_1[2] = {};  // item, count; the first item 0 ends the day's rewards
  int mRewardItem_2[2] = {};
  int mRewardItem_3[2] = {};
  int mRewardItem_4[2] = {};
  int mRewardItem_5[2] = {};
  int mType = 0;
};

class VHAttendCheckDataTable {
 public:
  static const TableFile<VH_ATTEND_CHECK_DATA> File;

  static void Setup();
  static bool TRY_GET_ATTEND_CHECK_DATA(int index, const VH_ATTEND_CHECK_DATA*& data) {
    return _AttendCheckDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_ATTEND_CHECK_DATA> _AttendCheckDataDic;
};
