/*
 * Turns a tree of source files into the files a content server offers. PackContent reads the
 * sources, adds the generated assets, gathers problems from its own checks and the caller's, and
 * builds the output in memory. Only without problems does it touch the target: it first removes
 * bundles that lost their source, then writes the files whose bytes differ.
 */
#include "engine/assets/ContentPacker.h"

#include <filesystem>
#include <stdexcept>

#include "engine/assets/Manifest.h"
#include "engine/assets/Resources.h"
#include "engine/base/Value.h"
#include "engine/services/File.h"

namespace engine {
namespace {

namespace fs = std::filesystem;

constexpr const char* kManifest = "Android";
constexpr const char* kSizes = "BundleSize";
constexpr const char* kConfiguration = "app_cfg.txt";
constexpr const char* kBuiltin = "builtin";

Content ReadSources(const std::string& source) {
  Content content;
  // The entry is there even without a builtin folder, so the file is still packed, and a folder
  // "bundles/builtin" is refused as a duplicate below.
  content[kBuiltin] = {};
  if (fs::exists(source + "/" + kBuiltin))
    content[kBuiltin] = ReadContentFolder(source + "/" + kBuiltin);
  if (!fs::exists(source + "/bundles")) return content;
  for (const auto& folder : fs::directory_iterator(source + "/bundles")) {
    const std::string name = folder.path().filename();
    // A blank would split the manifest's "name hash" lines in the wrong place and a comma the list
    // of sizes; percent, question mark and hash sign have a meaning of their own in web addresses.
    // The fixed names would collide with other files of the output.
    if (name.find_first_of(" ,\"%?#") != name.npos || content.contains(name) || name == kManifest ||
        name == kSizes || name == kConfiguration)
      throw std::runtime_error("A bundle can't be named \"" + name + "\"");
    content[name] = ReadContentFolder(folder.path());
  }
  return content;
}

void CheckDescriptions(const Content& content, std::vector<std::string>& problems) {
  for (const auto& [bundle, assets] : content)
    for (const auto& [key, bytes] : assets) {
      const auto& [type, name] = key;
      // These types aren't JSON, so there is nothing to parse. A mesh is checked only when it
      // begins with a brace.
      if (type == AssetType::Text || type == AssetType::Texture || type == AssetType::Sound ||
          type == AssetType::NavMesh || (type == AssetType::Mesh && !bytes.starts_with('{')))
        continue;
      std::string error;
      if (ParseJson(bytes, &error).IsNull()) problems.push_back(bundle + "/" + name + ": " + error);
    }
}

void WriteChanged(const std::string& path, const std::string& bytes) {
  // A file that can't be read doesn't equal any bytes, not even empty ones, so a missing file gets
  // written.
  if (ReadFile(path) == bytes) return;
  const std::string error = WriteFile(path, bytes);
  if (!error.empty()) throw std::runtime_error(path + ": " + error);
}

// Bundles of an earlier run that have no source any more. Only what the old list names is ours.
void RemoveStale(const std::string& target, const std::map<std::string, std::string>& files) {
  // On a first run there is no old manifest: empty bytes open as no bundle, and nothing is
  // removed.
  const Bundle old =
      Bundle::Open(kManifest, ReadFile(target + "/" + kManifest).value_or(""), nullptr);
  if (!old) return;
  for (const auto& entry : ReadManifest(old))
    if (!files.contains(entry.name)) fs::remove(target + "/" + entry.name);
}

}  // namespace

// The try spans the whole body, so an exception from reading, packing or writing becomes the only
// problem returned.
std::vector<std::string> PackContent(const std::string& source, const std::string& target,
                                     std::span<const ContentCheck> checks, Content made) try {
  Content content = ReadSources(source);
  // merge leaves keys that are already present alone, which is how a source wins over a generated
  // asset of the same type and name.
  for (auto& [bundle, assets] : made) content[bundle].merge(assets);
  std::vector<std::string> problems;
  CheckDescriptions(content, problems);
  for (const auto& check : checks) check(content, problems);
  const auto configuration = ReadFile(source + "/" + kConfiguration);
  if (!configuration) problems.push_back(std::string(kConfiguration) + " is missing");
  // Checked only here, so that one run reports the problems of all the checks together.
  if (!problems.empty()) return problems;

  std::map<std::string, std::string> files;
  Manifest manifest;
  std::string sizes = "name,size\n";
  for (const auto& [name, assets] : content) {
    const std::string& bytes = files[name] = PackBundle(assets);
    // The client brings this one along, so it is written but gets no line in the manifest or the
    // sizes.
    if (name == kBuiltin) continue;
    manifest.push_back({name, Hash128::Of(bytes)});
    sizes += name + "," + std::to_string(bytes.size()) + "\n";
  }
  files[kManifest] = PackManifest(manifest);
  files[kSizes] = sizes;
  files[kConfiguration] = *configuration;

  // Has to come before the writing, which replaces the old manifest it reads.
  RemoveStale(target, files);
  for (const auto& [name, bytes] : files) WriteChanged(target + "/" + name, bytes);
  return {};
} catch (const std::exception& e) {
  return {e.what()};
}

}  // namespace engine
