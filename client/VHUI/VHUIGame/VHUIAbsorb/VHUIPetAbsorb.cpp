/*
 * Shows the equipped pet with the cost and growth that the chosen pets would bring, and leads the
 * player through feeding. The dialog passes taps to SetOnObjectItem, and the meal keeps the
 * choice. The absorb button checks the conditions, asks first if a pet of the highest grade is
 * among the food, and then starts the run. Server replies go to the meal, which calls OnAbsorbed
 * at the end, where the panel and the bag are reset.
 */
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHUIPetAbsorb.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHUIAbsorbDlg.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"
#include "engine/world/ClipPlayer.h"

using engine::Format;

COMPONENT(VHUIPetAbsorb);

static void Say(int text) {
  TheRulesScene.ShowCommonMsg(VHStringTable::Get(text));
}

void VHUIPetAbsorb::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CurEquipPet));
  f(FIELD(_AbsorbBtn));
  f(FIELD(_ResetBtn));
  f(FIELD(_AbsorbCostLabel));
  f(FIELD(_NextExpLabel));
  f(FIELD(_Effect));
  f(FIELD(_CostSign));
}

void VHUIPetAbsorb::OnCreated() {
  _ResetBtn->onClick = [this] {
    if (!_Meal.IsRunning()) ResetData();
  };
  _AbsorbBtn->onClick = [this] { OnClickAbsorbBtn(); };
}

void VHUIPetAbsorb::OnDisabled() {
  VHUIPanel::OnDisabled();
  // A run still waiting for its reply would otherwise keep IsRunning true and block the buttons
  // and further choices.
  _Meal = {};  // no reply is heard any more
}

void VHUIPetAbsorb::RegisterMsgListeners(VHMsnLRT val) {
  VHMessenger<int, int, int, int>::RegisterListener(
      val, VHMsgID::R_USE_INVENTORY_ITEM_OK, {this, &VHUIPetAbsorb::R_USE_INVENTORY_ITEM_OK});
}

bool VHUIPetAbsorb::Init(VHUIAbsorbDlg* Owner) {
  _Owner = Owner;
  // Only the first call sets the panel up; later ones just renew the owner and leave the choice
  // alone.
  if (std::exchange(_isInit, true)) return false;
  _Meal.Clear();
  _Effect->SetActive(false);
  ShowPet();
  ResetLabel();
  this->Owner().SetActive(true);
  return true;
}

void VHUIPetAbsorb::ResetData() {
  // Cleared before the labels are written, since ResetLabel reads price and growth from the meal.
  // Init must have set the owner by now.
  _Meal.Clear();
  _Owner->OnClearBag();
  ResetLabel();
}

void VHUIPetAbsorb::ShowPet() {
  _CurEquipPet->Owner().SetActive(VHPetMeal::HasEater());
  _CurEquipPet->InitializeOrReset(VHPetMeal::Eater());
}

void VHUIPetAbsorb::ResetLabel() {
  const auto growth = _Meal.GrowthAfter();
  _AbsorbBtn->SetInteractable(!_Meal.IsEmpty());
  _CostSign->SetActive(!_Meal.IsEmpty());
  _AbsorbCostLabel->Set(_Meal.IsEmpty() ? "" : Format("{0:N0}", _Meal.Price()));
  // Without a growth value, as when nothing is chosen or the pet has no data row, the label stays
  // empty.
  _NextExpLabel->Set(growth ? Format(VHStringTable::Get(94103_str), Format("{0:F2}%", *growth))
                            : "");
}

bool VHUIPetAbsorb::SetOnObjectItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  if (!VHPetMeal::HasEater()) Say(95713_str);
  // Still asked without an equipped pet: the meal then refuses by itself. False stands for refused
  // and for given back alike.
  const auto answer = _Meal.Offer(slotIndex, itemFactor);
  ResetLabel();
  return answer == VHPetMeal::TAKEN;
}

// ---- Absorbing

void VHUIPetAbsorb::OnClickAbsorbBtn() {
  if (_Meal.IsRunning()) return;
  if (_Meal.IsEmpty()) return Say(95717_str);
  if (!VHPetMeal::CanEat()) return VHPetMeal::HasEater() ? Say(95709_str) : void();
  // Compared in 64 bits first, so that only a price within the limit is narrowed to int for the
  // second check.
  if (_Meal.Price() > VHInvenUtil::kMaxSilver ||
      !VHInvenUtil::HaveEnoughSilverMoney(static_cast<int>(_Meal.Price())))
    return Say(VHStrID::NOT_ENOUGH_SILVER);
  if (!_Meal.HasDivine()) return OnAbsorb();
  VHUIMsgBox_YesNo::WarnOfYes(VHUIScene::Current()->OpenYesNoMsgBox(
      VHStringTable::Get(97113_str), 0, [self = engine::Ref(this)](VHUIMsgBox&, int button) {
        // The answer comes later, when the panel may be destroyed or hidden; the reference and
        // IsActive guard against both.
        if (button == VHUIMsgBox::BT_YES && self && self->IsActive()) self->OnAbsorb();
      }));
}

void VHUIPetAbsorb::OnAbsorb() {
  // Start is false when not even the first request went out, for instance because the pet is no
  // longer in its slot. OnAbsorbed doesn't run then, and the choice stays.
  if (!_Meal.Start([this](bool done) { OnAbsorbed(done); })) Say(VHStrID::NOT_NOW);
}

void VHUIPetAbsorb::OnAbsorbed(bool done) {
  // After a refusal the effect is hidden, yet the pet is drawn anew, as earlier requests of the
  // run may have succeeded.
  _Effect->SetActive(done);
  if (auto* motion = _Effect->GetComponent<engine::ClipPlayer>(); motion && done) motion->Play();
  ShowPet();
  // Has to come before ResetData, which empties the list that tells whether food was left over.
  if (done && !_Meal.IsEmpty() && !VHPetMeal::CanEat()) Say(95709_str);  // the rest is kept
  ResetData();
}

void VHUIPetAbsorb::R_USE_INVENTORY_ITEM_OK(int tResult, int tInventoryInfoIndex_1, int, int) {
  // Replies to any use of an item arrive here; the meal sorts out those that aren't its own.
  _Meal.OnUseReply(tResult, tInventoryInfoIndex_1);
}
