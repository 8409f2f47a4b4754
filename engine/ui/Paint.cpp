/*
 * Keeps the font measure in use, with a fallback that estimates widths from UTF-8 bytes alone.
 */
#include "engine/ui/Paint.h"

#include "engine/base/TextBreaks.h"

namespace engine {
namespace {

const Fonts* fonts = nullptr;

}  // namespace

float Fonts::Width(std::string_view text, float size, bool) const {
  float width = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const auto byte = static_cast<unsigned char>(text[i]);
    if ((byte & 0xC0) == 0x80 || IsThaiMark(text, i)) continue;  // part of the letter before
    // The letter's first byte decides: "aé" at size 20 measures (0.5 + 0.6) * 20 = 22.
    width += byte < 0x80 ? 0.5f : byte <= 0xE0 ? 0.6f : 1;
  }
  return width * size;
}

const Fonts& TheFonts() {
  static const Fonts fixed;
  return fonts ? *fonts : fixed;
}

void UseFonts(const Fonts* f) {
  fonts = f;
}

}  // namespace engine
