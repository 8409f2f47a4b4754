/*
 * Tests the qigong screen: which page it opens on, what a try costs, and the animation that opens
 * points one by one. The rig builds 32 alike pages and a bag that just covers one try. A try
 * blocks the screen, goes out as a request, and is answered by Opened with the new totals; the
 * dialog then compares these with the points it had and plays the difference. The last cases deal
 * with answers that come twice, late or to another page, where a wrong step would leave the screen
 * blocked or replay old points.
 */
#include "client/VHUI/VHUIGame/VHUIQigong/VHUIQigongDlg.h"

#include "client/VHDefine/VHPPK.h"
#include "engine/services/Preferences.h"
#include "engine/ui/Motion.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

// Every point adds 2 of attack and 3 tenths of a percent of critical hits.
struct QigongRig : InventoryRig {
  static constexpr int kStone = 90033, kBoundStone = 99339, kPearl = 90035, kBreaker = 99325;
  engine::MemoryPreferences preferences;
  engine::Ref<VHUIQigongDlg> dlg;

  QigongRig() {
    engine::UsePreferences(&preferences);
    std::vector<VH_ITEM_DATA> items;
    for (const int item : {kStone, kBoundStone, kPearl, kBreaker})
      items.push_back({.mIndex = item, .mStacking = 1});
    rules.Load<VHItemDataTable>(items);
    rules.Load<VHSkillDataTable>({{.mIndex = 31}});
    std::vector<VH_QIGONG_DATA> pages;
    // Indices begin at 1 here, while the screen and the avatar count pages from 0. Pages 1 to 20
    // open at level 5, the others at 146.
    for (int i = 1; i <= 32; ++i) {
      VH_QIGONG_DATA page = {.mIndex = i,
                             .mPage = i,
                             .mOpenLevel = i <= 20 ? 5 : 146,
                             .mMaxStep = {20, 2},
                             .mPrice = {100},
                             .mMaterial = {kStone, 2, kPearl, 1, 500}};
      for (int point = 0; point < 30; ++point) {
        // Element 1 is the kind of ability, element 2 its amount. Kinds 1 and 9 appear in _Stats
        // at 0 and 8.
        page.mGetAbility_1[point][1] = 1, page.mGetAbility_1[point][2] = 2;
        page.mGetAbility_2[point][1] = 9, page.mGetAbility_2[point][2] = 3;
      }
      for (auto& skill : page.mBonusSkill) skill[1] = 31;
      pages.push_back(page);
    }
    rules.Load<VHQigongDataTable>(pages);
    rules.Load<VHUIAssetDataTable>({{280, "qigong", "ui@layout"}});
    rules.avatar.mWeapon = 1;
    rules.avatar.mInventorySilverMoney = 500;
    // A page asks for two stones; one plain and one bound make up the two together, so taking
    // either away is enough for a refusal.
    Put(0, kStone);
    Put(1, kBoundStone);
    Put(2, kPearl);
  }
  ~QigongRig() { engine::UsePreferences(nullptr); }
  void Open() {
    dlg = dynamic_cast<VHUIQigongDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::QIGONG));
    REQUIRE(dlg);
    Frame();
  }
  int Shown() { return preferences.GetInt(VHPPK::QIQONG_MENU); }
  void Menu(int menu) { dlg->_MenuBtns[menu]->_Button->onClick(); }
  // The first child marks an opened point, the second one that stayed shut.
  bool IsMarked(int point, int mark) {
    return dlg->_Macs[point]->Owner().Children()[mark]->IsActive();
  }
  bool IsBlocked() { return dlg->_BlockImg->IsActive(); }
  std::string Asked() { return Sent<3>(VHRequestID::T_TRY_QIGONG); }
  void Yes() {
    REQUIRE(!scene->MsgBoxParent->Children().empty());
    scene->MsgBoxParent->Children().back()->GetComponent<VHUIMsgBox>()->Close(VHUIMsgBox::BT_YES);
    Frame();
  }
  // The totals come before the OK, which starts the animation from them. Points is the new total,
  // not the gain.
  void Opened(int points, int tries = 1) {
    Reply(VHPacketID::R_QIGONG_INFO, 0, std::array{tries, points});
    Reply(VHPacketID::R_TRY_QIGONG_OK, 0, 1, 0);
  }
};

}  // namespace

TEST_CASE_FIXTURE(QigongRig, "the screen opens on the page seen last, as far as the level allows") {
  // The saved page 25 is brought down to 7 at level 100 and to 19 at 113, while 146 allows it. It
  // is saved anew each round because opening overwrites it.
  for (const auto& [level, page] : {std::pair{100, 7}, {113, 19}, {146, 25}}) {
    preferences.SetInt(VHPPK::QIQONG_MENU, 25);
    rules.avatar.mLevel = level;
    Open();
    CHECK(Shown() == page);
    scene->DestroyAllDlgBoxes();
    Frame();
  }
  Open();
  Menu(2);
  CHECK(Shown() == 25);  // it is this one already
  Menu(0);
  CHECK(Shown() == 0);
  CHECK(!dlg->_LMacPageBtn->IsActive());
  Tap(dlg->_RMacPageBtn);
  CHECK(Shown() == 1);
  Menu(1);
  CHECK(Shown() == 8);
}

TEST_CASE_FIXTURE(QigongRig, "a try needs all that the page asks for") {
  Open();
  auto& me = rules.avatar;
  // Each refusal must name its reason and leave the screen usable.
  const auto refused = [&](const char* why, bool isSpecial = false) {
    Tap(isSpecial ? dlg->_JCBtn : dlg->_TryBtn);
    CHECK(Banner() == why);
    CHECK(!IsBlocked());
  };
  me.mLevel = 4;
  refused("95614_!S|");
  me.mLevel = 10;
  Put(1, 0, 0);
  refused("95611_!S|");
  Put(1, kBoundStone);
  Put(2, 0, 0);
  refused("95611_!S|");
  refused("95611_!S|", true);  // it needs the stone in place of the pearl
  Put(2, kPearl);
  me.mInventorySilverMoney = 499;
  refused("10528_!S|");
  me.mInventorySilverMoney = 500;
  CHECK(Asked().empty());

  Put(2, kBreaker);
  Tap(dlg->_JCBtn);
  Yes();
  // Kind 1 is a try, on page 0, and the last 1 marks the special one. Clearing further down is
  // kind 2.
  CHECK(Asked() == "1 0 1");
  CHECK(IsBlocked());
  Reply(VHPacketID::R_TRY_QIGONG_OK, 1, 1, 0);
  CHECK(!IsBlocked());

  // All 20 tries that mMaxStep allows are now used up. The run lets the animation end, and its
  // banner is thrown away before the next check.
  Opened(3, 20);
  Run(3);
  Banner();
  Put(2, kPearl);
  refused("95613_!S|");
  Tap(dlg->_TryClearBtn);
  CHECK(Banner() == "10527_!S|");
  me.mGoldMoney = 100;
  Tap(dlg->_TryClearBtn);
  Yes();
  CHECK(Asked() == "2 0 0");
  Reply(VHPacketID::R_QIGONG_INFO, 0, std::array{0, 0});
  Reply(VHPacketID::R_TRY_QIGONG_OK, 0, 2, 0);
  CHECK(!IsBlocked());
  CHECK(!dlg->_TryClearBtn->IsInteractable());
}

TEST_CASE_FIXTURE(QigongRig, "points open one after the other until one stays shut") {
  // Four tries made and five points open, so a try is about the points with index 5, 6 and 7.
  rules.avatar.mQigongInfo[0] = {4, 5};
  VHStringTable::Set(95607, "{0}");
  Open();
  Tap(dlg->_TryBtn);
  CHECK(IsBlocked());

  SUBCASE("two of three") {
    // From 5 to 7: points 5 and 6 open in turn, then 7 shows that it stays shut, and after about 3
    // seconds the screen is free.
    Opened(7);
    Run(1.3);
    CHECK(IsMarked(6, 0));
    CHECK(IsBlocked());
    Run(0.7);
    CHECK(IsMarked(7, 1));
    Run(1);
    CHECK(!IsBlocked());
    CHECK(Banner() == "2|");
    CHECK(!IsMarked(7, 1));
    CHECK(dlg->_Macs[7]->color.a == 0);
    // Seven points at 2 make 14, and seven at 3 tenths make 2.1 percent.
    CHECK(dlg->_Stats[0]->_StatNumTxt->Get() == "+14");
    CHECK(dlg->_Stats[8]->_StatNumTxt->Get() == "+2.1%");
    CHECK(dlg->_Stats[8]->_StatFx->IsActive());
    CHECK(!dlg->_Stats[1]->_StatFx->IsActive());
  }
  SUBCASE("all three") {
    Opened(8);
    Run(3);
    CHECK(Banner() == "3|");
    CHECK(IsMarked(7, 0));
  }
  SUBCASE("none") {
    Opened(5);
    // The total hasn't grown, so the very first point of the three shows the shut mark.
    Run(0.6);
    CHECK(IsMarked(5, 1));
    Run(1);
    CHECK(Banner() == "0|");
  }
  SUBCASE("the screen closes meanwhile, and others go on moving") {
    Opened(7);
    // A fade that doesn't belong to the dialog. Closing has to stop the dialog's own motions
    // without ending those of others.
    engine::Image& other = engine::GameObject::Create("Other").AddComponent<engine::Image>();
    engine.TheTweens().Start(engine::FadeTo(other, 0, 0.5));
    scene->DestroyAllDlgBoxes();
    Run(1);
    CHECK(other.color.a == 0);
    CHECK(Banner().empty());
  }
}

TEST_CASE_FIXTURE(QigongRig, "late and doubled answers open nothing anew") {
  rules.avatar.mQigongInfo[0] = {4, 5};
  VHStringTable::Set(95607, "{0}");
  Open();
  Tap(dlg->_TryBtn);
  Opened(7);
  Run(0.7);
  // A second answer in mid-animation, and a refusal at that: it must neither lift the block early
  // nor interrupt the points.
  Reply(VHPacketID::R_TRY_QIGONG_OK, 1, 1, 0);  // to the same request
  CHECK(IsBlocked());
  CHECK(IsMarked(5, 0));
  Run(3);
  CHECK(Banner() == "2|");
  Reply(VHPacketID::R_TRY_QIGONG_OK, 0, 1, 0);
  Run(3);
  CHECK(Banner().empty());

  // The request goes out from a dialog that is then closed, and its answer reaches a new one that
  // shows the next page. The totals must be kept without any animation, so that point 8 is found
  // open on turning back.
  Tap(dlg->_TryBtn);
  scene->DestroyAllDlgBoxes();
  Frame();
  Open();
  Tap(dlg->_RMacPageBtn);
  Opened(9);  // on the page before
  Run(3);
  CHECK(Banner().empty());
  CHECK_FALSE(IsBlocked());
  CHECK_FALSE(IsMarked(0, 1));
  Tap(dlg->_LMacPageBtn);
  CHECK(IsMarked(8, 0));
}

TEST_CASE_FIXTURE(QigongRig, "what the channel refuses blocks nothing") {
  Open();
  // One request is still waiting, so the try isn't sent. Blocking anyway would leave the screen
  // waiting for an answer that never comes.
  REQUIRE(VH_NETWORK_OBJECT::Instance().T_USE_STAT_POINT(2, 0, 0, 0, 0));  // still unanswered
  Tap(dlg->_TryBtn);
  CHECK(!IsBlocked());
}
