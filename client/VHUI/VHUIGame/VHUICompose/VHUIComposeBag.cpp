#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeBag.h"

#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIComposeBag);

using enum VHEnum::E_UI_COMBINE_TYPE;

void VHUIComposeBag::Fields(engine::FieldVisitor& f) {
  VHUIIntegratedBag::Fields(f);
  f(FIELD(_EmptyObj), engine::optional);
}

void VHUIComposeBag::RefreshBagUIByType(VHEnum::E_UI_COMBINE_TYPE type) {
  RefreshBagUI();
  _MyType = type;
  const int shown =
      ShowItems([type](const ITEM_FACTOR& item) { return VHIsComposable(type, item); });
  if (_EmptyObj) _EmptyObj->SetActive(shown == 0);
}

void VHUIComposeBag::RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  VHUIIntegratedBagItem* cell = Cell(slotIndex);
  if (!cell) return;
  const bool isKnown = static_cast<bool>(VHItemRow(itemFactor));
  if (isKnown) Deselect(slotIndex);
  // What another tab would list comes into view with the next full redraw.
  if (!isKnown || VHIsComposable(_MyType, itemFactor)) cell->RefreshItem(slotIndex, itemFactor);
}

void VHUIComposeBag::OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) {
  VHUIIntegratedBag::OnBagItemClick(slotIndex, itemFactor);
  // Each touch takes one piece of a stack, which never looks chosen itself.
  if (IsOneOf(_MyType, Skill_Combine, Jewel_Combine)) SetClickEffect(slotIndex, false);
}
