#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

struct AudioClip {
  std::string name;
  double length = 0;               // seconds
  std::vector<std::uint8_t> data;  // the sound file as it came; empty if only the length is known
};

// Names one sound that was started; 0 is none, and every call ignores it and those that ended.
using SoundId = std::uint64_t;

// Where sounds go. This one is silent: a sound ends after its clip's length of real time.
class AudioDevice {
 public:
  virtual ~AudioDevice();
  // Starts the clip and holds it until it ends. 0 if it can't be played.
  virtual SoundId Play(std::shared_ptr<const AudioClip> clip, float volume, bool loop);
  virtual void Stop(SoundId sound);
  virtual void SetVolume(SoundId sound, float volume);  // 0..1
  virtual bool IsPlaying(SoundId sound) const;

 private:
  struct Sound {
    SoundId id;
    double end;  // never, for a looping one
  };
  std::vector<Sound> sounds_;
  SoundId last_ = 0;
};

AudioDevice& TheAudio();
void UseAudio(AudioDevice* device);  // null: the silent one

}  // namespace engine
