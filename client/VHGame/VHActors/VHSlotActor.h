#pragma once

#include <array>

#include "engine/scene/GameObject.h"

class VHGame;

// A place for one object of the world. The scene makes all of them at its start; the server's
// objects come and go in them, each named by its index and a unique number.
class VHSlotActor : public engine::Component {
 public:
  bool ValidState = false;  // holds an object
  int ClientIndex = 0;      // of the slot
  int ObjectIndex = -1, UniqueNumber = -1;
  int PathTestValue = 0;  // scratch value of target searches

  bool Is(int objectIndex, int uniqueNumber) const {
    return ValidState && ObjectIndex == objectIndex && UniqueNumber == uniqueNumber;
  }

 protected:
  // Places in records.
  static engine::Vec3 ToVec3(const std::array<float, 3>& p) { return {p[0], p[1], p[2]}; }
  static std::array<float, 3> ToCoord(engine::Vec3 p) { return {p.x, p.y, p.z}; }

  void TakeSlot(int objectIndex, int uniqueNumber) {
    ValidState = true;
    ObjectIndex = objectIndex;
    UniqueNumber = uniqueNumber;
    PathTestValue = 0;
  }
  void FreeSlot() {
    ValidState = false;
    ObjectIndex = UniqueNumber = -1;
  }
};
