/*
 * Judges whether a quest's goal is reached and whether an NPC has a part in the current quest. The
 * goal check branches on the kind of quest and compares the avatar's progress or bag, or a global
 * flag, with the quest's row. The global state reaches that check through a hook set here, while
 * the NPC checks read the current quest from that state and answer false unless it is ready.
 */
#include "client/VHUtils/VHContentUtils/VHQuestUtil.h"

#include "client/VHDataTable/VHQuestDataTable.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHUtils/VHContentUtils/VHInvenUtil.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using G = VH_GLOBAL_DATA;

static constexpr int kMeetNPC = 7;  // a kind of goal

// The state asks this room whether the goal of the current quest is reached.
[[maybe_unused]] static const bool kAnswers = [] {
  // Runs during static initialization; the constant exists only for this side effect. The type of
  // the hook picks the overload.
  G::AskQuestCompleted = VHQuestUtil::CheckIfQuestIsCompleted;
  return true;
}();

bool VHQuestUtil::CheckIfQuestIsCompleted(const VH_QUEST_DATA& questData) {
  const G_AVATAR_INFO& me = G::CUR_AVATAR();
  const auto has = [](int item) { return VHInvenUtil::GetItemSlotIndexInInven(item) >= 0; };
  const int progress = me.mQuestInfo[4];
  // The entries change meaning with the kind: entry 1 is a progress count for kinds 1 and 5, but
  // an item for kinds 2 and 6.
  const auto& solution = questData.mSolution;
  switch (questData.mSort) {
    case 1:
    case 5:
      return progress == solution[1];
    case 2: {
      const int slot = VHInvenUtil::GetItemSlotIndexInInven(solution[1]);
      return slot >= 0 && me.mInventoryInfo[slot].mDuplication == solution[2];
    }
    case 3:
    case 4:
      return has(solution[0]);
    case 6:  // one item was exchanged for another
      return !has(solution[0]) && has(solution[1]);
    case kMeetNPC:
      return G::NPCMeetQuestComplete;
    case 8:
      return progress > 0;
    default:
      return false;
  }
}

bool VHQuestUtil::CheckIfQuestIsCompleted(int questindex) {
  const VH_QUEST_DATA* quest = nullptr;
  // An index without a row counts as not completed.
  return VHQuestDataTable::TRY_GET_QUEST_DATA(questindex, quest) && CheckIfQuestIsCompleted(*quest);
}

bool VHQuestUtil::CheckIfNPCMeetQuestIsCompleted(int npcIndex) {
  if (!G::IsCurQuestReady()) return false;
  const VH_QUEST_DATA* quest = nullptr;
  if (!VHQuestDataTable::TRY_GET_QUEST_DATA(G::CurQuestIndex, quest)) {
    engine::LogError(
        engine::Format("VHQuestUtil.CheckIfNPCMeetQuestIsCompleted> QuestData({0}) not found!!",
                       G::CurQuestIndex));
    return false;
  }
  return quest->mSort == kMeetNPC && quest->mEndNPCNumber == npcIndex;
}

bool VHQuestUtil::IsQuestNPC(int npcIndex) {
  const VH_QUEST_DATA* quest = nullptr;
  if (npcIndex <= 0 || !G::IsCurQuestReady() ||
      !VHQuestDataTable::TRY_GET_QUEST_DATA(G::CurQuestIndex, quest)) {
    return false;
  }
  switch (G::GetCurQuestState()) {
    using enum VHEnum::E_QUEST_STATE;
    case READY:
      return quest->mStartNPCNumber == npcIndex;
    case ACCEPT:
      // Once accepted, a meeting quest already points to its end NPC, since meeting that one is
      // the goal; other kinds point to the key NPC.
      return (quest->mSort == kMeetNPC ? quest->mEndNPCNumber : quest->mKeyNPCNumber) == npcIndex;
    case COMPLETE:
      return quest->mEndNPCNumber == npcIndex;
    default:
      return false;
  }
}
