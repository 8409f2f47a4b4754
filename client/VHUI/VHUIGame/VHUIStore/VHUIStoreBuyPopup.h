#pragma once

#include "client/VHUI/VHUIGame/VHUIStore/VHShopOffers.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreOrder.h"

// Buys the offer that it was opened with. Only silver items are sold in any number.
class VHUIStoreBuyPopup : public VHUIStoreOrder {
 public:
  void Open(const VHUIDT::SHOP_ITEM_INFO& info);
  // The shop's list has come anew: an offer that has changed is shown so, one that has gone closes.
  void Renew(const VHShopOffers::List& offers);

 protected:
  void OnBuyButtonClick() override;
  bool CanBuy() const override { return Amount().Count > 0; }

 private:
  VHUIDT::SHOP_ITEM_INFO _ItemInfo;
};
