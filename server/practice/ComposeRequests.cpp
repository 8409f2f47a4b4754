// Four items become one, and pets eat each other.
#include <algorithm>
#include <numeric>
#include <span>

#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDataTable/VHPetDataTable.h"
#include "client/VHUtils/VHContentUtils/VHComposeUtil.h"
#include "client/VHUtils/VHContentUtils/VHPetUtil.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

using Rules = VHComposeUtil;
using Chosen = Rules::List;

namespace {

// After FAILED the materials and the price are gone and the second reward was given, while REFUSED
// and BAG_FULL leave everything as it was.
enum RESULT { MADE = 0, REFUSED = 1, BAG_FULL = 2, FAILED = 3 };

struct Outcome {
  int item = 0;  // 0: there is no such recipe
  int silver = 0, gold = 0;
  RESULT result = MADE;
  std::array<int, 2> jackpot{};  // its least and most; 0: there is none
};

int Draw(std::span<const int> items, std::span<const int> weights, Dice& dice) {
  const int sum = std::accumulate(weights.begin(), weights.end(), 0);
  // With weights 50, 30 and 20 a roll of 60 leaves 10 after the first and falls below zero at the
  // second, so that one is drawn. A weight of 0 is never drawn, and a sum of 0 gives 0, which
  // Compose refuses.
  int left = sum > 0 ? dice.Roll(1, sum) : 0;
  for (std::size_t i = 0; left > 0 && i < items.size(); ++i)
    if ((left -= weights[i]) <= 0) return items[i];
  return 0;
}

Outcome OfPets(Chosen four, Dice& dice) {
  const VH_PET_COMPOSE_DATA* row;
  if (!VHPetComposeTable::TRY_GET_PET_DATA(Rules::GetPetIndex(four), row)) return {};
  return {.item = Draw(row->cReward, row->cProbablity, dice),
          .silver = row->mPrice,
          .jackpot = {row->cJackpot[1], row->cJackpot[2]}};
}

Outcome OfEquipment(Chosen four, Dice& dice) {
  const auto rewards = Rules::GetWeaponComposeReward(four);
  // Two are needed: the first is for success, the second for failure.
  if (rewards.size() < 2) return {};
  constexpr float kParts = 10'000;
  // A chance of 35 becomes 3500 out of 10,000; a chance of 0 never succeeds.
  const bool done = dice.Between(0, kParts) < Rules::GetMyEquipSuccessProbability(four) * 100;
  return {rewards[done ? 0 : 1], Rules::GetWeaponComposePrice(four), 0, done ? MADE : FAILED};
}

Outcome OfBooks(Chosen, Dice&) {
  return {Rules::SkillMaterialResultItem, Rules::SkillCombineCost};
}

Outcome OfJewels(Chosen four, Dice&) {
  int index;
  const VH_GEM_COMPOSE_DATA* row;
  // The order matters: index is unset until GetGemIndex succeeds, and row until the table knows
  // the index.
  const bool known = Rules::GetGemIndex(four, index) &&
                     VHGemComposeDataTable::TRY_GET_GEM_COMPOSE_DATA(index, row);
  return known ? Outcome{row->mReward, row->mPrice} : Outcome{};
}

Outcome OfEventItems(Chosen four, Dice& dice) {
  return {
      Draw(Rules::GetEventComposeRewardItem(four), Rules::GetEventComposeRewardProb(four), dice),
      Rules::GetEventSilverComposePrice(four), Rules::GetEventGoldComposePrice(four)};
}

// The used materials are reported first, then the new item, then the result.
template <auto outcome_of, ID reply, int work>
void Compose(Game& g, Message& m) {
  const auto slots = m.Get<std::array<int, 4>>();
  const auto& bag = g.Avatar().mInventoryInfo;
  std::vector<std::pair<int, ITEM_FACTOR>> four;
  for (const int slot : slots) {
    // The same slot may come more than once if its stack covers it: slots 3, 3, 5, 6 need two
    // items in slot 3.
    const bool there = Has(bag, slot) && std::ranges::count(slots, slot) <= bag[slot].mDuplication;
    if (!there) return g.Send(reply, int{REFUSED});
    four.emplace_back(slot, bag[slot]);
  }
  // The result is settled before anything is taken, so each refusal below leaves bag and money
  // untouched. Item 0 stands for an unknown recipe as well as an empty draw.
  const Outcome made = outcome_of(four, g.realm.dice);
  if (made.item == 0 || made.silver > g.Avatar().mInventorySilverMoney ||
      made.gold > g.Avatar().mGoldMoney)
    return g.Send(reply, int{REFUSED});
  // A free slot is asked for while the materials are still there, even if taking them would empty
  // one.
  if (FreeSlot(bag, -1) < 0) return g.Send(reply, int{BAG_FULL});
  for (const int slot : slots) g.TakeFromBag(slot, 1);
  g.AddSilver(-made.silver);
  if (made.gold) g.AddGold(-made.gold);
  g.AddItem({.mIndex = made.item, .mDuplication = 1}, work);
  if (made.jackpot[0]) g.TryJackpot(made.jackpot[0], made.jackpot[1]);
  g.Send(reply, int{made.result});
}

}  // namespace

bool ComposeMaterial(Game& g, int bag_slot) {
  const auto& bag = g.Avatar().mInventoryInfo;
  if (!Has(bag, bag_slot) || bag[bag_slot].mDuplication < Rules::kGroup) return false;
  const ITEM_FACTOR better = Rules::GetMaterialNextItemFactor(bag[bag_slot].mIndex);
  if (better.mIndex <= 0 || FreeSlot(bag, -1) < 0) return false;
  g.TakeFromBag(bag_slot, Rules::kGroup);
  return g.AddItem(better);
}

bool FeedPet(Game& g, int bag_slot) {
  constexpr int kPetSlot = 0;
  auto& a = g.Avatar();
  // A copy: the pet in the equipment changes only through SetEquip at the end.
  ITEM_FACTOR pet = a.mEquipInfo[kPetSlot];
  const VH_PET_DATA* data;
  if (!VHPetDataTable::TRY_GET_PET_DATA(pet.mIndex, data) ||
      a.mInventorySilverMoney < VHPetUtil::PetAbsorbPrice)
    return false;
  g.AddSilver(-VHPetUtil::PetAbsorbPrice);
  const ITEM_FACTOR eaten = g.TakeFromBag(bag_slot, 1);
  // Capped: a pet at 950 of 1000 that gains 100 ends at 1000, and the rest is lost.
  pet.mExperience = std::min(
      pet.mExperience + VHPetUtil::GetAbsorbedExp(eaten.mIndex, eaten.mExperience), data->mMaxExp);
  g.SetEquip(kPetSlot, pet);
  return true;
}

// Each row makes its own Compose from how to find the outcome, which reply to send and the work
// number given to AddItem.
static constexpr PracticeRequest kRequests[] = {
    {T::T_PET_COMPOSE, Compose<OfPets, ID::R_PET_COMPOSE_OK, 11>},
    {T::T_WEAPON_COMPOSE, Compose<OfEquipment, ID::R_WEAPON_COMPOSE_OK, 12>},
    {T::T_BOOK_COMPOSE, Compose<OfBooks, ID::R_BOOK_COMPOSE_OK, 13>},
    {T::T_GEM_COMPOSE, Compose<OfJewels, ID::R_GEM_COMPOSE_OK, 14>},
    {T::T_EVENT_COMPOSE, Compose<OfEventItems, ID::R_EVENT_COMPOSE_OK, 15>},
};
const std::span<const PracticeRequest> ComposeRequests = kRequests;
