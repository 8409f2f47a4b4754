/*
 * Tests the dialog that reveals gacha winnings. The rig opens it through the scene with a prepared
 * list of won items, and the cases walk it from flying out, through waiting, to opened boxes,
 * letting time pass with Run and pressing buttons with Tap. Buttons() turns the current stage into
 * a short text, so that a transition is one comparison. The preferences are an in-memory store
 * that lives as long as the rig, which lets the skip choice outlast a dialog within one case.
 */
#include "client/VHUI/VHUIGame/VHUIGacha/VHUIGachaDlg.h"

#include "client/VHDefine/VHPPK.h"
#include "engine/services/Preferences.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct RevealRig : InventoryRig {
  engine::MemoryPreferences preferences;
  engine::Ref<VHUIGachaDlg> dlg;

  RevealRig() { engine::UsePreferences(&preferences); }
  ~RevealRig() { engine::UsePreferences(nullptr); }

  // Divine swords go in front: Won(2, 2) puts them at 0 and 1 and potions at 2 and 3, and the
  // socket checks below count on these positions.
  static std::vector<ITEM_FACTOR> Won(int ordinary, int divine) {
    std::vector<ITEM_FACTOR> won(ordinary, {.mIndex = kPotion, .mDuplication = 5});
    won.insert(won.begin(), divine, {.mIndex = kDivineSword, .mDuplication = 1});
    return won;
  }
  void Reveal(std::vector<ITEM_FACTOR> won) {
    dlg = dynamic_cast<VHUIGachaDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::GACHA, std::move(won)));
    REQUIRE(dlg);
  }
  std::string Buttons() {
    return std::string(dlg->_SkipBtn->IsActive() ? "skip " : "") +
           (dlg->_OpenAllBtn->IsActive() ? "open " : "") +
           (dlg->_CloseBtn->IsActive() ? "close" : "");
  }
};

}  // namespace

TEST_CASE("how many great items there are decides how the boxes open") {
  const InventoryRig rig;
  // With ten items in total, none or one divine gives type 0, two give 1, three and ten give 2.
  for (const auto& [divine, type] : {std::pair{0, 0}, {1, 0}, {2, 1}, {3, 2}, {10, 2}})
    CHECK(VHUIGachaDlg::OpeningTypeOf(RevealRig::Won(10 - divine, divine)) == type);
}

TEST_CASE_FIXTURE(RevealRig, "won items fly out sealed, wait, and open together") {
  Reveal(Won(2, 2));
  // Two divine swords mean opening type 1, so object 1 plays and object 0 stays off.
  CHECK(dlg->_PDObjs[1]->IsActive());
  CHECK(!dlg->_PDObjs[0]->IsActive());
  const auto& sockets = dlg->_itemSockets_B;
  CHECK(sockets[3]->IsActive());
  CHECK(!sockets[4]->IsActive());
  CHECK(Buttons() == "skip ");

  SUBCASE("in their time") {
    Run(dlg->_PDs[1]->Length() + 0.1);
    CHECK(Buttons() == "open ");
    CHECK(sockets[0]->_FxBackIdle[1]->IsActive());
    CHECK(sockets[2]->_FxBackIdle[0]->IsActive());
    Tap(dlg->_OpenAllBtn);
  }
  SUBCASE("at once, for who has no patience") {
    Tap(dlg->_SkipBtn);
  }
  CHECK(Buttons() == "close");
  CHECK(!sockets[0]->_ItemObj->IsActive());
  Run(0.5);
  CHECK(sockets[0]->_ItemObj->IsActive());
  CHECK(sockets[0]->_FxfrontIdle[1]->IsActive());
  CHECK(!sockets[0]->_FxBackIdle[1]->IsActive());
  CHECK(sockets[2]->_FxBackOpen[0]->IsActive());
  CHECK(dlg->_BgBlackImgs[1]->color.a == doctest::Approx(160 / 255.));
  // Each stands in a place of its own.
  CHECK(sockets[0]->Owner().Rect().position.x < sockets[1]->Owner().Rect().position.x);

  Tap(sockets[2]->_ItemInfoBtn);
  CHECK(dlg->_ItemInfoPopup->IsActive());
  CHECK(!dlg->_ItemInfoPopup->_LeftBtn->IsActive());
  dlg->OnABB();
  CHECK(!dlg->_ItemInfoPopup->IsActive());
  Tap(dlg->_CloseBtn);
  // The dialog is gone after the next frame, and the Ref then tests as null.
  Frame();
  CHECK(!dlg);
}

TEST_CASE_FIXTURE(RevealRig, "who always skips sees the items at once from the next time on") {
  Reveal(Won(3, 0));
  Tap(dlg->_SkipStateBtn);
  CHECK(dlg->_SkipStateImg->IsActive());
  CHECK(Buttons() == "skip ");
  dlg->OnABB();  // in the middle of it
  Frame();
  CHECK(preferences.GetInt(VHPPK::GACHA_DRAGON_SKIP) == 1);
  Reveal(Won(3, 0));
  CHECK(Buttons() == "close");
}

TEST_CASE_FIXTURE(RevealRig, "no number of results leaves the reveal without an end") {
  // Both extremes must reach the close button: no item at all, and more than the ten used above.
  // Without divine items the type is 0, hence _PDs[0].
  for (const int count : {0, 14}) {
    Reveal(Won(count, 0));
    Run(dlg->_PDs[0]->Length() + 0.1);
    Tap(dlg->_OpenAllBtn);
    Run(0.5);
    Tap(dlg->_CloseBtn);
    Frame();
    CHECK(!dlg);
  }
}
