#pragma once

#include <span>

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHHotKeyChoices.h"

// One thing that can lie on a key. A tap asks the server to put it there; from slot 1000 on it only
// tells the screen that shows the list.
class VHUIHotKeyRegisterDlgItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItemInfo(VHHotKeyChoice choice, int slotIndex);  // index 0: nothing is shown

  engine::Ref<VHUIButton> _ItemBtn;
  engine::Ref<engine::Text> _TitleLbl, _DescLbl;
  engine::Ref<engine::Image> _ItemIcon, _ClearIcon, _ItemIconBG;

 private:
  bool ShowSkill();
  bool ShowItem();
  void OnSelfClick();

  VHHotKeyChoice _Choice;
  int _SlotIndex = -1;
};

// A row of such a list.
class VHUIHotKeyRegisterDlgCellView : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  // Shows those from `first` on.
  void SetItem(std::span<const VHHotKeyChoice> list, int first, int slotIndex);

  std::vector<engine::Ref<VHUIHotKeyRegisterDlgItem>> _RegisterItem;
};
