/*
 * Draws an item's icon from its record and its table row. InitializeOrReset() does the whole
 * drawing and can be called again for another item, since it first clears what the last one left.
 * The setters for modes and counts change single parts afterwards, so they have to come after it,
 * or it may undo them.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"
#include "engine/base/Format.h"

using engine::Color;
using engine::Format;

COMPONENT(VHUIItem);

// An empty text hides the label's whole object, so the old text can stay in it unseen.
static void Show(engine::Text& label, std::string_view text) {
  label.Owner().SetActive(!text.empty());
  if (!text.empty()) label.Set(text);
}

void VHUIItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_ItemImg));
  f(FIELD(_ItemGradeBorderImg));
  f(FIELD(_ItemClickedBorderImg));
  f(FIELD(_EnhanceTxt));
  f(FIELD(_LvLimitTxt));
  f(FIELD(_ItemCountTxt));
  f(FIELD(_EquipLimitImg));
  f(FIELD(_LockImg));
  f(FIELD(_EquipOnOffLabel));
  f(FIELD(_DisposeImg));
}

void VHUIItem::InitializeOrReset(const ITEM_FACTOR& item) {
  const VH_ITEM_DATA* row = nullptr;
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(item.mIndex, row)) return;
  // ShowLevel() and ShowEquipLimit() read the row from here, so it is set before they run.
  _ItemData = row;
  VHUIUtil::SetImageSprite(_ItemImg.Get(), row->mDataNumber2D);
  _ItemGradeBorderImg->color = VHItemUtil::GetItemGradeBorderColor(row);
  SetClickedBorder(false);
  // Each branch below fills only some of these labels. Without this, a count from the last item
  // could stay beside an enhancement.
  for (const auto* label : {&_EnhanceTxt, &_LvLimitTxt, &_ItemCountTxt}) Show(**label, "");
  if (VHItemUtil::IsAbleToEnhanceItem(row->mSort)) {
    ShowEnhancement(item);
    ShowLevel();
  } else if (row->mSort == VHEnum::E_ITEM_SORT::MYSTIC) {
    // This sort has no level text; its label carries the progress in per cent instead.
    Show(*_LvLimitTxt, Format("{0:0.##}%", VHPetUtil::GetPetExpPer(item.mIndex, item.mExperience)));
  } else {
    Show(*_ItemCountTxt, Format("{0:n0}", item.mDuplication));
  }
  _LockImg->SetActive(VHItemUtil::IsBindItem(row));
  SetDisposeImg(false);
  ShowEquipLimit();
}

void VHUIItem::ShowEnhancement(const ITEM_FACTOR& item) {
  // An improvement of 7 with a melt of 2 gives "+7(2)", a melt alone "(2)". With neither the text
  // is empty and the label stays hidden.
  const std::string steps = item.mImprove ? Format("+{0}", item.mImprove) : "";
  Show(*_EnhanceTxt, item.mMelt ? steps + Format("({0})", item.mMelt) : steps);
}

void VHUIItem::ShowLevel() {
  // At level 0 the label stays as hidden as InitializeOrReset() left it.
  if (const int level = _ItemData->mLevel; level > 0)
    Show(*_LvLimitTxt, VHPCUtil::GetLevelText(level));
}

void VHUIItem::ShowEquipLimit() {
  const bool tribe = VHItemUtil::IsAbleToEquipBy_Tribe(_ItemData),
             level = VHItemUtil::IsAbleToEquipBy_Level(_ItemData);
  _EquipLimitImg->SetActive(!tribe || !level);
  // The tribe comes first: if both it and the level forbid the item, the colour is that of the
  // tribe.
  _LvLimitTxt->color = Color::Rgb(!tribe ? 0xFF5952 : !level ? 0x52AEFF : 0x83FF52);
}

// The division drops the rest: 12,500 becomes 1 with the larger unit, 9,999 becomes 9 with the
// smaller. Only the text changes, so a label that InitializeOrReset() has hidden stays hidden.
void VHUIItem::SetQuickSlotItemCount(int count) {
  constexpr int kTenThousand = 900002_str, kThousand = 900001_str;
  if (count >= 10'000)
    _ItemCountTxt->Set(Format("{0:n0}{1}", count / 10'000, VHStringTable::Get(kTenThousand)));
  else if (count > 1000)
    _ItemCountTxt->Set(Format("{0:n0}{1}", count / 1000, VHStringTable::Get(kThousand)));
  else
    _ItemCountTxt->Set(Format("{0:n0}", count));
}

void VHUIItem::SetForgeMode() {
  _ItemCountTxt->Owner().SetActive(false);
  _LockImg->SetActive(false);
  _EquipOnOffLabel->SetActive(false);
}
