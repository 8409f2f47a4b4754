#include "engine/window/SceneDrawer.h"

#include "engine/ui/Canvas.h"

namespace engine {

SceneDrawer::SceneDrawer(Window& window) : window_(window) {
  UseFonts(&typefaces_);
}

SceneDrawer::~SceneDrawer() {
  UseFonts(nullptr);
}

void SceneDrawer::Draw(bool to_read) {
  window_.BeginPicture(to_read);
  if (const DrawList& world = DrawWorld(); world_ || !world.views.empty()) {
    if (!world_) world_.emplace(pictures_);  // the first screens do without
    world_->Draw(world, window_.Width(), window_.Height());
  }
  painter_.BeginFrame(window_.Width(), window_.Height());
  PaintAll(painter_);
  painter_.EndFrame();
  pictures_.EndFrame();
}

void SceneDrawer::Draw(Texture& out) {
  Draw(true);
  window_.ReadPicture(out);
}

}  // namespace engine
