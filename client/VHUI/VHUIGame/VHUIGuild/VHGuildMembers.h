#pragma once

#include "client/VHUI/VHUIGame/VHUIGuild/VHGuildRules.h"

namespace VHDT {

// A member as the lists show it.
struct GuildMemberData {
  int SubMasterCount = 0;  // of the whole guild
  std::string Nickname;
  int MemeberRole = 0;  // VHGuildRules::Role
  int Level = 0;
  int Tribe = 0;
  int LogoutTime = 0;  // Unix seconds
  bool IsConnect = false;
  bool IsBoss = false;   // the player who looks at the list is the guild's master
  std::string Callname;  // empty: none
  int Guild_grade = 0;
  int Guild_mMarkColor = 0;
  int Guild_mMarkSort = 0;
};

}  // namespace VHDT

// The list of members, and what its leaders may do with them.
struct VHGuildMembers {
  using Member = VHDT::GuildMemberData;
  // By role, then by level; `first` leads those of the same role.
  static std::vector<Member> ListOf(const G_GUILD_INFO& guild, std::string_view first = {});

  static std::string RoleText(const Member& member);  // with the guild's grade
  static std::string LastSeenText(const Member& member);

  // ---- The buttons of a row, and what each asks before it acts
  enum Action { SUB_MASTER, EXPEL, HAND_OVER, KEEP, NUM_ACTIONS };
  static std::array<bool, NUM_ACTIONS> ActionsFor(const Member& member);
  static int WhyNot(Action action, const Member& member);
  struct Question {
    int title, text;  // {0}: the member
  };
  static Question QuestionOf(Action action, const Member& member);
  static bool Send(Action action, const Member& member);  // the request

  // ---- The office is handed over after a while
  static bool IsSuccessor(const std::string& name);
  static engine::TimeSpan TimeToHandOver();
  static std::string HandOverText();       // empty once the time is up
  static bool CheckGuildMasterChangeOK();  // the successor can take over now

  static int WhyNotNameIt(const Member& member);  // give this member a call name
};
