#pragma once

#include "engine/ui/Graphics.h"

// Turns its object about the screen's axis as long as it is shown.
class VHUIRotateImg : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(RotationSpeed)); }
  void OnUpdate() override;
  float RotationSpeed = 100;  // degrees a second
};

// Shows the screen's size and how many frames the last second had.
class VHUIFPS : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  engine::Ref<engine::Text> ScreenSizeLbl, FPSLbl;

 private:
  int _FrameCount = 0;
  float _ElapTime = 0;
};

// Keeps its rectangle clear of notches and round corners.
class VHUISafeArea : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f) { f(FIELD(EnableSafeArea)); }
  void OnCreated() override;
  void OnUpdate() override;
  bool EnableSafeArea = true;

 private:
  void Fit();
  engine::UIRect _Whole;  // as its layout has it
  engine::Rect _Fitted;   // to which safe area
};
