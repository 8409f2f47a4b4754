/*
 * Plays small sounds made in memory through SDL's dummy driver and checks when they count as
 * playing. Beep builds a silent WAV clip and EndsSoon waits for a sound to finish; the test then
 * tries short sounds, loops, ids without a sound and damaged data.
 */
#include "engine/window/Loudspeaker.h"

#include <doctest/doctest.h>

#include <chrono>
#include <cstdlib>
#include <string>
#include <thread>

#include "engine/base/Log.h"

using namespace engine;

namespace {

std::shared_ptr<AudioClip> Beep(double seconds) {
  const auto samples = static_cast<std::uint32_t>(seconds * 8000);
  std::string file = "RIFF";
  // Writes the lowest byte first, as WAV demands: 836 in four bytes becomes 68, 3, 0, 0.
  const auto number = [&](std::uint32_t value, int bytes) {
    for (; bytes > 0; --bytes, value >>= 8) file += static_cast<char>(value & 255);
  };
  // Counts what follows this number: 36 bytes of headers and one byte per sample, so 0.1 seconds
  // give 800 samples and 836.
  number(36 + samples, 4);
  file += "WAVEfmt ";
  for (const auto& [value, bytes] :
       {std::pair{16, 4}, {1, 2}, {1, 2}, {8000, 4}, {8000, 4}, {1, 2}, {8, 2}})
    number(static_cast<std::uint32_t>(value), bytes);
  file += "data";
  number(samples, 4);
  // 128 is the middle of unsigned 8-bit samples, hence silence.
  file.append(samples, static_cast<char>(128));
  auto clip = std::make_shared<AudioClip>();
  clip->length = seconds;
  clip->data.assign(file.begin(), file.end());
  return clip;
}

// Gives up after about 5 seconds and then returns false.
bool EndsSoon(const AudioDevice& device, SoundId sound) {
  for (int i = 0; i < 500 && device.IsPlaying(sound); ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  return !device.IsPlaying(sound);
}

}  // namespace

TEST_CASE("sounds play to their end, loops until they are stopped") {
  // Set before the Loudspeaker exists, since SDL looks at it when audio starts.
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  Loudspeaker speaker;
  const SoundId sound = speaker.Play(Beep(0.1), 1, false);
  CHECK(speaker.IsPlaying(sound));
  CHECK(EndsSoon(speaker, sound));
  const SoundId loop = speaker.Play(Beep(0.05), 0.5f, true);
  const SoundId music = speaker.Play(Beep(20), 0.5f, true);  // long: decoded while it plays
  const SoundId second = speaker.Play(Beep(20), 0.5f, true);
  for (const SoundId id : {loop, music, second}) {
    CHECK(speaker.IsPlaying(id));
    speaker.SetVolume(id, 0);
    speaker.Stop(id);
    CHECK_FALSE(speaker.IsPlaying(id));
  }
  // Stopping a sound that has ended, or the id 0, must do nothing.
  speaker.Stop(sound);
  speaker.Stop(0);
  CHECK_FALSE(speaker.IsPlaying(0));

  LogCapture log;
  auto damaged = std::make_shared<AudioClip>();
  damaged->data = {1, 2, 3};
  CHECK(speaker.Play(damaged, 1, false) == 0);
  CHECK(log.Lines().size() == 1);
}
