#pragma once

#include <vector>

#include "client/VHUtils/VHLOD/VHActorLOD.h"

// Shows an object of the zone in full near the camera and as simpler ones farther away. Those
// without a parent measure, each in every 15th frame; the others follow.
class VHAutomaticLOD : public VHActorLOD {
 public:
  static constexpr int MAX_LOD_CHECKS_PER_FRAME = 4, MAX_FRAME_CHECK_LOOP = 15;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  // The level at that distance. Just beyond a threshold it stays as it is, so that nothing flickers.
  static int LevelAt(float distance, const std::vector<float>& dists, int previous);

  std::vector<float> LODDist;  // ascending: where the levels from 1 on begin

 private:
  static inline int sCurrentCheckIndex = 0, sCurrentFrameCheckIndex = 0;
  int _FrameToCheck = 0;
};
