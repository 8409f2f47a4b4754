/*
 * Plays whole stories on the inventory dialog: equipping, opening boxes, drinking potions,
 * selling, renaming and the jackpot. The pattern is to fill slots, open, tap, compare the request
 * that went out, and then answer as the server would. Slot contents are reported before the OK
 * packet, because the dialog decides on its next step when the OK arrives and reads the slots
 * then. Much of the checking is about what happens between request and answer: changed slots,
 * second taps, refusals and closing. The sale, the box opening and the popup share the same bag,
 * so a tap on a cell means different things depending on which of them is active.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUIInventoryDlg.h"

#include "client/VHNetwork/VHUIDTRecords.h"
#include "client/VHUI/VHUICommon/VHResultSequence.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

TEST_CASE_FIXTURE(InventoryRig, "a weapon goes on, a ring comes off, a weapon doesn't") {
  Put(7, kSword);
  Put(8, kLowSword);
  Open();
  TapBag(8);
  CHECK(!Popup()._LeftBtn->IsActive());  // too high
  CHECK(Popup()._EquipOnOffObj->IsActive());
  CHECK(Popup()._RightBtn->IsActive());

  TapBag(7);
  Tap(Popup()._LeftBtn);
  // From bag slot 7 to equipment slot 5.
  CHECK(Sent<2>(VHRequestID::T_INVENTORY_TO_EQUIP) == "7 5");
  // The new state is put in place before the OK, which makes the dialog redraw from it.
  rules.avatar.mEquipInfo[5] = {.mIndex = kSword};
  Hold(7, 0, 0);
  Reply(VHPacketID::R_INVENTORY_TO_EQUIP_OK, 0, 7, 5);
  CHECK(Banner() == "100392_!S|");
  CHECK(!Popup().IsActive());
  CHECK(Dlg()._InventoryEquipment->_EquipItems[5]->IsActive());
  CHECK(Dlg()._InventoryBag->CellOf(7) == nullptr);

  Dlg()._InventoryEquipment->_EquipItems[5]->OnItemBtnClick();
  // Tapping worn equipment also turns the bag to the matching tab.
  CHECK(Dlg()._InventoryBag->MenuType() == VHBagList::WEAPON);
  Tap(Popup()._LeftBtn);
  // The weapon in hand is refused with a banner, and no request is made for it.
  CHECK(Banner() == "100540_!S|");
  rules.avatar.mEquipInfo[8] = {.mIndex = kRing};
  Dlg().InitializeOrResetEquip();
  Dlg()._InventoryEquipment->_EquipItems[8]->OnItemBtnClick();
  Tap(Popup()._LeftBtn);
  // Equipment slot 8 goes to bag slot 0, the first free one; slot 8 of the bag still holds the
  // other sword.
  CHECK(Sent<2>(VHRequestID::T_EQUIP_TO_INVENTORY) == "8 0");
}

TEST_CASE_FIXTURE(InventoryRig,
                  "boxes open one after the other, and show together what they gave") {
  Put(3, kBox, 4);
  Put(4, kBox, 9);
  Open();
  TapBag(3);
  Tap(Popup()._MiddleBtn);
  // One box per request: slot 3, no further slots, a count of 1. The remaining boxes follow by
  // themselves, each after the reply to the one before.
  CHECK(Uses() == "3 -1 -1 1");
  const auto& page = *Dlg()._GachaResultPage;

  SUBCASE("to the end, whatever else is looked at meanwhile") {
    // One round per box, with left as the number that remains: gain, new slot content, then the
    // OK. For left 3, 2 and 1 the OK brings out the next request; for 0 it ends the run and shows
    // the page.
    for (int left = 3; left >= 0; --left) {
      Gain(50 + left, kPotion, 2);
      CHECK(Dlg()._GachaBlindObj->IsActive());
      CHECK(!page.IsActive());
      // Looking at the boxes in slot 4 halfway must not redirect the run, which stays with slot 3.
      if (left == 2) TapBag(4);
      Hold(3, left ? int{kBox} : 0, left);
      Used(4);  // someone else's
      CHECK(Uses() == "");
      Used(3);
      CHECK(Uses() == (left ? "3 -1 -1 1" : ""));
    }
    CHECK(page.IsActive());
    // Four boxes gave four gains, so cells 0 to 3 are filled and the fifth stays off.
    CHECK(page._ResultItem[3]->IsActive());
    CHECK(!page._ResultItem[4]->IsActive());
    CHECK(!Dlg()._GachaBlindObj->IsActive());
    Dlg().OnABB();
    CHECK(!page.IsActive());
  }
  SUBCASE("until the server refuses") {
    Gain(50, kPotion, 2);
    Hold(3, kBox, 3);
    Used(3);
    CHECK(Uses() == "3 -1 -1 1");
    Used(-1, 1);  // it names no slot then
    CHECK(Banner() == "95147_!S|");
    CHECK(Uses() == "");
    // What was won before the refusal is still shown.
    CHECK(page.IsActive());
  }
  SUBCASE("until another item lies there") {
    // Same slot, same count, different item: going on by slot number alone would use up the
    // purses.
    Hold(3, kPurse, 3);
    Used(3);
    CHECK(Uses() == "");
    CHECK(!Popup().IsUsing());
  }
  SUBCASE("until the bag is full") {
    // Fills the other 99 slots, slot 4 included, while slot 3 keeps its boxes. With no room for a
    // gain the run has to stop before the next request.
    for (int slot = 10; slot < 100; ++slot) Put(slot, kSword);
    for (int slot = 0; slot < 10; ++slot)
      if (slot != 3) Put(slot, kSword);
    Used(3);
    CHECK(Banner() == "10301_!S|");
    CHECK(Uses() == "");
  }
  // However the run ended, the cover over the dialog must be lifted, or the player could touch
  // nothing.
  CHECK(!Dlg()._GachaBlindObj->IsActive());
}

TEST_CASE_FIXTURE(InventoryRig, "a gain from elsewhere covers nothing") {
  Open();
  Gain(5, kPotion, 3);
  CHECK(!Dlg()._GachaBlindObj->IsActive());
  CHECK(Dlg()._InventoryBag->CellOf(5));
}

TEST_CASE_FIXTURE(InventoryRig,
                  "a potion is used when it helps, and its popup ends with the last") {
  Put(2, kPotion, 2);
  // Full life: the potion would be wasted, so a banner appears in place of a request.
  me->AvatarInfo.mLifeInfo = {100, 100};
  Open();
  TapBag(2);
  Tap(Popup()._LeftBtn);
  CHECK(Banner() == "12765_!S|");
  me->AvatarInfo.mLifeInfo = {100, 50};
  // Left counts the potions that remain after each use: the popup survives with 1 and closes with
  // 0.
  for (const int left : {1, 0}) {
    Tap(Popup()._LeftBtn);
    CHECK(Uses() == "2 -1 -1 1");
    Tap(Popup()._LeftBtn);  // while the answer is awaited
    CHECK(Uses() == "");
    Hold(2, left ? int{kPotion} : 0, left);
    Used(2);
    CHECK(Popup().IsActive() == (left > 0));
  }
}

TEST_CASE_FIXTURE(InventoryRig, "a tap after the item has gone spends nothing") {
  Put(2, kPotion, 2);
  Open();
  TapBag(2);
  // Another item now lies in the slot that the popup was opened for. Both buttons have to compare
  // the slot with what they showed before acting on it.
  Put(2, kBook, 2);
  Tap(Popup()._LeftBtn);
  Tap(Popup()._RightBtn);
  CHECK(Uses() == "");
  CHECK(!Sale().IsActive());
}

TEST_CASE_FIXTURE(InventoryRig, "a sale by grade, and its end in each way") {
  // Three common swords at 100 each, with a divine sword and a stack of potions between them as
  // things that the choice by grade must leave out.
  for (const int slot : {4, 6, 9}) Put(slot, kSword);
  Put(5, kDivineSword);
  Put(7, kPotion, 30);
  Open();
  Dlg()._InventoryBag->OnBagMenuBtnClick(VHBagList::WEAPON, false);
  Tap(Dlg()._BulkDisposeBtn);
  CHECK(Sale().Packs().size() == 3);
  // While the sale is open a tap takes a marked item out again: three swords at 100 become two,
  // worth 200.
  TapBag(6);  // keep this one
  CHECK(Sale().TotalCost() == 200);

  SUBCASE("one request after each reply") {
    TapBag(7);  // a stack: nothing is sold before its count is confirmed
    CHECK(Sale().TotalCost() == 200);
    // The keys 2 and 5 make a count of 25; at 3 silver each that adds 75 to the 200.
    Dlg()._VHUICalculater->OnNumberBtnClick(2);
    Dlg()._VHUICalculater->OnNumberBtnClick(5);
    Dlg()._VHUICalculater->OnOkBtnClick();
    CHECK(Sale().TotalCost() == 275);
    Tap(Sale()._DisposeBtn);
    // The requests go by slot, 4, 7, 9, although the potions in 7 were added last.
    CHECK(Sales() == "4 1");
    // During the sale a tap on a cell changes nothing, so the three packs stay.
    TapBag(6);
    CHECK(Sale().Packs().size() == 3);
    Hold(4, 0, 0);
    Sold(4, 1);
    CHECK(Sales() == "7 25");
    Hold(7, kPotion, 5);
    Sold(7, 25);
    CHECK(Sales() == "9 1");
    Hold(9, 0, 0);
    Sold(9, 1);
    CHECK(Sales() == "");
    CHECK(Sale().Packs().empty());
    CHECK(Dlg()._InventoryBag->CellOf(9) == nullptr);
  }
  SUBCASE("a refusal keeps the rest, and the button works again") {
    Tap(Sale()._DisposeBtn);
    Sold(4, 1, 1);
    CHECK(Sales() == "4 1");
    CHECK(Banner() == "100395_!S|");
    // The refused pack stays too, and the second press begins with slot 4 again.
    CHECK(Sale().Packs().size() == 2);
    Tap(Sale()._DisposeBtn);
    CHECK(Sales() == "4 1");
  }
  SUBCASE("what has gone in the meantime is passed over") {
    // A divine sword has taken the place of the common one that was marked. Its pack is skipped,
    // so that the costlier sword isn't sold, and the sale begins at slot 9.
    Put(4, kDivineSword);
    Tap(Sale()._DisposeBtn);
    CHECK(Sales() == "9 1");
  }
  SUBCASE("never more silver than the purse holds") {
    // The sale brings 200. From 1,999,999,801 that would end at 2,000,000,001, one too many; from
    // 1,999,999,800 it reaches exactly 2,000,000,000, which is allowed.
    rules.avatar.mInventorySilverMoney = 1'999'999'801;
    Tap(Sale()._DisposeBtn);
    CHECK(Banner() == "10500_!S|");
    rules.avatar.mInventorySilverMoney = 1'999'999'800;
    Tap(Sale()._DisposeBtn);
    CHECK(Sales() == "4 1");
  }
  // Holds after each subcase, whether the sale has finished or still waits for a reply.
  CHECK(Sale()._DisposeBtn->IsInteractable() == !Sale().IsSelling());
}

TEST_CASE_FIXTURE(InventoryRig, "a choice of grade scrolls to what it marks") {
  // The one common sword lies in the last slot, so the grade marked at first needs the bag
  // scrolled to its end, and the divine grade needs it back near the top.
  for (int slot = 0; slot < 99; ++slot) Put(slot, kDivineSword);
  Put(99, kSword);
  Open();
  Dlg()._InventoryBag->OnBagMenuBtnClick(VHBagList::WEAPON, false);
  Frame();
  Tap(Dlg()._BulkDisposeBtn);
  const engine::ScrollView& view = *Dlg()._InventoryBag->_ScrollRect;
  CHECK(view.MostOffset() > 0);
  CHECK(view.Offset() == view.MostOffset());
  Sale().OnClickGradeBtns(3);
  CHECK(view.Offset() < 10);
}

TEST_CASE_FIXTURE(InventoryRig, "the sale thinks twice about what can't be brought back") {
  Put(5, kDivineSword);
  Put(6, kQuestItem);
  Put(7, kSword);
  rules.avatar.mQuestInfo[1] = 1;
  Open();
  TapBag(7);
  Tap(Popup()._RightBtn);
  CHECK(Sale().Packs().size() == 1);
  TapBag(6);
  CHECK(Banner() == "991001_!S|");
  TapBag(5);
  // The divine sword joins the sale only after the question is answered with yes.
  CHECK(Sale().Packs().size() == 1);
  auto* question = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox>();
  REQUIRE(question);
  question->Close(VHUIMsgBox::BT_YES);
  CHECK(Sale().Packs().size() == 2);
}

TEST_CASE_FIXTURE(InventoryRig, "the market is asked before a new name") {
  Open();
  // One full answer to a market search: a start, one packet for each of the goods, an end.
  const auto search = [&](int goods) {
    Reply(VHPacketID::R_MARKET_SEARCH_START);
    for (int i = 0; i < goods; ++i)
      Reply(VHPacketID::R_MARKET_SEARCH_ITEM, VHUIDT::AUCTION_INFO{.tMarketInfoIndex = i});
    Reply(VHPacketID::R_MARKET_SEARCH_END);
  };
  const auto blocked = [&] { return scene->TouchBlockObj->IsActive(); };
  // Nothing was asked from here yet, so an answer meant for someone else must not be taken as a
  // verdict on the rename.
  search(1);  // another screen's
  CHECK(Banner() == "");
  Popup().OnRenameAction();
  CHECK(Sent<1>(VHRequestID::T_MARKET_SEARCH) == "0");
  CHECK(VH_GLOBAL_DATA::IS_CHANGEING_NAME_STATE);
  SUBCASE("goods lie there") {
    search(2);
    CHECK(Banner() == "99925_!S|");
  }
  SUBCASE("the dialog closes first") {
    // The answer has begun but never ends. Closing the dialog must then release both the touch
    // block and the global renaming flag, since neither goes away with the dialog by itself.
    Reply(VHPacketID::R_MARKET_SEARCH_START);
    CHECK(blocked());
    Dlg().Close(0);
    Frame();
  }
  CHECK(!VH_GLOBAL_DATA::IS_CHANGEING_NAME_STATE);
  CHECK(!blocked());
}

TEST_CASE_FIXTURE(InventoryRig, "stats compare with the tapped item") {
  Put(3, kSword);
  Open();
  const auto& label = *Dlg()._InventoryEquipment->_StatusInfos[0]->_AtkTxt;
  const std::string before = label.Get();
  TapBag(3);
  // The difference stands in brackets behind the value as long as the item is being looked at, and
  // goes with the popup.
  CHECK(label.Get().find("(+") != std::string::npos);
  Dlg().ItemInfoPopupOff();
  CHECK(label.Get() == before);
}

TEST_CASE_FIXTURE(InventoryRig, "a jackpot spins to the amount that was won") {
  Open();
  VHStringTable::Set(13310, "{0}!");
  auto& page = *Dlg()._JackPotResultPage;
  VHMessenger<std::string, int, int>::Broadcast(VHMsgID::UI_R_JACKPOT_INFO, "Hero", kRing, 777);
  CHECK(page.IsActive());
  // After 2.2 seconds the reels still hold the close button; 3.6 seconds in total are enough to
  // free it.
  Run(2.2);
  CHECK(!page._CloseBtn->IsInteractable());
  Run(1.4);
  CHECK(page._CloseBtn->IsInteractable());
  CHECK(page._Effect->IsActive());
  // The won amount stands in the middle, in full size.
  const auto* reel = page._MoveParents[1]->GetComponentInChildren<engine::Text>();
  REQUIRE(reel);
  CHECK(reel->Get() == "777!");
  CHECK(reel->Owner().LocalScale().x == doctest::Approx(1));
  CHECK(reel->Owner().Rect().position.y == doctest::Approx(0));
  page.OnCloseBtnClick();
  VHMessenger<std::string, int, int>::Broadcast(VHMsgID::UI_R_JACKPOT_INFO, "Hero", 4711, 1);
  CHECK(page._CloseBtn->IsInteractable());  // an unknown item: it can still be closed
}

TEST_CASE_FIXTURE(InventoryRig, "all about an item: its sockets, and the values of its abilities") {
  rules.Load<VHItemDataTable>({
      {.mIndex = 1, .mSort = VHEnum::E_ITEM_SORT::CLOTH, .mEquipTribe = 1, .mDefensePower = 1234},
      {.mIndex = 2, .mSort = VHEnum::E_ITEM_SORT::JEWEL, .mHealth = 50},
  });
  // Two sockets, one with the jewel of index 2 and one with 999, which is in neither row above.
  // The third socket lies beyond mSocketCount and therefore shows its lock.
  ITEM_FACTOR robe = {.mIndex = 1, .mDuplication = 1, .mSocketCount = 2, .mSocketInfo = {2, 999}};
  rules.avatar.mInventoryInfo[0] = robe;
  Open();
  TapBag(0);
  const VHUIItemInfoTabs& tabs = *Popup()._InfoTabs;
  using Tab = VHUIItemInfoTabs;
  CHECK(tabs._InfoTabObjs[Tab::ABILITY]->IsActive());
  CHECK(tabs._InfoTabAbilitys[0]->Right->Get() == "<color=#FF9000>1,234</color>");
  Tap(tabs._InfoTabButtons[1]);
  CHECK(!tabs._InfoTabObjs[Tab::ABILITY]->IsActive());
  CHECK(tabs._InfoTabSockets[0]->Jewel->IsActive());
  // The 50 is the jewel's mHealth.
  CHECK(tabs._InfoTabSockets[0]->InfoText[0]->Get().ends_with("+50"));
  CHECK(!tabs._InfoTabSockets[1]->Jewel->IsActive());  // a jewel that nobody knows
  CHECK(!tabs._InfoTabSockets[1]->Lock->IsActive());
  CHECK(tabs._InfoTabSockets[2]->Lock->IsActive());
  Tap(tabs._InfoTabButtons[0]);
  CHECK(tabs._InfoTabObjs[Tab::ABILITY]->IsActive());

  Popup().SetInfo(0, robe, VHEnum::E_ITEM_INFO_FROM::STORAGE);  // information only
  for (const auto& button : {Popup()._LeftBtn, Popup()._MiddleBtn, Popup()._RightBtn})
    CHECK(!button->IsActive());
  CHECK(!Popup()._ForgeBtnsObj->IsActive());
}

TEST_CASE_FIXTURE(InventoryRig, "a result sequence frees the screen however it ends") {
  VHResultSequence sequence;
  VHUIInventoryDlg& owner = Open();
  std::string story;
  const auto blocked = [&] { return scene->TouchBlockObj->IsActive(); };
  // The first action runs at once and the second is due after a second. The touch block lasts in
  // between, so each way out has to lift it.
  sequence.Play(
      owner, [&] { story += "show "; }, 1, [&] { story += "then "; });
  CHECK(blocked());
  SUBCASE("played") {
    Run(1.1);
  }
  SUBCASE("cancelled") {
    sequence.Cancel();
  }
  SUBCASE("hidden") {
    owner.Owner().SetActive(false);
  }
  Frame();
  CHECK(!blocked());
  CHECK(!sequence.IsPlaying());
  // Leaves open whether the second action ran, as the three endings need not agree on that.
  CHECK(story.starts_with("show "));
}
