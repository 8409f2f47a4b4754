#pragma once

#include <algorithm>

#include "client/VHDataTable/RowMap.h"
#include "engine/base/Math.h"

struct VH_NPC_DATA {
  int mIndex = 0;
  int mNameID = 0;  // string id
  int mTribe = 0;
  int mType = 0;
  int mDataSortNumber = 0;  // model
  engine::Vec3 mSize = {};
  int mFrameInfo[2] = {};
  int mLevel = 0;
  int mSpeechNum = 0;
  int mSpeech[3] = {};        // string ids; 0 or less is an empty slot
  int m2DDataSortNumber = 0;  // portrait in the quest screens; 0 or less for none

  float ObjectRadius() const { return 0.5f * std::min(mSize.x, mSize.z); }
  float ObjectHeight() const { return mSize.y; }
};

class VHNPCDataTable {
 public:
  static const TableFile<VH_NPC_DATA> File;

  static void Setup();
  static bool TRY_GET_NPC_DATA(int index, const VH_NPC_DATA*& data) {
    return _NPCDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_NPC_DATA> _NPCDataDic;
};
