/*
 * Tests the skill screen: the lists behind its tabs, spending points by tap and by holding,
 * placing skills in quick slots, and the text of ability values. The rig gives each skill the same
 * costs and lets the test report levels and points through Know, followed by the OK that frees the
 * next request. Most cases guard the time between a press and its answer, when points, tabs or
 * slots may change under the finger.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillDlg.h"

#include "client/VHUtils/VHContentUtils/VHSkillAbility.h"
#include "tests/client/VHUI/VHUIGame/VHUIInventory/InventoryRig.h"

using Tab = VHEnum::E_SKill_DATA_TYPE;

namespace {

// A character of the second tribe with its third weapon.
struct SkillsRig : InventoryRig {
  static constexpr int kRecovery = 20, kStrike = 35, kChain = 36, kFocus = 82;
  engine::Ref<VHUISkillDlg> dlg;

  SkillsRig() {
    std::vector<VH_SKILL_DATA> skills;
    // Learning takes 2 points, each further level 1, and level 4 is the end.
    for (int skill = 1; skill <= 111; ++skill)
      skills.push_back({.mIndex = skill,
                        .mNameID = skill,
                        .mDescribe = skill,
                        .mLearnSkillPoint = 2,
                        .mMaxUpgradePoint = 4,
                        .mManaUse = {10, 30}});
    rules.Load<VHSkillDataTable>(skills);
    rules.Load<VHUIAssetDataTable>({{220, "skill", "ui@layout"}});
    rules.avatar.mWeapon = 3;
  }
  void Open() {
    dlg = dynamic_cast<VHUISkillDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::SKILL));
    REQUIRE(dlg);
    Frame();
  }
  // A row of the scroller holds two skills: position 1 is the second item of row 0. The row has to
  // be on screen.
  VHUISkillItem& Item(int position) {
    auto* row = dlg->_SkillScroller->_Scroller->RowShown<VHUISkilICellView>(position / 2);
    REQUIRE(row);
    return *row->_SkillItemS[position % 2];
  }
  // Sends the click after the release, as a real pointer does, so the button itself must tell a
  // tap from a hold by the time between.
  void Hold(VHUISkillItem& item, double seconds) {
    VHUIButton& button = *item._SkillUpGradeButton->_ThisButton;
    button.OnPointerDown({0, {}, {}, nullptr});
    Run(seconds);
    button.OnPointerUp({0, {}, {}, nullptr});
    button.OnPointerClick({0, {}, {}, nullptr});
  }
  void Know(int skill, int level, int points) {  // as the server reports it
    Reply(VHPacketID::R_SKILL_INFO, points, 0, std::array{skill, level});
  }
  std::string Raised() { return Sent<2>(VHRequestID::T_USE_SKILL_POINT); }
};

}  // namespace

TEST_CASE_FIXTURE(SkillsRig, "a tab lists what everybody may learn, and what was learned") {
  using List = std::vector<int>;
  const auto list = VHSkillRules::SkillsOf;
  CHECK(list(Tab::COMMON) == List{20, 21, 22, 23, 24, 25, 26});
  CHECK(list(Tab::ATTACK) == List{35, 36, 37});
  CHECK(list(Tab::BUFF) == List{38});
  CHECK(list(Tab::PARTY) == List{});
  // Learned skills join the list of their kind behind the common ones. Those of another weapon and
  // those without a table row are left out of each list checked below.
  rules.avatar.mSkillInfo[3] = {109, 1};
  rules.avatar.mSkillInfo[4] = {78, 1};
  rules.avatar.mSkillInfo[5] = {kFocus, 1};
  rules.avatar.mSkillInfo[6] = {34, 1};    // of another weapon
  rules.avatar.mSkillInfo[7] = {9999, 1};  // of no table
  CHECK(list(Tab::COMMON).back() == 109);
  CHECK(list(Tab::PARTY) == List{78});
  CHECK(list(Tab::BUFF) == List{38, kFocus});
}

TEST_CASE_FIXTURE(SkillsRig,
                  "points are spent by taps and by holding, one request for each answer") {
  rules.avatar.mSkillPoint = 5;
  Open();
  CHECK(dlg->CurrRegistSkillIndex == kRecovery);
  CHECK(dlg->_UISkillDetailInfo->_SkillNotLearnLabel->IsActive());
  dlg->_AttackSkillMenuButton->_Button->onClick();
  Frame();
  Tap(Item(1)._LearnButton->_ThisButton);
  CHECK(Raised() == "2 36");
  CHECK(dlg->CurrRegistSkillIndex == kChain);
  CHECK(Item(1)._SelectBoarder->IsActive());
  // Learning took 2 of the 5 points.
  Know(kChain, 1, 3);
  Reply(VHPacketID::R_USE_SKILL_POINT_OK, 0, 0);
  CHECK(dlg->_SkillPointLabel->Get() == "3");

  Hold(Item(1), 0.1);
  CHECK(Raised() == "1 36");
  Reply(VHPacketID::R_USE_SKILL_POINT_OK, 0, 0);
  // Too long for a tap and too short for the repeat to begin, so nothing is spent.
  Hold(Item(1), 0.6);  // neither a tap nor held
  CHECK(Raised().empty());

  VHUIButton& plus = *Item(1)._SkillUpGradeButton->_ThisButton;
  // Pressed and not released: the next request goes out with each OK, from level 1 to 2 to 3,
  // until the points reach 0.
  plus.OnPointerDown({0, {}, {}, nullptr});
  Run(2);
  CHECK(Raised() == "1 36");
  Know(kChain, 2, 1);
  Reply(VHPacketID::R_USE_SKILL_POINT_OK, 0, 0);
  CHECK(Raised() == "1 36");
  Know(kChain, 3, 0);
  Reply(VHPacketID::R_USE_SKILL_POINT_OK, 0, 0);
  Know(kChain, 3, 1);  // a point from elsewhere must not be spent by the old press
  Run(1);
  CHECK(Raised().empty());
  CHECK(Banner().empty());

  Know(kChain, 4, 1);
  CHECK(!plus.IsInteractable());
  CHECK(dlg->_UISkillDetailInfo->_SkillMaxLabel->IsActive());
  CHECK(dlg->_UISkillDetailInfo->_SKillOptionStat[0]->_NextStat->Get().empty());
  // At the highest level there is nothing left to raise, which brings the first banner; the second
  // comes from an unlearned skill that costs 2 with 1 point left.
  Item(1).OnClickUpLearnAndUpGradeSelectSkill();
  rules.avatar.mSkillPoint = 1;
  Item(0).OnClickUpLearnAndUpGradeSelectSkill();  // learning takes two
  CHECK(Banner() == "100336_!S|100335_!S|");
  CHECK(Raised().empty());
}

TEST_CASE_FIXTURE(SkillsRig, "a press doesn't pass on to the skill that takes the button's place") {
  rules.avatar.mSkillPoint = 9;
  // With these learned, position 0 has an upgrade button on both tabs, so the press could carry
  // over from kRecovery to kStrike.
  for (int i = 0; i < 7; ++i) rules.avatar.mSkillInfo[i] = {kRecovery + i, 1};
  rules.avatar.mSkillInfo[7] = {kStrike, 1};
  Open();
  Item(0)._SkillUpGradeButton->_ThisButton->OnPointerDown({0, {}, {}, nullptr});
  dlg->_AttackSkillMenuButton->_Button->onClick();
  Run(1);
  CHECK(Raised().empty());
}

TEST_CASE_FIXTURE(SkillsRig, "a skill goes to a slot of the weapon in hand") {
  rules.avatar.mSkillInfo[0] = {kStrike, 1};
  rules.avatar.mSkillInfo[1] = {kFocus, 1};
  // Five slots per weapon: the third weapon has 10 to 14. The entries at 0 and 5 belong to the
  // other weapons and must not count as taken here.
  rules.avatar.mSkillHotkeyInfo = {kFocus, 0, 0, 0, 0, kFocus, 0, 0, 0, 0, kStrike};
  Open();
  const VHUISkillQuickSlotController& slots = *dlg->_QuickSlotController;
  const auto isOpen = [&] { return slots.Owner().IsActive(); };
  const auto put = [&](int slot) { slots._QuickSlots[slot]->_QuickSlotButton->onClick(); };
  const auto requests = [&] { return Sent<2>(VHRequestID::T_SET_SKILL_HOTKEY); };
  VHMessenger<int>::Broadcast(VHMsgID::UI_SET_REGISTRAT_SKILL, kFocus);
  CHECK(isOpen());
  CHECK(slots._QuickSlots[0]->_QuickSlotSkillIcon->IsEnabled());
  CHECK(!slots._QuickSlots[1]->_QuickSlotSkillIcon->IsEnabled());
  CHECK(dlg->OnABB());
  CHECK(!isOpen());
  CHECK(requests().empty());

  VHMessenger<int>::Broadcast(VHMsgID::UI_SET_REGISTRAT_SKILL, kFocus);
  put(2);
  // The request counts slots from 1, so index 2 goes out as 3.
  CHECK(requests() == "3 82");
  CHECK(!isOpen());
  VHMessenger<int>::Broadcast(VHMsgID::UI_SET_REGISTRAT_SKILL, kFocus);
  put(3);  // refused until the answer is there
  CHECK(isOpen());
  CHECK(requests().empty());
  // Slot index 2 of the third weapon is 10 + 2 in the whole list.
  Reply(VHPacketID::R_SKILL_HOTKEY_INFO, 12, kFocus);
  Reply(VHPacketID::R_SET_SKILL_HOTKEY_OK, 0, 3, kFocus);
  CHECK(!isOpen());
  VHMessenger<int>::Broadcast(VHMsgID::UI_SET_REGISTRAT_SKILL, kFocus);
  put(3);
  // The skill already lies in another slot of this weapon, so it is refused without a request.
  CHECK(Banner() == "100339_!S|");
  CHECK(requests().empty());
}

TEST_CASE("what equipment adds to an ability stands behind its value") {
  using enum VHEnum::E_SKILL_ABILITY;
  // The last two numbers of an ability are its own value and the one with the equipment's
  // addition; the bracket shows the difference, 13 - 10 = 3. With added at 0 it is left out, and
  // so is the radius difference of 0.5.
  const struct {
    VHSkillAbility ability;
    int added;
    const char* text;
  } kCases[] = {
      {{MANAUSE, 0, 10, 13}, 0, "10"},
      {{MANAUSE, 0, 10, 13}, 2, "10 <color=#FFFF00>(+3)</color>"},
      {{CENTERRADIUS, 0, 3, 3.5f}, 2, "3.0"},  // less than 1
      {{RECOVERLIFESIZE, 0, 3, 5}, 2, "3.0 <color=#FFFF00>(+2.0)</color>"},
  };
  for (const auto& row : kCases)
    CHECK(VHSkillRules::AbilityText(row.ability, row.added) == row.text);
  CHECK(VHSkillRules::AbilityText({MANARECOVER, 0, 3, 3}, 1).find("(0.0") != std::string::npos);
}
