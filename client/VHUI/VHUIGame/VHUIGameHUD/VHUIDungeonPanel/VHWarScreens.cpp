/*
 * Creates the panel of the war that the player is in and passes reports on to it. Build picks
 * panels by the type of the current zone and creates none for the other wars, so the handlers test
 * their field before using it. Many also test that the report is about the player's own war.
 * Points and some winners are read from the global state, not from the message, so that state must
 * be updated before the message is sent. The occupier's name goes to the manual targeting as well.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIDungeonPanel/VHWarScreens.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGame/VHGame.h"
#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHudContent/VHUIWar/VHWarTexts.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"
#include "client/VHUtils/VHContentUtils/VHGuildUtil.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using Battle = VHBattleUtil;
using State = VH_GLOBAL_DATA;
using Zone = VHZoneUtil;

namespace {

// Creates a panel once: a field that is already filled is left alone, so Build can run again
// without making a second one. Without a game UI nothing is made, and the field stays empty for a
// later try.
template <class UI>
void Make(engine::Ref<UI>& field, int asset) {
  if (field || !VHUIGame::Instance) return;
  field = VHAssetServer::CreateUIObj<UI>(asset);
  // Creation can yield nothing. The field is then empty, and the handlers pass over it.
  if (field) field->Owner().SetParent(VHUIGame::Instance->HUD->WarUIParent.Get());
}

bool IsIn(const VH_WARZONE_DATA* war) {
  return war && war->mZoneNumber == State::CUR_ZONE_NUMBER;
}

bool IsInWar() {
  return Zone::IsTribeBattleZone(Zone::CurZoneType());
}

// The row of the tribe war that a report is about, if that is mine and I am in it.
const VH_WARZONE_DATA* MyTribeWar(int index) {
  const VH_WARZONE_DATA* war = nullptr;
  // Reports count from 0 and rows from 1, so row 4 belongs to index 3. The lookup must stand
  // before the comparison, which uses the row it fills in.
  return IsInWar() && Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) && war->mIndex - 1 == index
             ? war
             : nullptr;
}

bool IsWithArmies() {
  // Being in the zone isn't enough; the player must also be one who may take part.
  return Zone::IsCurZoneIS91Type() && Battle::IS_OK_Participation_Zone91Type();
}

// Here the index of the report is compared with the section as it is, without the shift by one
// that MyTribeWar needs.
bool IsMySection(int index) {
  return Zone::IsCurZoneIS481Type() && index == Battle::Get_My_GUNGON_PARTICIPATION_SECTION();
}

void SetOccupier(const std::string& avatarName) {
  // Does nothing without a game. Callers use it apart from their panel, so targeting hears of the
  // occupier even if the panel is missing.
  if (VHGame::Instance) VHGame::Instance->ManualTarget.OccupyingAvatar = avatarName;
}

}  // namespace

void VHWarScreens::Build() {
  using enum VHEnum::E_ZONE_TYPE;
  const VHEnum::E_ZONE_TYPE type = Zone::CurZoneType();
  const VH_WARZONE_DATA* war = nullptr;
  // Several wars share this type of zone, so the type alone doesn't settle which panel is needed.
  // The first two compare the zone number of the player's row with the current one.
  if (type == TRIBE_WAR) {
    if (Battle::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(war) && IsIn(war)) Make(Zone49, 1301);
    if (Battle::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war) && IsIn(war)) Make(Zone160, 1303);
    if (IsWithArmies()) Make(Zone91, 1304);
    if (Zone::IsCurZoneIS481Type()) Make(Zone481, 1307);
  }
  if (type == YONG_POG_JIN) Make(Zone38, 1300);
  if (type == MOOTO) Make(Zone451, 1305);
  if (type == WORLD_TOTAL_WAR) Make(Zone801, 1306);
  // A raid counts both before and after its start, so a player who comes in during the raid gets
  // the panel too. Below zero means that there is none.
  if (type == RAID && (VHGuildUtil::GetMyBeforeStartGuildRaidInfo() >= 0 ||
                       VHGuildUtil::GetMyAfterStartGuildRaidInfo() >= 0))
    Make(Zone601, 1308);
}

// Called by the dungeon panel when it is created and again when it is destroyed, with the same
// list both times. ZONE801_UPDATE_STATE isn't in it; the dungeon panel passes that one on
// directly.
void VHWarScreens::RegisterMsgListeners(VHMsnLRT val) {
  using W = VHWarScreens;
  using M = VHMsgID;
  // Grouped by the number of arguments, which is part of the type of a message. Start and progress
  // of zone 38 share a handler, as both just set the gauge.
  static constexpr struct {
    VHMessenger<int>::Event event;
    void (W::*handler)(int);
  } kOne[] = {
      {M::ZONE49_TYPE_OCCUPATION_FAIL, &W::ZONE49_TYPE_OCCUPATION_FAIL},
      {M::ZONE38_TYPE_OCCUPATION_START, &W::ZONE38_TYPE_OCCUPATION},
      {M::ZONE38_TYPE_OCCUPATION_PROGRESS, &W::ZONE38_TYPE_OCCUPATION},
      {M::ZONE38_TYPE_OCCUPATION_SUCESS, &W::ZONE38_TYPE_OCCUPATION_SUCESS},
      {M::ZONE91_TYPE_OCCUPATION_FAIL, &W::ZONE91_TYPE_OCCUPATION_FAIL},
      {M::ZONE91_TYPE_DOOR_OPEN, &W::ZONE91_TYPE_DOOR_OPEN},
      {M::ZONE481_TYPE_START, &W::ZONE481_TYPE_START},
      {M::ZONE481_BUFF_UPDATE, &W::ZONE481_BUFF_UPDATE},
      {M::ZONE451_START, &W::ZONE451_START},
      {M::ZONE451_COUNTING, &W::ZONE451_COUNTING},
      {M::ZONE451_SCORE, &W::ZONE451_SCORE},
      {M::ZONE601_TYPE_START, &W::ZONE601_TYPE_START},
      {M::ZONE601_TYPE_FAIL, &W::ZONE601_TYPE_FAIL},
      {M::ZONE601_TYPE_SUCCESS, &W::ZONE601_TYPE_SUCCESS},
  };
  static constexpr struct {
    VHMessenger<int, int>::Event event;
    void (W::*handler)(int, int);
  } kTwo[] = {
      {M::ZONE49_TYPE_ENDTIME_UPDATE, &W::ZONE49_TYPE_ENDTIME_UPDATE},
      {M::ZONE49_TYPE_OCCUPATION_START, &W::ZONE49_TYPE_OCCUPATION_START},
      {M::ZONE49_TYPE_END, &W::ZONE49_TYPE_END},
      {M::ZONE160_TYPE_ENDTIME_UPDATE, &W::ZONE160_TYPE_ENDTIME_UPDATE},
      {M::ZONE160_SCORE_UPDATE, &W::ZONE160_SCORE_UPDATE},
      {M::ZONE160_TYPE_END, &W::ZONE160_TYPE_END},
      {M::ZONE91_TYPE_ENDTIME_UPDATE, &W::ZONE91_TYPE_ENDTIME_UPDATE},
      {M::ZONE91_TYPE_OCCUPATION_START, &W::ZONE91_TYPE_OCCUPATION_START},
      {M::ZONE91_TYPE_END, &W::ZONE91_TYPE_END},
      {M::ZONE481_TYPE_ENDTIME_UPDATE, &W::ZONE481_TYPE_ENDTIME_UPDATE},
      {M::ZONE481_TYPE_END, &W::ZONE481_TYPE_END},
      {M::ZONE451_END, &W::ZONE451_END},
      {M::ZONE601_TYPE_TIME_UPDATE, &W::ZONE601_TYPE_TIME_UPDATE},
  };
  for (const auto& [event, handler] : kOne)
    VHMessenger<int>::RegisterListener(val, event, {this, handler});
  for (const auto& [event, handler] : kTwo)
    VHMessenger<int, int>::RegisterListener(val, event, {this, handler});
  VHMessenger<>::RegisterListener(val, M::ZONE38_TYPE_OCCUPATION_FAIL,
                                  {this, &W::ZONE38_TYPE_OCCUPATION_FAIL});
  using Occupier = VHMessenger<int, std::string, std::string, int>;
  Occupier::RegisterListener(val, M::R_NEWS_INFO_ZONE49_OCCUPY,
                             {this, &W::R_NEWS_INFO_ZONE49_OCCUPY});
  Occupier::RegisterListener(val, M::R_NEWS_INFO_ZONE91_OCCUPY,
                             {this, &W::R_NEWS_INFO_ZONE91_OCCUPY});
}

// ---- Tribe war

void VHWarScreens::ZONE49_TYPE_ENDTIME_UPDATE(int index, int seconds) {
  if (MyTribeWar(index) && Zone49) Zone49->SetRemainTime(seconds);
}

void VHWarScreens::ZONE49_TYPE_OCCUPATION_START(int index, int tribe) {
  const VH_WARZONE_DATA* war = MyTribeWar(index);
  // The tribe must be 1 to 3 before it is used, less one, as an index into the points.
  if (!war || !Zone49 || !IsBetween(tribe, 1, 3)) return;
  const int needed = Battle::GetWinConditionTime(war);
  // The gauge runs down: if 600 are needed and the tribe has 250 points, 350 are left.
  const int left = needed - VHWorldNumber(State::G_WORLD_INFO.mZone049TypePoint, index, tribe - 1);
  Zone49->SetGauge(VHTribeUtil::GetTribeColorName(tribe), left, needed);
  Zone49->SetScoreBoard(left, tribe);
}

void VHWarScreens::ZONE49_TYPE_OCCUPATION_FAIL(int index) {
  if (!MyTribeWar(index)) return;
  // Tested by itself, so that the occupier below is reset even if there is no panel.
  if (Zone49) Zone49->OccupationFail();
  SetOccupier("");
}

void VHWarScreens::ZONE49_TYPE_END(int index, int winTribe) {
  if (!MyTribeWar(index) || !Zone49) return;
  Zone49->SetResult(winTribe);
  Zone49->OffScoreBoard(false);
}

void VHWarScreens::R_NEWS_INFO_ZONE49_OCCUPY(int tribe, std::string guildName,
                                             std::string avatarName, int) {
  // Asks just for the type of the zone, as this report brings no index that is used to tell one
  // war from another.
  if (!IsInWar()) return;
  SetOccupier(avatarName);
  if (Zone49) Zone49->SetGaugeLabel(VHWarTexts::Occupier(tribe, guildName, avatarName));
}

// ---- The gate that one tribe holds

void VHWarScreens::ZONE38_TYPE_OCCUPATION(int value) {
  if (!Zone::IsYongPokZone(Zone::CurZoneType())) return;
  const G_WORLD_INFO& world = State::G_WORLD_INFO;
  // The message carries only the progress. Tribe, guild and name come from the global state, which
  // has to hold the new occupier by now.
  SetOccupier(world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME);
  if (Zone38)
    Zone38->SetGauge(VHWarTexts::Occupier(world.mZONE_038_BATTLE_OCCUPATION_TRIBE,
                                          world.mZONE_038_BATTLE_OCCUPATION_GUILD_NAME,
                                          world.mZONE_038_BATTLE_OCCUPATION_AVATAR_NAME),
                     value, Battle::Zone38_Occupy_Time);
}

void VHWarScreens::ZONE38_TYPE_OCCUPATION_FAIL() {
  if (!Zone::IsYongPokZone(Zone::CurZoneType())) return;
  SetOccupier("");
  if (Zone38) Zone38->OccupationFail();
}

void VHWarScreens::ZONE38_TYPE_OCCUPATION_SUCESS(int) {
  // Success ends the contest, so the panel closes rather than showing a result. The zone isn't
  // asked, since the panel exists only where Build made it.
  if (Zone38) Zone38->Close();
}

// ---- Total war

void VHWarScreens::ZONE160_TYPE_ENDTIME_UPDATE(int index, int seconds) {
  // The index is handed on instead of being compared here, unlike in the tribe war.
  if (IsInWar() && Zone160) Zone160->EndTimeUpdate(index, seconds);
}
void VHWarScreens::ZONE160_SCORE_UPDATE(int index, int value) {
  if (IsInWar() && Zone160) Zone160->ScoreUpdate(index, value);
}
void VHWarScreens::ZONE160_TYPE_END(int index, int winTribe) {
  if (IsInWar() && Zone160) Zone160->SetResult(index, winTribe);
}

// ---- The three armies

void VHWarScreens::ZONE91_TYPE_ENDTIME_UPDATE(int, int seconds) {
  if (IsWithArmies() && Zone91) Zone91->SetRemainTime(seconds);
}

void VHWarScreens::ZONE91_TYPE_OCCUPATION_START(int, int tribe) {
  int needed = 0;
  // The lookup fills needed, so it must succeed before the subtraction. The range of the tribe is
  // tested here too, ahead of its use as an index.
  if (!IsWithArmies() || !Zone91 || !Battle::Get_Zone91_OccupyTime(needed) ||
      !IsBetween(tribe, 1, 3))
    return;
  // Works as in the tribe war, but there is one such war, so the points are kept by tribe alone
  // and the index of the report is ignored.
  const int left = needed - VHWorldNumber(State::G_WORLD_INFO.mZone091TypePoint, tribe - 1);
  Zone91->SetGauge(VHTribeUtil::GetTribeColorName(tribe), left, needed);
  Zone91->SetScoreBoard(left, tribe);
}

void VHWarScreens::ZONE91_TYPE_OCCUPATION_FAIL(int) {
  if (!IsWithArmies()) return;
  if (Zone91) Zone91->OccupationFail();
  SetOccupier("");
}

void VHWarScreens::ZONE91_TYPE_DOOR_OPEN(int index) {
  if (Zone91) Zone91->ZONE91_TYPE_DOOR_OPEN(index);
}

void VHWarScreens::ZONE91_TYPE_END(int, int) {
  // Takes the winner from the global state; both numbers of the message are left unused.
  if (IsWithArmies() && Zone91) Zone91->SetResult(State::G_WORLD_INFO.mZone091TypeWinTribe);
}

void VHWarScreens::R_NEWS_INFO_ZONE91_OCCUPY(int tribe, std::string guildName,
                                             std::string avatarName, int) {
  // Wider than IsWithArmies: being in the zone is enough here, whether or not the player may take
  // part.
  if (!Zone::IsCurZoneIS91Type()) return;
  SetOccupier(avatarName);
  if (Zone91) Zone91->SetGaugeLabel(VHWarTexts::Occupier(tribe, guildName, avatarName));
}

// ---- The war of the sections

void VHWarScreens::ZONE481_TYPE_START(int index) {
  // Compares the section but not the zone, as the panel is made in Build only inside such a zone.
  if (Zone481 && index == Battle::Get_My_GUNGON_PARTICIPATION_SECTION())
    Zone481->ZONE481_TYPE_START(index);
}
void VHWarScreens::ZONE481_TYPE_ENDTIME_UPDATE(int index, int seconds) {
  if (IsMySection(index) && Zone481) Zone481->SetRemainTime(seconds);
}
void VHWarScreens::ZONE481_TYPE_END(int index, int) {
  // The winners are kept by section, so the index of the report picks the right one. The message's
  // own second number isn't used.
  if (IsMySection(index) && Zone481)
    Zone481->SetResult(VHWorldNumber(State::G_WORLD_INFO.mZone481TypeWinTribe, index));
}
void VHWarScreens::ZONE481_BUFF_UPDATE(int) {
  if (Zone481) Zone481->ZONE481_BUFF_UPDATE();
}

// ---- Arenas

void VHWarScreens::ZONE451_START(int index) {
  // The arena handlers test just for the panel and pass the index on unchanged.
  if (Zone451) Zone451->Zone451Start(index);
}
void VHWarScreens::ZONE451_COUNTING(int index) {
  if (Zone451) Zone451->EndTimeUpdate(index);
}
void VHWarScreens::ZONE451_SCORE(int index) {
  if (Zone451) Zone451->UpdateScore(index);
}
void VHWarScreens::ZONE451_END(int index, int winSide) {
  if (Zone451) Zone451->SetResult(index, winSide);
}

// ---- Raid of the guilds

void VHWarScreens::ZONE601_TYPE_START(int index) {
  // As in the arena, the index goes to the panel without a test here, and outside a raid the empty
  // field stops the report.
  if (Zone601) Zone601->ZONE601_TYPE_START(index);
}
void VHWarScreens::ZONE601_TYPE_TIME_UPDATE(int index, int seconds) {
  if (Zone601) Zone601->EndTimeUpdate(index, seconds);
}
void VHWarScreens::ZONE601_TYPE_FAIL(int index) {
  if (Zone601) Zone601->SetFailResult(index);
}
void VHWarScreens::ZONE601_TYPE_SUCCESS(int index) {
  if (Zone601) Zone601->SetSuccessResult(index);
}

// ---- War of the worlds

void VHWarScreens::ZONE801_UPDATE_STATE(VHUIDT::WORLD_TOTAL_WAR_INFO& info) {
  enum { kGoesOn = 2, kEnds = 3 };
  // Not a listener: the call comes through the dungeon panel, so the zone is tested here before
  // the panel is used.
  if (!Zone::IsWorldTotalBattleZone(Zone::CurZoneType()) || !Zone801) return;
  // The kind of report decides what is read: an end brings the winner, a war that goes on brings
  // the time and three scores. Other kinds change nothing.
  if (info.tSort == kEnds) Zone801->SetResult(info.tZoneNumber, info.tWinNation);
  if (info.tSort == kGoesOn) {
    Zone801->EndTimeUpdate(info.tZoneNumber, info.tTime);
    Zone801->ScoreUpdate(info.tZoneNumber, info.tPoint_1, info.tPoint_2, info.tPoint_3);
  }
}
