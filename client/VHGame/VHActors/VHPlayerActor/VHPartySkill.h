#pragma once

#include "engine/base/Math.h"

class VHMyPlayerActor;

// A skill that five cast together: four step onto the places around the caster, who then begins.
class VHPartySkill {
 public:
  explicit VHPartySkill(VHMyPlayerActor& player) : _Player(player) {}

  void Reset() { _CasterObjectIndex = _CasterUniqueNumber = -1; }
  bool TryJoin();  // at a free place; true: that was all for this frame
  void Gather();   // in each frame of waiting

 private:
  bool IsTaken(engine::Vec3 place) const;
  void GatherAsCaster();
  void GatherAsMember();
  bool BeginTogether(engine::Vec3 casterPos);

  VHMyPlayerActor& _Player;
  int _CasterObjectIndex = -1, _CasterUniqueNumber = -1;  // whom the player has joined
};
