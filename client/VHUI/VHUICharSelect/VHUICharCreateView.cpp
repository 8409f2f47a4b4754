/*
 * Stages the avatar under design. Entering the view sets the shared camera at the body mark,
 * ResetPC builds a whole avatar record from the choices and hands it to the model, and the two
 * zoom methods send the camera gliding between body and face.
 */
#include "client/VHUI/VHUICharSelect/VHUICharCreateView.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "client/VHUI/VHUICharSelect/VHUICharSelectMainCam.h"

COMPONENT(VHUICharCreateView);

void VHUICharCreateView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CamPos));
  f(FIELD(_PC));
  f(FIELD(_ZoomCamPos), 6);
}

void VHUICharCreateView::Initialize() {
  _PC->SetLayer(VHLayer::PLAYER);
}

void VHUICharCreateView::Activate() {
  VHUICharView::Activate();
  VHUICharSelectMainCam& camera = *VHUICharSelectMainCam::Instance;
  // Jumps there, which also ends a glide still under way.
  camera.SetLocalPosAndRot(_CamPos->LocalPosition(), _CamPos->LocalRotation());
  camera.SetFOV(38);
}

// Dressed up, so that one sees what the character may become.
void VHUICharCreateView::ResetPC(int tribe, int gender, int head, int face, int weapon) {
  static constexpr struct { int slot, model; } kEquipment[] = {{2, 47}, {5, 42}, {6, 47}, {9, 25}};
  G_AVATAR_INFO avatar;
  avatar.mTribe = {tribe, 0};
  avatar.mGender = gender;
  avatar.mHead = head;
  avatar.mFace = face;
  avatar.mWeapon = weapon;
  avatar.mLevel = 169;
  for (const auto& [slot, model] : kEquipment) {
    avatar.mEquipInfo[slot].mIndex = model;
    avatar.mEquipInfo[slot].mImprove = 40;
  }
  _PC->Set(avatar, 1, 0, false, 0, true);
}

void VHUICharCreateView::ZoomOutToBody() {
  _ZoomState = 0;
  VHUICharSelectMainCam::Instance->MoveToPos(*_CamPos);
}

void VHUICharCreateView::ZoomInToFace(int tribe, int gender) {
  _ZoomState = 1;
  if (_ZoomCamPos.empty()) return;
  const int last = static_cast<int>(_ZoomCamPos.size()) - 1;
  // The marks lie in pairs, so tribe 2 with gender 1 takes mark 2 * 2 + 1 = 5; the clamp turns an
  // index outside the list into the nearest one inside.
  VHUICharSelectMainCam::Instance->MoveToPos(*_ZoomCamPos[std::clamp(tribe * 2 + gender, 0, last)]);
}
