/*
 * Builds the texts of the current quest out of string table entries, names and the avatar's
 * progress. Describe picks by state: the call speech, the goal marked as done, or the plain goal.
 * GetQuestDesc words the goal according to the quest's sort, and Speech puts the character's name
 * into a speech. Nothing is kept between calls, so progress is as fresh as the global data.
 */
#include "client/VHUI/VHUIGame/VHUIQuest/VHQuestTexts.h"

#include <algorithm>

#include "client/VHDataTable/VHMonsterDataTable.h"
#include "client/VHDataTable/VHNPCDataTable.h"
#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHDefine/VHStrID.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHItemUtil.h"
#include "client/VHUtils/VHContentUtils/VHMonsterUtil.h"
#include "client/VHUtils/VHContentUtils/VHNPCUtil.h"
#include "client/VHUtils/VHContentUtils/VHPCUtil.h"
#include "engine/base/Format.h"

using engine::Format;
using State = VH_GLOBAL_DATA;

namespace {

std::string Text(int id) {
  return VHStringTable::Get(id);
}

std::string Monster(int index) {
  const VH_MONSTER_DATA* row = nullptr;
  VHMonsterDataTable::TRY_GET_MONSTER_DATA(index, row);
  return VHMonsterUtil::GetMonsterName(row);
}

std::string Item(int index) {
  return VHItemUtil::GetItemName(ITEM_FACTOR{.mIndex = index});
}

std::string NPC(int index) {
  const VH_NPC_DATA* row = nullptr;
  VHNPCDataTable::TRY_GET_NPC_DATA(index, row);
  return VHNPCUtil::GetNPCName(row);
}

// Gives the stack size of the first slot with this item, or 0 if no slot has it.
int CountInBag(int item) {
  const auto& bag = State::CUR_AVATAR().mInventoryInfo;
  const auto slot = std::ranges::find(bag, item, &ITEM_FACTOR::mIndex);
  return slot == bag.end() ? 0 : slot->mDuplication;
}

}  // namespace

std::string VHQuestTexts::Speech(int strID) {
  static constexpr std::string_view kName = "{nickname}";
  std::string text = Text(strID);
  const std::string name = "[" + State::CUR_AVATAR().mAvatarName + "]";
  // The search goes on behind the inserted name. A name that itself contains the placeholder is
  // thus not replaced again, which would never end.
  for (std::size_t at = 0; (at = text.find(kName, at)) != text.npos; at += name.size())
    text.replace(at, kName.size(), name);
  return text;
}

std::string VHQuestTexts::GetQuestDesc(const VH_QUEST_DATA& row) {
  // What these numbers mean depends on mSort: in sort 1 they are a monster and a count, in sort 2
  // a monster and an item, in sort 6 two items. Sort 7 takes its NPC from the row instead.
  const auto& [a, b, c, d] = row.mSolution;
  switch (row.mSort) {
    case 1:
      return Monster(a) + "\n" + Format(Text(11086_str), b) +
             Format(Text(11087_str), State::CUR_AVATAR().mQuestInfo[4], b);
    case 2:
      return Format(Text(11088_str), Monster(a), Item(b)) + "\n" +
             Format(Text(11090_str), CountInBag(b));
    case 3:
    case 4:
      return Format(Text(11091_str), Item(a));
    case 5:
      return Format(Text(11093_str), Monster(a), b) +
             (IsOneOf(a, 910, 916, 921, 928, 943) ? "\n" + Text(11089_str) : "");
    case 6:
      return Format(Text(11094_str), Item(a), Item(b));
    case 7:
      return Format(Text(11096_str), NPC(row.mEndNPCNumber));
    case 8:
      return Text(a == 38 ? 325002_str : 12731_str);
    // An unknown sort gives an empty text, not an error.
    default:
      return "";
  }
}

std::string VHQuestTexts::Describe(const VH_QUEST_DATA& row) {
  using enum VHEnum::E_QUEST_STATE;
  const auto state = State::GetCurQuestState();
  if (state == READY) return Speech(row.mCallSpeech);
  if (state == COMPLETE)
    return "<color=#81c147>" + GetQuestDesc(row) + Text(12628_str) + "</color>";
  // Quests at step 4 or 10 get an extra line in the danger colour, though not once they are
  // complete, as that case has returned above.
  const bool hasItemToKeep = IsOneOf(row.mStep, 4, 10);
  return GetQuestDesc(row) +
         (hasItemToKeep ? "\n<color=danger>" + Text(991002_str) + "</color>" : "");
}

std::string VHQuestTexts::NoQuest() {
  // A level of zero or less leaves out the second paragraph.
  const int level = State::CurQuestNeedLevel;
  return Text(100449_str) +
         (level > 0 ? "\n\n<color=#ffff00>" +
                          Format(Text(100450_str), VHPCUtil::GetLevelText(level)) + "</color>"
                    : "");
}
