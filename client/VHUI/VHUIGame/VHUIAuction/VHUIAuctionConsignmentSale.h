#pragma once

#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionBag.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionItem.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"
#include "engine/ui/ListView.h"

// The market's sale page: the bag, from which the player offers items, and what is on offer. The
// own listings are asked for anew after each change, as soon as no other answer is awaited.
class VHUIAuctionConsignmentSale : public VHUIPanel,
                                   public IVHUIIntegratedBagOwner,
                                   public engine::ListSource {
 public:
  static constexpr int MAX_LISTINGS = 10;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;
  void OnUpdate() override;

  void Init(IVHUIAuctionCommon* owner);
  void Open();
  void Close();
  bool IsOpen() const { return _IsOpen; }
  void EnrollItemList();  // the dialog's list are the own listings
  void AskAnew() { _MustAsk = true; }

  void OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) override;

  int GetNumberOfCells() override;
  float GetCellViewSize(int) override { return _CellSize; }
  engine::Component* GetCellView(int index) override;

  engine::Ref<VHUIAuctionBag> _Bag;
  engine::Ref<engine::ListView> _Scroller;
  engine::Ref<VHUIAuctionItem> _Row;
  engine::Ref<engine::Text> _EmptyLabel;
  float _CellSize = 80;

  // Raised when the server has answered for an item, whatever it said.
  std::function<void()> OnRegistered;

 protected:
  void RegisterMsgListeners(VHMsnLRT val) override;

 private:
  void Register(const VHSlotRef& item, int count, int gold);
  void R_MARKET_REGISTER_OK(int tResult);
  void R_MARKET_CANCEL_OK(int tResult);

  IVHUIAuctionCommon* _Owner = nullptr;
  bool _IsOpen = false, _MustAsk = false;
};
