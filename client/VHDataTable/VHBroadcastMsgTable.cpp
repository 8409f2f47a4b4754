/*
 * Loads from broadcast_msg_info where each world notice appears. The three flags are separate
 * columns, so one notice may show in several places or in none.
 */
#include "client/VHDataTable/VHBroadcastMsgTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_BROADCAST_MSG_DATA;

const TableFile<R> VHBroadcastMsgTable::File = {
    {"VHBroadcastMsgTable.Setup", "broadcast_msg_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mShowTitle>},
        {2, Field<&R::mShowChat>},
        {3, Field<&R::mShowCommon>},
        {4, Field<&R::mMessageIndex>},
    },
};

RowMap<R> VHBroadcastMsgTable::_BroadcastMsgDataDic;

void VHBroadcastMsgTable::Setup() {
  LoadTable(File, _BroadcastMsgDataDic);
}
