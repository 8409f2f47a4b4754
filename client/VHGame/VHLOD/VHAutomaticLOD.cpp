/*
 * Chooses an object's level of detail by its distance from the camera, with the work spread over
 * frames. OnCreated gives each object without a parent a frame slot, and OnUpdate measures only in
 * that slot.
 */
#include "client/VHGame/VHLOD/VHAutomaticLOD.h"

#include <algorithm>

#include "client/VHGame/VHGame.h"
#include "engine/base/Clock.h"

COMPONENT(VHAutomaticLOD);

void VHAutomaticLOD::Fields(engine::FieldVisitor& f) {
  VHActorLOD::Fields(f);
  f(FIELD(LODDist), 0);
}

void VHAutomaticLOD::OnCreated() {
  if (!ParentLOD) {
    _FrameToCheck = sCurrentFrameCheckIndex;
    // Four objects share a slot before the next one is used: the first four get slot 0, the next
    // four slot 1, and the 61st is back at slot 0.
    if (++sCurrentCheckIndex >= MAX_LOD_CHECKS_PER_FRAME) {
      sCurrentCheckIndex = 0;
      sCurrentFrameCheckIndex = (sCurrentFrameCheckIndex + 1) % MAX_FRAME_CHECK_LOOP;
    }
  }
  VHActorLOD::OnCreated();
}

void VHAutomaticLOD::OnUpdate() {
  if (ParentLOD || LODDist.empty()) return;
  if (engine::TheClock().FrameCount() % MAX_FRAME_CHECK_LOOP != _FrameToCheck) return;
  if (!VHGame::Instance || !VHGame::Instance->MainCam) return;
  const engine::Vec3 camera = VHGame::Instance->MainCam->Owner().WorldPosition();
  SetLOD(LevelAt((Owner().WorldPosition() - camera).Length(), LODDist, PrevLODLevel));
}

int VHAutomaticLOD::LevelAt(float distance, const std::vector<float>& dists, int previous) {
  // Finds the last threshold that the distance exceeds; -1 means that it exceeds none.
  int i = static_cast<int>(dists.size()) - 1;
  while (i >= 0 && !(distance > dists[i])) --i;
  if (i < 0) return 0;
  // With thresholds 10 and 20, a distance of 20.5 keeps level 1 or 2, whichever was shown, and
  // raises 0 to 1. Beyond 21 it is always 2.
  return distance > dists[i] + 1 ? i + 1 : std::clamp(previous, i, i + 1);
}
