#pragma once

#include <map>

#include "client/VHCommon/VHRequestRun.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryBag.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

// Items of the bag that the player means to sell.
struct DisposeItemPack {
  VHSlotRef Item;
  int SellCost = 0;  // of one, in silver
  int SellCount = 1;
  std::int64_t TotalCost() const { return std::int64_t{SellCost} * SellCount; }
};

// Sells items for silver: one that the player chose, and others as they tap them, or by grade all
// of a tab. Each request is for the item that was chosen, and follows the reply to the last one.
class VHUIDisposeItemPopup : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnDisabled() override;

  // Lets the player think twice about what can't be brought back; calls `sell` if it may be sold.
  static void CheckSale(const ITEM_FACTOR& itemFactor, const std::function<void()>& sell);

  void Initialize(bool isBulk, int bagMenuIndex);
  void AddDisposeItem(int inventoryIndex, const ITEM_FACTOR& itemFactor);  // or takes it out again
  void UpdateDisposeItemList(bool isSold);                                 // the reply to a sale
  void ShowMarks() const;  // on the cells of the bag, which has been drawn anew

  void OnClickGradeBtns(int index);
  void OnClickDisposeBtn();
  void OnClickCloseBtn();

  bool IsSelling() const { return _Sale.IsRunning(); }
  const std::map<int, DisposeItemPack>& Packs() const { return _DisposeItemPackDic; }
  std::int64_t TotalCost() const;

  // Given by the dialog
  engine::Ref<VHUIInventoryBag> Bag;
  engine::Ref<VHUICalculater> Keypad;
  std::function<void()> OnChanged;  // a sale has ended, or the popup was closed

  engine::Ref<engine::GameObject> _SingleDisTxt, _BulkDisTxt, _GradeRow;
  std::vector<engine::Ref<VHUIButton>> _GradeBtns;
  std::vector<engine::Ref<engine::GameObject>> _GradeBtnOnImgs;
  engine::Ref<engine::Text> _SilverCountTxt;
  engine::Ref<VHUIButton> _DisposeBtn, _CloseBtn;

 private:
  void Put(const VHSlotRef& item, int count);  // 0 takes it out
  void RefreshSliverCost();
  VHRequestRun::Step DisposeItem();

  std::map<int, DisposeItemPack> _DisposeItemPackDic;  // by slot
  VHRequestRun _Sale;
  int _SellingSlot = -1;
  int _BagMenuType = VHBagList::ETC;
};
