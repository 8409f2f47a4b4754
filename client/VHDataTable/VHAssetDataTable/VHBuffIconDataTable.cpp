/*
 * Spreads the rows of buff_icon_info over a fixed grid of icon ids, by tribe and slot. Setup
 * zeroes the grid, then checks both indexes of each row before writing; a bad one throws, which
 * ends the load but keeps the icons before it.
 */
#include "client/VHDataTable/VHAssetDataTable/VHBuffIconDataTable.h"

#include <algorithm>
#include <stdexcept>

#include "client/VHDataTable/TableFile.h"
#include "engine/base/Format.h"

using R = VH_BUFF_ICON_DATA;
using engine::Format;

const TableFile<R> VHBuffIconDataTable::File = {
    {"VHBuffIconDataTable.Setup", "buff_icon_info"},
    {
        {0, Field<&R::mTribe>},
        {1, Field<&R::mSlot>},
        {2, Field<&R::mIconID>},
    },
};

int VHBuffIconDataTable::BuffIconInfos[MAX_NUM_TRIBES][MAX_NUM_BUFFS];

void VHBuffIconDataTable::InitBuffIconInfos() {
  for (auto& tribe : BuffIconInfos) std::ranges::fill(tribe, 0);
}

void VHBuffIconDataTable::Setup() {
  InitBuffIconInfos();
  LoadRows(File, [](const R& row) {
    // Tribes 1 to 3 of the file become grid rows 0 to 2.
    const int tribe = row.mTribe - 1;
    if (tribe < 0 || tribe >= MAX_NUM_TRIBES) {
      throw std::out_of_range(Format("{0}> Invalid Tribe({1})!!", File.info.log, tribe));
    }
    if (row.mSlot < 0 || row.mSlot >= MAX_NUM_BUFFS) {
      throw std::out_of_range(Format("{0}> Invalid InfoIdx({1})!!", File.info.log, row.mSlot));
    }
    // A repeated tribe and slot overwrites the earlier icon.
    BuffIconInfos[tribe][row.mSlot] = row.mIconID;
  });
}
