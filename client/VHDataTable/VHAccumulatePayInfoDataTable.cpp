/*
 * Loads accumulate_pay_info into a shared dictionary keyed by column 0, where the single cell of
 * column 3 fills the whole mReward array; each Setup empties the dictionary first.
 */
#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ACCUMULATE_PAY_INFO_DATA;

const TableFile<R> VHAccumulatePayInfoDataTable::File = {
    {"VHAccumulatePayInfoDataTable.Setup", "accumulate_pay_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mAccumulate>},
        {3, Field<&R::mReward>},
    },
};

RowMap<R> VHAccumulatePayInfoDataTable::AccumulatePayInfoDataDic;

void VHAccumulatePayInfoDataTable::Setup() {
  LoadTable(File, AccumulatePayInfoDataDic);
}
