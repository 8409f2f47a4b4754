#pragma once

#include <string>

#include "client/VHDataTable/RowMap.h"

// A sprite of an atlas.
struct VH_ICON_DATA {
  int mIconID = 0;
  std::string mAtlasName = {};
  std::string mSpriteName = {};
};

// The pictures of items, skills, buffs and marks.
class VHIconDataTable {
 public:
  static const TableFile<VH_ICON_DATA> File;

  static void Setup();
  static bool TRY_GET_ICON_DATA(int iconID, const VH_ICON_DATA*& data) {
    return _IconDataDic.TryGet(iconID, data);
  }

 private:
  static RowMap<VH_ICON_DATA> _IconDataDic;
};
