/*
 * Times complete patch runs against a local HTTP server. PatchRun packs generated files, serves
 * the result, and points the loader's global settings at that server, a cache in a temporary
 * folder and a Screen that notes the end. Each run starts a fresh Engine and steps frames until
 * that result arrives. The globals point at locals, so they are put back before PatchRun returns.
 */
#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>
#include <optional>

#include "client/VHApp/VHAppDef.h"
#include "client/VHAsset/VHAssetBundleLoader.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDefine/VHPPK.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/ContentPacker.h"
#include "engine/services/File.h"
#include "engine/services/Preferences.h"
#include "engine/services/Services.h"
#include "engine/web/HttpServer.h"

namespace {

// The patch screen, which says yes to everything.
struct Screen : IABLEventListener, IVHPatchScene {
  std::optional<int> result;
  void OnBeginBundleDownload() override {}
  void OnStartBundleLoad(int) override {}
  void OnBundleLoading(float) override {}
  void OnBundleTrouble(bool) override {}
  void OnEndBundleDownload(int ret) override { result = ret; }
  bool AskForConsent(std::function<void()>) override { return false; }
  bool ShowDownloadSize(std::uint64_t, std::function<void()>) override { return false; }
  engine::Task<int> GetGateInfo() override { co_return 0; }
};

struct Folder {
  std::string path = std::filesystem::temp_directory_path() / "reach-bench-XXXXXX";
  // mkdtemp replaces the six X's in place and creates the folder, so path must be writable and end
  // in them.
  Folder() { path = mkdtemp(path.data()); }
  ~Folder() { std::filesystem::remove_all(path); }
};

// A whole patch run over 500 bundles of 200 kB: the first start downloads them, a later one opens
// the copies.
void PatchRun(benchmark::State& state) {
  const bool cached = state.range(0) != 0;
  // Declared before the server and the cache, so it is destroyed after them and their files
  // outlive both.
  const Folder folder;
  for (int bundle = 0; bundle < 500; ++bundle) {
    const std::string name = folder.path + "/in/bundles/b" + std::to_string(bundle);
    // Each file repeats one letter: bundle 20 with asset 10 gives 30 % 26 = 4, an 'e'.
    for (int asset = 0; asset < 20; ++asset)
      engine::WriteFile(name + "/a" + std::to_string(asset) + ".txt",
                        std::string(10'000, static_cast<char>('a' + (bundle + asset) % 26)));
  }
  engine::WriteFile(folder.path + "/in/app_cfg.txt", "[bundle_info]\nver = 1\n");
  if (!engine::PackContent(folder.path + "/in", folder.path + "/out").empty())
    return state.SkipWithError("can't pack");

  engine::HttpServer server(folder.path + "/out");
  const std::string earlier_url = std::exchange(VHAppDef::LIVE_CDN_URL, server.Url());
  engine::ThePreferences().SetInt(VHPPK::CONFIRM_USE_AGREE, 1);
  engine::BundleCache cache(folder.path + "/cache");
  engine::UseBundleCache(&cache);
  Screen screen;
  VHAssetBundleLoader::PatchScene = &screen;
  const auto run = [&] {
    engine::Engine engine;
    VHAssetServer::Initialize(engine);
    auto& loader = engine::GameObject::Create("Loader").AddComponent<VHAssetBundleLoader>();
    loader.SetEventListener(&screen);
    // A result left from the run before would end the frame loop at once.
    screen.result.reset();
    loader.DownloadAssetBundles();
    while (!screen.result) engine.Frame();
    VHAssetServer::Clear();
    if (*screen.result != 0) state.SkipWithError("the run failed");
  };
  // Fills the cache outside the timing, so that the timed runs find the copies.
  if (cached) run();
  for (auto _ : state) {
    // Happens inside the timed loop, so the uncached figure includes this removal.
    if (!cached) std::filesystem::remove_all(folder.path + "/cache");
    run();
  }
  VHAssetBundleLoader::PatchScene = nullptr;
  engine::UseBundleCache(nullptr);
  VHAppDef::LIVE_CDN_URL = earlier_url;
}
BENCHMARK(PatchRun)->ArgName("cached")->Arg(1)->Arg(0)->Unit(benchmark::kMillisecond);

}  // namespace
