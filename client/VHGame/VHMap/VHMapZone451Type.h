#pragma once

#include "client/VHGame/VHMap/VHMap.h"

// A room of the arena: a barred door in the fog, until the fight starts.
class VHMapZone451Type : public VHMap {
 public:
  void Fields(engine::FieldVisitor& f);
  void Initialize() override;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void OnStart(int tInfoIndex);
  void Open();

  Doors _DoorAnimaton;
  engine::Ref<engine::GameObject> _DoorCollider, _Fog;
  int _tInfoIndex = -1;  // this room's, in the world's record
};
