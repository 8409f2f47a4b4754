#pragma once

#include <unordered_map>

#include "engine/world/Audio.h"

struct Mix_Chunk;
struct _Mix_Music;

namespace engine {

// Sounds that can be heard. On a machine without a sound device they run in silence.
class Loudspeaker : public AudioDevice {
 public:
  Loudspeaker();
  ~Loudspeaker() override;
  Loudspeaker(const Loudspeaker&) = delete;
  Loudspeaker& operator=(const Loudspeaker&) = delete;

  SoundId Play(std::shared_ptr<const AudioClip> clip, float volume, bool loop) override;
  void Stop(SoundId sound) override;
  void SetVolume(SoundId sound, float volume) override;
  bool IsPlaying(SoundId sound) const override;

 private:
  struct Voice {
    SoundId sound = 0;
    std::shared_ptr<const AudioClip> clip;
  };
  struct Decoded {
    std::weak_ptr<const AudioClip> clip;
    Mix_Chunk* chunk;
  };

  int ChannelOf(SoundId sound) const;  // -1 for one that ended or isn't here
  bool PlayMusic(const std::shared_ptr<const AudioClip>& clip, float volume, bool loop);
  Mix_Chunk* Decode(const std::shared_ptr<const AudioClip>& clip);
  void ForgetUnused();

  bool open_ = false;
  std::vector<Voice> voices_;  // one for each channel of the mixer
  Voice music_;                // a long piece, decoded while it plays
  _Mix_Music* stream_ = nullptr;
  std::unordered_map<const AudioClip*, Decoded> decoded_;
  SoundId last_ = 0;
};

}  // namespace engine
