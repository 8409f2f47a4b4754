/*
 * Gives an NPC's name and puts its portrait into an image, both of which accept a missing row.
 */
#pragma once

#include <string>

#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

struct VHNPCUtil {
  static std::string GetNPCName(const VH_NPC_DATA* mpcData) {
    return mpcData ? VHStringTable::Get(mpcData->mNameID) : "";
  }
  // Hides the image if there is none.
  static void SetPortrait(engine::Image* image, const VH_NPC_DATA* npcData) {
    const bool hasPortrait = npcData && npcData->m2DDataSortNumber > 0;
    // Set in both cases, so that an image hidden for one NPC shows again for the next.
    image->SetEnabled(hasPortrait);
    if (hasPortrait) VHUIUtil::SetImageSprite(image, npcData->m2DDataSortNumber);
  }
};
