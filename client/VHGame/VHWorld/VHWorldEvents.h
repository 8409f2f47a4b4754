/*
 * Implements the handlers of VHWorldNews on the objects of one VHGame and passes hits on to
 * VHHitReports, which works on the same game. Objects are named by the server's index and unique
 * number together; where a sort is given, it says which kind of object is meant. The inventory and
 * skill handlers compare a report with the global avatar record, so they have to run before that
 * record takes the new values.
 */
#pragma once

#include "client/VHGame/VHWorld/VHHitReports.h"
#include "client/VHGame/VHWorld/VHWorldNews.h"

class VHPlayerActor;

// What the zone server reports of the world, put into its objects. One that isn't in view changes
// nothing, nor does a number that no record has a place for.
class VHWorldEvents final : public VHWorldNews {
 public:
  // The handlers reach the game through the base class; _Hits gets its own reference to it. The
  // game has to outlive both.
  explicit VHWorldEvents(VHGame& game) : VHWorldNews(game), _Hits(game) {}

  // A reference into the local player's own record, so writing to it changes the actor. The player
  // must exist.
  G_ACTION_INFO& MyPlayerAction() override;
  bool IsMyPlayerGM() override;
  // Translates the server's pair of numbers into the client's own index in the player table.
  int FindPlayerClientIndex(int index, int unique) override;

  void R_INSERT_AVATAR_OBJECT(int index, int unique, const G_OBJECT_FOR_AVATAR& record) override;
  void R_INSERT_NPC_OBJECT(int index, int unique, const G_OBJECT_FOR_NPC& record) override;
  void R_INSERT_MONSTER_OBJECT(int index, int unique, const G_OBJECT_FOR_MONSTER& record) override;
  void R_INSERT_ITEM_OBJECT(int index, int unique, const G_OBJECT_FOR_ITEM& record) override;
  void R_DELETE_AVATAR_OBJECT(int index, int unique) override;
  void R_DELETE_NPC_OBJECT(int index, int unique) override;
  void R_DELETE_MONSTER_OBJECT(int index, int unique) override;
  void R_DELETE_ITEM_OBJECT(int index, int unique) override;

  void R_G_ACTION_INFO_OK(int sort, int index, int unique, const G_ACTION_INFO& action) override;
  // Groups the loose numbers into the one beaten and the one who hit, in that order. All are ints,
  // so a swapped pair would compile without complaint.
  void R_HIT_INFO(int hitResult, int beatenSort, int beatenIndex, int beatenUnique, int hitSort,
                  int hitIndex, int hitUnique, int hitActionIndex, int hitDamage) override {
    _Hits.Show({hitResult,
                {beatenSort, beatenIndex, beatenUnique},
                {hitSort, hitIndex, hitUnique},
                hitActionIndex,
                hitDamage});
  }
  void R_EXPERIENCE_INFO(float levelExperience, int petExperience, int monsterIndex,
                         float addLevelExperience) override;

  void R_OBJECT_INVINCIBILITY_INFO(int sort, int index, int unique, int state, int time) override;
  // For the local player, a drop to 0 or less also sets off what follows death.
  void R_OBJECT_LIFE_INFO(int sort, int index, int unique, int maximum, int present) override;
  void R_OBJECT_MANA_INFO(int sort, int index, int unique, int maximum, int present) override;
  void R_OBJECT_SKILL_BUFF_INFO(int sort, int index, int unique, int slot, int value,
                                int time) override;
  void R_OBJECT_PET_EXPERIENCE_INFO(int sort, int index, int unique, int petExperience) override;
  void R_OBJECT_LEVEL_INFO(int sort, int index, int unique, int level) override;
  void R_OBJECT_KILL_PLAYER_POINT_INFO(int sort, int index, int unique, int point1,
                                       int point2) override;
  void R_OBJECT_COSTUME_STATE(int sort, int index, int unique, int costumeViewState) override;
  void R_OBJECT_GUILD_FLAG_STATE(int index, int unique, int guildFlagState) override;
  // The item isn't const because it is passed on to listeners by a reference that they may write
  // through. The same holds for the party and for the inventory item below.
  void R_OBJECT_EQUIP_INFO(int sort, int index, int unique, int equipInfoIndex,
                           ITEM_FACTOR& item) override;
  void R_OBJECT_COMMUNITY_INFO(int index, int unique, int info1, int info2, int info3, int info4,
                               const std::string& name, float x, float y, float z) override;
  void R_OBJECT_PARTY_INFO(int workSort, int index, int unique, G_PARTY_INFO& party) override;
  void R_OBJECT_GUILD_INFO(int workSort, int index, int unique, int guildMemberIndex,
                           int guildCreateTime, int guildPermitTime,
                           const std::string& guildNameForPermit, int guildEnterTime,
                           int guildLeaveTime, const G_GUILD_INFO& guild) override;

  // The work sort decides what the index means: for silver it isn't used to find a slot, for items
  // it has to be a valid one.
  void R_INVENTORY_INFO_UI(int inventoryInfoIndex, int workSort, ITEM_FACTOR& item) override;
  void R_SKILL_INFO(int skillPoint, int slot, int skillNumber, int skillGrade) override;
  void UpdateRankEffect() override;

 private:
  VHPlayerActor* FindPlayer(int sort, int index, int unique) const;  // null for other sorts

  VHHitReports _Hits;
};
