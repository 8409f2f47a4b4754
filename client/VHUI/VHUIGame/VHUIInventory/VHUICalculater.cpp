/*
 * Turns taps on a keypad into numbers and hands them to a callback. Taps change _Values, which
 * holds the entered amounts and the chosen tab, and ShowValues then redraws rows, marks and texts
 * from it. OK first asks _Values.Check; OK and cancel both end in Answer, which hides the pad and
 * calls back.
 */
#include "client/VHUI/VHUIGame/VHUIInventory/VHUICalculater.h"

#include <utility>

#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "engine/base/Format.h"

COMPONENT(VHUICalculater);

void VHUICalculater::Fields(engine::FieldVisitor& f) {
  f(FIELD(_CountObj), VHCalculaterValues::NUM_TABS);
  f(FIELD(_SelectedObj), VHCalculaterValues::NUM_TABS);
  f(FIELD(_CountBtns), VHCalculaterValues::NUM_TABS);
  f(FIELD(_CountTxt), VHCalculaterValues::NUM_TABS);
  f(FIELD(_CalculateBtns), 10);
  f(FIELD(_Window));
  f(FIELD(_MaxBtn));
  f(FIELD(_BackBtn));
  f(FIELD(_CancleBtn));
  f(FIELD(_OkBtn));
}

void VHUICalculater::OnCreated() {
  for (int i = 0; i < static_cast<int>(_CountBtns.size()); ++i)
    _CountBtns[i]->onClick = [this, i] { OnCountTabClick(i); };
  for (int i = 0; i < static_cast<int>(_CalculateBtns.size()); ++i)
    _CalculateBtns[i]->onClick = [this, i] { OnNumberBtnClick(i); };
  _MaxBtn->onClick = [this] { OnMaxBtnClick(); };
  _BackBtn->onClick = [this] { OnBackBtnClick(); };
  _CancleBtn->onClick = [this] { OnCancleBtnClick(); };
  _OkBtn->onClick = [this] { OnOkBtnClick(); };
}

void VHUICalculater::Initialize(int itemDulication, E_CALCULATER_FROM isFrom,
                                std::function<void(int)> onComplete) {
  // Wraps the callback in the three-number form, so both overloads share one path. An auction
  // field takes the gold, the others the count: an answer of (5, 0, 300) gives 300 for
  // FIELD_AUCTION and 5 otherwise.
  Initialize(itemDulication, isFrom,
             [isFrom, onComplete = std::move(onComplete)](int count, int, int gold) {
               if (onComplete)
                 onComplete(isFrom == VHCalculaterValues::FIELD_AUCTION ? gold : count);
             });
}

void VHUICalculater::Initialize(int itemDulication, E_CALCULATER_FROM isFrom,
                                std::function<void(int, int, int)> onComplete) {
  _Values.Reset(itemDulication, isFrom);
  _OnComplete = std::move(onComplete);
  Owner().SetActive(true);
  ShowValues();
}

void VHUICalculater::ShowValues() {
  constexpr float kKeys = 452, kRow = 72;  // what the window holds beside the rows, and one of them
  // Height starts anew on each call, else the rows would add up over redraws: one visible row
  // gives 452 + 72 = 524, two give 596.
  _Window->Rect().size.y = kKeys;
  for (int i = 0; i < VHCalculaterValues::NUM_TABS; ++i) {
    const auto tab = static_cast<E_TAB>(i);
    _CountObj[i]->SetActive(_Values.Has(tab));
    if (_Values.Has(tab)) _Window->Rect().size.y += kRow;
    _SelectedObj[i]->SetActive(_Values.Current() == tab);
    _CountTxt[i]->Set(engine::Format("{0:n0}", _Values.Get(tab)));
  }
}

void VHUICalculater::OnCountTabClick(int index) {
  _Values.Select(static_cast<E_TAB>(index));
  ShowValues();
}

void VHUICalculater::OnNumberBtnClick(int num) {
  _Values.Type(num);
  ShowValues();
}

void VHUICalculater::OnMaxBtnClick() {
  _Values.Max();
  ShowValues();
}

void VHUICalculater::OnBackBtnClick() {
  _Values.Back();
  ShowValues();
}

void VHUICalculater::OnOkBtnClick() {
  // No text means that the values pass. Otherwise the pad stays open and keeps its callback, so
  // the player can correct the entry.
  if (const auto [text, isPlain] = _Values.Check(); text) {
    const auto& show = isPlain ? TheRulesScene.ShowCommonMsg : TheRulesScene.ShowErrorMsg;
    return show(VHStringTable::Get(text));
  }
  Answer(_Values.Get(VHCalculaterValues::ITEM), _Values.Get(VHCalculaterValues::SILVER),
         _Values.Get(VHCalculaterValues::GOLD));
}

void VHUICalculater::Answer(int count, int silver, int gold) {
  // Taken out before hiding, because OnDisabled clears _OnComplete and the answer would be lost.
  // It also leaves the member empty, so a second call has nobody to answer.
  const auto onComplete = std::exchange(_OnComplete, nullptr);
  Owner().SetActive(false);  // the answer may open it again
  if (onComplete) onComplete(count, silver, gold);
}
