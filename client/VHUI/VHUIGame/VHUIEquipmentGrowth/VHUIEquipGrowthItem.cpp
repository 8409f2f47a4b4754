/*
 * Draws the places of the forge: an item with its label and button, a material with its count, and
 * the growing object with rows of values. The setters of the object first clear it, which hides
 * its rows, and then fill as many as there are both values and rows for; a row shows itself when
 * it is set. No item is remembered here, so a tab has to draw again after a change.
 */
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthItem.h"

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VH_ITEM_DATA_EXTENSIONS.h"
#include "engine/base/Format.h"

COMPONENT(VHUIEquipGrowthItem);
COMPONENT(VHUIEquipGrowthMaterialItem);
COMPONENT(VHUIEquipGrowthObjItem);
COMPONENT(VHUIEquipGrowthStatTextSet);

using engine::Format;

// ---- Items

void VHUIEquipGrowthItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemButton));
  f(FIELD(_Item));
  f(FIELD(_ItemLabel));
}

void VHUIEquipGrowthItem::ResetItem(std::string_view label) {
  _Item->Owner().SetActive(false);
  _ItemLabel->Set(label);
  // With nothing there to take off, the button goes dead until SetItem wakes it.
  _ItemButton->SetInteractable(false);
}

void VHUIEquipGrowthItem::SetItem(const ITEM_FACTOR& item, std::string_view label) {
  _Item->InitializeOrReset(item);
  _Item->SetForgeMode();
  _Item->Owner().SetActive(true);
  _ItemLabel->Set(label);
  _ItemButton->SetInteractable(true);
}

void VHUIEquipGrowthMaterialItem::Fields(engine::FieldVisitor& f) {
  VHUIEquipGrowthItem::Fields(f);
  f(FIELD(_LimitImage), engine::optional);
}

void VHUIEquipGrowthMaterialItem::SetMaterial(const ITEM_FACTOR& item) {
  SetItem(item, VHItemUtil::GetCountedName(item, item.mDuplication));
}

void VHUIEquipGrowthMaterialItem::SetLimit(bool isOn) {
  if (_LimitImage) _LimitImage->SetActive(isOn);
}

// ---- Lines

void VHUIEquipGrowthStatTextSet::Fields(engine::FieldVisitor& f) {
  f(FIELD(_StatTitle), engine::optional);
  f(FIELD(_Stat));
}

void VHUIEquipGrowthStatTextSet::Set(int titleid, std::string_view value) {
  if (_StatTitle) _StatTitle->Set(VHStringTable::Get(titleid));
  _Stat->Set(value);
  Owner().SetActive(true);
}

void VHUIEquipGrowthStatTextSet::SetStatLabel(const VHItemAbility& ability) {
  using enum VHEnum::E_ITEM_ABITITY;
  // The two critical abilities count in tenths of a percent: a value of 125 with a bonus of 30
  // reads 12.5% (+3.0%), while another kind with the same numbers reads 125 (+30).
  const bool isPercent = ability.Kind == E11_CRITICAL || ability.Kind == E12_CRITICAL_DEFENCE;
  const float bonus = ability.Bonus();
  std::string text =
      isPercent ? Format("{0:0.0}%", ability.Value * 0.1f) : Format("{0:N0}", ability.Value);
  // A bonus below 1 is left out; for the percentages that is less than 0.1%.
  if (bonus >= 1)
    text += isPercent ? Format(" (+{0:0.0}%)", bonus * 0.1f) : Format(" (+{0:N0})", bonus);
  Set(ability.LabelID, text);
}

// ---- The object

void VHUIEquipGrowthObjItem::Fields(engine::FieldVisitor& f) {
  VHUIEquipGrowthItem::Fields(f);
  f(FIELD(_CurrStat), 6);
  f(FIELD(_NextStat), engine::optional);
  f(FIELD(_SkillLabels), engine::optional);
  f(FIELD(_MaxLvLabel), engine::optional);
}

void VHUIEquipGrowthObjItem::Clear() {
  ResetItem();
  // Hides the rows instead of blanking them, so those that a shorter list doesn't reach stay out
  // of sight.
  for (const auto* rows : {&_CurrStat, &_NextStat, &_SkillLabels})
    for (const auto& row : *rows) row->Owner().SetActive(false);
  if (_MaxLvLabel) _MaxLvLabel->SetActive(false);
}

void VHUIEquipGrowthObjItem::Fill(Rows rows, const std::vector<VHItemAbility>& abilities) {
  // The shorter of the two sets the end: with six rows and four abilities the last two rows stay
  // hidden, and abilities beyond the rows are dropped.
  for (std::size_t i = 0; i < std::min(rows.size(), abilities.size()); ++i)
    rows[i]->SetStatLabel(abilities[i]);
}

void VHUIEquipGrowthObjItem::FillSteps(Rows rows, int titleid, int step, const ITEM_FACTOR& item) {
  // The rows for the next step are optional, and subspan(1) of an empty span would be undefined.
  if (rows.empty()) return;
  rows[0]->Set(titleid, Format("{0:N0}", step));
  // The step itself takes the first row, so six rows leave room for five abilities.
  Fill(rows.subspan(1), VHItemUtil::GetItemImproveAbilityList(item, item));
}

void VHUIEquipGrowthObjItem::SetItemAll(const ITEM_FACTOR& item, int titleid, int step,
                                        const ITEM_FACTOR* next) {
  Clear();
  SetItem(item, VH_ITEM_DATA_EXTENSIONS::GetReinforcedName(item));
  FillSteps(_CurrStat, titleid, step, item);
  if (next) FillSteps(_NextStat, titleid, step + 1, *next);
  // No next item means that growth is complete, so the label stands in for the second set of rows.
  if (_MaxLvLabel) _MaxLvLabel->SetActive(!next);
}

void VHUIEquipGrowthObjItem::SetItemUpDownWard(const ITEM_FACTOR& item) {
  // Clears the rows, so it has to come before Fill.
  SetItemWithJewel(item);
  Fill(_CurrStat, VHItemUtil::GetItemAbilityList(item, item));
}

void VHUIEquipGrowthObjItem::SetItemWakeUp(const ITEM_FACTOR& item) {
  SetItemUpDownWard(item);
  const VHItemRow row = item;
  for (std::size_t i = 0; row && i < std::size(row->mBonusSkillNumber); ++i) {
    const int skill = row->mBonusSkillNumber[i], size = row->mBonusSkillSize[i];
    const VH_SKILL_DATA* data = nullptr;
    // The first skill number 0 ends the list, and so does running out of labels. A skill of size 0
    // or without a data row is merely skipped, and its label stays hidden.
    if (skill == 0 || i >= _SkillLabels.size()) return;
    if (size != 0 && VHSkillDataTable::TRY_GET_SKILL_DATA(skill, data))
      _SkillLabels[i]->SetSkillLabel(data->mNameID, size);
  }
}

void VHUIEquipGrowthObjItem::SetItemWithJewel(const ITEM_FACTOR& item) {
  Clear();
  SetItem(item, VH_ITEM_DATA_EXTENSIONS::GetReinforcedName(item));
}
