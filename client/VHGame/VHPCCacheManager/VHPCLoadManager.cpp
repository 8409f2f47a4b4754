/*
 * Queues player views, each at most once, and calls LoadModel on them in turn; a view leaves the
 * queue when that returns true.
 */
#include "client/VHGame/VHPCCacheManager/VHPCLoadManager.h"

#include <algorithm>

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerView.h"
#include "engine/base/Clock.h"

void VHPCLoadManager::AddPC(VHPlayerView& view) {
  if (std::find(_PendingList.begin(), _PendingList.end(), &view) == _PendingList.end())
    _PendingList.push_back(&view);
}

void VHPCLoadManager::LoadPendingPC() {
  const double end = engine::TheClock().RealTime() + MAX_LOAD_TIME;
  for (std::size_t i = 0; i < _PendingList.size();) {
    if (_PendingList[i]->LoadModel())
      _PendingList.erase(_PendingList.begin() + static_cast<std::ptrdiff_t>(i));
    else
      ++i;
    // Tested after a view and not before, so at least one gets its turn in each call, however slow
    // it is.
    if (engine::TheClock().RealTime() > end) return;
  }
}
