#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHUIPetAbsorb.h"
#include "client/VHUI/VHUIGame/VHUICompose/VHUIIntegratedBag.h"

namespace VHEnum {
enum class E_PET_UI_TYPE { Absorb = 0, None = 2 };
}  // namespace VHEnum

// The pets of the bag that may be fed.
class VHUIAbsorbBag : public VHUIIntegratedBag {
 public:
  void Fields(engine::FieldVisitor& f);
  void RefreshBagUI() override;
  void RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) override;

  engine::Ref<engine::GameObject> _EmptyObj;  // says that there are none
};

// Pets. Opened with the number of a page, of which there is one.
class VHUIAbsorbDlg : public VHUIDlgBox, public IVHUIIntegratedBagOwner {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void OpenUI(VHEnum::E_PET_UI_TYPE type);
  void OnClearBag() { _AbsrobBag->RefreshBagUI(); }
  void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) override;

  engine::Ref<VHUIAbsorbBag> _AbsrobBag;
  engine::Ref<VHUIPetAbsorb> _PetAbsorb;
  engine::Ref<VHUIForgeEffectButton> _AbsorbBtn;

 protected:
  void OnOpen() override;
  void OnReopen() override { _PetAbsorb->ResetData(); }

 private:
  VHUIEffectButtonGroup _ButtonGroup;
};
