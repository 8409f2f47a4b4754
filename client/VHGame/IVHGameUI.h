#pragma once

// What the game scene asks of its screen; VHUIGame implements it. There is one while the scene
// runs.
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

 protected:
  ~IVHGameUI() = default;
};
