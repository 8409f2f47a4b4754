#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUI/VHUIGame/VHUITrade/VHUITrade.h"

// Two players exchange items and silver. The server ends the trade, whoever asks for it.
class VHUITradeDlg : public VHUIDlgBox, public IVHUIBagOwner {
 public:
  enum E_STEP { CANCEL = 7, LOCK = 8, APPROVE = 9 };  // as the server numbers them

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  // Closes what lies on top first, then asks to end the trade, which lasts until the server says so.
  bool OnABB() override;

  void InitializeOrResetTrade() { _Trade->InitializeOrReset(this); }
  void InitializeOrResetBag();
  void OnBagItemClick(int slotIndex, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void OnTradeItemClick(int slotIndex, ITEM_FACTOR& itemFactor);
  void ItemInfoPopupOff();

  void OnRegistItemBtnClick();
  void OnRegistSilverBtnClick();
  void OnChatBtnClick();

  engine::Ref<VHUITrade> _Trade;
  engine::Ref<VHUIInventoryBag> _InventoryBag;
  engine::Ref<VHUIButton> _RegistItemBtn, _RegistSilverBtn, _ChatBtn;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;
  engine::Ref<VHUICalculater> _Calculator;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_OBJECT_COMMUNITY_INFO(int playerSlot);
  void R_COMMUNITY_OK_TRADE(int result, int sort, int objectIndex, int uniqueNumber);
  void R_TRADE_INFO(int workSort, int tradeIndex, ITEM_FACTOR& item);
  void R_INVENTORY_TO_TRADE_OK(int result);
  void R_INVENTORY_INFO(int slot, int workSort, ITEM_FACTOR& item);

  void ItemInfoPopupOn(int slotIndex, const ITEM_FACTOR& itemFactor);
  void RegistItem(const VHSlotRef& item, int count);
  void RegistSliver(int count);
  void GiveBackChat(class VHUIGameHUD& hud);

  VHSlotRef _SelectedItemInfo;
};
