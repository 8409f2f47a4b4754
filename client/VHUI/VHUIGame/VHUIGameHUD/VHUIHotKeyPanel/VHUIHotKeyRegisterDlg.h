#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIHotKeyPanel/VHUIHotKeyRegisterDlgItem.h"
#include "engine/ui/ListView.h"

// What may lie on one key; its value is the key's slot (VHUIRegisterDlg). Who opened it closes it, when
// the server has agreed to a choice.
class VHUIHotKeyRegisterDlg : public VHUIDlgBox, public engine::ListSource {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int row) override;

  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIHotKeyRegisterDlgCellView> _Row;
  engine::Ref<VHUIButton> _CloseBtn;
  float _CellSize = 132;

 protected:
  void OnOpen() override;

 private:
  static constexpr int _NumberOfCellsPerRow = 2;
  std::vector<VHHotKeyChoice> _TotalList;
  int _SlotIndex = -1;
};
