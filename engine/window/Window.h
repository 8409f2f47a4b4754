#pragma once

#include <string>

#include "engine/ui/Paint.h"

struct SDL_Window;
union SDL_Event;

namespace engine {

// The one window of the process, with OpenGL 3.3. Without a display it draws all the same, into
// memory. What the player does goes to TheInput(), the facts of the screen to the device.
class Window {
 public:
  Window(const std::string& title, int width, int height);
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  void ReadEvents();
  // The program runs on in the background, unseen, unless the system itself holds it there, as
  // phones do.
  bool IsPaused() const { return paused_; }
  bool IsMinimized() const;

  // The picture is as large as the device's screen. If the window has another size, or to read it,
  // it is drawn in memory first.
  void BeginPicture(bool to_read = false);
  void Show();                           // puts what was drawn on the screen
  void ReadPicture(Texture& out) const;  // one that was begun for it
  int Width() const { return width_; }
  int Height() const { return height_; }

 private:
  void ReadEvent(const SDL_Event& event);
  void PlaceCandidates();
  void FitScreen();
  Vec2 ToScreen(float x, float y) const;  // from parts of the window, from its upper left corner
  void SizeMemory();

  SDL_Window* window_ = nullptr;
  void* context_ = nullptr;
  unsigned framebuffer_ = 0, color_ = 0, depth_ = 0;
  int width_ = 0, height_ = 0, memory_width_ = 0, memory_height_ = 0;
  Rect caret_{};
  bool composing_ = false;  // letters, with the keyboard
  bool in_memory_ = false;
  bool paused_ = false, mouse_down_ = false;
};

}  // namespace engine
