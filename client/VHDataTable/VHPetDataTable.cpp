/*
 * Loads pet_info into _PetDataDic, where TRY_GET_PET_DATA finds the rows once Setup has run.
 */
#include "client/VHDataTable/VHPetDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_PET_DATA;

// Column 1 is read twice, which keeps mIndex and mItemIndex equal; column 0 is not mapped.
const TableFile<R> VHPetDataTable::File = {
    {"VHPetDataTable.Setup", "pet_info", kGameDataBundle, "index", 1},
    {
        {1, Field<&R::mIndex>},
        {1, Field<&R::mItemIndex>},
        {2, Field<&R::mMaxExp>},
        {3, Field<&R::mMaxStep>},
        {4, Field<&R::mDataNumber3D>},
        {5, Field<&R::mUseStat>},
        {6, Field<&R::mAddAtk>},
        {7, Field<&R::mAddDef>},
        {8, Field<&R::mAddHp>},
        {9, Field<&R::mAddMp>},
    },
};

RowMap<R> VHPetDataTable::_PetDataDic;

void VHPetDataTable::Setup() {
  LoadTable(File, _PetDataDic);
}
