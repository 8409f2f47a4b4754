/*
 * Loads the banned words into a list and lends them to lower code through a callback, which passes
 * on each word with its replacement.
 */
#include "client/VHDataTable/VHBanWordTable.h"

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"

using R = VH_BAN_WORD_DATA;

const TableFile<R> VHBanWordTable::File = {
    {"VHBanWordTable.Setup", "ban_word_info"},
    {
        {1, Field<&R::mLanguageType>},
        {2, Field<&R::mBadWords>},
        {3, Field<&R::mChangeWords>},
    },
};

std::vector<R> VHBanWordTable::BanWordDataList;

void VHBanWordTable::Setup() {
  // The callback reads the list when it is called, so it can be set before the rows are loaded.
  VHUpperRooms::ForEachBanWord = [](const VHUpperRooms::TakesBanWord& f) {
    for (const R& row : BanWordDataList) f(row.mBadWords, row.mChangeWords);
  };
  BanWordDataList.clear();
  LoadRows(File, [](R row) { BanWordDataList.push_back(std::move(row)); });
}
