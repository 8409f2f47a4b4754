#pragma once

#include "client/VHDataTable/VHWarZoneDataTable.h"

// The scheduled wars and contested places, as they stand for the current avatar. Each kind is named
// after its first zone:
//   49 tribe war, 160 total war, 801 total war of the worlds, 851 raid of the worlds,
//   91 occupation battle, 38 the valley that one tribe holds, 451 arenas, 481 the sectioned war
//
// "Avaiable" says that the avatar may enter now, from where it stands.
class VHBattleUtil {
  using War = VH_WARZONE_DATA;

 public:
  static constexpr int Zone38_Occupy_Time = 300;   // a full gauge
  static constexpr int PvpDamageRatio_Max = 500;   // a full slider
  static constexpr int Zone94_Type_Key = 99235;    // item that opens the zones of type 94
  static constexpr int Zone94_Max_Person = 100;    // of each tribe
  static constexpr int Zone91Number = 91;          // zones
  static constexpr int Zone481GapNumber = 481;     // … of section 0
  static constexpr int Zone481KyoungNumber = 482;  // … of section 1
  static constexpr int Zone_451_Entry = 90319;     // tickets to the arenas
  static constexpr int RE_Zone_451_Entry = 90320;

  // ---- The war of my level
  static bool IsMyRegularBattleExist();  // any of the four
  static bool TRY_GET_MY_ZONE49_WAR_ZONE_DATA(const War*& myWarZoneData);
  static bool TRY_GET_MY_ZONE160_WAR_ZONE_DATA(const War*& myWarZoneData);
  static bool TRY_GET_MY_ZONE801_WAR_ZONE_DATA(const War*& myWarZoneData);
  static bool TRY_GET_MY_ZONE851_WAR_ZONE_DATA(const War*& myWarZoneData);
  // The place of my level among the bands of that war; -1: none, or a row of another war.
  static int GetOrderMyZone160War(const War* myWarZoneData);
  static int GetOrderMyZone801War(const War* myWarZoneData);
  static int GetOrderMyZone851War(const War* myWarZoneData);
  static int GetWinConditionTime(const War* warZoneData);  // seconds; -1 without a row
  // The hour when it starts next, in server time.
  static bool GetNextZone49HourInServer(int& nextHour);
  static bool GetNextZone160HourInServer(int& nextHour);
  static bool GetNextZone801HourInServer(int& nextHour);

  static bool Is_Zone49_Avaiable();
  static bool Is_Zone49_Playing();
  static bool Is_Zone160_Avaiable();
  static bool Is_Zone801_Avaiable();

  // ---- Occupation battle
  static bool Is_Zone91_Avaiable();
  static bool IS_OK_Participation_Zone91Type();
  static bool Get_Zone91_OccupyTime(int& value);

  // ---- Zone 38, and the zones that are open to the tribe that won it
  static bool Is_Zone38_Avaiable();
  static bool Is_Zone38_Playing();
  static bool Check_YongPok_Level();
  static bool Is_Zone38_Reward_39_Avaiable();
  static bool Is_Zone38_Reward_90_Avaiable();
  static bool Check_MyTribe_Zone38_IsOccupy();

  // ---- Tribe stones
  static bool Is_Tribe_StoneWar_Avaiable();
  static bool Is_Tribe_Stone_War_Playing() { return Is_Tribe_StoneWar_Avaiable(); }
  static bool Check_Is_My_Stone_Owner();  // whether my tribe holds its own

  // ---- Arenas
  static bool CheckCanGoMotoRegion();                    // one is open and has room
  static bool TRY_GET_MOTOO_INFOINDEX(int& tInfoIndex);  // the current one in the world's record
  static bool Is_Zone451_Avaiable();
  static int GET_SERVER_MOTOO_LV();  // the lowest level for them in this world

  // ---- Sectioned war
  static int Get_My_GUNGON_PARTICIPATION_SECTION() { return 1; }
  static bool IS_OK_Participation_Zone481Type();
  static bool IS_OK_Entrance_Zone481Type();
};
