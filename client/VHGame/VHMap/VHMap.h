#pragma once

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "engine/scene/GameObject.h"

// What moves and changes in a zone by its own rules. It stands on a root object of the zone's scene.
class VHMap : public engine::Component, public VHListener {
 public:
  virtual void Initialize() {}
};
