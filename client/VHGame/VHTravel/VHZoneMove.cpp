/*
 * Leaves the zone by one of two ways. The answer to a zone move is only stored by R_ZONE_1_OK;
 * PROCESS_PENDING_ZONE_MOVE acts on it in a later frame, closing the connection and loading the
 * next scene. The way back to the characters is a hop to the login server, whose answer comes in
 * through R_LOAD_OK. Both ways set IsChangingZone, and GotoCharSelectScene does nothing while it
 * is set.
 */
#include "client/VHGame/VHTravel/VHZoneMove.h"

#include <utility>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHSceneLoader.h"
#include "client/VHApp/VHSceneName.h"
#include "client/VHDataTable/VHMissionDungeonDataTable.h"
#include "client/VHDataTable/VHMonsterWaveDataTable.h"
#include "client/VHDataTable/VHZoneDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHTravel/VHServerHop.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using State = VH_GLOBAL_DATA;

// Some dungeons have a zone for each range of levels.
static int ZoneForMyLevel(int zone) {
  const int level = State::CUR_AVATAR().mLevel;
  // Zone 350, for instance, is replaced by the one the dungeon table names for the level, while
  // zone 38 passes unchanged.
  if (IsBetween(zone, 301, 400)) return VHMissionDungeonDataTable::GetZoneNumByUserLv(level);
  if (IsBetween(zone, 401, 430)) return VHMonsterWaveDataTable::GetZoneNumByUserLv(level);
  return zone;
}

// ---- Into another zone

void VHZoneMove::R_ZONE_1_OK(int result, int zoneNumber, std::string zoneIP, int zonePort) {
  IVHGameUI::Instance->ActivateNetProcessPanel(false);
  // During a hop between worlds a refusal is not stored: it either leads home through OnRefused or
  // ends in the critical error. A success is stored like any other.
  if (result != 0 && _Game.WorldWarHop.IsUnderWay()) {
    if (!_Game.WorldWarHop.OnRefused())
      IVHGameUI::Instance->OpenCriticalErrorMsgBox(VHStrID::NET_ERR_NETWORK);
    return;
  }
  _PendingZoneMoveInfo = {result, zoneNumber, std::move(zoneIP), zonePort};
}

bool VHZoneMove::PROCESS_PENDING_ZONE_MOVE() {
  // An answer that comes before the game has started stays stored and is looked at again in the
  // next frame.
  if (!_PendingZoneMoveInfo || !_Game.GameStarted) return false;
  // Emptied before anything is decided, so that a refused move is reported once and not in each
  // frame.
  const ZoneMoveInfo move = *std::exchange(_PendingZoneMoveInfo, std::nullopt);
  const auto refuse = [](int strID) {
    State::CLEAR_AUTO_MOVE_STATE();
    IVHGameUI::Instance->Scene().ShowErrorMsg(VHStringTable::Get(strID));
    return false;
  };
  if (move.Result != 0) return refuse(move.Result == 1 ? 100015_str : VHStrID::NET_ERR_NETWORK);
  const int zone = ZoneForMyLevel(move.ZoneNumber);
  const VH_ZONE_DATA* row = nullptr;
  // The row is looked up before the connection is closed; an unknown zone thus leaves the player
  // where he is, with a message.
  if (!VHZoneDataTable::TRY_GET_ZONE_DATA(zone, row)) return refuse(12789_str);

  _Game.IsChangingZone = true;
  State::CLEAR_AUTO_MOVE_ZONE_NUMBER();  // the walk goes on over there
  State::NetErrorState = 0;
  VH_NETWORK_OBJECT::Instance().Close();
  State::SetCurZoneInfo(zone, move.ZoneIP, move.ZonePort, *row);
  VHSceneLoader::LoadScene(VHSceneName::LOADING);
  return true;
}

// ---- Back to the characters

void VHZoneMove::GotoCharSelectScene() {
  if (_Game.IsChangingZone) return;
  _Game.IsChangingZone = true;
  IVHGameUI::Instance->ActivateTouchBlockObj(true);
  _Game.StartTask(ReturnToLoginServer());
}

engine::Task<> VHZoneMove::ReturnToLoginServer() {
  // Pause and TryAgain keep their defaults, so there is a single attempt, made at once. World 0,
  // the empty name and sort 0 stand where a hop to the war names the character.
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

// Serves the logins of VHWorldWarHop too: success leads to the choice of characters from either,
// while a refusal is offered to that hop first and becomes a critical error only if it declines.
void VHZoneMove::R_LOAD_OK(int result) {
  IVHGameUI::Instance->ActivateNetProcessPanel(false);
  if (result == 0)
    VHSceneLoader::LoadScene(VHSceneName::CHAR_SELECT);
  else if (!_Game.WorldWarHop.OnRefused())
    IVHGameUI::Instance->OpenCriticalErrorMsgBox(VHStrID::NET_ERR_NETWORK);
}
