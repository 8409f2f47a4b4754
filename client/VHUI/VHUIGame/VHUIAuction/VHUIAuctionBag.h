#pragma once

#include "client/VHUI/VHUIGame/VHUICompose/VHUIIntegratedBag.h"

// Of the bag, what can be sold on the market.
class VHUIAuctionBag : public VHUIIntegratedBag {
 public:
  void Fields(engine::FieldVisitor& f);

  void RefreshBagUI() override;
  void RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  void SetClickEffectOffAll();

  engine::Ref<engine::GameObject> _EmptyObj;  // says that there is nothing
};
