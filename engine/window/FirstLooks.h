#pragma once

#include "engine/ui/Paint.h"
#include "engine/window/WorldRenderer.h"

namespace engine {

// A driver makes its programs when they first draw, which takes many milliseconds each. This has
// them drawn in black on black while there is nothing of the world to see yet, one kind of surface
// in a frame.
class FirstLooks {
 public:
  FirstLooks();
  bool AreDone() const { return next_ == 2 + 4 * looks_.size(); }
  void DrawNext(WorldRenderer& renderer, int width, int height);
  void PaintNext(Painter& painter);  // the same for the user interface

 private:
  struct Paint {
    std::shared_ptr<const Texture> picture;
    float fan = 1;
  };

  std::vector<Look> looks_;
  std::size_t next_ = 0;
  std::vector<Paint> paints_;
  Mesh heaven_;
};

}  // namespace engine
