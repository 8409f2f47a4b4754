/*
 * Keeps the string ids of the server names in file order and looks up the text when a name is
 * asked for.
 */
#include "client/VHDataTable/VHServerNameDataTable.h"

#include "client/VHDataTable/TableFile.h"
#include "client/VHLocalization/VHStringTable.h"

using R = VH_SERVER_NAME_DATA;

const TableFile<R> VHServerNameDataTable::File = {
    {"VHServerNameDataTable.Setup", "server_name"},
    {{0, Field<&R::mNameID>}},
};

std::vector<int> VHServerNameDataTable::_ServerNameIDList;

void VHServerNameDataTable::Setup() {
  _ServerNameIDList.clear();
  LoadRows(File, [](const R& row) { _ServerNameIDList.push_back(row.mNameID); });
}

std::string VHServerNameDataTable::GET_SERVER_NAME(int number) {
  // Numbers start at 1 and list positions at 0, so number 1 reads entry 0.
  if (number < 1 || number > std::ssize(_ServerNameIDList)) return "";
  return VHStringTable::Get(_ServerNameIDList[number - 1]);
}
