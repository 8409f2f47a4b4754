/*
 * Simulates opening one qigong page many times and reports the summed cost. Simulate looks up the
 * page named by _SimTryIndex, then lets RunTrials repeat Open on it with the shared dice. An
 * unknown page ends the run with a message on the screen and in the log.
 */
#include "client/VHUI/VHSimulations_tatong.h"

#include "client/VHDataTable/VHQigongDataTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using namespace engine;

COMPONENT(VHSimulations_tatong);

void VHSimulations_tatong::Fields(FieldVisitor& f) {
  VHSimulationPanel::Fields(f);
  f(FIELD(_SimTryIndex));
}

void VHSimulations_tatong::OnCreated() {
  VHSimulationPanel::OnCreated();
  VHQigongDataTable::Setup();
}

Task<> VHSimulations_tatong::Simulate() {
  const VH_QIGONG_DATA* page = nullptr;
  if (!VHQigongDataTable::TRY_GET_QIGONG_DATA(_SimTryIndex, page)) {
    const std::string problem =
        Format("##### [mIndex:[{0}]]-기공 데이터가 잘못되었습니다.", _SimTryIndex);
    _ResultTxt->Set(problem);
    LogError(problem);
    co_return;
  }
  const auto attempt = [&](VHQigongTrial& trial) { return trial.Open(*page, _Dice); };
  const auto ended = [&](int number, const VHQigongTrial&) {
    _ProgressTxt->Set(Format("{0} / {1}", number - 1, _SimTryCount));
  };
  VHQigongTrial total;
  // With 1 attempt at once, a frame goes by after each attempt that doesn't end its trial.
  co_await RunTrials(
      total, 1, attempt, [](int, const VHQigongTrial&) {}, ended);
  _ResultTxt->Set(VHSimulationTexts::Report(_SimTryIndex, page->mMaxStep[0], total, _SimTryCount));
}
