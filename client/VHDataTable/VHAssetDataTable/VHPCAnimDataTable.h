#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VHAnimData.h"

struct VH_PC_MOTION_ROW {
  int mTribe = 0, mGender = 0, mMotion = 0;
  VH_PC_ANIM_DATA mAnim;
};

// The motions of players. A lookup makes what the file lacks by the naming rule.
class VHPCAnimDataTable {
 public:
  static const TableFile<VH_PC_MOTION_ROW> File;

  static void Setup();
  static bool TRY_GET_PC_ANIM_DATA(int tribe, int gender, int motionIndex,
                                   const VH_PC_ANIM_DATA*& data);

 private:
  static RowMap<VH_PC_ANIM_DATA> _PCAnimDataDic;
};
