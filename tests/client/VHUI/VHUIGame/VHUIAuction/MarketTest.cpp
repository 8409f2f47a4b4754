/*
 * Tests the market dialog against a made-up server: a test fills the list of offers, and Answer
 * sends it as a start, the items and an end. The search page keeps the last answer and sorts,
 * filters and pages it by itself, while the sale page asks for the player's own offers. Only one
 * request can be open at a time, so several cases are about what happens to a search, a purchase
 * or a page change that comes in between.
 */
#include "client/VHUI/VHUIGame/VHUIAuction/VHMarketRules.h"
#include "client/VHUI/VHUIGame/VHUIAuction/VHUIAuctionDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

using VHUIDT::AUCTION_INFO;
constexpr int kNow = 1'000'000, kHour = 3600;
constexpr int kSabre = 16;  // sort

struct MarketRig : InventoryRig {
  engine::Ref<VHUIAuctionDlg> dlg;
  // Answer leaves the list as it is, so the same offers come again until a test changes them.
  std::vector<AUCTION_INFO> market;  // what the server answers

  MarketRig() {
    PassTo(kNow);
    rules.Load<VHUIAssetDataTable>({{225, "auction", "ui@layout"}});
    rules.avatar.mGoldMoney = 1000;
    VHStringTable::Set(kSword, "Plain sword");
    VHStringTable::Set(kDivineSword, "Divine Sword");
    VHStringTable::Set(2488, "{0} x{1}: {2}");
  }
  // Tests count in seconds, but the clock takes milliseconds; the multiplication is done in 64
  // bits because a million seconds times 1000 is close to the limit of an int.
  static void PassTo(int second) { engine::TheClock().SetUtc(second * std::int64_t{1000}); }
  void Offer(int index, int item, int count, int price, int ends = kNow + kHour) {
    market.push_back({index, "Bina", {item, count}, price, ends});
  }
  VHUIAuctionSearch& Open() {
    dlg = dynamic_cast<VHUIAuctionDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::AUCTION, 0));
    REQUIRE(dlg);
    Frame();
    return *dlg->_AuctionSearch;
  }
  VHUIAuctionConsignmentSale& OpenSale() {
    Open();
    dlg->_MenuBtns[1]->_Button->onClick();
    return *dlg->_AuctionSale;
  }
  // Touches are blocked from the start of an answer to its end, so the player can't act on half a
  // list.
  void Answer() {
    Reply(VHPacketID::R_MARKET_SEARCH_START);
    CHECK(scene->TouchBlockObj->IsActive());
    for (const AUCTION_INFO& listing : market) Reply(VHPacketID::R_MARKET_SEARCH_ITEM, listing);
    Reply(VHPacketID::R_MARKET_SEARCH_END);
    CHECK_FALSE(scene->TouchBlockObj->IsActive());
  }
  std::string Searches() { return Sent<1>(VHRequestID::T_MARKET_SEARCH); }
  void LookForSabres() { dlg->_AuctionSearch->_WeaponOption->_Buttons[4]->_Button->onClick(); }
  std::string Rows() {  // their prices
    std::string all;
    engine::ListView& list = *dlg->_AuctionSearch->_Scroller;
    for (int i = 0; i < list.Count(); ++i)
      all += list.RowAt(i)->GetComponent<VHUIAuctionItem>()->_PriceLabel->Get() + ' ';
    return all;
  }
  VHUIAuctionItem& Row(engine::ListView& list, int index) {
    REQUIRE(list.RowAt(index));
    return *list.RowAt(index)->GetComponent<VHUIAuctionItem>();
  }
  // Leaves out the OK button, so a test can correct the number or go on to another field first.
  void Type(int number) {
    for (const char digit : std::to_string(number)) dlg->_Calculater->OnNumberBtnClick(digit - '0');
  }
  std::string AnswerQuestion(bool yes = true) {
    auto* box = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(box);
    // The text is read before the press, since the box may be gone after the frame.
    const std::string question = box->MsgLbl->Get();
    (yes ? box->YesBtn : box->NoBtn)->onClick();
    Frame();
    return question;
  }
};

}  // namespace

TEST_CASE_FIXTURE(MarketRig, "one answer of the server serves for many questions") {
  VHUIAuctionSearch& search = Open();
  // Four of the six offers below can be shown, so pages of three make two of them, with the
  // dearest alone on the second.
  search._DataCountPerPage = 3;
  // No kind of item is chosen yet, so there is nothing to ask the server for.
  Tap(search._SearchBtn);
  CHECK(Banner() == "2483_!S|");
  CHECK(search._EmptyLabel->IsActive());
  Offer(1, kSword, 1, 30);
  Offer(2, kDivineSword, 1, 900);
  Offer(3, kSword, 1, 10, kNow + 60);
  Offer(4, kSword, 1, 20, kNow);  // over
  Offer(5, 987'654, 1, 1);        // nobody knows this item
  Offer(6, kDivineSword, 1, 40);
  Tap(search._WeaponBtn);
  LookForSabres();
  CHECK(Searches() == "16");
  Answer();
  CHECK(Rows() == "10 30 40 ");
  CHECK(search._Page->_PageLabel->Get() == "1/2");
  Tap(search._Page->_NextButton);
  CHECK(Rows() == "900 ");
  search._ItemGradeOption->_Buttons[3]->_Button->onClick();
  CHECK(Rows() == "40 900 ");              // on the only page that is left
  Reply(VHPacketID::R_MARKET_SEARCH_END);  // a second time: the rest is still known
  Tap(search._ArrayBtn);
  CHECK(Rows() == "900 40 ");
  Tap(search._ItemGradeBtn);
  Tap(search._ItemGradeBtn);
  // The grade no longer hides the plain swords. The search minds capitals: it finds "Plain sword"
  // but not "Divine Sword".
  search._SearchInputField->on_end_edit("sword");
  Tap(search._SearchBtn);
  CHECK(Rows() == "30 10 ");
  // Offer 3 ends at this very second and drops out of the known answer without a new request.
  PassTo(kNow + 60);
  Tap(search._SearchBtn);
  CHECK(Rows() == "30 ");
  CHECK(Searches().empty());

  // After 601 seconds the known answer is too old, and the same search goes to the server again;
  // after 60 it still served.
  PassTo(kNow + 601);
  Tap(search._SearchBtn);
  CHECK(Searches() == "16");
  market.clear();
  Answer();
  CHECK(search._EmptyLabel->IsActive());
  CHECK(search._Page->_PageLabel->Get() == "1/1");
}

TEST_CASE_FIXTURE(MarketRig, "a search that wasn't sent is sent by the next try") {
  VHUIAuctionSearch& search = Open();
  // The open mailbox request keeps the search from being sent. The failed search mustn't pass for
  // an answered one, or the tap after the reply would send nothing.
  CHECK(VH_NETWORK_OBJECT::Instance().T_GET_MAILBOX_INFO());
  Tap(search._WeaponBtn);
  LookForSabres();
  CHECK(Searches().empty());
  Reply(VHPacketID::R_GET_MAILBOX_INFO_OK, 0, G_MEMBER_INFO());
  Tap(search._SearchBtn);
  CHECK(Searches() == "16");
}

TEST_CASE_FIXTURE(MarketRig, "five of twenty are bought, whatever the row shows by then") {
  VHUIAuctionSearch& search = Open();
  // Twenty at 150 each against 1000 gold: five cost 750, seven would cost 1050.
  Offer(7, kPotion, 20, 150, kNow + kHour);
  Tap(search._WeaponBtn);
  LookForSabres();
  dlg->Filter().ClearSortOption();  // as when another kind is opened meanwhile
  Answer();
  VHUIAuctionItem& row = Row(*search._Scroller, 0);
  const auto bought = [&] { return Sent<3>(VHRequestID::T_MARKET_BUY); };

  Tap(row._BuyBtn);
  CHECK(dlg->_ItemInfoPopup->IsActive());
  Type(21);
  Tap(dlg->_Calculater->_OkBtn);
  CHECK(Banner() == "99927_!S|");
  // The refused 21 is still in the calculator, and each tap takes off one digit.
  Tap(dlg->_Calculater->_BackBtn);
  Tap(dlg->_Calculater->_BackBtn);
  SUBCASE("more than the player can pay") {
    Type(7);
    Tap(dlg->_Calculater->_OkBtn);
    CHECK(Banner() == "10527_!S|");
    CHECK_FALSE(scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>());
  }
  SUBCASE("nothing after all") {
    // Leaves the calculator only; the offer can still be bought afterwards.
    dlg->OnABB();
    CHECK_FALSE(dlg->_Calculater->IsActive());
    CHECK(Banner().empty());
  }
  SUBCASE("five") {
    Type(5);
    Tap(dlg->_Calculater->_OkBtn);
    // The row is given another offer while the question is open. The purchase must keep what was
    // asked about: offer 7, its end at 1,000,000 + 3600, and five pieces.
    row.SetItem(dlg.Get(), 0, {8, "Taro", {kSword, 1}, 1, kNow + 1}, false);
    CHECK(AnswerQuestion() == "23_!S x5: 750");
    CHECK(bought() == "7 1003600 5");
    Reply(VHPacketID::R_MARKET_BUY_OK, 0, 7);
    // The purchase has changed the stock, so the same kind is asked for again instead of using the
    // known answer.
    CHECK(Searches() == "16");
    market[0].tItemFactor.mDuplication = 15;
    Answer();
    CHECK(Row(*search._Scroller, 0)._Item->_ItemCountTxt->Get() == "15");
    CHECK(Banner().empty());
  }
  SUBCASE("none of an offer that has ended") {
    dlg->OnABB();
    // An offer that ends at the present second is over already, so the tap buys nothing and the
    // row goes.
    PassTo(kNow + kHour);
    Tap(row._BuyBtn);
    CHECK(Banner() == "2508_!S|");
    CHECK(search._EmptyLabel->IsActive());
  }
  // Holds for all the branches: after "five" it shows that no second purchase was sent.
  CHECK(bought().empty());
}

TEST_CASE_FIXTURE(MarketRig, "what the market takes from the bag, and gives back") {
  // Of these only the divine sword, the ring and the potion may be sold, which are slots 1 to 3.
  const int slots[] = {kSword, kDivineSword, kRing, kPotion, kQuestItem, kBox};
  for (int slot = 0; slot < 6; ++slot) Put(slot, slots[slot], 20);
  VHUIAuctionConsignmentSale& sale = OpenSale();
  // Search 0 asks for the player's own offers, here none.
  CHECK(Searches() == "0");
  Answer();
  std::string shown;
  for (int slot = 0; slot < 100; ++slot)
    if (sale._Bag->Cell(slot)->IsActive()) shown += std::to_string(slot) + ' ';
  CHECK(shown == "1 2 3 ");
  const auto registered = [&] { return Sent<3>(VHRequestID::T_MARKET_REGISTER); };

  Gain(50, kPotion, 20);  // after the page was opened
  REQUIRE(sale._Bag->Cell(50)->IsActive());
  sale._Bag->Cell(50)->OnButtonClick();
  // The number goes into the count first; after the change of tab the digits make up the price.
  Type(5);
  dlg->_Calculater->OnCountTabClick(VHCalculaterValues::GOLD);
  SUBCASE("too dear") {
    Type(200'000);
    Tap(dlg->_Calculater->_OkBtn);
    CHECK(Banner() == "2503_!S|");
    CHECK(registered().empty());
  }
  SUBCASE("something else has come to that place") {
    Type(1000);
    // The slot is checked again at the OK, otherwise the sword would be sold for the potion's
    // price.
    Put(50, kDivineSword);
    Tap(dlg->_Calculater->_OkBtn);
    CHECK(registered().empty());
  }
  SUBCASE("ten offers are the most") {
    // The limit is judged by the offers in the last answer, so they have to arrive before the OK.
    for (int i = 0; i < 10; ++i) Offer(i, kRing, 1, 5);
    Answer();
    Type(1000);
    Tap(dlg->_Calculater->_OkBtn);
    CHECK(Banner() == "98505_!S|");
    CHECK(registered().empty());
  }
  SUBCASE("sold, and taken back") {
    Type(1000);
    Tap(dlg->_Calculater->_OkBtn);
    CHECK(registered() == "50 5 1000");
    Reply(VHPacketID::R_MARKET_REGISTER_OK, 0);
    CHECK(Banner() == "98507_!S|");
    CHECK_FALSE(dlg->_ItemInfoPopup->IsActive());
    // The list of own offers is fetched again after a sale, and likewise after one is taken back.
    CHECK(Searches() == "0");
    Offer(3, kPotion, 5, 1000);
    Answer();
    VHUIAuctionItem& row = Row(*sale._Scroller, 0);
    CHECK_FALSE(row._BuyBtn->IsActive());
    Tap(row._SellCancelBtn);
    AnswerQuestion();
    CHECK(Sent<1>(VHRequestID::T_MARKET_CANCEL) == "3");
    Reply(VHPacketID::R_MARKET_CANCEL_OK, 0, 0);
    CHECK(Banner() == "98509_!S|");
    CHECK(Searches() == "0");
  }
}

TEST_CASE_FIXTURE(MarketRig, "an answer goes to the page that asked") {
  VHUIAuctionSearch& search = Open();
  Offer(1, kSword, 1, 30);
  Tap(search._WeaponBtn);
  LookForSabres();
  // The search for sabres is still open, so the sale page can't send its own request yet.
  dlg->_MenuBtns[1]->_Button->onClick();
  CHECK(Searches() == "16");
  Answer();
  // The sabres went to the search page. The answer has freed the way for the request of the sale
  // page.
  CHECK(dlg->_AuctionSale->GetNumberOfCells() == 0);
  CHECK(Searches() == "0");  // now it can be asked
  market = {{2, "Mira", {kRing, 1}, 70, kNow + kHour}};
  Answer();
  CHECK(Row(*dlg->_AuctionSale->_Scroller, 0)._PriceLabel->Get() == "70");
  // Back on the search page its own answer is still there, untouched by the one for the sale page.
  dlg->_MenuBtns[0]->_Button->onClick();
  CHECK(Rows() == "30 ");
  CHECK(Searches().empty());

  dlg->_MenuBtns[1]->_Button->onClick();
  CHECK(Searches() == "0");
  Answer();
  Reply(VHPacketID::R_MARKET_BUY_OK, 0, 1);  // of a purchase before
  // The purchase makes the search page ask again even while the sale page is open, and the sale
  // page's request follows that answer.
  CHECK(Searches() == "16");
  Answer();
  CHECK(Searches() == "0");
}

TEST_CASE_FIXTURE(MarketRig,
                  "a full bag is named as the reason when nothing comes from the market") {
  OpenSale();
  // Both replies carry a refusal, the purchase first, so the banners come in that order.
  const auto told = [&] {
    Reply(VHPacketID::R_MARKET_BUY_OK, 1, 7);
    Reply(VHPacketID::R_MARKET_CANCEL_OK, 1, 0);
    return Banner();
  };
  CHECK(told() == "10340_!S|2477_!S|");
  // With every slot taken, the full bag replaces both of the general reasons.
  for (ITEM_FACTOR& slot : rules.avatar.mInventoryInfo) slot = {kSword, 1};
  CHECK(told() == "10227_!S|10227_!S|");
}

TEST_CASE_FIXTURE(MarketRig, "how long an offer still stands") {
  VHStringTable::Set(10344, "{0} d");
  VHStringTable::Set(10351, "{0} h ");
  // From a day on only the days are named: 1441 minutes lose their odd minute. Below that it is
  // hours and minutes, then minutes alone. Exactly 60 seconds has a text of its own, and 59 shares
  // one with an offer that is over.
  constexpr struct {
    int seconds;
    const char* text;
  } kCases[] = {{1441 * 60, "1 d"}, {1439 * 60, "23 h 59 min"}, {60 * 60, "1 h 0 min"},
                {2 * 60, "2 min"},  {60, "94000_!S"},           {59, "2544_!S"},
                {-5, "2544_!S"}};
  for (const auto& [seconds, text] : kCases)
    CHECK(VHMarketRules::RemainText({.tPeriod = kNow + seconds}) == text);
}
