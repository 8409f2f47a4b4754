/*
 * Makes a key of the scene's chosen target and looks up the place of a key's object. A target of
 * sort NONE gives the default key, whatever numbers it still holds.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHWorldObjectKey.h"

#include "client/VHGame/VHGame.h"

VHWorldObjectKey VHWorldObjectKey::TargetOf(const VHGame& game) {
  const VHTarget& target = game.Target;
  if (target.TargetObjectSort == VHObjectSort::NONE) return {};
  return {target.TargetObjectSort, target.TargetObjectIndex, target.TargetUniqueNumber};
}

std::optional<VHWorldObjectKey::Place> VHWorldObjectKey::Find(const VHWorldObjects& objects) const {
  int slot = -1;
  const auto body = objects.FindBody(Sort, ObjectIndex, UniqueNumber, slot);
  if (!body) return std::nullopt;
  return Place{body->Coord, body->Radius};
}
