/*
 * Runs one skill button, from the avatar's hotkey list to the cast. ResetInfo picks the list entry
 * for the weapon in hand and this button's place, and the tap hands the skill found there to
 * OnTap. StartCoolTime blocks the button, and UpdateEx must run in each frame to free it again.
 * Init has to come before ResetInfo, which uses the button's index.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUISkillPanel/VHUISkillBtn.h"

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUISkillBtn);

static constexpr float kCoolTime = 0.7f, kLockTime = 0.3f;
static constexpr int kBtnsOfWeapon = 5;

void VHUISkillBtn::Fields(engine::FieldVisitor& f) {
  f(FIELD(SkillIcon));
  f(FIELD(CoolImg));
}

void VHUISkillBtn::OnCreated() {
  auto& press = VHUIKeyPress(Owner());
  press.on_tap = [this] { OnSelfClick(); };
  press.on_long_press = [this] {
    if (_InfoIndex >= 0 && OnLongPress) OnLongPress(_InfoIndex);
  };
}

void VHUISkillBtn::ResetInfo() {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  // Bare hands have no list.
  _InfoIndex = IsBetween(me.mWeapon, 1, 3) ? (me.mWeapon - 1) * kBtnsOfWeapon + _BtnIndex : -1;
  const int skill = ElementOr(me.mSkillHotkeyInfo, _InfoIndex);
  const VH_SKILL_DATA* row = nullptr;
  // An empty entry and a skill without a table row both end as 0, which hides the icon and makes
  // taps do nothing.
  SkillIndex = skill > 0 && VHSkillDataTable::TRY_GET_SKILL_DATA(skill, row) ? skill : 0;
  if (SkillIndex) VHUIUtil::SetImageSprite(SkillIcon.Get(), row->mDataNumber2D);
  SkillIcon->Owner().SetActive(SkillIndex != 0);
  CoolImg->Owner().SetActive(false);
  _CoolTime.Clear();
  ShowUsable();
}

void VHUISkillBtn::StartCoolTime(int castSkill) {
  if (!SkillIndex) return;
  const bool own = castSkill == SkillIndex;
  // The cast skill's own button waits 0.7 seconds under the cooling image. The others wait 0.3
  // seconds and get no image.
  _CoolTime.Start(own ? kCoolTime : kLockTime, own ? CoolImg.Get() : nullptr);
  ShowUsable();
}

void VHUISkillBtn::UpdateEx() {
  if (!_CoolTime.IsRunning()) return;
  _CoolTime.Update();
  // Only the frame in which the time runs out gets here, so the button is enabled once and not in
  // each frame.
  if (!_CoolTime.IsRunning()) ShowUsable();
}

void VHUISkillBtn::ShowUsable() {
  if (auto* button = Owner().GetComponent<VHUIButton>())
    button->SetInteractable(!_CoolTime.IsRunning());
}

void VHUISkillBtn::OnSelfClick() {
  // The tap arrives through the key press and not through the button's onClick, so the waiting
  // time is checked here as well.
  if (SkillIndex && !_CoolTime.IsRunning() && VHUICanUseKeys() && OnTap) OnTap(SkillIndex);
}
