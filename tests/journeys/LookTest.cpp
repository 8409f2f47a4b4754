// What a player sees of every screen, without drawing it.

#include <doctest/doctest.h>

#include "client/VHLocalization/VHLocalization.h"
#include "engine/window/Typefaces.h"
#include "tests/gallery/Gallery.h"

TEST_CASE("every screen is whole and readable, in all languages and on all displays") {
  const struct Fonts {
    engine::Typefaces typefaces;
    Fonts() { engine::UseFonts(&typefaces); }
    ~Fonts() { engine::UseFonts(nullptr); }  // also when the walk breaks off
  } fonts;
  for (const int language : VHLocalization::LangID) {
    CAPTURE(language);
    const auto faults = WalkGallery(language);
    for (const std::string& fault : faults) MESSAGE(fault);
    CHECK(faults.empty());
  }
}
