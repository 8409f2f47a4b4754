/*
 * Writes source folders to disk, runs PackContent on them and reads the output folder back as a
 * map from file name to bytes. On success the packer returns no problems and leaves bundles, a
 * manifest named Android, a size table and the config file. With problems it returns their texts
 * instead, and the output folder isn't even created.
 */
#include "engine/assets/ContentPacker.h"

#include <doctest/doctest.h>

#include <filesystem>

#include "engine/assets/Manifest.h"
#include "engine/services/File.h"
#include "tests/engine/services/TempFolder.h"

using namespace engine;

static std::map<std::string, std::string> FilesIn(const std::string& folder) {
  std::map<std::string, std::string> files;
  // Lists one level, as the output has no subfolders. The map sorts by name, so two outputs
  // compare with == whatever order the file system lists them in.
  for (const auto& file : std::filesystem::directory_iterator(folder))
    files[file.path().filename()] = *ReadFile(file.path());
  return files;
}

static void Write(const std::string& path, std::string_view text) {
  REQUIRE(WriteFile(path, text).empty());
}

TEST_CASE("The packer makes what the content network serves") {
  TempFolder folder;
  const std::string source = folder / "content", target = folder / "out";
  Write(source + "/app_cfg.txt", "[bundle_info]\nver=1\n");
  Write(source + "/bundles/data_kr/item.csv", "a\n1\n");
  Write(source + "/bundles/ui@texture/a.png", "png");
  Write(source + "/builtin/ui/box.template", "{}");
  REQUIRE(PackContent(source, target).empty());
  auto files = FilesIn(target);
  // Five of the six are looked at below: Android, BundleSize, app_cfg.txt and the two bundles.
  CHECK(files.size() == 6);
  const Manifest manifest = ReadManifest(Bundle::Open("", files["Android"], nullptr));
  REQUIRE(manifest.size() == 2);
  // The hash in the manifest covers the bytes of the packed file as it lies in the output, not
  // those of its sources.
  for (const auto& [name, hash] : manifest) CHECK(Hash128::Of(files[name]) == hash);
  CHECK(files["BundleSize"] == "name,size\ndata_kr," + std::to_string(files["data_kr"].size()) +
                                   "\nui@texture," + std::to_string(files["ui@texture"].size()) +
                                   "\n");
  CHECK(files["app_cfg.txt"] == "[bundle_info]\nver=1\n");

  // Made in another order and place, the bytes are the same.
  const std::string copy = folder / "copy";
  Write(copy + "/builtin/ui/box.template", "{}");
  Write(copy + "/bundles/ui@texture/a.png", "png");
  Write(copy + "/bundles/data_kr/item.csv", "a\n1\n");
  Write(copy + "/app_cfg.txt", "[bundle_info]\nver=1\n");
  REQUIRE(PackContent(copy, folder / "out2").empty());
  CHECK(FilesIn(folder / "out2") == files);

  // A bundle without a source goes; a stranger's file stays.
  std::filesystem::remove_all(source + "/bundles/data_kr");
  Write(target + "/notes", "mine");
  REQUIRE(PackContent(source, target).empty());
  CHECK(!std::filesystem::exists(target + "/data_kr"));
  CHECK(ReadFile(target + "/notes") == "mine");
}

TEST_CASE("Problems in the content are all named, and nothing is written") {
  TempFolder folder;
  Write(folder / "in/bundles/b/broken.clip", "{");
  // Extra checks run although the clip is already known to be broken, and they still see it: "b"
  // counts one entry.
  const ContentCheck check = [](const Content& content, std::vector<std::string>& problems) {
    problems.push_back("b has " + std::to_string(content.at("b").size()));
  };
  const auto problems = PackContent(folder / "in", folder / "out", {&check, 1});
  // The input has no app_cfg.txt either. The cases below write one, so that a single problem is
  // left for the bad path.
  REQUIRE(problems.size() == 3);
  CHECK(problems[0].starts_with("b/broken"));
  CHECK(problems[1] == "b has 1");
  CHECK(!std::filesystem::exists(folder / "out"));

  // The first bundle would take the manifest's own file name, the second has a space, which
  // separates name and hash in manifest lines, and the third holds a file of unknown type.
  for (const char* bad : {"Android/a.txt", "two words/a.txt", "b/a.unknown"}) {
    CAPTURE(bad);
    TempFolder other;
    Write(other / "in/app_cfg.txt", "");
    Write(other / "in/bundles/" + bad, "");
    CHECK(PackContent(other / "in", other / "out").size() == 1);
  }
}
