/*
 * Runs the Setup of the data tables in a fixed order and loads the item table after them. LoadData
 * does it all in one call; Step does one piece for each call and returns the progress, so that the
 * caller can do other work in between. Both go through kLoaders, so a table added there is loaded
 * either way. The place of Step is kept in _NumSteps and _IsDone, which LoadData neither reads nor
 * sets.
 */
#include "client/VHDataTable/VHTableLoad.h"

#include "client/VHDataTable/VHAccumulatePayInfoDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHBuffIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHBulletDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHDropItemAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHEffectDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHNPCListTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPCPartAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPetAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHPetListTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHUIAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAnimDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleAssetDataTable.h"
#include "client/VHDataTable/VHAssetDataTable/VHVehicleListTable.h"
#include "client/VHDataTable/VHAttendCheckDataTable.h"
#include "client/VHDataTable/VHBanWordTable.h"
#include "client/VHDataTable/VHBattlePassDataTable.h"
#include "client/VHDataTable/VHBroadcastMsgTable.h"
#include "client/VHDataTable/VHChatDataTable.h"
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHEventDataTable.h"
#include "client/VHDataTable/VHEventDateDataTable.h"
#include "client/VHDataTable/VHFieldBossDataTable.h"
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHHelpDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHItemDownwardDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "client/VHDataTable/VHItemWakeUpDataTable.h"
#include "client/VHDataTable/VHLevelDataTable.h"
#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHMonsterWaveDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHPCNormalAttackHitFrameTable.h"
#include "client/VHDataTable/VHPCSkillAttackHitFrameTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHPortalDataTable.h"
#include "client/VHDataTable/VHQigongDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDataTable/VHSamGunDoDataTable.h"
#include "client/VHDataTable/VHServerNameDataTable.h"
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopPointDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDataTable/VHStatDataTable.h"
#include "client/VHDataTable/VHTribeDataTable.h"
#include "client/VHDataTable/VHWarZoneDataTable.h"
#include "client/VHDataTable/VHWeaponCollectionDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDataTable/VHZoneMoveDataTable.h"
#include "client/VHDataTable/VHZoneTeleportDataTable.h"

// The order matters: VHPortalDataTable walks the zones, so it has to stay behind VHZoneDataTable,
// and VHMonsterDataTable::PostSetup comes last, long after that table's own Setup. The item table
// is not in the list, because it is loaded in several steps of its own.
static constexpr VHTableLoad::Loader kLoaders[] = {
    VHServerNameDataTable::Setup,
    VHBanWordTable::Setup,
    VHItemEnhanceDataTable::Setup,
    VHItemRefineDataTable::Setup,
    VHItemUpwardDataTable::Setup,
    VHItemSocketDataTable::Setup,
    VHItemDownwardDataTable::Setup,
    VHItemWakeUpDataTable::Setup,
    VHEventDataTable::Setup,
    VHEventDateDataTable::Setup,
    VHSkillDataTable::Setup,
    VHLevelDataTable::Setup,
    VHLevelInfoDataTable::Setup,
    VHStatDataTable::Setup,
    VHNPCDataTable::Setup,
    VHMonsterDataTable::Setup,
    VHFieldBossDataTable::Setup,
    VHPetComposeTable::Setup,
    VHWeaponComposeDataTable::Setup,
    VHWeaponCollectionDataTable::Setup,
    VHTribeDataTable::Setup,
    VHGemComposeDataTable::Setup,
    VHEventComposeDataTable::Setup,
    VHPetDataTable::Setup,
    VHGachaDataTable::Setup,
    VHQigongDataTable::Setup,
    VHAttendCheckDataTable::Setup,
    VHMissionDungeonDataTable::Setup,
    VHMonsterWaveDataTable::Setup,
    VHBattlePassDataTable::Setup,
    VHAccumulatePayInfoDataTable::Setup,
    VHPCNormalAttackHitFrameTable::Setup,
    VHPCSkillAttackHitFrameTable::Setup,
    VHQuestDataTable::Setup,
    VHChatDataTable::Setup,
    VHZoneDataTable::Setup,
    VHWarZoneDataTable::Setup,
    VHSamGunDoDataTable::Setup,
    VHPortalDataTable::Setup,
    VHZoneMoveDataTable::Setup,
    VHZoneTeleportDataTable::Setup,
    VHShopGoldDataTable::Setup,
    VHShopSilverDataTable::Setup,
    VHShopPointDataTable::Setup,
    VHShopEventDataTable::Setup,
    VHContentDataTable::Setup,
    VHBroadcastMsgTable::Setup,
    VHNPCListTable::Setup,
    VHPetListTable::Setup,
    VHVehicleListTable::Setup,
    VHUIAssetDataTable::Setup,
    VHIconDataTable::Setup,
    VHSoundDataTable::Setup,
    VHEffectDataTable::Setup,
    VHBuffIconDataTable::Setup,
    VHHelpDataTable::Setup,
    VHPCPartAssetDataTable::Setup,
    VHMonsterAssetDataTable::Setup,
    VHNPCAssetDataTable::Setup,
    VHVehicleAssetDataTable::Setup,
    VHPetAssetDataTable::Setup,
    VHDropItemAssetDataTable::Setup,
    VHBulletDataTable::Setup,
    VHPCAnimDataTable::Setup,
    VHMonsterAnimDataTable::Setup,
    VHNPCAnimDataTable::Setup,
    VHVehicleAnimDataTable::Setup,
    VHMonsterDataTable::PostSetup,  // the catalogs are made
};

// The span points at the static array, so it stays valid for the whole run. Calling these
// functions alone does not load the items, nor does it move Step forward.
std::span<const VHTableLoad::Loader> VHTableLoad::GetTableLoadFuncList() {
  return kLoaders;
}

// Returns only when the loaders and the item calls have all run, so the caller waits for the whole
// loading.
void VHTableLoad::LoadData() {
  for (const Loader load : kLoaders) load();
  // Passes 1 where Step passes kItemSteps, as LoadItemInfo is called just once here.
  VHItemDataTable::PreloadItemInfo(1);
  VHItemDataTable::LoadItemInfo();
}

// Each call runs one loader or one part of the item loading. With the 68 loaders of the list,
// calls 1 to 68 run them in order, and call 69 starts on the items. Go on calling until
// LoadItemInfo reports that it is done.
float VHTableLoad::Step() {
  // Taken from the array, so adding or removing a loader changes both the switch to the items and
  // the progress without a number to update here.
  constexpr int kNumLoaders = std::size(kLoaders);
  if (_NumSteps < kNumLoaders) {
    kLoaders[_NumSteps]();
  } else {
    // True on the first item call, when _NumSteps has just reached the number of loaders. The
    // preparation has to come before the first LoadItemInfo, which follows in the same call.
    if (_NumSteps == kNumLoaders) VHItemDataTable::PreloadItemInfo(kItemSteps);
    // Its result alone ends the loading; the number of steps taken does not.
    _IsDone = VHItemDataTable::LoadItemInfo();
  }
  // Counted after the work, so the progress includes the piece just finished. If a loader throws,
  // the count stays and the next call runs the same loader again.
  ++_NumSteps;
  // After the first call this is 1 / (68 + kItemSteps), after the last loader 68 / (68 +
  // kItemSteps). Once the items are done it is exactly 1, even if they took fewer calls than
  // kItemSteps.
  return _IsDone ? 1 : static_cast<float>(_NumSteps) / (kNumLoaders + kItemSteps);
}
