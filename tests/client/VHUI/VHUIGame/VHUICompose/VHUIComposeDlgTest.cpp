/*
 * Runs whole compositions through the dialog: cells are touched, the combine button is clicked,
 * the request is compared, and the reply is played by the test. The avatar's bag is the world, the
 * marks on the cells are the choice. From request to answer the choice is frozen, and afterwards
 * the scene may be blocked while the light plays. Time passes only where a test runs it.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHUIComposeDlg.h"

#include "client/VHDataTable/VHContentDataTable.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"
#include "tests/client/VHUI/VHUIGame/VHUICompose/ComposeRules.h"

namespace {

using TYPE = VHEnum::E_UI_COMBINE_TYPE;

// The dialog over the player's world; the test plays the server.
struct ComposeRig : KeysRig {
  engine::Ref<VHUIComposeDlg> dlg;

  ComposeRig() {
    LoadRecipes(rules);
    rules.Load<VHUIAssetDataTable>({{300, "compose", "ui@layout"}});
    rules.avatar.mInventorySilverMoney = 1'000'000;
  }
  void Put(int slot, int item, int count = 1) {
    rules.avatar.mInventoryInfo[slot] = {.mIndex = item, .mDuplication = count};
  }
  void Open(TYPE tab) {
    // The tab travels as a plain int in the dialog's value.
    dlg = dynamic_cast<VHUIComposeDlg*>(
        scene->OpenDlgBox(VHEnum::E_DLG_ID::COMPOSE, static_cast<int>(tab)));
    REQUIRE(dlg);
    Frame();
  }
  VHUIIntegratedBagItem& Cell(int slot) { return *dlg->_Bag->Cell(slot); }
  // A cell that isn't listed can't be touched, so such a touch does nothing rather than fail.
  void Touch(int slot) {
    if (Cell(slot).IsActive()) Cell(slot).OnButtonClick();
  }
  std::string Bag() {  // the slots that it lists, the marked ones with a star
    std::string all;
    for (int slot = 0; slot < 100; ++slot)
      if (Cell(slot).IsActive())
        all += std::to_string(slot) + (Cell(slot).IsClicked() ? "* " : " ");
    return all;
  }
  // Empties the list while reading it: each check sees only the banners since the one before.
  std::string Told() {
    std::string all;
    for (const std::string& banner : std::exchange(rules.banners, {})) all += banner + '|';
    return all;
  }
  // A report from the server on what a slot now holds. An item index of 0 stands for an emptied
  // slot; the tests pass another work number for the price and for rewards.
  void Hold(int slot, int item, int count, int work = 6) {
    Reply(VHPacketID::R_INVENTORY_INFO, work, slot,
          ITEM_FACTOR{.mIndex = item, .mDuplication = count});
  }
  bool IsBlocked() const { return scene->TouchBlockObj->IsActive(); }
};

}  // namespace

TEST_CASE_FIXTURE(ComposeRig, "four pets become one: what was shown is what is spent") {
  for (int slot = 0; slot < 6; ++slot) Put(slot, kPet);
  Put(7, kRing);
  Open(TYPE::Pet_Combine);
  VHUIPetCombine& tab = *dlg->_PetCombine;
  CHECK(Bag() == "0 1 2 3 4 5 ");
  // The second touch of 1 gives it back, which leaves three pets, one too few.
  for (const int slot : {5, 0, 1, 1, 2}) Touch(slot);
  tab.OnClickCombineBtn();
  CHECK(Told() == "95717_!S|");
  Touch(3);
  Touch(4);  // a fifth
  CHECK(Bag() == "0* 1 2* 3* 4 5* ");
  tab.OnClickCombineBtn();
  // The slots come in the order they were chosen. Slot 1 was given back, and 2 took its place.
  CHECK(Sent<4>(VHRequestID::T_PET_COMPOSE) == "5 0 2 3");

  // Until the answer nothing can be chosen, given back or asked for.
  Touch(1);
  Touch(0);
  Press(*tab._CombineObjectItems[0]);
  tab.OnClickCombineBtn();
  CHECK(Sent<4>(VHRequestID::T_PET_COMPOSE) == "");
  CHECK(Bag() == "0* 1 2* 3* 4 5* ");

  SUBCASE("it is done: light, the result, and the jackpot once that is closed") {
    for (const int slot : {5, 0, 2}) Hold(slot, 0, 0);  // one report is missing
    Reply(VHPacketID::R_INVENTORY_INFO, 2, 0, ITEM_FACTOR{.mDuplication = 500});  // the price
    // The reward lands in slot 3, where one of the spent pets lay, which is why no empty report
    // came for it.
    Hold(3, VHComposeUtil::RedDragon, 1, 11);
    CHECK(CountOf(VHRequestID::T_NEWS) == 1);
    // The jackpot arrives before the answer, so it has to be kept until the result page has been
    // closed.
    VHMessenger<std::string, int, int>::Broadcast(VHMsgID::UI_R_JACKPOT_INFO, "Me", kRing, 7);
    Reply(VHPacketID::R_PET_COMPOSE_OK, 0);
    CHECK(IsBlocked());
    CHECK(tab._WholeEffect->IsActive());
    // The light lasts between 1.1 and 1.3 seconds; until it ends the result stays hidden and the
    // scene blocked.
    Run(1.1);
    CHECK(!dlg->_GachaResultPage->IsActive());
    Run(0.2);
    CHECK(!IsBlocked());
    CHECK(!tab._WholeEffect->IsActive());
    REQUIRE(dlg->_GachaResultPage->IsActive());
    CHECK(!dlg->_JackPotResultPage->IsActive());
    dlg->_GachaResultPage->OnCloseBtnClick();
    CHECK(dlg->_JackPotResultPage->IsActive());
    CHECK(Bag() == "1 4 ");  // a dragon can't be composed
  }
  // After a refusal the pets are all still there, none of them marked, and slot 0 can be chosen
  // again.
  SUBCASE("it is refused") {
    Reply(VHPacketID::R_PET_COMPOSE_OK, 2);
    CHECK(Told() == "10227_!S|");
    CHECK(!IsBlocked());
    CHECK(Bag() == "0 1 2 3 4 5 ");
    Touch(0);
    CHECK(Bag() == "0* 1 2 3 4 5 ");
  }
  // The block belongs to the scene, not to the dialog. If closing didn't lift it, the player could
  // touch nothing afterwards.
  SUBCASE("the dialog closes in the middle of it") {
    Reply(VHPacketID::R_PET_COMPOSE_OK, 0);
    CHECK(IsBlocked());
    dlg->Close(0);
    Frame();
    CHECK(!IsBlocked());
  }
}

TEST_CASE_FIXTURE(ComposeRig, "a request that isn't sent leaves all as it was") {
  for (int slot = 0; slot < 4; ++slot) Put(slot, kRing);
  Put(5, kOre, 9);
  Open(TYPE::Equip_Combine);
  for (int slot = 0; slot < 4; ++slot) Touch(slot);
  // While this request is open the composition can't be sent. The four marks have to survive that,
  // so that the same click works once the answer is in.
  VH_NETWORK_OBJECT::Instance().T_USE_INVENTORY_ITEM(5, 0, 0, 1);  // another answer is awaited
  dlg->_EquipCombine->OnClickCombineBtn();
  CHECK(Told() == VHStringTable::Get(109) + "|");
  CHECK(Sent<4>(VHRequestID::T_WEAPON_COMPOSE) == "");
  Reply(VHPacketID::R_USE_INVENTORY_ITEM_OK, 0, 5, 0, 0);
  CHECK(Bag() == "0* 1* 2* 3* ");
  dlg->_EquipCombine->OnClickCombineBtn();
  CHECK(Sent<4>(VHRequestID::T_WEAPON_COMPOSE) == "0 1 2 3");

  Hold(0, kRing, 1, 12);  // something lesser
  Reply(VHPacketID::R_WEAPON_COMPOSE_OK, 3);
  // Here the result page is up right after the answer, whereas the pets' page waits for the light.
  CHECK(dlg->_GachaResultPage->IsActive());
  Run(1.3);
  CHECK(Told() == "96563_!S|");
  CHECK(!IsBlocked());
}

TEST_CASE_FIXTURE(ComposeRig, "an item that has changed in the meantime isn't spent") {
  for (int slot = 0; slot < 4; ++slot) Put(slot, kRing);
  Open(TYPE::Equip_Combine);
  for (int slot = 0; slot < 4; ++slot) Touch(slot);
  // Only the improvement differs, the item index is the same, and that is enough to call the
  // request off and drop the choice.
  rules.avatar.mInventoryInfo[2].mImprove = 30;
  dlg->_EquipCombine->OnClickCombineBtn();
  CHECK(Told() == "11213_!S|");
  CHECK(Sent<4>(VHRequestID::T_WEAPON_COMPOSE) == "");
  CHECK(Bag() == "0 1 2 3 ");
  Touch(0);
  Put(1, kFineRing);
  // Clearing takes the mark off slot 0. The finer ring is then turned down with a message and
  // stays unmarked.
  dlg->OnClearBag();
  Touch(1);
  CHECK(Told() == "95723_!S|");
  CHECK(Bag() == "0 1 2 3 ");
}

TEST_CASE_FIXTURE(ComposeRig, "stacks give one piece for each touch") {
  Put(0, kBook, 3);
  Put(1, kBook, 9);
  Open(TYPE::Skill_Combine);
  // Three touches use up slot 0 and its cell disappears from the list; the last one takes a piece
  // from slot 1, leaving 8 of 9.
  for (const int slot : {0, 0, 0, 0, 1}) Touch(slot);  // the fourth finds nothing
  CHECK(Bag() == "1 ");
  CHECK(Cell(1).MyItem().mDuplication == 8);
  const VHUISkillCombine& tab = *dlg->_SkillCombine;
  // A press of 0.8 s opens the item's description and leaves the piece in its place; the short
  // press below gives it back to slot 0.
  Press(*tab._CombineObjectItems[3], 0.8);  // a look
  CHECK(dlg->_ItemInfoPopup->IsActive());
  CHECK(Bag() == "1 ");
  Press(*tab._CombineObjectItems[3]);
  CHECK(Cell(0).MyItem().mDuplication == 1);
  Touch(1);
  dlg->_SkillCombine->OnClickCombineBtn();
  // Each piece names its own slot, so two from slot 0 and two from slot 1 repeat the numbers.
  CHECK(Sent<4>(VHRequestID::T_BOOK_COMPOSE) == "0 0 1 1");
  Reply(VHPacketID::R_BOOK_COMPOSE_OK, 1);
  Touch(0);
  Put(0, kBook, 5);  // more of them came
  VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(VHMsgID::R_INVENTORY_INFO, 0, 5,
                                                    rules.avatar.mInventoryInfo[0]);
  CHECK(Told() == "99721_!S|");
  // The whole stack of 5 is shown, not 4: no piece of it counts as chosen any more.
  CHECK(Cell(0).MyItem().mDuplication == 5);
}

TEST_CASE_FIXTURE(ComposeRig, "a stack of materials, four by four") {
  Put(0, kOre, 9);
  Put(1, kOre, 4);
  Put(2, kOre, 3);
  Open(TYPE::Material_Combine);
  // Three pieces are fewer than the four that a composition uses, so this stack is refused.
  Touch(2);
  CHECK(Told() == "96025_!S|");
  Touch(1);
  Touch(0);
  // One stack is chosen at a time: touching 0 took the mark away from 1.
  CHECK(Bag() == "0* 1 2 ");
  // Four pieces go each time, 9 to 5 to 1. At 5 the stack stays chosen for another click; at 1 it
  // is too small and loses its mark, so the click after the loop sends nothing.
  for (const int left : {5, 1}) {
    dlg->_MaterialCombine->OnClickCombineBtn();
    CHECK(Sent<4>(VHRequestID::T_USE_INVENTORY_ITEM) == "0 -1 -1 2");
    Hold(0, kOre, left);
    Reply(VHPacketID::R_USE_INVENTORY_ITEM_OK, 0, 0, -1, -1);
    CHECK(Bag() == (left == 5 ? "0* 1 2 " : "0 1 2 "));
  }
  dlg->_MaterialCombine->OnClickCombineBtn();
  CHECK(Sent<4>(VHRequestID::T_USE_INVENTORY_ITEM) == "");
}

TEST_CASE_FIXTURE(ComposeRig, "one tab at a time, and jewels only where they are switched on") {
  Put(0, kPet);
  Put(1, kJewel, 9);
  rules.Load<VHContentDataTable>({{.mIndex = VH_CONTENT_KEY::USE_COMBINE_JEWEL, .mActive = false}});
  Open(TYPE::Pet_Combine);
  Touch(0);
  dlg->OpenUI(TYPE::Pet_Combine);  // it is open already
  CHECK(Bag() == "0* ");
  CHECK(!dlg->_JewelComposeBtn->IsActive());
  // With the content switched off, asking for the tab directly leaves the pets open as well.
  dlg->OpenUI(TYPE::Jewel_Combine);
  CHECK(dlg->_PetCombine->IsActive());
  // Without a row for it the content counts as switched on.
  rules.Load<VHContentDataTable>({});
  dlg->OpenUI(TYPE::Jewel_Combine);
  CHECK(!dlg->_PetCombine->IsActive());
  CHECK(Bag() == "1 ");
  // A tab number that doesn't exist closes the dialog.
  dlg->OpenUI(static_cast<TYPE>(77));
  Frame();
  CHECK(!Dialog());
}
