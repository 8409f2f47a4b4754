#pragma once

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

#include "engine/scene/Engine.h"
#include "engine/services/Services.h"

// One turn of the main loop, on the test clock.
inline void Turn(bool paused = false) {
  engine::TheServices().Update();
  if (paused)
    engine::TheClock().AdvanceReal(1 / 60.0);
  else
    engine::Engine::Get().Frame();
}

// Turns until it holds; what comes over the network takes real time.
template <class Condition>
void TurnUntil(Condition holds, bool paused = false) {
  const auto start = std::chrono::steady_clock::now();
  while (!holds()) {
    REQUIRE(std::chrono::steady_clock::now() - start < std::chrono::seconds(20));
    Turn(paused);
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
}
