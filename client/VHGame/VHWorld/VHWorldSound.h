#pragma once

#include "client/VHGlobalData/ObjectRecords.h"
#include "engine/base/Math.h"

class VHGame;

// Sounds of the scene: the farther from the local player, the quieter.
class VHWorldSound {
 public:
  explicit VHWorldSound(VHGame& game) : _Game(game) {}

  float GET_3D_SOUND_VOLUME(engine::Vec3 pos) const;  // 0: out of earshot
  void PLAY_SOUND_3D(int soundID, engine::Vec3 pos) const;
  void PLAY_MONSTER_SOUND(int soundID, engine::Vec3 pos) const;
  void PLAY_EXTRA_SOUND_3D(int soundIdx, engine::Vec3 pos) const;
  void PLAY_HIT_SOUND(int soundIdx, engine::Vec3 pos) const;
  void PLAY_EXTRA_SOUND(int soundIdx) const;
  void PLAY_MY_PLAYER_SOUND(int soundID) const;
  void PLAY_ITEM_DROP_SOUND(const G_OBJECT_FOR_ITEM& item) const;

 private:
  VHGame& _Game;
};
