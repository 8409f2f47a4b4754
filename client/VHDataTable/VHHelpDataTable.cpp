/*
 * Loads the help pages, a number and a link each, into the private map behind TRY_GET_HELP_DATA.
 */
#include "client/VHDataTable/VHHelpDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_HELP_DATA;

const TableFile<R> VHHelpDataTable::File = {
    {"VHHelpDataTable.Setup", "help_info", kGameDataBundle, "index", 0, true},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mLink>},
    },
};

RowMap<R> VHHelpDataTable::_HelpDataDic;

void VHHelpDataTable::Setup() {
  LoadTable(File, _HelpDataDic);
}
