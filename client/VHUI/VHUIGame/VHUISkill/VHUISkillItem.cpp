/*
 * Fills one entry of the skill list and handles its buttons. SetSkillData looks up the skill's row
 * and the avatar's level in it, and everything else follows from these two: texts, icon, selection
 * mark, and which buttons are offered. The index it stores is what the click handlers work on
 * later, so they look the row up again instead of keeping a pointer. Choosing and placing a skill
 * go out as broadcasts; learning and raising go to the server.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillItem.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHSkillRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUISkillItem);
COMPONENT(VHUISkilICellView);

void VHUISkillItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ThisItemButton));
  f(FIELD(_SkillNameLabel));
  f(FIELD(_SkillLevelLabel));
  f(FIELD(_SkilIconImage));
  f(FIELD(_SelectBoarder));
  f(FIELD(_SelectBG));
  f(FIELD(_LearnButton));
  f(FIELD(_SkillUpGradeButton));
  f(FIELD(_RegistrationBtn));
}

void VHUISkillItem::OnCreated() {
  _ThisItemButton->onClick = [this] { OnClickSelectSkillItem(); };
  // Learning and raising share one handler, because the check and the price both come from
  // VHSkillRules for the skill's row.
  _LearnButton->RegisterButtonEvent([this] { OnClickUpLearnAndUpGradeSelectSkill(); });
  _SkillUpGradeButton->RegisterButtonEvent([this] { OnClickUpLearnAndUpGradeSelectSkill(); });
  _RegistrationBtn->RegisterButtonEvent([this] { OnClickRegistrationSelectedSkillItem(); });
}

void VHUISkillItem::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::UI_CLICK_SKILL_ITEM,
                                     {this, &VHUISkillItem::SetActiveSelectEffect});
}

// ---- What it shows

void VHUISkillItem::SetSkillData(int skillindex, int selected) {
  // The finger on the button meant another skill.
  if (skillindex != _CurrSkillIndex) _SkillUpGradeButton->Release();
  // Stored before the lookup, since SetEnrollBtn, SetActiveSelectEffect and the click handlers
  // read the member, not the parameter.
  _CurrSkillIndex = skillindex;
  const VH_SKILL_DATA* row = nullptr;
  const bool isThere = VHSkillDataTable::TRY_GET_SKILL_DATA(skillindex, row);
  Owner().SetActive(isThere);
  if (!isThere) return;
  const int level = VHSkillUtil::GetCurrSkillLv(skillindex);
  _SkillNameLabel->Set(VHStringTable::Get(row->mNameID));
  VHUIUtil::SetImageSprite(_SkilIconImage.Get(), row->mDataNumber2D);
  _SkillLevelLabel->Set(VHSkillRules::LevelText(*row, level));
  SetEnrollBtn(level);
  SetActiveSelectEffect(selected);
  CheckLearnButton(*row, level);
}

// Frame and background exclude each other. Each entry compares the number with its own skill, so
// one broadcast both marks the new choice and unmarks the old one.
void VHUISkillItem::SetActiveSelectEffect(int itemNumber) {
  _SelectBoarder->SetActive(itemNumber == _CurrSkillIndex);
  _SelectBG->SetEnabled(itemNumber != _CurrSkillIndex);
}

// A skill at level 0, or one that can't lie on a skill button, gets no registration button. One
// that already lies on a key gets the other label and the blocker.
void VHUISkillItem::SetEnrollBtn(int level) {
  if (level == 0 || !VHSkillUtil::IsRegisterableSkillInSkillBtn(_CurrSkillIndex))
    return _RegistrationBtn->ActiveButton(false);
  const bool isOnKey = VHSkillUtil::IsContainHotkeySkillInfo(_CurrSkillIndex);
  _RegistrationBtn->SetButtonLabel(VHStringTable::Get(isOnKey ? 11900_str : 11904_str));
  _RegistrationBtn->SetActivaeBlocker(isOnKey);
}

// A level above 0 offers the upgrade button, level 0 the learn button; the other one is switched
// off.
void VHUISkillItem::CheckLearnButton(const VH_SKILL_DATA& skill, int level) {
  const int points = VH_GLOBAL_DATA::CUR_AVATAR().mSkillPoint;
  if (level > 0) {
    _LearnButton->ActiveButton(false);
    _SkillUpGradeButton->SetButtonLabel("+");
    // Blocked at the highest level, such as 5 of 5, or without a point to spend.
    _SkillUpGradeButton->SetActivaeBlocker(level >= skill.mMaxUpgradePoint || points <= 0);
  } else {
    _SkillUpGradeButton->ActiveButton(false);
    _LearnButton->SetButtonLabel(engine::Format("{0}", skill.mLearnSkillPoint));
    // At least one point is needed even if the row asks for 0: with cost 0 and no points, 0 < 1
    // blocks the button. With cost 3, two points block it and three don't.
    _LearnButton->SetActivaeBlocker(points < std::max(skill.mLearnSkillPoint, 1));
  }
}

// ---- What it does

void VHUISkillItem::OnClickSelectSkillItem() {
  // The entry's own mark doesn't move here; it changes when UI_CLICK_SKILL_ITEM arrives.
  VHMessenger<int>::Broadcast(VHMsgID::UI_REFRESH_SKILL_INFO, _CurrSkillIndex);
}

void VHUISkillItem::OnClickUpLearnAndUpGradeSelectSkill() {
  const VH_SKILL_DATA* row = nullptr;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(_CurrSkillIndex, row)) return;
  // Asked again at the click, whatever the buttons show. A reason other than 0 is the id of the
  // text to show, and nothing is sent.
  if (const int reason = VHSkillRules::ReasonNot(*row))
    return TheRulesScene.ShowErrorMsg(VHStringTable::Get(reason));
  OnClickSelectSkillItem();
  VH_NETWORK_OBJECT::Instance().T_USE_SKILL_POINT(VHSkillRules::PriceOf(*row), _CurrSkillIndex);
}

void VHUISkillItem::OnClickRegistrationSelectedSkillItem() {
  if (VHSkillUtil::IsRegisterableSkillInSkillBtn(_CurrSkillIndex))
    VHMessenger<int>::Broadcast(VHMsgID::UI_SET_REGISTRAT_SKILL, _CurrSkillIndex);
  else
    TheRulesScene.ShowErrorMsg(VHStringTable::Get(100338_str));
}
