/*
 * Tracks the panel and the resolution drawn on it, and announces screen changes and the end.
 */
#include "engine/services/Device.h"

#include <utility>

#include "engine/base/Log.h"

namespace engine {

void Device::SetScreen(Vec2 size, Rect safe_area) {
  const bool changed = size != panel_size_ || safe_area != panel_safe_area_;
  panel_size_ = screen_size_ = size;
  panel_safe_area_ = safe_area_ = safe_area;
  wanted_size_.reset();
  // Called last, so a resolution set by the callback isn't reset here.
  if (changed && on_screen_changed) CallSafely("Device.SetScreen", on_screen_changed);
}

void Device::BeginFrame() {
  if (!wanted_size_) return;
  const float x = wanted_size_->x / panel_size_.x, y = wanted_size_->y / panel_size_.y;
  const Rect a = panel_safe_area_;
  screen_size_ = *wanted_size_;
  // Scales the safe area along: from 1280 to 640 pixels wide, a left edge of 40 becomes 20.
  safe_area_ = {a.x * x, a.y * y, a.width * x, a.height * y};
  wanted_size_.reset();
}

void Device::Quit() {
  if (quitting_) return;
  quitting_ = true;
  // Taken out first, so a callback may register another without disturbing this loop.
  for (const auto& call : std::exchange(on_quitting_, {})) CallSafely("Device.Quit", call);
}

}  // namespace engine
