/*
 * Raises and lowers a pooled flag with two clips. Lowering is a task that waits for the clip's
 * length, gives the object back to its pool and then calls back.
 */
#include "client/VHGame/VHObject/VHPrivateShopFlagObj.h"

#include "client/VHCommon/VHObjectPool/VHObjectPool.h"

COMPONENT(VHPrivateShopFlagObj);

static constexpr const char* kRaise = "a_001";
static constexpr const char* kLower = "a_007";

void VHPrivateShopFlagObj::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Anim));
}

void VHPrivateShopFlagObj::Spawned() {
  VHPooledObject::Spawned();
  IsHidden = true;
}

void VHPrivateShopFlagObj::ShowFlag(bool immediately) {
  Owner().SetActive(true);
  IsHidden = false;
  // A wait left from HideFlag must end first, or it would despawn the flag just raised.
  _StateRoutine.Stop();
  // With `immediately` the clip jumps to its end, so no motion is seen.
  if (_Anim->Play(kRaise) && immediately) {
    _Anim->SetNormalizedTime(1);
    _Anim->Pose();
  }
}

void VHPrivateShopFlagObj::HideFlag(std::function<void()> onFinish) {
  IsHidden = true;
  _StateRoutine.Stop();
  _StateRoutine = StartTask(Hide(std::move(onFinish)));
}

engine::Task<> VHPrivateShopFlagObj::Hide(std::function<void()> onFinish) {
  if (_Anim->Play(kLower)) co_await engine::Seconds(_Anim->Current()->length);
  DestroySelf();
  if (onFinish) onFinish();
}

void VHPrivateShopFlagObj::DestroySelf() {
  IsHidden = true;
  VHObjectPool::DespawnObject(this);
}
