/*
 * Matches chosen items against the recipe tables and reads price, chance and rewards from the row
 * found. Equipment, event items, jewels and pets turn the list into a score, which picks a row
 * together with a tier or the materials where the recipe asks for them. Materials skip the score
 * and go by a fixed table of item ids. Nothing is kept between calls: each getter searches again
 * from the list it is given, so pass the same list to get values of one recipe.
 */
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"

#include <algorithm>

#include "client/VHDataTable/VHEventComposeDataTable.h"
#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHDataTable/VHWeaponComposeDataTable.h"
#include "client/VHUtils/VHContentUtils/VHEnhanceUtil.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHQigongUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

using List = VHComposeUtil::List;
using VHEnum::E_ITEM_SORT;

namespace {

constexpr int kExpPerPoint = 10'000;  // of a pet

// What four items of one kind of material give, with its twins.
constexpr struct {
  // Both ends belong to the range, and a single item is its own first and last.
  int first, last;
  int result;
} kMaterials[] = {
    {VHEnhanceUtil::EnhanceMaterial_Bon, VHEnhanceUtil::EnhanceMaterial_Bon,
     VHEnhanceUtil::EnhanceMaterial_Bo},
    {VHEnhanceUtil::R_EnhanceMaterial_Bon, VHEnhanceUtil::R_EnhanceMaterial_Bon,
     VHEnhanceUtil::R_EnhanceMaterial_Bo},
    {VHQigongUtil::QiqongMaterial_Bon, VHQigongUtil::QiqongMaterial_Myung,
     VHComposeUtil::QiqongMaterialResultItem},
    {VHQigongUtil::RE_QiqongMaterial_Bon, VHQigongUtil::RE_QiqongMaterial_Myung,
     VHComposeUtil::QiqongMaterialResultItem},
    {VHQigongUtil::QiqongMaterial_JC, VHQigongUtil::QiqongMaterial_JC,
     VHComposeUtil::QiqongMaterialResultItem_JC},
    {VHQigongUtil::RE_QiqongMaterial_JC, VHQigongUtil::RE_QiqongMaterial_JC,
     VHComposeUtil::QiqongMaterialResultItem_JC},
    {VHComposeUtil::Map_Material, VHComposeUtil::Map_Material,
     VHComposeUtil::Map_MaterialResultItem},
    {VHComposeUtil::Map_Material_RE, VHComposeUtil::Map_Material_RE,
     VHComposeUtil::Map_MaterialResultItem},
    {132, 137, VHComposeUtil::Dan_Material_ResultItem},  // the stat potions
    {99344, 99349, VHComposeUtil::Dan_Material_ResultItem},
};

int MaterialResult(int item) {
  const auto* kind =
      FirstRow(kMaterials, [&](const auto& m) { return IsBetween(item, m.first, m.last); });
  return kind ? kind->result : -1;
}

// Each grade is worth twice the one below: 1, 2, 4 and 8 for grades 1 to 4, and 0 for others.
int GradeScore(int grade) {
  return IsBetween(grade, 1, 4) ? 1 << (grade - 1) : 0;
}

// The grade that all items share, or -1.
int SharedGrade(List list) {
  // Reads the first item unchecked, so callers must rule out an empty list before.
  const int grade = VHItemRow(list[0].second).Grade();
  const bool shared = std::ranges::all_of(list, [&](const auto& entry) {
    const VHItemRow row = entry.second;
    // The row is checked besides the grade, so that items without a row never pass as sharing one.
    return row && row.Grade() == grade;
  });
  return shared ? grade : -1;
}

std::int64_t PetScore(List list) {
  std::int64_t score = 0;
  // Each pet is rounded down by itself before adding: two with 15,000 experience give 1 + 1 = 2,
  // not 3.
  for (const auto& [slot, item] : list) score += item.mExperience / kExpPerPoint;
  return score;
}
int PetTier(int grade) {
  return grade == 3 ? 0 : 1;
}

// A list without a recipe has index -1 and goes through the same lookup. The row starts as null,
// which is how callers notice a miss, as in the two lookups below.
const VH_WEAPON_COMPOSE_DATA* WeaponRow(List list) {
  const VH_WEAPON_COMPOSE_DATA* row = nullptr;
  VHWeaponComposeDataTable::TRY_GET_WEAPON_DATA(VHComposeUtil::GetWeaponIndex(list), row);
  return row;
}
const VH_PET_COMPOSE_DATA* PetRow(int index) {
  const VH_PET_COMPOSE_DATA* row = nullptr;
  VHPetComposeTable::TRY_GET_PET_DATA(index, row);
  return row;
}
const VH_EVENT_COMPOSE_DATA* EventRow(List list) {
  const VH_EVENT_COMPOSE_DATA* row = nullptr;
  VHEventComposeDataTable::TRY_GET_EVENT_COMPOSE_DATA(VHComposeUtil::GetEventComposeIndex(list),
                                                      row);
  return row;
}

// Each item must be among the materials, but not each material must be present, and an empty list
// passes. Index 0 is refused first, so a zero among the materials can't match an empty place.
bool Covers(const VH_EVENT_COMPOSE_DATA& row, List list) {
  return std::ranges::all_of(list, [&](const auto& entry) {
    const int item = entry.second.mIndex;
    return item != 0 && std::ranges::count(row.mMaterialID, item) > 0;
  });
}

int EventPrice(List list, int currency) {
  const auto* row = EventRow(list);
  // The price is a pair of currency and amount, with 0 for gold and 1 for silver. So at most one
  // of the two price getters gives an amount for a list.
  return row && row->mPrice[0] == currency ? row->mPrice[1] : 0;
}

}  // namespace

bool VHComposeUtil::IsEquipCombineItem(VHItemRow item) {
  // Grade 4 is refused, in line with GetWeaponIndex, which has recipes for grades 1 to 3 only. The
  // sort check depends on the order of the enum.
  return item && item.Grade() != 4 && !VHItemUtil::IsBindItem(item) &&
         IsBetween(item->mSort, E_ITEM_SORT::NECKLACE, E_ITEM_SORT::MAKYO_MANDOLIN);
}
bool VHComposeUtil::IsEventComposeItem(int itemIndex) {
  return VHEventComposeDataTable::IsMaterialItem(itemIndex);
}
bool VHComposeUtil::IsJewelCombineItem(VHItemRow item) {
  return item.Sort() == E_ITEM_SORT::JEWEL;
}
bool VHComposeUtil::IsPetCombineItem(VHItemRow item) {
  return item.Sort() == E_ITEM_SORT::MYSTIC && !IsPetCombineException(item);
}
// The three dragons follow their own rule in IsSpecialPetItem.
bool VHComposeUtil::IsPetCombineException(VHItemRow item) {
  return item && IsOneOf(item->mIndex, RedDragon, BlueDragon, FireDragon, 99695);
}
bool VHComposeUtil::IsSkillCombineItem(VHItemRow item) {
  if (item.Sort() != E_ITEM_SORT::SKILL_BOOK) return false;
  const int i = item->mIndex;
  return IsBetween(i, 40, 57) || IsBetween(i, 546, 551) || IsBetween(i, 600, 605) ||
         IsBetween(i, 654, 659);
}
bool VHComposeUtil::IsMaterialCombineItem(int itemIndex) {
  return MaterialResult(itemIndex) > 0 ||
         IsOneOf(itemIndex, QiqongMaterialResultItem, QiqongMaterialResultItem_JC);
}
bool VHComposeUtil::IsMaterialCombineResultItem(int itemIndex) {
  return IsOneOf(itemIndex, QiqongMaterialResultItem, QiqongMaterialResultItem_JC,
                 Map_MaterialResultItem, Dan_Material_ResultItem);
}

ITEM_FACTOR VHComposeUtil::GetMaterialNextItemFactor(int itemIndex) {
  ITEM_FACTOR item;
  // The amount is 1 even when there is no result, so check the index.
  item.mIndex = MaterialResult(itemIndex);
  item.mDuplication = 1;
  return item;
}

std::int64_t VHComposeUtil::GetWeaponScore(List list) {
  std::int64_t score = 0;
  for (const auto& [slot, item] : list) {
    // Only items of grade 3 bring in their improvement. Lists of grade 1 or 2 score 0 and are told
    // apart by tier.
    if (VHItemRow(item).Grade() == 3) score += item.mImprove;
  }
  return score;
}

int VHComposeUtil::GetWeaponIndex(List list) {
  // Must come before SharedGrade, which reads the first item.
  if (list.size() < kGroup) return -1;
  const int grade = SharedGrade(list);
  // Tiers count from 0, so grade 3 is tier 2. Mixed grades arrive as -1 and fall out here too.
  return IsBetween(grade, 1, 3) ? GetMyCombineEquipScore(GetWeaponScore(list), grade - 1) : -1;
}

int VHComposeUtil::GetMyCombineEquipScore(std::int64_t exp, int tier) {
  const auto* row =
      FirstRow(VHWeaponComposeDataTable::WeaponComposeDic, [&](const VH_WEAPON_COMPOSE_DATA& row) {
        return InRange(exp, row.wEnhancePoint) && row.wTier == tier;
      });
  return row ? row->mIndex : -1;
}

int VHComposeUtil::GetWeaponComposePrice(List list) {
  const auto* row = WeaponRow(list);
  return row ? row->mPrice : -1;
}

// The span refers to the table's row and is no copy, so it must not outlive that row. It is empty
// without a recipe.
std::span<const int> VHComposeUtil::GetWeaponComposeReward(List list) {
  if (const auto* row = WeaponRow(list)) return row->wReward;
  return {};
}

float VHComposeUtil::GetMyEquipSuccessProbability(List list) {
  const auto* row = WeaponRow(list);
  if (!row) return -1;
  // The third element is the base chance, with 10,000 to the percent: 250,000 gives 25.
  float percent = static_cast<float>(row->wEnhancePoint[2]) / 10'000;
  for (const auto& [slot, item] : list) {
    if (item.mMelt >= TargetMeltValue) {
      // Whole steps count for each item by itself: 11 refine steps add 2 percent, while two items
      // with 3 each add nothing.
      percent += static_cast<float>(item.mMelt / TargetMeltValue);
    }
  }
  return std::min(percent, 100.f);
}

bool VHComposeUtil::IsThisEventComposeData(const VH_EVENT_COMPOSE_DATA& row, List list) {
  return list.size() >= kGroup && Covers(row, list);
}

// Doesn't ask for four items, so it also accepts a choice that is still incomplete.
bool VHComposeUtil::IsEventComposeOk(List list) {
  return FirstRow(VHEventComposeDataTable::EventComposeDataTable,
                  [&](const VH_EVENT_COMPOSE_DATA& row) { return Covers(row, list); });
}

int VHComposeUtil::GetEventComposeScore(List list) {
  int score = 0;
  for (const auto& [slot, item] : list) score += GetEventComposeScore(item);
  return score;
}
int VHComposeUtil::GetEventComposeScore(VHItemRow item) {
  return GradeScore(item.Grade());
}

int VHComposeUtil::GetEventComposeIndex(List list) {
  const int score = GetEventComposeScore(list);
  const auto* row = FirstRow(
      VHEventComposeDataTable::EventComposeDataTable, [&](const VH_EVENT_COMPOSE_DATA& row) {
        // The score must lie in the row's range and the row must cover the list: four items of
        // grade 2 score 8. Lists below four find nothing, because IsThisEventComposeData refuses
        // them.
        return InRange(score, row.mTierCondition) && IsThisEventComposeData(row, list);
      });
  return row ? row->mIndex : -1;
}

int VHComposeUtil::GetEventGoldComposePrice(List list) {
  return EventPrice(list, 0);
}
int VHComposeUtil::GetEventSilverComposePrice(List list) {
  return EventPrice(list, 1);
}

std::span<const int> VHComposeUtil::GetEventComposeRewardItem(List list) {
  if (const auto* row = EventRow(list)) return row->mRewardItem;
  return {};
}
std::span<const int> VHComposeUtil::GetEventComposeRewardProb(List list) {
  if (const auto* row = EventRow(list)) return row->mRewardProb;
  return {};
}

bool VHComposeUtil::GetMyGemScore(int itemIndex, int& score) {
  const VHItemRow item = itemIndex;
  score = IsJewelCombineItem(item) ? GradeScore(item.Grade()) : 0;
  return score > 0;
}

bool VHComposeUtil::GetMyGemIndex(int score, int& index) {
  const auto* row =
      FirstRow(VHGemComposeDataTable::GemComposeDic,
               [&](const VH_GEM_COMPOSE_DATA& row) { return InRange(score, row.wTierCondition); });
  index = row ? row->mIndex : -1;
  return row;
}

// A short list or an item that isn't a scoring jewel leaves index 0, but a sum without a row
// leaves -1, so go by the result. Jewels of grades 1, 1, 2 and 3 sum up to 8; any after the fourth
// are ignored.
bool VHComposeUtil::GetGemIndex(List list, int& index) {
  index = 0;
  if (list.size() < kGroup) return false;
  int sum = 0;
  for (const auto& [slot, item] : list.first(kGroup)) {
    int score = 0;
    if (!GetMyGemScore(item.mIndex, score)) return false;
    sum += score;
  }
  return GetMyGemIndex(sum, index);
}

int VHComposeUtil::GetPetIndex(List list) {
  if (list.size() < kGroup) return -1;
  const int grade = SharedGrade(list);
  if (grade < 0) return -1;
  // The grade must be shared by the whole list, but only the first four pets bring experience.
  return GetMyCombinePetScore(static_cast<float>(PetScore(list.first(kGroup))), PetTier(grade));
}

int VHComposeUtil::GetMyCombinePetScore(float exp, int tier) {
  const auto* row = FirstRow(VHPetComposeTable::PetComposeDic, [&](const VH_PET_COMPOSE_DATA& row) {
    return InRange(exp, row.cExpCondition) && row.mTier == tier;
  });
  return row ? row->mIndex : -1;
}

std::int64_t VHComposeUtil::GetPetComposeScore(List list) {
  // Unlike GetPetIndex, this also scores fewer than four pets and adds up the whole list.
  return !list.empty() && VHItemRow(list[0].second) ? PetScore(list) : 0;
}

int VHComposeUtil::GetPetComPoseJackPotMin(List list) {
  const auto* row = PetRow(GetPetIndex(list));
  return row ? row->cJackpot[1] : -1;
}
int VHComposeUtil::GetPetComPoseJackPotMax(List list) {
  const auto* row = PetRow(GetPetIndex(list));
  return row ? row->cJackpot[2] : -1;
}

std::int64_t VHComposeUtil::GetPetComposePrice(List list) {
  if (list.size() < kGroup) return 0;
  const VHItemRow first = list[0].second;
  if (!first) return 0;
  std::int64_t price = 0;
  // Goes on in full groups, so nine pets are priced as two groups and the ninth is left out. The
  // tier of the very first pet holds for all groups, and a group without a row adds nothing.
  for (; list.size() >= kGroup; list = list.subspan(kGroup)) {
    const float score = static_cast<float>(PetScore(list.first(kGroup)));
    const auto* row = PetRow(GetMyCombinePetScore(score, PetTier(first.Grade())));
    if (row) price += row->mPrice;
  }
  return price;
}

bool VHComposeUtil::IsSpecialPetItem(List list, int& SpecialPet) {
  SpecialPet = 0;
  if (list.size() < kGroup) return false;
  const int pet = list[0].second.mIndex;
  const bool same =
      std::ranges::all_of(list, [&](const auto& entry) { return entry.second.mIndex == pet; });
  if (same && VHItemRow(pet)) {
    // Red leads to blue and blue to fire. Four fire dragons, like other pets, give 0 and so false.
    SpecialPet = pet == RedDragon ? BlueDragon : pet == BlueDragon ? FireDragon : 0;
  }
  return SpecialPet > 0;
}

int VHComposeUtil::GetSpecialPetItemExp(List list, int objectPetIndex) {
  const VH_PET_DATA* pet = nullptr;
  if (list.size() < kGroup || !VHPetDataTable::TRY_GET_PET_DATA(objectPetIndex, pet)) return 0;
  std::int64_t sum = 0;
  for (const auto& [slot, item] : list) {
    // The sum is capped after each pet: with a maximum of 1,000, three pets of 900 lead to 450,
    // 900 and then 1,000.
    if (VHItemRow(item)) sum = std::min<std::int64_t>(sum + item.mExperience / 2, pet->mMaxExp);
  }
  return static_cast<int>(sum);
}
