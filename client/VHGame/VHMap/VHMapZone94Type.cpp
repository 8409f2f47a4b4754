/*
 * Moves the tower's doors in pairs and reveals the points of the eighth floor one by one. A
 * message to move on opens a floor's pair; the start of a floor closes the pair of the floor
 * before.
 */
#include "client/VHGame/VHMap/VHMapZone94Type.h"

COMPONENT(VHMapZone94Type);

void VHMapZone94Type::Fields(engine::FieldVisitor& f) {
  f(FIELD(_DoorAnimators));
  f(FIELD(_8FloorPointObj));
}

void VHMapZone94Type::Initialize() {
  for (const auto& point : _8FloorPointObj) point->SetActive(false);
}

void VHMapZone94Type::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE94_TYPE_MOVE_NEXT,
                                     {this, &VHMapZone94Type::OnMoveNext});
  VHMessenger<int>::RegisterListener(val, VHMsgID::ZONE94_TYPE_FLOOR_START,
                                     {this, &VHMapZone94Type::OnFloorStart});
  VHMessenger<>::RegisterListener(val, VHMsgID::ZONE94_TYPE_8FLOOR_POINT,
                                  {this, &VHMapZone94Type::On8FloorPoint});
}

void VHMapZone94Type::MoveFloor(int floor, std::string_view clip) {
  // Floor 3 has doors 6 and 7, and its start closes 4 and 5. The start of floor 0 asks for floor
  // -1, which is turned away here.
  if (floor < 0 || floor > 7) return;
  Move(_DoorAnimators, 2 * floor, clip);
  Move(_DoorAnimators, 2 * floor + 1, clip);
}

void VHMapZone94Type::On8FloorPoint() {
  // Each message shows the next point in the list; once all are shown, further messages change
  // nothing.
  if (_8FloorPointCount < std::ssize(_8FloorPointObj))
    _8FloorPointObj[_8FloorPointCount++]->SetActive(true);
}
