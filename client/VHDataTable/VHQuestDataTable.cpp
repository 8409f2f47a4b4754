/*
 * Loads quest_info and finds quests in two ways: by index through TRY_GET_QUEST_DATA, or by tribe
 * and place in the chain through GET_QUEST_DATA. Both read _QuestDataDic, which Setup fills.
 */
#include "client/VHDataTable/VHQuestDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_QUEST_DATA;

const TableFile<R> VHQuestDataTable::File = {
    {"VHQuestDataTable.Setup", "quest_info"},
    {
        {0, Field<&R::mIndex>},          {1, Field<&R::mCategory>},
        {2, Field<&R::mStep>},           {3, Field<&R::mLevel>},
        {4, Field<&R::mSort>},           {5, Field<&R::mSummonInfo>},
        {6, Field<&R::mSubject>},        {7, Field<&R::mStartNPCZoneNumber>},
        {8, Field<&R::mStartNPCNumber>}, {9, Field<&R::mKeyNPCZoneNumber>},
        {10, Field<&R::mKeyNPCNumber>},  {11, Field<&R::mEndNPCZoneNumber>},
        {12, Field<&R::mEndNPCNumber>},  {13, Field<&R::mSolution>},
        {14, Field<&R::mReward>},        {15, Field<&R::mNextIndex>},
        {16, Field<&R::mStartSpeech>},   {17, Field<&R::mProcessSpeech>},
        {18, Field<&R::mSuccessSpeech>}, {19, Field<&R::mCallSpeech>},
    },
};

RowMap<R> VHQuestDataTable::_QuestDataDic;

void VHQuestDataTable::Setup() {
  LoadTable(File, _QuestDataDic);
}

// Goes through the rows one by one, since the map is keyed for lookups by index only. If two rows
// share tribe and step, the first one met wins.
const R* VHQuestDataTable::GET_QUEST_DATA(int tribe, int step) {
  for (const R& row : _QuestDataDic) {
    if (row.mCategory == tribe && row.mStep == step) return &row;
  }
  return nullptr;
}
