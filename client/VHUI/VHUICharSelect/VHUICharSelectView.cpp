/*
 * Poses the avatar of a slot in front of the selection camera and plays its motions when a
 * deletion starts or is called off. Each motion then hands its duration to the blocker given to
 * Initialize.
 */
#include "client/VHUI/VHUICharSelect/VHUICharSelectView.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"

COMPONENT(VHUICharSelectView);

void VHUICharSelectView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CamPos));
  f(FIELD(_PC));
}

void VHUICharSelectView::Initialize(Blocker blockWhileAnim) {
  _BlockWhileAnim = std::move(blockWhileAnim);
  _PC->SetLayer(VHLayer::PLAYER);
}

void VHUICharSelectView::Activate() {
  VHUICharView::Activate();
  VHUICharSelectMainCam& camera = *VHUICharSelectMainCam::Instance;
  camera.SetLocalPosAndRot(_CamPos->LocalPosition(), _CamPos->LocalRotation());
  camera.SetFOV(23);
}

void VHUICharSelectView::ResetPC(int slot) {
  if (!VH_GLOBAL_DATA::HasAvatarInfo(slot)) return _PC->Off();
  const G_AVATAR_INFO& avatar = VH_GLOBAL_DATA::G_AVATAR_INFO[slot];
  // Deletion comes before the saved slot: a saved character with mDeleteTime 500 gets 4, not 1.
  const int anim = avatar.mDeleteTime > 0                              ? 4
                   : slot == VH_GLOBAL_DATA::GetSavedAvatarSlotIndex() ? 1
                                                                       : 0;
  _PC->Set(avatar, 0, slot, true, anim, false);
}

void VHUICharSelectView::OnDeleteChar() {
  _PC->PLAY_SIT_DOWN_MOTION();
  BlockWhileAnim();
}

void VHUICharSelectView::OnDeleteCharCancel() {
  _PC->PLAY_STAND_UP_MOTION();
  BlockWhileAnim();
}

void VHUICharSelectView::BlockWhileAnim() {
  // A motion that follows quickly replaces the block of the one before. AnimDuration is read here,
  // so callers start the motion first.
  _AnimBlockRoutine.Stop();
  if (_BlockWhileAnim) _AnimBlockRoutine = StartTask(_BlockWhileAnim(_PC->AnimDuration));
}
