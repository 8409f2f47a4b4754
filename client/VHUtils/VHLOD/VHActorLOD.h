#pragma once

#include <vector>

#include "engine/world/Renderer.h"

// Shows a part of a character in full near the camera and as a simpler mesh farther away.
class VHActorLOD : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { InitLOD(0); }
  void OnEnabled() override { PrevLODLevel = -1; }

  void SetLOD(int level);
  void InitLOD(int level) {  // whatever was shown before
    PrevLODLevel = -1;
    SetLOD(level);
  }

  engine::Ref<engine::Renderer> ThisRenderer;  // level 0
  std::vector<engine::Ref<engine::GameObject>>
      LODObjs;  // from level 1 on; the first is never shown
  engine::Ref<VHActorLOD> ParentLOD;
  std::vector<engine::Ref<VHActorLOD>> ChildLODs;  // follow this one
  int PrevLODLevel = -1;                           // -1: the next level is set in any case
};
