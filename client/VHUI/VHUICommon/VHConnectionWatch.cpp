/*
 * Reports a lost connection and latches NetErrorState, so later calls return false without asking
 * the socket again.
 */
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"

#include "client/VHApp/VHApp.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"

bool VHConnectionWatch::CheckNetwork() {
  if (VH_GLOBAL_DATA::NetErrorState != 0) return false;
  if (VH_NETWORK_OBJECT::Instance().IsSocketAlive()) return true;
  VHUIScene* scene = VHUIScene::Current();
  if (!scene) return false;  // nobody to tell yet
  // Set even while the app quits and no box opens. Without a scene it stays 0, and the next call
  // tries again.
  VH_GLOBAL_DATA::NetErrorState = -1;
  if (!VHApp::IsQuitting)
    scene->OpenCriticalErrorMsgBox(VHStringTable::Get(VHStrID::NET_ERR_DISCONNECTED));
  return false;
}
