/*
 * Lends a slot to one effect at a time: Hold empties the slot and takes the effect, Set or SetW
 * places and plays it, and Off returns it to its pool.
 */
#include "client/VHGame/VHEffect/VHEffectObject.h"

#include "engine/base/Clock.h"

COMPONENT(VHEffectObject);

void VHEffectObject::Initialize() {
  FreeSlot();
  Owner().SetActive(false);
}

void VHEffectObject::Hold(VHEffect& eff, engine::GameObject* parent, int priority) {
  Off();
  Owner().SetActive(true);
  ValidState = true;
  _Effect = &eff;
  CreateTime = engine::TheClock().Time();
  Priority = priority;
  // Comes before the position is set, since a local offset counts from the parent.
  eff.Owner().SetParent(parent ? parent : &Owner());
}

void VHEffectObject::Set(VHEffect& eff, engine::GameObject* parent, engine::Vec3 offset,
                         int priority) {
  Hold(eff, parent, priority);
  eff.Owner().SetLocalPosition(offset);
  eff.Play();
}

void VHEffectObject::SetW(VHEffect& eff, engine::GameObject* parent, engine::Vec3 wPos,
                          int priority) {
  Hold(eff, parent, priority);
  eff.Owner().SetWorldPosition(wPos);
  eff.Play();
}

void VHEffectObject::Off() {
  FreeSlot();
  CreateTime = 0;
  Priority = 0;
  if (_Effect) _Effect->DestroySelf();
  _Effect = nullptr;
  Owner().SetActive(false);
}

void VHEffectObject::Logic() {
  // Only marks the end; the effect is held until Off.
  if (!_Effect || !_Effect->IsPlaying()) ValidState = false;
}
