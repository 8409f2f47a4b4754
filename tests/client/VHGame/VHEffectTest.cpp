/*
 * Runs effects through time to see when they end: by their duration, some time after Stop when
 * they loop, or soon when the duration is zero.
 */
#include "client/VHGame/VHEffect/VHEffect.h"

#include <doctest/doctest.h>

#include "client/VHGame/VHEffect/VHParticleEffect.h"
#include "engine/scene/Engine.h"

using engine::GameObject;

TEST_CASE("an effect ends by itself, goes on in a loop, or fades when told to stop") {
  engine::Engine engine;
  const auto frames = [&](int seconds) {
    for (int i = 0; i < seconds * 4; ++i) engine.Frame(0.25);
  };
  auto& effect = GameObject::Create("Effect").AddComponent<VHEffect>();
  effect.Duration = 1;
  effect.Play();
  frames(1);
  CHECK(effect.IsPlaying());
  frames(1);
  CHECK(!effect.IsPlaying());
  CHECK(!effect.Owner().IsActive());

  effect.IsLoop = true;
  effect.Play();
  frames(9);
  CHECK(effect.IsPlaying());
  effect.Stop();
  // Stop lets a looping effect fade: it still plays after two seconds and is over after four.
  frames(2);
  CHECK(effect.IsPlaying());
  frames(2);
  CHECK(!effect.IsPlaying());

  effect.Duration = 0;
  effect.Play();
  frames(1);
  CHECK(!effect.IsPlaying());

  auto& light = GameObject::Create("Light");
  // Inactive until PlayOnAwake is set, since activation is what starts it; the duration of 2 comes
  // from the engine's particle effect.
  light.SetActive(false);
  light.AddComponent<engine::ParticleEffect>().duration = 2;
  auto& particles = light.AddComponent<VHParticleEffect>();
  particles.PlayOnAwake = true;
  light.SetActive(true);
  CHECK(particles.IsPlaying());
  CHECK(particles.Duration == 2);
}
