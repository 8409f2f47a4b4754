/*
 * Flies one bullet at a time through a slot that is used again and again. Set finds the shooter
 * and Start puts the bullet in front of it with an effect from the pool; after that each call of
 * Logic moves it, straight at a target that may itself move, or along an arc to a fixed place.
 * Explode trades the flying effect for a hit effect, and the slot stays taken for three more
 * seconds before Logic clears ValidState. The bullet's own copy of the action holds its place,
 * facing and speed, which every step reads and writes.
 */
#include "client/VHGame/VHBullet/VHBulletObject.h"

#include <algorithm>
#include <cmath>

#include "client/VHAsset/VHAssetServer.h"
#include "client/VHCommon/VHObjectPool/VHObjectPool.h"
#include "client/VHDefine/VHAssetID/VHBulletID.h"
#include "client/VHDefine/VHAssetID/VHEffectID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHMath.h"

using engine::Vec3;

COMPONENT(VHBulletObject);

namespace {

constexpr float MIN_TARGET_RADIUS = 0.3f, kBulletRadius = 0.15f;
constexpr float kSpeed = 30;
constexpr float kLongestPlayerFlight = 1, kLongestMonsterFlight = 3, kTimeExploded = 3;
// The square of 20, as it is compared with a squared length.
constexpr float kFarFromMeSq = 400;
constexpr int kHighShot = 95;  // an action that shoots from above the head
constexpr float kMuzzle = 0.25f;

}  // namespace

// Where and with what it starts.
struct VHBulletObject::Shooter {
  EState state;
  Vec3 coord;
  // Offsets from coord, along the front and upwards. A negative forward starts behind it, as the
  // catapult's -3.9 does.
  float forward, up;
  float speed;
  int bulletID;
};

// Has to come before Set and Logic, which use the game without a check.
void VHBulletObject::Initialize(VHGame& ownerGame) {
  _OwnerGame = &ownerGame;
  Owner().SetActive(false);
}

// ---- The shot

void VHBulletObject::Set(int masterClientIndex, int masterSort, int masterObjectIndex,
                         int masterUniqueNumber, const G_ACTION_INFO& actionInfo) {
  // Comes first because it also clears the master fields that are filled next, and gives back an
  // effect that is still held.
  Off();
  MasterSort = masterSort;
  MasterObjectIndex = masterObjectIndex;
  MasterUniqueNumber = masterUniqueNumber;
  _ActionInfo = actionInfo;
  const VHWorldObjects& objects = _OwnerGame->Objects;
  if (masterSort == VHObjectSort::PLAYER) {
    const VHPlayerActor* player = objects.Players.Get(masterClientIndex);
    if (!player) return;
    const int number = VHBulletID::GetPCBulletNumber(actionInfo.mIndex);
    _ExplosionFxID = VHEffectID::BULLET_HIT;
    _ExplodesOnGround = false;
    // The start is taken from where the player stands now; Start writes it over the place that
    // came with the action.
    Start({EState::PLAYER_BULLET, player->GetCoord1(), VHPlayerActor::OBJECT_RADIUS + kMuzzle,
           VHPlayerActor::OBJECT_HEIGHT * (actionInfo.mIndex == kHighShot ? 1.3f : 0.7f), kSpeed,
           VHBulletID::GetPCBulletID(player->AvatarInfo.PureTribe(), number)});
  } else if (masterSort == VHObjectSort::MONSTER) {
    const VHMonsterActor* monster = objects.Monsters.Get(masterClientIndex);
    if (!monster) return;
    int bulletID = 0, parentType = 0;
    VHBulletID::GetMonsterBulletID(monster->MonsterData->mDataSortNumber, bulletID, _ExplosionFxID,
                                   parentType);
    _ExplodesOnGround = parentType == 1;
    const bool isCatapult = VHMonsterUtil::IsCatapult(monster->MonsterData->mIndex);
    // The table holds the speed of other monsters in tenths: 45 there flies at 4.5. A catapult has
    // the fixed speed, on which Throw relies.
    if (isCatapult)
      Start({EState::MONSTER_BULLET, monster->GetCoord1(), -3.9f, 2, kSpeed, bulletID});
    else
      Start({EState::MONSTER_BULLET, monster->GetCoord1(), monster->OBJECT_RADIUS + kMuzzle,
             monster->OBJECT_HEIGHT * 0.7f,
             static_cast<float>(monster->MonsterData->mBulletInfo[1]) * 0.1f, bulletID});
    // Only after Start, which sets the straight flight and writes the place that Throw takes as
    // the beginning of the arc.
    if (isCatapult) Throw();
  }
}

void VHBulletObject::Start(const Shooter& shooter) {
  Owner().SetActive(true);
  ValidState = true;
  _BulletState = shooter.state;
  _MoveType = EMoveType::Straight;
  _TimeForMotion = 0;
  _ActionInfo.mSpeed = shooter.speed;
  // Remembered so that later lookups have a slot to go by; the server's index and unique number
  // are passed along with it to tell whether the same target is still there.
  _TargetClientIndex = _OwnerGame->Objects.FindClientIndex(_ActionInfo.mTargetObjectSort,
                                                           _ActionInfo.mTargetObjectServerIndex,
                                                           _ActionInfo.mTargetObjectUniqueNumber);
  MoveTo(shooter.coord + VHMath::DirOfFront(_ActionInfo.mFront) * shooter.forward +
         Vec3{0, shooter.up, 0});
  Owner().SetLocalRotation(engine::Quat::AngleAxis(_ActionInfo.mFront, {0, 1, 0}));
  _FxObj = VHAssetServer::CreateBulletFromPool(shooter.bulletID);
  // Without an effect the bullet still flies and hits, unseen.
  if (_FxObj) AttachChildObj(&Owner(), _FxObj);
}

// Into an arc over the ground. One that falls where it starts lands at once.
void VHBulletObject::Throw() {
  _MoveType = EMoveType::Parabola;
  _PBFirePos = ToVec3(_ActionInfo.mCoord_1);
  const Vec3 way = ToVec3(_ActionInfo.mCoord_2) - _PBFirePos;
  const float length = way.Length();
  _PBMoveDir = way.Normalized();
  // Agrees with the speed that Start was given: a way of 60 takes 2 seconds at 30.
  _PBMoveTime = length / kSpeed;
  _PBEqa = {-0.03f, 0, length};
  _PBAccDist = 0;
}

// Can be called on a slot that is already free, as Set does before each shot.
void VHBulletObject::Off() {
  FreeSlot();
  MasterSort = MasterObjectIndex = MasterUniqueNumber = 0;
  _BulletState = EState::NONE;
  _TargetClientIndex = -1;
  if (_FxObj) VHObjectPool::DespawnObject(_FxObj);
  _FxObj = nullptr;
  Owner().SetActive(false);
}

bool VHBulletObject::IsPlayerBullet(int objectIndex, int uniqueNumber) const {
  // An exploded bullet keeps ValidState for a while, so the state has to be asked as well.
  return ValidState && _BulletState == EState::PLAYER_BULLET &&
         MasterSort == VHObjectSort::PLAYER && MasterObjectIndex == objectIndex &&
         MasterUniqueNumber == uniqueNumber;
}

bool VHBulletObject::IsMine() const {
  return MasterSort == VHObjectSort::PLAYER &&
         _OwnerGame->MyPlayer->Is(MasterObjectIndex, MasterUniqueNumber);
}

bool VHBulletObject::IsAtMe() const {
  return _ActionInfo.mTargetObjectSort == VHObjectSort::PLAYER &&
         _OwnerGame->MyPlayer->Is(_ActionInfo.mTargetObjectServerIndex,
                                  _ActionInfo.mTargetObjectUniqueNumber);
}

// ---- The flight

void VHBulletObject::Logic(float deltaTime) {
  _TimeForMotion += deltaTime;
  // From the explosion on, the time only counts down to the release of the slot.
  if (_BulletState == EState::EXPLODED)
    ValidState = _TimeForMotion < kTimeExploded;
  else if (_MoveType == EMoveType::Parabola)
    FlyArc(deltaTime);
  else
    Fly(deltaTime);
}

// Without a target it aims at the fixed place of the action. With one it aims at 70% of the height
// of the body where it is now, so the bullet follows it. An item can't be aimed at and counts as
// gone.
bool VHBulletObject::FindAim(Vec3& aim, float& radius) const {
  radius = MIN_TARGET_RADIUS;
  aim = ToVec3(_ActionInfo.mCoord_2);
  const int sort = _ActionInfo.mTargetObjectSort;
  if (sort == VHObjectSort::NONE) return true;
  if (sort == VHObjectSort::ITEM) return false;
  const auto target =
      _OwnerGame->Objects.BodyIn(sort, _TargetClientIndex, _ActionInfo.mTargetObjectServerIndex,
                                 _ActionInfo.mTargetObjectUniqueNumber);
  if (!target) return false;
  aim = target->Coord + Vec3{0, target->Height * 0.7f, 0};
  radius = std::max(target->Radius, MIN_TARGET_RADIUS);
  return true;
}

void VHBulletObject::Fly(float deltaTime) {
  const bool isPlayers = _BulletState == EState::PLAYER_BULLET;
  Vec3 aim;
  float radius;
  if (!FindAim(aim, radius)) {
    _TargetClientIndex = -1;  // another one may stand there now
    return Explode();
  }
  // A bullet that runs out of time explodes where it is and reports no hit.
  if (_TimeForMotion > (isPlayers ? kLongestPlayerFlight : kLongestMonsterFlight)) return Explode();

  const Vec3 pos = ToVec3(_ActionInfo.mCoord_1), way = aim - pos;
  FaceAlong(way);
  // The coming step counts towards the reach, so that a fast bullet can't jump over its target:
  // with speed 30, a frame of 0.1 and radius 0.3 it hits from less than 3.3 away.
  const float step = _ActionInfo.mSpeed * deltaTime, reach = radius + step;
  if (way.SqrLength() < reach * reach) {
    // Must come before Explode, since the report carries the state as a number, 1 or 2, and
    // Explode changes it to 3.
    if (isPlayers ? IsMine() : IsAtMe()) ReportHit();
    return Explode();
  }
  const Vec3 next = pos + way.Normalized() * step;
  if (isPlayers) {
    // The local player's shot ends without a hit once its aim is more than 20 away from the
    // player.
    if (IsMine() && (_OwnerGame->MyPlayer->GetCoord1() - aim).SqrLength() > kFarFromMeSq)
      return Explode();
    // Only players' bullets are tested against the surroundings; those of monsters skip this.
    if (!VHPhysics::CHECK_MOVE_POSSIBLE_FOR_BULLET(pos, next, kBulletRadius)) return Explode();
  }
  MoveTo(next);
}

void VHBulletObject::FlyArc(float deltaTime) {
  // The arc ends by time and not by touching anything, and it reports no hit. The last move puts
  // the explosion exactly on the aimed place, whatever the frame rate.
  if (_TimeForMotion > _PBMoveTime) {
    MoveTo(ToVec3(_ActionInfo.mCoord_2));
    return Explode();
  }
  _PBAccDist += _ActionInfo.mSpeed * deltaTime;
  // Worked out anew from the firing place each time, so the height of one step doesn't add to the
  // next.
  const Vec3 next = _PBFirePos + _PBMoveDir * _PBAccDist + Vec3{0, _PBEqa.GetY(_PBAccDist), 0};
  // Needs the place before the move, so it has to precede MoveTo.
  FaceAlong(next - ToVec3(_ActionInfo.mCoord_1));
  MoveTo(next);
}

void VHBulletObject::FaceAlong(Vec3 way) {
  _ActionInfo.mFront = VHMath::FrontTo(_ActionInfo.mFront, {}, way);
  const float level = std::hypot(way.x, way.z);
  // Positive is downwards, in degrees: a way that falls 1 for each 1 forward gives 45. Straight up
  // or down works too, as atan2 accepts a level of zero.
  const float down = std::atan2(-way.y, level) / engine::kDegToRad;
  Owner().SetLocalRotation(engine::Quat::Euler({down, _ActionInfo.mFront, 0}));
}

void VHBulletObject::MoveTo(Vec3 pos) {
  // The action's place and the object in the scene change together; the next step starts from the
  // former.
  _ActionInfo.mCoord_1 = ToCoord(pos);
  Owner().SetLocalPosition(pos);
}

// Lost if it can't be sent now: the server goes on without it.
void VHBulletObject::ReportHit() {
  const bool isPlayers = _BulletState == EState::PLAYER_BULLET;
  const auto [x, y, z] = _OwnerGame->MyPlayer->AvatarInfo.mG_ACTION_INFO.mCoord_1;
  // Names the other side of the hit: the target of a player's bullet, but the shooter of a
  // monster's. The coordinates are the local player's own in both cases.
  VH_NETWORK_OBJECT::Instance().T_HIT(
      static_cast<int>(_BulletState), x, y, z,
      isPlayers ? _ActionInfo.mTargetObjectSort : MasterSort,
      isPlayers ? _ActionInfo.mTargetObjectServerIndex : MasterObjectIndex,
      isPlayers ? _ActionInfo.mTargetObjectUniqueNumber : MasterUniqueNumber, _ActionInfo.mIndex,
      _ActionInfo.mSkillIndex);
}

void VHBulletObject::Explode() {
  if (_FxObj) VHObjectPool::DespawnObject(_FxObj);
  _FxObj = nullptr;
  const Vec3 pos = ToVec3(_ActionInfo.mCoord_1);
  if (_ExplosionFxID > 0 && _ExplodesOnGround)
    _OwnerGame->Fx.CreateBulletHitEffect(_ExplosionFxID, pos, 0);
  else if (_ExplosionFxID > 0)
    _OwnerGame->Fx.CreateBulletHitEffect(_ExplosionFxID, _ActionInfo.mTargetObjectSort,
                                         _TargetClientIndex, pos, 0);
  _BulletState = EState::EXPLODED;
  // Starts the count of the three seconds in Logic.
  _TimeForMotion = 0;
}
