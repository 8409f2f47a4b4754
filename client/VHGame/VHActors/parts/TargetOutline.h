#pragma once

#include <span>
#include <vector>

#include "engine/world/Renderer.h"

// The coloured outline of the current target. It is taken off exactly where it was put on, so a
// model never leaves with it.
class TargetOutline {
 public:
  using Renderers = std::span<const engine::Ref<engine::Renderer>>;

  static constexpr engine::Color RED{1, 0, 0, 1}, YELLOW{1, 0.92156863f, 0.015686275f, 1};

  void Show(Renderers renderers, engine::Color color);  // does nothing while it shows
  void Hide();
  bool IsShown() const { return _IsShown; }

 private:
  bool _IsShown = false;
  std::vector<engine::Ref<engine::Renderer>> _Outlined;
};
