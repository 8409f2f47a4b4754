#pragma once

#include "client/VHCommon/VHObjectPool/VHPooledObject.h"
#include "engine/world/ClipPlayer.h"

// The flag over a player whose private shop is open. It is raised, and lowered before it goes back
// to its pool.
class VHPrivateShopFlagObj : public VHPooledObject {
 public:
  void Fields(engine::FieldVisitor& f);
  void Spawned() override;
  void ShowFlag(bool immediately);
  void HideFlag(std::function<void()> onFinish);
  void DestroySelf();  // back to its pool

  engine::Ref<engine::ClipPlayer> _Anim;
  bool IsHidden = true;  // or on its way down

 private:
  engine::Task<> Hide(std::function<void()> onFinish);

  engine::TaskHandle _StateRoutine;
};
