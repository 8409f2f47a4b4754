#pragma once

#include <array>
#include <vector>

#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryItem.h"

class VHPlayerActor;
class VHUITradeDlg;

// The table of a trade: what each of the two offers, and the steps to its end. First an offer is
// locked, then both approve. Own items lie in slots 0 to 4, the partner's in 5 to 9.
class VHUITrade : public engine::Component, public IVHUIItemOwner {
 public:
  static constexpr int MAX_TRADE = 5;

  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  void Begin();  // with the player whom the server has named
  void InitializeOrReset(VHUITradeDlg* owner);
  void RegistMyItemNSilver(int slot, int count);  // slot of the bag; -1: silver
  void RegistOtherItemNSilver(int slotIndex, const ITEM_FACTOR& itemFactor);
  void NotifyItemListener(int slot, ITEM_FACTOR& itemFactor, bool isEquipInBag) override;
  void ItemClickedBorderClear();

  void ChangeToApproveBtn();    // the own offer is locked
  void ChangeOtherToApprove();  // the partner's is
  void ChageToWaitApprove();    // for the partner to approve too
  void OnTradeBtnClick();
  void OnApproveBtnClick();
  bool OnCancleBtnClick();  // false: no answer can be hoped for

  const VHPlayerActor* Partner() const;  // null while out of sight

  engine::Ref<engine::Text> _MyNameTxt, _OtherNameTxt, _MySilverTxt, _OtherSilverTxt,
      _TradeStateTxt;
  std::vector<engine::Ref<VHUIInventoryItem>> _MyItems, _OtherItems;
  engine::Ref<engine::GameObject> _MyApprovePanel, _OtherApprovePanel;
  engine::Ref<VHUIButton> _TradeBtn, _ApproveBtn, _CancleBtn;

 private:
  bool Ask(int step);

  VHUITradeDlg* _Owner = nullptr;
  // The player may tap others while the trade is open.
  int _PartnerIndex = -1, _PartnerUnique = -1;
  std::array<ITEM_FACTOR, MAX_TRADE> _OtherItemFactors{};
  int _OtherSilver = 0;
  int _MyTradeItemCount = 0;
  bool _IsAskedToEnd = false;
};
