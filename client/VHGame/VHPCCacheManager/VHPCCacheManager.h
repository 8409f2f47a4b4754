#pragma once

#include <deque>

#include "client/VHGame/VHPCCacheManager/VHPCCacheInfo.h"

// Players come and go at the edge of sight. Their models wait here for them, far away, with all that
// they wore; who comes back in the same clothes costs nothing.
class VHPCCacheManager {
 public:
  static constexpr std::size_t MAX_CACHE_SIZE = 300;
  static constexpr double OLD_PC_TIME_TH = 1800, DESTROY_OLD_PC_INTERVAL = 300;  // seconds

  void Initialize(engine::GameObject& game);
  void UpdateEx();  // in each frame: forgets whom nobody has seen for long

  // The model of that player, shown; null: it isn't here.
  VHPCCacheInfo* SpawnPCObject(int objectIdx, int uniqueNo);
  void DespawnPCObject(VHPCCacheInfo& model);

 private:
  void DestroyOldest();

  engine::Ref<engine::GameObject> _Parent;
  std::deque<engine::Ref<VHPCCacheInfo>> _PCCIList;  // the oldest first
  double _NextSweep = 0;
};
