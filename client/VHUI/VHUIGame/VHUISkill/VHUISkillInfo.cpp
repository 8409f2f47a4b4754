/*
 * Fills the detail panel with a skill's texts, level and abilities, as they are now and at the
 * next level. SetSkillInfoData clears the old values, looks the skill up and hands its own level
 * and the added levels to SetSkillLvValue and SetSkillAblity. For a skill not yet learned the
 * level row stays empty, while the ability rows show what the first level would give.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillInfo.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUISkill/VHSkillRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUISkillInfoStatSet);
COMPONENT(VHUISkillInfo);

void VHUISkillInfoStatSet::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Title), engine::optional);
  f(FIELD(_PrevStat));
  f(FIELD(_NextStat));
}

void VHUISkillInfoStatSet::SetStat(std::string_view title, std::string_view now,
                                   std::string_view next) {
  // A set may be laid out without a title, as Fields allows, so only this label is checked.
  if (_Title) _Title->Set(title);
  _PrevStat->Set(now);
  _NextStat->Set(next);
}

void VHUISkillInfo::Fields(engine::FieldVisitor& f) {
  f(FIELD(_SkillIcon));
  f(FIELD(_SkillNameLabel));
  f(FIELD(_SkillScriptLabel));
  f(FIELD(_SkillGradeTextSet));
  f(FIELD(_SKillOptionStat));
  f(FIELD(_SkillNotLearnLabel));
  f(FIELD(_SkillMaxLabel));
}

void VHUISkillInfo::SetSkillInfoData(int skillIndex) {
  _SkillGradeTextSet->SetStat("", "", "");
  // All rows are cleared first, since a skill with fewer abilities than the last one writes only
  // some of them.
  for (const auto& row : _SKillOptionStat) row->SetStat("", "", "");
  const VH_SKILL_DATA* skill = nullptr;
  // An unknown index ends here with the values cleared, and doesn't make a hidden panel appear.
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(skillIndex, skill)) return;
  VHUIUtil::SetImageSprite(_SkillIcon.Get(), skill->mDataNumber2D);
  _SkillNameLabel->Set(VHStringTable::Get(skill->mNameID));
  _SkillScriptLabel->Set(VHStringTable::Get(skill->mDescribe));
  // A level below 0 is treated as not learned.
  const int level = std::max(VHSkillUtil::GetCurrSkillLv(skillIndex), 0);
  const int added = VHSkillUtil::GetSpecialSkillLevel(skillIndex);
  if (level > 0) SetSkillLvValue(*skill, level, added);
  SetSkillAblity(*skill, level, added);
  _SkillNotLearnLabel->SetActive(level == 0);
  _SkillMaxLabel->SetActive(level >= skill->mMaxUpgradePoint);
  // Shown last, when the contents are complete; the skill dialog hides the panel each time it
  // opens.
  Owner().SetActive(true);
}

void VHUISkillInfo::SetSkillLvValue(const VH_SKILL_DATA& skill, int level, int added) {
  const auto text = [added](int shown) {
    // At level 3 with 2 added, the row reads 3 (+2) now and 4 (+2) next. The shorter pattern has
    // no place for the added levels and leaves them out.
    return engine::Format(added > 0 ? "{0} {1:n0} (+{2})" : "{0} {1:n0}",
                          VHStringTable::Get(11423_str), shown, added);
  };
  _SkillGradeTextSet->SetStat("", text(level),
                              level < skill.mMaxUpgradePoint ? text(level + 1) : "");
}

void VHUISkillInfo::SetSkillAblity(const VH_SKILL_DATA& skill, int level, int added) {
  std::vector<VHSkillAbility> now, next;
  VHSkillUtil::GET_SKILL_ABLILITY_LIST(&skill, level, added, now);
  const bool isLearned = level > 0, isHighest = level >= skill.mMaxUpgradePoint;
  // At the highest level this asks for that level again rather than one beyond it; the result
  // isn't shown then.
  VHSkillUtil::GET_SKILL_ABLILITY_LIST(&skill, isHighest ? skill.mMaxUpgradePoint : level + 1,
                                       added, next);
  // The list chosen here gives the labels and the number of rows: the present abilities, or those
  // of level 1 if the skill isn't learned.
  const auto& shown = isLearned ? now : next;
  // Stops at the shorter of the two, so abilities without a row are left out and spare rows stay
  // cleared. The next list may be shorter than the present one, hence its own size check; an
  // unlearned skill passes 0 added levels, so no gain is written.
  for (std::size_t i = 0; i < std::min(shown.size(), _SKillOptionStat.size()); ++i)
    _SKillOptionStat[i]->SetStat(VHStringTable::Get(shown[i].LabelID),
                                 isLearned ? VHSkillRules::AbilityText(now[i], added) : "",
                                 isHighest || i >= next.size()
                                     ? ""
                                     : VHSkillRules::AbilityText(next[i], isLearned ? added : 0));
}
