#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUICommon/VHUIDlgBox.h"

// One of the ten slots of the safe.
class VHUITribeStorageSlot : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void SetItem(int slot, int silver);
  void OnClickWithDraw();

  engine::Ref<VHUIButton> _WithDrawBtn;
  engine::Ref<engine::Text> _SlotNumberLabel, _SlotSliverLabel;

 private:
  int _Slot = 0, _TotalSilver = 0;
};

// The tribe's safe, which the server fills. Its master takes silver out, in portions.
class VHUITribeStorageDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  std::vector<engine::Ref<VHUITribeStorageSlot>> _StorageSlots;
  engine::Ref<VHUIButton> _CloseBtn;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_TRIBE_MONEY_INFO_OK(G_TRIBE_SAFE_INFO& safe);
  void R_WITHDRAW_TRIBE_SAFE_INFO_OK();

  bool _MustFetch = false;  // as soon as no other answer is awaited
};
