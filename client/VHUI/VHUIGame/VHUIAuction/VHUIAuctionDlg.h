#pragma once

#include "client/VHUI/VHUICommon/VHUIDlgBox.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionConsignmentSale.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionSearch.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"

// The market: a page to search and buy, and one to sell. Both show one list of listings, which the
// server fills one by one; the dialog sees to it that each answer goes to the page that asked.
class VHUIAuctionDlg : public VHUIDlgBox, public IVHUIAuctionCommon {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnDisabled() override;
  bool IsPage() const override { return true; }
  bool OnABB() override;  // closes what lies on top first

  void OnAuctionBtnClick();
  void OnAuctionConsignmentSale();

  void SetOnItemInfoPopup(int slotIndex, const ITEM_FACTOR& item,
                          VHEnum::E_ITEM_INFO_FROM from) override;
  void SetOnCaculator(int itemDuplication, VHCalculaterValues::E_CALCULATER_FROM from,
                      std::function<void(int, int, int)> callback) override;
  void SetOnCaculatorOne(int itemDuplication, VHCalculaterValues::E_CALCULATER_FROM from,
                         std::function<void(int)> callback) override;
  bool Search(VHEnum::E_ITEM_SORT sort) override;
  const Listings& AuctionInfoList() const override { return _AuctionItemList; }
  void SetAuctionInfoList(Listings list) override { _AuctionItemList = std::move(list); }
  ItemFilter& Filter() override { return _itemFilter; }

  engine::Ref<engine::GameObject> TopMenu;               // below the keypad
  std::vector<engine::Ref<VHUIEffectButton>> _MenuBtns;  // to search, to sell
  engine::Ref<VHUIAuctionSearch> _AuctionSearch;
  engine::Ref<VHUIAuctionConsignmentSale> _AuctionSale;
  engine::Ref<VHUICalculater> _Calculater;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;

 protected:
  void OnOpen() override;
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void R_MARKET_SEARCH_START();
  void R_MARKET_SEARCH_ITEM(VHUIDT::AUCTION_INFO& auctionInfo);
  void R_MARKET_SEARCH_END();
  void R_MARKET_BUY_OK(int tResult, int tMarketInfoIndex);
  void RerollItemList();

  void Init();
  void CloseAll();
  void HidePopups();

  VHUIEffectButtonGroup _MenuButtonGroup;
  Listings _AuctionItemList;
  ItemFilter _itemFilter;
  bool _AskedForOwn = false, _IsReceiving = false;
};
