#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/assets/Hash128.h"

namespace engine {

// All published bundles in their order, each with the hash of its file.
struct ManifestEntry {
  std::string name;
  Hash128 hash;
};
using Manifest = std::vector<ManifestEntry>;

// Throws std::runtime_error when the bundle holds no whole manifest.
Manifest ReadManifest(const Bundle& bundle);
std::string PackManifest(std::span<const ManifestEntry> manifest);

}  // namespace engine
