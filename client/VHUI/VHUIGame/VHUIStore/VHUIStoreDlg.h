#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIFundamentalStoreUI.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStore.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreBuyPopup.h"

// The store: four shops, each with its own money. What a player taps is bought in the popup.
class VHUIStoreDlg : public VHUIDlgBox {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;
  bool OnABB() override { return _StoreBuyPopup->Back() || VHUIDlgBox::OnABB(); }

  void Fail();  // there is no list to show

  engine::Ref<VHUIFundamentalStoreUI> _FundamentalStoreUI;
  engine::Ref<VHUIStoreBuyPopup> _StoreBuyPopup;
  engine::Ref<engine::GameObject> _TopMenuTrans;
  engine::Ref<VHUIStoreEffectButton> _SilverStoreButton, _GoldStoreButton, _PointStoreButton,
      _EventStoreButton;

 protected:
  void OnOpen() override;
  void OnReopen() override { _Store.Reopen(); }
  void OnClose(int) override { _Store.Close(); }
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void UI_SHOP_ITEM_CLICK(VHUIDT::SHOP_ITEM_INFO& info) { _StoreBuyPopup->Open(info); }
  void R_SHOP_TO_INVENTORY_OK(int tResult, int tItemIndex);
  void R_BUY_BATTLEPASS_OK(int result);

  VHUIEffectButtonGroup _MenuConvertButtonGroup;
  VHUIStore _Store{*this};
};
