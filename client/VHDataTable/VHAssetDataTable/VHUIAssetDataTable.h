/*
 * Hands out rows of a private store that Setup fills from File. Unlike a rule-made catalog, a
 * lookup here adds nothing.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"
#include "client/VHDataTable/VHAssetDataTable/VH_ASSET_DATA.h"

// The layouts of the dialogs, by dialog id.
class VHUIAssetDataTable {
 public:
  static const TableFile<VH_ASSET_DATA> File;

  static void Setup();
  static bool TRY_GET_UI_ASSET_DATA(int assetID, const VH_ASSET_DATA*& data) {
    return _UIAssetDataDic.TryGet(assetID, data);
  }

 private:
  static RowMap<VH_ASSET_DATA> _UIAssetDataDic;
};
