#include "engine/services/Device.h"

#include <utility>

#include "engine/base/Log.h"

namespace engine {

void Device::SetScreen(Vec2 size, Rect safe_area) {
  screen_size_ = size;
  safe_area_ = safe_area;
}

void Device::BeginFrame() {
  if (!wanted_size_) return;
  const float x = wanted_size_->x / screen_size_.x, y = wanted_size_->y / screen_size_.y;
  const Rect a = safe_area_;
  SetScreen(*wanted_size_, {a.x * x, a.y * y, a.width * x, a.height * y});
  wanted_size_.reset();
}

void Device::Quit() {
  if (quitting_) return;
  quitting_ = true;
  for (const auto& call : std::exchange(on_quitting_, {})) CallSafely("Device.Quit", call);
}

}  // namespace engine
