/*
 * Packs small pictures as PNG and reads them back, whole, cut in half and too wide.
 */
#include "engine/graphics/Png.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("a picture is read whole or not at all, and none that would fill the memory") {
  Texture picture;
  picture.width = 2;
  picture.height = 1;
  picture.pixels = {1, 2, 3, 4, 5, 6, 7, 8};
  const std::string bytes = PackPng(picture);
  REQUIRE(ReadPng(bytes));
  CHECK(ReadPng(bytes)->pixels == picture.pixels);
  CHECK(!ReadPng(std::string_view(bytes).substr(0, bytes.size() / 2)));
  // This takes just 40,000 bytes, so it is the width that gets it refused, not the total size.
  picture.width = 10'000;
  picture.pixels.resize(40'000);
  CHECK(!ReadPng(PackPng(picture)));
}
