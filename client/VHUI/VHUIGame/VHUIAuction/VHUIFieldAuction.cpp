/*
 * Shows a live auction that the server drives by two messages. The first builds the queue of items
 * row by row and then sets the index to its start; the second starts items, reports bids, moves on
 * and ends the auction. Init fills the panel for the current item and opens it to bids, and
 * NextItem shuts them off until the next Init. A bid is checked here and sent, but the price on
 * show changes when the server reports it.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIFieldAuction.h"

#include <algorithm>
#include <cmath>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "engine/base/Format.h"
#include "engine/ui/Motion.h"

COMPONENT(VHUIFieldAuctionItem);
COMPONENT(VHUIFieldAuction);

using engine::Format;

static std::string Number(std::int64_t value) {
  return Format("{0:n0}", value);
}
static void Tell(const std::string& text) {
  TheRulesScene.ShowCommonMsg(text);
}
static void Tell(int text) {
  Tell(VHStringTable::Get(text));
}

// ---- The queue

void VHUIFieldAuctionItem::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Item));
  f(FIELD(_ProgressTxt));
  f(FIELD(_infoBtn));
}

void VHUIFieldAuctionItem::OnCreated() {
  _infoBtn->onClick = [this] {
    // Owner and index are read at the click, so the button does nothing until Init has set them.
    if (_Owner) _Owner->ItemInfoPopupOn(_Index);
  };
}

void VHUIFieldAuctionItem::Init(VHUIFieldAuction* owner, int index, const ITEM_FACTOR& item) {
  _Owner = owner;
  _Index = index;
  _ItemFactor = item;
  _Item->InitializeOrReset(item);
  SetProgress(WAITING);
}

void VHUIFieldAuctionItem::SetProgress(int progress) {
  static constexpr struct {
    int text;
    engine::Color color;
  } kMarks[] = {{95628_str, {0.5f, 0.5f, 0.5f, 1}},
                {95006_str, {1, 0.92156863f, 0.015686275f, 1}},
                {95629_str, {0, 1, 1, 1}}};
  // Whatever is neither 0 nor 1 counts as DONE, which keeps the index inside the table.
  const auto& mark = kMarks[IsBetween(progress, 0, 1) ? progress : DONE];
  _ProgressTxt->Set(VHStringTable::Get(mark.text));
  _ProgressTxt->color = mark.color;
}

// ---- The panel

void VHUIFieldAuction::Fields(engine::FieldVisitor& f) {
  f(FIELD(_MainBg));
  f(FIELD(_WaitItemObj));
  f(FIELD(_WaitItemParent));
  f(FIELD(_TargetItem));
  f(FIELD(_TargetItemName));
  f(FIELD(_TargetItemTribe));
  f(FIELD(_BidHighGold));
  f(FIELD(_BidHighName));
  f(FIELD(_LeftTime));
  f(FIELD(_FillImg));
  f(FIELD(_MinBidCost));
  f(FIELD(_ImmedBidBtn));
  f(FIELD(_CalcBtn));
  f(FIELD(_CalcCost));
  f(FIELD(_BidCost));
  f(FIELD(_BidBtn));
  f(FIELD(_WaitPanel));
  f(FIELD(_CloseBtn));
  f(FIELD(_CurGold));
  f(FIELD(_ItemInfoPopup));
  f(FIELD(_Clac));
  f(FIELD(_HideBtn));
  f(FIELD(_RetrunBtn));
  f(FIELD(_IngRotateImg));
}

// Puts the panel in a plain state until the server speaks: 30 seconds are shown, but no countdown
// runs before the first AuctionTimerStart.
void VHUIFieldAuction::OnCreated() {
  constexpr int kFirstTime = 30;
  _CloseBtn->onClick = [this] { AskToLeave(); };
  _ImmedBidBtn->onClick = [this] { OnImmedBidBtnClick(); };
  _CalcBtn->onClick = [this] { OnCalcBtnClick(); };
  _BidBtn->onClick = [this] { OnBidBtnClick(); };
  _HideBtn->onClick = [this] { Fold(true); };
  _RetrunBtn->onClick = [this] { Fold(false); };
  ShowLeftTime(kFirstTime);
  SetBid(0);
  Fold(false);
  ShowGold();
  engine::Engine::Get().TheTweens().Start(engine::Spin(*_IngRotateImg, 5));
}

// The type lists must match the handlers' parameters in order; the item comes last and is handed
// over by reference.
void VHUIFieldAuction::RegisterMsgListeners(VHMsnLRT val) {
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::UI_FIELD_AUCTION_ITEM_INFO,
      {this, &VHUIFieldAuction::UI_FIELD_AUCTION_ITEM_INFO});
  VHRefMessenger1<int, int, int, std::string, ITEM_FACTOR>::RegisterListener(
      val, VHMsgID::UI_FIELD_AUCTION, {this, &VHUIFieldAuction::UI_FIELD_AUCTION});
}

void VHUIFieldAuction::Fold(bool isFolded) {
  _MainBg->SetActive(!isFolded);
  _RetrunBtn->Owner().SetActive(isFolded);
}

void VHUIFieldAuction::AskToLeave() {
  VHUIScene::Current()->OpenYesNoMsgBox(VHStringTable::Get(95636_str), 0,
                                        [panel = engine::Ref(this)](VHUIMsgBox&, int button) {
                                          if (button == VHUIMsgBox::BT_YES && panel)
                                            panel->Owner().Destroy();
                                        });
}

void VHUIFieldAuction::ItemInfoPopupOn(int index) {
  const auto row = ElementOr(_AItemList, index);
  // An index without a row, or an item the table doesn't know, opens no popup.
  if (!row || !VHItemRow(row->ItemFactor())) return;
  _ItemInfoPopup->Owner().SetActive(true);
  _ItemInfoPopup->SetInfo(-1, row->ItemFactor(), VHEnum::E_ITEM_INFO_FROM::FIELD_AUCTION);
}

// ---- What the server tells

void VHUIFieldAuction::UI_FIELD_AUCTION_ITEM_INFO(int infoState, int, ITEM_FACTOR& itemFactor) {
  constexpr int kNext = 1;
  // Any other state makes the first item the current one. Until then the index is -1, Current() is
  // null and no bid is taken.
  if (infoState != kNext) {
    _AItemIndex = 0;
    return;
  }
  auto& row = engine::Instantiate(_WaitItemObj->Owner(), _WaitItemParent.Get());
  // Taken before the row is added, so it equals the row's place in the list, which ItemInfoPopupOn
  // looks up.
  const int index = static_cast<int>(_AItemList.size());
  row.SetName(Format("item_{0}", index));
  row.SetActive(true);
  _AItemList.push_back(row.GetComponent<VHUIFieldAuctionItem>());
  _AItemList.back()->Init(this, index, itemFactor);
}

void VHUIFieldAuction::UI_FIELD_AUCTION(int auctionState, int time, int price,
                                        std::string avatarName, ITEM_FACTOR& itemFactor) {
  enum { STARTS = 0, NOTHING = 1, BID = 2, NEXT = 3, UNSOLD = 4, SOLD = 5 };
  switch (auctionState) {
    case NOTHING:
      return;
    case STARTS:
    case BID:
      // A start and a bid both renew price, bidder and countdown; a start also marks the queue and
      // announces the item.
      Init(price, avatarName);
      AuctionTimerStart(time);
      if (auctionState == STARTS) StartItem();
      return;
    case NEXT:
      NextItem();
      // Behind the last item there is nothing to announce.
      if (Current()) Tell(95631_str);
      return;
    case UNSOLD:
      // Only reports; the index moves with NEXT and SOLD.
      return Tell(95634_str);
    case SOLD:
      Tell(Format(VHStringTable::Get(95632_str), avatarName, VHItemUtil::GetItemName(itemFactor)));
      return NextItem();
    // Every other state ends the auction. The panel is destroyed last, after the message.
    default:
      Tell(95633_str);
      Owner().Destroy();
  }
}

// ---- The item under the hammer

const VHUIFieldAuctionItem* VHUIFieldAuction::Current() const {
  return ElementOr(_AItemList, _AItemIndex).Get();
}

// Shows the current item with its price and highest bidder. Without a current item it just refuses
// bids and leaves the panel as it was.
void VHUIFieldAuction::Init(int price, const std::string& avatarName) {
  constexpr int kStep = 100;
  const VHUIFieldAuctionItem* item = Current();
  _TakesBids = item != nullptr;
  if (!item) return;
  _TargetItem->InitializeOrReset(item->ItemFactor());
  _TargetItemName->Set(VHItemUtil::GetItemName(item->ItemFactor()));
  _TargetItemTribe->Set(VHItemUtil::GetItemTribeName(item->ItemFactor()));
  _BidHighGold->Set(Number(price));
  _BidHighName->Set(avatarName.empty() ? " -" : avatarName);
  // Nobody outbids themselves by a slip of the finger.
  _ImmedBidBtn->SetInteractable(avatarName.empty() ||
                                avatarName != VH_GLOBAL_DATA::CUR_AVATAR().mAvatarName);
  // The least bid is 100 above the price: 2,500 makes 2,600. The sum is made in 64 bits, so a
  // price near the limit of int can't overflow.
  _BidGoldCost_immed = std::int64_t{price} + kStep;
  _MinBidCost->Set(Number(_BidGoldCost_immed));
  ShowGold();
}

void VHUIFieldAuction::ShowGold() {
  _CurGold->Set(Number(VH_GLOBAL_DATA::CUR_AVATAR().mGoldMoney));
}

void VHUIFieldAuction::StartItem() {
  _WaitPanel->SetActive(false);
  const VHUIFieldAuctionItem* item = Current();
  if (!item) return;
  // Marks the earlier rows again as well, so a queue whose items moved on without a start still
  // comes out right. The current item exists, so the index is within the list.
  for (int i = 0; i <= _AItemIndex; ++i)
    _AItemList[i]->SetProgress(i < _AItemIndex ? VHUIFieldAuctionItem::DONE
                                               : VHUIFieldAuctionItem::UNDER_HAMMER);
  Tell(Format(VHStringTable::Get(95635_str), VHItemUtil::GetItemName(item->ItemFactor())));
}

void VHUIFieldAuction::NextItem() {
  ++_AItemIndex;
  // Bids stay shut until Init finds a current item, so that a late click can't bid on the wrong
  // one.
  _TakesBids = false;
}

void VHUIFieldAuction::AuctionTimerStart(int time) {
  const int seconds = std::max(time, 0);
  // The old tweens are stopped first, or two countdowns would write to the same label and bar
  // after a new bid.
  _CurTimerTween.Kill();
  _CurFillTween.Kill();
  _FillImg->fill = 1;
  ShowLeftTime(seconds);
  engine::Tweens& tweens = engine::Engine::Get().TheTweens();
  _CurTimerTween =
      tweens.Start({.target = &Owner(),
                    .duration = static_cast<double>(seconds),
                    .step = [this, seconds](float passed) {
                      // Rounded up, so 0 appears only at the very end: of 30 seconds, half passed
                      // shows 15 and 99% passed shows 1.
                      ShowLeftTime(static_cast<int>(std::ceil((1 - passed) * seconds)));
                    }});
  _CurFillTween = tweens.Start(engine::FillTo(*_FillImg, 0, seconds));
}

void VHUIFieldAuction::ShowLeftTime(int seconds) {
  _LeftTime->Set(VHStringTable::Get(11627_str) + " " +
                 Format(VHStringTable::Get(10347_str), Format("{0:D2}", seconds)));
}

// ---- Bids

void VHUIFieldAuction::OnImmedBidBtnClick() {
  // The button is checked here too, since the method is public and can be called without a click.
  if (_ImmedBidBtn->IsInteractable()) Bid(_BidGoldCost_immed);
}

void VHUIFieldAuction::OnCalcBtnClick() {
  _Clac->Initialize(1, VHCalculaterValues::FIELD_AUCTION,
                    std::function<void(int)>([this](int gold) { SetBid(gold); }));
}

// The one place that changes the chosen amount, which keeps both labels in step with it. The
// amount stays when the next item comes up.
void VHUIFieldAuction::SetBid(int gold) {
  _BidGoldCost = gold;
  _CalcCost->Set(Number(gold));
  _BidCost->Set(Number(gold));
}

void VHUIFieldAuction::OnBidBtnClick() {
  // With a least bid of 2,600, 2,599 is turned down and 2,600 goes on to Bid.
  if (_BidGoldCost < _BidGoldCost_immed) return Tell(95630_str);
  Bid(_BidGoldCost);
}

// Both buttons end here. Between items a bid is dropped without a word; one above the player's
// gold gets a message, and one that takes all of it is sent.
void VHUIFieldAuction::Bid(std::int64_t gold) {
  if (!_TakesBids) return;
  if (gold > VH_GLOBAL_DATA::CUR_AVATAR().mGoldMoney) return Tell(10527_str);
  VH_NETWORK_OBJECT::Instance().T_AUCTION(static_cast<int>(gold));
}
