/*
 * Loads the feature switches and answers questions about them by index or by row. The forms that
 * take an index find the row and pass it to the forms that take a row, which accept null for a
 * missing switch. Setup also lends the server time offsets to lower code through a callback.
 */
#include "client/VHDataTable/VHContentDataTable.h"

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHDataTable/TableFile.h"

using R = VH_CONTENT_DATA;

// Columns 3 and 5 are not read.
const TableFile<R> VHContentDataTable::File = {
    {"VHContentDataTable.Setup", "content_active_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mActive, Word>},
        {2, Field<&R::mData>},
        {4, Field<&R::mIParams1>},
        {6, Field<&R::mIParams2>},
    },
};

RowMap<R> VHContentDataTable::_ContentDataDic;

static std::optional<VHUpperRooms::TimeOffsets> ServerTimeOffsets() {
  const R* row;
  // A missing or inactive switch gives no offsets at all, which differs from offsets with empty
  // lists.
  if (!VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_TIME_OFFSET_BY_SERVER, row) ||
      !row->mActive) {
    return std::nullopt;
  }
  return VHUpperRooms::TimeOffsets{row->mIParams1, row->mIParams2};
}

void VHContentDataTable::Setup() {
  // The callback looks its row up at each call, so it may be set before the table is loaded.
  VHUpperRooms::ServerTimeOffsets = ServerTimeOffsets;
  LoadTable(File, _ContentDataDic);
}

bool VHContentDataTable::IS_CONTENT_ACTIVE(int index) {
  const R* row = _ContentDataDic.Find(index);
  return row && row->mActive;
}

bool VHContentDataTable::TRY_GET_DATA(const R* data, std::string& val) {
  const bool active = data && data->mActive;
  val = active ? data->mData : "";
  return active;
}
bool VHContentDataTable::TRY_GET_DATA(int index, std::string& val) {
  return TRY_GET_DATA(_ContentDataDic.Find(index), val);
}

static bool TryGetParam(const R* data, std::vector<int> R::*list, int index, int& val) {
  // The null test has to come first, as the size is read through data. With a list of 9 and 8,
  // index 1 gives 8, and index 2 gives false with 0.
  const bool there = data && data->mActive && index >= 0 && index < std::ssize(data->*list);
  val = there ? (data->*list)[index] : 0;
  return there;
}
bool VHContentDataTable::TRY_GET_INT_PARAM1(const R* data, int paramIdx, int& val) {
  return TryGetParam(data, &R::mIParams1, paramIdx, val);
}
bool VHContentDataTable::TRY_GET_INT_PARAM1(int dataIdx, int paramIdx, int& val) {
  return TRY_GET_INT_PARAM1(_ContentDataDic.Find(dataIdx), paramIdx, val);
}
bool VHContentDataTable::TRY_GET_INT_PARAM2(const R* data, int paramIdx, int& val) {
  return TryGetParam(data, &R::mIParams2, paramIdx, val);
}
bool VHContentDataTable::TRY_GET_INT_PARAM2(int dataIdx, int paramIdx, int& val) {
  return TRY_GET_INT_PARAM2(_ContentDataDic.Find(dataIdx), paramIdx, val);
}
