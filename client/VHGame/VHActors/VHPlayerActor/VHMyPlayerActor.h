#pragma once

#include "client/VHGame/VHAvatar/VHAvatarModel.h"
#include "client/VHGlobalData/ObjectRecords.h"

// The character that the player controls.
class VHMyPlayerActor : public engine::Component, public IVHPetOwner {
 public:
  void OnCreated() override;
  void OnUpdate() override;
  void OnDestroyed() override { _Model.Destroy(); }

  // Shows the record. Its parts come over the next frames.
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_AVATAR& avatarInfo);

  G_OBJECT_FOR_AVATAR AvatarInfo;
  int ObjectIndex = 0, UniqueNumber = 0;

  // IVHPetOwner
  bool IsValid() const override { return ObjectIndex > 0; }
  int GetActionIndex() const override { return AvatarInfo.mG_ACTION_INFO.mIndex; }
  float GetCurSpeed() const override { return 0; }
  float GetObjectRadius() const override { return 0.5f; }
  float GetObjectHeight() const override { return 1.8f; }
  engine::GameObject& GetTransform() const override { return Owner(); }
  bool IsInIdleAction() const override { return true; }

 private:
  engine::Ref<engine::GameObject> _ModelTr, _PartsTr;
  VHAvatarModel _Model;
  bool _IsModelComplete = true;
};
