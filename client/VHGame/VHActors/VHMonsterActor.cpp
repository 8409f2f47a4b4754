/*
 * Plays one monster from the server's record. Set fills a slot, R_G_ACTION_INFO_OK brings new
 * actions, and Logic moves the monster and ends actions, while UpdateTransform copies the result
 * to the scene. They share the record in MonsterInfo: Logic writes position, speed and heading
 * into it, and the next record overwrites them. Off frees the slot but keeps the model for a
 * while, so a monster with the same index can reuse it.
 */
#include "client/VHGame/VHActors/VHMonsterActor.h"

#include <algorithm>
#include <cmath>

#include "client/VHApp/VHLayer.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHMonsterAnimDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGame/VHActors/VHObjectSort.h"
#include "client/VHGame/VHGame.h"
#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHMath.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Format;
using engine::Vec3;

COMPONENT(VHMonsterActor);

namespace {

// PLAY_MOTION looks up the animation table by these same numbers.
enum Action {
  APPEAR = 1,
  STAND = 2,
  WALK = 3,
  RUN = 4,
  SHOOT = 5,  // or strike, as its kind attacks
  PUSHED = 6,
  DEAD = 7,
  STRIKE = 10
};
// Attack types whose SHOOT sends out a bullet; with the others the attack is only turning and
// motion.
constexpr int kShootingTypes[] = {3, 4};
constexpr float kCatapultHitTime = 0.2f;  // seconds

constexpr const char* kForgetModel = "DestroyCachedObjInner";
constexpr double kModelCacheTime = 600;

constexpr int kInfoBar = 1003, kSummonedName = 13066_str;

}  // namespace

void VHMonsterActor::Initialize(VHGame& ownerGame, int clientIndex) {
  _OwnerGame = &ownerGame;
  ClientIndex = clientIndex;
  _Body.Make(Owner(), VHLayer::MONSTER);
  Owner().SetActive(false);
}

// ---- Coming and going

void VHMonsterActor::Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_MONSTER& info) {
  const VH_MONSTER_DATA* row = nullptr;
  if (!VHMonsterDataTable::TRY_GET_MONSTER_DATA(info.mIndex, row))
    return engine::LogError(
        Format("VHMonsterActor.Set> MonsterData({0}) not found!!", info.mIndex));
  Owner().SetActive(true);
  TakeSlot(objectIndex, uniqueNumber);
  MonsterData = row;
  MonsterInfo = info;
  OBJECT_RADIUS = row->ObjectRadius();
  OBJECT_HEIGHT = row->ObjectHeight();
  OBJECT_CENTER_Y = OBJECT_HEIGHT * 0.5f;
  // UpdateTransform ignores differences up to 1 degree. A front of 90 is stored as 140, so the
  // first comparison sees 50 and turns the model.
  _PrevFront = Action().mFront + 50;  // turned in the next frame
  DropInfoBar();
  LoadModel();

  const bool isDead = Action().mIndex == DEAD;
  // A monster that was dead on arrival must not slide, and Push does nothing at speed 0.
  if (isDead) Action().mSpeed = 0;
  CHANGE_ACTION(Action().mIndex);
  // Must follow CHANGE_ACTION, which starts the motion that is wound to its end here.
  if (isDead) SetAnimToEnd();
}

void VHMonsterActor::LoadModel() {
  // A destruction planned by an earlier Off would otherwise strike the model while it is in use
  // again.
  CancelCall(kForgetModel);
  if (!_MobObject || _MobObjectIndex != MonsterData->mIndex) {
    DestroyModel();
    _MobObject = VHAssetServer::CreateMonsterObj(MonsterData->mDataSortNumber, 0);
    _MobObjectIndex = MonsterData->mIndex;
    if (_MobObject) AttachChildObj(&Owner(), _MobObject);
    _Look.Take(_MobObject.Get());
    _Body.SetSize(MonsterData->mSize);
  } else {
    _Look.Reset();
  }
  _Motion.Take(_MobObject ? _MobObject->GetComponent<engine::ClipPlayer>() : nullptr);
}

void VHMonsterActor::DestroyModel() {
  SafeDestroy(_MobObject);
  _MobObject = nullptr;
  // Makes the next LoadModel build a new model, whatever monster comes.
  _MobObjectIndex = -1;
}

void VHMonsterActor::Off() {
  _Look.HideOutline();
  _MotionFx.Kill();
  DropInfoBar();
  FreeSlot();
  MonsterData = nullptr;
  Owner().SetActive(false);
  // Only one destruction may be pending, and its time counts from the latest Off.
  CancelCall(kForgetModel);
  CallLater(kForgetModel, kModelCacheTime, [this] { DestroyModel(); });
}

// ---- What it does

void VHMonsterActor::R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo) {
  // The whole record goes in first, because CHANGE_ACTION takes the path's start and destination
  // from it.
  Action() = actionInfo;
  CHANGE_ACTION(actionInfo.mIndex);
}

// The four actions that can move the monster also renew _MoveEqa, which Advance passes on in each
// step; a stale one would belong to the previous path.
void VHMonsterActor::CHANGE_ACTION(int actionIndex) {
  Action().mIndex = actionIndex;
  PLAY_MOTION(actionIndex);
  if (actionIndex == WALK || actionIndex == RUN || actionIndex == PUSHED || actionIndex == DEAD)
    _MoveEqa.Reset(GetCoord1(), ToVec3(Action().mCoord_2));
}

void VHMonsterActor::PLAY_MOTION(int actionIndex) {
  const VH_MONSTER_ANIM_DATA* row = nullptr;
  VHMonsterAnimDataTable::TRY_GET_MONSTER_ANIM_DATA(MonsterData->mDataSortNumber, actionIndex, row);
  const bool starts = _Motion.Play(*row, VHAssetServer::LoadMonsterAnimation,
                                   "VHMonsterActor.PLAY_MOTION> Failed to LoadMonsterAnimation");
  // Time 0 means the motion begins anew, so the attack may strike again. If the motion is already
  // under way, a strike already made still counts.
  if (_Motion.Time == 0) _HitState = false;
  // Effect and sound belong to the start of a motion and aren't repeated when Play reports none.
  if (!starts) return;
  _MotionFx.Stop();
  if (row->mEffectID > 0) _MotionFx = _OwnerGame->Fx.CreateMonsterEffect(*this, row->mEffectID, 0);
  if (row->mSoundID > 0) _OwnerGame->Sound.PLAY_MONSTER_SOUND(row->mSoundID, GetCoord1());
}

void VHMonsterActor::Logic(float deltaTime) {
  _Motion.Advance(deltaTime);
  // Without a clip player the monster neither moves nor returns to STAND by itself.
  if (!_Motion.HasPlayer()) return;
  const int action = Action().mIndex;
  // PUSHED ends only when the slide is at rest and the motion has run out. Push stands first in
  // that condition so that it moves the monster in each frame.
  bool ends = false;
  if (action == APPEAR)
    ends = _Motion.HasEnded();
  else if (action == WALK || action == RUN)
    ends = MoveToDest(deltaTime);
  else if (action == PUSHED)
    ends = Push(deltaTime) && _Motion.HasEnded();
  else if (action == DEAD)
    Push(deltaTime);  // and stays there
  else if (action == SHOOT || action == STRIKE) {
    Attack(action == SHOOT);
    ends = _Motion.HasEnded();
  }
  // The client goes back to STAND on its own, without waiting for a record from the server.
  if (ends) CHANGE_ACTION(STAND);
}

void VHMonsterActor::Attack(bool shoots) {
  G_ACTION_INFO& action = Action();
  // Runs in each frame of the attack, even after the strike, so the monster keeps facing a moving
  // target.
  action.mFront = GetFrontAngle(action.mFront, action.mTargetObjectSort,
                                action.mTargetObjectServerIndex, action.mTargetObjectUniqueNumber);
  // A clip of 1.2 seconds strikes at 0.6; a catapult strikes at a fixed time, however long its
  // clip is.
  const float hitTime =
      VHMonsterUtil::IsCatapult(MonsterData->mIndex) ? kCatapultHitTime : _Motion.Length * 0.5f;
  if (_HitState || _Motion.Time < hitTime) return;
  _HitState = true;
  if (shoots && std::ranges::count(kShootingTypes, MonsterData->mAttackType))
    _OwnerGame->Fx.CREATE_BULLET_OBJECT(ClientIndex, VHObjectSort::MONSTER, ObjectIndex,
                                        UniqueNumber, action);
}

float VHMonsterActor::GetFrontAngle(float postFront, int targetObjSort, int targetObjIndex,
                                    int targetObjUniqueNumber) {
  const auto target = _OwnerGame->Objects.FindBody(targetObjSort, targetObjIndex,
                                                   targetObjUniqueNumber, _TargetIndex);
  return target ? VHMath::FrontTo(postFront, GetCoord1(), target->Coord) : postFront;
}

// ---- Where it goes

bool VHMonsterActor::Advance(float dist) {
  bool isDestPos = false;
  Action().mCoord_1 = ToCoord(VHPhysics::GET_NEXT_POS_FOR_MONSTER(
      GetCoord1(), ToVec3(Action().mCoord_2), dist, &_MoveEqa, isDestPos));
  return isDestPos;
}

bool VHMonsterActor::MoveToDest(float deltaTime) {
  bool isDestPos = false;
  VHMath::InSteps(deltaTime, [&](float step) {
    // At speed 5 a step of 0.1 seconds covers 0.5. A speed of 0 ends the steps after the first
    // one.
    isDestPos = Advance(Action().mSpeed * step);
    return !isDestPos && Action().mSpeed > 0;
  });
  return isDestPos;
}

bool VHMonsterActor::Push(float deltaTime) {
  // A reference into the record, so the slowing carries over from frame to frame.
  float& speed = Action().mSpeed;
  if (speed <= 0) return true;
  // For a push, mSkillIndex holds the speed lost per second. From speed 10 with a loss of 20, a
  // step of 0.1 seconds leaves 8 and moves the monster by 0.8.
  const auto deceleration = static_cast<float>(Action().mSkillIndex);
  VHMath::InSteps(deltaTime, [&](float step) {
    speed -= step * deceleration;
    // Arrival stops the slide even when speed is left, and a step that would brake below 0 doesn't
    // move the monster.
    if (speed < 0 || Advance(step * speed)) speed = 0;
    return speed > 0;
  });
  return speed <= 0;
}

void VHMonsterActor::UpdateTransform(float) {
  Owner().SetLocalPosition(GetCoord1());
  const float front = Action().mFront;
  // _PrevFront is the heading last shown, not the last one asked for, so small turns add up until
  // they pass 1 degree.
  if (std::abs(front - _PrevFront) <= 1) return;
  _PrevFront = front;
  Owner().SetLocalRotation(engine::Quat::AngleAxis(front, {0, 1, 0}));
}

// ---- Its name

void VHMonsterActor::ResetInfoBar(const std::string& summonerName) {
  DropInfoBar();
  _InfoBar = VHUICharInfoBar::Take<VHUIMonsterInfoBar>(kInfoBar);
  if (!_InfoBar) return;
  _InfoBar->ResetInfo(*this);
  const std::string name = VHMonsterUtil::GetMonsterName(MonsterData);
  const std::string summoned = VHStringTable::Get(kSummonedName);
  // The text has places for the summoner {0} and the monster {1}. If the table has no text, the
  // bare name is shown.
  _InfoBar->SetName(summoned.empty() ? name : Format(summoned, summonerName, name));
}

void VHMonsterActor::DropInfoBar() {
  VHUICharInfoBar::GiveBack(_InfoBar);
  _InfoBar = nullptr;
}

void VHMonsterActor::UpdateInfoBarPos() {
  if (_InfoBar) _InfoBar->ShowOver(GetCoord1() + Vec3{0, OBJECT_HEIGHT + 0.5f, 0});
}
