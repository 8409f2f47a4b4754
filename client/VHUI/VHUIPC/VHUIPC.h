#pragma once

#include <initializer_list>

#include "client/VHGame/VHAvatar/VHAvatarModel.h"
#include "client/VHGlobalData/AvatarRecords.h"
#include "engine/world/Collider.h"

// A character shown outside the game world.
class VHUIPC : public engine::Component, public IVHPetOwner {
 public:
  enum AnimType { PLAY_IDEL, PLAY_ARMED_IDLE, PLAY_SIT_IDLE };

  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override { Off(); }

  // Shows a copy of the record. itemIDType 0: its equipment holds item indexes, else model numbers.
  // With asyncLoading the parts come over the next frames. For animType see PlayAnim.
  void Set(const G_AVATAR_INFO& avatarInfo, int itemIDType, int userData, bool asyncLoading,
           int animType, bool enableRotate);
  void Off();
  // An equipment slot, 17 and 18 the marks, 30 the head, 31 the face, 32 the weapon's kind. Does
  // nothing before all parts are there.
  void SetEquipItem(int equipSlotID, int itemID);

  // 0 idle, 1 armed idle, 2 sit down, 3 stand up, 4 sit idle, 5 draw the weapon, 6 sheathe it
  void PlayAnim(int animType);
  void PLAY_IDLE_MOTION();
  void PLAY_ARMED_IDLE_MOTION();
  void PLAY_SIT_IDLE_MOTION();
  void OnWeaponChanged() { PLAY_IDLE_MOTION(); }
  // These take their time: see IsInAction and AnimDuration.
  void PLAY_ARMED_MOTION();
  void PLAY_UNARMED_MOTION();
  void PLAY_SIT_DOWN_MOTION();
  void PLAY_STAND_UP_MOTION();
  float PLAY_MOTION(int motionIndex);  // seconds; 0 without a clip
  float GET_PLAY_MOTION_ONLY_DURATION(int motionIndex) const;

  void RotateY(float rotY);  // degrees; it turns there smoothly
  void RotateDeltaY(float deltaY) { RotateY(_TargetRotY + deltaY); }
  void SetLayer(int layer) { Owner().SetLayer(layer, true); }

  const VHAvatarModel& Model() const { return _Model; }
  bool IsModelCreated() const { return _IsModelCreated; }

  int UserData = 0;
  bool IsInAction = false;  // between two poses
  AnimType CurAnimIdleType = PLAY_IDEL;
  float AnimDuration = 0;  // seconds of that action; 0: none

  // IVHPetOwner
  bool IsValid() const override { return _ValidState; }
  int GetActionIndex() const override { return 2; }
  float GetCurSpeed() const override { return 0; }
  float GetObjectRadius() const override { return 0.5f; }
  float GetObjectHeight() const override { return 1.8f; }
  engine::GameObject& GetTransform() const override { return Owner(); }
  bool IsInIdleAction() const override { return true; }

 private:
  bool CreateModel();
  void DestroyModel();
  void LoadSome();
  void Turn();
  void HoldPose(AnimType pose);
  void ChangePose(AnimType from, std::initializer_list<int> motions, AnimType to);
  engine::Task<> PlayToPose(std::vector<int> motions, AnimType pose);

  VHAvatarModel _Model;
  bool _ValidState = false, _AsyncLoading = false, _IsModelCreated = false;
  int _ModelNumber = 0;  // grows with each model, so that old actions end
  engine::Ref<engine::GameObject> _MODEL;
  engine::Ref<engine::BoxCollider> _Collider;
  bool _EnableRotate = false, _RotDirty = false;
  float _TargetRotY = 0, _CurRotY = 0;
};
