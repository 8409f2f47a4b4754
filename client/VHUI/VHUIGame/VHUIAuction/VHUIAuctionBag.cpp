/*
 * Shows the bag with just those items that the market takes, and a sign when there are none. A
 * full refresh counts what it shows and sets the sign by that, while a changed slot is redrawn
 * alone.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionBag.h"

#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"

COMPONENT(VHUIAuctionBag);

void VHUIAuctionBag::Fields(engine::FieldVisitor& f) {
  VHUIIntegratedBag::Fields(f);
  f(FIELD(_EmptyObj), engine::optional);
}

void VHUIAuctionBag::RefreshBagUI() {
  VHUIIntegratedBag::RefreshBagUI();
  const int shown =
      ShowItems([](const ITEM_FACTOR& item) { return VHMarketRules::IsAuctionItem(item); });
  if (_EmptyObj) _EmptyObj->SetActive(shown == 0);
}

void VHUIAuctionBag::RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  VHUIIntegratedBagItem* cell = Cell(slotIndex);
  if (!cell) return;
  const bool isShown = VHMarketRules::IsAuctionItem(itemFactor);
  // An item that the market refuses clears the cell, which may have shown another one before.
  cell->RefreshItem(slotIndex, isShown ? itemFactor : ITEM_FACTOR());
  // Here the sign is only taken away; RefreshBagUI has the count and can bring it back.
  if (_EmptyObj && isShown) _EmptyObj->SetActive(false);
}

void VHUIAuctionBag::SetClickEffectOffAll() {
  for (int slot = 0; slot < kSlots; ++slot) SetClickEffect(slot, false);
}
