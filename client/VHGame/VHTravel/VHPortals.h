#pragma once

#include <array>
#include <vector>

#include "client/VHDataTable/VHPortalDataTable.h"
#include "engine/scene/GameObject.h"

class VHGame;

// The ways out of the zone: blue where the player may pass, red while guards hold the other side.
class VHPortals {
 public:
  enum Colour { NONE = 0, PORTAL_BLUE = 1, PORTAL_RED = 2 };
  struct PortalInfo {
    VH_PORTAL_DATA PortalData;
    engine::Ref<engine::GameObject> GameObj;
    int RemainGuardCount = 0;  // that bar the local player; above 0: closed
    int Color = NONE;          // as shown
  };

  explicit VHPortals(VHGame& game) : _Game(game) {}
  void Initialize();

  // The zone's rows, drawn or not; null: it has none.
  const std::vector<VH_PORTAL_DATA>* PortalDataList = nullptr;
  std::vector<PortalInfo> PortalInfos;

  // The guards left of the three tribes. Null: only the winner of zone 38 has changed.
  void UpdatePortal(const std::array<int, 3>* guardCounts);
  int GetRemainGuardCount(int moveToZoneIndex) const;  // 1 where no portal leads

 private:
  void Draw(PortalInfo& portal, int color);

  VHGame& _Game;
  engine::Ref<engine::GameObject> _PortalParent;
};
