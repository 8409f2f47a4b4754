/*
 * Keeps, for each part of a model, the loaded object and the item it stands for. A load goes in
 * three steps: Invalidate marks all parts as unclaimed, CheckItem claims what still fits or
 * SetEquipItemInfo enters something new, and DestroyInvalidEquipItems clears the rest.
 */
#include "client/VHGame/VHPCCacheManager/VHPCCacheInfo.h"

#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

COMPONENT(VHPCCacheInfo);

VHPCCacheInfo::EquipItemInfo* VHPCCacheInfo::GetEquipItemInfo(int pid) {
  return pid >= 0 && pid < _MAX ? &_EquipItemInfos[pid] : nullptr;
}

void VHPCCacheInfo::SetEquipItemInfo(int pid, int itemID, int itemParam,
                                     engine::GameObject* itemObj) {
  // An object entered before is only overwritten, not given back to its pool; CheckItem and
  // DestroyItem do that.
  if (EquipItemInfo* info = GetEquipItemInfo(pid)) *info = {itemID, itemParam, itemObj, true};
}

void VHPCCacheInfo::ClearEquipItemInfo(int pid) {
  if (EquipItemInfo* info = GetEquipItemInfo(pid)) *info = {};
}

void VHPCCacheInfo::DestroyItem(int pid) {
  EquipItemInfo* info = GetEquipItemInfo(pid);
  if (!info) return;
  if (info->ItemObj) VHObjectPool::DespawnObject(info->ItemObj);
  *info = {};
}

void VHPCCacheInfo::Invalidate() {
  for (EquipItemInfo& info : _EquipItemInfos) info.IsValid = false;
}

void VHPCCacheInfo::DestroyInvalidEquipItems() {
  for (int pid = 0; pid < _MAX; ++pid) {
    if (!_EquipItemInfos[pid].IsValid) DestroyItem(pid);
  }
}

engine::GameObject* VHPCCacheInfo::CheckItem(int pid, int chkID, int chkParam) {
  EquipItemInfo* info = GetEquipItemInfo(pid);
  if (!info) return nullptr;
  // A negative chkParam fits every param: an item loaded with param 3 is kept for -1 and for 3,
  // but goes for 4.
  if (!info->ItemObj || info->ItemID != chkID || (chkParam >= 0 && chkParam != info->ItemParam)) {
    DestroyItem(pid);
    return nullptr;
  }
  info->ItemObj->SetActive(true);
  info->IsValid = true;
  return info->ItemObj.Get();
}
