#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerView.h"

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"

void VHPlayerView::OnCreated() {
  _ModelTr = &engine::GameObject::Create("MODEL", &_Player.Owner());
  _PartsTr = &engine::GameObject::Create("PARTS", _ModelTr.Get());
  _Model.Caller = "VHPlayerActor";
}

void VHPlayerView::Show() {
  _Model.Destroy();
  _Model.Look = VHAvatarLook(_Player.AvatarInfo);
  _IsModelComplete = !_Model.LoadSkeleton(*_ModelTr, *_PartsTr, _Player);
  Motion.Take(_Model.Anim());
}

void VHPlayerView::PLAY_MOTION(int actionIndex) {
  const auto& motion =
      VHAvatarModel::MotionOf(_Model.Look.PureTribe, _Model.Look.mGender, actionIndex);
  Motion.Play(motion, VHAssetServer::GetPCAnimClip, "VHPlayerActor.PLAY_MOTION> Failed to AddClip");
}

void VHPlayerView::LoadStep() {
  if (_IsModelComplete) return;
  _IsModelComplete = _Model.LoadModel();
  if (_IsModelComplete) _Player.Owner().SetLayer(_Player.Owner().Layer(), true);
}
