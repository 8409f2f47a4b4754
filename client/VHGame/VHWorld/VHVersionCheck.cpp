/*
 * Fetches the published bundle configuration and, when a patch is needed, opens a message box that
 * leads back to the start scene. CheckBundleVersion doesn't ask IsDueHere itself; that is left to
 * the caller.
 */
#include "client/VHGame/VHWorld/VHVersionCheck.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppCfg.h"
#include "client/VHAsset/VHAssetBundleLoader.h"
#include "client/VHDataTable/CellFormats.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/IVHGameUI.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHINI.h"
#include "engine/web/WebRequest.h"

bool VHVersionCheck::IsDueHere() {
  return VHAppDef::ASSET_BUNDLE_MODE && VH_GLOBAL_DATA::CUR_ZONE_DATA &&
         !VHZoneUtil::IsRaidDungeon(VHZoneUtil::CurZoneType()) &&
         !VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()) && !VHZoneUtil::IsWorldWarZone();
}

static bool IsPatchNeeded(const engine::WebRequest& request) {
  if (!request.Error().empty()) return true;
  VHINI file;
  file.Load(request.Body());
  float published = 0;
  // Both must hold: a version could be read from the reply, and the client's own check doesn't
  // accept it.
  return ReadCell(published, file.GetVal("bundle_info", "ver")) &&
         !VHAppCfg::CheckIfBundleVersionIsValid(published);
}

engine::Task<> VHVersionCheck::CheckBundleVersion() {
  engine::WebRequest request = engine::WebRequest::Get(VHAssetBundleLoader::APP_CFG_URL);
  // The request lives in the coroutine's frame, so the reference stays good across the wait.
  co_await engine::Until([&request] { return request.IsDone(); });
  if (IsPatchNeeded(request))
    IVHGameUI::Instance->Scene().OpenOKMsgBox(VHStringTable::Get(10002_str), 0,
                                              [](auto&&...) { VHApp::GotoStartScene(); });
}
