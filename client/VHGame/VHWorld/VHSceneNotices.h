#pragma once

#include <array>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGlobalData/AvatarRecords.h"

class VHGame;

// Replies that concern the scene as a whole: mail has come, a tribe has chosen its masters, a quest
// has moved on.
class VHSceneNotices : public VHListener {
 public:
  explicit VHSceneNotices(VHGame& game) : _Game(game) {}
  void RegisterMsgListeners(VHMsnLRT val);
  void UpdateNPCsForQuest();  // marks whom the current quest leads to

 private:
  void R_TRIBE_INFO(int tWorkSort, int tTribe, int tIndex);
  void UI_TRIBE_SUBMASTER_FIRE(int tWorkSort, int tTribe, int tIndex);
  void R_GET_MAILBOX_INFO_OK(int tResult, std::array<MAILBOX_FACTOR, 50>& mailbox);
  void R_NEW_MAIL_SIGNAL();
  void R_QUEST_INFO(int) { UpdateNPCsForQuest(); }
  void ReloadMasterMarks();

  VHGame& _Game;
};
