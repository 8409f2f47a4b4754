#pragma once

#include <functional>
#include <vector>

#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUIGame/VHUIAuction/ItemFilter.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHCalculaterValues.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"

// What the pages and rows of the market ask of their dialog.
class IVHUIAuctionCommon {
 public:
  using Listings = std::vector<VHUIDT::AUCTION_INFO>;

  virtual void SetOnItemInfoPopup(int slotIndex, const ITEM_FACTOR& item,
                                  VHEnum::E_ITEM_INFO_FROM from) = 0;
  // 0, or three of them, when the player cancels.
  virtual void SetOnCaculator(int itemDuplication, VHCalculaterValues::E_CALCULATER_FROM from,
                              std::function<void(int count, int silver, int gold)> callback) = 0;
  virtual void SetOnCaculatorOne(int itemDuplication, VHCalculaterValues::E_CALCULATER_FROM from,
                                 std::function<void(int count)> callback) = 0;
  // Asks the server for the listings of a sort, or with NONE for the player's own. False: not sent.
  virtual bool Search(VHEnum::E_ITEM_SORT sort) = 0;

  virtual const Listings& AuctionInfoList() const = 0;  // the rows of the open page
  virtual void SetAuctionInfoList(Listings list) = 0;
  virtual ItemFilter& Filter() = 0;

 protected:
  ~IVHUIAuctionCommon() = default;
};
