#pragma once

#include "engine/scene/Component.h"

// Alone in the first scene: fixes country and language, starts the application, fits the screen and
// goes on to the logo scene.
class VHAppMain : public engine::Component {
 public:
  void OnCreated() override;
  void OnFirstFrame() override;
};
