#include "client/VHUI/VHStartClient.h"

#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHSoundManager/VHSoundManager.h"

void VHStartClient(engine::Engine& engine) {
  VHAssetServer::Initialize(engine);
  VHUpperRooms::CreateSounds = VHSoundManager::ExplicitInit;
  VHUpperRooms::ClearAssets = VHAssetServer::Clear;
  engine.LoadScene(VHSceneName::START, engine::LoadMode::Single);
}
