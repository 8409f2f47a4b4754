#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerView.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"

static constexpr int kIdle = 2;

void VHPlayerView::OnCreated() {
  _ModelTr = &engine::GameObject::Create("MODEL", &_Player.Owner());
  _PartsTr = &engine::GameObject::Create("PARTS", _ModelTr.Get());
  _Model.Caller = "VHPlayerActor";
}

void VHPlayerView::Show() {
  _Model.Destroy();
  _Model.Look = VHAvatarLook(_Player.AvatarInfo);
  _IsModelComplete = !_Model.LoadSkeleton(*_ModelTr, *_PartsTr, _Player);
  if (_IsModelComplete) return;
  const auto& motion = VHAvatarModel::MotionOf(_Model.Look.PureTribe, _Model.Look.mGender, kIdle);
  if (_Model.PrepareMotion(motion)) _Model.Anim()->Play(motion.mAnimName);
}

void VHPlayerView::LoadStep() {
  if (_IsModelComplete) return;
  _IsModelComplete = _Model.LoadModel();
  if (_IsModelComplete) _Player.Owner().SetLayer(_Player.Owner().Layer(), true);
}
