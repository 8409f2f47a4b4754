/*
 * Loads the monster wave dungeons and finds the one for a player's level through FindByLevel.
 */
#include "client/VHDataTable/VHMonsterWaveDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_MONSTER_WAVE_DATA;

const TableFile<R> VHMonsterWaveDataTable::File = {
    {"VHMonsterWaveDataTable.Setup", "monster_wave_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mDummyZoneNo>},
        {2, Field<&R::mUserLv>},
        {3, Field<&R::mWaveAppear>},
    },
};

RowMap<R> VHMonsterWaveDataTable::MonsterWaveDataDic;

void VHMonsterWaveDataTable::Setup() {
  LoadTable(File, MonsterWaveDataDic);
}

// The first row in the file at or below this level, not the nearest one.
static const R* FindByLevel(int userLv) {
  for (const R& row : VHMonsterWaveDataTable::MonsterWaveDataDic) {
    // The order of rows decides: with levels 100, 50 a player of level 120 gets row 100, but with
    // 50, 100 he gets row 50.
    if (row.mUserLv <= userLv) return &row;
  }
  return nullptr;
}

int VHMonsterWaveDataTable::GetZoneNumByUserLv(int userLv) {
  const R* row = FindByLevel(userLv);
  // Zone 401 is the answer for a level below that of every row.
  return row ? row->mDummyZoneNo : 401;
}

bool VHMonsterWaveDataTable::IsExistMyZoneLv(int userLv) {
  return FindByLevel(userLv) != nullptr;
}
