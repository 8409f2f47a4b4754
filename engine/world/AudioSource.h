#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/AssetField.h"
#include "engine/scene/GameObject.h"
#include "engine/world/Audio.h"

namespace engine {

// The groups that sounds can be sent to.
struct AudioMixer {
  std::vector<std::string> groups;
  const std::string* FindGroup(
      std::string_view text) const;  // the first with that text in its name
};

// Plays one clip at a time. Falls silent with its object.
class AudioSource : public Component {
 public:
  void Fields(FieldVisitor& f);
  void OnDisabled() override { Stop(); }

  void SetClip(std::shared_ptr<const AudioClip> clip) { clip_ = AssetRef(std::move(clip)); }
  const std::shared_ptr<const AudioClip>& Clip() const { return clip_.Get(); }
  void Play();  // from the start
  void Stop();
  bool IsPlaying() const { return TheAudio().IsPlaying(sound_); }
  float Volume() const { return volume_; }
  void SetVolume(float volume);  // 0..1

  bool loop = false;  // from the next Play on
  std::string group;  // empty: straight to the output
  // How the place of the object would change the sound. All sounds are heard as they are, so these
  // are kept and no more.
  enum class Rolloff { Logarithmic, Linear };
  Rolloff rolloff = Rolloff::Logarithmic;
  float spatial_blend = 0, doppler_level = 1, reverb_zone_mix = 1;
  float min_distance = 1, max_distance = 500;

 private:
  AssetRef<AudioClip> clip_;
  float volume_ = 1;
  SoundId sound_ = 0;
};

}  // namespace engine
