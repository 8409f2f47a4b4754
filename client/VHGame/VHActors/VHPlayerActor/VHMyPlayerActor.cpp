#include "client/VHGame/VHActors/VHPlayerActor/VHMyPlayerActor.h"

#include "client/VHApp/VHLayer.h"

COMPONENT(VHMyPlayerActor);

static constexpr int kIdle = 2;

void VHMyPlayerActor::OnCreated() {
  _ModelTr = &engine::GameObject::Create("MODEL", &Owner());
  _PartsTr = &engine::GameObject::Create("PARTS", _ModelTr.Get());
  _Model.Caller = "VHMyPlayerActor";
}

void VHMyPlayerActor::Set(int objectIndex, int uniqueNumber,
                          const G_OBJECT_FOR_AVATAR& avatarInfo) {
  ObjectIndex = objectIndex;
  UniqueNumber = uniqueNumber;
  AvatarInfo = avatarInfo;
  _Model.Destroy();
  _Model.Look = VHAvatarLook(avatarInfo);
  _IsModelComplete = !_Model.LoadSkeleton(*_ModelTr, *_PartsTr, *this);
  if (_IsModelComplete) return;
  const auto& motion = VHAvatarModel::MotionOf(_Model.Look.PureTribe, _Model.Look.mGender, kIdle);
  if (_Model.PrepareMotion(motion)) _Model.Anim()->Play(motion.mAnimName);
}

void VHMyPlayerActor::OnUpdate() {
  if (_IsModelComplete) return;
  _IsModelComplete = _Model.LoadModel();
  if (_IsModelComplete) Owner().SetLayer(VHLayer::MY_PLAYER, true);
}
