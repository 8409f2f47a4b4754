/*
 * Builds a character from an avatar record and plays motions on it. Set replaces the old model,
 * loads the skeleton and then the parts, either at once or in slices from OnUpdate, and starts a
 * motion. HoldPose takes up a pose directly, while ChangePose starts a coroutine that plays
 * passing motions before the final pose. _ModelNumber ties such a coroutine to its model, and
 * _ValidState keeps OnUpdate idle after Off.
 */
#include "client/VHUI/VHUIPC/VHUIPC.h"

#include <algorithm>
#include <cmath>

#include "client/VHSoundManager/VHSoundManager.h"
#include "client/VHUtils/VHExtentions.h"
#include "client/VHUtils/VHMath.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"

using engine::GameObject;

COMPONENT(VHUIPC);

static constexpr float _RotSmoothing = 20;
static constexpr double kLoadTime = 0.001;  // seconds of a frame, after which no further part comes

// Motions. Those with a weapon are counted from its kind.
static constexpr int kIdle = 2, kMasterIdle = 100, kArmedIdle = 2, kDraw = 9, kSheathe = 12;
static constexpr int kSitDown = 42, kSitIdle = 43, kStandUp = 44;
static constexpr int kMasterLevel = 113;

void VHUIPC::OnCreated() {
  _Collider = &Owner().AddComponent<engine::BoxCollider>();
  _MODEL = &GameObject::Create("MODEL", &Owner());
  _Model.Caller = "VHUIPC";
}

// ---- The model

void VHUIPC::Set(const G_AVATAR_INFO& avatarInfo, int itemIDType, int userData, bool asyncLoading,
                 int animType, bool enableRotate) {
  // Comes first because it ends the actions of the old model and clears _IsModelCreated, without
  // which the new parts would not be loaded.
  DestroyModel();
  _ValidState = true;
  _Model.Look = VHAvatarLook(avatarInfo);
  _Model.ItemsAreModels = itemIDType != 0;
  UserData = userData;
  _AsyncLoading = asyncLoading;
  _EnableRotate = enableRotate;
  if (!CreateModel()) return;
  // The box is 1.8 high with its centre at 0.9, so its bottom lies at 0.9 - 1.8 / 2 = 0, at the
  // feet.
  _Collider->Set({0, 0.9f, 0}, {1, 1.8f, 1});
  PlayAnim(animType);
}

bool VHUIPC::CreateModel() {
  if (!_Model.LoadSkeleton(*_MODEL, *_MODEL, *this)) {
    engine::LogError("VHUIPC.CreateModel> Failed to LoadSkeleton()!!");
    return false;
  }
  while (!_AsyncLoading && !_IsModelCreated) _IsModelCreated = _Model.LoadModel();
  // True says only that the skeleton is there; with _AsyncLoading the parts are still to come.
  return true;
}

void VHUIPC::DestroyModel() {
  // A PlayToPose that is waiting finds the number changed and leaves without cleaning up, which is
  // why the state of the action is cleared here.
  ++_ModelNumber;
  IsInAction = false;
  AnimDuration = 0;
  _IsModelCreated = false;
  _Model.Destroy();
}

void VHUIPC::Off() {
  _ValidState = false;
  DestroyModel();
}

void VHUIPC::LoadSome() {
  const engine::Clock& clock = engine::TheClock();
  const double start = clock.RealTime();
  // The time is tested after the step, so each call makes at least one, and loading advances even
  // when a single step takes longer than kLoadTime.
  do {
    _IsModelCreated = _Model.LoadModel();
  } while (!_IsModelCreated && clock.RealTime() - start <= kLoadTime);
}

void VHUIPC::SetEquipItem(int equipSlotID, int itemID) {
  if (!_IsModelCreated) return;
  VHAvatarLook& look = _Model.Look;
  // The look takes the new value before the part is reset, so the two do not disagree.
  const auto reset = [&](int& value, int part) {
    value = itemID;
    _Model.ResetEquipItem(part);
  };
  switch (equipSlotID) {
    case 0:
    case 1:
    case 2:
    case 5:
    case 6:
    case 9:
    case 10:
    case 11:
      reset(look.mEquipInfo[equipSlotID].mIndex, equipSlotID);
      break;
    case 7:
    case 17:
    case 18:
      // For these slots itemID plays no part.
      _Model.ResetEquipItem(equipSlotID);  // from the record
      break;
    case 30:
      reset(look.mHead, VHPCCacheInfo::_13_HEAD);
      break;
    case 31:
      reset(look.mFace, VHPCCacheInfo::_12_FACE);
      break;
    case 32:
      reset(look.mWeapon, VHPCCacheInfo::_05_WEAPON);
      break;
    default:
      return;
  }
  // Armed motions are counted from the weapon's kind, so a change of weapon goes back to the idle
  // pose.
  if (equipSlotID == 5 || equipSlotID == 32) OnWeaponChanged();
}

// ---- Motions

void VHUIPC::PlayAnim(int animType) {
  // Indexed by animType, so the order must match the numbers listed in the header. A number
  // outside the table, such as -1 or 7, plays nothing.
  static constexpr void (VHUIPC::*kAnims[])() = {
      &VHUIPC::PLAY_IDLE_MOTION,     &VHUIPC::PLAY_ARMED_IDLE_MOTION, &VHUIPC::PLAY_SIT_DOWN_MOTION,
      &VHUIPC::PLAY_STAND_UP_MOTION, &VHUIPC::PLAY_SIT_IDLE_MOTION,   &VHUIPC::PLAY_ARMED_MOTION,
      &VHUIPC::PLAY_UNARMED_MOTION};
  if (animType >= 0 && animType < std::ssize(kAnims)) (this->*kAnims[animType])();
}

float VHUIPC::PLAY_MOTION(int motionIndex) {
  const VHAvatarLook& look = _Model.Look;
  const VH_PC_ANIM_DATA& motion =
      VHAvatarModel::MotionOf(look.PureTribe, look.mGender, motionIndex);
  const auto clip = _Model.PrepareMotion(motion);
  // Without a clip neither motion nor sound starts, and the 0 tells PlayToPose not to wait.
  if (!clip) return 0;
  _Model.Anim()->Play(motion.mAnimName);
  if (motion.mSoundID > 0) VHSoundManager::PLAY_SOUND(motion.mSoundID);
  return clip->length;
}

// Only looks for a clip that the animation already has. Unlike PLAY_MOTION it prepares nothing, so
// the result can be 0 for a motion that was not prepared before.
float VHUIPC::GET_PLAY_MOTION_ONLY_DURATION(int motionIndex) const {
  const VHAvatarLook& look = _Model.Look;
  const auto& motion = VHAvatarModel::MotionOf(look.PureTribe, look.mGender, motionIndex);
  const auto clip = _Model.Anim() ? _Model.Anim()->Find(motion.mAnimName) : nullptr;
  return clip ? clip->length : 0;
}

void VHUIPC::HoldPose(AnimType pose) {
  const VHAvatarLook& look = _Model.Look;
  CurAnimIdleType = pose;
  // A weapon of kind 20 gives the armed idle 20 + 2 = 22. The level matters only for the unarmed
  // idle: 112 gives motion 2, and 113 gives motion 100.
  PLAY_MOTION(pose == PLAY_SIT_IDLE         ? kSitIdle
              : pose == PLAY_ARMED_IDLE     ? look.mWeapon + kArmedIdle
              : look.mLevel >= kMasterLevel ? kMasterIdle
                                            : kIdle);
}

void VHUIPC::PLAY_IDLE_MOTION() {
  HoldPose(PLAY_IDEL);
}
void VHUIPC::PLAY_ARMED_IDLE_MOTION() {
  HoldPose(PLAY_ARMED_IDLE);
}
void VHUIPC::PLAY_SIT_IDLE_MOTION() {
  HoldPose(PLAY_SIT_IDLE);
}

void VHUIPC::PLAY_ARMED_MOTION() {
  ChangePose(PLAY_ARMED_IDLE, {_Model.Look.mWeapon + kDraw}, PLAY_ARMED_IDLE);
}
void VHUIPC::PLAY_UNARMED_MOTION() {
  ChangePose(PLAY_IDEL, {_Model.Look.mWeapon + kSheathe}, PLAY_IDEL);
}
void VHUIPC::PLAY_SIT_DOWN_MOTION() {
  ChangePose(PLAY_SIT_IDLE, {kSitDown}, PLAY_SIT_IDLE);
}
void VHUIPC::PLAY_STAND_UP_MOTION() {
  // Rising is followed by drawing the weapon, so this ends in the armed pose.
  ChangePose(PLAY_IDEL, {kStandUp, _Model.Look.mWeapon + kDraw}, PLAY_ARMED_IDLE);
}

// Does nothing in the pose `from`.
void VHUIPC::ChangePose(AnimType from, std::initializer_list<int> motions, AnimType to) {
  if (CurAnimIdleType != from) StartTask(PlayToPose(motions, to));
}

// The motions are taken by value because the coroutine outlives the call, while the
// initializer_list of ChangePose does not.
engine::Task<> VHUIPC::PlayToPose(std::vector<int> motions, AnimType pose) {
  const int model = _ModelNumber;
  const VHAvatarLook& look = _Model.Look;
  IsInAction = true;
  AnimDuration = 0;
  // The lengths are added up before anything plays, so AnimDuration holds the whole time from the
  // start: clips of 1.5 and 0.5 seconds give 2. A missing clip adds nothing.
  for (const int motion : motions) {  // the screen is blocked for the whole of it
    const auto clip = _Model.PrepareMotion(_Model.MotionOf(look.PureTribe, look.mGender, motion));
    if (clip) AnimDuration += clip->length;
  }
  for (const int motion : motions) {
    const float length = PLAY_MOTION(motion);
    if (length > 0) co_await engine::Seconds(length);
    // During the wait the character may have been replaced or switched off; going on would play
    // the old motions on another model.
    if (model != _ModelNumber) co_return;
  }
  AnimDuration = 0;
  HoldPose(pose);
  IsInAction = false;
}

// ---- Each frame

void VHUIPC::OnUpdate() {
  if (!_ValidState) return;
  if (_AsyncLoading && !_IsModelCreated) LoadSome();
  if (_EnableRotate && _RotDirty) Turn();
}

// Only notes the target. OnUpdate does the turning, and only if Set was called with enableRotate.
void VHUIPC::RotateY(float rotY) {
  _TargetRotY = VHMath::NormalizeAngle(rotY);
  _RotDirty = true;
}

void VHUIPC::Turn() {
  // Tested before the step, so the small rest is still turned below and then the work stops.
  if (std::fabs(_TargetRotY - _CurRotY) < 0.001f) _RotDirty = false;
  // The share of the remaining way for this frame: 0.01 seconds give 0.2. From 0.05 seconds on it
  // is 1, and the limit keeps a slow frame from turning past the target.
  const float part = std::clamp(engine::TheClock().DeltaTime() * _RotSmoothing, 0.f, 1.f);
  // Finds the shorter way round. A difference of -340 becomes 20; one of 340 becomes 700, then
  // 340, and the next line makes it -20. Adding 360 is needed because fmod keeps the sign of a
  // negative number.
  float way = std::fmod(_TargetRotY - _CurRotY + 360, 360.f);
  if (way > 180) way -= 360;
  _CurRotY = VHMath::NormalizeAngle(_CurRotY + way * part);
  _MODEL->SetLocalRotation(engine::Quat::AngleAxis(_CurRotY, {0, 1, 0}));
}
