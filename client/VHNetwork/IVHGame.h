/*
 * Stands between the handlers that decode the messages of a zone server and the scene that shows
 * the result. A handler unpacks the fields and calls one virtual method through Instance; the
 * scene overrides those it cares about. Some handlers call before they write the new values into
 * the state, so that an override can still compare old with new, and others call afterwards, so
 * the order in the handler is part of the contract. Only MyPlayerAction must be implemented, since
 * a reference has no neutral default; the other methods do nothing or return a neutral value.
 */
#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGlobalData/ObjectRecords.h"
#include "client/VHGlobalData/SocialRecords.h"

#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-parameter"  // what does nothing still names what it gets

// What the replies of a zone server tell the game scene. VHGame implements what it shows; other
// messages do nothing. Records are the channel's own and change with the next message: copy what
// you keep. Those without const go on into events, whose listeners may change them.
//
// An object is named by its sort (1 player, 2 NPC, 3 monster, 4 dropped item), its index and its
// unique number.
class IVHGame {
 public:
  // The running game scene sets itself here. A message that needs it while there is none fails.
  static inline IVHGame* Instance = nullptr;

  // ---- The local player
  virtual G_ACTION_INFO& MyPlayerAction() = 0;  // of its actor's record
  // False unless the scene says otherwise, so the player has ordinary rights by default.
  virtual bool IsMyPlayerGM() { return false; }

  // ---- Objects come and go
  virtual void R_INSERT_AVATAR_OBJECT(int index, int unique, const G_OBJECT_FOR_AVATAR& record) {}
  virtual void R_INSERT_NPC_OBJECT(int index, int unique, const G_OBJECT_FOR_NPC& record) {}
  virtual void R_INSERT_MONSTER_OBJECT(int index, int unique, const G_OBJECT_FOR_MONSTER& record) {}
  virtual void R_INSERT_ITEM_OBJECT(int index, int unique, const G_OBJECT_FOR_ITEM& record) {}
  // No sort and no record come with a removal: the method says the sort, and index and unique
  // number together have to find the object.
  virtual void R_DELETE_AVATAR_OBJECT(int index, int unique) {}
  virtual void R_DELETE_NPC_OBJECT(int index, int unique) {}
  virtual void R_DELETE_MONSTER_OBJECT(int index, int unique) {}
  virtual void R_DELETE_ITEM_OBJECT(int index, int unique) {}

  // ---- Actions and fights
  virtual void R_G_ACTION_INFO_OK(int sort, int index, int unique, const G_ACTION_INFO& action) {}
  // Two objects are named here, the beaten one first and the hitting one second. All parameters
  // are int, so a call with the two groups swapped still compiles.
  virtual void R_HIT_INFO(int hitResult, int beatenSort, int beatenIndex, int beatenUnique,
                          int hitSort, int hitIndex, int hitUnique, int hitActionIndex,
                          int hitDamage) {}
  virtual void R_EXPERIENCE_INFO(float levelExperience, int petExperience, int monsterIndex,
                                 float addLevelExperience) {}
  virtual void R_BOSS_DAMAGE_INFO(int sort, int totalDamage) {}

  // ---- The state of objects
  virtual void R_OBJECT_INVINCIBILITY_INFO(int sort, int index, int unique, int state, int time) {}
  // The maximum comes before the present value, here and for mana. A swapped pair compiles and
  // would show a ratio above 1.
  virtual void R_OBJECT_LIFE_INFO(int sort, int index, int unique, int maximum, int present) {}
  virtual void R_OBJECT_MANA_INFO(int sort, int index, int unique, int maximum, int present) {}
  // One call covers one slot, so a change of several buffs takes several calls.
  virtual void R_OBJECT_SKILL_BUFF_INFO(int sort, int index, int unique, int slot, int value,
                                        int time) {}
  virtual void R_OBJECT_PET_EXPERIENCE_INFO(int sort, int index, int unique, int petExperience) {}
  // The handler doesn't store the level itself, it only hands it over here. The quest state is
  // reset after this call, so an override still sees the old quest.
  virtual void R_OBJECT_LEVEL_INFO(int sort, int index, int unique, int level) {}
  // The table of avatar replies binds this method directly through ToGame, without a handler of
  // its own. A change of the parameters here therefore changes what that entry has to deliver.
  virtual void R_OBJECT_KILL_PLAYER_POINT_INFO(int sort, int index, int unique, int point1,
                                               int point2) {}
  // Reached for sort 1 only, because the handler drops the message for other sorts.
  virtual void R_OBJECT_COSTUME_STATE(int sort, int index, int unique, int costumeViewState) {}
  virtual void R_OBJECT_GUILD_FLAG_STATE(int index, int unique, int guildFlagState) {}
  // The same record goes on to the listeners of R_OBJECT_EQUIP_INFO after this call, so a change
  // made to it here reaches them too.
  virtual void R_OBJECT_EQUIP_INFO(int sort, int index, int unique, int equipInfoIndex,
                                   ITEM_FACTOR& item) {}
  virtual void R_OBJECT_COMMUNITY_INFO(int index, int unique, int info1, int info2, int info3,
                                       int info4, const std::string& name, float x, float y,
                                       float z) {}
  // workSort stands where the other object methods have the object's sort. A call copied from one
  // of those compiles but means something else.
  virtual void R_OBJECT_PARTY_INFO(int workSort, int index, int unique, G_PARTY_INFO& party) {
  }
  // The guild record is const, unlike the party record: an override has to copy it before changing
  // anything.
  virtual void R_OBJECT_GUILD_INFO(int workSort, int index, int unique, int guildMemberIndex,
                                   int guildCreateTime, int guildPermitTime,
                                   const std::string& guildNameForPermit, int guildEnterTime,
                                   int guildLeaveTime, const G_GUILD_INFO& guild) {}
  // Test for -1 before using the result as an index.
  virtual int FindPlayerClientIndex(int index, int unique) { return -1; }  // -1: not in view

  // ---- Reports on the local player, before the state changes
  virtual void R_INVENTORY_INFO_UI(int inventoryInfoIndex, int workSort, ITEM_FACTOR& item) {}
  // At this point the state still holds the old skill of the slot; the handler writes points,
  // number and grade once this returns.
  virtual void R_SKILL_INFO(int skillPoint, int slot, int skillNumber, int skillGrade) {}
  // The handler stores the time before this call, so the state already agrees with the argument.
  virtual void R_ZONE_851_TYPE_TIME_INFO(int time) {}
  virtual void UpdateRankEffect() {}

  // ---- News
  virtual void R_NEWS_INFO_GetPetComPoseItem(const std::string& avatarName,
                                             const ITEM_FACTOR& item) {}
  virtual void R_NEWS_INFO_EnhanceAppeal(const std::string& avatarName, const ITEM_FACTOR& item) {}
  virtual void R_NEWS_INFO_GetItemGrade4(const std::string& avatarName, const ITEM_FACTOR& item) {}
  virtual void R_NEWS_INFO_CharRanking(int sort, int rank, const std::string& avatarName,
                                       const ITEM_FACTOR& item) {}
  virtual void R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR(const std::string& avatarName) {}
  // The type fixes the number of counts at three, with indexes 0 to 2.
  virtual void UpdatePortal(const std::array<int, 3>& guardCounts) {}
  virtual void R_NEWS_INFO_GuardTowerState(int tribe1, int tribe2, const std::string& guildName,
                                           const std::string& avatarName, int zoneNumber,
                                           int damageSort, int monsterIndex) {}
  // Here monsterIndex comes before damageSort, while R_NEWS_INFO_GuardTowerState has them the
  // other way round. Both are int, so the compiler won't notice a mix-up.
  virtual void R_NEWS_INFO_TribeStone_State(int tribe1, int tribe2, const std::string& guildName,
                                            const std::string& avatarName, int zoneNumber,
                                            int monsterIndex, int damageSort) {}
  // sort comes last here and in the next method, but first in R_NEWS_INFO_CharRanking.
  virtual void R_NEWS_INFO_ZONE49_OCCUPY(int tribe, const std::string& guildName,
                                         const std::string& avatarName, int sort) {}
  virtual void R_NEWS_INFO_ZONE91_OCCUPY(int tribe, const std::string& guildName,
                                         const std::string& avatarName, int sort) {}
  virtual void R_NEWS_INFO_GuildRanking(int rank, int tribe, const std::string& guildName, int gold,
                                        int silver) {}
  virtual void R_NEWS_INFO_JackpotInfo(int tribe1, int tribe2, const std::string& guildName,
                                       const std::string& avatarName, int itemIndex, int itemNum) {}
  virtual void R_NEWS_INFO_JackpotResult() {}
  virtual void R_NEWS_INFO_TribeWar_RankInfo(VHRankRows& rows) {}
  // The rows have the same type as those of R_NEWS_INFO_TribeWar_RankInfo, so only the method
  // called tells the two rankings apart.
  virtual void R_NEWS_INFO_TribeWar_RankInfo_World(VHRankRows& rows) {}
  virtual void R_NEWS_INFO_TribeWar_10TimesKillInfo(int tribe, const std::string& guildName,
                                                    const std::string& avatarName, int point) {}
  virtual void R_NEWS_INFO_FieldBossAlarm(int zoneNumber, int monsterIndex, bool isSpawnOrKilled) {}
  virtual void R_NEWS_INFO_FieldAuctionItemInfo(int auctionIndex, ITEM_FACTOR& item,
                                                int state) {}
  virtual void R_NEWS_INFO_FieldAuction(int time, int price, const std::string& avatarName,
                                        ITEM_FACTOR& item, int auctionState) {}
  virtual void R_NEWS_INFO_LDdungeonTime(int maxTime, int remainTime) {}
  virtual void R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank) {}
  virtual void R_NEWS_INFO_FieldBobusangAlarm(int zoneNumber) {}
  // Three parallel lists, matched by index. Nothing in the types keeps them equally long, so a
  // loop should stop at the shortest.
  virtual void R_NEWS_INFO_BobusangRankInfo(const std::vector<std::string>& names,
                                            const std::vector<int>& levels,
                                            const std::vector<int>& points) {}

 protected:
  // Protected and not virtual: deleting a scene through an IVHGame pointer doesn't compile, so
  // Instance is a borrowed pointer and the owner must hold the scene by another type. Nothing here
  // resets Instance; that is left to the scene.
  ~IVHGame() = default;
};

#pragma GCC diagnostic pop
