#pragma once

#include "client/VHDataTable/RowMap.h"

struct VH_QUEST_DATA {
  int mIndex = 0;
  int mCategory = 0;  // tribe
  int mStep = 0;      // place in the tribe's chain
  int mLevel = 0;
  int mSort = 0;  // kind of goal, 1 to 8
  float mSummonInfo[4] = {};
  int mSubject = 0;  // string id
  int mStartNPCZoneNumber = 0;
  int mStartNPCNumber = 0;
  int mKeyNPCZoneNumber = 0;
  int mKeyNPCNumber = 0;
  int mEndNPCZoneNumber = 0;
  int mEndNPCNumber = 0;
  int mSolution[4] = {};   // the goal's values, by kind
  int mReward[3][2] = {};  // kind and value; kind 6 is an item
  int mNextIndex = 0;      // 0 ends the chain
  int mStartSpeech = 0;    // string ids
  int mProcessSpeech = 0;
  int mSuccessSpeech = 0;
  int mCallSpeech = 0;
};

class VHQuestDataTable {
 public:
  static const TableFile<VH_QUEST_DATA> File;

  static void Setup();
  // The tribe's quest at this place of its chain, or null.
  static const VH_QUEST_DATA* GET_QUEST_DATA(int tribe, int step);
  static bool TRY_GET_QUEST_DATA(int index, const VH_QUEST_DATA*& data) {
    return _QuestDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_QUEST_DATA> _QuestDataDic;
};
