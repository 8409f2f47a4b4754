/*
 * Plays the sounds of the game through VHSoundManager, with a volume taken from the distance
 * between the place and the local player. The 3D methods ask GET_3D_SOUND_VOLUME first and play
 * nothing when it returns 0; monster and hit sounds are lowered further. The local player must
 * therefore exist before any of them is called. Sounds without a place play at full volume.
 */
#include "client/VHGame/VHWorld/VHWorldSound.h"

#include <algorithm>

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"

using engine::Vec3;
using Sort = VHEnum::E_ITEM_SORT;

static constexpr float kInFight = 0.8f;  // monsters and blows don't drown the rest

static int DropSound(const VH_ITEM_DATA& item) {
  constexpr int kPlain = 6, kPrecious = 111;
  // The grade goes before the sort: a weapon of grade 4 sounds precious, not like a weapon.
  if (item.mType == VHEnum::E_ITEM_GRADE::GRADE_4) return kPrecious;
  // Weapon sounds are numbered in the order of the sorts, three higher, so this depends on the
  // values of the enum.
  if (VHItemUtil::IsWeaponItem(item.mSort)) return static_cast<int>(item.mSort) + 3;
  switch (item.mSort) {
    case Sort::GAME_MONEY:
      return 501;
    case Sort::POTION:
      return 502;
    case Sort::SUB_ITEM:
      if (item.mIndex == VHEnhanceUtil::EnhanceMaterial_Bon) return 92;
      if (item.mIndex == VHEnhanceUtil::EnhanceMaterial_Bo) return 93;
      if (item.mIndex == VHEnhanceUtil::EnhanceMaterial_ManYunBak) return 95;
      // Stat items alternate between two sounds: an even index gives 96, an odd one 97.
      return VHItemUtil::IsStatItem(item.mIndex) ? 96 + item.mIndex % 2 : kPlain;
    case Sort::QUEST:
    case Sort::MYSTIC:
      return 8;
    case Sort::SKILL_BOOK:
      return 7;
    case Sort::NECKLACE:
      return 10;
    case Sort::CLOAK:
      return 11;
    case Sort::CLOTH:
      return 12;
    case Sort::GLOVES:
      return 13;
    case Sort::RING:
      return 14;
    case Sort::BOOTS:
      return 15;
    default:
      return kPlain;
  }
}

// Falls with the square of the distance; what can be heard at all can be heard well.
float VHWorldSound::GET_3D_SOUND_VOLUME(Vec3 pos) const {
  constexpr float kMost = VHGameDef::MAX_DIST_SQ_FOR_3D_SOUND;
  const float distSq = (pos - _Game.MyPlayer->GetCoord1()).SqrLength();
  // At half the greatest distance a quarter of the square is used up, which leaves 0.75. At 95
  // percent the result 0.0975 is raised to 0.2, and from the limit on it is 0.
  return distSq < kMost ? std::clamp((kMost - distSq) / kMost, 0.2f, 1.f) : 0;
}

void VHWorldSound::PLAY_SOUND_3D(int soundID, Vec3 pos) const {
  if (const float volume = GET_3D_SOUND_VOLUME(pos); volume > 0)
    VHSoundManager::PLAY_SOUND(soundID, volume);
}

void VHWorldSound::PLAY_MONSTER_SOUND(int soundID, Vec3 pos) const {
  if (const float volume = GET_3D_SOUND_VOLUME(pos); volume > 0)
    VHSoundManager::PLAY_SOUND(soundID, kInFight * volume);
}

void VHWorldSound::PLAY_EXTRA_SOUND_3D(int soundIdx, Vec3 pos) const {
  if (const float volume = GET_3D_SOUND_VOLUME(pos); volume > 0)
    VHSoundManager::PLAY_EXTRA_SOUND(soundIdx, volume);
}

// Like PLAY_MONSTER_SOUND, but the number is one of the extra sounds, which the manager plays by
// another call.
void VHWorldSound::PLAY_HIT_SOUND(int soundIdx, Vec3 pos) const {
  if (const float volume = GET_3D_SOUND_VOLUME(pos); volume > 0)
    VHSoundManager::PLAY_EXTRA_SOUND(soundIdx, kInFight * volume);
}

void VHWorldSound::PLAY_EXTRA_SOUND(int soundIdx) const {
  VHSoundManager::PLAY_EXTRA_SOUND(soundIdx, 1);
}

void VHWorldSound::PLAY_MY_PLAYER_SOUND(int soundID) const {
  VHSoundManager::PLAY_SOUND(soundID, 1);
}

void VHWorldSound::PLAY_ITEM_DROP_SOUND(const G_OBJECT_FOR_ITEM& item) const {
  const VH_ITEM_DATA* row = nullptr;
  // An item that the table doesn't know drops without a sound.
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(item.mITEM_FACTOR.mIndex, row)) return;
  const auto& [x, y, z] = item.mG_ACTION_INFO.mCoord_1;
  PLAY_EXTRA_SOUND_3D(DropSound(*row), {x, y, z});
}
