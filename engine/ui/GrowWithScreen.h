#pragma once

#include "engine/ui/Canvas.h"

namespace engine {

// Enlarges a window of fixed size in the middle of its parent on displays that are taller than a
// phone's, so that a tablet's height isn't left empty.
class GrowWithScreen : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnEnabled() override { Grow(); }
  void OnLateUpdate() override { Grow(); }

  float most = 1.35f;

 private:
  void Grow();
};

}  // namespace engine
