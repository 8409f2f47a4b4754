/*
 * Answers which wars and contested places the current avatar can join or is playing in, and when
 * some of them start next. A typical question goes by level to a row of a data table, then by row
 * index, level band or section to a state in the world's record, and is combined with the zone the
 * avatar stands in. Nothing is cached, so an answer holds only for the avatar, zone and record at
 * the moment of the call.
 */
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHLevelInfoDataTable.h"
#include "client/VHDataTable/VHSamGunDoDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHTimeUtil.h"

using G = VH_GLOBAL_DATA;
using Zone = VHZoneUtil;
using VHEnum::E_ZONE_WAR_TYPE;

namespace {

// In the world's record. Sign-up and the battles around stones go on through both.
enum State { kAnnounced = 1, kOpen = 2 };
bool IsOn(int state) {
  return IsOneOf(state, kAnnounced, kOpen);
}

int MyLevel() {
  return G::CUR_AVATAR().mLevel;
}
int MyTribe() {
  return G::CUR_AVATAR().RealTribe();
}

// Null when no row of this type covers my level, so callers must check. If ranges overlap, the
// first row found wins.
const VH_WARZONE_DATA* MyWar(E_ZONE_WAR_TYPE type) {
  return FirstRow(VHWarZoneDataTable::WarZoneDataDic, [&](const VH_WARZONE_DATA& war) {
    return war.mZoneWarType == type && InRange(MyLevel(), war.mUserLv);
  });
}

// The bands hold the highest level of each and must ascend for the binary search. With {50, 80},
// level 50 gives 0, 51 gives 1 and 81 gives -1.
int PlaceInBands(const VH_WARZONE_DATA* war, E_ZONE_WAR_TYPE type, const std::vector<int>& bands) {
  if (!war || war->mZoneWarType != type) return -1;
  const auto band = std::ranges::lower_bound(bands, MyLevel());
  return band == bands.end() ? -1 : static_cast<int>(band - bands.begin());
}

// Go by the result and not by nextHour: the 0 written on failure could also be read as midnight.
bool NextHour(E_ZONE_WAR_TYPE type, int& nextHour) {
  nextHour = 0;
  const VH_WARZONE_DATA* war = MyWar(type);
  if (!war) return false;
  const auto now = VHTimeUtil::GetServerTime().TimeOfDay();
  // The hours must ascend for the first match to be the next start. The comparison is strict: with
  // {10, 14, 20}, 14:00 sharp already gives 20.
  const int* today =
      FirstRow(war->mStartHour, [&](int hour) { return now < std::chrono::hours(hour); });
  // Past the last start, the first hour of the next day is meant: 21:30 gives 10 in that example.
  // The list must hold at least one hour.
  nextHour = today ? *today : war->mStartHour[0];
  return true;
}

bool IsZone49Open() {
  const VH_WARZONE_DATA* war = MyWar(E_ZONE_WAR_TYPE::REGULAR);
  // Row indexes count from 1 and the states from 0, so row 1 reads state 0. A war that is only
  // announced is not open.
  return war &&
         ElementOr(G::G_WORLD_INFO.mZone049TypeState, std::int64_t{war->mIndex} - 1) == kOpen;
}

bool IsInWarZone() {
  return Zone::IsTribeBattleZone(Zone::CurZoneType()) || Zone::IsWorldWarZone();
}

const VH_SAMGUNDO_DATA* MyOccupationBattle() {
  return FirstRow(VHSamGunDoDataTable::SamGunDoDataDic,
                  [](const VH_SAMGUNDO_DATA& row) { return row.mUserLeastLv <= MyLevel(); });
}

// The state of my section, 0 for who can't take part or is there already.
int MyZone481State() {
  if (Zone::IsCurZoneIS481Type() || MyLevel() < 142) return 0;
  // The section serves as the index. The header fixes it at 1, so the second state is read.
  return ElementOr(G::G_WORLD_INFO.mZone481TypeState,
                   VHBattleUtil::Get_My_GUNGON_PARTICIPATION_SECTION());
}

}  // namespace

// Looks at the level alone and not at the war type, so true doesn't promise that MyWar finds a row
// for a given type.
bool VHBattleUtil::IsMyRegularBattleExist() {
  return FirstRow(VHWarZoneDataTable::WarZoneDataDic,
                  [](const War& war) { return InRange(MyLevel(), war.mUserLv); });
}

// The pointer is written in either case and is null on failure, here and in the next three.
bool VHBattleUtil::TRY_GET_MY_ZONE49_WAR_ZONE_DATA(const War*& myWarZoneData) {
  return (myWarZoneData = MyWar(E_ZONE_WAR_TYPE::REGULAR)) != nullptr;
}
bool VHBattleUtil::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(const War*& myWarZoneData) {
  return (myWarZoneData = MyWar(E_ZONE_WAR_TYPE::TOTAL)) != nullptr;
}
bool VHBattleUtil::TRY_GET_MY_ZONE801_WAR_ZONE_DATA(const War*& myWarZoneData) {
  return (myWarZoneData = MyWar(E_ZONE_WAR_TYPE::WORLD_TOTAL)) != nullptr;
}
bool VHBattleUtil::TRY_GET_MY_ZONE851_WAR_ZONE_DATA(const War*& myWarZoneData) {
  return (myWarZoneData = MyWar(E_ZONE_WAR_TYPE::WORLD_RAID)) != nullptr;
}

// The row only has to be of the right type; the place itself comes from my level, not from the
// row.
int VHBattleUtil::GetOrderMyZone160War(const War* myWarZoneData) {
  return PlaceInBands(myWarZoneData, E_ZONE_WAR_TYPE::TOTAL,
                      VHWarZoneDataTable::TotalWarMaxLvArray);
}
int VHBattleUtil::GetOrderMyZone801War(const War* myWarZoneData) {
  return PlaceInBands(myWarZoneData, E_ZONE_WAR_TYPE::WORLD_TOTAL,
                      VHWarZoneDataTable::WorldTotalWarMaxLvArray);
}
int VHBattleUtil::GetOrderMyZone851War(const War* myWarZoneData) {
  return PlaceInBands(myWarZoneData, E_ZONE_WAR_TYPE::WORLD_RAID,
                      VHWarZoneDataTable::WorldRaidWarMaxLvArray);
}

int VHBattleUtil::GetWinConditionTime(const War* warZoneData) {
  return warZoneData ? warZoneData->mCondition * 60 : -1;
}

bool VHBattleUtil::GetNextZone49HourInServer(int& nextHour) {
  return NextHour(E_ZONE_WAR_TYPE::REGULAR, nextHour);
}
bool VHBattleUtil::GetNextZone160HourInServer(int& nextHour) {
  return NextHour(E_ZONE_WAR_TYPE::TOTAL, nextHour);
}
bool VHBattleUtil::GetNextZone801HourInServer(int& nextHour) {
  return NextHour(E_ZONE_WAR_TYPE::WORLD_TOTAL, nextHour);
}

bool VHBattleUtil::Is_Zone49_Avaiable() {
  return !IsInWarZone() && IsZone49Open();
}
// Differs from the check above only in where the avatar stands: inside a tribe battle zone instead
// of outside the war zones.
bool VHBattleUtil::Is_Zone49_Playing() {
  return Zone::IsTribeBattleZone(Zone::CurZoneType()) && IsZone49Open();
}

bool VHBattleUtil::Is_Zone160_Avaiable() {
  // The states of this war go by level band, those of the tribe war by row.
  const int band = GetOrderMyZone160War(MyWar(E_ZONE_WAR_TYPE::TOTAL));
  // Without a war for my level the band is -1, so the index reaches ElementOr unchecked.
  return !IsInWarZone() && ElementOr(G::G_WORLD_INFO.mZone160TypeState, band) == kOpen;
}

bool VHBattleUtil::Is_Zone801_Avaiable() {
  // No state is read here; a row for my level is enough.
  return !Zone::IsWorldTotalBattleZone(Zone::CurZoneType()) && MyWar(E_ZONE_WAR_TYPE::WORLD_TOTAL);
}

bool VHBattleUtil::Is_Zone91_Avaiable() {
  // Entry goes by state 1 here, where the tribe and total wars ask for 2, so kOpen can't be
  // swapped in.
  return !Zone::IsCurZoneIS91Type() && !Zone::IsWorldWarZone() &&
         IS_OK_Participation_Zone91Type() && G::G_WORLD_INFO.mZone091TypeState == kAnnounced;
}
bool VHBattleUtil::IS_OK_Participation_Zone91Type() {
  return MyOccupationBattle();
}
bool VHBattleUtil::Get_Zone91_OccupyTime(int& value) {
  const VH_SAMGUNDO_DATA* battle = MyOccupationBattle();
  value = battle ? battle->mOccupyTime : 0;
  return battle;
}

bool VHBattleUtil::Is_Zone38_Avaiable() {
  return !Zone::IsYongPokZone(Zone::CurZoneType()) && Check_YongPok_Level() &&
         IsOn(G::G_WORLD_INFO.mZONE_038_BATTLE_STATE);
}
// Goes by place and level alone; the battle's state is not asked.
bool VHBattleUtil::Is_Zone38_Playing() {
  return Zone::IsYongPokZone(Zone::CurZoneType()) && Check_YongPok_Level();
}
bool VHBattleUtil::Check_YongPok_Level() {
  return MyLevel() >= 70;
}
// Levels 70 to 112 belong to zone 39 and those from 113 up to zone 90, so at most one of the two
// rewards is offered.
bool VHBattleUtil::Is_Zone38_Reward_39_Avaiable() {
  return G::CUR_ZONE_NUMBER != 39 && IsBetween(MyLevel(), 70, 112) &&
         Check_MyTribe_Zone38_IsOccupy();
}
bool VHBattleUtil::Is_Zone38_Reward_90_Avaiable() {
  return G::CUR_ZONE_NUMBER != 90 && MyLevel() > 112 && Check_MyTribe_Zone38_IsOccupy();
}
bool VHBattleUtil::Check_MyTribe_Zone38_IsOccupy() {
  return G::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE == MyTribe();
}

bool VHBattleUtil::Is_Tribe_StoneWar_Avaiable() {
  return MyLevel() >= 30 && IsOn(G::G_WORLD_INFO.mTribeSymbolStoneBattleState);
}
bool VHBattleUtil::Check_Is_My_Stone_Owner() {
  const G_WORLD_INFO& world = G::G_WORLD_INFO;
  const int owners[] = {world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3};
  // The range check must come first, since tribe 0 would read before the array and 4 behind its
  // third element. Tribe 2 looks at mTribeStone_2 and needs a 2 there.
  return IsBetween(MyTribe(), 1, 3) && owners[MyTribe() - 1] == MyTribe();
}

bool VHBattleUtil::CheckCanGoMotoRegion() {
  const G_WORLD_INFO& world = G::G_WORLD_INFO;
  for (std::size_t i = 0; i < world.mZone451TypeState.size(); ++i) {
    // The three arrays run in parallel, one place for each arena. An arena with as many persons as
    // its maximum is passed over.
    if (world.mZone451TypeState[i] == 1 &&
        world.mZone451TypeNowPerson[i] < world.mZone451TypeMaxPerson[i]) {
      return true;
    }
  }
  return false;
}

bool VHBattleUtil::TRY_GET_MOTOO_INFOINDEX(int& tInfoIndex) {
  // Zone 451 gives 0 and 480 gives 29. The index is written even when the result is false, so use
  // it only on true.
  tInfoIndex = Zone::IsMootoZone(Zone::CurZoneType()) ? G::CUR_ZONE_NUMBER - 451 : -1;
  return IsBetween(tInfoIndex, 0, 29);
}

// Tickets of both kinds are added up, so a single one of either is enough.
bool VHBattleUtil::Is_Zone451_Avaiable() {
  return !Zone::IsMootoZone(Zone::CurZoneType()) && !Zone::IsTribeBattleZone(Zone::CurZoneType()) &&
         MyLevel() >= GET_SERVER_MOTOO_LV() &&
         VHInvenUtil::GetItemTotalAmountInInven(Zone_451_Entry) +
                 VHInvenUtil::GetItemTotalAmountInInven(RE_Zone_451_Entry) >=
             1;
}

int VHBattleUtil::GET_SERVER_MOTOO_LV() {
  // Stays null if the content has no row, and the distance to the world's highest level is then 3.
  // With a highest level of 145, a first parameter of 5 gives 140 and a missing one 142.
  const VH_CONTENT_DATA* content = nullptr;
  VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_MOTOO_CONTENT, content);
  return VHLevelInfoDataTable::GET_SERVER_MAX_LEVEL(G::SelectedServerNumber) -
         (content ? ElementOr(content->mIParams1, 0, 3) : 3);
}

bool VHBattleUtil::IS_OK_Participation_Zone481Type() {
  return IsOn(MyZone481State());
}
bool VHBattleUtil::IS_OK_Entrance_Zone481Type() {
  return MyZone481State() == kOpen;
}
