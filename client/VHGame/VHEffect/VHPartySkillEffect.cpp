/*
 * Runs a group of child effects as one: they start and stop together, and the whole lasts as long
 * as the longest of them. ResetEffect only moves the children after the first to the places of the
 * party members; it starts none of them.
 */
#include "client/VHGame/VHEffect/VHPartySkillEffect.h"

#include <algorithm>

#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActor.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"

COMPONENT(VHPartySkillEffect);

static constexpr int kPlaces = 4;
static constexpr engine::Vec3 kNowhere{-9999, -9999, -9999};

void VHPartySkillEffect::Fields(engine::FieldVisitor& f) {
  VHEffect::Fields(f);
  f(FIELD(ChildFx), 0);
}

void VHPartySkillEffect::Init() {
  VHEffect::Init();
  Duration = 0;
  for (const auto& child : ChildFx) {
    if (!child) continue;
    child->Init();
    Duration = std::max(Duration, child->Duration);
  }
}

void VHPartySkillEffect::Play() {
  VHEffect::Play();
  for (const auto& child : ChildFx)
    if (child) child->Play();
}

void VHPartySkillEffect::Stop() {
  for (const auto& child : ChildFx)
    if (child) child->Stop();
  Kill();
}

void VHPartySkillEffect::ResetEffect(VHPlayerActor& owner) {
  const G_ACTION_INFO& action = owner.AvatarInfo.mG_ACTION_INFO;
  const VH_SKILL_DATA* skill = nullptr;
  if (action.mSkillIndex <= 0 || !VHSkillDataTable::TRY_GET_SKILL_DATA(action.mSkillIndex, skill))
    return;
  // Child 0 keeps its place. A list of three children fills places 1 and 2 only.
  for (int place = 1; place <= kPlaces && place < std::ssize(ChildFx); ++place) {
    if (!ChildFx[place]) continue;
    engine::Vec3 pos;
    // Without a location the child still plays with the rest, but far out of sight.
    if (!VHSkillUtil::TRY_GET_PARTY_SKILL_MEMBER_LOCATION(skill, place, action, pos))
      pos = kNowhere;
    ChildFx[place]->Owner().SetWorldPosition(pos);
  }
}
