#pragma once

#include "client/VHUtils/VHScreenInfo.h"

namespace engine {
struct UIRect;
}

// The screen of this device. The first scene takes these steps in this order, one a frame: a new
// resolution only counts from the next frame on.
struct VHResolutionUtil {
  static void FollowDevice();  // does them anew whenever the window is resized
  static void GetDeviceScreenSize();
  static void GetDeviceSafeArea();
  static VHSize CalcRenderResolution();
  static void SetScreenResolution(VHSize size);
  static void ResetScreenInfo();

  static void ApplySafeArea(engine::UIRect& rt);  // moves its anchors into the safe area

  static inline VHSize DeviceScreenSize;
  static inline engine::Rect DeviceSafeArea;  // in device pixels
  static inline VHScreenInfo Screen;
};
