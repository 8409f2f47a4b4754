#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIPanel.h"
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHPetMeal.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

class VHUIAbsorbDlg;

// The equipped pet, and what it would gain from those that were chosen.
class VHUIPetAbsorb : public VHUIPanel {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;

  bool Init(VHUIAbsorbDlg* Owner);  // false if it was open already
  void ResetData();                 // nothing is chosen any more, here and in the bag
  bool SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor);  // true: it is taken
  void OnClickAbsorbBtn();
  const VHPetMeal& Meal() const { return _Meal; }

  engine::Ref<VHUIItem> _CurEquipPet;
  engine::Ref<VHUIButton> _AbsorbBtn, _ResetBtn;
  engine::Ref<engine::Text> _AbsorbCostLabel, _NextExpLabel;
  engine::Ref<engine::GameObject> _Effect, _CostSign;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void OnAbsorb();
  void OnAbsorbed(bool done);
  void ShowPet();
  void ResetLabel();
  void R_USE_INVENTORY_ITEM_OK(int tResult, int tInventoryInfoIndex_1, int tInventoryInfoIndex_2,
                               int tEquipInfoIndex);

  VHUIAbsorbDlg* _Owner = nullptr;
  VHPetMeal _Meal;
  bool _isInit = false;
};
