#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthFundamentalUI.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"

// The forge: the bag on one side, and the tabs on which its items grow. It opens with a tab, or with
// a VHForgeValue.
class VHUIEquipGrowthDlg : public VHUIDlgBox, public IVHUIBagOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void BagRefresh();
  void OpenTab(VHEnum::E_FORGE_TYPE type);  // the first one in place of one that is switched off
  VHUIEquipGrowthFundamentalUI* CurrForgeUIType() const { return _CurrForgeUIType.Get(); }

  engine::Ref<VHUIInventoryBag> _Bag;
  // Both in the order of E_FORGE_TYPE.
  std::vector<engine::Ref<VHUIEquipGrowthFundamentalUI>> _ForgeTabs;
  std::vector<engine::Ref<VHUIForgeEffectButton>> _ForgeBtns;

 protected:
  void OnOpen() override;
  void OnReopen() override;
  void OnClose(int result) override;

 private:
  void SetUpUI(VHEnum::E_FORGE_TYPE first);

  VHUIEffectButtonGroup _ButtonGroup;
  engine::Ref<VHUIEquipGrowthFundamentalUI> _CurrForgeUIType;
};
