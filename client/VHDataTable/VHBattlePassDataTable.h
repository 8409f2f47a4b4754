#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_BATTLE_PASS_DATA {
  int mIndex = 0;
  int mPassType = 0;
  int mMissionOrder = 0;  // step within the pass
  int mMissionType = 0;   // 8: the value is an item; 10: text only; others: progress
  int mMissionStr = 0;    // string id
  int mMissionValue = 0;
  int mPremiumRewars[4] = {};  // item, count, second item, count
};

class VHBattlePassDataTable {
 public:
  static const TableFile<VH_BATTLE_PASS_DATA> File;

  static void Setup();
  static int GET_BATTLE_PASS_TYPE_COUNT(int index);  // missions of a pass
  static int BattlePassDataCount() { return static_cast<int>(_BattlePassDataDic.size()); }
  static bool TRY_GET_BATTLE_PASS_DATA(int index, const VH_BATTLE_PASS_DATA*& data) {
    return _BattlePassDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_BATTLE_PASS_DATA> _BattlePassDataDic;
};
