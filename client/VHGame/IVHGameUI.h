#pragma once

#include <string>

#include "engine/base/Math.h"

class VHUIScene;

// What the player's fingers want of the world in this frame. The screen's touch pads fill it in.
struct VHTouchWish {
  bool IsMoving = false;  // the joystick is held
  float MoveAngle = 0;    // degrees: 0 right, 90 up the picture
  bool IsRotating = false, IsZooming = false;
  engine::Vec2 DeltaRotAngle;  // degrees in this frame
  float DeltaZoomDist = 0;     // positive when the fingers spread
};

// What the game scene asks of its screen; VHUIGame implements it. There is one while the scene
// runs. What the game's screen doesn't show yet does nothing.
class IVHGameUI {
 public:
  static inline IVHGameUI* Instance = nullptr;

  // The steps of the start, in this order.
  virtual bool Initialize() = 0;
  virtual void PrepareGame() = 0;
  virtual void OnStartGame() = 0;
  virtual void PostStartGame() = 0;
  virtual void UpdateEx() = 0;

  virtual bool CheckNetwork() = 0;  // tells the player of a lost connection, once
  virtual void ActivateTouchBlockObj(bool val) = 0;
  virtual void ActivateNetProcessPanel(bool val) = 0;
  virtual void OpenCriticalErrorMsgBox(int strID) = 0;
  virtual VHUIScene& Scene() = 0;  // its message boxes and banners

  VHTouchWish Touch;
  virtual void ProcessTouches() {}  // fills Touch, and reports taps on the world

  // Texts that rise over a place in the world. A value of 0 or less shows nothing.
  enum class BattleFx {
    Hit,
    CriticalHit,
    Damage,
    Exp,
    Kill,
    Kill_NPC,
    JumHyeol,
    HaHyeol,
    Miss,
    Reflect,
    ReflectByHit,
    Silver
  };
  virtual void ShowBattleFx(BattleFx, float /*val*/, engine::Vec3 /*pos*/) {}

  virtual void ResetTargetInfo() {}   // another target, or none
  virtual void UpdateTargetInfo() {}  // in each frame
  virtual void UpdateBuffIcon(int /*index*/, int /*time*/) {}
  virtual void OpenQuestDialogBox(int /*npcIndex*/) {}
  virtual void ShowHomeGauge(const std::string& /*title*/, float /*duration*/, float /*offsetY*/) {}
  virtual void OpenZoneInfoDlg() {}
  virtual bool OpenFieldAuctionPanel() { return false; }
  virtual bool EnterPowerSaveMode() { return false; }
  virtual void ExitPowerSaveMode() {}

 protected:
  ~IVHGameUI() = default;
};
