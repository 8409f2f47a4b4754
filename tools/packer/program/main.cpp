// packer SOURCE TARGET STAMP: packs content/ and the made game world for the content network and
// the client. On success it writes STAMP, and STAMP.d with all that it read, by which the build
// knows when to pack again.

#include <cstdio>
#include <filesystem>

#include "engine/assets/ContentPacker.h"
#include "engine/services/File.h"
#include "tools/content/World.h"
#include "tools/content/art/Art.h"
#include "tools/packer/Checks.h"

static constexpr engine::ContentCheck kChecks[] = {CheckTables, CheckAssets};

int main(int count, char** arguments) {
  if (count != 4) return std::fputs("packer SOURCE TARGET STAMP\n", stderr), 2;
  const std::string source = arguments[1], target = arguments[2], stamp = arguments[3];
  World world;
  MakeWorld(world);
  MakeArt(world);
  const auto problems = engine::PackContent(source, target, kChecks, world.Bundles());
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
