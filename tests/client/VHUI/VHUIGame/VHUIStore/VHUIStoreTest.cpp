/*
 * Checks the shops from the list the server sends to the request that buys, along with the event
 * exchange and the banner picture. StoreRig loads small item and offer tables, and the tests feed
 * in server lists, press tabs, cells and popup buttons, and compare the texts shown with the
 * requests sent. The amount arithmetic and the purchase rules are also called directly, without a
 * dialog. The order matters in the dialog tests: a list has to arrive before its rows can be read,
 * and a frame runs after a tab is pressed.
 */
#include "client/VHDataTable/VHGachaDataTable.h"
#include "client/VHDataTable/VHShopEventDataTable.h"
#include "client/VHDataTable/VHShopGoldDataTable.h"
#include "client/VHDataTable/VHShopSilverDataTable.h"
#include "client/VHUI/VHUIGame/VHUIStore/SurpriseStore/VHUISurpriseStoreDlg.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHShopPurchase.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIBannerChanger.h"
#include "client/VHUI/VHUIGame/VHUIStore/VHUIStoreDlg.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

using Shop = VHEnum::E_SHOP_CLASS_TYPE;
using Cost = VHEnum::E_SHOP_ITEM_COST_TYPE;

struct StoreRig : InventoryRig {
  static constexpr int kWorld = 4, kCart = 128, kKnife = 2001, kCoin = 2003, kPass = 99735,
                       kNames = 700'000;
  G_SHOP_SILVER_INFO silver;
  G_SHOP_EVENT_INFO event;

  StoreRig() {
    using enum VHEnum::E_ITEM_SORT;
    // This is a global that outlives the rig, so the destructor sets it back to 0 for the tests
    // that follow.
    VH_GLOBAL_DATA::SelectedServerNumber = kWorld;
    rules.avatar.mTribe = {2, 2};
    std::vector<VH_ITEM_DATA> items = {
        {.mIndex = kPotion, .mSort = POTION, .mEquipTribe = 1, .mBuyCost = 300, .mStacking = 1},
        {.mIndex = kSword, .mSort = SAPA_SABER, .mEquipTribe = 3, .mBuyCost = 500},
        {.mIndex = kKnife, .mSort = SAPA_KNIFE, .mEquipTribe = 3, .mBuyCost = 500},
        {.mIndex = kRing, .mSort = RING, .mEquipTribe = 2},
        {.mIndex = kCart, .mEquipTribe = 1, .mBuyCost = 1, .mStacking = 1},
        {.mIndex = kPass, .mStacking = 1},
        {.mIndex = kCoin, .mStacking = 1}};
    // Names come out as their number because no text is loaded for them: the potion, item 23, is
    // shown as "700023_!S".
    for (VH_ITEM_DATA& item : items) item.mNameID = kNames + item.mIndex;
    rules.Load<VHItemDataTable>(items);
    rules.Load<VHUIAssetDataTable>(
        {{201, "store", "ui@layout"}, {320, "surprise_store", "ui@layout"}});
    std::vector<VH_SHOP_SILVER_DATA> offers;
    // Offer 4 belongs to world 9 and must not appear in world 4. Offer 7, which the server's list
    // below also names, has no row here at all.
    for (int index = 1; index <= 5; ++index)
      offers.push_back({.mIndex = index, .mServerInfo = {index == 4 ? 9 : kWorld}});
    rules.Load<VHShopSilverDataTable>(offers);
    // Each entry holds the offer's index, its category and its item. They are out of order on
    // purpose: the shop is expected to list offer 1 before offer 5.
    silver.mSHOP_SILVER_FACTOR = {{{5, 0, kPotion},
                                   {2, 1, kSword},
                                   {3, 1, kKnife},
                                   {4, 0, kPotion},
                                   {1, 0, kCart},
                                   {7, 0, kPotion}}};
    rules.Load<VHShopEventDataTable>({{.mIndex = 1, .mServerInfo = {kWorld}},
                                      {.mIndex = 2, .mServerInfo = {kWorld}},
                                      {.mIndex = 3, .mServerInfo = {kWorld}}});
    // In the first entry, 5 potions cost 20 and 8 lots are left. The third has none left, so it
    // isn't listed either.
    event.mSHOP_EVENT_FACTOR = {{{1, 1, {kPotion, 5}, 20, 1, 8},
                                 {2, 1, {kRing, 1}, 20, 1, 8},  // another tribe's
                                 {3, 1, {kPotion, 1}, 20, 1, 0}}};
  }
  ~StoreRig() { VH_GLOBAL_DATA::SelectedServerNumber = 0; }

  VHUIStoreDlg& Open() {
    auto* store = dynamic_cast<VHUIStoreDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::STORE));
    REQUIRE(store);
    Frame();
    return *store;
  }
  std::string Lists() { return Sent<1>(VHRequestID::T_DEMAND_SHOP_INFO); }
  std::string Purchases() { return Sent<4>(VHRequestID::T_SHOP_TO_INVENTORY); }
  // Joins name and price without a gap, so "700023_!S300" is the potion at 300. Cells that are
  // switched off are skipped, because a row can have more cells than offers.
  static std::string Shown(const VHUIStoreDlg& store) {
    std::string all;
    const engine::ListView& list = *store._FundamentalStoreUI->_Scroller;
    for (int line = 0; line < list.Count(); ++line)
      for (const auto& item : list.RowShown<VHUIStoreCellView>(line)->_StoreItem)
        if (item->IsActive())
          all += item->_ShopTitleLabel->Get() + item->_ItemCostLabel->Get() + " ";
    return all;
  }
};

}  // namespace

TEST_CASE("the number that was typed is the number that counts") {
  for (int most : {1, 3, 13, 10'000})
    for (int typed = 0; typed <= most + 1; ++typed) {
      // The money is exactly enough for the given number at a price of 7. Typing runs from 0 to
      // one more than that, so the last round checks that the count is held at the maximum.
      auto amount = VHStoreAmount::Of(std::int64_t{most} * 7, 7, true);
      amount.Enter(typed);
      if (amount.Count != std::min(typed, most)) FAIL(most, " ", typed);
    }
  auto amount = VHStoreAmount::Of(1000, 300, true);
  CHECK(amount.Count == 1);
  // 1000 buys 3 at 300, and the slider gives a share of those 3: half is 1.5, which rounds up to
  // 2. Sliding to 0 gives 0, although the count starts at 1.
  for (const auto& [share, count] : {std::pair{0.f, 0}, {0.5f, 2}, {1.f, 3}}) {
    amount.Slide(share);
    CHECK(amount.Count == count);
  }
  // However much money there is, one purchase stops at 10,000.
  CHECK(VHStoreAmount::Of(2'000'000'000, 1, true).Most == 10'000);
  // Items that don't stack are bought one at a time, though the money would do for 3.
  CHECK(VHStoreAmount::Of(1000, 300, false).Most == 1);
  // One short of the price leaves a count of 0, not the usual starting count of 1.
  CHECK(VHStoreAmount::Of(299, 300, true).Count == 0);
  // A price of 0 must give 0 and not divide by it.
  CHECK(VHStoreAmount::Of(10, 0, true).Most == 0);
  amount = {2'000'000'000, 3, 3};
  // The total is beyond 32 bits and has to be worked out in 64.
  CHECK(amount.Total() == 6'000'000'000);
}

TEST_CASE_FIXTURE(StoreRig, "the silver shop sells what this world has and this tribe can use") {
  rules.avatar.mInventorySilverMoney = 1000;
  VHUIStoreDlg& store = Open();
  CHECK(Lists() == "1");
  Reply(VHPacketID::R_SHOP_SILVER_INFO, silver);
  Reply(VHPacketID::R_SHOP_INFO_OK, 0);
  // Of the four entries in category 0, offers 4 and 7 drop out for want of a row for this world.
  // The prices 1 and 300 come from the item table, since the list carries none.
  CHECK(Shown(store) == "700128_!S1 700023_!S300 ");
  const auto& menus = store._FundamentalStoreUI->_MainTypeButtons;
  CHECK(menus[1]->_ButtonLabel->Get() == VHStringTable::Get(10074));
  // Category 1 is split by the kind of weapon: the knife stands under this tab and the sword under
  // the next, although both entries carry the same category.
  menus[1]->_Button->onClick();
  Frame();
  CHECK(Shown(store) == "702001_!S500 ");
  menus[2]->_Button->onClick();
  Frame();
  CHECK(Shown(store) == "701001_!S500 ");

  menus[0]->_Button->onClick();
  Frame();
  VHUIStoreBuyPopup& popup = *store._StoreBuyPopup;
  // The second cell is offer 5, the potion at 300. With 1000 silver the maximum button gives 3,
  // hence shop 1, offer 5 and count 3 in the request.
  store._FundamentalStoreUI->_Scroller->RowShown<VHUIStoreCellView>(0)
      ->_StoreItem[1]
      ->_ItemButton->onClick();
  popup._MaxButton->onClick();
  Tap(popup._BuyItemButton);
  CHECK(Purchases() == "1 5 3 0");
  // The popup closes when the request goes out, before any answer.
  CHECK_FALSE(popup.IsActive());
  Reply(VHPacketID::R_SHOP_TO_INVENTORY_OK, 2, 1, 23, 3, 0);
  CHECK(Banner() == "100380_!S|10340_!S|");

  SUBCASE("another shop, and back: a new list of the first kind") {
    // The silver list received earlier is not used again: coming back asks for it anew, so both
    // requests are seen.
    Tap(store._GoldStoreButton->_Button);
    Tap(store._SilverStoreButton->_Button);
    CHECK(Lists() == "2; 1");
  }
  SUBCASE("no list") {
    // A refused list closes the whole dialog after its banner.
    Reply(VHPacketID::R_SHOP_INFO_OK, 1);
    CHECK(Banner() == "12787_!S|");
    CHECK_FALSE(Dialog());
  }
}

TEST_CASE_FIXTURE(StoreRig, "the list of the event shop comes anew as long as it is open") {
  VHUIStoreDlg& store = Open();
  Reply(VHPacketID::R_SHOP_INFO_OK, 0);
  // Throws away the request made on opening, so that the next check sees just the one for the
  // event tab.
  Lists();
  Tap(store._EventStoreButton->_Button);
  CHECK(Lists() == "4");
  Reply(VHPacketID::R_SHOP_EVENT_INFO, event);
  store._FundamentalStoreUI->_MainTypeButtons[1]->_Button->onClick();
  Frame();
  CHECK(Shown(store) == "700023_!S ×520 ");

  const auto& row =
      store._FundamentalStoreUI->_Scroller->RowShown<VHUIStoreCellView>(0)->_StoreItem[0];
  // A mark set by hand. Filling the row again would overwrite it, so its survival shows that an
  // equal list leaves the rows alone.
  row->_ItemCostLabel->Set(" stays");
  Reply(VHPacketID::R_SHOP_EVENT_INFO, event);  // nothing has changed: no row is touched
  CHECK(Shown(store) == "700023_!S ×5 stays ");

  VHUIStoreBuyPopup& popup = *store._StoreBuyPopup;
  const auto renew = [&](int price, int left) {
    event.mSHOP_EVENT_FACTOR[0].sPrice = price;
    event.mSHOP_EVENT_FACTOR[0].mRemainNum = left;
    Reply(VHPacketID::R_SHOP_EVENT_INFO, event);
  };
  // The popup is opened from the list itself, so its offer has the same index as the entry that is
  // changed below.
  popup.Open(VHShopOffers::Of(event).front());
  // A new price must reach the open popup as well as the row, or the player would agree to 20 and
  // be charged 30.
  renew(30, 7);
  CHECK(popup._itemPriceLabel->Get() == "30");  // what is bought is what is seen
  CHECK(Shown(store) == "700023_!S ×530 ");
  // Once nothing is left, the popup can't stay open on the offer.
  renew(30, 0);
  CHECK_FALSE(popup.IsActive());
  // A little over three seconds bring exactly one new request.
  Run(3.1);
  CHECK(Lists() == "4");
  Tap(store._SilverStoreButton->_Button);
  CHECK(Lists() == "1");
  // Seven seconds would be time for two more requests if leaving the event tab did not stop them.
  Run(7);
  CHECK(Lists() == "");
}

TEST_CASE_FIXTURE(StoreRig, "what stands against a purchase") {
  // Price and item are taken from this offer as it stands. Index 7 has no row in the tables, and
  // Buy doesn't need one.
  VHUIDT::SHOP_ITEM_INFO offer{.ShopIndex = 7, .ItemIndex = kPotion, .Price = 100};
  const auto buy = [&](Shop shop, Cost cost, int count = 1) {
    offer.ShopClassType = shop;
    offer.CostType = cost;
    VHShopPurchase::Buy(offer, count);
    const std::string asked = Purchases();
    // A request is answered with success before the next attempt. That answer shows no banner, so
    // a purchase that went out returns its four numbers alone.
    if (!asked.empty()) Reply(VHPacketID::R_SHOP_TO_INVENTORY_OK, 0, 1, 23, 1, 0);
    return asked + Banner();
  };
  // Nothing can be paid yet, and each kind of money has its own refusal. The event shop gives the
  // same one as the kill point shop, because the cost type decides and not the shop.
  CHECK(buy(Shop::SILVER_SHOP, Cost::SILVER_ITEM) == "10528_!S|");
  CHECK(buy(Shop::GOLD_SHOP, Cost::GOLD_ITEM) == "10527_!S|");
  CHECK(buy(Shop::KILL_POINT_SHOP, Cost::POINT_ITEM) == "10555_!S|");
  CHECK(buy(Shop::EVENT_SHOP, Cost::POINT_ITEM) == "10555_!S|");
  // 100 of each is exactly the price of one, which is enough.
  rules.avatar.mInventorySilverMoney = rules.avatar.mGoldMoney = rules.avatar.mKillPlayerPoint[1] =
      100;
  // A count of 0 is dropped without a request or a banner.
  CHECK(buy(Shop::SILVER_SHOP, Cost::SILVER_ITEM, 0) == "");
  // The total is 5,000,000,000, more than 32 bits can hold, and it must still count as too much.
  CHECK(buy(Shop::SILVER_SHOP, Cost::SILVER_ITEM, 50'000'000) == "10528_!S|");
  CHECK(buy(Shop::KILL_POINT_SHOP, Cost::POINT_ITEM) == "3 7 1 0");
  // The silver would do, yet the cart is turned down with a banner of its own.
  offer.ItemIndex = kCart;
  CHECK(buy(Shop::SILVER_SHOP, Cost::SILVER_ITEM) == "12945_!S|");

  // With all 100 slots taken, the bag is what stands in the way, not the gold.
  for (int slot = 0; slot < 100; ++slot) Put(slot, kSword);
  CHECK(buy(Shop::GOLD_SHOP, Cost::GOLD_ITEM) == "10830_!S|");
  // The pass goes through with the same full bag. Its request ends in -1, where the purchase into
  // a bag with room ended in 0.
  offer.ShopCategory = 5;
  offer.ItemIndex = kPass;  // needs no room
  CHECK(buy(Shop::GOLD_SHOP, Cost::GOLD_ITEM) == "2 7 1 -1");
  // Once its status is 1, the pass can't be bought a second time.
  rules.avatar.mBattlePassInfo_1[0].mBattlePassStatus = 1;
  CHECK(buy(Shop::GOLD_SHOP, Cost::GOLD_ITEM) == "98130_!S|");
}

TEST_CASE_FIXTURE(StoreRig, "a box tells what is in it, with a description or without") {
  // Loading replaces the rig's items. The box has no text of its own, so its description must be
  // made from what can be drawn from it.
  rules.Load<VHItemDataTable>({{.mIndex = kBox, .mSort = VHEnum::E_ITEM_SORT::GACHA, .mLevel = 45},
                               {.mIndex = kPotion, .mNameID = 233}});
  VH_GACHA_DATA draw{.mIndex = 1, .mUseItemIndex = kBox, .mSelectCount = {1, 1}};
  // The one reward is 5 potions, named by number 233. It fills the {0} of the sentence as "233_!S
  // ×5".
  draw.mReward[0] = kPotion;
  draw.mItemCount[0] = 5;
  rules.Load<VHGachaDataTable>({draw});
  VHStringTable::Set(233303, "One of {0}");
  VHStringTable::Set(95998, "Level {0}");
  VHUIStoreDlg& store = Open();
  // The popup takes an offer directly, so no list from the server is needed.
  store._StoreBuyPopup->Open({.ShopIndex = 1, .ItemIndex = kBox, .ShopClassType = Shop::GOLD_SHOP});
  CHECK(store._StoreBuyPopup->_ItemStatS->_DescriptionLabel->Get() == "One of 233_!S ×5");
  CHECK(store._StoreBuyPopup->_itemLimitLvLabel->Get().starts_with("Level 45"));
  // The row is filled by hand, too. Just the start of its label is compared, which is the level
  // given in the offer.
  auto* row = store.Owner().GetComponentInChildren<VHUISilverStoreItem>();
  REQUIRE(row);
  row->SetItem({.ShopIndex = 1, .ItemIndex = kBox, .ItemLv = 45});
  CHECK(row->_ItemGradeLabel->Get().starts_with("45"));
}

TEST_CASE_FIXTURE(StoreRig, "an event exchanges until it ends") {
  // Midnight UTC at the start of 5 March 2026, in milliseconds.
  constexpr std::int64_t kHour = 3'600'000, kFifthOfMarch = 1'772'668'800'000;
  engine::TheClock().SetUtc(kFifthOfMarch);
  std::vector<VH_EVENT_DATA> events;
  // Event 1 hasn't begun and gets no tab, so the first tab is event 2 and the tenth is event 11.
  // Event 2 is also the one that ends early, on 6 March.
  for (int index = 1; index <= 12; ++index) {
    VH_EVENT_DATA row{.mIndex = index,
                      .mStartDate = index == 1 ? 20260401 : 20260301,
                      .mEndDate = index == 2 ? 20260306 : 20260330,
                      .mEventItemIndex = kCoin,
                      .mNameID = kNames + index};
    // The reward sits in place 2 with the places before it empty. It is shown in the first cell,
    // but the request must still name place 2.
    row.mEventRewardItemIndex[2] = kPotion;
    row.mEventRewardItemCount[2] = 10;
    row.mEventRewardItemPrice[2] = 30;
    events.push_back(row);
  }
  rules.Load<VHEventDataTable>(events);
  Put(0, kCoin, 100);
  auto* dlg =
      dynamic_cast<VHUISurpriseStoreDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::SURPRISE_STORE, 0));
  REQUIRE(dlg);
  Frame();
  CHECK(dlg->_MainTypeButtons[0]->_ButtonLabel->Get() == "700002_!S");
  CHECK(dlg->_MainTypeButtons[9]->_ButtonLabel->Get() == "700011_!S");
  CHECK(dlg->_CurrencyLabel->Get() == "100");
  // Goes the whole way from cell to purchase at the greatest number. 100 coins at 30 each make 3
  // exchanges: event 2, reward 2, count 3.
  const auto open = [&] {
    dlg->_Scroller->RowShown<VHUISurpriseStoreCellView>(0)->_StoreItem[0]->_ItemButton->onClick();
    dlg->_BuyPopup->_MaxButton->onClick();
    Tap(dlg->_BuyPopup->_BuyItemButton);
    return Sent<4>(VHRequestID::T_EVENT_REWARD_TO_INVENTORY) + Banner();
  };
  CHECK(open() == "2 2 3 0");
  // This refusal shows no banner, but the popup is closed all the same.
  Reply(VHPacketID::R_EVENT_REWARD_TO_INVENTORY_OK, 3);
  CHECK(Banner() == "");
  CHECK_FALSE(dlg->_BuyPopup->IsActive());

  // Three exchanges bring 30 potions. 999,970 + 30 is one over the limit of 999,999, while 999,969
  // + 30 fits.
  Put(1, kPotion, 999'970);
  CHECK(open() == "96032_!S|");
  Put(1, kPotion, 999'969);
  CHECK(open() == "2 2 3 0");
  Reply(VHPacketID::R_EVENT_REWARD_TO_INVENTORY_OK, 0);
  // Takes away what the success may have shown, so that the next result holds its own banner
  // alone.
  Banner();
  // One coin short of a single exchange.
  Put(0, kCoin, 29);
  CHECK(open() == "10829_!S|");
  Put(0, kCoin, 100);

  // Two days on it is 7 March, and event 2 is over while the dialog still shows it.
  engine::TheClock().SetUtc(engine::TheClock().UtcMilliseconds() + 48 * kHour);
  SUBCASE("its tab is gone") {
    // Going to another tab and back makes the dialog look at the dates again, and event 3 moves up
    // to the first tab.
    dlg->_MainTypeButtons[1]->_Button->onClick();
    dlg->_MainTypeButtons[0]->_Button->onClick();
    CHECK(dlg->_MainTypeButtons[0]->_ButtonLabel->Get() == "700003_!S");
  }
  SUBCASE("its rewards are, too") {
    // With the ended event still on show, a purchase sends no request: a banner appears and the
    // dialog closes.
    CHECK(open() == "233128_!S|");
    Frame();
    CHECK_FALSE(Dialog());
  }
}

TEST_CASE_FIXTURE(StoreRig, "banners follow each other") {
  VHUIStoreDlg& store = Open();
  auto* banner = store.Owner().GetComponentInChildren<VHUIBannerChanger>();
  REQUIRE(banner);
  engine::GameObject& place = banner->Owner();
  // Switched off while its pictures and interval are exchanged, so that it starts with these when
  // it is switched on again.
  place.SetActive(false);
  const auto picture = std::make_shared<engine::Sprite>(),
             other = std::make_shared<engine::Sprite>();
  banner->bannerSprites = {engine::AssetRef<engine::Sprite>(picture),
                           engine::AssetRef<engine::Sprite>(other)};
  banner->m_ChangeInterval = 1;
  place.SetActive(true);
  const auto alpha = [&] {
    return banner->BannerImage->Owner().GetComponent<engine::AlphaGroup>()->alpha;
  };
  // The interval of 1 second is over and the fade has run for a quarter of a second: the old
  // picture is half gone and not yet exchanged.
  Run(1.25);
  CHECK(alpha() == doctest::Approx(0.5).epsilon(0.1));
  CHECK(banner->BannerImage->sprite.Get() == picture);
  // At 2.05 seconds the second picture is in place and fully visible, so the exchange happens
  // while the picture is faded.
  Run(0.8);
  CHECK(alpha() == 1);
  CHECK(banner->BannerImage->sprite.Get() == other);
}
