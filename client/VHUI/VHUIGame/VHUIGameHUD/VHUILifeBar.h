#pragma once

#include <algorithm>
#include <array>

#include "engine/ui/Graphics.h"

// A bar that shows how much is left of health or mana, drawn anew only when something changed.
class VHUILifeBar {
 public:
  // {maximum, present}, as records have it. Tells whether there was a change.
  bool Show(engine::Image& bar, const std::array<int, 2>& info) {
    if (info == _Prev) return false;
    _Prev = info;
    const auto& [most, present] = info;
    bar.fill =
        most > 0 ? std::clamp(static_cast<float>(present) / static_cast<float>(most), 0.f, 1.f) : 0;
    return true;
  }
  void Reset() { _Prev = {-1, -1}; }

 private:
  std::array<int, 2> _Prev = {-1, -1};
};
