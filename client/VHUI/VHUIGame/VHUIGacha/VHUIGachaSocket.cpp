/*
 * Takes the place of one item through its stages: Init fills it and hides its effects, StartIdle
 * lights the one behind it, and OpenFX swaps that for the opening.
 */
#include "client/VHUI/VHUIGame/VHUIGacha/VHUIGachaSocket.h"

#include <utility>

#include "client/VHUI/VHUIGame/VHUIGacha/VHUIGachaDlg.h"

COMPONENT(VHUIGachaSocket);

void VHUIGachaSocket::Fields(engine::FieldVisitor& f) {
  f(FIELD(_Animator));
  f(FIELD(_ItemObj));
  f(FIELD(_item));
  f(FIELD(_ItemInfoBtn));
  f(FIELD(_FxBackIdle), 2);
  f(FIELD(_FxBackOpen), 2);
  f(FIELD(_FxfrontIdle), 2);
}

void VHUIGachaSocket::Init(const ITEM_FACTOR& item, std::function<void()> onItemInfoBtnClick) {
  _ItemInfoBtn->onClick = std::move(onItemInfoBtnClick);
  _ItemObj->SetActive(false);
  _Animator->SetEnabled(false);
  _item->InitializeOrReset(item);
  for (const auto* effects : {&_FxBackIdle, &_FxBackOpen, &_FxfrontIdle})
    for (const auto& effect : *effects) effect->SetActive(false);
  // Used as an index later: false picks effect 0, true picks effect 1, so each effect list needs
  // two entries.
  _IsSinGrade = VHUIGachaDlg::IsSinGrade(item);
}

void VHUIGachaSocket::StartIdle() {
  _FxBackIdle[_IsSinGrade]->SetActive(true);
}

void VHUIGachaSocket::OpenFX() {
  // Init left the animator disabled, so it is enabled before it gets its trigger.
  _Animator->SetEnabled(true);
  _Animator->SetTrigger("open");
  _FxBackIdle[_IsSinGrade]->SetActive(false);
  CallLater("Show", 0.4, [this] {
    _ItemObj->SetActive(true);
    _FxBackOpen[_IsSinGrade]->SetActive(true);
    _FxfrontIdle[_IsSinGrade]->SetActive(true);
  });
}
