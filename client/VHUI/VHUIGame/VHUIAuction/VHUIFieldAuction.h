#pragma once

#include "client/VHCommon/VHMessenger/VHListening.h"
#include "client/VHUI/VHUICommon/VHUIWindow.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItemInfoPopup.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIItem.h"
#include "engine/scene/Tween.h"

class VHUIFieldAuction;

// One of the items that come under the hammer.
class VHUIFieldAuctionItem : public engine::Component {
 public:
  enum E_PROGRESS { WAITING = 0, UNDER_HAMMER = 1, DONE = 2 };

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void Init(VHUIFieldAuction* owner, int index, const ITEM_FACTOR& item);
  void SetProgress(int progress);
  const ITEM_FACTOR& ItemFactor() const { return _ItemFactor; }

  engine::Ref<VHUIItem> _Item;
  engine::Ref<engine::Text> _ProgressTxt;
  engine::Ref<VHUIButton> _infoBtn;

 private:
  VHUIFieldAuction* _Owner = nullptr;
  int _Index = 0;
  ITEM_FACTOR _ItemFactor;
};

// The auction after a field boss: a queue of items, sold one by one to those who are there. The
// server drives it and ends it; the player can fold the panel away, or leave.
class VHUIFieldAuction : public VHListening<VHUIWindow> {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void OnOpen() { _WaitPanel->SetActive(true); }
  void ItemInfoPopupOn(int index);
  void OnImmedBidBtnClick();
  void OnCalcBtnClick();
  void OnBidBtnClick();

  engine::Ref<engine::GameObject> _MainBg, _WaitItemParent, _WaitPanel, _IngRotateImg;
  engine::Ref<VHUIFieldAuctionItem> _WaitItemObj;
  engine::Ref<VHUIItem> _TargetItem;
  engine::Ref<engine::Text> _TargetItemName, _TargetItemTribe, _BidHighGold, _BidHighName,
      _LeftTime, _MinBidCost, _CalcCost, _BidCost, _CurGold;
  engine::Ref<engine::Image> _FillImg;
  engine::Ref<VHUIButton> _ImmedBidBtn, _CalcBtn, _BidBtn, _CloseBtn, _HideBtn, _RetrunBtn;
  engine::Ref<VHUIInventoryItemInfoPopup> _ItemInfoPopup;
  engine::Ref<VHUICalculater> _Clac;

 private:
  void RegisterMsgListeners(VHMsnLRT val) override;
  void UI_FIELD_AUCTION_ITEM_INFO(int infoState, int auctionIndex, ITEM_FACTOR& itemFactor);
  void UI_FIELD_AUCTION(int auctionState, int time, int price, std::string avatarName,
                        ITEM_FACTOR& itemFactor);

  const VHUIFieldAuctionItem* Current() const;  // null before the first item and behind the last
  void Init(int price, const std::string& avatarName);
  void StartItem();
  void NextItem();
  void AuctionTimerStart(int time);
  void ShowLeftTime(int seconds);
  void ShowGold();
  void Fold(bool isFolded);
  void SetBid(int gold);
  void Bid(std::int64_t gold);
  void AskToLeave();

  std::vector<engine::Ref<VHUIFieldAuctionItem>> _AItemList;
  int _AItemIndex = -1;
  bool _TakesBids = false;  // not between two items
  std::int64_t _BidGoldCost_immed = 0;
  int _BidGoldCost = 0;
  engine::TweenHandle _CurTimerTween, _CurFillTween;
};
