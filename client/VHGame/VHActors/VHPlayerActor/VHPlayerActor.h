#pragma once

#include "client/VHGame/VHActors/IVHPetOwner.h"
#include "client/VHGame/VHActors/IVHTargetableActor.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHHitFrames.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerActions.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerMoves.h"
#include "client/VHGame/VHActors/VHPlayerActor/VHPlayerView.h"
#include "client/VHGame/VHActors/VHSlotActor.h"
#include "client/VHGame/VHActors/parts/SolidBody.h"
#include "client/VHGame/VHPhysics/VHObstacles.h"
#include "client/VHGlobalData/ObjectRecords.h"

class VHMyPlayerActor;

// One player of the zone: the server's record of it and the slot that it stands in. Its units do the
// rest: Moves, Actions and HitFrames simulate, View shows.
class VHPlayerActor : public VHSlotActor,
                      public IVHPetOwner,
                      public IVHTargetableActor,
                      public IVHPlayerBody {
 public:
  static constexpr float OBJECT_RADIUS = 0.3f, OBJECT_HEIGHT = 1.8f;

  void OnDestroyed() override { View.Destroy(); }

  void Initialize(VHGame& ownerGame, int clientIndex);
  // The scene has placed the actor where the record says.
  virtual void Set(int objectIndex, int uniqueNumber, const G_OBJECT_FOR_AVATAR& avatarInfo);
  void TakeRecord(const G_OBJECT_FOR_AVATAR& avatarInfo);  // and no more
  virtual void Off();
  // What the server lets the player do, or makes it do.
  virtual void R_G_ACTION_INFO_OK(const G_ACTION_INFO& actionInfo);
  void Begin(const G_ACTION_INFO& action);  // the action, its motion and what comes with it
  void CHANGE_ACTION(int actionIndex);      // the same with the present places, speed and target
  void ResetEquipInfo(int equipInfoIndex, const ITEM_FACTOR& itemFactor);
  virtual void SetBattleState(bool) {}

  virtual void Logic(float deltaTime) { Actions.Logic(deltaTime); }
  void UpdateTransform(float deltaTime);
  virtual void ON_ACTION_CHANGE() { Actions.ON_ACTION_CHANGE(); }

  bool IsMyPlayer() const { return ClientIndex == 0; }
  virtual VHMyPlayerActor* AsMyPlayer() { return nullptr; }
  VHGame& Game() const { return *_OwnerGame; }
  bool IsGM() const override { return AvatarInfo.mGMState != 0; }
  bool IsHiddenState() const { return AvatarInfo.mHideState == 1; }
  bool IsGMAndHiddenState() const { return IsGM() && IsHiddenState(); }
  bool IsDead() const override { return AvatarInfo.mLifeInfo[1] <= 0; }
  bool IsInDuel() const { return AvatarInfo.mCommunityObjectInfo[0] == 3; }
  bool IsDuelPartner(const VHPlayerActor& other) const {
    const auto& info = AvatarInfo.mCommunityObjectInfo;
    return other.Is(info[2], info[3]);
  }
  bool HasMana(int mana) const {
    return AvatarInfo.mManaInfo[0] >= mana && AvatarInfo.mManaInfo[1] >= mana;
  }

  G_ACTION_INFO& Action() { return AvatarInfo.mG_ACTION_INFO; }
  const G_ACTION_INFO& Action() const { return AvatarInfo.mG_ACTION_INFO; }
  engine::Vec3 GetCoord1() const { return ToVec3(Action().mCoord_1); }  // where it is
  engine::Vec3 GetCoord2() const { return ToVec3(Action().mCoord_2); }  // where it goes
  void SetCoord1(engine::Vec3 p) { Action().mCoord_1 = ToCoord(p); }

  G_OBJECT_FOR_AVATAR AvatarInfo;
  int CountryCode = -1;
  VHPlayerMoves Moves{*this};
  VHPlayerActions Actions{*this};
  VHHitFrames HitFrames{*this};
  VHPlayerView View{*this};

  // IVHPlayerBody
  int GetWorldNumber() const override { return AvatarInfo.mWorldNumber; }
  int GetRealTribe() const override { return AvatarInfo.RealTribe(); }

  // IVHPetOwner
  bool IsValid() const override { return ValidState; }
  int GetActionIndex() const override { return AvatarInfo.mG_ACTION_INFO.mIndex; }
  float GetCurSpeed() const override { return AvatarInfo.mG_ACTION_INFO.mSpeed; }
  float GetObjectRadius() const override { return OBJECT_RADIUS; }
  float GetObjectHeight() const override { return OBJECT_HEIGHT; }
  engine::GameObject& GetTransform() const override { return Owner(); }
  bool IsInIdleAction() const override { return Actions.IsInIdleAction(); }

  // IVHTargetableActor
  void SelectedAsTarget(int param) override { View.SelectedAsTarget(param); }
  void ReleasedFromTarget() override { View.ReleasedFromTarget(); }

 protected:
  VHGame* _OwnerGame = nullptr;

 private:
  void OnWeaponChanged();

  SolidBody _Body;
  float _PrevFront = 0;  // as it is shown
  engine::Vec3 _Lag;     // from the record's place to the one that is shown
};
