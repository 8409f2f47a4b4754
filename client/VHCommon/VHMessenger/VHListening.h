#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"

// A component that hears events while it is shown.
template <class Base>
class VHListening : public Base, public VHListener {
 public:
  void OnEnabled() override { RegisterMsgListeners(VHMsnLRT::ADD_LISTENER); }
  void OnDisabled() override { RegisterMsgListeners(VHMsnLRT::REMOVE_LISTENER); }

 protected:
  virtual void RegisterMsgListeners(VHMsnLRT /*val*/) {}
};
