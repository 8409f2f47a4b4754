/*
 * Keeps the device's size, its safe area and the screen info made from them in static members. The
 * size has to be read before CalcRenderResolution, and both size and safe area before
 * ResetScreenInfo, which works from the stored values.
 */
#include "client/VHUtils/VHResolutionUtil.h"

#include "engine/scene/GameObject.h"
#include "engine/services/Services.h"

namespace {

VHSize SizeOf(engine::Vec2 size) {
  return {static_cast<int>(size.x), static_cast<int>(size.y)};
}

}  // namespace

void VHResolutionUtil::FollowDevice() {
  engine::TheServices().device->on_screen_changed = [] {
    GetDeviceScreenSize();
    GetDeviceSafeArea();
    SetScreenResolution(CalcRenderResolution());
    // Run at once, it would still read the old screen size and work out a wrong scale.
    engine::TheServices().dispatcher.Post(ResetScreenInfo);  // runs when that is in force
  };
}

void VHResolutionUtil::GetDeviceScreenSize() {
  DeviceScreenSize = SizeOf(engine::TheServices().device->PanelSize());
}

void VHResolutionUtil::GetDeviceSafeArea() {
  DeviceSafeArea = engine::TheServices().device->PanelSafeArea();
}

VHSize VHResolutionUtil::CalcRenderResolution() {
  return VHScreenInfo::CalcRenderResolution(DeviceScreenSize);
}

void VHResolutionUtil::SetScreenResolution(VHSize size) {
  engine::TheServices().device->SetResolution(
      {static_cast<float>(size.width), static_cast<float>(size.height)});
}

void VHResolutionUtil::ResetScreenInfo() {
  Screen = VHScreenInfo::Make(DeviceScreenSize, DeviceSafeArea,
                              SizeOf(engine::TheServices().device->ScreenSize()));
}

void VHResolutionUtil::ApplySafeArea(engine::UIRect& rt) {
  // Anchors are remapped from where they stand, so a rectangle should pass here once: with a
  // margin of 0.05 on both sides, 0 becomes 0.05, and a second call would make it 0.095.
  if (!Screen.IsSafeAreaValid) return;
  rt.anchor_min = Screen.ApplySafeArea(rt.anchor_min);
  rt.anchor_max = Screen.ApplySafeArea(rt.anchor_max);
}
