/*
 * Works out how far a pet has grown from its experience and the maximum in its table row. The
 * percentage feeds both the displayed value and the choice of model, while the absorbed experience
 * and the abilities are computed from the raw experience. An item without a row has growth 0 and
 * gives nothing.
 */
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"

#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHGlobalData/ItemRecords.h"

float VHPetUtil::GetPetGrowth(int itemIndex, int petExperience) {
  const VH_PET_DATA* pet = nullptr;
  if (petExperience <= 0 || !VHPetDataTable::TRY_GET_PET_DATA(itemIndex, pet) ||
      pet->mMaxExp <= 0) {
    return 0;
  }
  if (petExperience >= pet->mMaxExp) return 100;
  return static_cast<float>(petExperience) / static_cast<float>(pet->mMaxExp) * 100;
}

float VHPetUtil::GetPetExpPer(int itemIndex, int tPetExperience) {
  const float growth = GetPetGrowth(itemIndex, tPetExperience);
  // Keeps 99.996 from being rounded to 100 on screen while experience is still lacking.
  return growth >= 99.99f && growth < 100 ? 99.99f : growth;
}

int VHPetUtil::GetAbsorbedExp(int itemIndex, int petExperience) {
  const VH_PET_DATA* pet = nullptr;
  // With a maximum of 100,000, a pet with 300 gives 500 and one with 4,000 gives 2,000. Both ways
  // meet at 1,000, which gives 500.
  if (!VHPetDataTable::TRY_GET_PET_DATA(itemIndex, pet)) return 0;
  // Half of what it has learnt, and of a young one half a hundredth of what it could.
  return petExperience < pet->mMaxExp / 100 ? pet->mMaxExp / 200 : petExperience / 2;
}

int VHPetUtil::GetMysticModelNo(float growth) {
  // Growth 0 gives 1, 25 gives 2 and 99 gives 4; model 5 is left for the full-grown pet.
  return growth >= 0 && growth < 100 ? static_cast<int>(growth / 25) + 1 : 5;
}

bool VHPetUtil::IsChangeMysticModel(int petIndex, int nowExp, int nextExp) {
  return GetMysticModelNo(GetPetGrowth(petIndex, nowExp)) !=
         GetMysticModelNo(GetPetGrowth(petIndex, nextExp));
}

float VHPetUtil::GetPetAbility(VHEnum::E_ITEM_ABITITY abiltyType, const ITEM_FACTOR& itemFactor) {
  using Ability = VHEnum::E_ITEM_ABITITY;
  // The row number is also the index into mUseStat, so the order here must match that array.
  static constexpr struct {
    Ability kind;
    int (VH_PET_DATA::*added)[3];
  } kAbilities[] = {{Ability::E5_ATTACK_POWER, &VH_PET_DATA::mAddAtk},
                    {Ability::E6_DEFENCE, &VH_PET_DATA::mAddDef},
                    {Ability::E13_HEALTH, &VH_PET_DATA::mAddHp},
                    {Ability::E14_MANA, &VH_PET_DATA::mAddMp}};
  const VH_PET_DATA* pet = nullptr;
  if (!VHPetDataTable::TRY_GET_PET_DATA(itemFactor.mIndex, pet) || pet->mMaxExp < 1) return 0;
  for (int i = 0; i < 4; ++i) {
    if (kAbilities[i].kind != abiltyType) continue;
    if (pet->mUseStat[i] == 0) return 0;
    const auto& [unused, grown, full] = pet->*kAbilities[i].added;
    const int experience = itemFactor.mExperience + (itemFactor.mExperience < 1 ? 10 : 0);
    // The last value is added only at full growth. With a maximum of 1,000 and values of 50 and
    // 20, experience 500 gives 25 and 1,000 gives 70.
    if (experience >= pet->mMaxExp) return static_cast<float>(grown) + static_cast<float>(full);
    return static_cast<float>(experience) / static_cast<float>(pet->mMaxExp) *
           static_cast<float>(grown);
  }
  return 0;
}
