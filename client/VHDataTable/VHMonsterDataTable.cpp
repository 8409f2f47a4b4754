/*
 * Loads the monsters and, in the same pass, lists one monster for each model in MonsterList.
 */
#include "client/VHDataTable/VHMonsterDataTable.h"

#include <unordered_set>

#include "client/VHDataTable/TableFile.h"

using R = VH_MONSTER_DATA;

const TableFile<R> VHMonsterDataTable::File = {
    {"VHMonsterDataTable.Setup", "monster_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mNameID>},
        {2, Field<&R::mType>},
        {3, Field<&R::mDataSortNumber>},
        {4, Field<&R::mSize, Tenths>},
        {7, Field<&R::mBulletInfo>},
        {8, Field<&R::mLevel>},
        {11, Field<&R::mAttackType>},
        {29, Field<&R::mTribe>},
        {30, Field<&R::mCollision>},
    },
};

RowMap<R> VHMonsterDataTable::MonsterDataDic;
std::optional<std::vector<const R*>> VHMonsterDataTable::MonsterList;

void VHMonsterDataTable::Setup() {
  // Starts an empty list, dropping pointers from an earlier load.
  MonsterList.emplace();
  std::unordered_set<int> models;
  LoadTable(File, MonsterDataDic, [&](const R& row) {
    // The insert succeeds only for a model not seen before. The list keeps the row's address, so
    // the rows must not move while it is in use.
    if (models.insert(row.mDataSortNumber).second) MonsterList->push_back(&row);
  });
}
