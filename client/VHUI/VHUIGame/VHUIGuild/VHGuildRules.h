#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/VHGlobalData/RankRecords.h"
#include "client/VHGlobalData/SocialRecords.h"
#include "engine/base/DateTime.h"
#include "engine/base/Math.h"

// What guilds ask of a player and of each other. A rule that begins with WhyNot gives the text that
// refuses, or 0. Some know the master by name, others by role: servers may let the two differ.
struct VHGuildRules {
  enum Role { MASTER = 1, SUB_MASTER = 2, MEMBER = 3 };
  static constexpr int kFoundingLevel = 30, kFoundingCost = 10'000'000, kMarkCost = 1'000'000;
  static constexpr int kNumMarks = 26, kLongestName = 12;

  static bool IsGuildJoin();                // I am in a guild
  static bool HasLeftLately(int days = 1);  // a guild: no other one takes me yet
  static bool MayLead();                    // the master by name, or a sub-master
  static int CountNames(auto& names) {
    int count = 0;
    for (const std::string& name : names) count += !name.empty();
    return count;
  }

  // ---- The guild
  static int WhyNotFound();
  static int PackColor(engine::Color color);  // as decimal digits RRRGGGBBB
  static int ExtendPrice(int grade) {         // 0: it can't grow further
    return grade >= 1 && grade <= 4 ? (grade + 1) * 10'000'000 : 0;
  }
  static int WhyNotExtend();
  static int WhyNotLeave();

  // ---- Applications
  static constexpr int kDaysOfRanking = 3;  // to wait after the last guild
  enum ApplyState { CANT_APPLY = 0, CAN_APPLY = 1, HAS_APPLIED = 3 };
  static ApplyState GET_GUILD_APPLY_STATE(const std::string& name, bool isFull);
  static bool IsFullOrForeign(const RANK_GUILD_INFO_FACTOR& guild);
  static ApplyState StateInRanking(const RANK_GUILD_INFO_FACTOR& guild);
  static int WhyNotAccept();
  static bool IsApplicant(const std::string& name);

  // ---- Money and raids
  static int WhyNotWithdraw();
  static constexpr int kNumRaids = 3, kRaidTicket = 99663;
  static int RaidCount(int raid);  // in this week; raids from 0
  static std::string RaidName(int raid);
  static std::string WhyNotRaid(int raid);              // empty: the guild may
  static engine::TimeSpan GetRemainTimeToNextMonday();  // of the server

  // ---- Call names: short titles
  static int WhyNotCallName(std::string_view text);
};
