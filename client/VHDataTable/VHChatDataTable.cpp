/*
 * Loads the chat level limits from chat_info, one column for each channel after the index. Lookups
 * read the store that Setup fills, so Setup comes first.
 */
#include "client/VHDataTable/VHChatDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_CHAT_DATA;

const TableFile<R> VHChatDataTable::File = {
    {"VHChatDataTable.Setup", "chat_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mNormalChat>},
        {2, Field<&R::mTradeChat>},
        {3, Field<&R::mTribeChat>},
        {4, Field<&R::mPartyChat>},
        {5, Field<&R::mGuildChat>},
        {6, Field<&R::mAlianceChat>},
        {7, Field<&R::mWisperChat>},
    },
};

RowMap<R> VHChatDataTable::_ChatDataDic;

void VHChatDataTable::Setup() {
  LoadTable(File, _ChatDataDic);
}
