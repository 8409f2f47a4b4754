/*
 * Checks that CheckLook finds each kind of fault in a small scene, and stays silent on a good one,
 * by moving, resizing and swapping one widget in a 400 x 300 panel.
 */
#include "tests/gallery/CheckLook.h"

#include <doctest/doctest.h>

#include "engine/ui/Widgets.h"
#include "tests/engine/ui/UITest.h"

using namespace engine;

TEST_CASE_FIXTURE(UITest, "a player's complaints about the screen are found") {
  GameObject& panel = Add("panel", {}, {400, 300});
  panel.AddComponent<Image>();
  GameObject& toggle = Add("toggle", {}, {100, 64}, &panel);
  toggle.AddComponent<Toggle>();
  Frame();
  CHECK(CheckLook("?").empty());

  // Positions are those of the middle, from the middle of the panel, whose edge is at 200. At 190
  // the toggle spans 140 to 240 and crosses that edge; at 260 it starts at 210 and is clear of it.
  const struct {
    Vec2 position, size;
    const char* fault;
  } cases[] = {
      {{780, 0}, {100, 64}, "Canvas/panel/toggle leaves the screen"},
      {{190, 0}, {100, 64}, "Canvas/panel/toggle runs over the edge of its box"},
      {{0, 0}, {100, 40}, "Canvas/panel/toggle is hard to tap: 100 x 40"},
      {{260, 0}, {100, 64}, nullptr},  // beside its box
      {{0, 0}, {2000, 900}, nullptr},  // covers all
  };
  for (const auto& [position, size, fault] : cases) {
    toggle.Rect().position = position;
    toggle.Rect().size = size;
    CAPTURE(position.x);
    const std::vector<std::string> faults = CheckLook("?");
    if (fault)
      CHECK(faults == std::vector<std::string>{fault});
    else
      CHECK(faults.empty());
  }

  GameObject& strip = Add("strip", {}, {300, 44}, &Add("strips", {}, {300, 44}));
  // The toggle starts 50 - 32 = 18 from the middle and the strip ends at 22, so they overlap by 4.
  toggle.Rect().position = {0, 50};
  toggle.Rect().size = {100, 64};
  CHECK(CheckLook("?", &strip) ==
        std::vector<std::string>{"Canvas/panel/toggle lies where messages stand"});

  toggle.Destroy();
  strip.Destroy();
  Frame();
  auto& button = Add("button", {}, {100, 64}, &panel).AddComponent<Button>();
  CHECK(CheckLook("?") ==
        std::vector<std::string>{"Canvas/panel/button does nothing when it is tapped"});
  button.on_click = [] {};
  CHECK(CheckLook("?").empty());
}
