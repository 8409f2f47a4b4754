/*
 * Resolves a shader's property name to a member of the look, depending on the look's kind. Asking
 * and setting go through the same two helpers, so what Has denies, the setters leave alone.
 */
#include "engine/world/Material.h"

namespace engine {
namespace {

// Where a material keeps the colour of that name; null if it has none.
Color Look::*PlaceOfColor(const Material& material, std::string_view property) {
  if (material.look.kind == Look::Kind::Outline)
    return property == "_OutlineColor" ? &Look::color : nullptr;
  // Both names lead to the same member, so the one set last wins.
  if (property == "_Color" || property == "_MarkColor") return &Look::color;
  return property == "_BGColor" ? &Look::back : nullptr;
}

bool HasTexture(const Material& material, std::string_view property) {
  return material.look.kind != Look::Kind::Outline && property == "_MainTex";
}

}  // namespace

bool Material::Has(std::string_view property) const {
  return PlaceOfColor(*this, property) || HasTexture(*this, property);
}

void Material::SetColor(std::string_view property, Color color) {
  if (const auto place = PlaceOfColor(*this, property)) look.*place = color;
}

void Material::SetTexture(std::string_view property, std::shared_ptr<const Texture> texture) {
  if (HasTexture(*this, property)) look.texture = std::move(texture);
}

}  // namespace engine
