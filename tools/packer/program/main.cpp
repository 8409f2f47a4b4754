// packer ROOT TARGET STAMP: packs content/ and the made game world for the content network and the
// client; the code in client/ tells which texts must be there. On success it writes STAMP, and
// STAMP.d with all that it read, by which the build knows when to pack again.

#include <cstdio>
#include <filesystem>

#include "engine/assets/ContentPacker.h"
#include "engine/services/File.h"
#include "tools/content/Texts.h"
#include "tools/content/World.h"
#include "tools/content/art/Art.h"
#include "tools/packer/Checks.h"

int main(int count, char** arguments) {
  if (count != 4) return std::fputs("packer ROOT TARGET STAMP\n", stderr), 2;
  const std::string root = arguments[1], target = arguments[2], stamp = arguments[3];
  const std::string source = root + "/content";
  std::vector<std::string> problems;
  World world;
  MakeWorld(world);
  MakeArt(world);
  ReadTextFiles(source + "/texts", world, problems);
  const auto table =
      engine::ReadFile(source + "/builtin/localization/string_table/def_str_table_eng.csv");
  CheckBuiltInTexts(table.value_or(""), world, problems);
  const engine::ContentCheck checks[] = {
      CheckTables, CheckAssets,
      [&](const engine::Content& content, std::vector<std::string>& found) {
        found.insert(found.end(), problems.begin(), problems.end());
        CheckTexts(content, FindTextsInFolder(root + "/client"), found);
      }};
  problems = engine::PackContent(source, target, checks, world.Bundles());
  for (const auto& problem : problems) std::fprintf(stderr, "%s\n", problem.c_str());
  if (!problems.empty()) return 1;

  std::string read =
      stamp + ": " + source;  // folders too: they change with what is put in or taken out
  for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
    read += " \\\n ";
    for (const char c : entry.path().string()) read += c == ' ' ? "\\ " : std::string(1, c);
  }
  const std::string error =
      engine::WriteFile(stamp + ".d", read + "\n") + engine::WriteFile(stamp, "");
  if (!error.empty()) std::fprintf(stderr, "%s: %s\n", stamp.c_str(), error.c_str());
  return error.empty() ? 0 : 1;
}
