/*
 * Runs the client's patch from start to end against a local HTTP server that can be told to fail.
 * World writes a tiny set of content, packs it and serves it, and its folder also holds the cache
 * that survives from one Client to the next. Client stands in for both the listener and the patch
 * scene: it notes each callback in told and keeps the action of an open box until Patch carries it
 * out. The tests compare told, the result code and the number of requests. World must outlive its
 * Clients, and only one Client can exist at a time, because both register themselves in globals.
 */
#include <doctest/doctest.h>

#include <algorithm>
#include <filesystem>
#include <optional>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHAsset/VHAssetBundleLoader.h"
#include "client/VHAsset/VHAssetBundleNotification.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/TableFile.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHTableLoad.h"
#include "client/VHDefine/VHPPK.h"
#include "client/VHLocalization/VHLocalization.h"
#include "client/VHLocalization/VHStringTable.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/ContentPacker.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"
#include "engine/services/Preferences.h"
#include "engine/services/RecordedServices.h"
#include "engine/web/HttpServer.h"
#include "tests/engine/content/Samples.h"
#include "tests/engine/services/TempFolder.h"
#include "tests/journeys/Patient.h"

using engine::HttpServer;
using Fault = HttpServer::Fault;

namespace {

// A content network with a small world, and the folders of a client that lives through restarts.
struct World {
  // The order of the members matters: the folder comes before the paths in it, and the packed path
  // before the server that uses it. The live address is saved here before the constructor's body
  // replaces it.
  TempFolder folder;
  std::string source = folder / "content", packed = folder / "packed";
  HttpServer network{packed};
  std::string earlier_url = VHAppDef::LIVE_CDN_URL;
  engine::MemoryPreferences preferences;
  engine::LogCapture log;

  World() {
    VHAppDef::LIVE_CDN_URL = network.Url();
    engine::UsePreferences(&preferences);
    // The numbers link the samples: item 1 has name 50, which is "Sword", and icon 7 is the sprite
    // "sword" in the atlas "items". The files must be written before PublishItem, which packs them
    // all.
    Write("app_cfg.txt", "[bundle_info]\nver = 1.5\n");
    Write("builtin/localization/string_table/def_str_table_eng.csv", "id,text\n103,Downloading\n");
    Write("bundles/localization@string_table/str_table_eng.csv", "id,text\n50,Sword\n");
    Write("bundles/data_client/asset_info_icon.csv", "id,atlas,sprite\n7,items,sword\n");
    Write("bundles/ui@texture@atlas/items.atlas",
          R"({"texture": "items", "sprites": {"sword": {}}})");
    Write("bundles/ui@texture@atlas/items.png", RedBluePng());
    PublishItem("3");
  }
  ~World() {
    VHAppDef::LIVE_CDN_URL = earlier_url;
    engine::UsePreferences(nullptr);
  }

  void Write(const std::string& path, std::string_view bytes) {
    // An empty string from WriteFile and PackContent means that all went well.
    REQUIRE(engine::WriteFile(source + "/" + path, bytes).empty());
  }
  // Packs the whole source again, but with another attack value only the content of data_kr
  // differs, so a client with a full cache has one bundle to fetch.
  void PublishItem(const char* attack) {
    VH_ITEM_DATA item;
    item.mIndex = 1;
    item.mNameID = 50;
    item.mAttackPower = std::atoi(attack);
    Write("bundles/data_kr/item_info.csv", WriteTable(VHItemDataTable::File, std::vector{item}));
    REQUIRE(engine::PackContent(source, packed).empty());
  }
  int Asked(const std::string& file) const {
    // The slash makes the whole file name count and not just the end of a longer one.
    return static_cast<int>(std::ranges::count_if(
        network.Requests(), [&](const auto& line) { return line.ends_with("/" + file); }));
  }
  std::uint64_t TotalSize() const {
    std::uint64_t size = 0;
    for (const char* bundle :
         {"data_kr", "data_client", "localization@string_table", "ui@texture@atlas"})
      size += std::filesystem::file_size(packed + "/" + bundle);
    return size;
  }
};

// One start of the client, as far as the end of the patch.
struct Client : IABLEventListener, IVHPatchScene {
  engine::RecordedServices services;
  engine::BundleCache cache;
  engine::Engine engine;
  // Bound to an object made by MakeLoader, which needs the engine, so it is declared after it.
  VHAssetBundleLoader& loader;
  std::vector<std::string> told;
  std::optional<int> result;
  float progress = 0;
  bool has_boxes = true;
  int worlds = 0;  // what the world list's query gives
  std::function<void()> box;

  explicit Client(const World& world) : cache(world.folder / "cache"), loader(MakeLoader()) {
    engine::UseBundleCache(&cache);
    engine::UseResources(world.packed + "/builtin");
    VHAssetServer::Initialize(engine);
    VHLocalization::Initialize();
    VHAssetBundleLoader::PatchScene = this;
    loader.SetEventListener(this);
  }
  // The globals point into this object and must let go of it before the next Client is made.
  ~Client() override {
    VHAssetServer::Clear();
    VHAssetBundleLoader::PatchScene = nullptr;
    engine::UseBundleCache(nullptr);
  }
  static VHAssetBundleLoader& MakeLoader() {
    auto& object = engine::GameObject::Create("Loader");
    object.AddComponent<VHAssetBundleNotification>();
    return object.AddComponent<VHAssetBundleLoader>();
  }

  void OnBeginBundleDownload() override { told.push_back("begin"); }
  void OnStartBundleLoad(int param) override {
    told.push_back("load " + std::to_string(param));
    progress = 0;
  }
  void OnBundleLoading(float val) override {
    CHECK((val >= 0 && val <= 1));
    progress = val;
  }
  void OnBundleTrouble(bool isWaiting) override { told.push_back(isWaiting ? "wait" : "go on"); }
  void OnEndBundleDownload(int ret) override {
    told.push_back("end " + std::to_string(ret));
    result = ret;
  }

  bool AskForConsent(std::function<void()> agreed) override { return Ask("consent", agreed); }
  bool ShowDownloadSize(std::uint64_t bytes, std::function<void()> on_close) override {
    return Ask("size " + std::to_string(bytes), on_close);
  }
  // The answer is only stored, and a turn of Patch gives it later, as a player would. Returning
  // false tells the loader that no box could be shown.
  bool Ask(const std::string& what, std::function<void()> answer) {
    told.push_back(what);
    box = std::move(answer);
    return has_boxes;
  }
  engine::Task<int> GetGateInfo() override {
    // Gives up one frame first, so the loader has to cope with an answer that does not come at
    // once. Any value but 0 ends the run with that value.
    co_await engine::NextFrame();
    co_return worlds;
  }

  // Runs to the end, agreeing to everything.
  int Patch() {
    // Without this, a second run would end at once with the result of the first.
    result.reset();
    loader.DownloadAssetBundles();
    TurnUntil([this] {
      // The box is emptied before its action runs, because the action may open the next box, which
      // must not be cleared away.
      if (box) std::exchange(box, nullptr)();
      return result.has_value();
    });
    return *result;
  }
  void LoadTables() {
    VHLocalization::RESetup();
    VHTableLoad::LoadData();
  }
  static int Attack() {
    const VH_ITEM_DATA* item;
    return VHItemDataTable::TRY_GET_ITEM_DATA(1, item) ? item->mAttackPower : 0;
  }
};

using Told = std::vector<std::string>;

}  // namespace

TEST_CASE("from an empty cache to loaded tables, and again without a download") {
  World world;
  world.network.SetFault("data_kr", Fault::Cut);  // in the middle of the download
  {
    Client client(world);
    CHECK(client.Patch() == 0);
    // The cut connection shows as "wait" and "go on" after the loading has begun, and the run
    // still ends with 0. The second request for data_kr is the repeated one.
    CHECK(client.told == Told{"consent", "begin", "size " + std::to_string(world.TotalSize()),
                              "load 1", "wait", "go on", "end 0"});
    CHECK(client.progress == 1);
    CHECK(world.Asked("data_kr") == 2);
    CHECK(VHAppCfg::BUNDLE_VER == 1.5f);

    client.LoadTables();
    const VH_ITEM_DATA* item;
    const VH_ICON_DATA* icon;
    REQUIRE(VHItemDataTable::TRY_GET_ITEM_DATA(1, item));
    REQUIRE(VHIconDataTable::TRY_GET_ICON_DATA(7, icon));
    CHECK(VHStringTable::Get(item->mNameID) == "Sword");
    CHECK(VHAssetServer::LoadAtlas(icon->mAtlasName)->GetSprite(icon->mSpriteName));

    // Back from the game, everything is opened anew; what was held is no danger.
    const auto held = VHAssetServer::LoadAtlas("items");
    // The consent is remembered and nothing is missing, so neither box appears and the load is
    // announced with 0.
    client.told.clear();
    CHECK(client.Patch() == 0);
    CHECK(client.told == Told{"begin", "load 0", "end 0"});
    CHECK(held->GetSprite("sword"));
    // The atlas is a new object after the second run, while the old one stays usable for whoever
    // holds it.
    CHECK(VHAssetServer::LoadAtlas("items") != held);
  }
  const std::size_t asked = world.network.Requests().size();
  {
    Client client(world);
    CHECK(client.Patch() == 0);
    CHECK(client.told == Told{"begin", "load 0", "end 0"});
    CHECK(world.network.Requests().size() == asked + 3);  // configuration, manifest and sizes
  }
  // From here one bundle is out of date, so the next start makes four requests: the usual three
  // and data_kr, which was asked for twice before and now a third time.
  world.PublishItem("4");
  {
    Client client(world);
    const std::string earlier = world.network.Url() + "/Android_0/data_kr";
    const auto hash = engine::Hash128::Of("old");
    // Puts an outdated version into the cache under the bundle's address. The run must throw it
    // out when the current one arrives.
    client.cache.Store(earlier, hash, "old");
    CHECK(client.cache.IsCached(earlier, hash));
    CHECK(client.Patch() == 0);
    CHECK(!client.cache.IsCached(earlier, hash));
    CHECK(world.network.Requests().size() == asked + 3 + 4);
    CHECK(world.Asked("data_kr") == 3);
    client.LoadTables();
    CHECK(client.Attack() == 4);
  }
}

TEST_CASE("a bad network delays the run and a damaged cache heals") {
  World world;
  for (const Fault fault : {Fault::Missing, Fault::Damaged}) {
    CAPTURE(static_cast<int>(fault));
    // Without an empty cache the bundle would not be fetched and the fault would never show.
    std::filesystem::remove_all(world.folder / "cache");
    world.network.SetFault("data_kr", fault, 2);
    Client client(world);
    const double start = engine::TheClock().RealTime();
    CHECK(client.Patch() == 0);
    CHECK(engine::TheClock().RealTime() - start >= 6);  // two pauses of three seconds
  }
  // Spoils every cached file behind the client's back. The next start has to notice it and fetch
  // them again, or the tables could not give the attack of 3.
  for (const auto& file : std::filesystem::recursive_directory_iterator(world.folder / "cache"))
    if (file.is_regular_file()) REQUIRE(engine::WriteFile(file.path(), "damaged").empty());
  Client client(world);
  CHECK(client.Patch() == 0);
  client.LoadTables();
  CHECK(client.Attack() == 3);
}

TEST_CASE("what fails ends the run with its code, and another run can follow") {
  World world;
  Client client(world);
  client.has_boxes = false;
  client.loader.DownloadAssetBundles();
  CHECK(client.told == Told{"consent", "end -1"});  // never without consent
  CHECK(world.network.Requests().empty());
  client.has_boxes = true;

  // Replaces one served file for a single run and then puts the good bytes back, so that each case
  // starts from sound content.
  const auto run = [&](const char* file, std::string_view bytes, int expected) {
    CAPTURE(file);
    const std::string path = world.packed + "/" + file, good = *engine::ReadFile(path);
    REQUIRE(engine::WriteFile(path, bytes).empty());
    CHECK(client.Patch() == expected);
    REQUIRE(engine::WriteFile(path, good).empty());
  };
  // A size that is no number, a missing column and an empty file each end the run, as does a
  // manifest that is no bundle. A configuration without its section does not: the run succeeds and
  // the version becomes 0.
  run("BundleSize", "name,size\ndata_kr,many\n", -1);
  run("BundleSize", "name,size\ndata_kr\n", -1);
  run("BundleSize", "", -1);
  run("Android", "no bundle", -1);
  run("app_cfg.txt", "[other]\n", 0);
  CHECK(VHAppCfg::BUNDLE_VER == 0);
  // A bundle that fails is tried again, but these three files are not: one missing answer ends the
  // run.
  for (const char* file : {"app_cfg.txt", "Android", "BundleSize"}) {
    world.network.SetFault(file, Fault::Missing);
    CHECK(client.Patch() == -1);
  }
  client.worlds = 4;
  CHECK(client.Patch() == 4);
  client.worlds = 0;
  CHECK(client.Patch() == 0);
}

TEST_CASE("the run goes on while the player is elsewhere, who is told of a success only") {
  World world;
  // With the consent already stored, the first box to appear is the one with the download size.
  world.preferences.SetInt(VHPPK::CONFIRM_USE_AGREE, 1);
  Client client(world);
  // A reference to the live list, so it shows what is scheduled or cancelled later.
  const auto& notes = client.services.notifications->Scheduled();
  client.loader.DownloadAssetBundles();
  client.services.device->input_focus = false;
  client.engine.SetAppPaused(true);
  CHECK(client.services.calls.back() == "toast Downloading");
  // Paused turns update the services and real time but draw no frame, so the run has to advance
  // without the main loop.
  TurnUntil([&] { return client.box != nullptr; }, true);  // past the query for the worlds
  client.box();
  TurnUntil([&] { return client.result.has_value(); }, true);
  CHECK(*client.result == 0);
  REQUIRE(notes.size() == 1);
  CHECK(notes.begin()->first == 1000001);

  client.engine.SetAppPaused(false);
  client.services.notifications->Cancel(1000001);
  world.network.SetFault("BundleSize", Fault::Missing);
  CHECK(client.Patch() == -1);
  CHECK(notes.empty());
}
