/*
 * Follows an auction panel from its queue through the bidding to its end, all of it driven by
 * broadcast messages. News carries the state, time, price and highest bidder, and the panel
 * answers with bids the player can afford and needs to make. A new start moves on to the next item
 * in the queue, so the queue has to be filled first, as the rig does.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIFieldAuction.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct AuctionRig : InventoryRig {
  VHUIFieldAuction& panel = Make<VHUIFieldAuction>("field_auction_panel");
  // Turns empty once the panel is destroyed, which the plain reference above can't tell.
  engine::Ref<VHUIFieldAuction> kept = &panel;

  AuctionRig() {
    panel.OnOpen();
    rules.avatar.mGoldMoney = 2000;
    for (int item : {int{kSword}, int{kRing}}) Queue(1, item);
    Queue(2, 0);
  }
  static void Queue(int state, int item) {
    ITEM_FACTOR record{item, 1};
    VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(VHMsgID::UI_FIELD_AUCTION_ITEM_INFO, state, 0,
                                                      record);
  }
  static void News(int state, int price = 0, const char* name = "", int time = 30) {
    ITEM_FACTOR record{kSword, 1};
    VHRefMessenger1<int, int, int, std::string, ITEM_FACTOR>::Broadcast(
        VHMsgID::UI_FIELD_AUCTION, state, time, price, name, record);
  }
  std::string Bids() { return Sent<1>(VHRequestID::T_AUCTION); }
  std::string Marks() {
    std::string all;
    for (engine::GameObject* row : panel._WaitItemParent->Children())
      if (row->IsActive())
        all += row->GetComponent<VHUIFieldAuctionItem>()->_ProgressTxt->Get() + ' ';
    return all;
  }
  void TypeBid(int gold) {
    Tap(panel._CalcBtn);
    for (const char digit : std::to_string(gold)) panel._Clac->OnNumberBtnClick(digit - '0');
    Tap(panel._Clac->_OkBtn);
    Tap(panel._BidBtn);
  }
};

}  // namespace

TEST_CASE_FIXTURE(AuctionRig, "items are sold one by one to the highest bid") {
  panel.OnImmedBidBtnClick();
  CHECK(Bids().empty());  // nothing is sold yet
  CHECK(Marks() == "95628_!S 95628_!S ");

  News(0, 1000);
  CHECK_FALSE(panel._WaitPanel->IsActive());
  CHECK(Marks() == "95006_!S 95628_!S ");
  CHECK(panel._BidHighName->Get() == " -");
  // The least bid is the price plus 100, not a tenth more: 1900 below accepts 2000, where a tenth
  // would ask for 2090.
  CHECK(panel._MinBidCost->Get() == "1,100");
  Run(25);
  CHECK(panel._LeftTime->Get() == "11627_!S 05 s");
  Banner();

  Tap(panel._ImmedBidBtn);
  CHECK(Bids() == "1100");
  Reply(VHPacketID::R_AUCTION_OK);
  News(2, 1900, "Sora", 10);
  CHECK(panel._LeftTime->Get() == "11627_!S 10 s");
  TypeBid(1999);
  CHECK(Banner() == "95630_!S|");
  TypeBid(2000);
  CHECK(Bids() == "2000");
  Reply(VHPacketID::R_AUCTION_OK);
  // Beyond the 2000 gold she owns.
  TypeBid(2001);
  CHECK(Banner() == "10527_!S|");
  rules.avatar.mAvatarName = "Mira";
  // The price is low enough to pay, so only her being the highest bidder holds the bid back. The
  // handler is also called directly, in case the button takes no tap.
  News(2, 1000, "Mira");
  Tap(panel._ImmedBidBtn);
  panel.OnImmedBidBtnClick();
  CHECK(Bids().empty());  // against herself

  News(5, 2000, "Mira");
  panel.OnImmedBidBtnClick();  // between two items
  CHECK(Bids().empty());
  News(0);
  CHECK(Marks() == "95629_!S 95006_!S ");
  Banner();
  News(3);
  CHECK(Banner() == "");  // none follows
  News(0);                // more than there were in the queue
  panel.OnImmedBidBtnClick();
  CHECK(Bids().empty());

  News(6);
  Frame();
  CHECK_FALSE(kept);
  Run(1);  // nothing of it goes on
}
