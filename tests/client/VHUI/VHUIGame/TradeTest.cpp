/*
 * Plays one side of a trade: it chooses bag items and silver, types counts, and feeds in what the
 * server answers. The partner's moves arrive as replies too, or as changes to the partner's
 * avatar. The first case covers what may be laid on the table, the second the order lock, approve
 * and end, where the dialog normally waits for the server before it closes.
 */
#include "client/VHUI/VHUIGame/VHUITrade/VHUITradeDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct TradeRig : InventoryRig {
  engine::Ref<VHUITradeDlg> dlg;
  VHPlayerActor& partner = Other(3, Someone({2, 0, 0}));

  TradeRig() {
    rules.Load<VHUIAssetDataTable>({{125, "inventory_trade", "ui@layout"}});
    rules.avatar.mInventorySilverMoney = 500;
    Put(0, kPotion, 9);
    Put(1, kPotion, 4);
    Put(2, kSword);
    // The partner has to be set before the dialog opens, for it keeps the one it finds then: the
    // steps sent later carry 103 3, not 77 77.
    VH_GLOBAL_DATA::SetCommunicationTargetInfo(partner.ObjectIndex, partner.UniqueNumber);
    dlg = dynamic_cast<VHUITradeDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY_TRADE, 0));
    REQUIRE(dlg);
    Frame();
    // The player taps somebody else: the trade goes on with the partner.
    VH_GLOBAL_DATA::SetCommunicationTargetInfo(77, 77);
  }
  // The tab is worked out from what lies in the slot, so the slot must be filled before it is
  // chosen.
  void Choose(int slot) {
    const VHItemRow row = rules.avatar.mInventoryInfo[slot];
    dlg->_InventoryBag->OnBagMenuBtnClick(VHBagList::TabOf(row), true);
    dlg->_InventoryBag->CellOf(slot)->OnItemBtnClick();
  }
  void Type(int number) {
    for (const char digit : std::to_string(number)) dlg->_Calculator->OnNumberBtnClick(digit - '0');
    Tap(dlg->_Calculator->_OkBtn);
  }
  // Work 3 lays an item on the player's side and 7 on the partner's; 5 is the partner's silver,
  // with the amount in the count.
  void Lies(int work, int place, int item, int count) {
    Reply(VHPacketID::R_TRADE_INFO, work, place,
          ITEM_FACTOR{.mIndex = item, .mDuplication = count});
  }
  void Told(int result, int step) { Reply(VHPacketID::R_COMMUNITY_OK, result, step, 103, 3); }
  std::string Offers() { return Sent<3>(VHRequestID::T_INVENTORY_TO_TRADE); }
  std::string Steps() { return Sent<3>(VHRequestID::T_COMMUNITY); }
};

enum { kCancel = 7, kLock = 8, kApprove = 9 };

}  // namespace

TEST_CASE_FIXTURE(TradeRig, "what goes on the table") {
  Tap(dlg->_RegistItemBtn);
  CHECK(Banner() == "100368_!S|");  // nothing is chosen
  Choose(0);
  Tap(dlg->_RegistItemBtn);
  dlg->_Calculator->OnCancleBtnClick();
  CHECK(Offers() == "");
  Tap(dlg->_RegistItemBtn);
  Type(7);
  // Slot, count and place on the table: the sword below goes to place 1, since the potions hold
  // place 0.
  CHECK(Offers() == "0 7 0");
  Lies(3, 0, kPotion, 7);
  Reply(VHPacketID::R_INVENTORY_TO_TRADE_OK, 0, 0, 7, 0);
  Banner();
  CHECK(dlg->_Trade->_MyItems[0]->IsActive());
  Choose(1);
  Tap(dlg->_RegistItemBtn);
  CHECK(Banner() == "11206_!S|");  // of that kind there is one already
  Choose(2);
  // The slot is compared with the chosen item at the tap, so the ring isn't offered in the sword's
  // stead. Once the sword is back, the old choice holds again.
  Put(2, kRing);
  Tap(dlg->_RegistItemBtn);
  CHECK(Banner() == "100368_!S|");  // it has gone meanwhile
  Put(2, kSword);
  Tap(dlg->_RegistItemBtn);
  CHECK(Offers() == "2 1 1");
  Reply(VHPacketID::R_INVENTORY_TO_TRADE_OK, 1, 2, 1, 1);
  CHECK(Banner() == "100400_!S|");

  Tap(dlg->_RegistSilverBtn);
  // One more than the 500 the player owns; exactly 500 may be offered.
  Type(501);
  CHECK(Banner() == "10528_!S|");
  Tap(dlg->_RegistSilverBtn);
  Type(500);
  CHECK(Offers() == "-1 500 -1");

  Lies(7, 4, kRing, 1);
  Lies(7, 5, kRing, 1);  // there is no such place
  Lies(5, -1, 0, 2'000'000'000);
  CHECK(dlg->_Trade->_OtherItems[4]->IsActive());
  CHECK(dlg->_Trade->_OtherSilverTxt->Get() == "2,000,000,000");
  dlg->_Trade->_OtherItems[4]->OnItemBtnClick();
  CHECK(dlg->_ItemInfoPopup->IsActive());
  Lies(7, 4, 987'654, 1);  // nobody knows it, and it must not pass for the ring
  dlg->_Trade->_OtherItems[4]->OnItemBtnClick();
  CHECK_FALSE(dlg->_ItemInfoPopup->IsActive());
}

TEST_CASE_FIXTURE(TradeRig, "both lock, both approve, and either can end it") {
  VHUITrade& table = *dlg->_Trade;
  Tap(table._TradeBtn);
  CHECK(Steps() == "8 103 3");
  Told(0, kLock);
  CHECK_FALSE(dlg->_RegistItemBtn->IsActive());
  // Element 1 marks a side as locked. Approving needs it on both sides, and so far only the player
  // has it.
  me->AvatarInfo.mCommunityObjectInfo[1] = 1;
  Banner();
  Tap(table._ApproveBtn);
  CHECK(Banner() == "12083_!S|");  // the partner hasn't locked
  partner.AvatarInfo.mCommunityObjectInfo[1] = 1;
  SUBCASE("approved") {
    Tap(table._ApproveBtn);
    CHECK(Steps() == "9 103 3");
    Told(0, kApprove);
    Told(1, kCancel);  // refused
    CHECK(Dialog());
    SUBCASE("and done") {
      // A cancel step with result 5 closes the dialog, as 0 does, whereas 1 left it open.
      Told(5, kCancel);
    }
    SUBCASE("and called off all the same") {
      dlg->OnABB();
      CHECK(Steps() == "7 103 3");
      Frame();
      CHECK(Dialog());  // the trade goes on until the server ends it
      Told(0, kCancel);
    }
  }
  SUBCASE("called off") {
    dlg->OnABB();
    CHECK(Steps() == "7 103 3");
    CHECK(Dialog());
    SUBCASE("with the server's consent") {
      Told(0, kCancel);
    }
    SUBCASE("though no answer comes") {
      // The first call only asks the server; the second closes the dialog without waiting for it.
      dlg->OnABB();
    }
  }
  Frame();
  CHECK_FALSE(Dialog());
}
