/*
 * Reads asset folders into bundle content and holds the one bundle that comes with the client.
 * UseResources sets that bundle from a packed file, a source folder or an opened Bundle, and
 * FindResource looks in it. Until one is set, lookups find nothing.
 */
#include "engine/assets/Resources.h"

#include <filesystem>
#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/services/File.h"

namespace engine {

namespace fs = std::filesystem;

BundleContent ReadContentFolder(const std::string& folder) {
  BundleContent content;
  for (const auto& file : fs::recursive_directory_iterator(folder)) {
    const fs::path& path = file.path();
    if (!file.is_regular_file() || path.filename().string().starts_with('.')) continue;
    const std::string extension = path.extension().string();
    // The extension comes with its dot, which the table of types doesn't have.
    const auto type = extension.empty() ? std::nullopt : AssetTypeOf(extension.substr(1));
    if (!type) throw std::runtime_error(path.string() + ": no known type of asset");
    // Only the last extension goes: "ui/a.b.png" is named "ui/a.b".
    const std::string name = path.lexically_relative(folder).replace_extension().generic_string();
    auto bytes = ReadFile(path);
    if (!bytes) throw std::runtime_error(path.string() + " can't be read");
    // emplace refuses a key that is there already, as with "hint.txt" beside "hint.csv", which are
    // both texts.
    if (!content.emplace(std::pair(*type, name), std::move(*bytes)).second)
      throw std::runtime_error(path.string() + ": another file has this name and type");
  }
  return content;
}

namespace {

Bundle& Resources() {
  static Bundle resources;
  return resources;
}

}  // namespace

void UseResources(const std::string& file_or_folder) {
  std::string error;
  // Cleared first, so that a failure leaves no resources rather than the earlier ones.
  Resources() = {};
  try {
    // A folder is packed in memory and opened like a file, so both go through the same checks. A
    // file that can't be read becomes empty bytes, which Open refuses with a reason.
    std::string bytes = fs::is_directory(file_or_folder)
                            ? PackBundle(ReadContentFolder(file_or_folder))
                            : ReadFile(file_or_folder).value_or("");
    Resources() = Bundle::Open(file_or_folder, std::move(bytes), &error);
  } catch (const std::exception& e) {
    error = e.what();
  }
  if (!error.empty()) LogError("UseResources> " + error);
}

void UseResources(Bundle bundle) {
  Resources() = std::move(bundle);
}

Asset FindResource(AssetType type, std::string_view path) {
  return Resources().Find(type, path);
}

}  // namespace engine
