/*
 * Describes each way of composing as a record of functions, text numbers and flags, so that the
 * tabs and VHComposeChoice can share one flow. The helpers above the records turn a list of chosen
 * items into a price, an outcome text, a score or chances. They are called while the choice is
 * still incomplete, so they have to cope with an empty or short list: no price, an empty text and
 * an empty chance list stand for nothing to show. VHIsComposable uses the same Takes functions to
 * decide which bag items a tab lists.
 */
#include "client/VHUI/VHUIGame/VHUICompose/VHComposeKind.h"

#include <algorithm>
#include <numeric>

#include "client/VHDataTable/VHGemComposeDataTable.h"
#include "client/VHDataTable/VHPetComposeTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHLocalization/VHStringTable.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "client/VHUtils/VHContentUtils/VHShopUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using Kind = VHComposeKind;
using List = VHComposeKind::List;
using ChanceList = std::vector<VHComposeChance>;
using Cost = std::optional<VHComposePrice>;
using Rules = VHComposeUtil;

namespace {

// Items without a table row are passed over. first is read only once an item with a row has been
// met, so an empty list counts as one grade.
bool IsOneGrade(List list) {
  const auto* first = FirstRow(list, [](const auto& entry) { return VHItemRow(entry.second); });
  return std::ranges::all_of(list, [&](const auto& entry) {
    const VHItemRow row = entry.second;
    return !row || row.Grade() == VHItemRow(first->second).Grade();
  });
}

// ---- Texts

template <int text, auto score>
std::string ScoreText(List list) {
  // The score is formatted on its own and put into the text as a finished string. As template
  // arguments, the text and the score function leave a plain function that fits the Score pointer.
  return list.empty() ? "" : Format(VHStringTable::Get(text), Format("{0:N0}", score(list)));
}

std::string GroupsText(List list) {
  // Whole groups only, by integer division: three items give 0 and four give 1.
  return list.empty() ? "" : Format(VHStringTable::Get(95707_str), list.size() / Rules::kGroup);
}

// The result is the same book whatever was chosen, so the list is ignored.
std::string BookOutcome(List) {
  const VHItemRow row = Rules::SkillMaterialResultItem;
  return row ? Format(VHStringTable::Get(96561_str), VHItemUtil::GetItemName(row)) : "";
}

// ---- Pets

Cost PetPrice(List list) {
  const int price = static_cast<int>(Rules::GetPetComposePrice(list));  // of one group
  // A price of 0 means that there is none, and the cost is then hidden instead of shown as 0.
  return price ? Cost(VHComposePrice{price}) : std::nullopt;
}

ChanceList PetChances(List list) {
  const VH_PET_COMPOSE_DATA* row = nullptr;
  if (!VHPetComposeTable::TRY_GET_PET_DATA(Rules::GetPetIndex(list), row)) return {};
  ChanceList chances;
  for (std::size_t i = 0; i < std::size(row->cReward); ++i) {
    // A reward slot without an item or without a probability is unused and skipped.
    if (row->cReward[i] == 0 || row->cProbablity[i] == 0) continue;
    // One reward without an item row empties the whole list, so that no partial set of chances is
    // shown.
    if (!VHItemRow(row->cReward[i])) return {};
    // The table counts in ten-thousandths of a percent: 25,000 becomes 2.5.
    chances.push_back({row->cReward[i], static_cast<float>(row->cProbablity[i]) / 10'000});
  }
  return chances;
}

// ---- Equipment

Cost EquipPrice(List list) {
  const int price = Rules::GetWeaponComposePrice(list);
  return price > 0 ? Cost(VHComposePrice{price}) : std::nullopt;
}

ChanceList EquipChances(List list) {
  const float success = Rules::GetMyEquipSuccessProbability(list);
  ChanceList chances;
  for (const int reward : Rules::GetWeaponComposeReward(list)) {
    // Only the first reward gets the chance of success; a further one gets the remainder. With a
    // success of 30 they show 30 and 70.
    const float percent = chances.empty() ? success : 100 - success;
    chances.push_back({reward, percent});
  }
  // Unknown rewards are removed only after the loop. If they were skipped inside it, chances would
  // still be empty at the second reward, which would then get the chance of success.
  std::erase_if(chances, [](const VHComposeChance& chance) { return !VHItemRow(chance.Item); });
  return chances;
}

// ---- Event items

Cost EventPrice(List list) {
  // Unlike the other prices, this one is looked up only once all four items are chosen.
  if (list.size() < Rules::kGroup) return std::nullopt;
  const int gold = VHShopUtil::GET_WORLD_PRICE(Rules::GetEventGoldComposePrice(list)),
            silver = Rules::GetEventSilverComposePrice(list);
  // Gold goes before silver if both are set, and with neither there is no price.
  return gold > 0     ? Cost(VHComposePrice{gold, true})
         : silver > 0 ? Cost(VHComposePrice{silver})
                      : std::nullopt;
}

ChanceList EventChances(List list) {
  const auto rewards = Rules::GetEventComposeRewardItem(list),
             weights = Rules::GetEventComposeRewardProb(list);
  // Weights are relative: 1 and 3 give 25% and 75%. The sum includes the weights of rewards that
  // are left out for want of an item row, so the others keep their true share. A sum of 0 gives no
  // chances and no division.
  const double sum = std::accumulate(weights.begin(), weights.end(), 0.0);
  ChanceList chances;
  for (std::size_t i = 0; sum > 0 && i < std::min(rewards.size(), weights.size()); ++i)
    if (VHItemRow(rewards[i]))
      chances.push_back({rewards[i], static_cast<float>(weights[i] / sum * 100)});
  return chances;
}

// ---- Jewels

const VH_GEM_COMPOSE_DATA* JewelRow(List list) {
  // The index is valid only if GetGemIndex succeeds, so the table is asked second. Null stands for
  // no recipe, and each caller tests for it.
  int index = 0;
  const VH_GEM_COMPOSE_DATA* row = nullptr;
  const bool found = Rules::GetGemIndex(list, index) &&
                     VHGemComposeDataTable::TRY_GET_GEM_COMPOSE_DATA(index, row);
  return found ? row : nullptr;
}

Cost JewelPrice(List list) {
  const auto* row = JewelRow(list);
  return row ? Cost(VHComposePrice{row->mPrice}) : std::nullopt;
}

std::string JewelOutcome(List list) {
  const auto* row = JewelRow(list);
  return row && VHItemRow(row->mReward) ? VHItemUtil::GetItemName(row->mReward) : "";
}

// Jewels whose score isn't found add nothing, so a list of such jewels scores 0.
int JewelScore(List list) {
  int sum = 0, score = 0;
  for (const auto& [slot, item] : list)
    if (Rules::GetMyGemScore(item.mIndex, score)) sum += score;
  return sum;
}

// A jewel recipe has one reward and it is certain, hence the fixed 100.
ChanceList JewelChances(List list) {
  const auto* row = JewelRow(list);
  return row && VHItemRow(row->mReward) ? ChanceList{{row->mReward, 100}} : ChanceList{};
}

}  // namespace

// A recipe index of -1 means that the four don't match. Room in the bag is checked before the
// recipe here, while the other kinds with a recipe check it afterwards. KeepsCount makes the
// result page show the number that the server sent.
const Kind Kind::Pet = {
    .Takes = [](const ITEM_FACTOR& item) { return Rules::IsPetCombineItem(item); },
    .GoTogether = IsOneGrade,
    .DontGoTogether = 95710_str,
    .Checks = {COUNT, ROOM, RECIPE, MONEY},
    .TooFew = 95717_str,
    .TooFewForChances = 95717_str,
    .HasRecipe = [](List list) { return Rules::GetPetIndex(list) != -1; },
    .NoRecipe = 96556_str,
    .Price = PetPrice,
    .Outcome = GroupsText,
    .Score = ScoreText<95715_str, Rules::GetPetComposeScore>,
    .Chances = PetChances,
    .Ask = &VH_NETWORK_OBJECT::T_PET_COMPOSE,
    .Reply = VHMsgID::R_PET_COMPOSE_OK,
    .WorkSort = 11,
    .KeepsCount = true,
};

// CanFail lets the tab treat result 3 as a lesser item and play it with its own sound and text,
// instead of merely resetting.
const Kind Kind::Equip = {
    .Takes = [](const ITEM_FACTOR& item) { return Rules::IsEquipCombineItem(item); },
    .GoTogether = IsOneGrade,
    .DontGoTogether = 95723_str,
    .Checks = {COUNT, RECIPE, ROOM, MONEY},
    .TooFew = 95722_str,
    .TooFewForChances = 95722_str,
    .HasRecipe = [](List list) { return Rules::GetWeaponIndex(list) != -1; },
    .NoRecipe = 96557_str,
    .Price = EquipPrice,
    .Outcome = GroupsText,
    .Score = ScoreText<95724_str, Rules::GetWeaponScore>,
    .Chances = EquipChances,
    .Ask = &VH_NETWORK_OBJECT::T_WEAPON_COMPOSE,
    .Reply = VHMsgID::R_WEAPON_COMPOSE_OK,
    .WorkSort = 12,
    .CanFail = true,
};

// Whether the items go together is left to the event rules, not to a shared grade. Both GoTogether
// and the recipe search have to tolerate a short list, since the first runs after every item that
// is added.
const Kind Kind::Event = {
    .Takes = [](const ITEM_FACTOR& item) { return Rules::IsEventComposeItem(item.mIndex); },
    .GoTogether = Rules::IsEventComposeOk,
    .DontGoTogether = 99901_str,
    .Checks = {COUNT, RECIPE, ROOM, MONEY},
    .TooFew = 95722_str,
    .TooFewForChances = 95722_str,
    .HasRecipe = [](List list) { return Rules::GetEventComposeIndex(list) != -1; },
    .NoRecipe = 96557_str,
    .Price = EventPrice,
    .Outcome = GroupsText,
    .Score = ScoreText<95724_str, [](List list) { return Rules::GetEventComposeScore(list); }>,
    .Chances = EventChances,
    .Ask = &VH_NETWORK_OBJECT::T_EVENT_COMPOSE,
    .Reply = VHMsgID::R_EVENT_COMPOSE_OK,
    .WorkSort = 15,
    .CanFail = true,
};

// Any four pieces will do, so there is neither GoTogether nor HasRecipe, and RECIPE must stay out
// of the checks. The fourth check is left as DONE, which refuses nothing. With no chances and no
// NoRecipe text, the chances button stays silent once four pieces lie there.
const Kind Kind::Skill = {
    .Takes = [](const ITEM_FACTOR& item) { return Rules::IsSkillCombineItem(item); },
    .IsByPiece = true,
    .Checks = {COUNT, ROOM, MONEY},
    .TooFew = 96562_str,
    .TooFewForChances = 95722_str,
    .Price =
        [](List list) {
          // The cost is fixed and shown from the first piece on.
          return list.empty() ? std::nullopt : Cost(VHComposePrice{Rules::SkillCombineCost});
        },
    .Outcome = BookOutcome,
    .Score = [](List) { return std::string(); },
    .Chances = [](List) { return ChanceList(); },
    .Ask = &VH_NETWORK_OBJECT::T_BOOK_COMPOSE,
    .Reply = VHMsgID::R_BOOK_COMPOSE_OK,
    .WorkSort = 13,
    .MindsNewPieces = true,
};

// NoRecipe stays 0, so four jewels without a recipe are refused without a message.
const Kind Kind::Jewel = {
    .Takes = [](const ITEM_FACTOR& item) { return Rules::IsJewelCombineItem(item); },
    .IsByPiece = true,
    .Checks = {COUNT, RECIPE, ROOM, MONEY},
    .TooFew = 96025_str,
    .TooFewForChances = 96025_str,
    .HasRecipe =
        [](List list) {
          const auto* row = JewelRow(list);
          // A row priced at -1 exists in the table but can't be composed.
          return row && row->mPrice != -1;
        },
    .Price = JewelPrice,
    .Outcome = JewelOutcome,
    .Score =
        [](List list) {
          // ScoreText is empty only for an empty list, so a score of 0 has to be caught here.
          return JewelScore(list) > 0 ? ScoreText<99720_str, JewelScore>(list) : "";
        },
    .Chances = JewelChances,
    .Ask = &VH_NETWORK_OBJECT::T_GEM_COMPOSE,
    .Reply = VHMsgID::R_GEM_COMPOSE_OK,
    .WorkSort = 14,
};

// Decides on a single item, without regard to what is chosen already.
bool VHIsComposable(VHEnum::E_UI_COMBINE_TYPE type, const ITEM_FACTOR& item) {
  using enum VHEnum::E_UI_COMBINE_TYPE;
  switch (type) {
    case Pet_Combine:
      return Kind::Pet.Takes(item);
    case Equip_Combine:
      return Kind::Equip.Takes(item);
    case Material_Combine:
      // Materials have no record among the kinds above, so the rules are asked directly.
      return Rules::IsMaterialCombineItem(item.mIndex);
    case Skill_Combine:
      return Kind::Skill.Takes(item);
    case Jewel_Combine:
      return Kind::Jewel.Takes(item);
    case Event_Combine:
      return Kind::Event.Takes(item);
    // None and any unknown value list nothing.
    default:
      return false;
  }
}
