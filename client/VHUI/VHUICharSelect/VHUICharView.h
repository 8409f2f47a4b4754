#pragma once

#include "client/VHUI/VHUIPC/VHUIPC.h"

// A view of the backdrop that shows characters. A finger that drags one turns it.
class VHUICharView : public engine::Component {
 public:
  void OnUpdate() override;

  virtual void Initialize() {}
  virtual void Activate() { Owner().SetActive(true); }
  virtual void Deactivate() { Owner().SetActive(false); }
  virtual void OnCharClick(VHUIPC&) {}

 protected:
  static VHUIPC* FindCharAt(engine::Vec2 screenPos);
  void ProcessCharTouch();
  void ProcessCharRotate();

 private:
  bool _IsTouchDown = false, _IsCharRotating = false;
  engine::Ref<VHUIPC> _TouchedChar;
  double _CharTouchTime = 0;
  engine::Vec2 _LastRotTouchPos;
  float _CharRotScale = 1;  // degrees per pixel
};
