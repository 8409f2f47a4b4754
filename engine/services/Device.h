#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// What the client asks of the machine it runs on. Whoever opens the window fills in the facts;
// a test sets those it needs.
class Device {
 public:
  virtual ~Device() = default;

  int system_language = 10;  // 10 English, 23 Korean, 36 Thai, 0 any other
  std::string application_version = "1";
  std::string system_description;
  bool input_focus = true;
  int target_frame_rate = 60;

  Vec2 ScreenSize() const { return screen_size_; }        // in pixels
  Rect SafeArea() const { return safe_area_; }            // what no notch or round corner covers
  void SetResolution(Vec2 size) { wanted_size_ = size; }  // in force from the next frame on

  // The glass itself, or the window, whatever is drawn on it. A change of it ends the resolution
  // that was set: who set one hears of it, and sets another.
  Vec2 PanelSize() const { return panel_size_; }
  Rect PanelSafeArea() const { return panel_safe_area_; }
  void SetScreen(Vec2 size, Rect safe_area);
  void SetScreen(Vec2 size) { SetScreen(size, {0, 0, size.x, size.y}); }
  std::function<void()> on_screen_changed;

  virtual float Battery() const { return 1; }              // 0 to 1
  virtual bool OpenUrl(std::string_view) { return true; }  // in the browser; false: it didn't open
  virtual void ShowToast(std::string_view) {}              // a short message over everything

  // Tells those who want to know, once; the main loop then ends.
  void Quit();
  bool IsQuitting() const { return quitting_; }
  void OnQuitting(std::function<void()> call) { on_quitting_.push_back(std::move(call)); }

  void BeginFrame();

 private:
  Vec2 panel_size_{1280, 720}, screen_size_ = panel_size_;
  Rect panel_safe_area_{0, 0, 1280, 720}, safe_area_ = panel_safe_area_;
  std::optional<Vec2> wanted_size_;
  bool quitting_ = false;
  std::vector<std::function<void()>> on_quitting_;
};

}  // namespace engine
