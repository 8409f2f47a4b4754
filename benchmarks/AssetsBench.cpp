/*
 * Times how long it takes to open 500 bundles that are already in the cache on disk. The bundles
 * are packed and stored in a temporary folder first; the timed loop then requests each by its URL
 * and hash.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>
#include <vector>

#include "engine/assets/BundleCache.h"
#include "engine/assets/BundleRequest.h"

namespace {

using namespace engine;

// A start with nothing to download: 500 bundles of 20 assets, 200 kB each.
void CachedStart(benchmark::State& state) {
  std::string folder = std::filesystem::temp_directory_path() / "reach-bench-XXXXXX";
  if (!mkdtemp(folder.data())) return state.SkipWithError("no folder");
  BundleCache cache(folder);
  UseBundleCache(&cache);
  std::vector<std::pair<std::string, Hash128>> published;
  for (int b = 0; b < 500; ++b) {
    BundleContent content;
    // The fill depends on a + b, so neighbouring bundles differ. Bundle 256 repeats the bytes of
    // bundle 0, as a char wraps at 256, but has its own URL.
    for (int a = 0; a < 20; ++a)
      content[{AssetType::Texture, "asset_" + std::to_string(a)}] =
          std::string(10'000, static_cast<char>(a + b));
    const std::string bytes = PackBundle(content);
    published.emplace_back("http://127.0.0.1:1/b" + std::to_string(b), Hash128::Of(bytes));
    if (!cache.Store(published.back().first, published.back().second, bytes).empty())
      state.SkipWithError("no room");
  }
  for (auto _ : state) {
    std::vector<Bundle> open;
    for (const auto& [url, hash] : published) {
      BundleRequest request(url, hash);
      // No frame runs between request and check, so a bundle that isn't ready at once ends the
      // benchmark.
      if (!request.IsDone() || !request.Opened()) return state.SkipWithError("not cached");
      open.push_back(request.Opened());
    }
    benchmark::DoNotOptimize(open);
  }
  // The cache is a local object, so the global pointer to it must go first.
  UseBundleCache(nullptr);
  std::filesystem::remove_all(folder);
}
BENCHMARK(CachedStart)->Unit(benchmark::kMillisecond);

}  // namespace
