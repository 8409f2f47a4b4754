#pragma once

#include <vector>

#include "client/VHGame/VHEffect/VHEffect.h"

class VHPlayerActor;

// An effect at the caster, the first child, and one at each of the places around it where members
// of the party stand for the skill.
class VHPartySkillEffect : public VHEffect {
 public:
  void Fields(engine::FieldVisitor& f);
  void Init() override;
  void Play() override;
  void Stop() override;                    // at once
  void ResetEffect(VHPlayerActor& owner);  // for the skill that the owner casts now

  std::vector<engine::Ref<VHEffect>> ChildFx;
};
