/*
 * Keeps the one function that finds assets by name; until SetAssetSource is called, FindAsset
 * gives null.
 */
#include "engine/scene/AssetField.h"

namespace engine {
namespace {

AssetSource& Source() {
  static AssetSource source;
  return source;
}

}  // namespace

void SetAssetSource(AssetSource source) {
  Source() = std::move(source);
}

std::shared_ptr<const void> FindAsset(std::string_view name, const std::type_info& type) {
  return Source() ? Source()(name, type) : nullptr;
}

}  // namespace engine
