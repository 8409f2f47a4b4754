#include "engine/window/SceneDrawer.h"

#include "engine/ui/Canvas.h"

namespace engine {

// The logo is on the screen by then.
static constexpr int kFirstFrames = 30;

SceneDrawer::SceneDrawer(Window& window) : window_(window) {
  UseFonts(&typefaces_);
}

SceneDrawer::~SceneDrawer() {
  UseFonts(nullptr);
}

void SceneDrawer::Draw(bool to_read) {
  window_.BeginPicture(to_read);
  pictures_.LetLack(!to_read);
  const DrawList& world = DrawWorld();
  const int width = window_.Width(), height = window_.Height();
  // The first screen comes up without it; those that follow leave time to prepare.
  if (!world_ && (++frames_ > kFirstFrames || !world.views.empty()))
    world_.emplace(pictures_);
  else if (world_ && world.views.empty() && !first_looks_.AreDone())
    first_looks_.DrawNext(*world_, width, height);
  if (world_) world_->Draw(world, width, height);
  painter_.BeginFrame(window_.Width(), window_.Height());
  PaintAll(painter_);
  if (first_looks_.AreDone()) first_looks_.PaintNext(painter_);
  painter_.EndFrame();
  pictures_.EndFrame();
}

void SceneDrawer::Draw(Texture& out) {
  Draw(true);
  window_.ReadPicture(out);
}

}  // namespace engine
