/*
 * Runs the page on which the player offers items from the bag and sees the own listings. A click
 * in the bag opens the item popup and the calculator, whose callback goes through Register to the
 * server. A successful answer raises _MustAsk, and OnUpdate turns that into a request through the
 * dialog, which fills its list and calls EnrollItemList. Init has to come before Open, which uses
 * the dialog without a check.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionConsignmentSale.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUIAuctionConsignmentSale);

static void Tell(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

void VHUIAuctionConsignmentSale::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Bag));
  f(FIELD(_CellSize));
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_EmptyLabel));
}

void VHUIAuctionConsignmentSale::OnCreated() {
  _Scroller->SetSource(this);
}

void VHUIAuctionConsignmentSale::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_MARKET_REGISTER_OK,
                                     {this, &VHUIAuctionConsignmentSale::R_MARKET_REGISTER_OK});
  VHMessenger<int>::RegisterListener(val, VHMsgID::R_MARKET_CANCEL_OK,
                                     {this, &VHUIAuctionConsignmentSale::R_MARKET_CANCEL_OK});
}

void VHUIAuctionConsignmentSale::Init(IVHUIAuctionCommon* owner) {
  _Owner = owner;
}

void VHUIAuctionConsignmentSale::Open() {
  if (_IsOpen) return;
  _IsOpen = true;
  AskAnew();
  Owner().SetActive(true);
  _Bag->Init(this);  // it may have changed while another page was open
  EnrollItemList();
  // Asks at once if no other answer is awaited, instead of with the next update.
  OnUpdate();
}

void VHUIAuctionConsignmentSale::Close() {
  _IsOpen = false;
  Owner().SetActive(false);
}

void VHUIAuctionConsignmentSale::OnUpdate() {
  // The flag falls only when Search has sent the request, so a refused one is tried again. Several
  // changes in the meantime cost a single request.
  if (_MustAsk && !VH_NETWORK_OBJECT::Instance().CHECK_NETWORK_LOCK_FOR_RESULT())
    _MustAsk = !_Owner->Search(VHEnum::E_ITEM_SORT::NONE);
}

// ---- The own listings

void VHUIAuctionConsignmentSale::EnrollItemList() {
  _EmptyLabel->Owner().SetActive(_Owner->AuctionInfoList().empty());
  _Scroller->ReloadInPlace();
}

int VHUIAuctionConsignmentSale::GetNumberOfCells() {
  // The scroller has its source from OnCreated on, so it may ask before Init has set the dialog.
  return _Owner ? static_cast<int>(_Owner->AuctionInfoList().size()) : 0;
}

engine::Component* VHUIAuctionConsignmentSale::GetCellView(int index) {
  if (!IsBetween(index, 0, GetNumberOfCells() - 1)) return nullptr;
  VHUIAuctionItem* row = _Scroller->TakeRow(_Row);
  row->SetItem(_Owner, index, _Owner->AuctionInfoList()[index], true);
  return row;
}

// ---- Offering an item

void VHUIAuctionConsignmentSale::OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) {
  // Remembers the item together with its slot, because the calculator answers later and the slot
  // may hold something else by then.
  const VHSlotRef item = VHSlotRef::InBag(slotIndex, itemFactor);
  _Owner->SetOnItemInfoPopup(slotIndex, itemFactor, VHEnum::E_ITEM_INFO_FROM::AUCTION_SALE);
  _Owner->SetOnCaculator(itemFactor.mDuplication, VHCalculaterValues::AUCTION_SALE,
                         [=, this](int count, int, int gold) { Register(item, count, gold); });
  // All off first: the other way round, the clicked cell would go dark again.
  _Bag->SetClickEffectOffAll();
  _Bag->SetClickEffect(slotIndex, true);
}

void VHUIAuctionConsignmentSale::Register(const VHSlotRef& item, int count, int gold) {
  if (count <= 0) return;  // the player thought again
  // The rows of the page are the own listings, so with ten of them the next offer ends here
  // without a request.
  if (GetNumberOfCells() >= MAX_LISTINGS) return Tell(98505_str);
  if (gold <= 0) return Tell(10903_str);
  // If the item has left its slot since the click, nothing is sent.
  if (item.StillThere()) VH_NETWORK_OBJECT::Instance().T_MARKET_REGISTER(item.Slot, count, gold);
}

void VHUIAuctionConsignmentSale::R_MARKET_REGISTER_OK(int tResult) {
  // Results 0 to 2 pick their text here, and 2 has the same one that Register shows for too many
  // listings.
  constexpr int kTexts[] = {98507_str, 98508_str, 98505_str};
  if (OnRegistered) OnRegistered();
  Tell(ElementOr(kTexts, tResult, 98506_str));
  // Only a success changes the listings, so other results need no new request.
  if (tResult == 0) _MustAsk = true;
}

void VHUIAuctionConsignmentSale::R_MARKET_CANCEL_OK(int tResult) {
  Tell(tResult == 0 ? 98509_str : VHMarketRules::WhyNotReceived(2477_str));
  if (tResult == 0) _MustAsk = true;
}
