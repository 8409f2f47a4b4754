#pragma once

#include <optional>

#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

class VHGame;
class VHWorldObjects;

// Names an object of the world, as the records of actions do.
struct VHWorldObjectKey {
  int Sort = VHObjectSort::NONE, ObjectIndex = 0, UniqueNumber = 0;
  friend bool operator==(const VHWorldObjectKey&, const VHWorldObjectKey&) = default;

  static VHWorldObjectKey TargetOf(const G_ACTION_INFO& action) {
    return {action.mTargetObjectSort, action.mTargetObjectServerIndex,
            action.mTargetObjectUniqueNumber};
  }
  static VHWorldObjectKey TargetOf(const VHGame& game);  // whom the scene has chosen
  void SetAsTargetOf(G_ACTION_INFO& action) const {
    action.mTargetObjectSort = Sort;
    action.mTargetObjectServerIndex = ObjectIndex;
    action.mTargetObjectUniqueNumber = UniqueNumber;
  }
  bool IsCharacter() const { return Sort >= VHObjectSort::PLAYER && Sort <= VHObjectSort::MONSTER; }

  // Where it is and how much room it takes; nothing when it has gone.
  struct Place {
    engine::Vec3 Position;
    float Radius = 0;
  };
  std::optional<Place> Find(const VHWorldObjects& objects) const;
};
