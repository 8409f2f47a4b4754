/*
 * Ties the fields of a zone to their positions in zone_info and loads the rows into ZoneDataDic
 * for lookups by index.
 */
#include "client/VHDataTable/VHZoneDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ZONE_DATA;

// Only the two vectors, mTerrainSize and mMapCorrectionPos, are read with Bars; a new vector field
// has to state its own choice.
const TableFile<R> VHZoneDataTable::File = {
    {"VHZoneDataTable.Setup", "zone_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mZoneType>},
        {2, Field<&R::mTribeType>},
        {3, Field<&R::mMapIndex>},
        {4, Field<&R::mBGMIndex>},
        {5, Field<&R::mLoadingImgName>},
        {6, Field<&R::mTerrainSize, Bars>},
        {7, Field<&R::mMapCorrectionPos, Bars>},
        {8, Field<&R::mLoaclizationIndex>},
        {9, Field<&R::mMaxY>},
    },
};

RowMap<R> VHZoneDataTable::ZoneDataDic;

void VHZoneDataTable::Setup() {
  LoadTable(File, ZoneDataDic);
}
