/*
 * Plays clips through SDL_mixer: short ones are decoded whole and run on a channel, long ones
 * stream as music if none is playing. Play hands out an id with the kHeard bit, by which the other
 * calls find the music or the channel again; ids without it go to the AudioDevice base, which also
 * takes over when no device was opened. The voices own their clips while the cache of decoded
 * sounds only watches them, so a sound can be freed once its clip has no owner left.
 */
#include "engine/window/Loudspeaker.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"

namespace engine {
namespace {

constexpr int kChannels = 48;
constexpr double kLong = 15;            // seconds; a longer clip is music
constexpr SoundId kHeard = 1ull << 63;  // tells these from the silent ones of the base

// Maps 0 to 1 onto the mixer's 0 to 128, so 0.5 gives 64.
int Loudness(float volume) {
  return static_cast<int>(std::lround(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME));
}

// Copies nothing: the clip must outlive whatever reads the stream.
SDL_RWops* Stream(const AudioClip& clip) {
  return SDL_RWFromConstMem(clip.data.data(), static_cast<int>(clip.data.size()));
}

}  // namespace

Loudspeaker::Loudspeaker() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO)) return;
  // Asked first, since the sound library complains aloud about a device that isn't there.
  open_ = SDL_GetNumAudioDevices(0) != 0 && Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0;
  if (open_)
    voices_.resize(static_cast<std::size_t>(Mix_AllocateChannels(kChannels)));
  else
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Loudspeaker::~Loudspeaker() {
  if (!open_) return;
  Mix_HaltChannel(-1);
  Mix_HaltMusic();
  if (stream_) Mix_FreeMusic(stream_);
  for (const auto& [clip, decoded] : decoded_) Mix_FreeChunk(decoded.chunk);
  Mix_CloseAudio();
  Mix_Quit();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

SoundId Loudspeaker::Play(std::shared_ptr<const AudioClip> clip, float volume, bool loop) {
  if (!open_ || !clip || clip->data.empty())
    return AudioDevice::Play(std::move(clip), volume, loop);
  if (clip->length > kLong && PlayMusic(clip, volume, loop)) return music_.sound;
  Mix_Chunk* chunk = Decode(clip);
  const int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : -1;
  if (channel < 0) return 0;
  Mix_Volume(channel, Loudness(volume));
  Voice& voice = voices_[static_cast<std::size_t>(channel)];
  // Owning the clip keeps its decoded chunk from being freed while the channel plays it.
  voice = {++last_ | kHeard, std::move(clip)};
  return voice.sound;
}

// Only one piece streams at a time; a second one is decoded like any sound.
bool Loudspeaker::PlayMusic(const std::shared_ptr<const AudioClip>& clip, float volume, bool loop) {
  if (Mix_PlayingMusic()) return false;
  // Must come before music_ lets go of the former clip, whose bytes this stream reads.
  if (stream_) Mix_FreeMusic(stream_);
  music_ = {++last_ | kHeard, clip};  // holds what the stream reads
  stream_ = Mix_LoadMUS_RW(Stream(*clip), 1);
  if (!stream_) return false;
  Mix_VolumeMusic(Loudness(volume));
  return Mix_PlayMusic(stream_, loop ? -1 : 0) == 0;
}

Mix_Chunk* Loudspeaker::Decode(const std::shared_ptr<const AudioClip>& clip) {
  // Goes first because the cache is keyed by address: a new clip may lie where a dead one lay and
  // would get its sound.
  ForgetUnused();
  if (const auto found = decoded_.find(clip.get()); found != decoded_.end())
    return found->second.chunk;
  Mix_Chunk* chunk = Mix_LoadWAV_RW(Stream(*clip), 1);
  if (chunk)
    decoded_[clip.get()] = {clip, chunk};
  else
    LogError("Loudspeaker.Play> " + clip->name + ": " + Mix_GetError());
  return chunk;
}

void Loudspeaker::ForgetUnused() {
  // Clearing the ended voices first may release a clip's last owner, so that its chunk goes in the
  // same pass.
  for (std::size_t i = 0; i < voices_.size(); ++i)
    if (voices_[i].clip && !Mix_Playing(static_cast<int>(i))) voices_[i] = {};
  std::erase_if(decoded_, [](const auto& entry) {
    if (!entry.second.clip.expired()) return false;
    Mix_FreeChunk(entry.second.chunk);
    return true;
  });
}

int Loudspeaker::ChannelOf(SoundId sound) const {
  const auto found = std::ranges::find(voices_, sound, &Voice::sound);
  const int channel = static_cast<int>(found - voices_.begin());
  // Free voices hold the id 0, so 0 must not count as found.
  return sound != 0 && found != voices_.end() && Mix_Playing(channel) ? channel : -1;
}

void Loudspeaker::Stop(SoundId sound) {
  if (!(sound & kHeard)) return AudioDevice::Stop(sound);
  if (sound == music_.sound) Mix_HaltMusic();
  if (const int channel = ChannelOf(sound); channel >= 0) Mix_HaltChannel(channel);
}

void Loudspeaker::SetVolume(SoundId sound, float volume) {
  if (!(sound & kHeard)) return AudioDevice::SetVolume(sound, volume);
  if (sound == music_.sound) Mix_VolumeMusic(Loudness(volume));
  if (const int channel = ChannelOf(sound); channel >= 0) Mix_Volume(channel, Loudness(volume));
}

bool Loudspeaker::IsPlaying(SoundId sound) const {
  if (!(sound & kHeard)) return AudioDevice::IsPlaying(sound);
  return (sound == music_.sound && Mix_PlayingMusic()) || ChannelOf(sound) >= 0;
}

}  // namespace engine
