#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// Leads the player into another tribe, for the item in the slot that the dialog was opened with.
class VHUITribeChange : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnTribeClick(int tribe);
  void OnChangeBtnClick();

  std::vector<engine::Ref<VHUIEffectButton>> _TrbieBtns;  // tribe by tribe
  engine::Ref<VHUIButton> _CloseBtn, _OnChangeBtn;

 protected:
  void OnOpen() override;

 private:
  VHUIEffectButtonGroup _TribeBtnGroup;
  int _SlotIndex = -1;
  int _SelectTribe = -1, _CurMyTribe = -1;
};
