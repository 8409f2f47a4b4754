#pragma once

#include <array>
#include <string>
#include <string_view>
#include <utility>

#include "client/VHDataTable/VHTribeDataTable.h"
#include "engine/base/DateTime.h"

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;

// Tribes 1 to 3, their offices, stones and elections. Names and pictures of tribe 1 stand in for
// those of a tribe that doesn't exist.
struct VHTribeUtil {
  static constexpr int TribeVoteLimitLv = 113;  // lowest level of a candidate
  static constexpr int TribeVoteMaxCandidateCount = 10;
  static constexpr int TribeVoteNeedRank = 100;  // a candidate's lowest rank in the tribe
  static constexpr int WithDrawNeedMemeber = 3;  // sub-masters needed to open the safe
  static constexpr int Jeong_Stone_index = 242;  // monsters: the stones of the tribes
  static constexpr int Sa_Stone_index = 243;
  static constexpr int Ma_Stone_index = 244;
  static constexpr int Mon_Stone_index = 245;

  // ---- The election of this month, in server time
  static engine::DateTime REGIST_STATE_START() { return ElectionDay(9, 20); }  // of candidates
  static engine::DateTime REGIST_STATE_END() { return ElectionDay(12, 20); }
  static engine::DateTime REGIST_VOTE_START() { return ElectionDay(12, 20); }
  static engine::DateTime REGIST_VOTE_END() { return ElectionDay(15, 20); }
  static engine::DateTime VOTE_END_START() { return ElectionDay(15, 20); }  // the result
  static engine::DateTime VOTE_END_END() { return ElectionDay(15, 20, 59); }

  // ---- Whether the current avatar holds an office of its tribe, or stands for one
  static bool IsTribeMaster();
  static bool IsTribeSubMaster();
  static bool IsTribeMasterCandidate();
  // 1 the master, 2 a sub-master, 0 neither.
  static int CheckIfPCIsTribeMaster(int tribe, std::string_view avatarName);
  static int CheckIfPCIsTribeMaster(const G_OBJECT_FOR_AVATAR& avatarInfo);

  // ---- Names and pictures
  static std::string GetTribeName(int tribe);
  static std::string GetTribeColorName(int tribe);
  static std::string GetTribeColorWithName(int tribe, std::string_view name);  // in its colour
  static std::string GetTribeStoneName(int tribe);
  static int GetTribeSYMBOLIconIndex(int tribe);
  static int GetTribeFlagIconIndex(int tribe);
  static int GetTribeBGSpriteIconID(int tribe);

  // ---- What the rankings tell of those in office; nothing and zeros for anybody else
  static void GetTribeMaseterGuildInfo(std::string_view mAvatarName, std::string& guildName,
                                       int& markSort, int& markColor, int& level, int& killPoint);
  static void GetTribeSubMaseterGuildInfo(int myTribe, std::string_view avatarName,
                                          std::string& guildName, int& markSort, int& markColor,
                                          int& level, int& killPoint);
  static void GetTribeMasterCandidateGuildInfo(const G_AVATAR_INFO& avatarInfo,
                                               std::string_view avatarName, std::string& guildName,
                                               int& markSort, int& markColor);
  static std::string GetMyTribeMasterName();  // behind the guild's, if there is one

  // ---- Where the stones stand: that depends on who holds them
  static int GetTribe_Stone_1_Location_ZoneIndex();  // -1: held by nobody
  static int GetTribe_Stone_2_Location_ZoneIndex();
  static int GetTribe_Stone_3_Location_ZoneIndex();
  static int GetTribe_Stone_Mon_Location_ZoneIndex();
  static std::string GetTribe_Stone_1_Location();  // the zone's name in the holder's colour
  static std::string GetTribe_Stone_2_Location();
  static std::string GetTribe_Stone_3_Location();
  static std::string GetTribe_Stone_Mon_Location();

  // By their points: the rank of each tribe, and the tribes from the first on, both from tribe 0.
  using Three = std::array<int, 3>;
  static std::pair<Three, Three> GetTribeScoreRank();
  static std::pair<Three, Three> GetTribeScoreRank(const Three& points);
  static bool TRY_GET_MY_TRIBE_DATA(const VH_TRIBE_DATA*& myTribeData);  // the buffs of my level
  // What a tribe's place gives to players of that level; nothing while all tribes are equal.
  static int GetTribeBuff(int (VH_TRIBE_DATA::*buff)[3], int level, int tribe, const Three& points);

 private:
  static engine::DateTime ElectionDay(int day, int hour, int minute = 0);
};
