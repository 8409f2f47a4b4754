/*
 * Shows one listing as a row and carries the player's wish to buy it or to take it back to the
 * server. SetItem fills the row and picks the mode, which decides between the two buttons. Buying
 * checks money and time, lets the player choose a count where there are several pieces, and then
 * asks for a yes before the request goes out. Taking back checks the time and asks likewise. The
 * answers don't come here but to the dialog and the sale page.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionItem.h"

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"

COMPONENT(VHUIAuctionItem);

using VHUIDT::AUCTION_INFO;
using enum VHEnum::E_ITEM_INFO_FROM;

void VHUIAuctionItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_AvatarNameLabel));
  f(FIELD(_Item));
  f(FIELD(_RemainTimeLabel));
  f(FIELD(_PriceLabel));
  f(FIELD(_ItemNameLabel));
  f(FIELD(_ItemTribeLabel));
  f(FIELD(_itemTypeLabel));
  f(FIELD(_ThisItemBtn));
  f(FIELD(_SellCancelBtn));
  f(FIELD(_BuyBtn));
}

void VHUIAuctionItem::OnCreated() {
  _ThisItemBtn->onClick = [this] { OnItemBtnClick(); };
  _BuyBtn->onClick = [this] { OnBuyBtnClick(); };
  _SellCancelBtn->onClick = [this] { OnSellCanelBtnClick(); };
}

// Rows are used again for other listings, so each label and button is set on every call, also
// where it ends up hidden or empty.
void VHUIAuctionItem::SetItem(IVHUIAuctionCommon* owner, int dataIndex,
                              const AUCTION_INFO& auctionInfo, bool issaleMode) {
  _Owner = owner;
  _dataIndex = dataIndex;
  _IsSaleMode = issaleMode;
  _AuctionInfo = auctionInfo;
  _BuyBtn->Owner().SetActive(!issaleMode);
  _AvatarNameLabel->Owner().SetActive(!issaleMode);
  // Taking back is offered only while at least one whole minute is left.
  _SellCancelBtn->Owner().SetActive(issaleMode && VHMarketRules::RemainMinutes(auctionInfo) > 0);
  _AvatarNameLabel->Set(auctionInfo.tSeller);
  _Item->InitializeOrReset(auctionInfo.tItemFactor);
  _RemainTimeLabel->Set(VHMarketRules::RemainText(auctionInfo));
  _PriceLabel->Set(engine::Format("{0:N0}", auctionInfo.tGoldMoney));
  const VHItemRow row = auctionInfo.tItemFactor;  // none: it must not look like another one
  _Item->Owner().SetActive(static_cast<bool>(row));
  _ItemNameLabel->Set(VHItemUtil::GetItemName(row));
  _ItemTribeLabel->Set(VHItemUtil::GetItemTribeNameWithColor(row));
  _itemTypeLabel->Set(row ? VHItemUtil::GetItemTypeName(row.Sort()) : "");
}

void VHUIAuctionItem::OnItemBtnClick() {
  if (_Owner)
    _Owner->SetOnItemInfoPopup(_dataIndex, _AuctionInfo.tItemFactor,
                               _IsSaleMode ? AUCTION_SALE : AUCTION_BUY);
}

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

bool VHUIAuctionItem::ReportIfExpired() const {
  // Asked at the click, because the row may have been drawn long before. The message makes the
  // dialog refresh its open page, where the row gets its new state.
  if (!VHMarketRules::HasExpired(_AuctionInfo)) return false;
  Tell(2508_str);
  VHMessenger<>::Broadcast(VHMsgID::UI_AUCTION_TPERIOD_REFRESH);
  return true;
}

// ---- Buying

static bool CanPay(const AUCTION_INFO& listing, int count) {
  // PriceOf counts in 64 bits: 1000 pieces at 3,000,000 cost 3,000,000,000, which a 32-bit int
  // can't hold.
  const bool can =
      VHMarketRules::PriceOf(listing, count) <= VH_GLOBAL_DATA::CUR_AVATAR().mGoldMoney;
  if (!can) Tell(10527_str);
  return can;
}

static void AskToBuy(const AUCTION_INFO& listing, int count) {
  // A cancelled calculator gives 0 and ends here. The money is checked again for the full count:
  // with 250 gold and a price of 100, one piece passes at the click, but three would cost 300.
  if (count <= 0 || !CanPay(listing, count)) return;
  const std::string question =
      engine::Format(VHStringTable::Get(2488_str), VHItemUtil::GetItemName(listing.tItemFactor),
                     engine::Format("{0:N0}", count),
                     engine::Format("{0:N0}", VHMarketRules::PriceOf(listing, count)));
  // The callback owns copies of the listing and the count, since it runs after this function has
  // returned.
  VHUIScene::Current()->OpenYesNoMsgBox(question, 0, [=](VHUIMsgBox&, int button) {
    if (button == VHUIMsgBox::BT_YES)
      VH_NETWORK_OBJECT::Instance().T_MARKET_BUY(listing.tMarketInfoIndex, listing.tPeriod, count);
  });
}

void VHUIAuctionItem::OnBuyBtnClick() {
  // A copy for the calculator's callback, which doesn't touch the row: the row may show another
  // listing by the time the player has chosen a count.
  const AUCTION_INFO listing = _AuctionInfo;
  const int count = listing.tItemFactor.mDuplication;
  // The count isn't known yet, so the price of one piece must do. The tests stop at the first that
  // fails, so the player gets one message at most.
  if (!CanPay(listing, 1) || ReportIfExpired() || !VHItemRow(listing.tItemFactor)) return;
  // With a single piece there is no count to choose, so the question comes at once.
  if (count <= 1 || !_Owner) return AskToBuy(listing, count);
  _Owner->SetOnItemInfoPopup(listing.tMarketInfoIndex, listing.tItemFactor, AUCTION_BUY);
  _Owner->SetOnCaculatorOne(count, VHCalculaterValues::AUCTION_BUY,
                            [=](int wanted) { AskToBuy(listing, wanted); });
}

// ---- Taking back

void VHUIAuctionItem::OnSellCanelBtnClick() {
  if (ReportIfExpired()) return;
  VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(2467_str), 0,
      [index = _AuctionInfo.tMarketInfoIndex](VHUIMsgBox&, int button) {
        if (button == VHUIMsgBox::BT_YES) VH_NETWORK_OBJECT::Instance().T_MARKET_CANCEL(index);
      });
}
