#include <algorithm>
#include <cmath>

#include "engine/graphics/Png.h"
#include "tools/content/art/Art.h"
#include "tools/content/art/Drawing.h"
#include "tools/content/art/Palette.h"

using engine::Color;
using engine::Vec2;

namespace {

// Small, for it is stretched over the screen: what is soft anyway needs no more, and a dialog opens
// at once.
constexpr int kWidth = 512, kHeight = 192;
constexpr engine::Rect kPlane = {0, 0, 512, 192};

float Ridge(float x, float place, float height, float shift) {
  const float wave =
      std::sin(x * 0.011f + shift) * 0.5f + std::sin(x * 0.027f + shift * 2.3f) * 0.3f +
      std::sin(x * 0.071f + shift * 4.1f) * 0.1f + std::sin(x * 0.19f + shift) * 0.025f;
  return place + height * wave;
}

}  // namespace

// Mountains in the mist, washed with thin ink, that lie at the foot of every dialog.
void MakeScreenPictures(World& world) {
  constexpr struct {
    float place, height, shift, strength;
  } kRidges[] = {
      {112, 52, 0.4f, 0.1f}, {78, 42, 2.1f, 0.4f}, {42, 30, 4.4f, 0.7f}, {14, 18, 5.9f, 1}};
  Drawing wash(kWidth, kHeight, kPlane);
  for (const auto& [place, height, shift, strength] : kRidges) {
    wash.Fill([&](Vec2 at) {
      const float deep = Ridge(at.x, place, height, shift) - at.y;  // below the ridge
      if (deep <= 0) return Color{0, 0, 0, 0};
      // Darkest along the ridge; further down the mist rises.
      const float mist = std::clamp(deep / 60, 0.f, 1.f);
      const Color ink = Mix(Color::Rgb(0x34464B), Color::Rgb(0x0C1214), strength);
      return Color{ink.r, ink.g, ink.b, std::min(deep / 5, 1.f) * (0.8f - 0.6f * mist)};
    });
  }
  world.Put("builtin", engine::AssetType::Texture, "ui/picture/scenery",
            engine::PackPng(wash.Picture()));
}
