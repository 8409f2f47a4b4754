/*
 * Answers questions about the current zone from the global data, and about other zones from their
 * table rows by number. Several battle checks need more than the zone's type: they compare its
 * number with the one meant for this player's section or level. The siege cart check is the only
 * one that probes the ground of the scene.
 */
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

#include <cmath>

#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"

using G = VH_GLOBAL_DATA;

static const VH_ZONE_DATA* Find(int zoneNumber) {
  return VHZoneDataTable::ZoneDataDic.Find(zoneNumber);
}

bool VHZoneUtil::IsMyTribeZone() {
  // A zone of tribe type 0 belongs to everybody.
  return G::CUR_ZONE_DATA && IsOneOf(G::CUR_ZONE_DATA->mTribeType, 0, G::CUR_AVATAR().RealTribe());
}

bool VHZoneUtil::IsCurZoneIS91Type() {
  return IsTribeBattleZone(CurZoneType()) && G::CUR_ZONE_NUMBER == VHBattleUtil::Zone91Number;
}

bool VHZoneUtil::IsCurZoneIS481Type() {
  // Section 0 takes the first number and section 1 the second; any other section gives -1 instead
  // of a zone.
  constexpr int kSections[] = {VHBattleUtil::Zone481GapNumber, VHBattleUtil::Zone481KyoungNumber};
  return IsTribeBattleZone(CurZoneType()) &&
         G::CUR_ZONE_NUMBER ==
             ElementOr(kSections, VHBattleUtil::Get_My_GUNGON_PARTICIPATION_SECTION(), -1);
}

bool VHZoneUtil::IsTongHabZone() {
  const VH_WARZONE_DATA* war = nullptr;
  return VHBattleUtil::TRY_GET_MY_ZONE160_WAR_ZONE_DATA(war) &&
         war->mZoneNumber == G::CUR_ZONE_NUMBER;
}

bool VHZoneUtil::IsTribeStoneWarZone() {
  // Leaves out 1, 6 and 11, the home towns by GetHomeTownZoneNumber (tribe * 5 - 4), so 2 to 5, 7
  // to 10 and 12 to 15 remain.
  return IsBetween(G::CUR_ZONE_NUMBER, 1, 15) && !IsOneOf(G::CUR_ZONE_NUMBER, 1, 6, 11);
}

bool VHZoneUtil::IsUseBalSukCarGround() {
  constexpr int kSiegeCart = 1113;
  constexpr float kProbeFrom = 2, kProbeTo = -1000;  // heights above the player's feet
  constexpr float kAround[][2] = {{1, 0}, {-1, 0}, {0, 1},  {0, -1},
                                  {1, 1}, {1, -1}, {-1, 1}, {-1, -1}};

  const VH_CONTENT_DATA* limit = nullptr;
  // Without an active restriction any ground will do, so this comes before the cart's row is
  // needed.
  if (!VHContentDataTable::TRY_GET_CONTENT_DATA(VH_CONTENT_KEY::USE_BAL_SUK_CAR_POS_RESTRICT,
                                                limit) ||
      !limit->mActive) {
    return true;
  }
  const VH_MONSTER_DATA* cart = nullptr;
  if (!VHMonsterDataTable::TRY_GET_MONSTER_DATA(kSiegeCart, cart)) return false;

  const engine::Vec3 at = TheRulesScene.MyPlayerCoord();
  // Half the cart's size, rounded up, is the distance of the eight probes: a width of 5 puts them
  // 3 to each side.
  const float dx = std::ceil(cart->mSize.x * 0.5f), dz = std::ceil(cart->mSize.z * 0.5f);
  float unevenness = 0;
  for (const auto& [x, z] : kAround) {
    // Each probe starts 2 above the player's feet and reaches 1002 down. A single one that finds
    // no ground refuses the place.
    const auto ground = TheRulesScene.GroundBelow({at.x + x * dx, at.y + kProbeFrom, at.z + z * dz},
                                                  kProbeFrom - kProbeTo);
    if (!ground) return false;
    // Zones without a ceiling have 0.
    if (G::CUR_ZONE_MAX_Y > 0 && ground->y >= G::CUR_ZONE_MAX_Y) return false;
    // Absolute differences are summed, so a bump can't cancel a hollow. Eight points that are 0.5
    // off give 4, which passes a limit of 5 but not one of 4. A limit of 0 refuses even level
    // ground.
    unevenness += std::fabs(at.y - ground->y);
  }
  return unevenness < static_cast<float>(ElementOr(limit->mIParams1, 0));
}

bool VHZoneUtil::IsCurZoneNokSanDo(int zoneNumber) {
  return IsBetween(zoneNumber, 171, 172) && Find(zoneNumber);
}

bool VHZoneUtil::IsSengSaDong(int zoneNumber) {
  return IsBetween(zoneNumber, 201, 210) && Find(zoneNumber);
}

int VHZoneUtil::GetZoneTribe(int zoneNumber) {
  const VH_ZONE_DATA* zone = Find(zoneNumber);
  // The 0 for a missing row is the same value that a zone open to all tribes has.
  return zone ? zone->mTribeType : 0;
}

std::string VHZoneUtil::GetMapName(int zoneNumber) {
  const VH_ZONE_DATA* zone = zoneNumber > 0 ? Find(zoneNumber) : nullptr;
  return zone ? VHStringTable::Get(zone->mLoaclizationIndex) : "";
}

int VHZoneUtil::GetZoneTelePortStrID(VHEnum::E_ZONE_TELEPORT_TYPE telePortType) {
  using Teleport = VHEnum::E_ZONE_TELEPORT_TYPE;
  static constexpr struct {
    Teleport type;
    int name;
  } kNames[] = {{Teleport::DUNGEON, 12633_str},
                {Teleport::WAR_FIELD, 12635_str},
                {Teleport::TRIBE_HALL, 13300_str},
                {Teleport::MIDDLEAREA, 99114_str},
                {Teleport::PRIEMUN_DUNGEON, 99112_str}};
  const auto* found = FirstRow(kNames, [&](const auto& n) { return n.type == telePortType; });
  // A type that isn't listed gets this text, not an empty one.
  return found ? found->name : 12632_str;
}
