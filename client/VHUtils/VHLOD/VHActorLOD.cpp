/*
 * Switches between the renderer and the simpler objects, then passes the level on to the children.
 */
#include "client/VHUtils/VHLOD/VHActorLOD.h"

#include <algorithm>

COMPONENT(VHActorLOD);

void VHActorLOD::Fields(engine::FieldVisitor& f) {
  f(FIELD(ThisRenderer), engine::optional);
  f(FIELD(LODObjs), 0, engine::optional);
  f(FIELD(ParentLOD), engine::optional);
  f(FIELD(ChildLODs), 0, engine::optional);
}

void VHActorLOD::SetLOD(int level) {
  if (level == PrevLODLevel) return;
  PrevLODLevel = level;
  const int count = static_cast<int>(LODObjs.size());
  // With three objects, level 5 shows the one at 2; with one or none the renderer stays on.
  // Children get the level uncut and fit it to their own list.
  const int shown = std::clamp(level, 0, std::max(count - 1, 0));
  if (ThisRenderer) ThisRenderer->SetEnabled(shown == 0);
  for (int i = 0; i < count; ++i) {
    if (LODObjs[i]) LODObjs[i]->SetActive(i > 0 && i == shown);
  }
  for (const auto& child : ChildLODs) {
    if (child) child->SetLOD(level);
  }
}
