#pragma once

#include <optional>

#include "engine/window/FirstLooks.h"
#include "engine/window/GlPainter.h"
#include "engine/window/Window.h"
#include "engine/window/WorldRenderer.h"

namespace engine {

// Draws all that there is to see, the world first and the user interface over it, into the window.
// Its typefaces measure the texts while it lives.
class SceneDrawer {
 public:
  explicit SceneDrawer(Window& window);
  ~SceneDrawer();
  SceneDrawer(const SceneDrawer&) = delete;
  SceneDrawer& operator=(const SceneDrawer&) = delete;

  void Draw() { Draw(false); }
  void Draw(Texture& out);  // into a picture

 private:
  void Draw(bool to_read);

  Window& window_;
  Typefaces typefaces_;
  GlPictures pictures_;
  GlPainter painter_{typefaces_, pictures_};
  std::optional<WorldRenderer> world_;
  FirstLooks first_looks_;
  int frames_ = 0;
};

}  // namespace engine
