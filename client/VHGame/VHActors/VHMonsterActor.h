#pragma once

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHActors/parts/ClipMotion.h"
#include "client/VHGame/VHActors/parts/ModelLook.h"
#include "client/VHGame/VHActors/parts/SolidBody.h"
#include "client/VHGame/VHEffect/VHEffectRef.h"
#include "client/VHGame/VHInfoBar/VHUIMonsterInfoBar.h"
#include "client/VHGame/VHPhysics/VHCurves.h"
#include "client/VHGame/VHPhysics/VHObstacles.h"
#include "client/VHGlobalData/ObjectRecords.h"

// A monster of the zone. Its record is the server's last word on it, and the actor goes on from
// there: mCoord_1 is where it stands now. A model stays in the slot for ten minutes after its
// monster left, for the next of that kind.
class VHMonsterActor : public VHSlotActor, public IVHTargetableActor, public IVHMonsterBody {
 public:
  void Initialize(VHGame& ownerGame, int clientIndex);
  // The scene has placed the actor where the record says. Without a row of the table the slot
  // stays free.
  void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_MONSTER& info);
  void SetMonsterInfo(const G_OBJECT_FOR_MONSTER& info) { MonsterInfo = info; }
  void Off();
  void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo);
  void CHANGE_ACTION(int actionIndex);
  void ConditionalChangeMesh() {}  // wounds don't show: each monster has one model

  void Logic(float deltaTime);
  void UpdateTransform(float deltaTime);

  int Tribe() const { return MonsterData ? MonsterData->mTribe : 0; }
  bool IsDead() const { return MonsterInfo.mLifeInfo[1] <= 0; }
  bool IsObstacle() const override {
    return ValidState && !IsDead() && MonsterData && MonsterData->mCollision;
  }
  engine::Vec3 GetCoord1() const { return ToVec3(MonsterInfo.mG_ACTION_INFO.mCoord_1); }
  // Toward an object of the world; postFront if it isn't there.
  float GetFrontAngle(float postFront, int targetObjSort, int targetObjIndex,
                      int targetObjUniqueNumber);

  void ShowModel(int flag, bool val) { _Look.Show(flag, val); }  // true clears the reason to hide
  bool IsModelShown() const { return _Look.IsShown(); }
  void UpdateShadowCastingMode(int flag, bool val) { _Look.CastShadows(flag, val); }
  void SetAnimToEnd() { _Motion.SetToEnd(); }
  void SelectedAsTarget(int) override { _Look.ShowOutline(TargetOutline::RED); }
  void ReleasedFromTarget() override { _Look.HideOutline(); }

  // Monsters have no name bar until somebody asks for one.
  void ResetInfoBar(const std::string& summonerName);
  void UpdateInfoBarPos();

  const VH_MONSTER_DATA* MonsterData = nullptr;  // null while the slot is free
  G_OBJECT_FOR_MONSTER MonsterInfo;
  float OBJECT_RADIUS = 0, OBJECT_HEIGHT = 0, OBJECT_CENTER_Y = 0;

 private:
  void LoadModel();
  void DestroyModel();
  void DropInfoBar();
  void PLAY_MOTION(int actionIndex);
  void Attack(bool shoots);
  bool MoveToDest(float deltaTime);  // true on arrival
  bool Push(float deltaTime);        // true when it is at rest
  bool Advance(float dist);          // the same for one step
  G_ACTION_INFO& Action() { return MonsterInfo.mG_ACTION_INFO; }

  VHGame* _OwnerGame = nullptr;
  SolidBody _Body;
  engine::Ref<engine::GameObject> _MobObject;
  int _MobObjectIndex = -1;  // the monster that the model was made for
  ModelLook _Look;
  ClipMotion _Motion;
  VHEffectRef _MotionFx;
  engine::Ref<VHUIMonsterInfoBar> _InfoBar;
  VHPlaneEqa _MoveEqa;
  float _PrevFront = 0;    // as it is shown
  bool _HitState = false;  // the present attack has struck
  int _TargetIndex = -1;   // the slot where its target stood last
};
