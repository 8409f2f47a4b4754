#include "client/VHGame/VHTravel/VHZoneMove.h"

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHTravel/VHServerHop.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

using State = VH_GLOBAL_DATA;

void VHZoneMove::GotoCharSelectScene() {
  if (_Game.IsChangingZone) return;
  _Game.IsChangingZone = true;
  IVHGameUI::Instance->ActivateTouchBlockObj(true);
  _Game.StartTask(ReturnToLoginServer());
}

engine::Task<> VHZoneMove::ReturnToLoginServer() {
  VHServerHop hop{
      .Address = State::CurLoginServerIP, .Port = State::CurLoginServerPort, .LogIn = [] {
        return VH_NETWORK_OBJECT::Instance().T_LOAD(VHAppCfg::APP_VERSION, State::LoginType,
                                                    State::USER_ID, State::SOCIAL_ID,
                                                    State::USER_PWD, 0, "", 0);
      }};
  const VHServerHop::End end = co_await hop.Run();
  if (end == VHServerHop::ANSWERED) co_return;  // R_LOAD_OK goes on
  IVHGameUI::Instance->OpenCriticalErrorMsgBox(
      end == VHServerHop::NOT_CONNECTED ? VHStrID::NET_ERR_FAIL_CONNECT : VHStrID::NET_ERR_NETWORK);
}

void VHZoneMove::R_LOAD_OK(int result) {
  IVHGameUI::Instance->ActivateNetProcessPanel(false);
  if (result == 0)
    VHSceneLoader::LoadScene(VHSceneName::CHAR_SELECT);
  else
    IVHGameUI::Instance->OpenCriticalErrorMsgBox(VHStrID::NET_ERR_NETWORK);
}
