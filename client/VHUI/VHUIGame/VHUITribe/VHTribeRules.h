#pragma once

#include <string_view>
#include <vector>

#include "client/VHGlobalData/TribeRecords.h"
#include "client/VHUtils/VHContentUtils/VHRules.h"

class VHUITribeIcon;

// The months' election as the server runs it. All other states: there is none.
enum class E_TRIBE_VOTE { REGISTRATION = 1, VOTING = 3, COUNTING = 4, CLOSED = 5 };

// Who may do what in the player's tribe. "Why not" is the text of a refusal, or 0 for none.
struct VHTribeRules {
  static constexpr int SILENT = -1;  // refused without a word, or after one

  static int MyTribe();  // 1 to 3
  static E_TRIBE_VOTE VoteState();
  static bool IsVotePeriod();

  static int WhyNotStand();  // for master
  static int WhyNotVote();
  static int WhyNotAppoint(std::string_view name);  // as sub-master
  static int WhyNotDismiss();                       // a sub-master
  static int WhyNotWithdraw(int silver);            // out of a slot of the safe that holds so much

  // ---- Another tribe
  static int WhyNotJoin(int tribe);
  static bool CanMoveTo(int myTribe, int targetTribe);  // by their strength

  // Show a refusal, if there is one: true then.
  static bool Tells(int whyNot);         // in white
  static bool TellsAsError(int whyNot);  // in red
};

// The player's own row of a list that the record keeps for each tribe; empty for no tribe.
template <class Rows>
auto VHRowOfMyTribe(const Rows& rows) {
  return ElementOr(rows, std::int64_t{VHTribeRules::MyTribe()} - 1);
}

// Somebody who holds an office of the player's tribe, or stands for one. Level and guild are those
// of the last rankings.
struct UITribeItemData {
  std::string mName;
  int mTribe = 0;
  int mIndex = -1;  // the candidate's place
  int mLevel = 1;   // 0 or less: not known
  int mKillPoint = 0;
  int mVoteCount = 0;
  bool isMaster = false;  // the player who looks at the list is
  std::string guildName;  // empty: none
  int guildMarkSort = 0;
  int guildMarkColor = 0;

  static std::vector<UITribeItemData> Candidates();
  static std::vector<UITribeItemData> SubMasters();

  std::string LevelText() const;
  void ShowEmblem(VHUITribeIcon& icon) const;
};
