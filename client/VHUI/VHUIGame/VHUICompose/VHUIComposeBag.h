#pragma once

#include "client/VHUI/VHUIGame/VHUICompose/VHComposeKind.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIIntegratedBag.h"

// Of the bag, what the open tab can compose.
class VHUIComposeBag : public VHUIIntegratedBag {
 public:
  void Fields(engine::FieldVisitor& f);

  void RefreshBagUIByType(VHEnum::E_UI_COMBINE_TYPE type);
  void RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) override;
  void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) override;

  engine::Ref<engine::GameObject> _EmptyObj;  // says that there is nothing

 private:
  VHEnum::E_UI_COMBINE_TYPE _MyType = VHEnum::E_UI_COMBINE_TYPE::None;
};
