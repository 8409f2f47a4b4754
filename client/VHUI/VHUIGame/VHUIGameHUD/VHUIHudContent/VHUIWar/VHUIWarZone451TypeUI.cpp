/*
 * Follows one arena through waiting, fight and result. OnCreated looks up the player's arena, and
 * events for other arenas are ignored. Zone451Start ends the waiting and has FindPlayers look up
 * both fighters, which settles the player's side and whether scores can be shown. Until the fight
 * begins, an exit button lets the player go home.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHUIWarZone451TypeUI.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHInfoBar/VHUIPCInfoBar.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIWarZone451TypeUI);

using engine::Format;
using State = VH_GLOBAL_DATA;

void VHUIWarZone451TypeUI::Fields(engine::FieldVisitor& f) {
  VHUIWarUI::Fields(f);
  f(FIELD(_WaitingObject));
  f(FIELD(_Player1_Tribe));
  f(FIELD(_Player_1_ScoreLabel));
  f(FIELD(_Player2_Tribe));
  f(FIELD(_Player_2_ScoreLabel));
  f(FIELD(_ExitBtn));
}

void VHUIWarZone451TypeUI::OnCreated() {
  VHUIWarUI::OnCreated();
  // With -1, IsMine refuses every index and the exit button never appears.
  if (!VHBattleUtil::TRY_GET_MOTOO_INFOINDEX(_tInfoIndex)) _tInfoIndex = -1;
  _WaitingObject->SetActive(true);
  _Player1_Tribe->Owner().SetActive(false);
  _Player2_Tribe->Owner().SetActive(false);
  _ExitBtn->onClick = [this] { Leave(); };
  _ExitBtn->Owner().SetActive(false);
  CallLater("exit", 5, [this] { ExitBtnOn(); });
}

// ---- Leaving, until the fight begins

static bool IsFought(int arena) {
  // States above 1 count as a fight that has begun, after which leaving is refused.
  return VHWorldNumber(State::G_WORLD_INFO.mZone451TypeState, arena) > 1;
}

void VHUIWarZone451TypeUI::ExitBtnOn() {
  // The state is read when the delay is over, as the fight may have begun in the meantime.
  if (_tInfoIndex >= 0 && !IsFought(_tInfoIndex)) _ExitBtn->Owner().SetActive(true);
}

void VHUIWarZone451TypeUI::Leave() {
  constexpr int kHome = 12;
  // Checked again at the click, because the state can change while the button is still on the
  // screen.
  if (IsFought(_tInfoIndex))
    return VHUIScene::Current()->ShowCommonMsg(VHStringTable::Get(97104_str));
  VH_NETWORK_OBJECT::Instance().T_ZONE_1(
      kHome, VHZoneUtil::GetHomeTownZoneNumber(State::CUR_AVATAR().RealTribe()));
}

// ---- The fight

void VHUIWarZone451TypeUI::Zone451Start(int index) {
  if (!IsMine(index)) return;
  _WaitingObject->SetActive(false);
  FindPlayers();
  _ExitBtn->Owner().SetActive(false);
  // A fight that starts before the delay is over leaves the call pending, so it is dropped here.
  CancelCall("exit");
}

// Looks a fighter up by the two numbers of its identity, and returns null with the icon hidden if
// it isn't found. Otherwise the bar over its head shows the given string in place of its name,
// coloured unless it is the player's own; a watcher sees both coloured.
static VHPlayerActor* Introduce(const std::array<int, 2>& identity, int name, VHUITribeIcon& icon) {
  VHPlayerActor* player =
      VHGame::Instance ? VHGame::Instance->Objects.Players.Find(identity[0], identity[1]) : nullptr;
  icon.Owner().SetActive(player);
  if (!player) return nullptr;
  const std::string text = VHStringTable::Get(name);
  if (VHUIPCInfoBar* bar = player->View.InfoBar())
    bar->SetName(player->IsMyPlayer() ? text : Format("<color=danger>{0}</color>", text));
  const G_OBJECT_FOR_AVATAR& info = player->AvatarInfo;
  icon.SetImage(info.RealTribe(), info.mGuildMarkSort, info.mGuildMarkColor,
                !info.mGuildName.empty());
  return player;
}

void VHUIWarZone451TypeUI::FindPlayers() {
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  const VHPlayerActor* first =
      Introduce(ElementOr(world.mZone451TypePlayerInfo_1, _tInfoIndex), 97109_str, *_Player1_Tribe);
  const VHPlayerActor* second =
      Introduce(ElementOr(world.mZone451TypePlayerInfo_2, _tInfoIndex), 97110_str, *_Player2_Tribe);
  // Must be set before UpdateScore below, which does nothing unless both fighters were found.
  _AreBothHere = first && second;
  // These values are compared with winSide in SetResult, so FIRST and SECOND must keep the numbers
  // 1 and 2.
  _MySide = first && first->IsMyPlayer()     ? FIRST
            : second && second->IsMyPlayer() ? SECOND
                                             : WATCHER;
  UpdateScore(_tInfoIndex);
}

void VHUIWarZone451TypeUI::UpdateScore(int index) {
  if (!IsMine(index) || !_AreBothHere) return;
  const auto show = [&](engine::Text& label, int name, int side) {
    label.Set(Format(VHStringTable::Get(97102_str), VHStringTable::Get(name),
                     VHWorldNumber(State::G_WORLD_INFO.mZone451TypePoint, index, side)));
  };
  // The points are stored by side from 0, unlike E_SIDE, which starts at 1.
  show(*_Player_1_ScoreLabel, 97109_str, 0);
  show(*_Player_2_ScoreLabel, 97110_str, 1);
}

void VHUIWarZone451TypeUI::EndTimeUpdate(int index) {
  if (IsMine(index))
    SetRemainTime(VHWorldNumber(State::G_WORLD_INFO.mZone451TypeRemainTime, index));
}

void VHUIWarZone451TypeUI::SetResult(int index, int winSide) {
  // A watcher's side is 3, so a winSide of 1 or 2 gives the page for a lost fight.
  if (IsMine(index)) ShowResult(winSide == _MySide);
}
