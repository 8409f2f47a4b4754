#pragma once

#include <array>
#include <memory>
#include <span>

#include "client/VHCommon/VHSingletonObj.h"
#include "engine/world/AudioSource.h"

// Plays the sounds that come from no place: effects, those of the screens, and one piece of music.
// A sound whose sources are all busy is dropped; none is cut off for another. The user's options
// decide whether a sound starts.
class VHSoundManager : public VHSingletonObj<VHSoundManager> {
 public:
  using Clip = std::shared_ptr<const engine::AudioClip>;

  static void PLAY_SOUND(int soundID, float volume = 1);
  static void PLAY_EXTRA_SOUND(int soundIdx, float volume = 1);  // of VHEnum::E_EXTRA_SOUND_TYPE
  static void PLAY_UI_SOUND(int soundID);
  static void PLAY_UI_SOUND(const Clip& clip);
  static void PLAY_BGM(int bgmIndex);  // once, in place of what plays
  static void STOP_BGM();

  void OnCreated() override;

  static constexpr int MAX_NUM_AUDIO_SOURCES = 20;
  static constexpr int MAX_NUM_AUDIO_SOURCES_FOR_UI = 5;

 private:
  using Source = engine::Ref<engine::AudioSource>;
  Source MakeSource(const std::string& name);

  std::array<Source, MAX_NUM_AUDIO_SOURCES> _AudioSrc;
  Source _AudioSrc_BGM;
  std::array<Source, MAX_NUM_AUDIO_SOURCES_FOR_UI> _AudioSrc_UI;
};
