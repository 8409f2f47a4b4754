#pragma once

#include "client/VHGame/VHMap/VHMapObjectives.h"

struct VH_WARZONE_DATA;

// The ground of the tribe war of the player's level.
class VHMapZon49Type : public VHMapObjectives {
 public:
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  bool IsMine(int tInfoIndex) const;
  void OnEnd(int tInfoIndex, int tInfoValue);
  void OnStart(int tInfoIndex, int tInfoValue);
  void OnFail(int tInfoIndex);

  const VH_WARZONE_DATA* _WarZoneData = nullptr;  // null: there is no war for this level
};
