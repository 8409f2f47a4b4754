#pragma once

#include <cstdint>
#include <functional>

#include "engine/scene/Task.h"

// What a patch run asks of the rooms above.
class IVHPatchScene {
 public:
  virtual ~IVHPatchScene() = default;
  // Asks for the terms of use; runs `agreed` once everything mandatory is. False: no box could be
  // shown, and `agreed` never runs.
  virtual bool AskForConsent(std::function<void()> agreed) = 0;
  // Tells how many bytes will be downloaded; runs `onClose` once that was read. False: no box.
  virtual bool ShowDownloadSize(std::uint64_t bytes, std::function<void()> onClose) = 0;
  // Fetches the list of worlds; 0 or the code of the failure.
  virtual engine::Task<int> GetGateInfo() = 0;
};
