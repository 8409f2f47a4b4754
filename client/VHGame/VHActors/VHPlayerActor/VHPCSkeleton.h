#pragma once

#include <map>
#include <string>
#include <string_view>

#include "engine/scene/GameObject.h"

// The bones of a character, to which its parts and effects are tied by name.
class VHPCSkeleton : public engine::Component {
 public:
  using Bone = engine::Ref<engine::GameObject>;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override { CollectBones(); }
  void CollectBones();
  engine::GameObject* FindBone(std::string_view name) const;  // null: there is none

  Bone Bip01, LeftHand, RightHand, Spine, R_ForeArm, Sword, L_SSang, R_SSang;

 private:
  void AddBones(const engine::GameObject& parent);
  std::map<std::string, Bone, std::less<>> _BoneDic;
};
