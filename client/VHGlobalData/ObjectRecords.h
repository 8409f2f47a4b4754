#pragma once

#include <array>
#include <string>

#include "client/VHGlobalData/ItemRecords.h"

// What an object of the world is doing and where.
struct G_ACTION_INFO {
  int mIndex = 0;                   // action number
  float mFront = 0;                 // facing in degrees about the vertical axis
  std::array<float, 3> mCoord_1{};  // where it starts
  std::array<float, 3> mCoord_2{};  // where it goes, or what it aims at
  float mSpeed = 0;
  int mSkillIndex = 0;
  int mTargetObjectSort = 0;  // 1 player, 2 NPC, 3 monster, 4 dropped item
  int mTargetObjectServerIndex = 0;
  int mTargetObjectUniqueNumber = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mIndex, r.mFront, r.mCoord_1, r.mCoord_2, r.mSpeed, r.mSkillIndex,
                        r.mTargetObjectSort, r.mTargetObjectServerIndex,
                        r.mTargetObjectUniqueNumber);
  }
};
static_assert(wire::Size<G_ACTION_INFO> == 52);

// A player in view.
struct G_OBJECT_FOR_AVATAR {
  int mWorldNumber = 0;
  std::string mAvatarName;
  std::array<int, 3> mKillPlayerPoint{};
  int mGMState = 0;
  int mHideState = 0;
  std::array<int, 2> mTribe{};
  int mGender = 0;
  int mHead = 0;
  int mFace = 0;
  int mWeapon = 0;
  int mLevel = 0;
  int mCostumeViewState = 0;
  std::array<ITEM_FACTOR, 12> mEquipInfo;  // 0 the pet, 5 the weapon
  std::string mPartyName;
  std::string mGuildName;
  int mGuildMarkSort = 0;
  int mGuildMarkColor = 0;
  int mGuildMemberRole = 0;
  std::string mGuildMemberCallName;
  int mGuildFlagState = 0;
  std::array<int, 2> mInvincibilityState{};             // state, time
  std::array<std::array<int, 2>, 22> mSkillBuffInfo{};  // value, time
  std::array<int, 4> mCommunityObjectInfo{};            // [0]: 1, 2 duel arranged, 6 trade open
  std::string mCommunityObjectName;
  std::array<float, 3> mCommunityCoordInfo{};
  G_ACTION_INFO mG_ACTION_INFO;
  std::array<int, 2> mLifeInfo{};  // maximum, present
  std::array<int, 2> mManaInfo{};  // maximum, present

  int RealTribe() const { return mTribe[0]; }
  int PureTribe() const { return mTribe[0]; }

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mWorldNumber, wire::Name<42>(r.mAvatarName), r.mKillPlayerPoint,
                        r.mGMState, r.mHideState, r.mTribe, r.mGender, r.mHead, r.mFace, r.mWeapon,
                        r.mLevel, r.mCostumeViewState, r.mEquipInfo, wire::Name<42>(r.mPartyName),
                        wire::Name<42>(r.mGuildName), r.mGuildMarkSort, r.mGuildMarkColor,
                        r.mGuildMemberRole, wire::Name<42>(r.mGuildMemberCallName),
                        r.mGuildFlagState, r.mInvincibilityState, r.mSkillBuffInfo,
                        r.mCommunityObjectInfo, wire::Name<42>(r.mCommunityObjectName),
                        r.mCommunityCoordInfo, r.mG_ACTION_INFO, r.mLifeInfo, r.mManaInfo);
  }
};
static_assert(wire::Size<G_OBJECT_FOR_AVATAR> == 1'426);

struct G_OBJECT_FOR_NPC {
  int mIndex = 0;  // row of the NPC table
  int mState = 0;
  G_ACTION_INFO mG_ACTION_INFO;

  static constexpr auto Wire(auto& r) { return wire::Fields(r.mIndex, r.mState, r.mG_ACTION_INFO); }
};
static_assert(wire::Size<G_OBJECT_FOR_NPC> == 60);

struct G_OBJECT_FOR_MONSTER {
  int mIndex = 0;  // row of the monster table
  G_ACTION_INFO mG_ACTION_INFO;
  std::array<int, 2> mLifeInfo{};  // maximum, present
  int mBulletNum = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mIndex, r.mG_ACTION_INFO, r.mLifeInfo, r.mBulletNum);
  }
};
static_assert(wire::Size<G_OBJECT_FOR_MONSTER> == 68);

// A dropped item.
struct G_OBJECT_FOR_ITEM {
  ITEM_FACTOR mITEM_FACTOR;
  int mOwnerType = 0;  // who may take it: 0 anyone, 1 the avatar, 2 the party named below
  std::string mOwnerName;
  G_ACTION_INFO mG_ACTION_INFO;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mITEM_FACTOR, r.mOwnerType, wire::Name<42>(r.mOwnerName),
                        r.mG_ACTION_INFO);
  }
};
static_assert(wire::Size<G_OBJECT_FOR_ITEM> == 170);
