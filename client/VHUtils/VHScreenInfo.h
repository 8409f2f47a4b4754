#pragma once

#include "engine/base/Math.h"

struct VHSize {
  int width = 0, height = 0;
  friend bool operator==(const VHSize&, const VHSize&) = default;
};

// What the client draws on, in render pixels: a reduced size near 1280 x 720, and the part of it
// that no notch or rounded corner hides.
struct VHScreenInfo {
  static constexpr int REF_RESOLUTION_WIDTH = 1280;
  static constexpr int REF_RESOLUTION_HEIGHT = 720;
  static constexpr float REF_WIDE_ASPECT = 16.f / 9;

  static VHSize CalcRenderResolution(VHSize device);
  static VHScreenInfo Make(VHSize device, engine::Rect deviceSafeArea, VHSize screen);

  // An anchor within the screen becomes the same one within the safe area.
  engine::Vec2 ApplySafeArea(engine::Vec2 anchor) const;

  bool IsWideScreen = true;
  float RenderScale = 1;  // render pixels per device pixel
  engine::Rect SafeArea;  // with equal insets left and right
  engine::Vec2 SafeAreaAnchorMin{0, 0}, SafeAreaAnchorMax{1, 1};
  bool IsSafeAreaValid = false;  // false: the safe area is the whole screen
};
