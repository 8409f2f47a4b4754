/*
 * Keeps the models of players who left, in a queue with the latest at the back. DespawnPCObject
 * stamps and appends them, SpawnPCObject takes them out again, and UpdateEx destroys those that
 * have waited too long. Initialize has to come first, since it creates the parent they hang under.
 */
#include "client/VHGame/VHPCCacheManager/VHPCCacheManager.h"

#include <algorithm>

#include "client/VHUtils/VHExtentions.h"
#include "engine/base/Clock.h"

using engine::TheClock;

void VHPCCacheManager::Initialize(engine::GameObject& game) {
  _Parent = &engine::GameObject::Create("PCCache", &game);
  _Parent->SetActive(false);  // whoever waits here rests
  _NextSweep = TheClock().RealTime() + DESTROY_OLD_PC_INTERVAL;
}

void VHPCCacheManager::UpdateEx() {
  const double now = TheClock().RealTime();
  if (now < _NextSweep) return;
  _NextSweep = now + DESTROY_OLD_PC_INTERVAL;
  // CacheTime only grows towards the back, so the sweep can stop at the first model that is young
  // enough.
  while (!_PCCIList.empty() &&
         (!_PCCIList.front() || now - _PCCIList.front()->CacheTime >= OLD_PC_TIME_TH))
    DestroyOldest();
}

VHPCCacheInfo* VHPCCacheManager::SpawnPCObject(int objectIdx, int uniqueNo) {
  const auto found = std::find_if(_PCCIList.rbegin(), _PCCIList.rend(), [=](const auto& model) {
    return model && model->ObjectIndex == objectIdx && model->UniqueNumber == uniqueNo;
  });
  if (found == _PCCIList.rend()) return nullptr;
  VHPCCacheInfo* model = found->Get();
  // base() of a reverse iterator points one past its element, so the base of the next one is the
  // element found.
  _PCCIList.erase(std::next(found).base());
  return model;
}

void VHPCCacheManager::DespawnPCObject(VHPCCacheInfo& model) {
  while (_PCCIList.size() >= MAX_CACHE_SIZE) DestroyOldest();
  // With no part claimed any more, DestroyOldest later clears all of them and not just some.
  model.Invalidate();
  model.CacheTime = TheClock().RealTime();
  AttachChildObj(_Parent, &model.Owner());
  _PCCIList.push_back(&model);
}

void VHPCCacheManager::DestroyOldest() {
  if (VHPCCacheInfo* model = _PCCIList.front().Get()) {
    model->DestroyInvalidEquipItems();  // what came from pools goes back there
    model->Owner().Destroy();
  }
  _PCCIList.pop_front();
}
