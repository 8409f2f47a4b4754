/*
 * Gives the buffs their names, icons and abilities from fixed tables, and works out the party,
 * stone and server experience buffs. The tables for client buffs, abilities and party members are
 * read by position, so their order must follow the enum or the count that indexes them. Stone and
 * server buffs are worked out anew from the global data at each call.
 */
#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"

#include <algorithm>

#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

using VHEnum::E_SKILL_ABILITY;
using G = VH_GLOBAL_DATA;

// The span points at the array, which must stay static to outlive the call. Rows carry their own
// key here, unlike those of the client buffs.
std::span<const VHBuffUtil::ServerBuff> VHBuffUtil::GetServerBuffInfo() {
  static constexpr ServerBuff kBuffs[] = {
      {Server::CHARGING, 90007_str, 620009},
      {Server::ATTACK, 100326_str, 620010},
      {Server::DEFENSE, 100327_str, 620011},
      {Server::ATTACKSUCCESS, 90013_str, 620012},
      {Server::DOTGE, 11407_str, 620013},
      {Server::ELEMENTATTACK, 90011_str, 620014},
      {Server::ELEMENTDEFENS, 90012_str, 620015},
      {Server::CRITICAL, 100332_str, 620016},
      {Server::RUNSPEED, 90015_str, 620017},
      {Server::HOSIN, 90001_str, 620018},
      {Server::DESTORY, 90019_str, 620019},
      {Server::RETURN, 90017_str, 620020},
      {Server::LOCKDEFENSE, 90018_str, 620021},
      {Server::DEBUFF_DARK_ATTACK, 130242_str, 620022},
      {Server::DEBUFF_CHAR_SLOW, 130244_str, 620023},
      {Server::DEBUFF_ATTACK_DOWN, 130245_str, 620024},
      {Server::DEBUFF_DEF_DOWN, 130246_str, 620025},
      {Server::DEBUFF_CRI_DOWN, 130247_str, 620026},
      {Server::_18, 233209_str, 620027},
      {Server::_19, 233210_str, 620028},
      {Server::_20, 233211_str, 620029},
      {Server::_21, 90018_str, 620029},
  };
  return kBuffs;
}

// The enum value is the position, so a row inserted in the middle would shift all that follow:
// EXP_10X is 10 and finds icon 1362. The icon comes first and the name second, the reverse of
// ServerBuff; both are ints, so the compiler won't notice a swap.
VHBuffUtil::ClientBuff VHBuffUtil::GetClientBuffInfos(VHEnum::E_CLIENT_BUFF_IDX buff) {
  static constexpr ClientBuff kBuffs[] = {
      {630001, 96014_str},   // YONGPOK
      {630002, 94109_str},   // SAMGUNDO
      {630003, 233039_str},  // EXP_2X
      {630005, 92074_str},   // PARTY_BUFF
      {630006, 94006_str},   // TRIBE_STONE_BUFF
      {630007, 233038_str},  // SUPER_BOUNDARY
      {630008, 97120_str},   // PREMIUM_DUNGEON
      {630009, 233037_str},  // PET_EXP_2X
      {630010, 94007_str},   // SERVER_EXP_2X
      {630011, 93999_str},   // SERVER_JACKPOT_NUM
      {1362, 99111_str},     // EXP_10X
      {1378, 93998_str},     // SERVER_JACKPOT_NUM_2
      {630012, 99113_str},   // EXP_2X_SUNG_LV
      {1290, 97103_str},     // ZONE_171TYPE_TIME
      {1556, 97104_str},     // ZONE_851TYPE_TIME
      {630013, 94007_str},   // TRIBE_BUFF_EXP
      {630014, 99727_str},   // TRIBE_BUFF_ITEM
      {630015, 99964_str},   // TRIBE_BUFF_MONSTER
      {630016, 99965_str},   // TRIBE_BUFF_SILVER
  };
  // The fallback shares its icon with YONGPOK but has another name.
  return ElementOr(kBuffs, static_cast<int>(buff), {630001, 12816_str});
}

E_SKILL_ABILITY VHBuffUtil::GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server buffIDX) {
  using enum E_SKILL_ABILITY;
  // Covers the values 0 to 12, from CHARGING to LOCKDEFENSE. The later ones, such as the debuffs
  // by jewels, get RECOVERMANASIZE as a fallback.
  static constexpr E_SKILL_ABILITY kAbilities[] = {
      CHARGINGDAMAGEUP,   ATTACKPOWERUP,    DEFENSEPOWERUP, ATTACKSUCCESSUP, ATTACKBLOCKUP,
      ELEMENTATTACKUP,    ELEMENTDEFENSEUP, CRITICAL,       RUNSPEEDUP,      SHELDLIFE,
      DESTORYPROBABILITY, RETURNPROABILITY, STUNDEFENSEUP};
  return ElementOr(kAbilities, static_cast<int>(buffIDX), RECOVERMANASIZE);
}

int VHBuffUtil::GetPartyBuffEXP(int buffMember) {
  // The count is the index: 2 gives 5 percent and 4 gives 10.
  constexpr int kPercent[] = {0, 3, 5, 7, 10};
  return ElementOr(kPercent, buffMember);
}

std::pair<bool, int> VHBuffUtil::GetStoneBuffInfo() {
  return GetStoneBuffInfo(G::G_WORLD_INFO, G::CUR_AVATAR().RealTribe());
}

std::pair<bool, int> VHBuffUtil::GetStoneBuffInfo(const G_WORLD_INFO& world, int tribe) {
  const int owners[] = {world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3,
                        world.mMonsterStone};
  // The stones of others count only together with the own one.
  const bool has_own = IsBetween(tribe, 1, 3) && owners[tribe - 1] == tribe;
  // The monster stone adds to the count but can't stand in for the own one.
  const int stones = has_own ? static_cast<int>(std::ranges::count(owners, tribe)) : 0;
  // The own stone alone gives nothing and each further one 10: tribe 2 with stones 2 and 3 and the
  // monster stone gets {true, 20}. Without the own stone the number is -10, so read it only when
  // the first value is true.
  return {stones > 1, 10 * stones - 10};
}

bool VHBuffUtil::IsServerExpBuffState() {
  // Above MAX_SEONG_LV the buff is off even while the server runs its event.
  return G::CUR_AVATAR().mLevel <= VHGameDef::MAX_SEONG_LV && G::SelectedServerEventExperience != 0;
}
