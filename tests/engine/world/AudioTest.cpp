/*
 * Checks how long sounds count as playing when only the clock drives them, with no device present.
 */
#include "engine/world/Audio.h"

#include <doctest/doctest.h>

#include "engine/base/Clock.h"

using namespace engine;

TEST_CASE("without a sound device a sound lasts as long as its clip") {
  // The clock is shared, so it is reset here and again at the end for other tests.
  TheClock().Reset();
  auto clip = std::make_shared<AudioClip>();
  clip->length = 2;
  const SoundId once = TheAudio().Play(clip, 1, false);
  const SoundId looping = TheAudio().Play(clip, 1, true);
  TheClock().SetTimeScale(0);  // sounds go on while the game stands still
  TheClock().Advance(1.5);
  CHECK(TheAudio().IsPlaying(once));
  // Makes 2.5 in all, past the clip's length of 2.
  TheClock().Advance(1);
  CHECK(!TheAudio().IsPlaying(once));
  CHECK(TheAudio().IsPlaying(looping));
  TheAudio().Stop(looping);
  CHECK(!TheAudio().IsPlaying(looping));
  CHECK(TheAudio().Play(nullptr, 1, false) == 0);
  TheClock().Reset();
}
