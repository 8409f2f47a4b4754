#pragma once

#include "client/VHGame/VHActors/parts/ClipMotion.h"
#include "client/VHGame/VHAvatar/VHAvatarModel.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHPlayerActor;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// What one sees and hears of a player: model, motion, effects, name bar, shadow. It follows the
// player's record and decides nothing.
class VHPlayerView {
 public:
  explicit VHPlayerView(VHPlayerActor& player) : _Player(player) {}

  void OnCreated();
  void Show();  // the player's record, from the start. The model comes over the next frames.
  void Hide() { _Model.Destroy(); }
  void LoadStep();
  void ResetEquipItem(int equipSlotID) { _Model.ResetEquipItem(equipSlotID); }

  // Motions. Their times run on the actor's own clock.
  void PLAY_MOTION(int actionIndex);
  void SetAnimToEnd() { Motion.SetToEnd(); }
  ClipMotion Motion;  // without a figure that moves nobody acts
  void PLAY_FAST_RUN_SOUND() {}
  void CheckBuffEffects() {}  // in each frame

  // What the server and the scene ask for
  void PlayInvincibleEffect(float duration) {}
  void RefreshRankEffect() {}
  void SetActiveLockOnIcon(bool val) {}
  void RefreshTribeUI() {}  // of the name bar
  void UpdateInfoBarPos() {}
  void UpdateEffectPos(float distSqFromCam) {}
  static constexpr int SHF_DIST = 2, BAF_DIST = 2;
  void UpdateShadowCastingMode(int flag, bool val) {}  // true clears the reason to hide
  void ActivateBuffEffects(int flag, bool val) {}
  void SetLODLevel(int level) {}
  bool IsPartsActive() const { return true; }
  void ActivateParts(bool val) {}
  void SelectedAsTarget(int param) {}
  void ReleasedFromTarget() {}

 private:
  VHPlayerActor& _Player;
  engine::Ref<engine::GameObject> _ModelTr, _PartsTr;
  VHAvatarModel _Model;
  bool _IsModelComplete = true;
};

#pragma GCC diagnostic pop
