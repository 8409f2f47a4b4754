#pragma once

#include <string>

struct VH_QUEST_DATA;

// What quests say to the player.
struct VHQuestTexts {
  static std::string Speech(int strID);                       // to this character by name
  static std::string GetQuestDesc(const VH_QUEST_DATA& row);  // the goal, and how far it is
  static std::string Describe(const VH_QUEST_DATA& row);      // as the present state has it
  static std::string NoQuest();  // and from which level on there will be one
};
