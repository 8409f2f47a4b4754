/*
 * Puts a decision to the player, runs the requests that follow from it and blocks touches
 * meanwhile. A tab passes Answer a closure that calls StartRun; the run then asks next for each
 * step, and its end handler frees the screen. _Run and _Result are stopped together, so that no
 * result plays on for a run that has ended.
 */
#include "client/VHUI/VHUIGame/VHUIEquipmentGrowth/VHUIEquipGrowthFundamentalUI.h"

#include "client/VHGame/VHGame.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

static void BlockTouches(bool isOn) {
  if (VHUIScene* scene = VHUIScene::Current()) scene->ActivateTouchBlockObj(isOn);
}

void VHUIEquipGrowthFundamentalUI::Fields(engine::FieldVisitor& f) {
  f(FIELD(_GrowthObjectItem));
  f(FIELD(_GrowthMaterialItem));
}

void VHUIEquipGrowthFundamentalUI::OnDisabled() {
  VHUIPanel::OnDisabled();
  // Close only deactivates the object, so a run still under way is ended here.
  StopRun();
}

void VHUIEquipGrowthFundamentalUI::Open() {
  Owner().SetActive(true);
  ReSetUI();
}

void VHUIEquipGrowthFundamentalUI::Answer(const VHForgeAnswer& answer, std::function<void()> go,
                                          std::optional<engine::Color> color) {
  switch (answer.Do) {
    case VHForgeAnswer::NOTHING:
      return;
    case VHForgeAnswer::GO:
      return go();
    case VHForgeAnswer::REFUSE:
      return TheRulesScene.ShowCommonMsg(answer.Text);
    case VHForgeAnswer::FORBID:
      return TheRulesScene.ShowErrorMsg(answer.Text);
    case VHForgeAnswer::ASK:
      break;
  }
  // The tab may be gone, hidden or busy by the time the player answers, so all three are checked
  // before a Yes counts.
  const auto onClose = [self = engine::Ref(this), go = std::move(go)](VHUIMsgBox&, int button) {
    if (button == VHUIMsgBox::BT_YES && self && self->IsActive() && !self->IsBusy()) go();
  };
  VHUIScene& scene = *VHUIScene::Current();
  VHUIMsgBox* question = color ? scene.OpenYesNoMsgBox_Middle(answer.Text, 0, onClose, color)
                               : scene.OpenYesNoMsgBox(answer.Text, 0, onClose);
  if (answer.Destroys) VHUIMsgBox_YesNo::WarnOfYes(question);
}

void VHUIEquipGrowthFundamentalUI::StartRun(VHRequestRun::Next next) {
  BlockTouches(true);
  _Run.Start(
      [next = std::move(next)] {
        const VHRequestRun::Step step = next();
        if (step == VHRequestRun::Step::SENT) BlockTouches(true);  // a result has just freed them
        return step;
      },
      [](bool) { BlockTouches(false); });
}

void VHUIEquipGrowthFundamentalUI::StopRun() {
  _Result.Cancel();
  _Run.Stop();
}

bool VHUIEquipGrowthFundamentalUI::Reload(VHSlotRef& object) {
  constexpr int kClothes = 2, kWeapon = 5;
  const ITEM_FACTOR* now = object.Now();
  // An empty slot or an item without a data row counts as gone, and the old copy is left as it
  // was.
  if (!now || !VHItemRow(*now)) return false;
  object.Item = *now;
  const int slot = VHItemUtil::GetItemEquipmentSlotIndex(VHItemRow(*now).Sort());
  VHMyPlayerActor* me = VHGame::Instance ? VHGame::Instance->MyPlayer : nullptr;
  // Only slots 2 and 5 are redone on the player's figure. Without a player there is nothing to
  // redo, and the reload still succeeds.
  if (me && IsOneOf(slot, kClothes, kWeapon)) me->View.ResetEquipItem(slot);  // its glow
  return true;
}
