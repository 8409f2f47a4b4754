/*
 * Ties the fields of a weapon collection to their positions in weapon_collection_info and loads
 * the rows for TRY_GET_WEAPON_COLLECTION_DATA.
 */
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_WEAPON_COLLECTION_DATA;

const TableFile<R> VHWeaponCollectionDataTable::File = {
    {"VHWeaponCollectionDataTable.Setup", "weapon_collection_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mTitle>},
        {2, Field<&R::mCollectionInfo>},
        {3, Field<&R::mListInfo>},
        {4, Field<&R::mEnhanceInfo>},
        {5, Field<&R::mBonusRate>},
    },
};

RowMap<R> VHWeaponCollectionDataTable::WeaponCollectionDic;

// The result of LoadTable can go unused: unlike in VHWarZoneDataTable, nothing is derived from the
// rows afterwards.
void VHWeaponCollectionDataTable::Setup() {
  LoadTable(File, WeaponCollectionDic);
}
