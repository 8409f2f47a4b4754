#include "client/VHUtils/VHContentUtils/VHBuffUtil.h"

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHBattleUtil.h"

using VHEnum::E_SKILL_ABILITY;
using G = VH_GLOBAL_DATA;

std::span<const VHBuffUtil::ServerBuff> VHBuffUtil::GetServerBuffInfo() {
  static constexpr ServerBuff kBuffs[] = {
      {Server::CHARGING, 90007, 620009},
      {Server::ATTACK, 100326, 620010},
      {Server::DEFENSE, 100327, 620011},
      {Server::ATTACKSUCCESS, 90013, 620012},
      {Server::DOTGE, 11407, 620013},
      {Server::ELEMENTATTACK, 90011, 620014},
      {Server::ELEMENTDEFENS, 90012, 620015},
      {Server::CRITICAL, 100332, 620016},
      {Server::RUNSPEED, 90015, 620017},
      {Server::HOSIN, 90001, 620018},
      {Server::DESTORY, 90019, 620019},
      {Server::RETURN, 90017, 620020},
      {Server::LOCKDEFENSE, 90018, 620021},
      {Server::DEBUFF_DARK_ATTACK, 130242, 620022},
      {Server::DEBUFF_CHAR_SLOW, 130244, 620023},
      {Server::DEBUFF_ATTACK_DOWN, 130245, 620024},
      {Server::DEBUFF_DEF_DOWN, 130246, 620025},
      {Server::DEBUFF_CRI_DOWN, 130247, 620026},
      {Server::_18, 233209, 620027},
      {Server::_19, 233210, 620028},
      {Server::_20, 233211, 620029},
      {Server::_21, 90018, 620029},
  };
  return kBuffs;
}

VHBuffUtil::ClientBuff VHBuffUtil::GetClientBuffInfos(VHEnum::E_CLIENT_BUFF_IDX buff) {
  static constexpr ClientBuff kBuffs[] = {
      {630001, 96014},   // YONGPOK
      {630002, 94109},   // SAMGUNDO
      {630003, 233039},  // EXP_2X
      {630005, 92074},   // PARTY_BUFF
      {630006, 94006},   // TRIBE_STONE_BUFF
      {630007, 233038},  // SUPER_BOUNDARY
      {630008, 97120},   // PREMIUM_DUNGEON
      {630009, 233037},  // PET_EXP_2X
      {630010, 94007},   // SERVER_EXP_2X
      {630011, 93999},   // SERVER_JACKPOT_NUM
      {1362, 99111},     // EXP_10X
      {1378, 93998},     // SERVER_JACKPOT_NUM_2
      {630012, 99113},   // EXP_2X_SUNG_LV
      {1290, 97103},     // ZONE_171TYPE_TIME
      {1556, 97104},     // ZONE_851TYPE_TIME
      {630013, 94007},   // TRIBE_BUFF_EXP
      {630014, 99727},   // TRIBE_BUFF_ITEM
      {630015, 99964},   // TRIBE_BUFF_MONSTER
      {630016, 99965},   // TRIBE_BUFF_SILVER
  };
  return ElementOr(kBuffs, static_cast<int>(buff), {630001, 12816});
}

E_SKILL_ABILITY VHBuffUtil::GET_SKILL_TYPE_BY_SERVERBUFFIDX(Server buffIDX) {
  using enum E_SKILL_ABILITY;
  static constexpr E_SKILL_ABILITY kAbilities[] = {
      CHARGINGDAMAGEUP,   ATTACKPOWERUP,    DEFENSEPOWERUP, ATTACKSUCCESSUP, ATTACKBLOCKUP,
      ELEMENTATTACKUP,    ELEMENTDEFENSEUP, CRITICAL,       RUNSPEEDUP,      SHELDLIFE,
      DESTORYPROBABILITY, RETURNPROABILITY, STUNDEFENSEUP};
  return ElementOr(kAbilities, static_cast<int>(buffIDX), RECOVERMANASIZE);
}

int VHBuffUtil::GetPartyBuffEXP(int buffMember) {
  constexpr int kPercent[] = {0, 3, 5, 7, 10};
  return ElementOr(kPercent, buffMember);
}

std::pair<bool, int> VHBuffUtil::GetStoneBuffInfo() {
  const G_WORLD_INFO& world = G::G_WORLD_INFO;
  const int tribe = G::CUR_AVATAR().RealTribe();
  int stones = 0;
  // The stones of others count only together with the own one.
  if (VHBattleUtil::Check_Is_My_Stone_Owner()) {
    for (const int owner :
         {world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3, world.mMonsterStone}) {
      stones += owner == tribe;
    }
  }
  return {stones > 1, 10 * stones - 10};
}

bool VHBuffUtil::IsServerExpBuffState() {
  return G::CUR_AVATAR().mLevel <= VHGameDef::MAX_SEONG_LV && G::SelectedServerEventExperience != 0;
}
