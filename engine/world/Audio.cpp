/*
 * Plays nothing but keeps an end time for each sound, so that callers can still ask what is
 * playing, and lets another device take over through UseAudio.
 */
#include "engine/world/Audio.h"

#include <algorithm>
#include <limits>

#include "engine/base/Clock.h"

namespace engine {
namespace {

AudioDevice* current = nullptr;

}  // namespace

AudioDevice::~AudioDevice() {
  // The current device isn't owned here, so it signs off when destroyed and TheAudio falls back to
  // the silent one.
  if (current == this) current = nullptr;
}

SoundId AudioDevice::Play(std::shared_ptr<const AudioClip> clip, float, bool loop) {
  if (!clip) return 0;
  const double now = TheClock().RealTime();
  // Ended sounds are dropped only here, when the next one starts, so IsPlaying has to compare
  // times too.
  std::erase_if(sounds_, [now](const Sound& s) { return s.end <= now; });
  sounds_.push_back({++last_, loop ? std::numeric_limits<double>::infinity() : now + clip->length});
  return last_;
}

void AudioDevice::Stop(SoundId sound) {
  std::erase_if(sounds_, [sound](const Sound& s) { return s.id == sound; });
}

void AudioDevice::SetVolume(SoundId, float) {}

bool AudioDevice::IsPlaying(SoundId sound) const {
  const auto found = std::ranges::find(sounds_, sound, &Sound::id);
  return found != sounds_.end() && found->end > TheClock().RealTime();
}

AudioDevice& TheAudio() {
  static AudioDevice silent;
  return current ? *current : silent;
}

void UseAudio(AudioDevice* device) {
  current = device;
}

}  // namespace engine
