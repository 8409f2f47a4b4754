/*
 * Joins the bag of edible pets to the panel that feeds them. A tap in the bag goes to
 * OnBagItemClick, which offers the item to the panel and marks or unmarks the cell by its answer.
 * The panel in turn calls OnClearBag when its choice is dropped, so both sides show the same
 * selection.
 */
#include "client/VHUI/VHUIGame/VHUIAbsorb/VHUIAbsorbDlg.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUI/VHUIGame/VHUIGame/VHUIGame.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"

COMPONENT(VHUIAbsorbBag);
COMPONENT(VHUIAbsorbDlg);

using enum VHEnum::E_PET_UI_TYPE;

void VHUIAbsorbBag::Fields(engine::FieldVisitor& f) {
  VHUIIntegratedBag::Fields(f);
  f(FIELD(_EmptyObj), engine::optional);
}

void VHUIAbsorbBag::RefreshBagUI() {
  VHUIIntegratedBag::RefreshBagUI();
  const int shown =
      ShowItems([](const ITEM_FACTOR& item) { return VHComposeUtil::IsPetCombineItem(item); });
  if (_EmptyObj) _EmptyObj->SetActive(shown == 0);
}

// A pet that was just eaten stays in view until the meal is over.
void VHUIAbsorbBag::RefreshItem(int slotIndex, const ITEM_FACTOR& itemFactor) {
  VHUIIntegratedBagItem* cell = Cell(slotIndex);
  if (!cell || !VHComposeUtil::IsPetCombineItem(itemFactor)) return;
  // A refreshed cell is no longer selected; OnBagItemClick uses this to unmark a pet that was
  // given back.
  Deselect(slotIndex);
  cell->RefreshItem(slotIndex, itemFactor);
}

void VHUIAbsorbDlg::Fields(engine::FieldVisitor& f) {
  VHUIDlgBox::Fields(f);
  f(FIELD(_AbsrobBag));
  f(FIELD(_PetAbsorb));
  f(FIELD(_AbsorbBtn));
}

void VHUIAbsorbDlg::OnCreated() {
  _ButtonGroup.RegisterButtonGroup(_AbsorbBtn.Get());
  _AbsorbBtn->SetButton(
      &_ButtonGroup, [this] { OpenUI(Absorb); }, -1);
}

void VHUIAbsorbDlg::OnOpen() {
  if (VHUIGame::Instance)
    VHUIGame::Instance->OpenTopMenuBar(*this, VHStringTable::Get(10080_str),
                                       VHUITopMenuBar::E_BAR_TYPE::TYPE0);
  _AbsrobBag->Init(this);
  // The pointer form yields null instead of throwing when the dialog was opened without an int;
  // the page is then None and OpenUI closes the dialog.
  const int* page = std::any_cast<int>(&DlgValue);
  _ButtonGroup.RefreshGroupUI(0);
  OpenUI(page ? static_cast<VHEnum::E_PET_UI_TYPE>(*page) : None);
}

void VHUIAbsorbDlg::OpenUI(VHEnum::E_PET_UI_TYPE type) {
  if (type != Absorb) return Close(0);
  // Init is false when the panel is open already, so tapping the page button again keeps the
  // choice.
  if (_PetAbsorb->Init(this)) OnClearBag();
}

void VHUIAbsorbDlg::OnBagItemClick(int slotIndex, const ITEM_FACTOR& itemFactor) {
  // During a run the choice is fixed: a tap only sets the mark again to what the meal's list says.
  if (_PetAbsorb->Meal().IsRunning())
    _AbsrobBag->SetClickEffect(slotIndex, _PetAbsorb->Meal().IsChosen(slotIndex));
  else if (!_PetAbsorb->SetOnObjectItem(slotIndex, itemFactor))
    _AbsrobBag->RefreshItem(slotIndex, itemFactor);
  else
    _AbsrobBag->SetClickEffect(slotIndex, true);
}
