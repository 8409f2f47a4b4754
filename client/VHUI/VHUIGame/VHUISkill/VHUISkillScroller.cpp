/*
 * Feeds the list view with the skills of one tab, split into rows. ChangeStep switches the tab,
 * reloads and announces its first skill; OnRefresCellView reads the same tab again and reloads in
 * place, without touching the choice.
 */
#include "client/VHUI/VHUIGame/VHUISkill/VHUISkillScroller.h"

#include "client/VHUtils/VHContentUtils/VHRules.h"

COMPONENT(VHUISkillScroller);

void VHUISkillScroller::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Scroller));
  f(FIELD(_Row));
  f(FIELD(_EmptyObj), engine::optional);
  f(FIELD(_CellSize));
}

void VHUISkillScroller::ChangeStep(VHEnum::E_SKill_DATA_TYPE nextSkillType) {
  _CurrActiveStep = nextSkillType;
  _CurrActivateSkillIndexs = VHSkillRules::SkillsOf(nextSkillType);
  _Scroller->Reload();
  const bool isEmpty = _CurrActivateSkillIndexs.empty();
  if (_EmptyObj) _EmptyObj->SetActive(isEmpty);
  if (!isEmpty)
    VHMessenger<int>::Broadcast(VHMsgID::UI_REFRESH_SKILL_INFO, _CurrActivateSkillIndexs[0]);
}

void VHUISkillScroller::OnRefresCellView() {
  _CurrActivateSkillIndexs = VHSkillRules::SkillsOf(_CurrActiveStep);
  _Scroller->ReloadInPlace();
}

// Rounds up so that a partly filled row counts: 7 skills at 3 a row give (7 + 2) / 3 = 3 rows. A
// row without cells gives 0 instead of a division by zero.
int VHUISkillScroller::GetNumberOfCells() {
  const auto inRow = std::ssize(_Row->_SkillItemS);
  return inRow ? static_cast<int>((std::ssize(_CurrActivateSkillIndexs) + inRow - 1) / inRow) : 0;
}

engine::Component* VHUISkillScroller::GetCellView(int row) {
  VHUISkilICellView* view = _Scroller->TakeRow(_Row);
  const auto inRow = std::ssize(view->_SkillItemS);
  // Row 2 with 3 cells takes the skills at 6, 7 and 8.
  for (std::int64_t i = 0; i < inRow; ++i)
    view->_SkillItemS[i]->SetSkillData(ElementOr(_CurrActivateSkillIndexs, row * inRow + i),
                                       Selected);
  return view;
}
