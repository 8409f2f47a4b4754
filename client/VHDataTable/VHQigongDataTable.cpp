/*
 * Loads qigong_info and works out running totals of the abilities for each row. Setup hands
 * SumAbilities to LoadTable, so that mAbilityTotals is filled from the three grids along with the
 * rest.
 */
#include "client/VHDataTable/VHQigongDataTable.h"

#include <algorithm>

#include "client/VHDataTable/TableFile.h"

using R = VH_QIGONG_DATA;

const TableFile<R> VHQigongDataTable::File = {
    {"VHQigongDataTable.Setup", "qigong_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mCategory>},
        {2, Field<&R::mPage>},
        {3, Field<&R::mOpenLevel>},
        {4, Field<&R::mMaxStep>},
        {5, Field<&R::mPrice>},
        {6, Field<&R::mRate>},
        {7, Field<&R::mMaterial>},
        {8, Field<&R::mGetAbility_1>},
        {9, Field<&R::mGetAbility_2>},
        {10, Field<&R::mGetAbility_3>},
        {11, Field<&R::mBonusSkill>},
    },
};

RowMap<R> VHQigongDataTable::QigongDataDic;

static void SumAbilities(R& row) {
  int(*const grids[])[3] = {row.mGetAbility_1, row.mGetAbility_2, row.mGetAbility_3};
  // Declared outside the loop over the steps, so it carries over: 5 and then 3 of the same kind
  // give totals of 5 and 8.
  std::remove_extent_t<decltype(row.mAbilityTotals)> sums = {};
  for (int step = 0; step < std::ssize(row.mAbilityTotals); ++step) {
    // Capped at the three grids there are; 0 or less adds nothing.
    for (int grid = 0; grid < std::min(row.mMaxStep[1], 3); ++grid) {
      const auto& [unused, kind, amount] = grids[grid][step];
      // A kind outside 0 to 10 has no place in the totals and is skipped.
      if (kind >= 0 && kind < std::ssize(sums)) sums[kind] += amount;
    }
    std::ranges::copy(sums, row.mAbilityTotals[step]);
  }
}

void VHQigongDataTable::Setup() {
  LoadTable(File, QigongDataDic, SumAbilities);
}
