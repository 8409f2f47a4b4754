/*
 * Flips IsSpawned before running the matching action, so a nested or repeated call returns at
 * once.
 */
#include "client/VHCommon/VHObjectPool/VHPooledObject.h"

COMPONENT(VHPooledObject);

void VHPooledObject::Spawned() {
  if (IsSpawned) return;
  IsSpawned = true;
  if (OnSpawn) OnSpawn();
}

void VHPooledObject::Despawned() {
  if (!IsSpawned) return;
  IsSpawned = false;
  if (OnDespawn) OnDespawn();
}
