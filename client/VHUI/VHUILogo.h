#pragma once

#include "engine/scene/Component.h"

// The scene where the client starts anew: whoever comes back here finds it reset.
class VHUILogo : public engine::Component {
 public:
  void OnCreated() override;
};
