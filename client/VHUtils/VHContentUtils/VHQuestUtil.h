#pragma once

struct VH_QUEST_DATA;

// The goals of quests, and the people who wait in them.
struct VHQuestUtil {
  static bool CheckIfQuestIsCompleted(const VH_QUEST_DATA& questData);
  static bool CheckIfQuestIsCompleted(int questindex);
  // Whether meeting this NPC is the goal of the current quest.
  static bool CheckIfNPCMeetQuestIsCompleted(int npcIndex);
  static bool IsQuestNPC(int npcIndex);  // the current quest goes on with this NPC
};
