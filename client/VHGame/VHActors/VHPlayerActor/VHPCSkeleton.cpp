/*
 * Walks the object tree below the owner once and keeps a flat index by name, from which a bone is
 * then found without another walk.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPCSkeleton.h"

COMPONENT(VHPCSkeleton);

void VHPCSkeleton::Fields(engine::FieldVisitor& f) {
  f(FIELD(Bip01));
  f(FIELD(LeftHand));
  f(FIELD(RightHand));
  f(FIELD(Spine));
  f(FIELD(R_ForeArm));
  f(FIELD(Sword));
  f(FIELD(L_SSang));
  f(FIELD(R_SSang));
}

void VHPCSkeleton::CollectBones() {
  _BoneDic.clear();
  AddBones(Owner());
}

void VHPCSkeleton::AddBones(const engine::GameObject& parent) {
  for (engine::GameObject* bone : parent.Children()) {
    // Names are taken as unique: of two bones with one name, the one visited later replaces the
    // other.
    _BoneDic[bone->Name()] = bone;
    AddBones(*bone);
  }
}

engine::GameObject* VHPCSkeleton::FindBone(std::string_view name) const {
  const auto found = _BoneDic.find(name);
  return found == _BoneDic.end() ? nullptr : found->second.Get();
}
