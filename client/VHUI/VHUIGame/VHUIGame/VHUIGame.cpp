#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"

#include "client/VHGame/VHGame.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHConnectionWatch.h"

COMPONENT(VHUIGame);

void VHUIGame::OnCreated() {
  VHUIScene::OnCreated();
  Instance = this;
  IVHGameUI::Instance = this;
}

void VHUIGame::OnDestroyed() {
  VHUIScene::OnDestroyed();
  VHUIAppQuitBox::GotoCharSelectScene = nullptr;
  Instance = nullptr;
  IVHGameUI::Instance = nullptr;
}

void VHUIGame::OnStartGame() {
  VHUIAppQuitBox::GotoCharSelectScene = [] {
    if (VHGame::Instance) VHGame::Instance->ZoneMove.GotoCharSelectScene();
  };
}

bool VHUIGame::CheckNetwork() {
  // While the loading scene still covers the game, a message would go away with it.
  return Current() != this || VHConnectionWatch::CheckNetwork();
}

void VHUIGame::OpenCriticalErrorMsgBox(int strID) {
  OpenCriticalErrorMsgBox(VHStringTable::Get(strID));
}
