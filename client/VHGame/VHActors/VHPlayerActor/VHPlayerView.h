#pragma once

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerEffects.h"
#include "client/VHGame/VHActors/parts/ClipMotion.h"
#include "client/VHGame/VHActors/parts/ModelLook.h"
#include "client/VHGame/VHAvatar/VHAvatarModel.h"
#include "client/VHGame/VHInfoBar/VHUIPCInfoBar.h"
#include "client/VHUtils/VHLOD/VHActorLOD.h"

// What one sees and hears of a player: model, motion, lights, name, shadow. It follows the player's
// record and decides nothing. The local player's model is there at once; others come part by part,
// and wait in the cache while they are out of sight.
class VHPlayerView {
 public:
  static constexpr int SHF_DIST = ModelLook::SHF_DIST, BAF_DIST = VHPlayerEffects::BAF_DIST;

  explicit VHPlayerView(VHPlayerActor& player) : Effects(player), _Player(player) {}

  void Show();                           // the player's record, from the start
  void Hide();                           // until it comes back
  void Destroy();                        // with the scene
  bool LoadModel();                      // the next part; true: that was all
  void ResetEquipItem(int equipSlotID);  // an equipment slot, or another part of the model
  const VHPCSkeleton* Skeleton() const { return _Model.Skeleton(); }

  // Motions. Without a figure that moves nobody acts.
  ClipMotion Motion;
  void PLAY_MOTION(int actionIndex);
  void SetAnimToEnd() { Motion.SetToEnd(); }
  void PLAY_FAST_RUN_SOUND();

  // Lights
  VHPlayerEffects Effects;
  void CheckBuffEffects() { Effects.CheckBuffEffects(); }
  void PlayInvincibleEffect(float duration) { Effects.PlayInvincibleEffect(duration); }
  void RefreshRankEffect() { Effects.RefreshRankEffect(); }

  // The name over the head
  void RefreshTribeUI();
  void SetActiveLockOnIcon(bool val);
  void UpdateInfoBarPos();
  VHUIPCInfoBar* InfoBar() const { return _InfoBar.Get(); }  // null while there is none

  // What follows from the distance to the camera, in each frame. True clears a reason to hide.
  void UpdateEffectPos(float distSqFromCam) { Effects.UpdateEffectPos(distSqFromCam); }
  void UpdateShadowCastingMode(int flag, bool val);
  void ActivateBuffEffects(int flag, bool val) { Effects.ActivateBuffEffects(flag, val); }
  void SetLODLevel(int level);
  bool IsPartsActive() const { return _PartsTr && _PartsTr->IsActiveSelf(); }
  void ActivateParts(bool val);

  void SelectedAsTarget(int param);  // 2: may be attacked
  void ReleasedFromTarget() { _Look.HideOutline(); }

 private:
  void TakeLook();
  void CreateModelObj();
  void RenewRenderers();
  void PlaySound(int motionIndex, int soundID);
  void ResetInfoBar();
  std::string BarText() const;
  bool IsEnemy() const;
  bool IsOffItsFeet() const;

  VHPlayerActor& _Player;
  engine::Ref<VHPCCacheInfo> _ModelTr;  // on the model's root
  engine::Ref<engine::GameObject> _PartsTr;
  VHAvatarModel _Model;
  ModelLook _Look;
  std::vector<engine::Ref<VHActorLOD>> _LODs;
  engine::Ref<VHUIPCInfoBar> _InfoBar;
  int _LODLevel = 0;
  double _FastRunSoundPlayTime = -10;
};
