/*
 * Plays the player and the server at the forge, for enhancing, refining and sockets. A tap on the
 * bag lays an item or material on the current tab, whose Work holds them; a button sends the
 * request, at times after a question; the reply shows a result and the scene stays blocked until
 * that is over. The bag of the avatar is the truth that the forge must read again: tests change it
 * before the reply, or behind the back of an open question, and expect stale items to be refused.
 */
#include "client/VHDataTable/VHContentDataTable.h"
#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemSocketDataTable.h"
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthDlg.h"
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthTab.h"
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipJewel.h"
#include "engine/ui/Theme.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

using Forge = VHEnum::E_FORGE_TYPE;

namespace {

// The forge over the player's world; the test plays the server.
struct ForgeRig : KeysRig {
  // The sword lies in slot 7 and the stones in slot 8 from the start; the tests add what else they
  // need.
  enum : int { kSword = 1001, kRing, kStone = 138, kLifeJewel = 50, kMoreLife, kManaJewel };

  engine::Ref<VHUIEquipGrowthDlg> dlg;

  ForgeRig() {
    using enum VHEnum::E_ITEM_SORT;
    using Grade = VHEnum::E_ITEM_GRADE;
    const auto jewel = [](int index) {
      return VH_ITEM_DATA{.mIndex = index, .mNameID = index, .mSort = JEWEL, .mStacking = 1};
    };
    std::vector<VH_ITEM_DATA> items = {
        {.mIndex = kSword,
         .mNameID = kSword,
         .mType = Grade::GRADE_3,
         .mSort = SAPA_SABER,
         .mEquipTribe = 1,
         .mAttackPower = 100},
        {.mIndex = kRing, .mNameID = kRing, .mType = Grade::GRADE_3, .mSort = RING},
        {.mIndex = kStone, .mNameID = kStone, .mSort = SUB_ITEM, .mStacking = 1},
        jewel(kLifeJewel),
        jewel(kMoreLife),
        jewel(kManaJewel)};
    // These positions follow the order of the list above. The two life jewels differ in index but
    // both give health, so a test can show that the kind counts and not the index.
    items[3].mHealth = items[4].mHealth = 50;
    items[5].mMana = 50;
    rules.Load<VHItemDataTable>(items);
    std::vector<VH_ITEM_ENHANCE_DATA> steps;
    // Step 41 isn't complete, which makes 40 the highest level. From step 21 on an item can be
    // destroyed, and the forge has to ask first. The 10 * level is the amount on the tab: 10 for
    // an item at level 0.
    for (int level = 1; level <= 41; ++level)
      steps.push_back({.mIndex = level,
                       .mComplete = level <= 40,
                       .mMaterial_1 = {kStone, 0, 10 * level},
                       .mDestroyRate = level > 20 ? 5 : 0});
    rules.Load<VHItemEnhanceDataTable>(steps);
    rules.Load<VHItemRefineDataTable>({{.mIndex = 1, .mComplete = 1, .mTier_1 = {0, 70}}});
    rules.Load<VHItemSocketDataTable>({{.mIndex = 1, .mPrice = {100, 50, 10, 20, 30}}});
    rules.Load<VHUIAssetDataTable>({{40, "forge", "ui@layout"}});
    // Error messages join the banners in one list, so Banner() returns both, in the order they
    // came.
    TheRulesScene.ShowErrorMsg = [this](const std::string& msg) { rules.banners.push_back(msg); };
    rules.avatar.mInventorySilverMoney = 10'000;
    rules.avatar.mGoldMoney = 100;
    Put(7, {.mIndex = kSword, .mDuplication = 1});
    Put(8, {.mIndex = kStone, .mDuplication = 20});
  }

  // Gives a reference, so a test can change a slot without the forge being told.
  ITEM_FACTOR& Bag(int slot) { return rules.avatar.mInventoryInfo[slot]; }
  void Put(int slot, const ITEM_FACTOR& item) { Bag(slot) = item; }
  void Open(std::any value = 0) {
    auto* opened = scene->OpenDlgBox(VHEnum::E_DLG_ID::FORGE, std::move(value));
    dlg = dynamic_cast<VHUIEquipGrowthDlg*>(opened);
    REQUIRE(dlg);
    Frame();
  }
  template <class T = VHUIEquipGrowthTab>
  T& Tab() {
    return dynamic_cast<T&>(*dlg->CurrForgeUIType());
  }
  void TapBag(int slot) {
    // The forge is handed a copy, so whatever it does with its argument leaves the bag as it was.
    ITEM_FACTOR item = Bag(slot);
    dlg->OnBagItemClick(slot, item, false);
  }
  // Fails if the button is hidden, but only returns false if it is greyed out, and then doesn't
  // click it.
  static bool Tap(const engine::Ref<VHUIButton>& button) {
    REQUIRE(button->IsActive());
    const bool can = button->IsInteractable();
    if (can) button->onClick();
    return can;
  }
  void Say(int button) {
    auto* question = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox>();
    REQUIRE(question);
    question->Close(button);
    Frame();
  }
  // Tells by the colour of the yes button whether the question warns of a loss.
  bool WarnsOfYes() {
    const auto* question = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox_YesNo>();
    REQUIRE(question);
    return question->YesBtn->Owner().GetComponent<engine::Image>()->color == engine::theme::kHarm;
  }
  bool IsBlocked() { return scene->TouchBlockObj->IsActive(); }
  std::string Banner() {
    std::string all;
    for (const std::string& banner : std::exchange(rules.banners, {})) all += banner + '|';
    return all;
  }

  std::string Enhanced() { return Sent<4>(VHRequestID::T_ITEM_IMPROVE); }
  // The server's answer to one step, with what became of item and stones.
  void Improve(int code) {
    --Bag(8).mDuplication;
    if (Bag(8).mDuplication == 0) Bag(8) = {};
    if (code == 1) ++Bag(7).mImprove;
    if (code == 3) Bag(7) = {};
    Reply(VHPacketID::R_ITEM_IMPROVE_OK, code, -1, 7, 8);
  }
};

}  // namespace

TEST_CASE_FIXTURE(ForgeRig, "five steps in a row: one request after each result") {
  const std::string kStep = "-1 7 8 -1";
  Open();
  TapBag(7);
  TapBag(8);
  auto& tab = Tab();
  CHECK(tab._RightLabelAmount->Get() == "10");
  REQUIRE(Tap(tab._FiveImproveBtn));
  CHECK(Enhanced() == kStep);
  CHECK(IsBlocked());
  CHECK(!tab._RightBtn->IsInteractable());

  SUBCASE("to the end, 2.1 s apart") {
    // The first request is out already, so five answers bring four more. The third one (left == 2)
    // is a failure: it doesn't stop the row, but the item ends at 4 and not at 5.
    for (int left = 4; left >= 0; --left) {
      Improve(left == 2 ? 0 : 1);
      // If this counted, the row would end too early or send a step twice.
      Reply(VHPacketID::R_ITEM_IMPROVE_OK, 1, -1, 7, 8);  // a second answer to the same request
      Run(1.9);
      CHECK(Enhanced() == "");
      CHECK(IsBlocked());
      // 1.9 and 0.3 make 2.2 seconds, just past the pause between two steps.
      Run(0.3);
      CHECK(Enhanced() == (left ? kStep : ""));
    }
    CHECK(tab.Work.Object.Item.mImprove == 4);
    CHECK(tab._RightBtn->IsInteractable());
  }
  SUBCASE("until the item is destroyed") {
    Improve(1);
    Run(2.2);
    CHECK(Enhanced() == kStep);
    Improve(3);
    Run(2.2);
    CHECK(Enhanced() == "");
    CHECK(!tab.Work.Object);
    // The stones are taken off the tab along with the item, although the bag still has 18 of them.
    CHECK(!tab.Work.Material);
  }
  SUBCASE("until the stones run out") {
    // The first step uses up this last stone, so the second must not be sent.
    Bag(8).mDuplication = 1;
    Improve(1);
    Run(2.2);
    CHECK(Enhanced() == "");
    CHECK(Banner() == "98106_!S|");
  }
  SUBCASE("until another item lies there") {
    Improve(1);
    // Slot 7 isn't empty, just different; going by the slot alone, the forge would spend the
    // stones on the ring.
    Put(7, {.mIndex = kRing, .mDuplication = 1});
    Run(2.2);
    CHECK(Enhanced() == "");
  }
  SUBCASE("until the forge closes") {
    dlg->Close(0);
    Frame();
  }
  // Holds for each of the ways a row can end, as it follows all the subcases.
  CHECK(!IsBlocked());
}

TEST_CASE_FIXTURE(ForgeRig, "the last step of a famed item is news, once") {
  // The next step is the 40th, the last one, with a destroy rate of 5.
  Bag(7).mImprove = 39;
  Open();
  TapBag(7);
  TapBag(8);
  CHECK(Tap(Tab()._RightBtn));
  CHECK(Enhanced() == "");  // it may be destroyed: the player is asked
  CHECK(WarnsOfYes());
  SUBCASE("no") {
    Say(VHUIMsgBox::BT_NO);
    CHECK(Enhanced() == "");
  }
  SUBCASE("the item has been swapped since") {
    // The swap happens while the question is open, so the item has to be compared again after the
    // yes.
    Put(7, {.mIndex = kRing, .mDuplication = 1});
    Say(VHUIMsgBox::BT_YES);
    CHECK(Banner() == "11213_!S|");
    CHECK(Enhanced() == "");
  }
  SUBCASE("yes") {
    Say(VHUIMsgBox::BT_YES);
    CHECK(Enhanced() != "");
    Improve(1);
    Run(2.2);
    // The news names the item's index and the level it reached.
    CHECK(Sent<4>(VHRequestID::T_NEWS) == "2 1001 40 0");
    // No complete step follows 40, so the button is greyed out.
    CHECK(!Tap(Tab()._RightBtn));
    CHECK(Tab()._GrowthObjectItem->_MaxLvLabel->IsActive());
  }
  CHECK(!IsBlocked());
}

TEST_CASE_FIXTURE(ForgeRig, "refining uses up a second item, and asks first if it has grown") {
  Put(9, {.mIndex = kSword, .mDuplication = 1, .mImprove = 3});
  Put(10, {.mIndex = kRing, .mDuplication = 1});
  Open(static_cast<int>(Forge::MELT));
  TapBag(7);
  TapBag(7);  // the object can't be its own material
  CHECK(!Tab().Work.Material);
  TapBag(9);
  // The sword in slot 9 has been improved to 3, so spending it needs a yes. The ring in slot 10
  // hasn't grown, takes its place after the no, and is sent without a question.
  CHECK(Tap(Tab()._RightBtn));
  CHECK(Sent<4>(VHRequestID::T_ITEM_MELT) == "");
  Say(VHUIMsgBox::BT_NO);
  TapBag(10);
  CHECK(Tap(Tab()._RightBtn));
  CHECK(Sent<4>(VHRequestID::T_ITEM_MELT) == "-1 7 10 -1");
  // The material is gone and the object has changed before the reply; the tab must show both, with
  // the label of an empty place for the material.
  Bag(10) = {};
  Bag(7).mMelt = 1;
  Reply(VHPacketID::R_ITEM_MELT_OK, 1, -1, 7, 10);
  Run(2.2);
  CHECK(Tab().Work.Object.Item.mMelt == 1);
  CHECK(!Tab().Work.Material);
  CHECK(Tab()._GrowthMaterialItem->_ItemLabel->Get() == "13165_!S");
}

TEST_CASE_FIXTURE(ForgeRig, "it opens where it was asked to") {
  // One digit for each tab button, in order, 1 for a visible one. The value picks the group: 0
  // shows the first five, 5 the last two.
  const auto shown = [&] {
    std::string all;
    for (const auto& button : dlg->_ForgeBtns) all += button->IsActive() ? '1' : '0';
    return all;
  };
  SUBCASE("the first group") {
    Open(0);
    CHECK(shown() == "1111100");
  }
  SUBCASE("the second") {
    Open(5);
    CHECK(shown() == "0000011");
    CHECK(Tab().Work.Tab == Forge::WAKEUP);
  }
  SUBCASE("with an item") {
    Open(VHForgeValue{Forge::MELT, VHBagList::WEAPON, VHSlotRef::InBag(7, Bag(7))});
    CHECK(Tab().Work.Object.Slot == 7);
    // Changing the tab takes the item off the forge.
    dlg->OpenTab(Forge::ENHANCE);
    CHECK(!Tab().Work.Object);
  }
  SUBCASE("with one that has changed since") {
    // The reference says that the sword lies in slot 8, but there are stones in it, so nothing is
    // laid on the forge.
    Open(VHForgeValue{Forge::MELT, VHBagList::WEAPON, VHSlotRef::InBag(8, Bag(7))});
    CHECK(!Tab().Work.Object);
  }
  SUBCASE("on jewels that are switched off") {
    // The jewel button, fifth in the row, disappears, and the forge falls back to its first tab.
    rules.Load<VHContentDataTable>({{.mIndex = VH_CONTENT_KEY::USE_ADD_SOCKET}});
    Open(static_cast<int>(Forge::JEWEL));
    CHECK(shown() == "1111000");
    CHECK(Tab().Work.Tab == Forge::ENHANCE);
  }
}

TEST_CASE_FIXTURE(ForgeRig, "sockets open, take jewels of different kinds and give them back") {
  Put(20, {.mIndex = kLifeJewel, .mDuplication = 1});
  Put(21, {.mIndex = kMoreLife, .mDuplication = 1});
  Open(static_cast<int>(Forge::JEWEL));
  auto& tab = Tab<VHUIEquipJewel>();
  const auto act = [&](VHJewelWork::E_ACTION action) {
    return Tap(tab._ActionBtns[action]->_Button);
  };
  TapBag(20);  // no item for it yet
  CHECK(!tab.Work.Object);
  TapBag(7);
  CHECK(!act(VHJewelWork::OPEN));  // which socket?
  tab.SelectSocket(0);
  REQUIRE(act(VHJewelWork::OPEN));
  Say(VHUIMsgBox::BT_YES);
  CHECK(Sent<2>(VHRequestID::T_ITEM_HOLE) == "-1 7");
  Bag(7).mSocketCount = 3;
  // The number of open sockets comes from the item in the bag, 3, and not from this reply.
  Reply(VHPacketID::R_ITEM_HOLE_OK, 1, 9);  // no item has nine
  Run(4);
  CHECK(!IsBlocked());
  CHECK(tab.Work.OpenSockets() == 3);

  TapBag(20);
  REQUIRE(act(VHJewelWork::SET));
  CHECK(!WarnsOfYes());
  Say(VHUIMsgBox::BT_YES);
  // After the item's slot come the socket and the slot of the jewel.
  CHECK(Sent<4>(VHRequestID::T_ITEM_HOLE_PLUS) == "-1 7 0 20");
  Bag(20) = {};
  Bag(7).mSocketInfo[0] = kLifeJewel;
  SUBCASE("with a socket that doesn't exist") {
    // A socket number out of range must still end the wait, or the scene would stay blocked.
    Reply(VHPacketID::R_ITEM_HOLE_PLUS_OK, 1, 9, int{kLifeJewel});
    Run(1);
  }
  SUBCASE("in its socket") {
    Reply(VHPacketID::R_ITEM_HOLE_PLUS_OK, 1, 0, int{kLifeJewel});
    Run(1);
  }
  CHECK(!IsBlocked());
  CHECK(tab._InventoryItemInfoPopup->IsActive());

  TapBag(21);  // the chosen socket is full
  CHECK(Banner() == "99715_!S|");
  // Socket 1 is empty, but socket 0 already holds a jewel that gives health. The second life jewel
  // can be laid down, is marked as not allowed, and setting it brings only a banner.
  tab.SelectSocket(1);
  TapBag(21);
  CHECK(tab._GrowthMaterialItem->_LimitImage->IsActive());
  act(VHJewelWork::SET);
  CHECK(Banner() == "99714_!S|");

  tab.SelectSocket(0);
  // Fills each empty slot, so that the jewel has nowhere to go. That is found out before the
  // question; once slot 50 is free the same tap asks.
  for (ITEM_FACTOR& item : rules.avatar.mInventoryInfo)
    if (item.mIndex == 0) item = {.mIndex = kStone, .mDuplication = 1};
  act(VHJewelWork::TAKE_BACK);
  CHECK(Banner() == "100541_!S|");
  CHECK(!scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox>());
  Bag(50) = {};
  act(VHJewelWork::TAKE_BACK);
  Say(VHUIMsgBox::BT_YES);
  CHECK(Sent<4>(VHRequestID::T_ITEM_HOLE_MINUS) == "-1 7 0 2");
  Reply(VHPacketID::R_ITEM_HOLE_MINUS_OK, 0, 0);  // refused
  CHECK(Banner() == "99718_!S|");
  // After a refusal the item is taken off the forge, and the player has to lay it down again.
  CHECK(!tab.Work.Object);
  CHECK(!IsBlocked());
}
