/*
 * Stops the music and, unless the client has just started, resets the running app or initializes
 * one if there is none.
 */
#include "client/VHUI/VHUILogo.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHSoundManager/VHSoundManager.h"

COMPONENT(VHUILogo);

void VHUILogo::OnCreated() {
  VHSoundManager::STOP_BGM();
  if (VHSceneLoader::IPARAM == VHSceneLoader::FROM_START) return;  // has just started
  if (VHApp::IsValid())
    VHApp::Instance().ResetApp();
  else
    VHApp::ExplicitInit();
}
