#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "engine/scene/Component.h"

// A page, tab or other part of a screen that hears events while it is shown.
class VHUIPanel : public engine::Component, public VHListener {
 public:
  void OnEnabled() override { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void OnDisabled() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }

 protected:
  virtual void RegisterMsgListeners(VHMsnLRT val) = 0;
};
