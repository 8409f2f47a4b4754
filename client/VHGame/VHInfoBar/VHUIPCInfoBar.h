#pragma once

#include "client/VHGame/VHInfoBar/VHUICharInfoBar.h"
#include "client/VHUI/VHUICommon/VHUITribeIcon.h"

class VHPlayerActor;

// A player's name, with guild and call name, the marks of the present target, and the country in
// wars between worlds.
class VHUIPCInfoBar : public VHUICharInfoBar {
 public:
  void Fields(engine::FieldVisitor& f);

  void ResetInfo(VHPlayerActor& owner);
  void RefreshTribeUI();  // after a change of the guild
  void SetActiveLockOnIcon(bool val);
  bool IsActiveLockOnIcon() const { return _TargetImageForward->IsActiveSelf(); }
  void SetNameColor(engine::Color color) { NameLbl->color = color; }

  engine::Ref<VHUITribeIcon> _TribeIcon;
  engine::Ref<engine::Text> _CallNameLabel;
  engine::Ref<engine::GameObject> _TargetImageForward, _TargetImageBack;
  engine::Ref<engine::Image> _TragetRegionImage;
  engine::Vec2 _Pos1{12.5f, 0}, _Pos2{-12.5f, 0}, _Pos3{25, 0};

  VHPlayerActor* Player() const { return _Player; }  // whose bar it is

 private:
  void RefreshImagePosition();

  VHPlayerActor* _Player = nullptr;
};
