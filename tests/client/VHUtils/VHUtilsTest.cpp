/*
 * Covers small helpers: flags, angles, a cool-down timer, INI texts, and the screen's resolution
 * and safe area. Many values lie on a boundary, such as bit 31, a full turn or the exact end of a
 * cool-down. The timer test and the last one use the engine's shared clock and device and put them
 * back at the end.
 */
#include <doctest/doctest.h>

#include <limits>

#include "client/VHCommon/VHUpperRooms.h"
#include "client/VHUtils/VHFlags.h"
#include "client/VHUtils/VHINI.h"
#include "client/VHUtils/VHItemCoolTimer.h"
#include "client/VHUtils/VHMath.h"
#include "client/VHUtils/VHResolutionUtil.h"
#include "engine/base/Log.h"
#include "engine/scene/GameObject.h"
#include "engine/services/Services.h"

TEST_CASE("flags outside their range are none") {
  VHFlags flags;
  flags.Set(32, true);
  flags.Set(-1, true);
  CHECK(flags.IsClear());
  flags.Set(31, true);
  CHECK(flags.IsSet(31));
  CHECK_FALSE(flags.IsSet(32));

  // These flags are masks, not bit numbers: 5 is 4 + 1 and counts as set only once both bits are.
  VHBitFlags bits;
  bits.Set(1, true);
  CHECK_FALSE(bits.IsSet(5));
  CHECK_FALSE(bits.IsSet(0));
  bits.Set(4, true);
  CHECK(bits.IsSet(5));
}

TEST_CASE("angles") {
  CHECK(VHMath::NormalizeAngle(359.5f) == 359.5f);
  // Such angles are cut to steps of 360 / 65536, about 0.0055 degrees, so 360 gives 65535 steps
  // and not 0.
  CHECK(VHMath::NormalizeAngle(-90) == doctest::Approx(270.0055).epsilon(1e-6));
  CHECK(VHMath::NormalizeAngle(360) == doctest::Approx(359.9945).epsilon(1e-6));
  CHECK(VHMath::NormalizeAngle(std::numeric_limits<float>::infinity()) == 0);
  CHECK(VHMath::NormalizeAngle(std::numeric_limits<float>::quiet_NaN()) == 0);
  CHECK(VHMath::AbsAngle(350, 10) == 20);
  CHECK(VHMath::AbsAngle(10, 350) == 20);
  CHECK(VHMath::AbsAngle(10, 190) == 180);
  CHECK(VHMath::LinearInterpolation(0, 4, 10, 20, 1) == 12.5f);
  CHECK(VHMath::IsApproximate({0, 0, 0, 1}, {0, 0, 0, -1}));
}

TEST_CASE("a cool-down runs in unscaled time") {
  engine::Clock& clock = engine::TheClock();
  clock.Reset();
  clock.Advance(1);
  // Scaled time stands still, so only unscaled time can end the three seconds, and 2.5 + 0.5 = 3
  // is already over.
  clock.SetTimeScale(0);
  VHItemCoolTimer timer(3);
  CHECK_FALSE(timer.IsInCoolTime());
  timer.Start();
  clock.Advance(2.5);
  CHECK(timer.IsInCoolTime());
  clock.Advance(0.5);
  CHECK_FALSE(timer.IsInCoolTime());
  timer.Start();
  timer.Stop();
  CHECK_FALSE(timer.IsInCoolTime());
  clock.Reset();
}

TEST_CASE("INI texts") {
  VHINI ini;
  // A # that opens a value belongs to it, while the later one after a blank starts a comment.
  // Names ignore case, blanks inside the brackets stay, and a section that comes again is
  // continued.
  ini.Load(
      "\uFEFFearly = ignored\r\n\r\n"
      "[Bundle_Info] rest\r\n"
      "  Ver = 1.2 # comment\n"
      "color=#FF00FF # kept\n"
      "sum = a=b\n"
      "= nothing\n[]\nno value\n"
      "[ App ]\nname = Reach\n"
      "[bundle_info]\nlate = yes\n");
  CHECK(ini.GetVal("bundle_info", "ver") == "1.2");
  CHECK(ini.GetVal("bundle_info", "color") == "#FF00FF");
  CHECK(ini.GetVal("bundle_info", "sum") == "a=b");
  CHECK(ini.GetVal("bundle_info", "late") == "yes");
  CHECK(ini.GetVal("app", "name") == "");
  CHECK(ini.GetVal(" app ", "name") == "Reach");
  CHECK(ini.GetVal("bundle_info", "early") == "");

  engine::LogCapture log;
  // X repeats x. The message says 2 because lines count from 0 and the empty one is passed over.
  // Loading stops there, so y is not read, and the former texts are gone.
  ini.Load("[a]\nx=1\n\nX=2\ny=3");
  CHECK(log.Contains("VHINI.Load> ERROR(2)!!"));
  CHECK(ini.GetVal("a", "x") == "1");
  CHECK(ini.GetVal("a", "y") == "");
  CHECK(ini.GetVal("bundle_info", "ver") == "");

  ini.LoadFromResource("missing");
  CHECK(log.Contains("VHINI.LoadFromResource> Failed to Load(missing)!!"));
  CHECK(ini.GetVal("a", "x") == "1");
}

TEST_CASE("the render size stays near the reference") {
  // The scale is the larger of 1280 / width and 720 / height: 2048 by 1536 takes 0.625, not 0.469,
  // and becomes 1280 by 960. Smaller screens are not enlarged.
  const struct {
    VHSize device, render;
  } cases[] = {
      {{2400, 1080}, {1600, 720}}, {{1920, 1080}, {1280, 720}}, {{2048, 1536}, {1280, 960}},
      {{960, 540}, {960, 540}},    {{800, 600}, {800, 600}},    {{0, 0}, {1280, 720}},
  };
  for (const auto& c : cases) CHECK(VHScreenInfo::CalcRenderResolution(c.device) == c.render);
}

TEST_CASE("a notch on one side insets both") {
  const VHScreenInfo whole = VHScreenInfo::Make({1920, 1080}, {0, 0, 1920, 1080}, {1280, 720});
  CHECK(whole.RenderScale == doctest::Approx(2 / 3.));
  CHECK_FALSE(whole.IsSafeAreaValid);
  CHECK(whole.ApplySafeArea({0.5f, 2}) == engine::Vec2{0.5f, 2});

  // The inset of 120 scales by 2/3 to 80 and is taken off twice, 1600 - 160 = 1440. As a share of
  // the width it is 80 / 1600 = 0.05.
  const VHScreenInfo notch = VHScreenInfo::Make({2400, 1080}, {120, 0, 2280, 1080}, {1600, 720});
  CHECK(notch.IsSafeAreaValid);
  CHECK(notch.SafeArea == engine::Rect{80, 0, 1440, 720});
  CHECK(notch.ApplySafeArea({0, 0}) == engine::Vec2{0.05f, 0});
  CHECK(notch.ApplySafeArea({1, 1}).x == doctest::Approx(0.95));
}

TEST_CASE("the device's screen is measured, switched and measured again") {
  engine::Device& device = *engine::TheServices().device;
  const engine::Vec2 size = device.ScreenSize();
  const engine::Rect area = device.SafeArea();
  device.SetScreen({2400, 1080}, {120, 0, 2280, 1080});
  VHResolutionUtil::GetDeviceScreenSize();
  VHResolutionUtil::GetDeviceSafeArea();
  VHResolutionUtil::SetScreenResolution(VHResolutionUtil::CalcRenderResolution());
  device.BeginFrame();
  VHResolutionUtil::ResetScreenInfo();

  engine::UIRect panel;
  panel.anchor_min = {0, 0};
  panel.anchor_max = {1, 1};
  VHResolutionUtil::ApplySafeArea(panel);
  CHECK(panel.anchor_min == engine::Vec2{0.05f, 0});
  CHECK(panel.anchor_max == engine::Vec2{0.95f, 1});

  VHResolutionUtil::FollowDevice();
  // The scale is 1280 / 2560 = 0.5. The height of 1500 becomes 750, and unlike the sides it is not
  // evened out.
  device.SetScreen({2560, 1600}, {0, 0, 2560, 1500});
  engine::TheServices().Update();
  CHECK(device.ScreenSize() == engine::Vec2{1280, 800});
  CHECK(VHResolutionUtil::Screen.RenderScale == 0.5f);
  CHECK(VHResolutionUtil::Screen.SafeArea == engine::Rect{0, 0, 1280, 750});
  // The callback goes first, so that restoring the screen does not call it again.
  device.on_screen_changed = nullptr;
  device.SetScreen(size, area);
  VHResolutionUtil::Screen = {};
}
