#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Math.h"

namespace VHEnum {
enum class E_AUTO_MOVE_DEST_TYPE : std::uint8_t {
  NONE = 0,
  NPC = 1,
  MONSTER = 2,  // a monster area
  OTHER_ZONE = 3,
  PICK_POS = 4
};
enum class E_QUEST_STATE : std::int8_t { NONE = -1, READY = 0, ACCEPT = 1, COMPLETE = 2 };
}  // namespace VHEnum

namespace VHDT {

// The pending automatic move; the local player carries it out.
struct AUTO_MOVE_INFO {
  bool IsAutoMoveState = false;
  VHEnum::E_AUTO_MOVE_DEST_TYPE DestType = VHEnum::E_AUTO_MOVE_DEST_TYPE::NONE;
  int DestInfoIndex = 0;
  int DestZoneNumber = 0;
  int DestObjIndex = 0;
  engine::Vec3 DestPos;
  bool ForQuest = false;
  bool MoveImmediately = false;

  void Clear() { *this = {}; }
};

// Who killed the local player last.
struct KILLER_INFO {
  int HitSort = 0;  // 1 a player, 3 a monster
  std::string AvatarName;
  int Tribe = 0;  // -1 for a monster
  std::string GuildName;
};

}  // namespace VHDT

struct EventRankInfo {
  std::string mAvatarName;
  int mLevel = 0;
  int mPoint = 0;
};
