/*
 * Places the zone's portals and colours them by whether the player may expect guards. Initialize
 * builds the list from the table and draws each portal blue; UpdatePortal later sets guard counts
 * and colours from the news it gets. GetRemainGuardCount reads the same list.
 */
#include "client/VHGame/VHTravel/VHPortals.h"

#include <optional>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using engine::GameObject;
using State = VH_GLOBAL_DATA;
using GuardCounts = std::array<int, 3>;

namespace {

constexpr int kBluePortal = 1067001, kRedPortal = 1067002;  // effects

// Blue in the own tribe's zone, in a neutral zone (0) when the portal leads to the own tribe, or
// when no guards are left. Three guards before another tribe's zone give red.
int ColorFor(int zone, int guards) {
  const int mine = State::CUR_AVATAR().RealTribe();
  const int here = VHZoneUtil::GetZoneTribe(State::CUR_ZONE_NUMBER);
  const bool isMine = mine == here || (here == 0 && mine == VHZoneUtil::GetZoneTribe(zone));
  return isMine || guards <= 0 ? VHPortals::PORTAL_BLUE : VHPortals::PORTAL_RED;
}

// Zones behind a won gate, which are the winner's alone.
bool IsBehindGate(int zone) {
  return (VHZoneUtil::IsYongPokZone(VHZoneUtil::CurZoneType()) && IsBetween(zone, 40, 42)) ||
         (State::CUR_ZONE_NUMBER == 55 && IsBetween(zone, 56, 58));
}

// Nothing: no news of that zone.
std::optional<int> GuardsBefore(int zone, const GuardCounts* counts) {
  const int mine = State::CUR_AVATAR().RealTribe();
  // The comparison becomes a count: 0 for the winner, 1 for the others. It rests on the world
  // info, so it is answered even without guard counts.
  if (zone == 39) return mine != State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE;
  if (!counts) return std::nullopt;
  const int tribe = VHZoneUtil::GetZoneTribe(zone);
  if (IsBehindGate(zone)) return mine != tribe;
  // Tribes count from 1, the array from 0: tribe 2 reads counts[1].
  return ElementOr(*counts, tribe - 1, 0);
}

}  // namespace

void VHPortals::Initialize() {
  _PortalParent = &GameObject::Create("Portal", _Game.DynamicObjParent.Get());
  const bool isWar =
      VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()) || VHZoneUtil::IsWorldWarZone();
  // Leaves the list empty in war zones, so UpdatePortal has nothing to do there.
  if (isWar || !VHPortalDataTable::TRY_GET_PORTAL_DATA_LIST(State::CUR_ZONE_NUMBER, PortalDataList))
    return;
  for (const VH_PORTAL_DATA& row : *PortalDataList)
    if (row.mType == 1) Draw(PortalInfos.emplace_back(PortalInfo{.PortalData = row}), PORTAL_BLUE);
}

void VHPortals::Draw(PortalInfo& portal, int color) {
  // An unchanged portal is kept, so its effect doesn't start over with each update.
  if (portal.GameObj && portal.Color == color) return;
  if (portal.GameObj) portal.GameObj->Destroy();
  portal.GameObj = VHAssetServer::CreateEffect(color == PORTAL_RED ? kRedPortal : kBluePortal);
  // After a failed creation the portal has no object, and the next call tries again.
  portal.Color = portal.GameObj ? color : NONE;
  if (!portal.GameObj) return;
  portal.GameObj->SetParent(_PortalParent.Get());
  portal.GameObj->SetLocalPosition(portal.PortalData.mPos);
}

void VHPortals::UpdatePortal(const GuardCounts* guardCounts) {
  for (PortalInfo& portal : PortalInfos) {
    const int zone = portal.PortalData.mZoneNumber;
    const auto guards = GuardsBefore(zone, guardCounts);
    // Without news, colour and count stay as they were.
    if (!guards) continue;
    portal.RemainGuardCount = *guards;
    Draw(portal, ColorFor(zone, *guards));
  }
}

int VHPortals::GetRemainGuardCount(int moveToZoneIndex) const {
  const PortalInfo* portal = FirstRow(PortalInfos, [=](const PortalInfo& each) {
    return each.PortalData.mZoneNumber == moveToZoneIndex;
  });
  // A zone without a portal here counts as guarded by one.
  return portal ? portal->RemainGuardCount : 1;
}
