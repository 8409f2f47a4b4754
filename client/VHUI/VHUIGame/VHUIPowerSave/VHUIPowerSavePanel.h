#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGlobalData/ItemRecords.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIExpInfoPanel/VHUIExpInfoPanel.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHUIMyCharInfoPanel.h"
#include "engine/ui/Pointer.h"

// Covers the screen while the game runs unseen, with what the player wants to know at a glance.
// Holding it for two seconds, a swipe or the back key ends the mode.
class VHUIPowerSavePanel : public VHUIWindow, public engine::PointerHandler, public VHListener {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override;
  bool OnABB() override;
  void OnPointerDown(const engine::Pointer& p) override;
  void OnPointerUp(const engine::Pointer& p) override;

  engine::Ref<VHUIMyCharInfoPanel> _CharInfoPanel;
  engine::Ref<VHUIExpInfoPanel> _ExpInfoPanel;
  engine::Ref<engine::Text> _ZoneNameTxt, _BagItemCountTxt, _TimeTxt;
  engine::Ref<engine::GameObject> _HeadLightImg, _UnLockCircleImg;
  std::array<engine::Ref<engine::GameObject>, 2> _LockImgs;  // locked, opening
  engine::Ref<engine::GameObject> _DeadSignObj;
  float _RotationSpeed = 180;

 private:
  void RegisterMsgListeners(VHMsnLRT val);
  void R_INVENTORY_INFO(int, int, ITEM_FACTOR&) { ShowBag(); }
  void ShowBag();
  void ShowTime();
  void Hold(bool val);

  engine::Vec2 _DownPos;
  bool _IsHolding = false;
  float _RotateTime = 0;
};
