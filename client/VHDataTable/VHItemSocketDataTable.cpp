/*
 * Loads the socket prices and chances into a public map. Columns 1 and 2 each fill a whole array,
 * the second one of five pairs.
 */
#include "client/VHDataTable/VHItemSocketDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_ITEM_SOCKET_DATA;

const TableFile<R> VHItemSocketDataTable::File = {
    {"VHItemSocketDataTable.Setup", "item_socket_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mPrice>},
        {2, Field<&R::mSocketPiercing>},
    },
};

RowMap<R> VHItemSocketDataTable::ItemSocketDataDic;

void VHItemSocketDataTable::Setup() {
  LoadTable(File, ItemSocketDataDic);
}
