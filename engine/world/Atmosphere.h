#pragma once

#include <optional>

#include "engine/scene/AssetField.h"
#include "engine/scene/GameObject.h"
#include "engine/world/Draw.h"

namespace engine {

// Gives the scene it stands in its light, haze and sky. With several, the last one enabled counts.
class Atmosphere : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override;
  void OnDisabled() override;

  static std::optional<Air> Now();

 private:
  Air air_;
  AssetRef<Mesh> heaven_;
};

}  // namespace engine
