#pragma once

#include "client/VHUI/VHUICommon/VHUIPanel.h"

// A part of the HUD. The shell leads all of them through the game's steps, in an order of its own.
class VHUIHUDPanel : public VHUIPanel {
 public:
  virtual void Initialize() {}     // at the entry of a zone, before the player is placed
  virtual void PrepareGame() {}    // the player is there
  virtual void OnStartGame() {}    // before the first frame of the game
  virtual void PostStartGame() {}  // the game is seen
  virtual void UpdateEx() {}       // in each frame

 protected:
  void RegisterMsgListeners(VHMsnLRT /*val*/) override {}
};
