#include "client/VHUI/VHStartClient.h"

#include "client/VHApp/VHSceneName.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHSoundManager/VHSoundManager.h"

void VHStartClient(engine::Engine& engine) {
  VHAssetServer::Initialize(engine);
  VHUpperRooms::CreateNetwork = VH_NETWORK_OBJECT::ExplicitInit;
  VHUpperRooms::CloseNetwork = [] {
    if (VH_NETWORK_OBJECT::IsValid()) VH_NETWORK_OBJECT::Instance().Close();
  };
  VHUpperRooms::InitGlobalData = VH_GLOBAL_DATA::Initialize;
  VHUpperRooms::CurAvatarName = [] { return VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName; };
  VHUpperRooms::SelectedServerNumber = [] { return VH_GLOBAL_DATA::SelectedServerNumber; };
  VHUpperRooms::CreateSounds = VHSoundManager::ExplicitInit;
  VHUpperRooms::ClearAssets = VHAssetServer::Clear;
  engine.LoadScene(VHSceneName::START, engine::LoadMode::Single);
}
