#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/ui/Paint.h"

namespace engine {

// One letter shape of a set line. Measures are parts of the font size, so that one line serves
// every size.
struct Glyph {
  int face;
  std::uint32_t index;
  float x, y;  // from the left end of the baseline, y up
};

struct GlyphLine {
  std::vector<Glyph> glyphs;
  float width = 0;
};

// A drawn letter: how much of each pixel it covers, rows from the top.
struct GlyphBitmap {
  int width = 0, height = 0;
  int left = 0, top = 0;  // of its upper left corner, from the origin on the baseline; y up
  std::vector<std::uint8_t> coverage;
};

// The real fonts: Latin, Korean, Thai and symbols, each letter from the first that has it.
class Typefaces : public Fonts {
 public:
  Typefaces();
  ~Typefaces() override;

  float Width(std::string_view text, float size, bool bold) const override;
  // Thai stacks two marks on a letter, which needs more room than Latin.
  float Ascent(float size) const override { return size * 1.05f; }
  float LineHeight(float size) const override { return size * 1.4f; }

  // Titles, which are large and bold, have letters as a brush draws them. Valid until the next call.
  const GlyphLine& Set(std::string_view text, float size, bool bold) const;
  // `shift` moves it right by a part of a pixel.
  GlyphBitmap Render(int face, std::uint32_t index, float pixels, float shift) const;

 private:
  struct Face;
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  using Lines = std::unordered_map<std::string, GlyphLine, Hash, std::equal_to<>>;

  enum Style { kRegular, kBold, kTitle, kNumStyles };

  int FaceFor(char32_t letter, int current, Style style) const;
  GlyphLine SetNew(std::string_view text, Style style) const;

  void* library_ = nullptr;
  std::vector<std::unique_ptr<Face>> faces_;  // the styles in turn
  mutable std::array<Lines, kNumStyles> lines_;
};

}  // namespace engine
