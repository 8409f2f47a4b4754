/*
 * Fills the avatar's record with stored and carried items, opens the storage dialog on it, and
 * presses its cells and buttons as a player would. What comes out is checked as the requests sent
 * and the banners shown, and the server's answers are fed back through Reply. The dialog reads the
 * shared record rather than a copy of its own, so a test can change money or slots between two
 * taps and the next tap must notice.
 */
#include "client/VHUI/VHUIGame/VHUIStorage/VHUIStorageDlg.h"

#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct StorageRig : InventoryRig {
  engine::Ref<VHUIStorageDlg> dlg;

  StorageRig() { rules.avatar.mInventorySilverMoney = 5000; }
  void Stored(int slot, int item, int count = 1) {
    rules.avatar.mStoreInfo[slot] = {.mIndex = item, .mDuplication = count};
  }
  VHUIStorage& Open() {
    dlg = dynamic_cast<VHUIStorageDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::INVENTORY_STORAGE));
    REQUIRE(dlg);
    Frame();
    return *dlg->_Storage;
  }
  VHUIInventoryItem& Cell(int position) {
    // Positions count the items as listed, five to a row, and not the slots: position 7 is cell 2
    // of row 1.
    auto* row = dlg->_Storage->_Scroller->RowShown<VHUIStorageCellView>(position / 5);
    REQUIRE(row);
    return *row->_RowStorageItemCellView[position % 5];
  }
  void TapOwn(int slot) {
    const VHItemRow row = rules.avatar.mInventoryInfo[slot];
    dlg->_InventoryBag->OnBagMenuBtnClick(VHBagList::TabOf(row), true);
    dlg->_InventoryBag->CellOf(slot)->OnItemBtnClick();
  }
  void Type(int digit) {
    dlg->_Storage->_VHUICalculater->OnNumberBtnClick(digit);
    dlg->_Storage->_VHUICalculater->OnOkBtnClick();
  }
  // The three numbers are slot, count and a last value, as in "40 8 -1". Reading takes the
  // requests away, so a later call sees just the newer ones.
  std::string Out() { return Sent<3>(VHRequestID::T_STORE_TO_INVENTORY); }
  std::string In() { return Sent<3>(VHRequestID::T_INVENTORY_TO_STORE); }
};

}  // namespace

TEST_CASE_FIXTURE(StorageRig, "the storage lists what it holds, and sends back what was chosen") {
  Stored(3, kSword);
  Stored(40, kPotion, 30);
  Stored(199, kRing);
  Put(7, kPotion, 9);
  VHUIStorage& storage = Open();
  CHECK(storage._StorageCountTxt->Get() == "3/200");
  CHECK(storage._Scroller->Count() == 40);
  CHECK(!Cell(3).IsActive());  // behind the last
  Tap(storage._GoToBagBtn);
  CHECK(Banner() == "12718_!S|");
  Cell(1).OnItemBtnClick();
  CHECK(dlg->_ItemInfoPopup->IsActive());
  // A stored item is chosen here, which doesn't count as a choice from the bag.
  Tap(storage._GoToStorageBtn);
  CHECK(Banner() == "12717_!S|");
  Tap(storage._GoToBagBtn);

  SUBCASE("a number of them, whatever is chosen meanwhile") {
    // The number pad is already open for slot 40. Choosing from the bag now must not turn the
    // request to slot 7.
    TapOwn(7);
    Type(8);
    CHECK(Out() == "40 8 -1");
    SUBCASE("done") {
      // The record is emptied before the answers come, and the list closes up: the ring moves from
      // position 2 to 1.
      rules.avatar.mStoreInfo[40] = {};
      Reply(VHPacketID::R_STORE_INFO, 0, 40, ITEM_FACTOR{});
      Reply(VHPacketID::R_STORE_TO_INVENTORY_OK, 0, 40, 8, -1);
      CHECK(Banner() == "12716_!S|");
      CHECK(storage._StorageCountTxt->Get() == "2/200");
      CHECK(Cell(1).ItemFactor().mIndex == kRing);
      CHECK(!Cell(2).IsActive());
      Tap(storage._GoToStorageBtn);  // nothing is chosen any more
      CHECK(Banner() == "12717_!S|");
    }
    SUBCASE("refused") {
      // A first value other than 0 is a refusal. The potions chosen in the bag stay chosen, so the
      // next tap opens the number pad for them.
      Reply(VHPacketID::R_STORE_TO_INVENTORY_OK, 1, 40, 8, -1);
      CHECK(Banner() == "99718_!S|");
      Tap(storage._GoToStorageBtn);
      CHECK(storage._VHUICalculater->IsActive());
    }
    CHECK(!dlg->_ItemInfoPopup->IsActive());
  }
  SUBCASE("nothing, if the player thinks again") {
    dlg->OnABB();
    CHECK(!storage._VHUICalculater->IsActive());
    CHECK(Out() == "");
    Tap(storage._GoToBagBtn);
    CHECK(storage._VHUICalculater->IsActive());
  }
  SUBCASE("nothing, if another item has come to that place") {
    // Slot and count stay as they were and just the item differs, so comparing those two would not
    // be enough.
    Stored(40, kPurse, 30);
    Type(8);
    CHECK(Out() == "");
  }
  SUBCASE("nothing to a full bag") {
    for (int slot = 0; slot < 100; ++slot) Put(slot, kSword);
    dlg->OnABB();
    Tap(storage._GoToBagBtn);
    CHECK(Banner() == "10301_!S|");
  }
}

TEST_CASE_FIXTURE(StorageRig, "what goes into the storage needs silver and a place") {
  Put(4, kSword);
  Put(5, kPotion, 600'000);
  VHUIStorage& storage = Open();
  TapOwn(4);
  // The fee is 1000 silver, looked up at the tap: 999 is refused, 1000 goes through. A single
  // sword is sent without asking for a number.
  rules.avatar.mInventorySilverMoney = 999;
  Tap(storage._GoToStorageBtn);
  CHECK(Banner() == "12803_!S|");
  CHECK(In() == "");
  rules.avatar.mInventorySilverMoney = 1000;
  Tap(storage._GoToStorageBtn);
  CHECK(In() == "4 1 -1");
  Reply(VHPacketID::R_INVENTORY_TO_STORE_OK, 0, 4, 1, 0);
  CHECK(Banner() == "12802_!S|");

  // With all 200 places taken, the potions can only join the pile in slot 77. 600,000 + 400,000
  // passes the limit of 999,999, while 600,000 + 399,999 just meets it.
  for (int slot = 0; slot < 200; ++slot) Stored(slot, kRing);
  for (const auto& [held, banner] : {std::pair{400'000, "12714_!S|"}, {399'999, ""}}) {
    Stored(77, kPotion, held);
    TapOwn(5);
    Tap(storage._GoToStorageBtn);
    CHECK(Banner() == banner);
  }
  CHECK(storage._VHUICalculater->IsActive());
}
