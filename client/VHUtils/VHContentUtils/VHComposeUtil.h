#pragma once

#include <cstdint>
#include <span>
#include <utility>

#include "client/VHUtils/VHContentUtils/VHItemRow.h"

// Composing: four items become one. The server decides the outcome; these rules tell which recipe
// the chosen items match, what it costs and what it can give.
class VHComposeUtil {
 public:
  // The chosen items in the order of their choice, each with its slot of the bag.
  using List = std::span<const std::pair<int, ITEM_FACTOR>>;
  static constexpr int kGroup = 4;

  static constexpr int QiqongMaterialResultItem = 99326;
  static constexpr int QiqongMaterialResultItem_JC = 90343;
  static constexpr int SkillMaterialResultItem = 99327;
  static constexpr int SkillCombineCost = 500'000;  // in silver
  static constexpr int Map_Material = 90263, Map_Material_RE = 99352;
  static constexpr int Map_MaterialResultItem = 99543;
  static constexpr int Dan_Material_ResultItem = 99317;
  static constexpr int TargetMeltValue = 4;  // refine steps that earn one percent of chance
  static constexpr int RedDragon = 90185, BlueDragon = 90186, FireDragon = 90358;

  // ---- What each tab takes
  static bool IsEquipCombineItem(VHItemRow item);
  static bool IsEventComposeItem(int itemIndex);
  static bool IsJewelCombineItem(VHItemRow item);
  static bool IsPetCombineItem(VHItemRow item);
  static bool IsPetCombineException(VHItemRow item);
  static bool IsSkillCombineItem(VHItemRow item);
  static bool IsMaterialCombineItem(int itemIndex);
  static bool IsMaterialCombineResultItem(int itemIndex);

  // ---- Materials. The result has index -1 when there is none.
  static ITEM_FACTOR GetMaterialNextItemFactor(int itemIndex);

  // ---- Equipment. Indexes, prices and chances are -1 without a recipe, here and below.
  static std::int64_t GetWeaponScore(List list);
  static int GetWeaponIndex(List list);
  static int GetMyCombineEquipScore(std::int64_t exp, int tier);
  static int GetWeaponComposePrice(List list);
  static std::span<const int> GetWeaponComposeReward(List list);
  static float GetMyEquipSuccessProbability(List list);  // in percent

  // ---- Event items
  static bool IsThisEventComposeData(const struct VH_EVENT_COMPOSE_DATA& row, List list);
  static bool IsEventComposeOk(List list);
  static int GetEventComposeScore(List list);
  static int GetEventComposeScore(VHItemRow item);
  static int GetEventComposeIndex(List list);
  static int GetEventGoldComposePrice(List list);  // 0 without a recipe, like the next one
  static int GetEventSilverComposePrice(List list);
  static std::span<const int> GetEventComposeRewardItem(List list);
  static std::span<const int> GetEventComposeRewardProb(List list);

  // ---- Jewels
  static bool GetMyGemScore(int itemIndex, int& score);
  static bool GetMyGemIndex(int score, int& index);
  static bool GetGemIndex(List list, int& index);

  // ---- Pets
  static int GetPetIndex(List list);
  static int GetMyCombinePetScore(float exp, int tier);
  static std::int64_t GetPetComposeScore(List list);
  static int GetPetComPoseJackPotMin(List list);
  static int GetPetComPoseJackPotMax(List list);
  static std::int64_t GetPetComposePrice(List list);  // of all groups of four
  // Four dragons of a kind give the next one, which keeps half of their experience.
  static bool IsSpecialPetItem(List list, int& SpecialPet);
  static int GetSpecialPetItemExp(List list, int objectPetIndex);
};
