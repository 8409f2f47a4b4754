/*
 * Reads model numbers into a list in file order, emptying it first; a repeated number throws,
 * which the row reader logs, and the numbers before it remain.
 */
#include "client/VHDataTable/VHAssetDataTable/VHModelList.h"

#include <algorithm>
#include <stdexcept>

#include "client/VHDataTable/TableFile.h"
#include "engine/base/Format.h"

void LoadModelList(const TableFile<VH_MODEL_DATA>& file, const char* noun, std::vector<int>& list) {
  list.clear();
  LoadRows(file, [&](const VH_MODEL_DATA& row) {
    if (std::ranges::find(list, row.mModel) != list.end()) {
      throw std::runtime_error(
          engine::Format("{0}> {1}({2}) already exist!!", file.info.log, noun, row.mModel));
    }
    list.push_back(row.mModel);
  });
}
