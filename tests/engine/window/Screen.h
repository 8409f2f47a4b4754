/*
 * Gives the window tests one shared 200 by 100 window outside the visible desktop and reads each
 * finished picture back into memory. Paint runs a whole frame around the caller's drawing.
 */
#pragma once

#include <cstdlib>
#include <optional>

#include "engine/services/Services.h"
#include "engine/window/GlPainter.h"
#include "engine/window/Window.h"

// One window for all tests, drawn into memory.
struct Screen {
  Screen() {
    // Has to precede the window, which is why window and painter are optional and filled here in
    // this order.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    window.emplace("test", 200, 100);
    painter.emplace(typefaces, pictures);
  }
  // Returns the shared picture, which the next Paint overwrites.
  template <typename Draw>
  const engine::Texture& Paint(const Draw& draw) {
    window->BeginPicture();
    painter->BeginFrame(window->Width(), window->Height());
    draw(*painter);
    painter->EndFrame();
    window->ReadPicture(picture);
    return picture;
  }
  engine::Typefaces typefaces;
  engine::GlPictures pictures;
  std::optional<engine::Window> window;
  std::optional<engine::GlPainter> painter;
  engine::Texture picture;
};

inline Screen& TheScreen() {
  static Screen& screen = *new Screen;  // the driver loses memory when it is closed
  // Repeated at each call, since other tests may have set another size.
  engine::TheServices().device->SetScreen({200, 100});
  return screen;
}
