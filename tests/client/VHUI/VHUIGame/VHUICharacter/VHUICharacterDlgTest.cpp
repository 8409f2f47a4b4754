/*
 * Plays both the user and the server against the character dialog: taps on its buttons, replies
 * fed in by packet id, then checks on labels, banners and the requests that went out. The rig's
 * avatar is the shared state, so a test changes it first and then opens the dialog or sends a
 * message that makes it read the avatar again. A request stays open until its reply comes, and
 * taps in between must send nothing more.
 */
#include "client/VHUI/VHUIGame/VHUICharacter/VHUICharacterDlg.h"

#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

namespace {

struct CharacterRig : InventoryRig {
  engine::Ref<VHUICharacterDlg> dlg;

  CharacterRig() { rules.Load<VHUIAssetDataTable>({{20, "character", "ui@layout"}}); }
  // The level is set before the dialog is opened, because it decides which of the two clear
  // buttons is shown.
  void Open(int level = 10) {
    rules.avatar.mLevel = level;
    dlg = dynamic_cast<VHUICharacterDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::CHARACTER));
    REQUIRE(dlg);
    Frame();
  }
  void Points(int free) { Reply(VHPacketID::R_STAT_POINT, free, 10, 10, 10, 10); }
  std::string PerTap() { return dlg->_StatValueLabel->Get(); }
  std::string Asked() { return Sent<5>(VHRequestID::T_USE_STAT_POINT); }
  // Closes the last message box as if that button had been pressed. The REQUIRE keeps back() from
  // being called on an empty list when no question was asked.
  void Answer(int button) {
    REQUIRE(!scene->MsgBoxParent->Children().empty());
    scene->MsgBoxParent->Children().back()->GetComponent<VHUIMsgBox>()->Close(button);
    Frame();
  }
};

}  // namespace

TEST_CASE_FIXTURE(CharacterRig, "attribute points are spent one by one or many at once") {
  Open();
  // The larger amount is the free points held between 1 and 10: 7 gives 7, 15 gives 10, 0 still
  // gives 1. The second tap goes back to single points, so the next round starts from "1".
  for (const auto& [free, many] : {std::pair{7, "7"}, {15, "10"}, {1, "1"}, {0, "1"}}) {
    Points(free);
    CHECK(PerTap() == "1");
    Tap(dlg->_StatValueChangeBtn);
    CHECK(PerTap() == many);
    if (PerTap() != "1") Tap(dlg->_StatValueChangeBtn);
  }
  const auto spend = [this](int row) { Tap(dlg->_CharacterStatInfoS[row]->_FreeStatBtn); };
  // The loop ended with no free points, so this tap gets a banner instead of a request.
  spend(0);
  CHECK(Banner() == "96564_!S|");
  Points(13);
  Tap(dlg->_StatValueChangeBtn);
  // The rows don't follow the order of the fields in the request: row 0 fills the fourth number,
  // row 1 the fifth, row 2 the second and row 3 the third. With 13 points free each tap spends 10.
  const char* const kRequests[] = {"1 0 0 10 0", "1 0 0 0 10", "1 10 0 0 0", "1 0 10 0 0"};
  for (int row = 0; row < 4; ++row) {
    spend(row);
    spend(row);  // the answer isn't there yet
    CHECK(Asked() == kRequests[row]);
    Reply(VHPacketID::R_USE_STAT_POINT_OK, 0, 0);
  }
  // The larger amount is still chosen here, and it shrinks with the points that are left.
  Points(3);
  CHECK(PerTap() == "3");
  Points(0);
  CHECK(PerTap() == "1");
  CHECK(Banner().empty());
}

// Level 49 still gets the free button and level 50 the paid one. The price is 3000 gold: 2999 is
// refused with a banner before any question is asked.
TEST_CASE_FIXTURE(CharacterRig, "points are taken back for nothing at first, and later for gold") {
  SUBCASE("free") {
    Open(49);
    CHECK(!dlg->_PaidStatClearBtn->IsActive());
    Tap(dlg->_FreeStatClearBtn);
    CHECK(Asked() == "2 0 0 0 0");
  }
  SUBCASE("paid") {
    Open(50);
    CHECK(!dlg->_FreeStatClearBtn->IsActive());
    rules.avatar.mGoldMoney = 2999;
    Tap(dlg->_PaidStatClearBtn);
    CHECK(Banner() == "10527_!S|");
    rules.avatar.mGoldMoney = 3000;
    Tap(dlg->_PaidStatClearBtn);
    Answer(VHUIMsgBox::BT_NO);
    CHECK(Asked().empty());
    Tap(dlg->_PaidStatClearBtn);
    Answer(VHUIMsgBox::BT_YES);
    CHECK(Asked() == "2 0 0 0 0");
    Tap(dlg->_PaidStatClearBtn);
    Answer(VHUIMsgBox::BT_YES);  // the first answer isn't there yet
    CHECK(Banner() == "96567_!S|");
  }
}

TEST_CASE_FIXTURE(CharacterRig, "the card shows the guild of those who have one") {
  Open();
  CHECK(!dlg->_CharGuildNameDesc->Owner().IsActive());
  CHECK(dlg->_TribeBG[1]->IsActive());
  CHECK(!dlg->_TribeBG[0]->IsActive());
  rules.avatar.mGuildName = "Reeds";
  rules.avatar.mVitality = 12;
  rules.avatar.mLifePotion = 5;
  // The message carries no values; the card takes the guild and the numbers from the avatar.
  VHMessenger<>::Broadcast(VHMsgID::R_STAT_POINT);
  CHECK(dlg->_CharGuildNameDesc->Get() == "Reeds");
  CHECK(dlg->_CharGuildCallNameDesc->Get() == "12712_!S");
  CHECK(dlg->_CharacterStatInfoS[2]->_StatValueLabel->Get() == "12 (+5)");
}
