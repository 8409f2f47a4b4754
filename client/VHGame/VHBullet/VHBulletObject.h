#pragma once

#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHPhysics/VHCurves.h"
#include "client/VHGlobalData/ObjectRecords.h"

// Something that flies from whoever shot it to its target. Whoever it belongs to may be gone by
// then. The server decides what a hit does; this client only tells it of the hits that the local
// player makes or takes.
class VHBulletObject : public VHSlotActor {
 public:
  void Initialize(VHGame& ownerGame);
  // The slot stays free if the shooter can't shoot.
  void Set(int masterClientIndex, int masterSort, int masterObjectIndex, int masterUniqueNumber,
           const G_ACTION_INFO& actionInfo);
  void Logic(float deltaTime);  // clears ValidState when it is over
  void Off();
  // Whether it is in the air and that player's.
  bool IsPlayerBullet(int objectIndex, int uniqueNumber) const;

  int MasterSort = 0, MasterObjectIndex = 0, MasterUniqueNumber = 0;

 private:
  enum class EState { NONE = 0, PLAYER_BULLET = 1, MONSTER_BULLET = 2, EXPLODED = 3 };
  enum class EMoveType { Straight, Parabola };
  struct Shooter;

  bool IsMine() const;  // shot by the local player
  bool IsAtMe() const;
  void Start(const Shooter& shooter);
  void Throw();
  void Fly(float deltaTime);
  void FlyArc(float deltaTime);
  bool FindAim(engine::Vec3& aim, float& radius) const;  // false: the target is gone
  void FaceAlong(engine::Vec3 way);
  void MoveTo(engine::Vec3 pos);
  void ReportHit();
  void Explode();

  VHGame* _OwnerGame = nullptr;
  EState _BulletState = EState::NONE;
  EMoveType _MoveType = EMoveType::Straight;
  int _TargetClientIndex = -1;
  int _ExplosionFxID = 0;
  bool _ExplodesOnGround = false;  // its effect stays behind when the target moves on
  G_ACTION_INFO _ActionInfo;       // mCoord_1: where it is, mCoord_2: the place that it is aimed at
  engine::Ref<engine::GameObject> _FxObj;  // from its pool
  float _TimeForMotion = 0;                // in this state

  // Of a parabola.
  engine::Vec3 _PBFirePos, _PBMoveDir;
  float _PBAccDist = 0, _PBMoveTime = 0;
  VHQuadEqa _PBEqa;
};
