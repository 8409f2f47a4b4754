#include "client/VHDataTable/VHQigongDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_QIGONG_DATA;

const TableFile<R> VHQigongDataTable::File = {
    {"VHQigongDataTable.Setup", "qigong_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mPage>},
        {3, Field<&R::mOpenLevel>},
        {4, Field<&R::mMaxStep>},
        {5, Field<&R::mPrice>},
        {6, Field<&R::mRate>},
        {7, Field<&R::mMaterial>},
        {8, Field<&R::mGetAbility_1>},
        {9, Field<&R::mGetAbility_2>},
        {10, Field<&R::mGetAbility_3>},
        {11, Field<&R::mBonusSkill>},
    },
};

RowMap<R> VHQigongDataTable::QigongDataDic;

void VHQigongDataTable::Setup() {
  LoadTable(File, QigongDataDic);
}
