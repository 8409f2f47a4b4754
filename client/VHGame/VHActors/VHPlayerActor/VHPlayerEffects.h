#pragma once

#include <array>

#include "client/VHGame/VHActors/parts/HideFlags.h"
#include "client/VHGame/VHEffect/VHEffectRef.h"

class VHPlayerActor;

// The lights about a player: of its buffs, its rank and office, and of what it does. Those that are
// pooled and lasting hang on the player and go back with its model; the others belong to the scene.
class VHPlayerEffects {
 public:
  static constexpr int BAF_MOTION = 1, BAF_DIST = 2;  // reasons to hide the buffs

  explicit VHPlayerEffects(VHPlayerActor& player) : _Player(player) {}

  void Create();      // for the record of the player, once its skeleton is there
  void DestroyAll();  // with the model

  void CheckBuffEffects();  // in each frame
  void ActivateBuffEffects(int flag, bool val);

  void PLAY_MOTION_EFFECT(int motionIndex, int effectID);
  void PlayInvincibleEffect(float duration);

  void CreateNTLeaderEffect() { Hang(_NTLeaderFx, 313); }
  void DestroyNTLeaderEffect() { Drop(_NTLeaderFx); }
  void RefreshRankEffect();
  void SetTribeMasterEffect(int rank);
  void UpdateEffectPos(float distSqFromCam);

 private:
  using Object = engine::Ref<engine::GameObject>;
  void Hang(Object& place, int effectID);
  static void Drop(Object& place);
  void CreateMyEffects();

  VHPlayerActor& _Player;
  std::array<Object, 22> _BuffFx;
  HideFlags _BuffFxHideFlag;
  Object _NTLeaderFx, _RankFx, _TribeMasterFx;
  VHEffectRef _MotionFx, _InvincibleFx;
  // Of the local player
  Object _FastRunFx;
  std::array<Object, 2> _LongJumpFx;
};
