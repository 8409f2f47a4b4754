#pragma once

#include "client/VHGame/VHMap/VHMapObjectives.h"

// The occupation battle: gates that break one after the other, and one objective behind them. Which
// of the three places shows it is each client's own choice.
class VHMapZone91Type : public VHMapObjectives {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnDoor(int tInfoIndex) { Move(_DoorAnimators, tInfoIndex, "open"); }
  void OnEnd(int, int) { OnWon(_Objective); }
  void OnStart(int, int) { OnOccupation(true); }
  void OnFail(int) { OnOccupation(false); }
  void OnOccupation(bool val);

  Doors _DoorAnimators;
  int _Objective = 0;
};
