/*
 * Entering asks the UI first and changes nothing if it refuses; leaving undoes the flag, the frame
 * rate and the camera before the UI.
 */
#include "client/VHGame/VHWorld/VHPowerSave.h"

#include "client/VHApp/VHApp.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "engine/base/Log.h"

void VHPowerSave::EnterPowerSaveMode() {
  if (!IVHGameUI::Instance->EnterPowerSaveMode())
    return engine::LogError("VHGame.EnterPowerSaveMode> Failed to VHUIGame.EnterPowerSaveMode()!!");
  VH_GLOBAL_DATA::PowerSaveMode = true;
  VHApp::SetTargetFrameRateByIndex(VHApp::POWER_SAVE);
  Draw(false);
}

void VHPowerSave::ExitPowerSaveMode() {
  VH_GLOBAL_DATA::PowerSaveMode = false;
  VHApp::ResetTargetFrameRate();
  Draw(true);
  IVHGameUI::Instance->ExitPowerSaveMode();
}

void VHPowerSave::Draw(bool world) {
  // An empty layer mask leaves the camera nothing to render.
  _Game.MainCam->Cam().layers = world ? ~0u : 0;
}
