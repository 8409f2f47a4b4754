#include "engine/ui/Paint.h"

#include "engine/base/TextBreaks.h"

namespace engine {
namespace {

const Fonts* fonts = nullptr;

}  // namespace

Affine2 Affine2::Inverse() const {
  const float det = x.x * y.y - x.y * y.x;
  if (det == 0) return {{0, 0}, {0, 0}, {0, 0}};
  const Affine2 turn{{y.y / det, -x.y / det}, {-y.x / det, x.x / det}, {}};
  return {turn.x, turn.y, turn.Apply(origin) * -1};
}

float Fonts::Width(std::string_view text, float size, bool) const {
  float width = 0;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const auto byte = static_cast<unsigned char>(text[i]);
    if ((byte & 0xC0) == 0x80 || IsThaiMark(text, i)) continue;  // part of the letter before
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
