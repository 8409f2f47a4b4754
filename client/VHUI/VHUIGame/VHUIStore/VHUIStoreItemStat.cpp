/*
 * Fills three lines with an item's effects or, if it has none to show, gives its description for
 * sale. The title follows from which of the two was found. Lines without an effect are emptied, so
 * nothing stays from the item shown before: with two effects, the third line is blank.
 */
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreItemStat.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHItemInfoTexts.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

COMPONENT(VHUIStoreItemStat);

static constexpr int kLines = 3;

void VHUIStoreItemStat::Fields(engine::FieldVisitor& f) {
  f(FIELD(_TitleMark));
  f(FIELD(_Title));
  f(FIELD(_DescriptionLabel));
  f(FIELD(_DescriptionView));
  f(FIELD(_StatTitles), kLines);
  f(FIELD(_StatDescs), kLines);
}

void VHUIStoreItemStat::SetTitle(int text) {
  _TitleMark->SetActive(text != 0);
  _Title->Set(text ? VHStringTable::Get(text) : "");
}

void VHUIStoreItemStat::Show(const ITEM_FACTOR& item, bool withEffects) {
  const auto abilities =
      withEffects ? VHItemUtil::GetItemAbilityList(item, item) : std::vector<VHItemAbility>();
  for (int i = 0; i < kLines; ++i) {
    const bool has = i < std::ssize(abilities);
    _StatTitles[i]->Set(has ? VHStringTable::Get(abilities[i].LabelID) : "");
    _StatDescs[i]->Set(has ? VHItemInfoTexts::Ability(abilities[i]) : "");
  }
  // Also used when effects were asked for but the item has none.
  const std::string description =
      abilities.empty() ? VHItemInfoTexts::DescriptionForSale(item) : "";
  _DescriptionLabel->Set(description);
  _DescriptionView->SetOffset(0);
  // With neither effects nor a description the title is 0, which hides its mark as well.
  SetTitle(!abilities.empty() ? 11278_str : description.empty() ? 0 : 11824_str);
}
