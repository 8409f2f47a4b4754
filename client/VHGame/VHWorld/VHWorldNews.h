/*
 * Declares the receiver for a group of IVHGame calls, most of which announce something that
 * happened elsewhere in the world. The network side calls it through the interface, and each call
 * is complete in itself: there is no order to keep and no state besides the reference to the game.
 * It is meant as a base, to be completed by a derived class.
 */
#pragma once

#include "client/VHNetwork/IVHGame.h"

// A declaration is enough, as only a reference is held here.
class VHGame;

// The server's announcements to everybody: a line on the screen, or an event for the panels.
class VHWorldNews : public IVHGame {
 public:
  // Stores the reference without using it, so the game may still be under construction; it must
  // outlive this object.
  explicit VHWorldNews(VHGame& game) : _Game(game) {}

  void R_ZONE_851_TYPE_TIME_INFO(int time) override;
  void R_BOSS_DAMAGE_INFO(int sort, int totalDamage) override;
  void R_NEWS_INFO_GetPetComPoseItem(const std::string& avatarName,
                                     const ITEM_FACTOR& item) override;
  void R_NEWS_INFO_EnhanceAppeal(const std::string& avatarName, const ITEM_FACTOR& item) override;
  void R_NEWS_INFO_GetItemGrade4(const std::string& avatarName, const ITEM_FACTOR& item) override;
  void R_NEWS_INFO_CharRanking(int sort, int rank, const std::string& avatarName,
                               const ITEM_FACTOR& item) override;
  void R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR(const std::string& avatarName) override;
  void UpdatePortal(const std::array<int, 3>& guardCounts) override;
  // Watch the last two parameters: the next method has them the other way round.
  void R_NEWS_INFO_GuardTowerState(int tribe1, int tribe2, const std::string& guildName,
                                   const std::string& avatarName, int zoneNumber, int damageSort,
                                   int monsterIndex) override;
  void R_NEWS_INFO_TribeStone_State(int tribe1, int tribe2, const std::string& guildName,
                                    const std::string& avatarName, int zoneNumber, int monsterIndex,
                                    int damageSort) override;
  void R_NEWS_INFO_ZONE49_OCCUPY(int tribe, const std::string& guildName,
                                 const std::string& avatarName, int sort) override;
  void R_NEWS_INFO_ZONE91_OCCUPY(int tribe, const std::string& guildName,
                                 const std::string& avatarName, int sort) override;
  // The line uses rank, guildName and silver only.
  void R_NEWS_INFO_GuildRanking(int rank, int tribe, const std::string& guildName, int gold,
                                int silver) override;
  void R_NEWS_INFO_JackpotInfo(int tribe1, int tribe2, const std::string& guildName,
                               const std::string& avatarName, int itemIndex, int itemNum) override;
  void R_NEWS_INFO_JackpotResult() override;
  // The rows are modifiable because the messenger that passes them on works with references.
  void R_NEWS_INFO_TribeWar_RankInfo(VHRankRows& rows) override;
  void R_NEWS_INFO_TribeWar_RankInfo_World(VHRankRows& rows) override;
  void R_NEWS_INFO_TribeWar_10TimesKillInfo(int tribe, const std::string& guildName,
                                            const std::string& avatarName, int point) override;
  void R_NEWS_INFO_FieldBossAlarm(int zoneNumber, int monsterIndex, bool isSpawnOrKilled) override;
  // State 0 opens the auction panel; other states are sent to it with the item.
  void R_NEWS_INFO_FieldAuctionItemInfo(int auctionIndex, ITEM_FACTOR& item, int state) override;
  void R_NEWS_INFO_FieldAuction(int time, int price, const std::string& avatarName,
                                ITEM_FACTOR& item, int auctionState) override;
  void R_NEWS_INFO_LDdungeonTime(int maxTime, int remainTime) override;
  void R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank) override;
  void R_NEWS_INFO_FieldBobusangAlarm(int zoneNumber) override;
  void R_NEWS_INFO_BobusangRankInfo(const std::vector<std::string>& names,
                                    const std::vector<int>& levels,
                                    const std::vector<int>& points) override;

 protected:
  // Protected, so that nobody can create or delete a plain VHWorldNews from outside; only as part
  // of a derived object does it live and end.
  ~VHWorldNews() = default;
  // Open to derived classes, which can reach the game through it as well.
  VHGame& _Game;
};
