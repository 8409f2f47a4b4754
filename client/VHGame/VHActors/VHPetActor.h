#pragma once

#include <string>
#include <vector>

#include "client/VHGame/VHActors/IVHPetOwner.h"
#include "engine/world/ClipPlayer.h"

// The small companion that floats beside a character. It knows no ground and no walls.
class VHPetActor : public engine::Component {
 public:
  enum class E_STATE { NONE, IDLE, FOLLOW, FOLLOW2, ACT };  // FOLLOW2: the owner jumps

  void OnCreated() override;
  void OnEnabled() override;
  void OnLateUpdate() override;  // the owners have moved by then

  void On(IVHPetOwner* owner);
  void Off();
  void ShowModel(bool val);  // shown, it is with its owner at once
  void GotoState(E_STATE state) { _NextState = state; }
  bool HasActAnim() const { return _AnimNames.size() >= 2; }
  float PLAY_ANIM(int animIdx);  // its length; 0 without a clip
  E_STATE CurState() const { return _CurState; }

 private:
  IVHPetOwner* ValidOwner() const { return _OwnerObj && _Owner->IsValid() ? _Owner : nullptr; }
  engine::Vec3 TargetPos() const;
  void Enter(E_STATE state);
  void Step();
  void Follow(float distSq);
  void FollowJump();
  void Approach(float rate);
  void Warp();
  double StateTime() const;

  E_STATE _CurState = E_STATE::NONE, _NextState = E_STATE::NONE;
  double _StateEnterTime = 0;
  float _StateDuration = 0;
  IVHPetOwner* _Owner = nullptr;
  engine::Ref<engine::GameObject> _OwnerObj;  // tells whether the owner still lives
  engine::Ref<engine::ClipPlayer> _Anim;
  std::vector<std::string> _AnimNames;  // the first for idling and moving, the others for acting
};
