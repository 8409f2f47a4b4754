#pragma once

#include "client/VHUI/VHUICommon/VHUIScene.h"

// The user interface over the loading picture.
class VHUIGameLoading : public VHUIScene {
 public:
  void OnCreated() override;
  static inline engine::Ref<VHUIGameLoading> Instance;
};
