/*
 * Packs the content in memory and opens it as a client's bundles, the built-in one as the engine's
 * resources; the destructor resets both, since they are set outside the object.
 */
#include "client/VHAsset/VHAssetServer.h"
#include "engine/assets/Resources.h"
#include "tools/packer/Checks.h"

OpenContent::OpenContent(const engine::Content& content) {
  VHAssetServer::Initialize(engine_);
  for (const auto& [name, assets] : content) {
    auto bundle = engine::Bundle::Open(name, PackBundle(assets), nullptr);
    if (name == engine::kBuiltin)
      engine::UseResources(std::move(bundle));
    else
      VHAssetServer::SetBundle(name, std::move(bundle));
  }
}

OpenContent::~OpenContent() {
  VHAssetServer::Clear();
  engine::UseResources(engine::Bundle());
}
