/*
 * Looks up the server of a world in the gate list and logs in there by a VHServerHop, for the way
 * to the war as for the way home. _WorldWarZoneMoveState tells the two apart: above 0 while
 * entering, LEAVING while returning. A failed entry shows a box, and closing it starts the return.
 * A failed return ends in the start scene.
 */
#include "client/VHGame/VHTravel/VHWorldWarHop.h"

#include "client/VHApp/VHApp.h"
#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHTravel/VHServerHop.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/GATE_INFO.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Log.h"

using State = VH_GLOBAL_DATA;

static constexpr int kWarWorld = 99;
static constexpr double kPause = 3, kPatience = 15, kReturnDelay = 0.2;  // seconds

// Null: there is no such world, or no password to enter it with.
static const GATE_INFO* ServerOf(int worldNumber) {
  const GATE_INFO* server =
      FirstRow(VH_NETWORK_OBJECT::Instance().mGATE_INFO,
               [=](const GATE_INFO& each) { return each.mWorldNumber == worldNumber; });
  if (!server || !VHAppDef::PLATFORM_LOGIN_PWD.empty()) return server;
  engine::LogError("No way between worlds: PLATFORM_LOGIN_PWD is not set.");
  return nullptr;
}

// The two numbers are captured by value because the function outlives this call. Account and
// avatar are read only when it runs, after the connection is made.
static VHServerHop HopTo(const GATE_INFO& server, int homeWorld, int zoneSort) {
  return {.Address = server.mWorldIP,
          .Port = server.mWorldPort,
          .LogIn =
              [homeWorld, zoneSort] {
                return VH_NETWORK_OBJECT::Instance().T_LOAD(
                    VHAppCfg::APP_VERSION, State::LoginType, State::USER_EMAIL, State::SOCIAL_ID,
                    VHAppDef::PLATFORM_LOGIN_PWD, homeWorld, State::CUR_AVATAR().mAvatarName,
                    zoneSort);
              },
          .Pause = kPause,
          .Patience = kPatience,
          .TryAgain = true};
}

void VHWorldWarHop::EnterWorldWarZone(int zoneSort) {
  // Both tests are needed: a zone move or a way back to the characters sets only IsChangingZone,
  // and it uses the same connection.
  if (IsUnderWay() || _Game.IsChangingZone) return;
  const GATE_INFO* server = ServerOf(kWarWorld);
  // Nothing has been closed yet, so the box needs no way home behind it.
  if (!server) return OnEnterWorldWarZoneError(zoneSort, false);
  // From here on OnRefused takes a server's refusal for its own and knows which text to show.
  _WorldWarZoneMoveState = zoneSort;
  _Game.IsChangingZone = true;
  IVHGameUI::Instance->ActivateTouchBlockObj(true);
  _Game.StartTask(Enter(*server, zoneSort));
}

engine::Task<> VHWorldWarHop::Enter(const GATE_INFO& server, int zoneSort) {
  VHServerHop hop = HopTo(server, State::CUR_AVATAR().mWorldNumber, zoneSort);
  const VHServerHop::End end = co_await hop.Run();
  // A refusal also counts as ANSWERED and reaches OnRefused by way of R_LOAD_OK, so only a missing
  // answer is told here; otherwise the box would open twice.
  if (end != VHServerHop::ANSWERED) OnEnterWorldWarZoneError(zoneSort, true);
}

void VHWorldWarHop::OnEnterWorldWarZoneError(int zoneSort, bool returnOriZone) {
  IVHGameUI::Instance->ActivateTouchBlockObj(false);  // the box wants its tap
  IVHGameUI::Instance->Scene().OpenOKMsgBox(
      VHStringTable::Get(zoneSort == 1 ? 92083_str : 20017_str), 0,
      [this, returnOriZone](auto&&...) {
        if (returnOriZone) ReturnToOriZone();
      });
}

bool VHWorldWarHop::OnRefused() {
  // LEAVING lies below IDLE, so a refusal on the way home gives false and the caller shows its own
  // error, instead of starting another return.
  if (_WorldWarZoneMoveState <= IDLE) return false;
  OnEnterWorldWarZoneError(_WorldWarZoneMoveState, true);
  return true;
}

// ---- Home

void VHWorldWarHop::ExitWorldWarZone() {
  if (!IsUnderWay()) ReturnToOriZone();
}

void VHWorldWarHop::ReturnToOriZone() {
  if (_IsReturning) return;  // another one would tear down the login of the first
  _IsReturning = true;
  _WorldWarZoneMoveState = LEAVING;
  _Game.IsChangingZone = true;
  IVHGameUI::Instance->ActivateTouchBlockObj(true);
  _Game.StartTask(Return());
}

engine::Task<> VHWorldWarHop::Return() {
  co_await engine::Seconds(kReturnDelay);
  if (const GATE_INFO* home = ServerOf(State::CUR_AVATAR().mWorldNumber)) {
    VHServerHop hop = HopTo(*home, 0, 0);
    const VHServerHop::End end = co_await hop.Run();
    if (end == VHServerHop::ANSWERED) co_return;  // R_LOAD_OK goes on
  }
  // Reached when the home world has no usable server as well as when the hop has failed.
  VHApp::GotoStartScene();
}
