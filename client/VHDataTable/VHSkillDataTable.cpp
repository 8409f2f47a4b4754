/*
 * Loads skill_info into _SkillDataDic, one VH_SKILL_DATA for each skill. File says which column
 * goes to which field, Setup does the loading, and TRY_GET_SKILL_DATA in the header reads the
 * result, so Setup has to come first.
 */
#include "client/VHDataTable/VHSkillDataTable.h"

#include "client/VHDataTable/TableFile.h"

using R = VH_SKILL_DATA;

// The number in each entry is the column in the file, so a column put in the middle means
// renumbering those after it. Columns 0 to 11 fill single numbers, columns 12 to 38 a pair each;
// the size of the field decides which.
const TableFile<R> VHSkillDataTable::File = {
    {"VHSkillDataTable.Setup", "skill_info"},
    {
        {0, Field<&R::mIndex>},
        {1, Field<&R::mNameID>},
        {2, Field<&R::mType>},
        {3, Field<&R::mSubType>},
        {4, Field<&R::mDataNumber2D>},
        {5, Field<&R::mUseTribe>},
        {6, Field<&R::mUseWeapon>},
        {7, Field<&R::mDescribe>},
        {8, Field<&R::mTotalHitNumber>},
        {9, Field<&R::mLearnSkillPoint>},
        {10, Field<&R::mMaxUpgradePoint>},
        {11, Field<&R::mSinCheck>},
        {12, Field<&R::mManaUse>},
        {13, Field<&R::mShieldLife>},
        {14, Field<&R::mManaRecoverSize>},
        {15, Field<&R::mStunAttack>},
        {16, Field<&R::mStunDefense>},
        {17, Field<&R::mFastRunSpeed>},
        {18, Field<&R::mChargingTime>},
        {19, Field<&R::mChargingDamageUp>},
        {20, Field<&R::mCenterRadius>},
        {21, Field<&R::mAttackPower>},
        {22, Field<&R::mElementAttackPower>},
        {23, Field<&R::mAttackSuccess>},
        {24, Field<&R::mRunTime>},
        {25, Field<&R::mAttackPowerUp>},
        {26, Field<&R::mDefensePowerUp>},
        {27, Field<&R::mElementAttackUp>},
        {28, Field<&R::mElementDefenseUp>},
        {29, Field<&R::mAttackSuccessUp>},
        {30, Field<&R::mAttackBlockUp>},
        {31, Field<&R::mRunSpeedUp>},
        {32, Field<&R::mLuckRatio>},
        {33, Field<&R::mCriticalRatio>},
        {34, Field<&R::mReturnProbability>},
        {35, Field<&R::mStunDefenseUp>},
        {36, Field<&R::mDestroyProbability>},
        {37, Field<&R::mRecoverLifeSize>},
        {38, Field<&R::mRecoverManaSize>},
    },
};

RowMap<R> VHSkillDataTable::_SkillDataDic;

void VHSkillDataTable::Setup() {
  LoadTable(File, _SkillDataDic);
}
