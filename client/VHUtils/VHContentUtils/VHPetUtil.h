#pragma once

#include "client/VHUtils/VHContentUtils/VHItemAbility.h"

struct ITEM_FACTOR;

// The pet, an item that grows with experience.
struct VHPetUtil {
  static constexpr int PetAbsorbPrice = 1'000'000;  // in silver, for each pet absorbed

  static float GetPetGrowth(int itemIndex, int petExperience);  // in percent
  // The same to be shown: 100 only when the pet is full grown.
  static float GetPetExpPer(int itemIndex, int tPetExperience);
  // What another one gains by absorbing it.
  static int GetAbsorbedExp(int itemIndex, int petExperience);
  static int GetMysticModelNo(float growth);  // 1 to 5, a model for each quarter of its growth
  static bool IsChangeMysticModel(int petIndex, int nowExp, int nextExp);

  // What it adds to its owner's attack, defence, life or mana; 0 for other abilities.
  static float GetPetAbility(VHEnum::E_ITEM_ABITITY abiltyType, const ITEM_FACTOR& itemFactor);
};
