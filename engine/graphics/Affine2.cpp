/*
 * Inverts the 2x2 part through its determinant, then sends the origin back through it and negates
 * the result.
 */
#include "engine/graphics/Affine2.h"

namespace engine {

Affine2 Affine2::Inverse() const {
  const float det = x.x * y.y - x.y * y.x;
  if (det == 0) return {{0, 0}, {0, 0}, {0, 0}};
  const Affine2 turn{{y.y / det, -x.y / det}, {-y.x / det, x.x / det}, {}};
  return {turn.x, turn.y, turn.Apply(origin) * -1};
}

}  // namespace engine
