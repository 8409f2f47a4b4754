#pragma once

#include "engine/world/Renderer.h"

// A flag with a guild's mark, carried by its members.
class VHGuildFlagObj : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void SetGuildMarkInfo(int tribe, int markSort, int markColor);

  engine::Ref<engine::Renderer> FlagRenderer;
};
