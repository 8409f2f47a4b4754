/*
 * Packs a small content map into bytes, opens it as a bundle and checks what comes back through
 * lookup, unloading, damaged input and the manifest reader. Bundle::Open turns the bytes into a
 * handle that tests false on failure, and Find yields an asset that does the same for a missing
 * entry. The last case puts UseResources in front of that: it sets the source that later
 * FindResource calls search, so a second call replaces the first.
 */
#include "engine/assets/Bundle.h"

#include <doctest/doctest.h>

#include <stdexcept>

#include "engine/assets/Manifest.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/services/File.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;

// The keys are easy to mix up: "table" and "Table" differ in case, and "table" exists both as text
// and as texture. The texture gets its length because a plain literal would end at its leading
// zero. The empty text must still count as found.
static const BundleContent kContent = {
    {{AssetType::Text, "table"}, "a,b\n"},
    {{AssetType::Text, "Table"}, "other"},
    {{AssetType::Texture, "table"}, std::string("\0png", 4)},
    {{AssetType::Clip, "a_001"}, R"({"length": 2.5, "wrap": "loop"})"},
    {{AssetType::Text, "empty"}, ""}};

TEST_CASE("A bundle finds entries by type and exact name") {
  Bundle bundle = Bundle::Open("data", PackBundle(kContent), nullptr);
  REQUIRE(bundle);
  for (const auto& [key, bytes] : kContent) {
    const Asset asset = bundle.Find(key.first, key.second);
    REQUIRE(asset);
    CHECK(asset.Bytes() == bytes);
    CHECK(asset == bundle.Find(key.first, key.second));
  }
  CHECK(!bundle.Find(AssetType::Sound, "table"));
  CHECK(!bundle.Find(AssetType::Text, "TABLE"));
}

TEST_CASE("Unloading closes all copies; assets go along only when asked") {
  for (const bool destroy : {false, true}) {
    Bundle bundle = Bundle::Open("data", PackBundle(kContent), nullptr);
    const Bundle copy = bundle;
    const Asset asset = bundle.Find(AssetType::Text, "table");
    // This view is read again after Unload(true). By then the asset itself reports no bytes, yet
    // the memory behind the view must still hold them.
    const std::string_view taken = asset.Bytes();
    bundle.Unload(destroy);
    CHECK(!copy);
    CHECK(!copy.Find(AssetType::Text, "table"));
    CHECK(static_cast<bool>(asset) == !destroy);
    CHECK(asset.Bytes() == (destroy ? "" : "a,b\n"));
    CHECK(taken == "a,b\n");
  }
}

TEST_CASE("No damage of a bundle gets past the reader's bounds") {
  const std::string good = PackBundle(kContent);
  for (std::size_t size = 0; size < good.size(); ++size)
    CHECK(!Bundle::Open("cut", good.substr(0, size), nullptr));
  std::string error;
  CHECK(!Bundle::Open("long", good + "x", &error));
  CHECK(error == "long is damaged");
  for (std::size_t at = 0; at < good.size();
       ++at)  // any result will do, as long as it holds together
    for (const int flip : {1, 0x80, 0xff}) {
      std::string bad = good;
      bad[at] = static_cast<char>(bad[at] ^ flip);
      const Bundle bundle = Bundle::Open("bad", std::move(bad), nullptr);
      for (const auto& [key, bytes] : kContent) {
        const auto found = bundle.Find(key.first, key.second).Bytes();
        CHECK(found.size() <= good.size());
        // Copying reads the whole view, so a range outside the buffer is really touched here and
        // not just measured.
        CHECK(std::string(found).size() == found.size());
      }
    }
}

TEST_CASE("The manifest keeps its order and refuses damage") {
  const ManifestEntry entries[] = {{"ui@texture", Hash128::Of("1")}, {"data_kr", Hash128::Of("2")}};
  const Bundle bundle = Bundle::Open("m", PackManifest(entries), nullptr);
  const Manifest manifest = ReadManifest(bundle);
  REQUIRE(manifest.size() == 2);
  CHECK(manifest[0].name == "ui@texture");
  CHECK(manifest[1].hash == Hash128::Of("2"));
  CHECK(ReadManifest(Bundle::Open("m", PackManifest({}), nullptr)).empty());

  CHECK_THROWS_AS(ReadManifest(Bundle()), std::runtime_error);
  // A name without a hash, a hash that is too short, one of 32 digits whose last isn't
  // hexadecimal, and a blank line.
  for (const char* text : {"a", "a 12", "a 0123456789abcdef0123456789abcdeg", "\n"})
    CHECK_THROWS_AS(ReadManifest(Bundle::Open(
                        "m", PackBundle({{{AssetType::Text, "manifest"}, text}}), nullptr)),
                    std::runtime_error);
}

TEST_CASE("Resources come alike from a folder and from its packed file") {
  TempFolder folder;
  REQUIRE(WriteFile(folder / "in/ui/prefab/box.template", "{}").empty());
  REQUIRE(WriteFile(folder / "in/.hidden", "").empty());
  REQUIRE(WriteFile(folder / "packed", PackBundle(ReadContentFolder(folder / "in"))).empty());
  for (const char* source : {"in", "packed"}) {
    UseResources(folder / source);
    CHECK(FindResource(AssetType::Template, "ui/prefab/box").Bytes() == "{}");
    CHECK(!FindResource(AssetType::Template, "box"));
  }
  REQUIRE(WriteFile(folder / "in/what.ever", "").empty());
  // One file of an unknown type makes the whole folder unusable: the box found before is gone,
  // with one line in the log. A missing folder ends the same way.
  for (const char* source : {"in", "missing"}) {
    LogCapture log;
    UseResources(folder / source);
    CHECK(log.Lines().size() == 1);
    CHECK(!FindResource(AssetType::Template, "ui/prefab/box"));
  }
}
