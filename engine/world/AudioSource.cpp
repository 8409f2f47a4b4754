/*
 * Ties a component to one sound of the current audio device, whose id is all it keeps to stop that
 * sound or change its volume.
 */
#include "engine/world/AudioSource.h"

#include <algorithm>

namespace engine {

COMPONENT(AudioSource);

const std::string* AudioMixer::FindGroup(std::string_view text) const {
  for (const std::string& group : groups)
    if (group.find(text) != std::string::npos) return &group;
  return nullptr;
}

void AudioSource::Fields(FieldVisitor& f) {
  f("clip", clip_, optional);
  f("volume", volume_);
  f(FIELD(loop));
  f(FIELD(group));
  f(FIELD(rolloff));
  f(FIELD(spatial_blend));
  f(FIELD(doppler_level));
  f(FIELD(reverb_zone_mix));
  f(FIELD(min_distance));
  f(FIELD(max_distance));
}

void AudioSource::Play() {
  Stop();
  // On an inactive object nothing starts, and the id stays 0 from the Stop above.
  if (IsActive()) sound_ = TheAudio().Play(clip_.Get(), volume_, loop);
}

void AudioSource::Stop() {
  TheAudio().Stop(sound_);
  sound_ = 0;
}

// Changes the running sound at once and is kept for the next Play.
void AudioSource::SetVolume(float volume) {
  volume_ = std::clamp(volume, 0.f, 1.f);
  TheAudio().SetVolume(sound_, volume_);
}

}  // namespace engine
