#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The parts of a player's look, each made by its naming rule when it is asked for.
class VHPCPartAssetDataTable {
 public:
  static void Setup();
  static bool TRY_GET_PC_PART_ASSET_DATA(int tribe, bool isNangin, int gender, int part, int resIdx,
                                         const VH_ASSET_DATA*& data);

 private:
  static RowMap<VH_ASSET_DATA> _PCPartAssetDataDic;
};
