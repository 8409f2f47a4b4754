#pragma once

#include <span>
#include <utility>

#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHSkillAbility.h"

struct G_WORLD_INFO;

namespace VHEnum {
// A line in the grid of buffs that the server sends.
enum class E_SERVER_BUFF_IDX {
  CHARGING = 0,
  ATTACK = 1,
  DEFENSE = 2,
  ATTACKSUCCESS = 3,
  DOTGE = 4,
  ELEMENTATTACK = 5,
  ELEMENTDEFENS = 6,
  CRITICAL = 7,
  RUNSPEED = 8,
  HOSIN = 9,
  DESTORY = 10,
  RETURN = 11,
  LOCKDEFENSE = 12,
  DEBUFF_DARK_ATTACK = 13,  // from here on by jewels
  DEBUFF_CHAR_SLOW = 14,
  DEBUFF_ATTACK_DOWN = 15,
  DEBUFF_DEF_DOWN = 16,
  DEBUFF_CRI_DOWN = 17,
  _18 = 18,
  _19 = 19,
  _20 = 20,
  _21 = 21,
};
// What the client finds out from the avatar and the world.
enum class E_CLIENT_BUFF_IDX {
  YONGPOK = 0,
  SAMGUNDO = 1,
  EXP_2X = 2,
  PARTY_BUFF = 3,
  TRIBE_STONE_BUFF = 4,
  SUPER_BOUNDARY = 5,
  PREMIUM_DUNGEON = 6,
  PET_EXP_2X = 7,
  SERVER_EXP_2X = 8,
  SERVER_JACKPOT_NUM = 9,
  EXP_10X = 10,
  SERVER_JACKPOT_NUM_2 = 11,
  EXP_2X_SUNG_LV = 12,
  ZONE_171TYPE_TIME = 13,
  ZONE_851TYPE_TIME = 14,
  TRIBE_BUFF_EXP = 15,
  TRIBE_BUFF_ITEM = 16,
  TRIBE_BUFF_MONSTER = 17,
  TRIBE_BUFF_SILVER = 18,
};
}  // namespace VHEnum

// The buffs in the HUD's list: what they are called, their icons, and the rules behind some.
class VHBuffUtil {
  using Server = VHEnum::E_SERVER_BUFF_IDX;

 public:
  struct ServerBuff {
    Server Buff;
    int NameID;  // string id
    int IconID;
  };
  static std::span<const ServerBuff> GetServerBuffInfo();  // in the order of the grid
  struct ClientBuff {
    int IconID;
    int NameID;
  };
  static ClientBuff GetClientBuffInfos(VHEnum::E_CLIENT_BUFF_IDX buff);

  static constexpr bool IsItemEffect(Server buffIDX) {
    return IsBetween(buffIDX, Server::DEBUFF_DARK_ATTACK, Server::DEBUFF_CRI_DOWN);
  }
  static constexpr bool IsHardCodeEffect(Server buffIDX) {
    return IsBetween(buffIDX, Server::_18, Server::_20);
  }
  static VHEnum::E_SKILL_ABILITY GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server buffIDX);

  static int GetPartyBuffEXP(int buffMember);  // percent
  // Whether my tribe holds enough stones, and what that gives.
  static std::pair<bool, int> GetStoneBuffInfo();
  static std::pair<bool, int> GetStoneBuffInfo(const G_WORLD_INFO& world, int tribe);
  static bool IsServerExpBuffState();
  static int GetServerExpBuff(int tSort) { return tSort; }
  static int GetServerDropBuff(int tSort) { return tSort; }
};
