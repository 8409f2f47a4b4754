#pragma once

#include <string>

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHLocalization/VHStringTable.h"

struct VHNPCUtil {
  static std::string GetNPCName(const VH_NPC_DATA* mpcData) {
    return mpcData ? VHStringTable::Get(mpcData->mNameID) : "";
  }
};
