/*
 * Loads the field boss rows and tells whether a given monster is one of these bosses.
 */
#include "client/VHDataTable/VHFieldBossDataTable.h"

#include <algorithm>

#include "client/VHDataTable/TableFile.h"

using R = VH_FIELD_BOSS_DATA;

const TableFile<R> VHFieldBossDataTable::File = {
    {"VHFieldBossDataTable.Setup", "fieldboss_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mMonsterIndex>},
        {2, Field<&R::mZoneNum>},
    },
};

RowMap<R> VHFieldBossDataTable::_FieldBossDataDic;

void VHFieldBossDataTable::Setup() {
  LoadTable(File, _FieldBossDataDic);
}

// The monster number is an ordinary column, not the index that TRY_GET_FIELD_BOSS_DATA takes, so
// the rows are searched one after another.
bool VHFieldBossDataTable::IS_FIELD_BOSS(int monsterIndex) {
  return std::ranges::find(_FieldBossDataDic, monsterIndex, &R::mMonsterIndex) !=
         _FieldBossDataDic.end();
}
