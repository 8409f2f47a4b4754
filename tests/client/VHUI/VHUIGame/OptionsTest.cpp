/*
 * Taps the option dialogs and checks when a setting really changes. Options kept by the server go
 * out as a request and change only with its answer, while the frame rate changes at once on the
 * client. The auto hunting dialog has one request under way at a time and holds later changes
 * back, and it sends its recovery shares when it closes. VHAppOption is shared by all tests, so a
 * test that changes it puts the old value back.
 */
#include <limits>

#include "client/VHApp/VHAppOption.h"
#include "client/VHUI/VHUIGame/VHUIOption/VHUIAutoHuntingOptionSettingDlg.h"
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionDlg.h"
#include "client/VHUI/VHUIGame/VHUIOption/VHUIOptionPages.h"
#include "tests/client/VHUI/VHUIGame/KeysRig.h"

namespace {

struct OptionRig : KeysRig {
  OptionRig() {
    rules.Load<VHUIAssetDataTable>(
        {{160, "option", "ui@layout"}, {161, "auto_hunting_option", "ui@layout"}});
    // Matches mSubType 2 of skill 31 in the hunting test; skill 32 has 4 and belongs to another
    // weapon.
    rules.avatar.mWeapon = 2;
  }
  template <class Dlg>
  Dlg& Open(VHEnum::E_DLG_ID id, std::any value = {}) {
    // The value picks the page to start with: 1 opens the second page and leaves MenuContents[0]
    // inactive.
    auto* dlg = dynamic_cast<Dlg*>(scene->OpenDlgBox(id, value));
    REQUIRE(dlg);
    Frame();
    return *dlg;
  }
  static void Tap(VHUIOptionContent& row, int toggle = 0) {
    row.Toggles[toggle]->ThisToggle().OnPointerClick({});
  }
};

}  // namespace

TEST_CASE_FIXTURE(OptionRig, "what the server keeps changes when it says so") {
  auto& dlg = Open<VHUIOptionDlg>(VHEnum::E_DLG_ID::OPTION, 1);
  CHECK_FALSE(dlg.MenuContents[0]->IsActive());
  auto& page = *dlg.MenuContents[1]->GetComponent<VHUIGameOptionSetting>();
  VHAppOption::ReceiveTradeRequest = true;
  Tap(*page.UIOptions[VHUIGameOptionSetting::RequestTrade]);
  CHECK(Sent<2>(VHRequestID::T_SET_COMMUNITY_OPTION_INFO) == "2 0");
  // The tap alone must not change the setting, since the server may still refuse.
  CHECK(VHAppOption::ReceiveTradeRequest);
  Reply(VHPacketID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, 2, 0);
  CHECK_FALSE(VHAppOption::ReceiveTradeRequest);
  Reply(VHPacketID::R_SET_COMMUNITY_OPTION_INFO_OK, 0, 6, 1);  // there is no such row
  VHAppOption::ReceiveTradeRequest = true;
}

TEST_CASE_FIXTURE(OptionRig, "one frame rate is always chosen; uniforms change at home only") {
  auto& dlg = Open<VHUIOptionDlg>(VHEnum::E_DLG_ID::OPTION);
  auto& page = *dlg.MenuContents[0]->GetComponent<VHUIDefaultOptionSetting>();
  VHUIOptionContent& rate = *page.UIOptions[VHUIDefaultOptionSetting::FPS];
  const int before = VHAppOption::FrameRateIndex;
  // Each toggle is tapped twice: the second tap hits the one that is already on, which must not
  // switch it off and leave no rate chosen.
  for (const int tapped : {0, 0, 1, 1}) {
    Tap(rate, tapped);
    CHECK(rate.Toggles[0]->IsOn() != rate.Toggles[1]->IsOn());
    CHECK(rate.GetOnToggleSort() == VHAppOption::FrameRateIndex);
  }
  VHAppOption::FrameRateIndex = before;

  const bool uniform = VHAppOption::UnifyPCAttire;
  VHUIOptionContent& attire = *page.UIOptions[VHUIDefaultOptionSetting::WAR_COSTUME];
  Tap(attire);  // far from home
  // The refused tap must also flip the toggle back, or the row would show something other than the
  // setting.
  CHECK(attire.Toggles[0]->IsOn() == uniform);
  CHECK(VHAppOption::UnifyPCAttire == uniform);
}

TEST_CASE_FIXTURE(OptionRig, "hunting: skills of the weapon in hand, and shares that don't drift") {
  Learn(31, {.mSubType = 2});
  Learn(32, {.mSubType = 4});
  Learn(31, {.mSubType = 2});
  rules.avatar.mAutoRecoveryLifeRatio = 30;
  rules.avatar.mAutoRecoveryManaRatio = 60;
  using Dlg = VHUIAutoHuntingOptionSettingDlg;
  auto* dlg = &Open<Dlg>(VHEnum::E_DLG_ID::AUTO_HUNTING_OPTION);
  dlg->MultiTargetSkillRemoveBtn->onClick();
  CHECK(Sent<2>(VHRequestID::T_SET_AUTO_HUNT_INFO) == "3 0");
  Reply(VHPacketID::R_SET_AUTO_HUNT_INFO_OK, 0, 3, 0);
  // Toggles count from 0 and the server's values from 1, so toggle 3 goes out as 4.
  Tap(*dlg->UIOptions[Dlg::SKILL_RANGE], 3);
  CHECK(Sent<2>(VHRequestID::T_SET_AUTO_HUNT_INFO) == "7 4");
  // A change before the answer waits for it.
  rules.avatar.mAutoHuntInfo[8] = 0;
  // Starts from a toggle that is off, so that the tap switches it on and asks for 1.
  dlg->UIOptions[Dlg::GAIN_ITEM_GRADE]->ForceToggleOnOff(false, 0);
  Tap(*dlg->UIOptions[Dlg::GAIN_ITEM_GRADE], 0);
  Frame();
  CHECK(Sent<2>(VHRequestID::T_SET_AUTO_HUNT_INFO).empty());
  Reply(VHPacketID::R_SET_AUTO_HUNT_INFO_OK, 0, 7, 4);
  Frame();
  CHECK(Sent<2>(VHRequestID::T_SET_AUTO_HUNT_INFO) == "8 1");
  Reply(VHPacketID::R_SET_AUTO_HUNT_INFO_OK, 0, 8, 1);
  // 30 and 60 pass through the sliders as fractions. They must come back as the same whole
  // numbers, or closing an untouched dialog would send a request.
  dlg->Close(0);
  CHECK(Sent<2>(VHRequestID::T_AUTO_RECOVERY_RATIO).empty());

  dlg = &Open<Dlg>(VHEnum::E_DLG_ID::AUTO_HUNTING_OPTION);
  // 5% is below the lowest share, so it is raised to 10%; the mana share goes along unchanged at
  // 60.
  dlg->HPPositionSlider->Set(0.05f);
  CHECK(dlg->HPPositionSliderShowLabel->Get() == "10%");
  dlg->Close(0);
  CHECK(Sent<2>(VHRequestID::T_AUTO_RECOVERY_RATIO) == "10 60");

  // What the server can't mean
  rules.avatar.mAutoRecoveryLifeRatio = 2'000'000'000;
  dlg = &Open<Dlg>(VHEnum::E_DLG_ID::AUTO_HUNTING_OPTION);
  CHECK(dlg->HPPositionSliderShowLabel->Get() == "100%");
  // Going from a value to its toggle takes 1 off, which would overflow with the smallest int.
  Reply(VHPacketID::R_SET_AUTO_HUNT_INFO_OK, 0, 7, std::numeric_limits<int>::min());
  dlg->Close(0);
  // The share is shown cut to 100%, but nobody moved the slider, so nothing is sent.
  CHECK(Sent<2>(VHRequestID::T_AUTO_RECOVERY_RATIO).empty());
}
