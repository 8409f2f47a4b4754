#pragma once

#include "client/VHUI/VHUICommon/VHUIButton.h"
#include "client/VHUI/VHUIGame/VHUIAuction/IVHUIAuctionCommon.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"

// A listing of the market: another player's, to buy, or in sale mode the player's own, to take back.
// What is bought or taken back is what the question showed, whatever the row shows by then. Its
// layout is "auction_row".
class VHUIAuctionItem : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void SetItem(IVHUIAuctionCommon* owner, int dataIndex, const VHUIDT::AUCTION_INFO& auctionInfo,
               bool issaleMode);
  void OnItemBtnClick();
  void OnBuyBtnClick();
  void OnSellCanelBtnClick();

  engine::Ref<engine::Text> _AvatarNameLabel, _RemainTimeLabel, _PriceLabel, _ItemNameLabel,
      _ItemTribeLabel, _itemTypeLabel;
  engine::Ref<VHUIItem> _Item;
  engine::Ref<VHUIButton> _ThisItemBtn, _SellCancelBtn, _BuyBtn;

 private:
  bool ReportIfExpired() const;

  IVHUIAuctionCommon* _Owner = nullptr;
  int _dataIndex = -1;
  bool _IsSaleMode = false;
  VHUIDT::AUCTION_INFO _AuctionInfo;
};
