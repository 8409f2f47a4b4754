#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/assets/Hash128.h"

namespace engine {

// Bundle files by address and content, kept from start to start. One that was damaged on the disk
// is dropped when it is read, never handed out. Of an address only the newest content stays.
class BundleCache {
 public:
  // Without a folder it keeps nothing.
  explicit BundleCache(std::string folder = {}) : folder_(std::move(folder)) {}

  bool IsReady() const { return true; }  // nothing has to be read before the first question
  bool IsCached(const std::string& url, const Hash128& hash) const;
  std::optional<std::string> Read(const std::string& url, const Hash128& hash) const;
  // Returns what went wrong, as with a full disk; empty when all went well.
  std::string Store(const std::string& url, const Hash128& hash, std::string_view bytes);
  // Drops what lies under other addresses.
  void KeepOnly(const std::vector<std::string>& urls);
  // Whether a file could not be kept since the last call.
  bool TakeFailure() { return std::exchange(has_failed_, false); }

 private:
  std::string AddressFolder(const std::string& url) const;
  std::string PathOf(const std::string& url, const Hash128& hash) const;
  std::string folder_;
  bool has_failed_ = false;
};

BundleCache& TheBundleCache();
void UseBundleCache(BundleCache* cache);  // null: back to none

}  // namespace engine
