/*
 * Draws boxes, pictures, letters and fans on the shared Screen and judges them by the pixels read
 * back. Most cases paint through a lambda, count the bright pixels with Lit and compare the count
 * with the area worked out by geometry; single pixels then show position and direction. Drawing
 * has y upwards from the lower edge of the 200 by 100 picture, while Pixel counts rows from the
 * top. The picture is shared, so each look at a pixel concerns the latest Paint.
 */
#include <doctest/doctest.h>

#include <algorithm>

#include "engine/graphics/Png.h"
#include "engine/services/File.h"
#include "tests/engine/window/Screen.h"

using namespace engine;

namespace {

// Judges by green alone, so white and green count while red, blue and black don't.
int Lit(const Texture& picture) {
  int count = 0;
  for (int y = 0; y < picture.height; ++y)
    for (int x = 0; x < picture.width; ++x) count += picture.Pixel(x, y).g > 0.5f;
  return count;
}

const Color kWhite{1, 1, 1, 1};

}  // namespace

TEST_CASE("boxes cover exactly their pixels, within nested clips") {
  Screen& screen = TheScreen();
  // Doubling turns the box into x 10 to 30 and y 10 to 50, which is 20 * 40 = 800 pixels in the
  // rows 50 to 89.
  const Affine2 doubled{{2, 0}, {0, 2}, {0, 0}};
  CHECK(Lit(screen.Paint([&](Painter& p) {
          p.Draw(doubled, {.rect = {5, 5, 10, 20}, .color = kWhite});
        })) == 800);
  CHECK(screen.picture.Pixel(10, 89).r == 1);  // y runs upwards from the lower edge
  CHECK(screen.picture.Pixel(10, 90).r == 0);
  CHECK(Lit(screen.Paint([&](Painter& p) {
          // The clips overlap in x 40 to 60 and y 10 to 60, which leaves 20 * 50 pixels. The 100
          // pixels of the last box lie outside both, so they appear only if each push was undone
          // by its pop.
          p.PushClip({}, {10, 10, 50, 50});
          p.PushClip({}, {40, 0, 100, 100});
          p.Draw({}, {.rect = {0, 0, 200, 100}, .color = kWhite});
          p.PopClip();
          p.PushClip({}, {0, 0, 5, 5});  // outside the outer one
          p.Draw({}, {.rect = {0, 0, 200, 100}, .color = kWhite});
          p.PopClip();
          p.PopClip();
          p.Draw({}, {.rect = {190, 0, 10, 10}, .color = kWhite});
        })) == 20 * 50 + 100);
}

TEST_CASE("corners are round or cut in, and a frame leaves its inside free") {
  Screen& screen = TheScreen();
  // A radius of half the side leaves a disc of about 5027 pixels.
  const int disc = Lit(screen.Paint([](Painter& p) {
    p.Draw({}, {.rect = {20, 10, 80, 80}, .color = kWhite, .radius = 40});
  }));
  CHECK(disc == doctest::Approx(kPi * 40 * 40).epsilon(0.02));
  // A negative radius cuts a quarter of a circle out of each corner; the four together make one
  // circle of radius 30, so about 3573 pixels remain.
  const int plaque = Lit(screen.Paint([](Painter& p) {
    p.Draw({}, {.rect = {20, 10, 80, 80}, .color = kWhite, .radius = -30});
  }));
  CHECK(plaque == doctest::Approx(80 * 80 - kPi * 30 * 30).epsilon(0.02));
  // The frame lies inside the box: 3 pixels off each side leave a hole of 80 - 6 = 74.
  CHECK(Lit(screen.Paint([](Painter& p) {
          p.Draw({}, {.rect = {20, 10, 80, 80}, .color = kWhite, .outline = 3});
        })) == 80 * 80 - 74 * 74);
}

TEST_CASE("pictures are tinted, cut out and upright") {
  Screen& screen = TheScreen();
  const auto texture = std::make_shared<Texture>();
  texture->width = texture->height = 2;  // white, red / green, clear
  // Four bytes per pixel, upper row first. The clear pixel still has colour 9, so a red of exactly
  // 0 on the screen shows that its alpha was heeded.
  texture->pixels = {255, 255, 255, 255, 255, 0, 0, 255, 0, 255, 0, 255, 9, 9, 9, 0};
  const Sprite green{"green", texture, {0, 1, 1, 1}};
  screen.Paint([&](Painter& p) {
    p.Draw({}, {.rect = {0, 0, 40, 40}, .color = {0.5f, 1, 1, 1}, .texture = texture.get()});
    p.Draw({}, {.rect = {100, 0, 40, 40}, .color = kWhite, .sprite = &green});
  });
  // The picture fills the rows 60 to 99, so row 62 shows its upper half and row 97 its lower half.
  // Red is 1 * 0.5 there, and eight bits can't hold that exactly.
  CHECK(screen.picture.Pixel(2, 62).r == doctest::Approx(0.5f).epsilon(0.01));
  CHECK(screen.picture.Pixel(2, 62).b == 1);
  CHECK(screen.picture.Pixel(37, 62).g == 0);
  CHECK(screen.picture.Pixel(37, 97).r == 0);
  CHECK(screen.picture.Pixel(102, 97).g == 1);
}

TEST_CASE("a packed picture may come later, but whoever can't wait has it at once") {
  Screen& screen = TheScreen();
  Texture picture;
  picture.width = picture.height = 700;  // takes several frames to send
  picture.pixels.assign(700 * 700 * 4, 255);
  const auto bytes = std::make_shared<std::string>(PackPng(picture));
  const auto open = [&](std::size_t size) {  // keeps the bytes: they are read on another thread
    return OpenPng(std::string_view(*bytes).substr(0, size), bytes);
  };
  // Stands for one whole frame: paint, count, then EndFrame of the pictures. A picture that is
  // ready covers 40 * 40 = 1600 pixels.
  const auto lit = [&](const Texture& texture) {
    const int count = Lit(screen.Paint([&](Painter& p) {
      p.Draw({}, {.rect = {0, 0, 40, 40}, .color = kWhite, .texture = &texture});
    }));
    screen.pictures.EndFrame();
    return count;
  };
  screen.pictures.LetLack(true);
  // Opened separately, so that loading one doesn't make another ready.
  const auto patient = open(bytes->size()), hurried = open(bytes->size()),
             damaged = open(bytes->size() / 2);
  CHECK(lit(*patient) == 0);
  CHECK(lit(*hurried) == 0);
  CHECK(lit(*damaged) == 0);
  // From here a picture may not be left out, so the same Paint that asks for it must already show
  // it whole.
  screen.pictures.LetLack(false);
  CHECK(lit(*hurried) == 1600);
  // The patient one arrives over later frames, and the hurried one must stay whole meanwhile.
  screen.pictures.LetLack(true);
  while (lit(*patient) == 0) CHECK(lit(*hurried) == 1600);
  CHECK(lit(*patient) == 1600);
  CHECK(lit(*damaged) == 0);
  // The screen is shared by all tests, so the setting is put back for the next ones.
  screen.pictures.LetLack(false);
}

TEST_CASE("letters of all scripts are drawn where they are measured") {
  Screen& screen = TheScreen();
  const Typefaces& fonts = screen.typefaces;
  for (const char* text : {"Reach", "안녕하세요", "ที่นี่"}) {
    CAPTURE(text);
    const float width = fonts.Width(text, 30, false);
    CHECK(fonts.Width(text, 60, false) == doctest::Approx(width * 2));
    const Texture& picture = screen.Paint([&](Painter& p) {
      p.DrawText({}, {10, 40}, text, 30, false, kWhite);
    });
    // Starts with left beyond right, so a picture without any letters fails both checks below.
    int left = 200, right = 0;
    for (int y = 0; y < 100; ++y)
      for (int x = 0; x < 200; ++x)
        if (picture.Pixel(x, y).g > 0.3f) left = std::min(left, x), right = std::max(right, x + 1);
    CHECK(std::abs(left - 10) <= 4);
    CHECK(std::abs(static_cast<float>(right) - 10 - width) <= 4);
  }
  // The tone mark of the first stands above its vowel, not in it.
  const auto height = [&](const char* text) {
    // The baseline at y 30 is row 70. The first lit row from the top gives the height above it:
    // row 28 means 42, and an empty picture gives 0.
    screen.Paint([&](Painter& p) { p.DrawText({}, {10, 30}, text, 40, false, kWhite); });
    for (int y = 0; y < 100; ++y)
      for (int x = 0; x < 200; ++x)
        if (screen.picture.Pixel(x, y).g > 0.3f) return 70 - y;
    return 0;
  };
  CHECK(height("ที่") > height("ที") + 3);
}

TEST_CASE("more letters than the cache holds, and text that is no text") {
  Screen& screen = TheScreen();
  // 50 sizes of 52 letters make 2600 different shapes in one frame. They are black and come first,
  // so they add nothing to the count, and the white word must look as it does alone.
  const auto draw_all = [](Painter& p) {
    for (int size = 100; size < 150; ++size)
      p.DrawText({}, {0, 20}, "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz",
                 static_cast<float>(size), true, {0, 0, 0, 1});
    p.DrawText({}, {10, 40}, "Reach", 30, false, kWhite);
  };
  const int lit = Lit(screen.Paint([](Painter& p) {
    p.DrawText({}, {10, 40}, "Reach", 30, false, kWhite);
  }));
  CHECK(lit > 100);
  CHECK(Lit(screen.Paint(draw_all)) == lit);
  screen.Paint([](Painter& p) {
    // Bytes that are not valid UTF-8, a line break and a control character. Nothing is compared:
    // the case passes when painting returns.
    p.DrawText({}, {10, 40}, "\xff\xe0\x80\n\x01", 30, false, kWhite);
  });
}

TEST_CASE("a picture survives its file; other bytes are none") {
  Texture picture;
  picture.width = 2;
  picture.height = 1;
  // The half clear pixel must come back unchanged, so its colour may not be multiplied by its
  // alpha on the way.
  picture.pixels = {1, 2, 3, 255, 200, 100, 50, 128};
  // Relative to the working folder, which must contain build.
  const std::string path = "build/window-test.png";
  REQUIRE(WritePng(path, picture).empty());
  const auto read = ReadPng(*ReadFile(path));
  REQUIRE(read);
  CHECK(read->pixels == picture.pixels);
  CHECK_FALSE(ReadPng("no picture"));
  CHECK_FALSE(ReadPng(""));
  CHECK_FALSE(WritePng("build/no/such/folder.png", picture).empty());
}

TEST_CASE("a fan opens from the top, either way round") {
  Screen& screen = TheScreen();
  const auto lit = [&](float fan, const Affine2& place = {}) {
    return Lit(screen.Paint([&](Painter& p) {
      p.Draw(place, {.rect = {0, 0, 100, 100}, .color = kWhite, .fan = fan});
    }));
  };
  // Looks at the latest picture, so each check has to follow the lit call it belongs to.
  const auto is_lit = [&](int x, int y) { return screen.picture.Pixel(x, y).g > 0.5f; };
  for (const float part : {0.1f, 0.25f, 0.5f, 0.7f, 0.99f}) {
    CAPTURE(part);
    // Seen from the centre, pixel (90, 45) lies about 0.23 of a turn clockwise from the top and
    // (40, 95) about 0.53. A fan of 0.25 therefore reaches the first, and one of 0.5 doesn't reach
    // the second.
    const int forwards = lit(part);
    CHECK(is_lit(52, 10));
    CHECK(is_lit(90, 45) == (part > 0.24f));  // y runs downwards
    CHECK(is_lit(40, 95) == (part > 0.5f));
    // This paints the fan the other way round, and the two checks after it look at the mirrored
    // side.
    CHECK(std::abs(lit(-part) - forwards) <= 100);
    CHECK(is_lit(47, 10));
    CHECK(is_lit(5, 45) == (part > 0.24f));
  }
  CHECK(lit(0.5f) == doctest::Approx(5000).epsilon(0.02));
  // Maps (x, y) to (y, 100 - x), so the quarter right of the top lands at the lower right, where
  // pixel (90, 90) is.
  const Affine2 turned{
      {0, -1}, {1, 0}, {0, 100}};  // clockwise by a quarter: its top is at the right
  CHECK(lit(0.25f, turned) == doctest::Approx(2500).epsilon(0.05));
  CHECK(is_lit(90, 90));
  CHECK(!is_lit(90, 10));
}
