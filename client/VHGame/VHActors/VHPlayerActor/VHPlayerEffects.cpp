/*
 * Hangs effects on a player and takes them off again. Lasting ones go through Hang and Drop, which
 * borrow from a pool and give back, so a filled slot means an effect that is still out. The lights
 * of buffs follow the record: CheckBuffEffects compares it with the slots and hangs or drops what
 * differs. PLAY_MOTION_EFFECT replaces the effect of the last motion and also decides whether
 * buffs, fast run and long jump are visible.
 */
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerEffects.h"

#include <algorithm>

#include "client/VHApp/VHLayer.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHEffectUtil.h"
#include "client/VHUtils/VHContentUtils/VHZoneUtil.h"
#include "client/VHUtils/VHExtentions.h"

using State = VH_GLOBAL_DATA;

namespace {

// The buffs that show, by their place in the record.
struct BuffGlow {
  // The row is a place both in mSkillBuffInfo and in _BuffFx, so it must stay below 22.
  int row, effect;
  int ending = 0;  // played once when the buff is over
};
// Rows 13 to 17 share an effect but have a slot each, so two of them at once hang it twice.
constexpr BuffGlow kBuffGlows[] = {{9, 2008, 2108}, {11, 2010, 2110}, {13, 2011}, {14, 2011},
                                   {15, 2011},      {16, 2011},       {17, 2011}};

// Ranks 1 to 3 count up from kFirstRank and take 314, 315 and 316.
constexpr int kInvincible = 700, kFirstRank = 314, kTribeMaster = 317;
constexpr int kFastRun = 400, kLongJump = 401;
constexpr int kGather = 59;  // the motion of a party's skill

constexpr bool HidesBuffs(int motion) {
  return IsOneOf(motion, 42, 43, 109, 110);  // who sits
}

// Some motions have an effect whatever their row says.
constexpr int EffectOf(int motion, int effectID) {
  return motion == 112 ? 311 : motion == 111 ? 312 : effectID;
}

}  // namespace

// ---- Lasting ones

void VHPlayerEffects::Hang(Object& place, int effectID) {
  // What the slot held goes back first, or it would be lost to the pool. If no effect can be had,
  // the slot stays empty, and for a buff the next check tries again.
  Drop(place);
  place = VHAssetServer::CreateEffectFromPool(effectID);
  if (!place) return;
  AttachChildObj(&_Player.Owner(), place);
  place->SetLayer(VHLayer::EFFECT, true);
}

void VHPlayerEffects::Drop(Object& place) {
  if (place) VHObjectPool::DespawnObject(place);
  place = nullptr;
}

void VHPlayerEffects::Create() {
  _BuffFxHideFlag.Clear();
  const std::string& leader = State::NT_1_LeaderName;
  if (VHZoneUtil::IsZone94Type(VHZoneUtil::CurZoneType()) && !leader.empty() &&
      _Player.AvatarInfo.mAvatarName == leader)
    CreateNTLeaderEffect();
  RefreshRankEffect();
  if (_Player.IsMyPlayer()) CreateMyEffects();
}

void VHPlayerEffects::DestroyAll() {
  // Each kind ends in its own way: pooled effects go back, those of the scene are killed, and the
  // ones for run and jump, made outside the pool, are destroyed.
  for (Object& buff : _BuffFx) Drop(buff);
  Drop(_NTLeaderFx);
  Drop(_RankFx);
  Drop(_TribeMasterFx);
  _MotionFx.Kill();
  _InvincibleFx.Kill();
  SafeDestroy(_FastRunFx);
  for (Object& hand : _LongJumpFx) SafeDestroy(hand);
}

void VHPlayerEffects::RefreshRankEffect() {
  // Dropped before the tests, so a player who has fallen out of the first three ends with no
  // light.
  Drop(_RankFx);
  if (!_Player.ValidState || VHZoneUtil::IsMootoZone(VHZoneUtil::CurZoneType())) return;
  const int rank = State::GetRankPlayer(_Player.AvatarInfo.mAvatarName);
  if (IsBetween(rank, 1, 3)) Hang(_RankFx, kFirstRank + rank - 1);
}

void VHPlayerEffects::SetTribeMasterEffect(int rank) {
  Drop(_TribeMasterFx);
  if (rank == 1) Hang(_TribeMasterFx, kTribeMaster);
}

// Higher the farther the camera is, so that it stays clear of the name.
void VHPlayerEffects::UpdateEffectPos(float distSqFromCam) {
  if (!_TribeMasterFx) return;
  engine::Vec3 at = _TribeMasterFx->LocalPosition();
  // At a distance of 20 the square is 400 and the height about 1.18; from a square of about 1323
  // on it stays at 4.
  at.y = std::clamp(distSqFromCam * 0.0030534351f - 0.039694656f, -1.f, 4.f);
  _TribeMasterFx->SetLocalPosition(at);
}

// ---- Buffs

void VHPlayerEffects::CheckBuffEffects() {
  for (const BuffGlow& glow : kBuffGlows) {
    Object& place = _BuffFx[glow.row];
    const bool isOn = _Player.AvatarInfo.mSkillBuffInfo[glow.row][0] != 0;
    if (isOn && !place && !_Player.IsGM()) {
      Hang(place, glow.effect);
      // A light hung while buffs are hidden has to start hidden, because ActivateBuffEffects does
      // nothing until a flag changes.
      if (place) place->SetActive(_BuffFxHideFlag.IsShown());
    } else if (!isOn && place) {
      Drop(place);
      if (glow.ending > 0) _Player.Game().Fx.CreatePCEffect(_Player, glow.ending, 0);
    }
  }
}

void VHPlayerEffects::ActivateBuffEffects(int flag, bool val) {
  if (!_BuffFxHideFlag.Change(flag, val)) return;
  for (Object& buff : _BuffFx)
    if (buff) buff->SetActive(_BuffFxHideFlag.IsShown());
}

// ---- Passing ones

void VHPlayerEffects::PLAY_MOTION_EFFECT(int motionIndex, int effectID) {
  // Stopped before the test for a hidden GM, so that hiding still ends the effect of the last
  // motion.
  _MotionFx.Stop();
  if (_Player.IsGMAndHiddenState()) return;
  ActivateBuffEffects(BAF_MOTION, !HidesBuffs(motionIndex));
  // Filled only for the local player; for others these slots are empty and the motion changes
  // nothing here.
  if (_FastRunFx) _FastRunFx->SetActive(motionIndex == 50);
  for (Object& hand : _LongJumpFx)
    if (hand) hand->SetActive(IsBetween(motionIndex, 52, 55));

  VHWorldFx& fx = _Player.Game().Fx;
  if (motionIndex == kGather) {
    // The effect comes from the skill of the present action and effectID is ignored, so the action
    // must be set before this call.
    const int party = VHEffectUtil::GetPartySkillEffectID(_Player.Action().mSkillIndex);
    if (party > 0) _MotionFx = fx.CreatePartySkillEffect(_Player, party, 1);
  } else if (const int effect = EffectOf(motionIndex, effectID); effect > 0) {
    _MotionFx = fx.CreatePCEffect(_Player, effect, 0);
  }
}

void VHPlayerEffects::PlayInvincibleEffect(float duration) {
  constexpr const char* kEnd = "StopInvincibleEffect";
  // A stop still pending from an earlier call would cut the new effect short: after 5 seconds
  // asked at 0 and again at 3, it would come at 5 instead of 8.
  _Player.CancelCall(kEnd);
  _InvincibleFx.Stop();
  if (_Player.IsGMAndHiddenState()) return;
  _InvincibleFx = _Player.Game().Fx.CreatePCEffect(_Player, kInvincible, 0);
  _Player.CallLater(kEnd, duration, [this] { _InvincibleFx.Stop(); });
}

void VHPlayerEffects::CreateMyEffects() {
  SafeDestroy(_FastRunFx);
  _FastRunFx = VHAssetServer::CreateEffect(kFastRun);
  if (_FastRunFx) {
    AttachChildObj(&_Player.Owner(), _FastRunFx);
    _FastRunFx->SetActive(false);
  }
  const VHPCSkeleton* skeleton = _Player.View.Skeleton();
  for (std::size_t i = 0; i < _LongJumpFx.size(); ++i) {
    SafeDestroy(_LongJumpFx[i]);
    _LongJumpFx[i] = VHAssetServer::CreateEffect(kLongJump);
    if (!_LongJumpFx[i]) continue;
    // Without a skeleton or that hand, the effect hangs on the player itself. It stays inactive
    // until a motion of the long jump shows it.
    engine::GameObject* hand =
        skeleton ? (i == 0 ? skeleton->LeftHand : skeleton->RightHand).Get() : nullptr;
    _LongJumpFx[i]->SetParent(hand ? hand : &_Player.Owner());
    _LongJumpFx[i]->SetActive(false);
  }
}
