#pragma once

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

// Opens a dialog, unless the war of the worlds forbids it with a text. Tells whether it
// is open.
inline bool VHOpenFromMenu(VHEnum::E_DLG_ID dialog, std::any value, int refusal) {
  if (refusal != 0 && VHZoneUtil::IsWorldWarZone()) {
    VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(refusal));
    return false;
  }
  return VHUIScene::Current()->OpenDlgBox(dialog, std::move(value)) != nullptr;
}
