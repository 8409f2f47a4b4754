/*
 * Loads the battle pass missions from battlepass_info and answers lookups and counts from that one
 * store.
 */
#include "client/VHDataTable/VHBattlePassDataTable.h"

#include <algorithm>

#include "client/VHDataTable/TableFile.h"

using R = VH_BATTLE_PASS_DATA;

const TableFile<R> VHBattlePassDataTable::File = {
    {"VHBattlePassDataTable.Setup", "battlepass_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mPassType>},
        {2, Field<&R::mMissionOrder>},
        {3, Field<&R::mMissionType>},
        {4, Field<&R::mMissionStr>},
        {5, Field<&R::mMissionValue>},
        {6, Field<&R::mPremiumRewars>},
    },
};

RowMap<R> VHBattlePassDataTable::_BattlePassDataDic;

void VHBattlePassDataTable::Setup() {
  LoadTable(File, _BattlePassDataDic);
}

// Walks the whole store on each call and compares mPassType, not the row's key; a pass without
// missions gives 0.
int VHBattlePassDataTable::GET_BATTLE_PASS_TYPE_COUNT(int index) {
  return static_cast<int>(std::ranges::count(_BattlePassDataDic, index, &R::mPassType));
}
