#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUICommon/VHUIEffectButton.h"

// The player's options, on pages. The dialog's value is the page that it opens with.
class VHUIOptionDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnlyOneActive(int page);

  std::vector<engine::Ref<VHUIForgeEffectButton>> OptionButtons;
  std::vector<engine::Ref<engine::GameObject>> MenuContents;
  engine::Ref<VHUIButton> PowerSavingBtn;

 protected:
  void OnOpen() override;

 private:
  void OnPowerSavingClick();
  VHUIEffectButtonGroup ButtonGroup;
};
