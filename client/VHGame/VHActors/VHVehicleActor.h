#pragma once

#include "engine/world/ClipPlayer.h"

class VHPlayerActor;

// The mount that a character rides.
class VHVehicleActor : public engine::Component {
 public:
  enum class EAnimIdx { Unknown = 0, Idle = 1, Run = 2, Die = 3 };

  void OnCreated() override;
  void OnEnabled() override;  // a motion that repeats itself goes on

  void On(VHPlayerActor& ownerPlayer, int vehicleIndex, float speed);
  void Off();
  // Its length, or 0 without a clip. A negative time begins at the start.
  float PLAY_ANIM(EAnimIdx animIndex, float syncTime);
  void EnableAnim(bool val);

  int VehicleIndex = 0;          // 0: off
  float Speed = 0;               // added to the rider's
  engine::Vec3 OwnerCharOffset;  // where the rider sits

 private:
  engine::Ref<engine::ClipPlayer> _Anim;
  engine::Ref<VHPlayerActor> _OwnerPlayer;
};
