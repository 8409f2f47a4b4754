#pragma once

#include "engine/scene/Engine.h"

// A window that can take the back key.
class VHUIWindow : public engine::Component {
 public:
  virtual bool OnABB() { return false; }  // whether it took the key

 protected:
  // Puts the window on the layer that is drawn now: power-save mode has one of its own.
  void ShowOnTop();
};
