/*
 * Show divides the hits by what was beaten. A beaten player passes through ByMonster or ByPlayer,
 * depending on the hitter, and then OnMe if it is the local one; OnMonster deals with a beaten
 * monster by itself. Actors are looked up by index and unique number, and a hit on one that is not
 * found is dropped. No life is lowered here: whether a blow kills is worked out from the life on
 * record. Battle texts appear only for blows that the local player gives or takes.
 */
#include "client/VHGame/VHWorld/VHHitReports.h"

#include "client/VHDataTable/VHItemDataTable.h"
#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUI/VHUICommon/VHUIScene.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"

using BattleFx = IVHGameUI::BattleFx;
using State = VH_GLOBAL_DATA;

namespace {

constexpr int kHurtSound = 30;
constexpr int kWeaponSlot = 5;
constexpr int kTrading = 6, kCancelTrade = 7;

// The sounds of a weapon's blows, from the first weapon's sort on.
struct WeaponSounds {
  int hit, kill, critical;
  int action86 = 0, action87 = 0;  // skills that sound otherwise
};
constexpr int kFirstWeapon = 13;
// The row is the weapon's sort less 13. Sort 15 takes the third one: 37 for a hit, 38 for a kill,
// 211 added for a critical hit, and 55 for action 86. Its action87 stays 0, which means the
// ordinary sounds.
constexpr WeaponSounds kWeaponSounds[] = {
    {33, 34, 209},         {35, 36, 210}, {37, 38, 211, 55}, {41, 42, 212},         {43, 44, 213},
    {45, 46, 214, 56, 57}, {49, 50, 215}, {51, 52, 216},     {53, 54, 217, 58, 59},
};

template <class Info>
bool Kills(const Info& info, int damage) {
  // Holds only while the record still has the life from before the blow. With 100 left, a damage
  // of 100 kills and 99 does not. The wider type keeps the subtraction from overflowing.
  return static_cast<std::int64_t>(info.mLifeInfo[1]) - damage < 1;
}

void Fx(BattleFx fx, engine::Vec3 at, int value = 1) {
  IVHGameUI::Instance->ShowBattleFx(fx, static_cast<float>(value), at);
}

}  // namespace

void VHHitReports::Show(const Hit& hit) {
  if (hit.beaten.sort == VHObjectSort::PLAYER) OnPlayer(hit);
  if (hit.beaten.sort == VHObjectSort::MONSTER) OnMonster(hit);
  // For an item the result tells why it was not taken: HIT stands for a full bag, MISS for a lack
  // of permission. Other results show nothing.
  if (hit.beaten.sort == VHObjectSort::ITEM && (hit.result == HIT || hit.result == MISS))
    IVHGameUI::Instance->Scene().ShowCommonMsg(
        VHStringTable::Get(hit.result == HIT ? VHStrID::BAG_FULL : VHStrID::NO_PERMISSION));
}

// ---- A player is hit

void VHHitReports::OnPlayer(const Hit& hit) {
  VHPlayerActor* beaten = _Game.Objects.Players.Find(hit.beaten.index, hit.beaten.unique);
  if (!beaten) return;
  if (hit.hitter.sort == VHObjectSort::MONSTER && beaten->IsMyPlayer()) {
    if (hit.damage < 1 && hit.result == MISS) return Fx(BattleFx::Miss, beaten->GetCoord1());
    ByMonster(hit, *beaten);
  }
  if (hit.hitter.sort == VHObjectSort::PLAYER) {
    VHPlayerActor* hitter = _Game.Objects.Players.Find(hit.hitter.index, hit.hitter.unique);
    if (hitter) ByPlayer(hit, *beaten, *hitter);
  }
  // A miss makes no spark, and as OnMe is skipped, it neither breaks off a trade nor sets the
  // battle state.
  if (hit.result == MISS) return;
  _Game.Fx.CreateHitEffect(*beaten, Kills(beaten->AvatarInfo, hit.damage), 0);
  if (beaten->IsMyPlayer()) OnMe(hit, *beaten);
}

void VHHitReports::ByMonster(const Hit& hit, VHPlayerActor& me) {
  VHMonsterActor* monster = _Game.Objects.Monsters.Find(hit.hitter.index, hit.hitter.unique);
  // A blow without damage makes no sound and does not draw the auto hunt to the monster.
  if (!monster || hit.damage < 1) return;
  _Game.Sound.PLAY_MY_PLAYER_SOUND(kHurtSound);
  if (Kills(me.AvatarInfo, hit.damage)) {
    const VH_MONSTER_DATA* row = nullptr;
    const bool isKnown = VHMonsterDataTable::TRY_GET_MONSTER_DATA(monster->MonsterInfo.mIndex, row);
    // A monster has no tribe or guild, hence -1 and the empty text; one without a row in the table
    // gets an empty name.
    State::SetKillerInfo(VHObjectSort::MONSTER, isKnown ? VHMonsterUtil::GetMonsterName(row) : "",
                         -1, "");
  }
  const float distSq = (monster->GetCoord1() - me.GetCoord1()).SqrLength();
  VHAutoHunt& hunt = _Game.AutoHunt;
  // The nearest attacker is kept as the next target, and index 0 means there is none yet.
  // Distances stay squared on both sides: with 25 on record, a monster 6 away (36) is passed over,
  // and one 4 away (16) takes its place.
  if (hunt.NextAutoTargetMobObjectIndex != 0 && distSq >= hunt.DistSqToNextAutoTargetMob) return;
  hunt.NextAutoTargetMobObjectIndex = monster->ObjectIndex;
  hunt.NextAutoTargetMobUniqueNumber = monster->UniqueNumber;
  hunt.DistSqToNextAutoTargetMob = distSq;
}

void VHHitReports::ByPlayer(const Hit& hit, VHPlayerActor& beaten, VHPlayerActor& hitter) {
  const bool kills = Kills(beaten.AvatarInfo, hit.damage);
  const engine::Vec3 at = beaten.GetCoord1();
  if (beaten.IsMyPlayer()) {
    if (hit.damage >= 1) {
      // Death goes first: a reflected blow that kills records the killer and shows no reflect
      // text.
      if (kills)
        State::SetKillerInfo(VHObjectSort::PLAYER, hitter.AvatarInfo.mAvatarName,
                             hitter.AvatarInfo.RealTribe(), hitter.AvatarInfo.mGuildName);
      else if (hit.result == REFLECTED)
        Fx(BattleFx::Reflect, at);
      PLAY_R_HIT_SOUND(hit, hitter, beaten, kills);
    } else if (hit.result == MISS) {
      Fx(BattleFx::Miss, at);
    }
  }
  // The rest is for blows of the local player; those between two others end here without text or
  // weapon sound.
  if (!hitter.IsMyPlayer()) return;
  hitter.SetBattleState(true);
  switch (hit.result) {
    case MISS:
      Fx(BattleFx::Miss, at);
      break;
    case CRITICAL:
      Fx(BattleFx::CriticalHit, at, hit.damage);
      break;
    case JUM_HYEOL:
      Fx(BattleFx::JumHyeol, at);
      break;
    case HA_HYEOL:
      Fx(BattleFx::HaHyeol, at);
      break;
    case REFLECTED:
      Fx(BattleFx::ReflectByHit, hitter.GetCoord1());
      // A reflected blow shows two texts, one at the hitter and the damage at the beaten. Results
      // outside the enum also end in the default.
      [[fallthrough]];
    default:
      Fx(BattleFx::Hit, at, hit.damage);
  }
  const G_OBJECT_FOR_AVATAR &me = hitter.AvatarInfo, &other = beaten.AvatarInfo;
  // World and tribe must both match to leave out the kill text and the sound; the same tribe from
  // another world counts as a foe.
  if (other.mWorldNumber == me.mWorldNumber && other.RealTribe() == me.RealTribe()) return;
  if (kills) Fx(BattleFx::Kill, at);
  PLAY_R_HIT_SOUND(hit, hitter, beaten, kills);
}

void VHHitReports::OnMe(const Hit& hit, VHPlayerActor& me) {
  // Being hit ends a trade in progress, so the cancel goes to the partner kept in the global
  // state.
  if (me.AvatarInfo.mCommunityObjectInfo[0] == kTrading)
    VH_NETWORK_OBJECT::Instance().T_COMMUNITY(kCancelTrade, State::CommunicationTargetIndex,
                                              State::CommunicationTargetUniqueNumber);
  me.SetBattleState(true);
  if ((hit.result == HIT || hit.result == CRITICAL) && hit.damage >= 1)
    Fx(BattleFx::Damage, me.GetCoord1(), hit.damage);
}

// ---- A monster is hit

void VHHitReports::OnMonster(const Hit& hit) {
  VHMonsterActor* monster = _Game.Objects.Monsters.Find(hit.beaten.index, hit.beaten.unique);
  if (!monster) return;
  const bool kills = Kills(monster->MonsterInfo, hit.damage);
  // Null for a hitter that is no player or is not in view; the monster then gets its spark, but no
  // text or sound.
  const VHPlayerActor* hitter =
      hit.hitter.sort == VHObjectSort::PLAYER
          ? _Game.Objects.Players.Find(hit.hitter.index, hit.hitter.unique)
          : nullptr;
  const bool isMine = hitter && hitter->IsMyPlayer();
  const engine::Vec3 at = monster->GetCoord1();
  if (hitter) {
    if (isMine && hit.result == MISS) Fx(BattleFx::Miss, at);
    if (isMine && kills && VHZoneUtil::IsTribeBattleZone(VHZoneUtil::CurZoneType()))
      Fx(BattleFx::Kill_NPC, at);
    // Stands before the test of the result and outside isMine, so blows of other players are
    // heard, and misses too.
    PLAY_R_HIT_SOUND(hit, *hitter, *monster, kills);
  }
  // Stricter than for a player, where anything but a miss makes a spark.
  if (hit.result != HIT && hit.result != CRITICAL) return;
  _Game.Fx.CreateHitEffect(*monster, kills, 0);
  if (isMine && hit.damage >= 1)
    Fx(hit.result == CRITICAL ? BattleFx::CriticalHit : BattleFx::Hit, at, hit.damage);
}

void VHHitReports::PLAY_R_HIT_SOUND(const Hit& hit, const VHPlayerActor& hitter,
                                    const VHSlotActor& beaten, bool isDie) {
  const VH_ITEM_DATA* weapon = nullptr;
  if (!VHItemDataTable::TRY_GET_ITEM_DATA(hitter.AvatarInfo.mEquipInfo[kWeaponSlot].mIndex, weapon))
    return;
  // Nine rows cover the sorts 13 to 21; a weapon of any other sort is silent.
  const int kind = static_cast<int>(weapon->mSort) - kFirstWeapon;
  if (kind < 0 || kind >= std::ssize(kWeaponSounds)) return;
  const WeaponSounds& sounds = kWeaponSounds[kind];
  const engine::Vec3 at = beaten.Owner().WorldPosition();
  const int own = hit.actionIndex == 86   ? sounds.action86
                  : hit.actionIndex == 87 ? sounds.action87
                                          : 0;
  // A skill's own sound replaces all the others, even for a kill or a critical hit.
  if (own != 0) return _Game.Sound.PLAY_HIT_SOUND(own, at);
  _Game.Sound.PLAY_HIT_SOUND(isDie ? sounds.kill : sounds.hit, at);
  // Played on top of the hit or kill sound, not in its place.
  if (hit.result == CRITICAL) _Game.Sound.PLAY_HIT_SOUND(sounds.critical, at);
}
