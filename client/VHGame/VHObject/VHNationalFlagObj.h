#pragma once

#include "engine/world/Renderer.h"

// The flag of a player's country, carried in wars between worlds.
class VHNationalFlagObj : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetNationalFlagInfo(int cc);

  engine::Ref<engine::Renderer> FlagRenderer;
};
