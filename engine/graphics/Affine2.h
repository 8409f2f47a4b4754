#pragma once

#include "engine/base/Math.h"

namespace engine {

// A place in the plane: turned, scaled and moved. y points up.
struct Affine2 {
  Vec2 x{1, 0}, y{0, 1}, origin;
  Vec2 Apply(Vec2 p) const {
    return {x.x * p.x + y.x * p.y + origin.x, x.y * p.x + y.y * p.y + origin.y};
  }
  Affine2 operator*(const Affine2& inner) const {
    const Affine2 turn{x, y, {}};
    return {turn.Apply(inner.x), turn.Apply(inner.y), Apply(inner.origin)};
  }
  Affine2 Inverse() const;  // the zero place for one that can't be inverted
};

}  // namespace engine
