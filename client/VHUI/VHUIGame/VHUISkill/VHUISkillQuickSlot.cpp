/*
 * Lets the player pick a skill button for a waiting skill. SetRegistationSkill fills in the icons,
 * remembers the skill and shows the picker; a tap on a slot sends the request, and closing forgets
 * the skill. The icons are read from the avatar's hotkeys, which a tap here doesn't change itself.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillQuickSlot.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUISkillQuickSlot);
COMPONENT(VHUISkillQuickSlotController);

// Both the number of buttons and the length of one weapon's stretch in mSkillHotkeyInfo.
constexpr int kSlots = 5;

void VHUISkillQuickSlot::Fields(engine::FieldVisitor& f) {
  f(FIELD(_QuickSlotButton));
  f(FIELD(_QuickSlotSkillIcon));
}

void VHUISkillQuickSlot::SetSkillIcon(int skillindex) {
  const VH_SKILL_DATA* row = nullptr;
  const bool isThere = VHSkillDataTable::TRY_GET_SKILL_DATA(skillindex, row);
  if (isThere) VHUIUtil::SetImageSprite(_QuickSlotSkillIcon.Get(), row->mDataNumber2D);
  _QuickSlotSkillIcon->SetEnabled(isThere);
}

void VHUISkillQuickSlotController::Fields(engine::FieldVisitor& f) {
  f(FIELD(_QuickSlots), kSlots);
  f(FIELD(_CloseBtn));
}

void VHUISkillQuickSlotController::OnCreated() {
  _CloseBtn->onClick = [this] { OnClickClose(); };
  // The index is captured by value, so each button keeps its own slot number after the loop.
  for (int i = 0; i < std::ssize(_QuickSlots); ++i)
    _QuickSlots[i]->_QuickSlotButton->onClick = [this, i] { OnClickSelectSkillQuickSlot(i); };
}

void VHUISkillQuickSlotController::SetQuickSlotSkills() {
  const G_AVATAR_INFO& me = VH_GLOBAL_DATA::CUR_AVATAR();
  // The hotkeys of the weapons lie one after another: weapon 2 starts at 5, weapon 3 at 10, and
  // any other value uses 0 to 4.
  const int first = IsOneOf(me.mWeapon, 2, 3) ? (me.mWeapon - 1) * kSlots : 0;
  for (int i = 0; i < std::ssize(_QuickSlots); ++i) {
    // A place behind the fifth would read the next weapon's keys, so it counts as 0.
    const int skill = i < kSlots ? me.mSkillHotkeyInfo[first + i] : 0;
    if (VHSkillUtil::IsRegisterableSkillInSkillBtn(skill)) _QuickSlots[i]->SetSkillIcon(skill);
  }
}

void VHUISkillQuickSlotController::SetRegistationSkill(int skillIndex) {
  SetQuickSlotSkills();
  CurrReadyRegistrationSkillIndex = skillIndex;
  Owner().SetActive(true);
}

void VHUISkillQuickSlotController::OnClickClose() {
  CurrReadyRegistrationSkillIndex = -1;
  Owner().SetActive(false);
}

void VHUISkillQuickSlotController::OnClickSelectSkillQuickSlot(int slot) {
  constexpr int kOnlyOnce = 82;
  const int skill = CurrReadyRegistrationSkillIndex;
  // After OnClickClose the index is -1, and then a tap does nothing.
  if (skill <= 0) return;
  // This skill is refused while it already lies on a key; others may be placed again.
  if (skill == kOnlyOnce && VHSkillUtil::IsContainHotkeySkillInfo(skill))
    return TheRulesScene.ShowErrorMsg(VHStringTable::Get(100339_str));
  // Slots count from 0 here and from 1 in the request. The picker stays open if the call returns
  // false.
  if (VH_NETWORK_OBJECT::Instance().T_SET_SKILL_HOTKEY(slot + 1, skill)) OnClickClose();
}
