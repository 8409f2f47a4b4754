#pragma once

#include "client/VHGame/VHMap/VHMap.h"

// The tower: the doors of a floor open when it is cleared, and close behind the players.
class VHMapZone94Type : public VHMap {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnMoveNext(int floor) { MoveFloor(std::max(floor, 0), "open"); }
  void OnFloorStart(int floor) { MoveFloor(floor - 1, "close"); }
  void On8FloorPoint();
  void MoveFloor(int floor, std::string_view clip);

  Doors _DoorAnimators;  // two for each floor
  std::vector<engine::Ref<engine::GameObject>> _8FloorPointObj;
  int _8FloorPointCount = 0;  // shown so far
};
