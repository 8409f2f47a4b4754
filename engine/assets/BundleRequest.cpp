/*
 * Gets a bundle from the cache or the network and opens it, driven by repeated calls of IsDone.
 * The constructor settles a cached bundle at once; otherwise IsDone waits for the download, checks
 * its hash, stores a copy and opens it.
 */
#include "engine/assets/BundleRequest.h"

#include <utility>

#include "engine/assets/BundleCache.h"
#include "engine/base/Log.h"

namespace engine {

BundleRequest::BundleRequest(std::string url, std::optional<Hash128> hash)
    : url_(std::move(url)), hash_(hash) {
  // Read checks the hash itself, so a damaged copy counts as missing and is downloaded again.
  auto cached = hash_ ? TheBundleCache().Read(url_, *hash_) : std::nullopt;
  if (cached) {
    Open(std::move(*cached));
  } else {
    web_ = WebRequest::Get(url_);
  }
}

void BundleRequest::Open(std::string bytes) {
  // The name is what follows the last slash. Without a slash, npos + 1 wraps to 0 and the whole
  // address is the name.
  bundle_ = Bundle::Open(url_.substr(url_.rfind('/') + 1), std::move(bytes), &error_);
  if (!bundle_) LogError("BundleRequest.Open> " + error_);
}

bool BundleRequest::IsDone() {
  if (bundle_ || !error_.empty()) return true;
  if (!web_->IsDone()) return false;
  error_ = web_->Error();
  if (!error_.empty()) return true;
  std::string bytes = web_->TakeBody();
  if (hash_ && Hash128::Of(bytes) != *hash_) {
    error_ = url_ + " is not what was published";
    LogError("BundleRequest.IsDone> " + error_);
    return true;
  }
  if (hash_) {
    // The bundle itself is good: without room for a copy it is only fetched again next time.
    const std::string problem = TheBundleCache().Store(url_, *hash_, bytes);
    if (!problem.empty()) LogError("BundleRequest.IsDone> No copy of " + url_ + ": " + problem);
  }
  // Open takes the bytes away, so the hash and the copy have to come before it.
  Open(std::move(bytes));
  return true;
}

}  // namespace engine
