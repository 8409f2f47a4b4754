/*
 * Works out the render size for a device and the safe area within it. CalcRenderResolution picks
 * the size to ask for; Make later takes the size that is in force, scales the safe area to it and
 * expresses it as anchors; ApplySafeArea maps other anchors into that range.
 */
#include "client/VHUtils/VHScreenInfo.h"

#include <algorithm>
#include <cmath>

namespace {

// A device that tells no size counts as one of the reference size.
VHSize Sound(VHSize size) {
  // Both sides must be above zero, because the callers divide by them.
  if (size.width > 0 && size.height > 0) return size;
  return {VHScreenInfo::REF_RESOLUTION_WIDTH, VHScreenInfo::REF_RESOLUTION_HEIGHT};
}

float Aspect(VHSize size) {
  return static_cast<float>(size.width) / static_cast<float>(size.height);
}

// Halves go to the even number.
float Round(float value) {
  return std::nearbyint(value);
}

float Clamp01(float value) {
  return std::clamp(value, 0.f, 1.f);
}

}  // namespace

VHSize VHScreenInfo::CalcRenderResolution(VHSize device) {
  device = Sound(device);
  const float aspect = Aspect(device);
  // Wide screens are limited by height, others by width, and neither is scaled up. A device of
  // 2400 x 1080 gives 1600 x 720, one of 2048 x 1536 gives 1280 x 960.
  if (aspect >= REF_WIDE_ASPECT) {
    const int height = std::min(device.height, REF_RESOLUTION_HEIGHT);
    return {static_cast<int>(Round(aspect * static_cast<float>(height))), height};
  }
  const int width = std::min(device.width, REF_RESOLUTION_WIDTH);
  return {width, static_cast<int>(Round(static_cast<float>(width) / aspect))};
}

VHScreenInfo VHScreenInfo::Make(VHSize device, engine::Rect deviceSafeArea, VHSize screen) {
  device = Sound(device);
  screen = Sound(screen);
  const auto width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);

  VHScreenInfo info;
  info.IsWideScreen = Aspect(screen) >= REF_WIDE_ASPECT;
  const float scale = info.RenderScale = info.IsWideScreen
                                             ? height / static_cast<float>(device.height)
                                             : width / static_cast<float>(device.width);
  engine::Rect area = deviceSafeArea;
  if (scale != 1)
    area = {Round(area.x * scale), Round(area.y * scale), Round(area.width * scale),
            Round(area.height * scale)};
  if (area.width != width) {  // a notch on one side insets both
    // On 1600 pixels, an area from 60 with width 1540 leaves 60 on the left and 0 on the right.
    // The larger counts for both: x is 60 and the width 1480. Top and bottom keep their own
    // insets.
    const float inset = std::max(area.x, width - area.x - area.width);
    area.x = inset;
    area.width = width - 2 * inset;
  }
  info.SafeArea = area;
  info.SafeAreaAnchorMin = {Clamp01(area.x / width), Clamp01(area.y / height)};
  info.SafeAreaAnchorMax = {Clamp01((area.x + area.width) / width),
                            Clamp01((area.y + area.height) / height)};
  info.IsSafeAreaValid = static_cast<int>(area.width) != screen.width ||
                         static_cast<int>(area.height) != screen.height;
  return info;
}

engine::Vec2 VHScreenInfo::ApplySafeArea(engine::Vec2 anchor) const {
  if (!IsSafeAreaValid) return anchor;
  // 0 lands on the lower edge, 1 on the upper, 0.5 halfway; anchors outside 0..1 are first cut to
  // it.
  const auto remap = [](float min, float max, float c) { return min + (max - min) * Clamp01(c); };
  return {remap(SafeAreaAnchorMin.x, SafeAreaAnchorMax.x, anchor.x),
          remap(SafeAreaAnchorMin.y, SafeAreaAnchorMax.y, anchor.y)};
}
