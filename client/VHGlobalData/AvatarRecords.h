#pragma once

#include <array>
#include <string>

#include "client/VHGlobalData/ItemRecords.h"

// One mail. An entry without a sender is no mail.
struct MAILBOX_FACTOR {
  std::string mSender;
  std::string mTitle;     // a title, or a key that stands for one
  int mSendTime = 0;      // server time
  int mLimitTime = 0;     // the mail expires this long after it was sent
  std::string mReceiver;  // empty: for any avatar of the account
  int mItemIndex = 0;     // 0 with a count: an amount and no item
  int mItemDuplication = 0;
  int mItemImprove = 0;
  int mItemMelt = 0;
  int mItemSocketCount = 0;
  std::array<int, 5> mItemSocketInfo{};
  int mItemRandomCount = 0;
  std::array<int, 5> mItemRandomInfo{};
  int mItemExperience = 0;
  int mItemUniqueNumber = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Cp949<21>(r.mSender), wire::Cp949<31>(r.mTitle), r.mSendTime,
                        r.mLimitTime, wire::Name<42>(r.mReceiver), r.mItemIndex, r.mItemDuplication,
                        r.mItemImprove, r.mItemMelt, r.mItemSocketCount, r.mItemSocketInfo,
                        r.mItemRandomCount, r.mItemRandomInfo, r.mItemExperience,
                        r.mItemUniqueNumber);
  }
};
static_assert(wire::Size<MAILBOX_FACTOR> == 174);

// The account with its mailbox and attendance boards.
struct G_MEMBER_INFO {
  std::string mID;
  int mBlockType = 0;
  int mBlockInfo = 0;
  int mSetAvatarState = 0;
  int mGoldMoney = 0;
  std::array<MAILBOX_FACTOR, 50> mMailboxInfo;
  int mAttendanceDate = 0;
  int mAttendanceCount = 0;
  int mLogoutTime = 0;
  int mEventAttendanceDate = 0;
  int mEventAttendanceCount = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Cp949<101>(r.mID), r.mBlockType, r.mBlockInfo, r.mSetAvatarState,
                        r.mGoldMoney, r.mMailboxInfo, r.mAttendanceDate, r.mAttendanceCount,
                        r.mLogoutTime, r.mEventAttendanceDate, r.mEventAttendanceCount);
  }
};
static_assert(wire::Size<G_MEMBER_INFO> == 8'837);

// One character with all it owns. A slot without a name is empty.
struct G_AVATAR_INFO {
  int mWorldNumber = 0;  // home world
  int mSetAvatarState = 0;
  int mDeleteTime = 0;  // server time of a pending deletion
  std::string mID;
  std::string mAvatarName;
  int mLoginTime = 0;
  int mGoldMoney = 0;
  std::array<float, 7> mLogoutInfo{};
  std::array<int, 3> mKillPlayerPoint{};
  int mGMState = 0;
  int mHideState = 0;
  std::array<int, 2> mTribe{};
  int mGender = 0;
  int mHead = 0;
  int mFace = 0;
  int mWeapon = 0;  // weapon type
  int mLevel = 0;
  float mExperience = 0;
  int mVitality = 0;
  int mKi = 0;
  int mStrength = 0;
  int mWisdom = 0;
  int mLifePotion = 0;
  int mManaPotion = 0;
  int mStrengthPotion = 0;
  int mWisdomPotion = 0;
  int mElementAttackPotion = 0;
  int mElementDefensePotion = 0;
  int mSkillPoint = 0;
  std::array<std::array<int, 2>, 100> mSkillInfo{};  // skill number, grade
  int mCostumeViewState = 0;
  std::array<ITEM_FACTOR, 12> mEquipInfo;  // 0 the pet, 5 the weapon
  int mInventorySilverMoney = 0;
  std::array<ITEM_FACTOR, 100> mInventoryInfo;
  int mTradeSilverMoney = 0;
  std::array<ITEM_FACTOR, 5> mTradeInfo;
  std::array<ITEM_FACTOR, 200> mStoreInfo;
  // Kind (0 empty, 1 skill, 2 item), skill or item index, automatic use, its time.
  std::array<std::array<int, 4>, 14> mItemHotkeyInfo{};
  int mAutoRecoveryLifeRatio = 0;
  int mAutoRecoveryManaRatio = 0;
  std::array<int, 15> mSkillHotkeyInfo{};
  std::array<int, 5> mQuestInfo{};            // quest number, its state, …
  std::array<int, 4> mCommunityOptionInfo{};  // accept whispers, duels, trades, friend requests
  // 0-5 a single and a multi target skill for each weapon type, 6 mode, 7 range, 8-11 item grades.
  std::array<int, 12> mAutoHuntInfo{};
  std::array<std::string, 30> mFriendInfo;
  std::string mPartyName;
  int mGuildCreateTime = 0;
  int mGuildPermitTime = 0;
  std::string mGuildNameForPermit;  // the guild applied to
  int mGuildEnterTime = 0;
  int mGuildLeaveTime = 0;
  std::string mGuildName;
  int mGuildMarkSort = 0;
  int mGuildMarkColor = 0;
  int mGuildMemberRole = 0;
  std::string mGuildMemberCallName;
  int mGuildFlagState = 0;
  int mTribeVoteDayInfo = 0;
  int mEXPDoubleTime = 0;
  int mPetDoubleTime = 0;
  int mZone101TypeTime = 0;
  int mZone126TypeTime = 0;
  int mJackpotNum = 0;
  int mEXP010Time = 0;
  std::array<std::array<int, 2>, 50> mQigongInfo{};
  int mPVPDamageRatio = 0;
  int mJackpotNum_2 = 0;
  int mStatPoint = 0;
  int mSungEXPDoubleTime = 0;
  int mZone851TypeTime = 0;
  int mZone171TypeTime = 0;
  std::array<BATTLEPASS_INFO, 1> mBattlePassInfo_1;
  std::array<int, 4> mGoldEventInfo{};
  std::array<int, 3> mZ451_KillPlayerPoint{};
  std::array<WEAPON_COLLECTION, 200> mWeaponCollection;

  int RealTribe() const { return mTribe[0]; }
  int PureTribe() const { return mTribe[0]; }

  static constexpr auto Wire(auto& r) {
    return wire::Fields(
        r.mWorldNumber, r.mSetAvatarState, r.mDeleteTime, wire::Cp949<101>(r.mID),
        wire::Name<42>(r.mAvatarName), r.mLoginTime, r.mGoldMoney, r.mLogoutInfo,
        r.mKillPlayerPoint, r.mGMState, r.mHideState, r.mTribe, r.mGender, r.mHead, r.mFace,
        r.mWeapon, r.mLevel, r.mExperience, r.mVitality, r.mKi, r.mStrength, r.mWisdom,
        r.mLifePotion, r.mManaPotion, r.mStrengthPotion, r.mWisdomPotion, r.mElementAttackPotion,
        r.mElementDefensePotion, r.mSkillPoint, r.mSkillInfo, r.mCostumeViewState, r.mEquipInfo,
        r.mInventorySilverMoney, r.mInventoryInfo, r.mTradeSilverMoney, r.mTradeInfo, r.mStoreInfo,
        r.mItemHotkeyInfo, r.mAutoRecoveryLifeRatio, r.mAutoRecoveryManaRatio, r.mSkillHotkeyInfo,
        r.mQuestInfo, r.mCommunityOptionInfo, r.mAutoHuntInfo, wire::Name<42>(r.mFriendInfo),
        wire::Name<42>(r.mPartyName), r.mGuildCreateTime, r.mGuildPermitTime,
        wire::Name<42>(r.mGuildNameForPermit), r.mGuildEnterTime, r.mGuildLeaveTime,
        wire::Name<42>(r.mGuildName), r.mGuildMarkSort, r.mGuildMarkColor, r.mGuildMemberRole,
        wire::Name<42>(r.mGuildMemberCallName), r.mGuildFlagState, r.mTribeVoteDayInfo,
        r.mEXPDoubleTime, r.mPetDoubleTime, r.mZone101TypeTime, r.mZone126TypeTime, r.mJackpotNum,
        r.mEXP010Time, r.mQigongInfo, r.mPVPDamageRatio, r.mJackpotNum_2, r.mStatPoint,
        r.mSungEXPDoubleTime, r.mZone851TypeTime, r.mZone171TypeTime, r.mBattlePassInfo_1,
        r.mGoldEventInfo, r.mZ451_KillPlayerPoint, r.mWeaponCollection);
  }
};
static_assert(wire::Size<G_AVATAR_INFO> == 31'855);
