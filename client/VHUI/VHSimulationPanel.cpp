/*
 * Drives one simulation run at a time with two tasks side by side: Run awaits the derived
 * Simulate, while Spin turns the indicator. The stop button only clears _IsSimIng, which the trial
 * loop checks before each attempt. The start button's state ties the tasks together.
 */
#include "client/VHUI/VHSimulationPanel.h"

#include "engine/base/Clock.h"

using namespace engine;

void VHSimulationPanel::Fields(FieldVisitor& f) {
  f(FIELD(_SimStartBtn));
  f(FIELD(_SimStopBtn));
  f(FIELD(_Indecator));
  f(FIELD(_ProgressTxt));
  f(FIELD(_ResultTxt));
  f(FIELD(_SimTryCount));
}

void VHSimulationPanel::OnCreated() {
  _SimStartBtn->on_click = [this] { OnStartBtnClick(); };
  _SimStopBtn->on_click = [this] { _IsSimIng = false; };
}

void VHSimulationPanel::OnStartBtnClick() {
  _IsSimIng = true;
  // Must come before Spin starts: it turns only while this button is disabled, and Run ends it by
  // enabling the button again.
  _SimStartBtn->SetInteractable(false);
  StartTask(Spin());
  StartTask(Run());
}

Task<> VHSimulationPanel::Run() {
  co_await Simulate();
  _IsSimIng = false;
  _SimStartBtn->SetInteractable(true);
  OnEnded();
}

Task<> VHSimulationPanel::Spin() {
  while (!_SimStartBtn->IsInteractable()) {
    // One full turn a second, whatever the frame rate: a frame of 0.02 s turns it by 7.2 degrees.
    const float degrees = 360 * TheClock().DeltaTime();
    _Indecator->SetLocalRotation(_Indecator->LocalRotation() * Quat::AngleAxis(degrees, {0, 0, 1}));
    co_await NextFrame();
  }
}
