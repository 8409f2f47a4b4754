/*
 * Runs bundle requests against a local HTTP server and a cache on the disk, both inside a
 * temporary folder. The fixture publishes a bundle, keeps its bytes and hash, and makes its cache
 * the one that requests use. Counts of server requests, cached files and log lines then show
 * whether a bundle came from the cache or over the network.
 */
#include "engine/assets/BundleRequest.h"

#include <doctest/doctest.h>

#include <filesystem>
#include <thread>

#include "engine/assets/BundleCache.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"
#include "engine/web/HttpServer.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;
using Fault = HttpServer::Fault;

namespace {

struct ContentNetwork {
  // Stands first because members below build their paths from it, and it is destroyed after them.
  TempFolder folder;
  std::string cache_folder = folder / "cache", bytes;
  Hash128 hash;
  HttpServer server{folder / "served"};
  std::string url = server.Url() + "/Android_1/data@kr";
  BundleCache cache{cache_folder};
  LogCapture log;

  ContentNetwork() {
    Publish("one");
    UseBundleCache(&cache);
  }
  // Requests reach the cache through a shared pointer, which must be cleared before the member
  // dies.
  ~ContentNetwork() { UseBundleCache(nullptr); }

  void Publish(const std::string& text) {
    bytes = PackBundle({{{AssetType::Text, "t"}, text}});
    hash = Hash128::Of(bytes);
    REQUIRE(WriteFile(folder / "served/data@kr", bytes).empty());
  }
  BundleRequest Fetch() {
    BundleRequest request(url, hash);
    while (!request.IsDone()) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    return request;
  }
  std::string Text(const BundleRequest& request) {
    return std::string(request.Opened().Find(AssetType::Text, "t").Bytes());
  }
  // The iterator throws if the cache folder does not exist, so a stored fetch has to come first.
  std::vector<std::string> CachedFiles() {
    std::vector<std::string> files;
    for (const auto& file : std::filesystem::recursive_directory_iterator(cache_folder))
      if (file.is_regular_file()) files.push_back(file.path());
    return files;
  }
};

}  // namespace

TEST_CASE("A bundle is fetched once, and again when its content changes") {
  ContentNetwork net;
  CHECK(!net.cache.IsCached(net.url, net.hash));
  CHECK(net.Text(net.Fetch()) == "one");
  CHECK(BundleCache(net.cache_folder).IsCached(net.url, net.hash));  // as after a restart
  // With a copy in the cache the request is done as soon as it is made, and the server's count
  // stays at 1.
  BundleRequest cached(net.url, net.hash);
  CHECK(cached.IsDone());
  CHECK(net.Text(cached) == "one");
  CHECK(cached.Opened().Name() == "data@kr");
  CHECK(net.server.Requests().size() == 1);

  net.Publish("two");
  CHECK(net.Text(net.Fetch()) == "two");
  CHECK(net.server.Requests().size() == 2);
  CHECK(net.CachedFiles().size() == 1);  // the old content has gone
}

TEST_CASE("A bad download is an error, never a bundle, and leaves nothing in the cache") {
  ContentNetwork net;
  for (const Fault fault : {Fault::Missing, Fault::Cut, Fault::WrongSize, Fault::Damaged}) {
    CAPTURE(static_cast<int>(fault));
    net.server.SetFault("data@kr", fault);
    const BundleRequest request = net.Fetch();
    CHECK(!request.Error().empty());
    CHECK(!request.Opened());
    CHECK(!net.cache.IsCached(net.url, net.hash));
  }
  // The last fault is not reset here; each serves for one request, so this fetch gets through.
  CHECK(net.Text(net.Fetch()) == "one");
}

TEST_CASE("A cached copy damaged on the disk is dropped and fetched again") {
  ContentNetwork net;
  net.Fetch();
  const std::string file = net.CachedFiles().at(0);
  // An empty copy, one without its first byte and one with a byte too many: each is replaced and
  // adds one line to the log.
  for (const std::string& damage : {std::string(), net.bytes.substr(1), net.bytes + " "}) {
    REQUIRE(WriteFile(file, damage).empty());
    CHECK(net.Text(net.Fetch()) == "one");
    CHECK(ReadFile(file) == net.bytes);
  }
  CHECK(net.log.Lines().size() == 3);
}

TEST_CASE("Without room for a copy the bundle still opens, and the log says so") {
  ContentNetwork net;
  // A plain file in the folder's place keeps the cache from storing a copy.
  REQUIRE(WriteFile(net.cache_folder, "a file where the folder should be").empty());
  CHECK(net.Text(net.Fetch()) == "one");
  CHECK(net.log.Lines().size() == 1);
  CHECK(!net.cache.IsCached(net.url, net.hash));
}
