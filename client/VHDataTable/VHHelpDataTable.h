/*
 * Gives the link of a help page for a dialog id. The map is private, so TRY_GET_HELP_DATA is the
 * way to it, once Setup has run.
 */
#pragma once

#include <string>

#include "client/VHDataTable/RowMap.h"

// Help pages by dialog id.
struct VH_HELP_DATA {
  int mIndex = 0;
  std::string mLink = {};
};

class VHHelpDataTable {
 public:
  static const TableFile<VH_HELP_DATA> File;

  static void Setup();
  static bool TRY_GET_HELP_DATA(int index, const VH_HELP_DATA*& data) {
    return _HelpDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_HELP_DATA> _HelpDataDic;
};
