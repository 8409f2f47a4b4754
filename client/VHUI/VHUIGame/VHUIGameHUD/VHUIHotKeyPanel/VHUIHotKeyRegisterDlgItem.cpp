/*
 * Shows single choices of the register dialog and passes on the one that is tapped. SetItemInfo
 * stores the choice and the slot along with what it draws; OnSelfClick later picks the receiver by
 * the range of that slot. Nothing is marked as chosen here, and the dialog isn't closed.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyRegisterDlgItem.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHItemRow.h"
#include "client/VHUtils/VHContentUtils/VHSkillUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

COMPONENT(VHUIHotKeyRegisterDlgItem);
COMPONENT(VHUIHotKeyRegisterDlgCellView);

void VHUIHotKeyRegisterDlgItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemBtn));
  f(FIELD(_TitleLbl));
  f(FIELD(_DescLbl));
  f(FIELD(_ItemIcon));
  f(FIELD(_ClearIcon));
  f(FIELD(_ItemIconBG));
}

void VHUIHotKeyRegisterDlgItem::OnCreated() {
  _ItemBtn->onClick = [this] { OnSelfClick(); };
}

// ---- What it shows

static std::string DescriptionOf(const VH_SKILL_DATA& skill) {
  constexpr int kPlainAttack = 12772_str;
  if (skill.mIndex == VHHotKeyChoice::DEFAULT_ATTACK_INDEX) return VHStringTable::Get(kPlainAttack);
  static std::vector<VHSkillAbility> rows;
  // With added levels the text shows NextValue instead of Value.
  const int added = VHSkillUtil::GetSpecialSkillLevel(skill.mIndex);
  VHSkillUtil::GET_SKILL_ABLILITY_LIST(&skill, VHSkillUtil::GetCurrSkillLv(skill.mIndex), added,
                                       rows);
  std::string text;
  for (const VHSkillAbility& row : rows)
    text += (text.empty() ? "" : "\n") + VHStringTable::Get(row.LabelID) + " " +
            VHSkillUtil::GetSkillEndWord(row.Kind, added > 0 ? row.NextValue : row.Value);
  // A skill without abilities falls back on its own description.
  return text.empty() ? VHStringTable::Get(skill.mDescribe) : text;
}

void VHUIHotKeyRegisterDlgItem::SetItemInfo(VHHotKeyChoice choice, int slotIndex) {
  constexpr int kClearTitle = 12732_str, kClearNote = 12771_str;
  _Choice = choice;
  _SlotIndex = slotIndex;
  const bool clears = choice.Index == VHHotKeyChoice::CLEAR_INDEX;
  // Index 0, as in a default choice, hides the cell. So does a number without a table row, as
  // ShowSkill and ShowItem then return false.
  bool isThere = choice.Index > 0;
  if (clears) {
    _TitleLbl->Set(VHStringTable::Get(kClearTitle));
    _DescLbl->Set(VHStringTable::Get(kClearNote));
  } else if (isThere) {
    isThere = choice.IsSkill ? ShowSkill() : ShowItem();
  }
  _ItemIcon->Owner().SetActive(!clears);
  _ClearIcon->Owner().SetActive(clears);
  _ItemIconBG->Owner().SetActive(clears || !choice.IsSkill);
  Owner().SetActive(isThere);
}

bool VHUIHotKeyRegisterDlgItem::ShowSkill() {
  const VH_SKILL_DATA* row = nullptr;
  if (!VHSkillDataTable::TRY_GET_SKILL_DATA(_Choice.Index, row)) return false;
  _TitleLbl->Set(VHStringTable::Get(row->mNameID));
  _DescLbl->Set(DescriptionOf(*row));
  VHUIUtil::SetImageSprite(_ItemIcon.Get(), row->mDataNumber2D);
  return true;
}

bool VHUIHotKeyRegisterDlgItem::ShowItem() {
  const VHItemRow row = _Choice.Index;
  if (!row) return false;
  _TitleLbl->Set(VHStringTable::Get(row->mNameID));
  _DescLbl->Set(VHStringTable::Get(row->mDescribe));
  VHUIUtil::SetImageSprite(_ItemIcon.Get(), row->mDataNumber2D);
  return true;
}

// ---- The choice

void VHUIHotKeyRegisterDlgItem::OnSelfClick() {
  constexpr int kFirstSkillSlot = 100, kSkillSlots = 15, kQuickSlots = 14, kFirstListSlot = 1000,
                kBtnsOfWeapon = 5;
  // The same numbers come back as the sort in the avatar's hotkey list, so they must agree with
  // VHUIHotKey::E_SORT.
  enum { CLEAR = 0, SKILL = 1, ITEM = 2 };
  if (_SlotIndex < 0 || _Choice.Index <= 0) return;
  const bool clears = _Choice.Index == VHHotKeyChoice::CLEAR_INDEX;
  VH_NETWORK_OBJECT& net = VH_NETWORK_OBJECT::Instance();
  // Slots from 1000 are answered inside the client, and there the clearing choice goes out as 999,
  // not as 0. 100 to 114 are skill buttons in groups of five: slot 107 is button 7, and 7 % 5 + 1
  // = 3, the same number as for 102 and 112. 0 to 13 are quick slots, where a new choice starts
  // with automatic use off. For other slots nothing is sent.
  if (_SlotIndex >= kFirstListSlot)
    VHMessenger<int>::Broadcast(VHMsgID::UI_AUTO_HUNTING_REGISTER_SKILL, _Choice.Index);
  else if (const int button = _SlotIndex - kFirstSkillSlot; IsBetween(button, 0, kSkillSlots - 1))
    net.T_SET_SKILL_HOTKEY(button % kBtnsOfWeapon + 1, clears ? 0 : _Choice.Index);
  else if (_SlotIndex < kQuickSlots)
    net.T_SET_ITEM_HOTKEY(_SlotIndex,
                          clears            ? CLEAR
                          : _Choice.IsSkill ? SKILL
                                            : ITEM,
                          clears ? 0 : _Choice.Index, 0);
}

// ---- A row

void VHUIHotKeyRegisterDlgCellView::Fields(engine::FieldVisitor& f) {
  f(FIELD(_RegisterItem), 2);
}

void VHUIHotKeyRegisterDlgCellView::SetItem(std::span<const VHHotKeyChoice> list, int first,
                                            int slotIndex) {
  // The last row may be half full: with 5 choices it starts at 4 and also asks for element 5, past
  // the end, so a plain index won't do.
  for (int i = 0; i < std::ssize(_RegisterItem); ++i)
    _RegisterItem[i]->SetItemInfo(ElementOr(list, first + i), slotIndex);
}
