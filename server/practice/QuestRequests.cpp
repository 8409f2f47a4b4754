// The chain of quests of a character's tribe.
#include <algorithm>

#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"
#include "server/practice/Bag.h"
#include "server/practice/PracticeRequests.h"

namespace {

enum Goal { kKill = 1, kCollect, kDeliver, kFetch, kKillBoss, kExchange, kMeet, kBattle };
// A state of 0 means that no quest runs. The number is then that of the last quest done, otherwise
// that of the running one.
enum Value { kNumber, kState, kSort, kProgress = 4 };  // of the five that the client keeps
enum Work { kCannotAccept = 1, kAccepted, kCannotGoOn, kWentOn, kCannotComplete, kCompleted };
constexpr int kSilent = 0, kGivenUp = 9;

void Report(Game& g, int work) {
  g.Send(ID::R_QUEST_INFO, 0, work, g.Avatar().mQuestInfo);
}

// The reason comes last: it stays on the screen.
void RefuseForBag(Game& g, int work) {
  Report(g, work);
  g.TellBagFull();
}

// The one that runs, else the next; null without design tables.
const VH_QUEST_DATA* QuestOf(const Game& g) {
  // With number 4 and state 0 this looks up quest 5. Accepting stores 5 and state 1, so the same
  // row is found; completing keeps 5 and clears the state, so 6 is next; giving up goes back to 4.
  const auto& values = g.Avatar().mQuestInfo;
  return VHQuestDataTable::GET_QUEST_DATA(g.Avatar().mTribe[0],
                                          values[kNumber] + (values[kState] == 0));
}

int Count(const Game& g, int item) {
  const auto& bag = g.Avatar().mInventoryInfo;
  const int slot = SlotOf(bag, item);
  return slot < 0 ? 0 : bag[slot].mDuplication;
}

// Takes the one and gives the others. False: the bag has no room for them, and all stays.
bool Swap(Game& g, const ITEM_FACTOR& taken, std::initializer_list<ITEM_FACTOR> given) {
  // The exchange is tried on a copy first, so a refusal leaves the real bag as it was.
  auto bag = g.Avatar().mInventoryInfo;
  const int slot = taken.mIndex ? SlotOf(bag, taken.mIndex) : -1;
  // A slot becomes free for the new items only if its whole stack goes. If 3 of 10 are taken, it
  // stays occupied.
  if (slot >= 0 && bag[slot].mDuplication <= taken.mDuplication) bag[slot] = {};
  if (!Fits(bag, given)) return false;
  g.TakeFromBag(slot, taken.mDuplication);
  for (const ITEM_FACTOR& item : given)
    if (item.mIndex) g.AddItem(item);
  return true;
}

bool IsReached(const Game& g, const VH_QUEST_DATA& quest) {
  // The meaning of the four numbers depends on the sort. For kills, a is the monster and b how
  // many; for collecting, b is the trophy and c how many; for an exchange, a is what the character
  // brings and b what it gets for it.
  const auto& [a, b, c, d] = quest.mSolution;
  const int progress = g.Avatar().mQuestInfo[kProgress];
  switch (quest.mSort) {
    case kKill:
    case kKillBoss:
      return progress >= b;
    case kCollect:
      return Count(g, b) >= c;
    case kDeliver:
    case kFetch:
      return Count(g, a) > 0;
    case kExchange:
      return Count(g, b) > 0;
    case kBattle:
      return progress > 0;
    default:
      return true;  // a meeting: the client asks when they have met
  }
}

void Accept(Game& g, const VH_QUEST_DATA* quest) {
  auto& a = g.Avatar();
  // Without a design row the level isn't checked and the quest is accepted with sort 0. A row
  // whose mNextIndex is 0 can't be accepted.
  if (a.mQuestInfo[kState] != 0 || (quest && (a.mLevel < quest->mLevel || !quest->mNextIndex)))
    return Report(g, kCannotAccept);
  const bool brings = quest && (quest->mSort == kDeliver || quest->mSort == kExchange);
  // The goods are handed over before the quest is written down, so a full bag leaves the character
  // free to accept it later.
  if (brings && !Swap(g, {}, {{quest->mSolution[0], 1}})) return RefuseForBag(g, kCannotAccept);
  // The values not named here become 0, so progress starts afresh.
  a.mQuestInfo = {a.mQuestInfo[kNumber] + 1, 1, quest ? quest->mSort : 0};
  Report(g, kAccepted);
}

void TalkOnTheWay(Game& g, const VH_QUEST_DATA* quest) {
  if (g.Avatar().mQuestInfo[kState] == 0) return Report(g, kCannotGoOn);
  bool fits = true;
  // The test for what is already in the bag keeps a second talk from giving the goods again; the
  // exchange below is guarded in the same way.
  if (quest && quest->mSort == kFetch && !IsReached(g, *quest))
    fits = Swap(g, {}, {{quest->mSolution[0], 1}});
  if (quest && quest->mSort == kExchange && !IsReached(g, *quest))
    fits = Swap(g, {quest->mSolution[0], 1}, {{quest->mSolution[1], 1}});
  fits ? Report(g, kWentOn) : RefuseForBag(g, kCannotGoOn);
}

// What its end takes.
ITEM_FACTOR GoodsOf(const VH_QUEST_DATA& quest) {
  const auto& [a, b, c, d] = quest.mSolution;
  switch (quest.mSort) {
    case kCollect:
      return {b, c};
    case kDeliver:
    case kFetch:
      return {a, 1};
    case kExchange:
      return {b, 1};
    default:
      return {};
  }
}

void Complete(Game& g, const VH_QUEST_DATA* quest) {
  enum Reward { kMoney = 2, kExperience = 4, kSkillPoint = 5, kItem = 6 };
  auto& a = g.Avatar();
  if (a.mQuestInfo[kState] == 0 || (quest && !IsReached(g, *quest)))
    return Report(g, kCannotComplete);
  if (quest) {
    // Rewards that aren't items become empty ones, which Swap passes over when it gives.
    const auto item = [&](int reward) {
      const auto& [kind, value] = quest->mReward[reward];
      return kind == kItem ? ITEM_FACTOR{value, 1} : ITEM_FACTOR{};
    };
    // Goods and item rewards change hands before the state is cleared. If the bag is full, the
    // quest goes on running and can be completed later, and no money or experience has been given
    // yet.
    if (!Swap(g, GoodsOf(*quest), {item(0), item(1), item(2)}))
      return RefuseForBag(g, kCannotComplete);
  }
  a.mQuestInfo = {a.mQuestInfo[kNumber]};
  if (quest) {
    for (const auto& [kind, value] : quest->mReward) {
      if (kind == kMoney) g.AddSilver(value);
      if (kind == kExperience) g.AddExperience(static_cast<float>(value), 0);
      if (kind == kSkillPoint) g.Send(ID::R_SKILL_POINT, a.mSkillPoint += value);
    }
  }
  Report(g, kCompleted);
}

// Takes back what the quest handed out. For an exchange both items are tried, since either may be
// there, depending on whether the talk on the way has taken place.
void GiveUp(Game& g, const VH_QUEST_DATA* quest) {
  auto& values = g.Avatar().mQuestInfo;
  if (values[kState] == 0) return Report(g, kSilent);
  values = {values[kNumber] - 1};
  const auto take = [&](int item) { g.TakeFromBag(SlotOf(g.Avatar().mInventoryInfo, item), 1); };
  if (quest && IsOneOf(quest->mSort, kDeliver, kFetch, kExchange)) take(quest->mSolution[0]);
  if (quest && quest->mSort == kExchange) take(quest->mSolution[1]);
  Report(g, kGivenUp);
}

void Quest(Game& g, Message& m) {
  constexpr void (*kActions[])(Game&, const VH_QUEST_DATA*) = {Accept, TalkOnTheWay, Complete,
                                                               GiveUp};
  const int action = m.Get();
  // The client counts the actions from 1, in the order of kActions. Any other number changes
  // nothing and just gets the present state back.
  if (action >= 1 && action <= 4) return kActions[action - 1](g, QuestOf(g));
  Report(g, kSilent);
}

constexpr PracticeRequest kRequests[] = {{T::T_QUEST, Quest}};

}  // namespace

const std::span<const PracticeRequest> QuestRequests = kRequests;

void CountForQuest(PracticeGame& g, int monster) {
  auto& values = g.Avatar().mQuestInfo;
  const VH_QUEST_DATA* quest = QuestOf(g);
  // Once the goal is reached, further kills are neither counted nor reported, and no more trophies
  // are given.
  if (!quest || values[kState] == 0 || quest->mSolution[0] != monster || IsReached(g, *quest))
    return;
  // The trophies in the bag are themselves the progress of a collecting quest; kProgress stays
  // untouched for it.
  if (quest->mSort == kCollect && !g.AddItem({quest->mSolution[1], 1})) return g.TellBagFull();
  if (quest->mSort == kKill || quest->mSort == kKillBoss) ++values[kProgress];
  Report(g, kSilent);  // the client counts trophies only when it hears of the quest
}

void CountBattleForQuest(PracticeGame& g) {
  auto& values = g.Avatar().mQuestInfo;
  const VH_QUEST_DATA* quest = QuestOf(g);
  if (!quest || values[kState] == 0 || quest->mSort != kBattle ||
      quest->mSolution[0] != g.zone->plan.number)
    return;
  // Set rather than counted up: one battle in the right zone is enough, and further ones change
  // nothing.
  values[kProgress] = 1;
  Report(g, kSilent);
}

std::optional<Place> QuestAreaOf(const PracticeGame& g) {
  // The state isn't looked at, so the area of the next quest is found even before it is accepted.
  const VH_QUEST_DATA* quest = QuestOf(g);
  if (!quest || static_cast<int>(quest->mSummonInfo[0]) != g.zone->plan.number) return {};
  return Place{quest->mSummonInfo[1], quest->mSummonInfo[2], quest->mSummonInfo[3]};
}
