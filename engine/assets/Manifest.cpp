/*
 * Writes the list of published bundles as text inside a bundle of its own and reads it back. A
 * single bad line makes the reading throw, so a caller doesn't get part of a list.
 */
#include "engine/assets/Manifest.h"

#include <stdexcept>

namespace engine {

// One text "manifest" with a line "name hash" for each bundle.
constexpr const char* kEntry = "manifest";

Manifest ReadManifest(const Bundle& bundle) {
  const Asset asset = bundle.Find(AssetType::Text, kEntry);
  if (!asset) throw std::runtime_error("The bundle manifest is missing");
  Manifest manifest;
  for (std::string_view text = asset.Bytes(); !text.empty();) {
    const std::string_view line = text.substr(0, text.find('\n'));
    // Drops the line and its line break. A last line without a break has none to drop, so the step
    // is held to what is left.
    text.remove_prefix(std::min(line.size() + 1, text.size()));
    const std::size_t blank = line.find(' ');
    // Without a blank, find gives npos, which is not below the size, so the line counts as
    // damaged; an empty line does too.
    const auto hash = blank < line.size() ? Hash128::Parse(line.substr(blank + 1)) : std::nullopt;
    if (!hash) throw std::runtime_error("The bundle manifest is damaged: " + std::string(line));
    manifest.push_back({std::string(line.substr(0, blank)), *hash});
  }
  return manifest;
}

std::string PackManifest(std::span<const ManifestEntry> manifest) {
  std::string text;
  for (const auto& [name, hash] : manifest) text += name + " " + hash.ToString() + "\n";
  return PackBundle({{{AssetType::Text, kEntry}, text}});
}

}  // namespace engine
