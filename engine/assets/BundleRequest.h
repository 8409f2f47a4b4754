#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/assets/Bundle.h"
#include "engine/assets/Hash128.h"
#include "engine/web/WebRequest.h"

namespace engine {

// Fetches a bundle and opens it. With a hash it comes from the cache when that has it, at once,
// else from the network into the cache; a file with another hash is a failed download. Without a
// hash it is always fetched. Used like a WebRequest, whose exceptions it throws.
class BundleRequest {
 public:
  explicit BundleRequest(std::string url, std::optional<Hash128> hash = std::nullopt);

  bool IsDone();
  const std::string& Error() const { return error_; }
  std::uint64_t DownloadedBytes() const { return web_ ? web_->DownloadedBytes() : 0; }
  const Bundle& Opened() const { return bundle_; }

 private:
  void Open(std::string bytes);

  std::string url_;
  std::optional<Hash128> hash_;
  std::optional<WebRequest> web_;
  Bundle bundle_;
  std::string error_;
};

}  // namespace engine
