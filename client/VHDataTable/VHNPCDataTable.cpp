/*
 * Loads the NPC rows into a private map.
 */
#include "client/VHDataTable/VHNPCDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_NPC_DATA;

// Column 5 is read through Tenths, unlike the other columns, so a size in the file is not the
// number that ends up in mSize.
const TableFile<R> VHNPCDataTable::File = {
    {"VHNPCDataTable.Setup", "npc_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mNameID>},
        {2, Field<&R::mTribe>},
        {3, Field<&R::mType>},
        {4, Field<&R::mDataSortNumber>},
        {5, Field<&R::mSize, Tenths>},
        {6, Field<&R::mFrameInfo>},
        {7, Field<&R::mLevel>},
        {8, Field<&R::mSpeechNum>},
        {9, Field<&R::mSpeech>},
        {10, Field<&R::m2DDataSortNumber>},
    },
};

RowMap<R> VHNPCDataTable::_NPCDataDic;

void VHNPCDataTable::Setup() {
  LoadTable(File, _NPCDataDic);
}
