// gallery FOLDER [eng|kor|thai]: draws every screen and dialog into contact sheets, one row a view,
// and says what is wrong with their looks.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <map>

#include "client/VHLocalization/VHLocalization.h"
#include "engine/graphics/Png.h"
#include "engine/services/Services.h"
#include "engine/window/SceneDrawer.h"
#include "tests/gallery/Gallery.h"

namespace {

constexpr int kHeight = 360, kGap = 8, kRows = 5;

// Rounded down to whole pixels. The three shapes come out 640, 780 and 480 wide at a height of
// 360.
int WidthOf(int shape) {
  return static_cast<int>(kHeight * kShapes[shape].x / kShapes[shape].y);
}

// Rows of pictures of one height, in as many files as it takes.
class Sheets {
 public:
  explicit Sheets(std::string name) : name_(std::move(name)) {
    // A row holds one picture of each shape with a gap after each, so a sheet is 648 + 788 + 488 =
    // 1924 pixels wide. Only the height changes after this.
    for (int shape = 0; shape < static_cast<int>(std::size(kShapes)); ++shape)
      picture_.width += WidthOf(shape) + kGap;
  }
  std::string File() const { return name_ + "-" + std::to_string(number_) + ".png"; }

  // Shape 0 opens a new row and the other shapes go to the right of it, so the shapes of a view
  // must come in order, with 0 first. A full sheet, 5 * 368 = 1840 pixels high, is written only
  // when a sixth view begins. File() therefore names the sheet of the latest view once Add has
  // returned.
  void Add(const engine::Texture& picture, int shape) {
    if (shape == 0) {
      if (picture_.height == kRows * (kHeight + kGap)) Write();
      left_ = 0;
      top_ = picture_.height;
      picture_.height += kHeight + kGap;
      picture_.pixels.resize(static_cast<std::size_t>(picture_.width) * picture_.height * 4, 255);
    }
    const int width = WidthOf(shape);
    for (int y = 0; y < kHeight; ++y)
      for (int x = 0; x < width; ++x) Shrink(picture, x, y, width);
    left_ += width + kGap;
  }

  // Empties the picture but keeps its width, so the next row starts a new sheet under the next
  // number.
  void Write() {
    if (const std::string error = engine::WritePng(File(), picture_); !error.empty())
      throw std::runtime_error(error);
    picture_.height = 0;
    picture_.pixels.clear();
    ++number_;
  }

 private:
  // The mean of the pixels that one of the small picture stands for.
  void Shrink(const engine::Texture& from, int x, int y, int width) {
    // At least one source pixel is taken even when the source is smaller than the result, which
    // also keeps the division below from being by zero. From 1280 to 640, x = 5 covers the columns
    // 10 and 11.
    const int x0 = x * from.width / width, x1 = std::max((x + 1) * from.width / width, x0 + 1);
    const int y0 = y * from.height / kHeight,
              y1 = std::max((y + 1) * from.height / kHeight, y0 + 1);
    int sum[3] = {};
    for (int v = y0; v < y1; ++v)
      for (int u = x0; u < x1; ++u)
        for (int c = 0; c < 3; ++c)
          sum[c] += from.pixels[(static_cast<std::size_t>(v) * from.width + u) * 4 + c];
    const std::size_t to = (static_cast<std::size_t>(top_ + y) * picture_.width + left_ + x) * 4;
    // Only the three colours are written; the fourth byte stays at the 255 that Add filled in.
    for (int c = 0; c < 3; ++c)
      picture_.pixels[to + c] = static_cast<std::uint8_t>(sum[c] / ((x1 - x0) * (y1 - y0)));
  }

  const std::string name_;
  engine::Texture picture_;
  int number_ = 1, left_ = 0, top_ = 0;
};

}  // namespace

int main(int count, char** arguments) try {
  const std::map<std::string, int> languages = {{"eng", VHLocalization::ENGLISH},
                                                {"kor", VHLocalization::KOREAN},
                                                {"thai", VHLocalization::THAI}};
  const std::string only = count == 3 ? arguments[2] : "";
  // Wrong arguments and exceptions end with 2, faults in the looks with 1.
  if (count < 2 || count > 3 || (!only.empty() && !languages.contains(only)))
    return std::fputs("gallery FOLDER [eng|kor|thai]\n", stderr), 2;
  const std::filesystem::path folder = arguments[1];
  std::filesystem::create_directories(folder);
  // Must come before the window is made, because SDL chooses its video driver when video starts.
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  engine::Window window("gallery", 1280, 720);
  engine::SceneDrawer drawer(window);

  bool good = true;
  for (const auto& [name, language] : languages) {
    if (!only.empty() && only != name) continue;
    Sheets sheets(folder / name);
    const auto faults = WalkGallery(language, [&](const std::string& view, int shape) {
      engine::Texture picture;
      drawer.Draw(picture);
      sheets.Add(picture, shape);
      if (shape == 0) std::printf("%s: %s\n", sheets.File().c_str(), view.c_str());
    });
    // Add leaves the last sheet unwritten, even a full one.
    sheets.Write();
    for (const auto& fault : faults) std::printf("%s %s\n", name.c_str(), fault.c_str());
    good = good && faults.empty();
  }
  return good ? 0 : 1;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s\n", e.what());
  return 2;
}
