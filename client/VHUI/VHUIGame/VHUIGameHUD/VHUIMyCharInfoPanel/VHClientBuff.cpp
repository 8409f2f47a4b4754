/*
 * Works out whether an advantage is on, and its value or time, from the avatar, the world's record
 * and the party. Kinds that rest on a single number of the avatar are read through a table; a few
 * have their own rule in the switch, and the rest are taken for buffs of the tribe. Nothing is
 * stored here, so callers ask again when the data changes.
 */
#include "client/VHUI/VHUIGame/VHUIGameHUD/VHUIMyCharInfoPanel/VHClientBuff.h"

#include "client/VHGame/VHGameDef/VHGameDef.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHTribeUtil.h"

using Kind = VHEnum::E_CLIENT_BUFF_IDX;
using State = VH_GLOBAL_DATA;

// Those that simply run for some minutes, and those that count something.
static constexpr struct {
  Kind kind;
  int G_AVATAR_INFO::*number;
  // Decides where the number goes: 90 of a time gives Minutes 90, while a count of 7 gives Value
  // 7.
  bool isTime = true;
} kOfAvatar[] = {
    {Kind::EXP_2X, &G_AVATAR_INFO::mEXPDoubleTime},
    {Kind::SUPER_BOUNDARY, &G_AVATAR_INFO::mZone101TypeTime},
    {Kind::PREMIUM_DUNGEON, &G_AVATAR_INFO::mZone126TypeTime},
    {Kind::PET_EXP_2X, &G_AVATAR_INFO::mPetDoubleTime},
    {Kind::SERVER_JACKPOT_NUM, &G_AVATAR_INFO::mJackpotNum, false},
    {Kind::EXP_10X, &G_AVATAR_INFO::mEXP010Time},
    {Kind::SERVER_JACKPOT_NUM_2, &G_AVATAR_INFO::mJackpotNum_2, false},
    {Kind::EXP_2X_SUNG_LV, &G_AVATAR_INFO::mSungEXPDoubleTime},
    {Kind::ZONE_171TYPE_TIME, &G_AVATAR_INFO::mZone171TypeTime},
    {Kind::ZONE_851TYPE_TIME, &G_AVATAR_INFO::mZone851TypeTime},
};

// What the tribe's place in the ranking gives.
static int OfTribe(Kind kind) {
  // Picked by the distance from TRIBE_BUFF_EXP, so the order here must match that of the
  // enumerators, and only these four kinds may come.
  constexpr int(VH_TRIBE_DATA::*kColumns[])[3] = {
      &VH_TRIBE_DATA::mEXPTribeBuff, &VH_TRIBE_DATA::mDropTribeBuff, &VH_TRIBE_DATA::mMonTribeBuff,
      &VH_TRIBE_DATA::mSilverTribeBuff};
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  return VHTribeUtil::GetTribeBuff(
      kColumns[static_cast<int>(kind) - static_cast<int>(Kind::TRIBE_BUFF_EXP)], me.mLevel,
      me.RealTribe(),
      {State::TRIBE_POINT_INFO_1, State::TRIBE_POINT_INFO_2, State::TRIBE_POINT_INFO_3});
}

VHClientBuff VHClientBuff::Of(Kind kind) {
  const G_AVATAR_INFO& me = State::CUR_AVATAR();
  const auto* row = FirstRow(kOfAvatar, [=](const auto& r) { return r.kind == kind; });
  if (row) {
    const int number = me.*row->number;
    // Above this level the buff is off even though time is left on it.
    const bool tooHigh = kind == Kind::EXP_2X_SUNG_LV && me.mLevel > VHGameDef::MAX_SEONG_LV;
    return {number > 0 && !tooHigh, row->isTime ? 0 : number, row->isTime ? number : 0};
  }
  switch (kind) {
    case Kind::YONGPOK:
      // Only on or off: Value and Minutes stay 0, so a row shows its plain text and no time.
      return {State::G_WORLD_INFO.mZONE_038_BATTLE_WIN_TRIBE == me.RealTribe()};
    case Kind::SAMGUNDO:
      return {State::G_WORLD_INFO.mZone091TypeWinTribe == me.RealTribe()};
    case Kind::PARTY_BUFF:
      // Rests on the last number that the party's list wrote, so that has to be set before the
      // buff is asked for.
      return {PartyMembers > 0, VHBuffUtil::GetPartyBuffEXP(PartyMembers)};
    case Kind::TRIBE_STONE_BUFF: {
      const auto [active, percent] = VHBuffUtil::GetStoneBuffInfo();
      return {active, percent};
    }
    case Kind::SERVER_EXP_2X:
      return {VHBuffUtil::IsServerExpBuffState(),
              VHBuffUtil::GetServerExpBuff(State::SelectedServerEventExperience)};
    // A new kind with neither a row in the table nor a case above ends up here and is used as an
    // index into the tribe's columns.
    default: {
      const int value = OfTribe(kind);
      return {value > 0, value};
    }
  }
}
