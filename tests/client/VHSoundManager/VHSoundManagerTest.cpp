/*
 * Plays sounds through the sound manager into a device that records each start, and counts the
 * starts to find out how many sources there are and what silences them. Effects, interface sounds
 * and music are tried in turn, and the count runs on through the whole case, so every expected
 * number builds on the one before.
 */
#include "client/VHSoundManager/VHSoundManager.h"

#include <doctest/doctest.h>

#include "client/VHApp/VHAppOption.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHSoundDataTable.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "tests/engine/content/Samples.h"

namespace {

// Notes what is started; nothing ends by itself.
struct Speaker : engine::AudioDevice {
  struct Sound {
    std::string clip;
    float volume;
    bool loop, playing;
  };
  std::vector<Sound> sounds;

  // The engine holds a plain pointer to the device, so the destructor has to take it back.
  Speaker() { engine::UseAudio(this); }
  ~Speaker() override { engine::UseAudio(nullptr); }
  engine::SoundId Play(std::shared_ptr<const engine::AudioClip> clip, float volume,
                       bool loop) override {
    sounds.push_back({clip->name, volume, loop, true});
    // Ids start at 1, one above the place in the list, which leaves 0 free to mean no sound.
    return sounds.size();
  }
  void Stop(engine::SoundId id) override {
    if (id) sounds[id - 1].playing = false;
  }
  void SetVolume(engine::SoundId, float) override {}
  bool IsPlaying(engine::SoundId id) const override { return id && sounds[id - 1].playing; }
};

}  // namespace

TEST_CASE("sounds take the first idle source, or are dropped") {
  engine::Engine engine;
  Speaker speaker;
  engine::LogCapture log;
  engine::UseResources("content/builtin");
  VHAssetServer::Initialize(engine);
  VHAppOption::Load();
  const std::string wave = SecondOfWav();
  // Holds the clip for music index 3 alone, so index 4 is one without music.
  VHAssetServer::SetBundle("sound@bgm", OpenPacked({{{engine::AssetType::Sound, "z003"}, wave}}));
  VHAssetServer::SetBundle("sound", OpenPacked({{{engine::AssetType::Sound, "hit"}, wave}}));
  // The table has a single row, which maps sound 5 to the clip "hit". It must be in place before
  // Setup reads it.
  VHAssetServer::SetBundle("data_client",
                           OpenPacked({{{engine::AssetType::Text, "asset_info_sound"},
                                        "SoundID,asset,bundle\n5,hit,sound\n"}}));
  VHSoundDataTable::Setup();
  const auto& sounds = speaker.sounds;

  // Twenty sources exist, so the 21st call is dropped, and without a word in the log.
  for (int i = 0; i < 21; ++i) VHSoundManager::PLAY_SOUND(5, 0.5f);
  CHECK(log.Lines() == std::vector<std::string>());
  REQUIRE(sounds.size() == 20);
  CHECK(sounds[0].volume == 0.5f);
  CHECK(VHSoundManager::Instance()
            .Owner()
            .Child("SOUND_020")
            ->GetComponent<engine::AudioSource>()
            ->group == "SFX");
  // Frees one source, so that the silence of the next three calls is due to their indexes: 0, -3
  // and 6 are not in the table.
  speaker.Stop(7);
  for (const int none : {0, -3, 6}) VHSoundManager::PLAY_SOUND(none);
  CHECK(sounds.size() == 20);
  VHSoundManager::PLAY_SOUND(5);
  CHECK(sounds.size() == 21);
  // Interface sounds have five sources of their own: six calls add five sounds, 21 + 5 = 26,
  // though the effects are full again.
  for (int i = 0; i < 6; ++i) VHSoundManager::PLAY_UI_SOUND(5);
  CHECK(sounds.size() == 26);

  // Music has a switch of its own, plays once, and gives way to an index without any.
  VHAppOption::EnableEffectSound.Take(false);
  // Sound 1 is an effect and 26 an interface sound. With a free source in both groups, the silence
  // that follows can come only from the switch.
  speaker.Stop(1);
  speaker.Stop(26);
  VHSoundManager::PLAY_SOUND(5);
  VHSoundManager::PLAY_UI_SOUND(std::make_shared<engine::AudioClip>());
  CHECK(sounds.size() == 26);
  VHSoundManager::PLAY_BGM(3);
  REQUIRE(sounds.size() == 27);
  CHECK(sounds[26].clip == "z003");
  CHECK_FALSE(sounds[26].loop);
  // While music is switched off, a request for another piece does not even stop the one playing.
  VHAppOption::EnableBgmSound.Take(false);
  VHSoundManager::PLAY_BGM(4);
  CHECK(sounds[26].playing);
  VHAppOption::EnableBgmSound.Take(true);
  // Switched on again, the same request ends the old piece and starts nothing.
  VHSoundManager::PLAY_BGM(4);
  CHECK_FALSE(sounds[26].playing);
  CHECK(sounds.size() == 27);

  // Options and bundles are static and outlive this case, so both are set anew.
  VHAppOption::Load();
  VHAssetServer::Clear();
}
