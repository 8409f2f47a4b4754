#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// Leads a new player past the game's screens, step by step: each step lies over the real dialog
// that it explains. A tap goes on; one step wants a swipe, and one a long press.
class VHUITutorial : public VHUIDlgBox, public engine::PointerHandler {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void OnPointerDown(const engine::Pointer& p) override;
  void OnPointerUp(const engine::Pointer& p) override;

  std::vector<engine::Ref<engine::GameObject>> _Steps;
  std::vector<engine::Ref<VHUIButton>> _StepBtn, _SkipBtns;
  engine::Ref<engine::GameObject> _TouchTxtObj;

 protected:
  void OnOpen() override;
  void OnClose(int result) override;

 private:
  friend struct VHTutorialSteps;
  void Advance();
  void ShowStep(bool val);
  bool OpenStepDlg(VHEnum::E_DLG_ID id, std::any value = {});
  void CloseStepDlg();

  engine::Ref<VHUIDlgBox> _StepDlg;  // that the present step has opened
  engine::Vec2 _DownPos;
  double _DownTime = 0;
  bool _Holding = false;
  int _StepCount = 0;
};

// A small arrow that points at what a step explains.
class VHUITutorial_arrowAnim : public engine::Component {
 public:
  enum E_ARROW_DIR { RIGHT = 0, LEFT = 1, UP = 2, DOWN = 3, DRAGING = 4 };

  void Fields(engine::FieldVisitor& f) { f(FIELD(_ArrowDir)); }
  void OnCreated() override { _StartPos = Owner().Rect().position; }
  void OnEnabled() override;
  void OnDisabled() override;

  E_ARROW_DIR _ArrowDir = RIGHT;

 private:
  engine::Vec2 _StartPos;
  engine::TweenHandle _Tweener;
};
