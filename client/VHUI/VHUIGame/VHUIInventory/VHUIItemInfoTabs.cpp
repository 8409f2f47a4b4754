/*
 * Shows what an item does in two views that share one set of sections: the sockets, or everything
 * else. Show() keeps the item, and the two buttons switch between the views by building them anew
 * from it. Each view first closes all sections; after that the Fill methods open those that have
 * content. The lines and sockets are fixed parts of the layout that are refilled for each item, so
 * leftovers must be cleared and surplus entries are dropped.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItemInfoTabs.h"

#include "client/VHDataTable/VHSkillDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHItemInfoTexts.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;

COMPONENT(VHUIInfoTabOneLine);
COMPONENT(VHUIInfoTabSocket);
COMPONENT(VHUIItemInfoTabs);

// ---- A line

void VHUIInfoTabOneLine::Fields(engine::FieldVisitor& f) {
  f(FIELD(Left));
  f(FIELD(Right));
}

void VHUIInfoTabOneLine::Set(std::string_view left, std::string_view right) {
  Left->Set(left);
  Right->Set(right);
  Owner().SetActive(true);
}

// ---- A socket

void VHUIInfoTabSocket::Fields(engine::FieldVisitor& f) {
  f(FIELD(Jewel));
  f(FIELD(Lock));
  f(FIELD(InfoText), 2);
}

void VHUIInfoTabSocket::SetEmpty(bool isLocked) {
  Jewel->Owner().SetActive(false);
  Lock->SetActive(isLocked);
  // The texts of the last jewel have to go, because SetOn() counts on blank lines and writes only
  // as many as there are abilities.
  for (const auto& text : InfoText) text->Set("");
}

void VHUIInfoTabSocket::SetOn(VHItemRow jewel) {
  SetEmpty(false);
  VHUIUtil::SetImageSprite(Jewel.Get(), jewel->mDataNumber2D);
  Jewel->Owner().SetActive(true);
  // The jewel is looked at by itself, so its record holds nothing but the index.
  const auto abilities = VHItemUtil::GetItemAbilityList({.mIndex = jewel->mIndex}, jewel);
  for (std::size_t i = 0; i < std::min(abilities.size(), InfoText.size()); ++i) {
    const auto& ability = abilities[i];
    const std::string name = VHStringTable::Get(ability.LabelID);
    // Special abilities are stored in hundredths of a per cent: 250 shows as +2.5%. The cast to
    // float keeps the decimals.
    InfoText[i]->Set(VHItemUtil::IsSpecialItemAbility(ability.Kind)
                         ? Format("{0} +{1}%", name, static_cast<float>(ability.Value) / 100)
                         : Format("{0} +{1}", name, ability.Value));
  }
}

// ---- The sections

void VHUIItemInfoTabs::Fields(engine::FieldVisitor& f) {
  // One section for each value of E_INFO_TAB, since Open() uses the value as the index.
  f(FIELD(_InfoTabObjs), 6);
  f(FIELD(_InfoTabButtons), 2);
  f(FIELD(_InfoTabSockets), 5);
  f(FIELD(_InfoTabAbilitys), 12);
  f(FIELD(_InfoTabSkills), 4);
  f(FIELD(_InfoTabEffect));
  f(FIELD(_InfoTabExplainTxt));
}

void VHUIItemInfoTabs::OnCreated() {
  _InfoTabButtons[0]->onClick = [this] { ShowSections(); };
  _InfoTabButtons[1]->onClick = [this] { ShowSocketView(); };
}

void VHUIItemInfoTabs::Show(const ITEM_FACTOR& item) {
  // Kept as a copy, because the buttons rebuild the views long after this call.
  _ItemFactor = item;
  ShowSections();
}

void VHUIItemInfoTabs::ShowSections() {
  for (const auto& section : _InfoTabObjs) section->SetActive(false);
  const VHItemRow row = _ItemFactor;
  // An unknown item leaves all sections closed.
  if (!row) return;
  if (_ItemFactor.mSocketCount > 0) Open(BUTTON);
  FillAbilities(row);
  FillSkills(row);
  FillEffect(row);
  FillDescription(row);
}

void VHUIItemInfoTabs::ShowSocketView() {
  for (const auto& section : _InfoTabObjs) section->SetActive(false);
  Open(BUTTON);
  Open(SOKET);
  FillSockets();
}

void VHUIItemInfoTabs::FillSockets() {
  for (int i = 0; i < static_cast<int>(_InfoTabSockets.size()); ++i) {
    const int jewel = ElementOr(_ItemFactor.mSocketInfo, i);
    // With two sockets, 0 and 1 are open and the others locked. A locked one gets row 0, so a
    // jewel recorded there is not shown.
    const bool isOpen = i < _ItemFactor.mSocketCount;
    const VHItemRow row = isOpen ? jewel : 0;
    if (row) {
      _InfoTabSockets[i]->SetOn(row);
      continue;
    }
    _InfoTabSockets[i]->SetEmpty(!isOpen);
    // An open socket whose jewel has no row looks empty, and the log tells it apart from one that
    // is truly empty.
    if (isOpen && jewel > 0)
      engine::LogError(Format("##### [mIndex:[{0}]]-보석 데이터가 잘못되었습니다.", jewel));
  }
}

void VHUIItemInfoTabs::FillAbilities(VHItemRow row) {
  // Hidden before the check of the sort, so that no line of the last item stays on.
  for (const auto& line : _InfoTabAbilitys) line->Owner().SetActive(false);
  if (!VHItemUtil::IsEquipItem(row.Sort()) && !VHItemUtil::IsJewelItem(row.Sort())) return;
  const auto abilities = VHItemUtil::GetItemAbilityList_DevideImprove(_ItemFactor, row);
  if (!abilities.empty()) Open(ABILITY);
  // Abilities beyond the lines of the layout are left out.
  for (std::size_t i = 0; i < std::min(abilities.size(), _InfoTabAbilitys.size()); ++i)
    _InfoTabAbilitys[i]->Set(VHStringTable::Get(abilities[i].LabelID),
                             VHItemInfoTexts::Ability(abilities[i]));
}

void VHUIItemInfoTabs::FillSkills(VHItemRow row) {
  for (const auto& line : _InfoTabSkills) line->Owner().SetActive(false);
  std::size_t lines = 0;
  // Opens the section with the first line; opening it again changes nothing. The four lines of the
  // layout hold the three single skills and the one for all skills.
  const auto add = [&](const std::string& name, int size) {
    Open(SKILL);
    if (lines < _InfoTabSkills.size()) _InfoTabSkills[lines++]->Set(name, Format("+{0}", size));
  };
  // The first number 0 ends the list, while a number without a skill row is only passed over. The
  // bound is tested first, so the array is not read past its third entry.
  for (int i = 0; i < 3 && row->mBonusSkillNumber[i] != 0; ++i) {
    const VH_SKILL_DATA* skill = nullptr;
    if (VHSkillDataTable::TRY_GET_SKILL_DATA(row->mBonusSkillNumber[i], skill))
      add(VHStringTable::Get(skill->mNameID), row->mBonusSkillSize[i]);
  }
  if (row->mBonusAllSkillSize != 0) add(VHStringTable::Get(90024_str), row->mBonusAllSkillSize);
}

void VHUIItemInfoTabs::FillEffect(VHItemRow row) {
  constexpr int kMana = 4;
  const int kind = row->mPotionType[0];
  // The first entry is the kind, the second the amount in per cent. Other kinds have no effect to
  // show, and the section stays closed.
  if (!IsOneOf(kind, 2, kMana, 5)) return;
  Open(EFFECT);
  _InfoTabEffect->Set(VHStringTable::Get(kind == kMana ? 100299_str : 100298_str),
                      Format("{0:n0}(%)", row->mPotionType[1]));
}

void VHUIItemInfoTabs::FillDescription(VHItemRow row) {
  const std::string text = VHItemInfoTexts::Description(row);
  if (text.empty()) return;
  Open(EXPLAIN);
  _InfoTabExplainTxt->Set(text);
}
