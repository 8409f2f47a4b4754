#include "client/VHUtils/VHResolutionUtil.h"

#include "engine/scene/GameObject.h"
#include "engine/services/Services.h"

namespace {

VHSize CurrentSize() {
  const engine::Vec2 size = engine::TheServices().device->ScreenSize();
  return {static_cast<int>(size.x), static_cast<int>(size.y)};
}

}  // namespace

void VHResolutionUtil::GetDeviceScreenSize() {
  DeviceScreenSize = CurrentSize();
}

void VHResolutionUtil::GetDeviceSafeArea() {
  DeviceSafeArea = engine::TheServices().device->SafeArea();
}

VHSize VHResolutionUtil::CalcRenderResolution() {
  return VHScreenInfo::CalcRenderResolution(DeviceScreenSize);
}

void VHResolutionUtil::SetScreenResolution(VHSize size) {
  engine::TheServices().device->SetResolution(
      {static_cast<float>(size.width), static_cast<float>(size.height)});
}

void VHResolutionUtil::ResetScreenInfo() {
  Screen = VHScreenInfo::Make(DeviceScreenSize, DeviceSafeArea, CurrentSize());
}

void VHResolutionUtil::ApplySafeArea(engine::UIRect& rt) {
  if (!Screen.IsSafeAreaValid) return;
  rt.anchor_min = Screen.ApplySafeArea(rt.anchor_min);
  rt.anchor_max = Screen.ApplySafeArea(rt.anchor_max);
}
