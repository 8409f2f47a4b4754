/*
 * Opens the window and its OpenGL context, passes SDL's events on, and provides the buffer a
 * picture is drawn in. BeginPicture picks either the window's own buffer or a framebuffer in
 * memory, and leaves the size and the choice in fields that Show and ReadPicture depend on, so it
 * has to come first. FitScreen reports the window's pixels to the device; the device's screen size
 * in turn sets the size of the picture and the scale of all positions handed to the input.
 */
#include "engine/window/Window.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <stdexcept>
#include <thread>

#include "engine/services/Services.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"

namespace engine {
namespace {

constexpr int kMouse = 0;
constexpr std::pair<SDL_Keycode, Key> kKeys[] = {
    {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete}, {SDLK_RETURN, Key::Enter},
    {SDLK_KP_ENTER, Key::Enter},      {SDLK_LEFT, Key::Left},     {SDLK_RIGHT, Key::Right},
    {SDLK_HOME, Key::Home},           {SDLK_END, Key::End},
};

// SDL keeps only its latest error, so this must be called before any other SDL function.
[[noreturn]] void Fail(const char* what) {
  throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

}  // namespace

Window::Window(const std::string& title, int width, int height) {
  // SDL wants this before it is initialised when it doesn't provide main itself.
  SDL_SetMainReady();
  // Drawing without a graphics card waits for its slowest thread: one for each core is too many.
  const unsigned threads = std::clamp(std::thread::hardware_concurrency() * 3 / 4, 1u, 8u);
  // 8 cores give 6 threads, 16 give 8, and an unknown number, reported as 0, gives 1. The final 0
  // leaves a value alone that is already in the environment. It must be set before the context is
  // created.
  setenv("LP_NUM_THREADS", std::to_string(threads).c_str(), 0);
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // fingers come as such
  // Otherwise SDL would turn an interrupt or termination signal into SDL_QUIT.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  const bool display = std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY");
  // The driver is chosen during initialisation, so the hint comes before it.
  if (!display) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO)) Fail("no display");
  // These count for windows created afterwards, so they can't move below SDL_CreateWindow.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  window_ =
      SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                       SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window_) Fail("no window");
  context_ = SDL_GL_CreateContext(window_);
  if (!context_) Fail("no OpenGL 3.3");
  SDL_GL_SetSwapInterval(0);  // the main loop keeps the frame rate
  SDL_StartTextInput();
  FitScreen();
}

Window::~Window() {
  // The reverse of the order in which they were made.
  SDL_GL_DeleteContext(context_);
  SDL_DestroyWindow(window_);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::FitScreen() {
  int width, height;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  // Drawable pixels, which can be more than the window's own units on a dense display. At least 1,
  // so that nobody divides by a screen of size 0.
  const Vec2 size{static_cast<float>(std::max(width, 1)), static_cast<float>(std::max(height, 1))};
  Device& device = *TheServices().device;
  if (size != device.PanelSize()) device.SetScreen(size);
}

bool Window::IsMinimized() const {
  return SDL_GetWindowFlags(window_) & SDL_WINDOW_MINIMIZED;
}

// SDL counts from the top, the screen from the bottom: (0.25, 0.25) on 1000 by 800 becomes (250,
// 600).
Vec2 Window::ToScreen(float x, float y) const {
  const Vec2 size = TheServices().device->ScreenSize();
  return {x * size.x, (1 - y) * size.y};
}

void Window::ReadEvents() {
  SDL_Event event;
  // `composing_` tells how the last round ended. If the letters are gone since, the keyboard must
  // drop them too, and before new events are read, as those may begin the next syllable.
  if (composing_ && TheInput().Composed().empty()) SDL_ClearComposition();  // its field took it
  while (SDL_PollEvent(&event)) ReadEvent(event);
  composing_ = !TheInput().Composed().empty();
  PlaceCandidates();
}

// The keyboard shows what else the composed letters could mean beside the caret.
void Window::PlaceCandidates() {
  const Rect caret = InputField::CaretOnScreen();
  // Without a caret, or with one that hasn't moved, the keyboard keeps the place it was told last.
  if (caret == caret_ || caret.height <= 0) return;
  caret_ = caret;
  int width, height;
  SDL_GetWindowSize(window_, &width, &height);
  const Vec2 screen = TheServices().device->ScreenSize();
  const float x = static_cast<float>(width) / screen.x, y = static_cast<float>(height) / screen.y;
  // From screen units, upwards, to window units, downwards. With a screen 800 high in a window of
  // 400, a caret at 100 with height 40 has its top at (800 - 100 - 40) / 2 = 330. The added 1
  // keeps a thin caret from rounding to no width.
  const SDL_Rect area{static_cast<int>(caret.x * x),
                      static_cast<int>((screen.y - caret.y - caret.height) * y),
                      static_cast<int>(caret.width * x) + 1, static_cast<int>(caret.height * y)};
  SDL_SetTextInputRect(&area);
}

void Window::ReadEvent(const SDL_Event& event) {
  Input& input = TheInput();
  Device& device = *TheServices().device;
  // Mouse events come in window units, so the window's size divides them, not the drawable's. The
  // half aims at the middle of the pixel: x = 0 of 100 is 0.005.
  const auto mouse = [&](int x, int y) {
    int width, height;
    SDL_GetWindowSize(window_, &width, &height);
    return ToScreen((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                    (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
  };
  // Adding 1 keeps id 0 apart from kMouse; an id of 12345 becomes 346.
  const auto finger = [&] { return static_cast<int>(event.tfinger.fingerId % 1000) + 1; };
  switch (event.type) {
    case SDL_QUIT:
      device.Quit();
      break;
    case SDL_APP_WILLENTERBACKGROUND:
      paused_ = true;
      break;
    case SDL_APP_DIDENTERFOREGROUND:
      paused_ = false;
      break;
    case SDL_WINDOWEVENT:
      switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
          FitScreen();
          break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
          device.input_focus = true;
          break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
          device.input_focus = false;
          break;
      }
      break;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      mouse_down_ = true;
      input.Press(kMouse, mouse(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      // Moves count only while the left button is held, as a finger exists only while it touches.
      if (mouse_down_) input.Move(kMouse, mouse(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT) break;
      mouse_down_ = false;
      input.Release(kMouse);
      break;
    case SDL_FINGERDOWN:
      input.Press(finger(), ToScreen(event.tfinger.x, event.tfinger.y));
      break;
    case SDL_FINGERMOTION:
      input.Move(finger(), ToScreen(event.tfinger.x, event.tfinger.y));
      break;
    case SDL_FINGERUP:
      input.Release(finger());
      break;
    case SDL_MOUSEWHEEL: {
      int x, y;
      // The position is asked for separately, as the wheel turns at the place of the mouse.
      SDL_GetMouseState(&x, &y);
      input.TurnWheel(mouse(x, y), event.wheel.preciseY);
      break;
    }
    case SDL_TEXTINPUT:
      // The finished text replaces the composed letters. They are cleared first, or they would
      // still stand there when it is typed.
      input.Compose("");
      input.Type(event.text.text);
      break;
    case SDL_TEXTEDITING:
      input.Compose(event.edit.text);
      break;
    case SDL_KEYUP:
      // On release, which comes once, while a key held down repeats its SDL_KEYDOWN.
      if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK) input.Back();
      break;
    case SDL_KEYDOWN:
      // Repeats are let through, so a held Backspace or arrow goes on working.
      for (const auto& [code, key] : kKeys)
        if (code == event.key.keysym.sym) input.Press(key);
      break;
  }
}

// Replaces all three objects together, as the attachments have to agree in size. BeginPicture must
// have set `width_` and `height_` before.
void Window::SizeMemory() {
  if (framebuffer_) {
    glDeleteFramebuffers(1, &framebuffer_);
    glDeleteTextures(1, &color_);
    glDeleteRenderbuffers(1, &depth_);
  }
  memory_width_ = width_;
  memory_height_ = height_;
  glGenTextures(1, &color_);
  glBindTexture(GL_TEXTURE_2D, color_);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
  // The default filter wants mipmaps, and this texture has none.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  glGenRenderbuffers(1, &depth_);
  glBindRenderbuffer(GL_RENDERBUFFER, depth_);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, width_, height_);
  glGenFramebuffers(1, &framebuffer_);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, color_, 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth_);
}

void Window::BeginPicture(bool to_read) {
  const Vec2 size = TheServices().device->ScreenSize();
  width_ = std::clamp(static_cast<int>(std::lround(size.x)), 1, 16384);
  height_ = std::clamp(static_cast<int>(std::lround(size.y)), 1, 16384);
  int width, height;
  SDL_GL_GetDrawableSize(window_, &width, &height);
  // A screen of 1280 by 720 in a window of 1920 by 1080 is drawn in memory, and Show stretches it.
  // The framebuffer is kept from picture to picture until the size changes.
  in_memory_ = to_read || width != width_ || height != height_;
  if (in_memory_ && (memory_width_ != width_ || memory_height_ != height_)) SizeMemory();
  glBindFramebuffer(GL_FRAMEBUFFER, in_memory_ ? framebuffer_ : 0);
  glViewport(0, 0, width_, height_);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

// A picture in memory has to be copied to the window's buffer before the swap; one drawn there
// directly needs just the swap.
void Window::Show() {
  if (in_memory_) {
    int width, height;
    SDL_GL_GetDrawableSize(window_, &width, &height);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
  }
  SDL_GL_SwapWindow(window_);
}

void Window::ReadPicture(Texture& out) const {
  out.width = width_;
  out.height = height_;
  const auto row = static_cast<std::ptrdiff_t>(width_) * 4;
  out.pixels.resize(static_cast<std::size_t>(row) * height_);
  // Reads the framebuffer in memory whatever the last picture was drawn in, so this needs
  // BeginPicture(true) and the drawing before it.
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(0, 0, width_, height_, GL_RGBA, GL_UNSIGNED_BYTE, out.pixels.data());
  const auto top = out.pixels.begin();  // comes upside down
  // Swaps rows from the outside in: of 5 rows, 0 with 4 and 1 with 3, while row 2 stays.
  for (int y = 0; y < height_ / 2; ++y)
    std::swap_ranges(top + row * y, top + row * (y + 1), top + row * (height_ - 1 - y));
  // Blending can leave any alpha behind, so each fourth byte is set to opaque.
  for (std::size_t i = 3; i < out.pixels.size(); i += 4) out.pixels[i] = 255;
}

}  // namespace engine
