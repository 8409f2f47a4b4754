#pragma once

#include "client/VHGame/VHMap/VHMap.h"

// The ground of the total war: its gates open when the war of the player's level starts.
class VHMapZone160Type : public VHMap {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(_DoorAnimators)); }
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnStart(int value);

  Doors _DoorAnimators;
};
