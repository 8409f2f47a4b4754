/*
 * Feeds pets from the bag to the equipped pet and follows the cost, the forecast and the requests.
 * Touching a slot chooses or drops a pet; the absorb button starts the meal, which sends one
 * request and waits for its reply before the next. It ends when nothing is left, when the pet has
 * grown half, or when the server refuses.
 */
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHUIAbsorbDlg.h"

#include "tests/client/VHUI/VHUIGame/KeysRig.h"
#include "tests/client/VHUI/VHUIGame/VHUICompose/ComposeRules.h"

namespace {

struct AbsorbRig : KeysRig {
  engine::Ref<VHUIAbsorbDlg> dlg;

  AbsorbRig() {
    LoadRecipes(rules);
    rules.Load<VHUIAssetDataTable>({{170, "pet", "ui@layout"}});
    VHStringTable::Set(94103, "{0}");
    rules.avatar.mInventorySilverMoney = 9'000'000;
    rules.avatar.mEquipInfo[0] = {.mIndex = kPet, .mDuplication = 1, .mExperience = 1000};
    // The pets bring 0, 2000 and 4000 experience. Half of it counts, and a pet with none still
    // gives 50.
    for (int slot = 0; slot < 3; ++slot)
      rules.avatar.mInventoryInfo[slot] = {
          .mIndex = kPet, .mDuplication = 1, .mExperience = slot * 2000};
    rules.avatar.mInventoryInfo[3] = {.mIndex = kDivinePet, .mDuplication = 1};
    dlg = dynamic_cast<VHUIAbsorbDlg*>(scene->OpenDlgBox(VHEnum::E_DLG_ID::PET, 0));
    REQUIRE(dlg);
    Frame();
  }
  VHUIPetAbsorb& Panel() { return *dlg->_PetAbsorb; }
  void Touch(int slot) { dlg->_AbsrobBag->Cell(slot)->OnButtonClick(); }
  std::string Feeds() { return Sent<4>(VHRequestID::T_USE_INVENTORY_ITEM); }
  void Used(int slot, int result = 0) {
    Reply(VHPacketID::R_USE_INVENTORY_ITEM_OK, result, slot, 0, 0);
  }
  void Grow(int experience) { rules.avatar.mEquipInfo[0].mExperience = experience; }
  // Takes the banners out as it reads them, so a check sees only what was told since the last one.
  std::string Told() {
    std::string all;
    for (const std::string& banner : std::exchange(rules.banners, {})) all += banner + '|';
    return all;
  }
};

}  // namespace

TEST_CASE_FIXTURE(AbsorbRig, "pets are eaten one by one, and only when it was asked for") {
  Touch(0);
  Touch(1);
  CHECK(Panel()._AbsorbCostLabel->Get() == "2,000,000");
  CHECK(Panel()._NextExpLabel->Get() == "20.50%");  // 1000 + 50 + 1000 of 10,000
  Touch(2);
  CHECK(Panel()._NextExpLabel->Get() == "40.50%");
  // No meal is running, so neither reply may set one off, though slot 0 is chosen.
  Used(9);
  Used(0);  // someone else's
  CHECK(Feeds() == "");

  Panel().OnClickAbsorbBtn();
  CHECK(Feeds() == "0 0 0 1");
  Touch(1);  // too late
  Used(0);
  CHECK(Feeds() == "1 0 0 1");
  SUBCASE("to the last") {
    Used(1);
    CHECK(Feeds() == "2 0 0 1");
    Used(2);
    CHECK(Feeds() == "");
    CHECK(Panel()._Effect->IsActive());
  }
  SUBCASE("until it has grown half") {
    // 5000 of 10,000 is the half at which feeding stops: slot 2 is still chosen but no longer
    // sent, and choosing it adds nothing to the forecast.
    Grow(5000);
    Used(1);
    CHECK(Feeds() == "");
    CHECK(Told() == "95709_!S|");
    CHECK(Panel()._Effect->IsActive());
    Touch(2);
    CHECK(Panel()._NextExpLabel->Get() == "50.00%");
    Panel().OnClickAbsorbBtn();
    CHECK(Told() == "95709_!S|");
  }
  SUBCASE("until one is refused") {
    Used(-1, 1);  // whatever slot that names
    CHECK(Feeds() == "");
    CHECK(!Panel()._Effect->IsActive());
  }
  CHECK(!Panel().Meal().IsRunning());
  Panel().ResetData();
  CHECK(Panel()._AbsorbCostLabel->Get() == "");
}

TEST_CASE_FIXTURE(AbsorbRig, "what can't be had back is asked for first") {
  const auto answer = [this](int button) {
    auto* question = scene->MsgBoxParent->GetComponentInChildren<VHUIMsgBox>();
    REQUIRE(question);
    question->Close(button);
    Frame();
  };
  Touch(3);
  Panel().OnClickAbsorbBtn();
  CHECK(Feeds() == "");
  // No keeps the choice, so the next press asks the same question again.
  answer(VHUIMsgBox::BT_NO);
  CHECK(Feeds() == "");
  CHECK(Panel().Meal().IsChosen(3));
  Panel().OnClickAbsorbBtn();
  answer(VHUIMsgBox::BT_YES);
  CHECK(Feeds() == "3 0 0 1");
  Used(3);

  // One silver short of the 1,000,000 that a single pet costs.
  rules.avatar.mInventorySilverMoney = 999'999;
  Touch(0);
  Panel().OnClickAbsorbBtn();
  CHECK(Told() == "10528_!S|");
  // The second touch takes the choice back, which leaves nothing to eat.
  Touch(0);
  Panel().OnClickAbsorbBtn();
  CHECK(Told() == "95717_!S|");
  rules.avatar.mEquipInfo[0] = {};
  Touch(0);
  CHECK(Told() == "95713_!S|");
  CHECK(Panel().Meal().IsEmpty());
}
