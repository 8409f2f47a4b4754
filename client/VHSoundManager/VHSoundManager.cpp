/*
 * Plays sounds through a fixed set of sources that OnCreated builds as children of the manager's
 * object. Effects and screen sounds each look for an idle source in their own array, so that
 * neither can use up the other's. Music has a single source, which is stopped before the next
 * piece starts. Clips come from the asset server at the moment they are needed.
 */
#include "client/VHSoundManager/VHSoundManager.h"

#include <algorithm>

#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::AudioSource;
using engine::Format;
using engine::Ref;

namespace {

// The clip is set even when it is null, so a failed load leaves the source without its former clip
// and nothing starts.
void Play(AudioSource& source, const VHSoundManager::Clip& clip, float volume) {
  source.SetClip(clip);
  if (!clip) return;
  source.SetVolume(volume);
  source.Play();
}

// On the first idle source, if there is one; only then the clip is loaded.
template <typename Load>
void PlayOnIdle(std::span<const Ref<AudioSource>> sources, Load load, float volume) {
  if (!VHAppOption::EnableEffectSound) return;
  // The search comes before `load()`, so a sound that is going to be dropped costs no loading.
  // Empty references are skipped.
  const auto idle = std::ranges::find_if(
      sources, [](const auto& source) { return source && !source->IsPlaying(); });
  if (idle != sources.end()) Play(**idle, load(), volume);
}

std::string EffectGroup() {
  constexpr const char* kMixer = "sound/audio_mixer";
  const auto mixer = VHAssetServer::LoadResource<engine::AudioMixer>(kMixer);
  const std::string* group = mixer ? mixer->FindGroup("SFX") : nullptr;
  // A missing mixer or group is only logged; the sources are still created.
  if (!mixer)
    engine::LogError(Format("AudioMixer 로드 실패: {0}", kMixer));
  else if (!group)
    engine::LogError("SFX 그룹을 찾을 수 없습니다.");
  return group ? *group : std::string();
}

}  // namespace

void VHSoundManager::OnCreated() {
  const std::string group = EffectGroup();
  int number = 0;
  for (Source& source : _AudioSrc) {
    // Numbers are padded to three digits: SOUND_001 to SOUND_020.
    source = MakeSource(Format("SOUND_{0:D3}", ++number));
    source->group = group;
  }
  _AudioSrc_BGM = MakeSource("BGM_SOUND");
  number = 0;
  for (Source& source : _AudioSrc_UI) source = MakeSource(Format("UI_SOUND_{0:D3}", ++number));
}

// As loud everywhere, wherever the listener stands.
VHSoundManager::Source VHSoundManager::MakeSource(const std::string& name) {
  auto& source = engine::GameObject::Create(name, &Owner()).AddComponent<AudioSource>();
  source.spatial_blend = source.doppler_level = source.reverb_zone_mix = 0;
  source.rolloff = AudioSource::Rolloff::Linear;
  source.min_distance = 9990;
  source.max_distance = 10000;
  return &source;
}

void VHSoundManager::PLAY_SOUND(int soundID, float volume) {
  if (soundID <= 0) return;
  PlayOnIdle(
      Instance()._AudioSrc, [=] { return VHAssetServer::LoadSound(soundID); }, volume);
}

void VHSoundManager::PLAY_EXTRA_SOUND(int soundIdx, float volume) {
  if (soundIdx <= 0) return;
  PlayOnIdle(
      Instance()._AudioSrc, [=] { return VHAssetServer::LoadExtraSound(soundIdx); }, volume);
}

void VHSoundManager::PLAY_UI_SOUND(int soundID) {
  if (soundID <= 0) return;
  PlayOnIdle(
      Instance()._AudioSrc_UI, [=] { return VHAssetServer::LoadSound(soundID); }, 1);
}

void VHSoundManager::PLAY_UI_SOUND(const Clip& clip) {
  // Capturing the clip by reference is enough, since PlayOnIdle calls the loader before it
  // returns.
  if (clip)
    PlayOnIdle(
        Instance()._AudioSrc_UI, [&] { return clip; }, 1);
}

void VHSoundManager::PLAY_BGM(int bgmIndex) {
  // Returns before STOP_BGM when music is off, so this call leaves a piece that is already playing
  // alone.
  if (!VHAppOption::EnableBgmSound) return;
  // Stopping first means the old piece ends even if the new one can't be loaded.
  STOP_BGM();
  if (const Source& source = Instance()._AudioSrc_BGM)
    Play(*source, VHAssetServer::LoadBGMSound(bgmIndex), 1);
}

void VHSoundManager::STOP_BGM() {
  if (const Source& source = Instance()._AudioSrc_BGM) source->Stop();
}
