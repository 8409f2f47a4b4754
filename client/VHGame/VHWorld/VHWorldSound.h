#pragma once

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHGame;

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // being built

// Sounds of the scene: the farther from the local player, the quieter.
class VHWorldSound {
 public:
  explicit VHWorldSound(VHGame& game) : _Game(game) {}

  float GET_3D_SOUND_VOLUME(engine::Vec3 pos) const { return 0; }  // 0: out of earshot
  void PLAY_SOUND_3D(int soundID, engine::Vec3 pos) {}
  void PLAY_MONSTER_SOUND(int soundID, engine::Vec3 pos) {}
  void PLAY_EXTRA_SOUND_3D(int soundIdx, engine::Vec3 pos) {}
  void PLAY_HIT_SOUND(int soundIdx, engine::Vec3 pos) {}
  void PLAY_EXTRA_SOUND(int soundIdx) {}
  void PLAY_MY_PLAYER_SOUND(int soundID) {}
  void PLAY_ITEM_DROP_SOUND(const G_OBJECT_FOR_ITEM& item) {}

 private:
  [[maybe_unused]] VHGame& _Game;
};

#pragma GCC diagnostic pop
