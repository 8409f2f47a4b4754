/*
 * Small components that work on their own objects: one turns an image, one writes the screen size
 * and frame rate into labels, and one fits a rectangle to the safe area again whenever that area
 * changes.
 */
#include "client/VHUI/VHUICommon/VHUISmallWidgets.h"

#include "client/VHUtils/VHResolutionUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIRotateImg);
COMPONENT(VHUIFPS);
COMPONENT(VHUISafeArea);

void VHUIRotateImg::OnUpdate() {
  const float angle = RotationSpeed * engine::TheClock().DeltaTime();
  Owner().SetLocalRotation(Owner().LocalRotation() * engine::Quat::AngleAxis(angle, {0, 0, 1}));
}

void VHUIFPS::Fields(engine::FieldVisitor& f) {
  f(FIELD(ScreenSizeLbl));
  f(FIELD(FPSLbl));
}

void VHUIFPS::OnCreated() {
  const engine::Vec2 size = engine::Canvas::ScreenSize();
  ScreenSizeLbl->Set(engine::Format("Screen Size : {0} X {1}", static_cast<int>(size.x),
                                    static_cast<int>(size.y)));
  FPSLbl->Set("");
}

void VHUIFPS::OnUpdate() {
  ++_FrameCount;
  _ElapTime += engine::TheClock().UnscaledDeltaTime();
  if (_ElapTime <= 1) return;
  // The remainder carries over: 1.02 seconds leave 0.02 for the next count.
  _ElapTime = std::fmod(_ElapTime, 1.f);
  FPSLbl->Set(engine::Format("FPS : {0}", std::exchange(_FrameCount, 0)));
}

void VHUISafeArea::OnCreated() {
  _Whole = Owner().Rect();
  Fit();
}

void VHUISafeArea::OnUpdate() {
  if (_Fitted != VHResolutionUtil::Screen.SafeArea) Fit();
}

void VHUISafeArea::Fit() {
  // Noted even when fitting is disabled, or OnUpdate would come back here every frame while the
  // two differ.
  _Fitted = VHResolutionUtil::Screen.SafeArea;
  if (!EnableSafeArea) return;
  engine::UIRect& rect = Owner().Rect();
  rect.anchor_min = _Whole.anchor_min;
  rect.anchor_max = _Whole.anchor_max;
  VHResolutionUtil::ApplySafeArea(rect);
}
