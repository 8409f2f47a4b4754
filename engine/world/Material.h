#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/world/Draw.h"

namespace engine {

// The surface of a renderer's shape. Its colours and textures also go by the names that shaders
// give them; it has those that its kind of look can use, and to set any other changes nothing.
//   lit and unlit: "_MainTex", "_Color", "_MarkColor" (the same, on a flag), "_BGColor"
//   outline: "_OutlineColor"
struct Material {
  std::string name;
  Look look;

  bool Has(std::string_view property) const;
  void SetColor(std::string_view property, Color color);
  void SetTexture(std::string_view property, std::shared_ptr<const Texture> texture);
};

}  // namespace engine
