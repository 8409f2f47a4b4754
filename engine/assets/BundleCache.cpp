/*
 * Keeps downloaded bundles on the disk as folder/hash of the address/hash of the content. Since a
 * file is named after its content, Read can check a copy without further records. Store writes the
 * new content of an address before it removes older ones, and KeepOnly clears out whole addresses.
 * The rest of the program reaches one shared cache through TheBundleCache, which UseBundleCache
 * sets.
 */
#include "engine/assets/BundleCache.h"

#include <filesystem>
#include <set>
#include <system_error>

#include "engine/base/Log.h"
#include "engine/services/File.h"

namespace engine {

namespace fs = std::filesystem;

// Addresses hold names from outside: on the disk only their hashes appear.
std::string BundleCache::AddressFolder(const std::string& url) const {
  return folder_ + "/" + Hash128::Of(url).ToString();
}

std::string BundleCache::PathOf(const std::string& url, const Hash128& hash) const {
  return AddressFolder(url) + "/" + hash.ToString();
}

// Looks only for the file and doesn't check its bytes, so Read may still come back with nothing.
bool BundleCache::IsCached(const std::string& url, const Hash128& hash) const {
  std::error_code ignored;
  return !folder_.empty() && fs::is_regular_file(PathOf(url, hash), ignored);
}

std::optional<std::string> BundleCache::Read(const std::string& url, const Hash128& hash) const {
  if (folder_.empty()) return std::nullopt;
  const std::string path = PathOf(url, hash);
  auto bytes = ReadFile(path);
  // A missing file and a sound one leave here alike; only a copy with the wrong hash goes on.
  if (!bytes || Hash128::Of(*bytes) == hash) return bytes;
  LogError("BundleCache.Read> The copy of " + url + " is damaged, it is dropped");
  std::error_code ignored;
  // Removed so that IsCached stops reporting it and a fresh copy can take its place.
  fs::remove(path, ignored);
  return std::nullopt;
}

std::string BundleCache::Store(const std::string& url, const Hash128& hash,
                               std::string_view bytes) {
  if (folder_.empty()) return {};
  const std::string path = PathOf(url, hash);
  std::string error = WriteFile(path, bytes);
  // A later success doesn't clear the mark; TakeFailure does.
  has_failed_ |= !error.empty();
  if (!error.empty()) return error;
  std::error_code ignored;
  // Reached only after a successful write, so a failed one leaves the previous content of the
  // address in place.
  for (const auto& file : fs::directory_iterator(AddressFolder(url), ignored))
    if (file.path() != path) fs::remove(file.path(), ignored);
  return {};
}

void BundleCache::KeepOnly(const std::vector<std::string>& urls) {
  if (folder_.empty()) return;
  std::set<fs::path> kept;
  for (const std::string& url : urls) kept.insert(AddressFolder(url));
  std::error_code ignored;
  // Gathered first, so that folders aren't removed while the iterator walks over their parent. An
  // empty list of addresses clears the whole cache.
  std::vector<fs::path> old;
  for (const auto& entry : fs::directory_iterator(folder_, ignored))
    if (!kept.contains(entry.path())) old.push_back(entry.path());
  for (const fs::path& path : old) fs::remove_all(path, ignored);
}

namespace {
BundleCache* current = nullptr;
}

BundleCache& TheBundleCache() {
  // Stands in while no cache is set. It has no folder, so callers can read and store without
  // testing for null.
  static BundleCache none;
  return current ? *current : none;
}

void UseBundleCache(BundleCache* cache) {
  current = cache;
}

}  // namespace engine
