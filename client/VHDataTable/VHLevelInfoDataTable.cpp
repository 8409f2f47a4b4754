/*
 * Loads the level caps of the worlds and answers the cap for one of them.
 */
#include "client/VHDataTable/VHLevelInfoDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_LEVEL_INFO_DATA;

const TableFile<R> VHLevelInfoDataTable::File = {
    {"VHLevelInfoDataTable.Setup", "level_limit_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mWorld>},
        {3, Field<&R::mMaxLevel>},
        {4, Field<&R::mDisCount>},
    },
};

RowMap<R> VHLevelInfoDataTable::LevelInfoDataDic;

void VHLevelInfoDataTable::Setup() {
  LoadTable(File, LevelInfoDataDic);
}

int VHLevelInfoDataTable::GET_SERVER_MAX_LEVEL(int tWorldNumber) {
  const R* row = LevelInfoDataDic.Find(tWorldNumber);
  // A world without a row gets 145, as does any world before Setup has run.
  return row ? row->mMaxLevel : 145;
}
