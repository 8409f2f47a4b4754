#pragma once

#include <string>
#include <vector>

#include "client/VHDataTable/RowMap.h"

// The feature switches.
namespace VH_CONTENT_KEY {
enum Key : int {
  USE_ADV = 1,
  USE_ADD_SOCKET = 2,
  USE_COMBINE_JEWEL = 3,
  USE_TOP_9 = 4,
  USE_TIME_OFFSET_BY_SERVER = 6,     // hours | tenths of an hour, by country
  USE_BAL_SUK_CAR_POS_RESTRICT = 7,  // greatest unevenness of the ground
  USE_GUILD_REWARD = 9,              // silver | gold, by rank
  USE_MOTOO_CONTENT = 10,            // levels below the cap, active or not
  USE_SALE_RATIO_CONTENT = 11,
  _43 = 43,
  _GOOGLE_ADMOB_REWARD_UNIT_ID = 50,
  USE_COUPON = 70,
  USE_DRAGON_GACHA = 71,        // box items in both lists
  USE_TRIBE_CHANGE_LIMIT = 72,  // by time, by rank | day mask, from hour, to hour
  USE_ATTENDANCE_EVENT = 73,    // 21: the long board
  USE_GUILD_RAID = 75,
  _331 = 331,                  // replace banned words in chat instead of refusing the line
  SIN_ITEM_LEVEL_LIMIT = 340,  // level by step
};
}  // namespace VH_CONTENT_KEY

struct VH_CONTENT_DATA {
  int mIndex = 0;
  bool mActive = false;
  std::string mData = {};
  std::vector<int> mIParams1 = {};
  std::vector<int> mIParams2 = {};
};

class VHContentDataTable {
 public:
  static const TableFile<VH_CONTENT_DATA> File;

  static void Setup();
  static bool IS_CONTENT_ACTIVE(int index);

  // The values of a switch; false, with an empty value, unless it is there and active.
  static bool TRY_GET_DATA(const VH_CONTENT_DATA* data, std::string& val);
  static bool TRY_GET_DATA(int index, std::string& val);
  static bool TRY_GET_INT_PARAM1(const VH_CONTENT_DATA* data, int paramIdx, int& val);
  static bool TRY_GET_INT_PARAM1(int dataIdx, int paramIdx, int& val);
  static bool TRY_GET_INT_PARAM2(const VH_CONTENT_DATA* data, int paramIdx, int& val);
  static bool TRY_GET_INT_PARAM2(int dataIdx, int paramIdx, int& val);

  static bool TRY_GET_CONTENT_DATA(int index, const VH_CONTENT_DATA*& data) {
    return _ContentDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_CONTENT_DATA> _ContentDataDic;
};
