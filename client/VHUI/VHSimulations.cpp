/*
 * Simulates many forge trials of one chosen type and shows a report of their sum. Simulate checks
 * the data, binds the type's rule to `attempt` and leaves the looping to RunTrials of the base
 * class, which calls back for progress and for finished trials. The settings come from the
 * component's fields, and the dice from the base class. Finished trials can also be written out
 * one by one, up to a limit.
 */
#include "client/VHUI/VHSimulations.h"

#include <algorithm>

#include "client/VHDataTable/VHItemEnhanceDataTable.h"
#include "client/VHDataTable/VHItemRefineDataTable.h"
#include "client/VHDataTable/VHItemUpwardDataTable.h"
#include "engine/base/Format.h"

using namespace engine;
using VHEnum::E_FORGE_TYPE;

COMPONENT(VHSimulations);

void VHSimulations::Fields(FieldVisitor& f) {
  VHSimulationPanel::Fields(f);
  f(FIELD(_EachLogBtn));
  f(FIELD(_ForgeBtns), 4);
  f(FIELD(_EachLogImg));
  f(FIELD(_ForgeTypeTxt));
  f(FIELD(_MaxEachLogCount));
  f(FIELD(_EnhanceResourceItemType));
  f(FIELD(_MeltTargetType));
  f(FIELD(_UpWardTargetType));
  f(FIELD(_UpWardTargetItemLv));
}

void VHSimulations::OnCreated() {
  VHSimulationPanel::OnCreated();
  VHItemEnhanceDataTable::Setup();
  VHItemRefineDataTable::Setup();
  VHItemUpwardDataTable::Setup();
  for (int i = 0; i < std::ssize(_ForgeBtns); ++i) {
    // The button's position becomes the enum value, so the order of _ForgeBtns has to match
    // E_FORGE_TYPE.
    _ForgeBtns[i]->on_click = [this, i] { SetForgeType(i); };
  }
  _EachLogBtn->on_click = [this] {
    _IsEachLogOn = !_IsEachLogOn;
    _EachLogImg->SetActive(!_EachLogImg->IsActive());
  };
  SetForgeType(0);
  _ProgressTxt->Set(Format("0/{0}", _SimTryCount));
}

void VHSimulations::SetForgeType(int type) {
  _ForgeType = static_cast<E_FORGE_TYPE>(type);
  _ForgeTypeTxt->Set(Format("시뮬레이션 타입:[<color=#FFDC00>{0}</color>]",
                            VHSimulationTexts::ForgeTypeName(_ForgeType)));
}

void VHSimulations::OnStartBtnClick() {
  // The log switch stays locked until OnEnded, so the choice can't be changed from the screen
  // during a run.
  _EachLogBtn->SetInteractable(false);
  VHSimulationPanel::OnStartBtnClick();
}

// Run calls this after an early return from Simulate too, so the log button is freed even when
// there was no data.
void VHSimulations::OnEnded() {
  _EachLogCount = 0;
  _EachLogBtn->SetInteractable(true);
}

// Whether there is anything to simulate with.
static bool HasTable(E_FORGE_TYPE type) {
  const VH_ITEM_ENHANCE_DATA* enhance;
  const VH_ITEM_REFINE_DATA* refine;
  // Row 1 serves as the probe for a filled table. Upward passes here because Simulate itself
  // searches for the row it needs, and DownWard yields false.
  return type == E_FORGE_TYPE::ENHANCE
             ? VHItemEnhanceDataTable::TRY_GET_ITEM_ENHANCE_DATA(1, enhance)
         : type == E_FORGE_TYPE::MELT ? VHItemRefineDataTable::TRY_GET_ITEM_REFINE_DATA(1, refine)
                                      : type == E_FORGE_TYPE::UpWard;  // looks for its row
}

Task<> VHSimulations::Simulate() {
  using Texts = VHSimulationTexts;
  const E_FORGE_TYPE type = _ForgeType;  // the buttons may choose another one meanwhile
  const bool isKnown = type != E_FORGE_TYPE::DownWard;
  // The refusal is written in advance, so that each early co_return below leaves its reason on the
  // screen. It is cleared once the run can start.
  _ResultTxt->Set(Format(isKnown ? "{0} 데이터가 없습니다." : "{0} 시뮬레이션은 없습니다.",
                         Texts::ForgeTypeName(type)));
  if (!HasTable(type)) co_return;
  std::string title;
  const VH_ITEM_UPWARD_DATA* upward = nullptr;
  switch (type) {
    case E_FORGE_TYPE::ENHANCE:
      title = Format("[{0}]", Texts::MaterialName(_EnhanceResourceItemType));
      break;
    case E_FORGE_TYPE::MELT:
      title = Format("[{0}]", Texts::GradeName(_MeltTargetType));
      break;
    case E_FORGE_TYPE::UpWard:
      VHItemUpwardDataTable::TRY_GET_ITEM_UPWARD_DATA(
          VHForgeTrial::UpwardRow(_UpWardTargetType, _UpWardTargetItemLv), upward);
      if (!upward) co_return;
      title = Format("[{0}][{1}Lv]", Texts::GradeName(_UpWardTargetType), upward->mItemLevel);
      break;
    default:
      co_return;
  }
  // The lambdas may capture locals by reference, because this coroutine's frame lives on while it
  // awaits RunTrials.
  const auto attempt = [&](VHForgeTrial& trial) {
    return type == E_FORGE_TYPE::ENHANCE ? trial.Enhance(_EnhanceResourceItemType, _Dice)
           : type == E_FORGE_TYPE::MELT  ? trial.Refine(_MeltTargetType, _Dice)
                                         : trial.Upward(*upward, _Dice);
  };
  const auto progress = [&](int number, const VHForgeTrial& trial) {
    _ProgressTxt->Set(Format("{0}회 시뮬중\n현재 시도수: [{1:n0}]\n현재 강화도[{2}]", number,
                             trial.Attempts, trial.Level));
  };
  const auto ended = [&](int number, const VHForgeTrial& trial) {
    if (type != E_FORGE_TYPE::UpWard) EachLog(trial);
    _ProgressTxt->Set(Format("{0}/{1}", number, _SimTryCount));
  };
  _ResultTxt->Set("");
  VHForgeTrial total;
  // A trial gives up a frame after every 1,000,000 attempts, so that long ones don't freeze the
  // screen.
  co_await RunTrials(total, 1'000'000, attempt, progress, ended);
  // _SimTryCount is read after the run because a stop changes it: stopped in trial 7 of 100, it is
  // 7, while `total` holds the 6 finished trials.
  _ResultTxt->Set(Texts::Report(type, title, total, _SimTryCount));
}

void VHSimulations::EachLog(const VHForgeTrial& trial) {
  // The constant caps the field: 5000 still gives 1000 entries, 20 gives 20.
  if (!_IsEachLogOn || _EachLogCount >= std::min(MaxEachLogCount, _MaxEachLogCount)) return;
  ++_EachLogCount;
  if (DebugLog) DebugLog(VHSimulationTexts::EachLog(_ForgeType, _EachLogCount, trial));
}
