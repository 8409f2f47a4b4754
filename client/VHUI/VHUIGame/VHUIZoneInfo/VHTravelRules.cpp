/*
 * Decides whether the player may walk or be carried to a chosen destination, and if not, which
 * text says why. Both checks list their conditions in order of priority and return the text of the
 * first that holds. They only read the game's state and change nothing.
 */
#include "client/VHUI/VHUIGame/VHUIZoneInfo/VHTravelRules.h"

#include "client/VHDefine/VHStrID.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using State = VH_GLOBAL_DATA;
using Zone = VHZoneUtil;
using E_DEST = VHUIZoneInfo::E_DEST;

namespace {

constexpr int kNoDestination = 1015_str, kNotHere = VHStrID::NOT_IN_THIS_PLACE,
              kNotInWar = VHStrID::NOT_IN_WORLD_WAR;
constexpr int kNoTimeLeft = 12851_str;

struct Reason {
  bool holds;
  int text;
};
// The order of the list decides: a stunned player without a destination is told of the missing
// destination. The list is built in full before this runs, so every condition is evaluated and
// can't rely on an earlier one having failed.
int FirstOf(std::initializer_list<Reason> reasons) {
  for (const Reason& reason : reasons)
    if (reason.holds) return reason.text;
  return 0;
}

}  // namespace

int VHTravelRules::WalkRefusal(const VHUIZoneInfo& to) {
  const auto type = Zone::CurZoneType();
  const bool isPicked = to.DestType == E_DEST::PICK_POS;
  return FirstOf({
      {to.DestType == E_DEST::NONE, kNoDestination},
      {TheRulesScene.IsMyPlayerStunned(), VHStrID::NOT_WHILE_STUNNED},
      {Zone::IsTribeBattleZone(type), kNotHere},
      {Zone::IsWorldWarZone(), 12789_str},
      {isPicked && Zone::IsSengSaDong(State::CUR_ZONE_NUMBER), kNotInWar},
      {Zone::IsZone94Type(type) || Zone::IsRaidDungeon(type), kNotHere},
      {to.DestType == E_DEST::OTHER_ZONE, 11207_str},
  });
}

int VHTravelRules::WarpRefusal(const VHUIZoneInfo& to) {
  constexpr int kStoneZone = 38;
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  const auto type = Zone::CurZoneType();
  const bool isPicked = to.DestType == E_DEST::PICK_POS;
  const VH_ZONE_DATA* zone = nullptr;
  const bool isKnown = VHZoneDataTable::TRY_GET_ZONE_DATA(to.ZoneNumber, zone);
  // The zone pointer may be read only if the lookup succeeded, hence isKnown comes first.
  const bool isPremium = isKnown && zone->mZoneType == VHEnum::E_ZONE_TYPE::PRIMEMUM_DUNGEON;
  return FirstOf({
      {to.DestType == E_DEST::NONE, kNoDestination},
      {TheRulesScene.IsMyPlayerStunned(), VHStrID::NOT_WHILE_STUNNED},
      {me.mLevel < to.mLevelLimit, 100505_str},
      {isPicked &&
           (State::CUR_ZONE_NUMBER == kStoneZone || Zone::IsSengSaDong(State::CUR_ZONE_NUMBER)),
       kNotInWar},
      {Zone::IsZone94Type(type), kNotHere},
      {isPremium && me.mZone126TypeTime <= 0, kNoTimeLeft},
      {!isKnown && to.DestType == E_DEST::OTHER_ZONE, UNKNOWN_ZONE},
      {Zone::IsCurZoneNokSanDo(to.ZoneNumber) && me.mZone171TypeTime <= 0, kNoTimeLeft},
      {Zone::IsTribeBattleZone(type), kNotHere},
      {Zone::IsWorldWarZone(), kNotInWar},
      {Zone::IsRaidDungeon(type), kNotHere},
      {IsStoneWarAbroad(), 96020_str},
      {!HasScroll(), NO_SCROLL},
  });
}

bool VHTravelRules::IsStoneWarAbroad() {
  const int state = State::G_WORLD_INFO.mTribeSymbolStoneBattleState;
  // All three must hold: state 2 or 3, a zone of the stone war, and not the player's own tribe's
  // zone.
  return IsOneOf(state, 2, 3) && Zone::IsTribeStoneWarZone() && !Zone::IsMyTribeZone();
}

bool VHTravelRules::HasScroll() {
  return VHInvenUtil::HasEnoughItem(SCROLL, 1);
}
