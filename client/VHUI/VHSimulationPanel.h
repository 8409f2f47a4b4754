#pragma once

#include <random>

#include "client/VHUtils/VHContentUtils/VHGrowthSimulation.h"
#include "engine/scene/GameObject.h"
#include "engine/ui/Widgets.h"

// What the two balancing tools share: start and stop, a spinner and two texts.
class VHSimulationPanel : public engine::Component {
 public:
  void Fields(engine::FieldVisitor& f);
  void OnCreated() override;

  engine::Ref<engine::Button> _SimStartBtn, _SimStopBtn;
  engine::Ref<engine::GameObject> _Indecator;
  engine::Ref<engine::Text> _ProgressTxt, _ResultTxt;
  int _SimTryCount = 100;
  bool _IsSimIng = false;
  VHDice _Dice{std::mt19937(std::random_device()())};

 protected:
  virtual void OnStartBtnClick();
  virtual engine::Task<> Simulate() = 0;
  virtual void OnEnded() {}

  // Runs one trial after the other, a frame between them, and adds them up. A trial that is stopped
  // counts as one but adds nothing. `attempt` makes one attempt and is false when its trial is
  // over; after every `attemptsAtOnce` of them `progress` is shown and a frame goes by.
  template <class Trial, class Attempt, class Progress, class Ended>
  engine::Task<> RunTrials(Trial& total, std::int64_t attemptsAtOnce, const Attempt& attempt,
                           const Progress& progress, const Ended& ended) {
    for (int number = 1; number <= _SimTryCount; ++number) {
      Trial trial;
      while (_IsSimIng && attempt(trial)) {
        if (trial.Attempts % attemptsAtOnce != 0) continue;
        progress(number, trial);
        co_await engine::NextFrame();
      }
      if (!_IsSimIng) {
        _SimTryCount = number;
        break;
      }
      total += trial;
      ended(number, trial);
      co_await engine::NextFrame();
    }
  }

 private:
  engine::Task<> Spin();
  engine::Task<> Run();
};
