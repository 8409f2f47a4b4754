/*
 * Declares the row that describes a skill and the table that holds such rows. Setup fills the
 * private map, and TRY_GET_SKILL_DATA is the way to read it.
 */
#pragma once

#include "client/VHDataTable/RowMap.h"

// Pairs hold the value when the skill is learned and the one at its highest upgrade.
struct VH_SKILL_DATA {
  int mIndex = 0;
  int mNameID = 0;  // string id
  int mType = 0;
  int mSubType = 0;
  int mDataNumber2D = 0;  // icon id
  int mUseTribe = 0;
  int mUseWeapon = 0;
  int mDescribe = 0;  // string id
  int mTotalHitNumber = 0;
  int mLearnSkillPoint = 0;  // skill level when it is learned
  int mMaxUpgradePoint = 0;
  int mSinCheck = 0;
  // From here on each field is a pair, with the value at learning in [0] and the one at the
  // highest upgrade in [1].
  int mManaUse[2] = {};
  int mShieldLife[2] = {};
  int mManaRecoverSize[2] = {};
  int mStunAttack[2] = {};
  int mStunDefense[2] = {};
  int mFastRunSpeed[2] = {};
  int mChargingTime[2] = {};
  int mChargingDamageUp[2] = {};
  int mCenterRadius[2] = {};
  int mAttackPower[2] = {};
  int mElementAttackPower[2] = {};
  int mAttackSuccess[2] = {};
  int mRunTime[2] = {};
  int mAttackPowerUp[2] = {};
  int mDefensePowerUp[2] = {};
  int mElementAttackUp[2] = {};
  int mElementDefenseUp[2] = {};
  int mAttackSuccessUp[2] = {};
  int mAttackBlockUp[2] = {};
  int mRunSpeedUp[2] = {};
  int mLuckRatio[2] = {};
  int mCriticalRatio[2] = {};
  int mReturnProbability[2] = {};
  int mStunDefenseUp[2] = {};
  int mDestroyProbability[2] = {};
  int mRecoverLifeSize[2] = {};
  int mRecoverManaSize[2] = {};
};

class VHSkillDataTable {
 public:
  static const TableFile<VH_SKILL_DATA> File;

  static void Setup();
  // Gives back a pointer to a const row, so callers can read the shared data but not change it.
  // Check the result before using data.
  static bool TRY_GET_SKILL_DATA(int index, const VH_SKILL_DATA*& data) {
    return _SkillDataDic.TryGet(index, data);
  }

 private:
  static RowMap<VH_SKILL_DATA> _SkillDataDic;
};
