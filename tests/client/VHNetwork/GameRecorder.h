/*
 * Turns the calls that the network code makes on the game scene into lines of text, so that a test
 * can compare them with plain strings. GameRecorder implements IVHGame and is the current scene
 * for as long as it lives. Its void overrides pass their own name and arguments to Note, which has
 * ShowCall build one line and appends it to calls; the Show overloads decide how each argument
 * reads. The overrides that return a value note nothing and answer from public fields that a test
 * may set beforehand.
 */
#pragma once

#include <string>
#include <type_traits>
#include <vector>

#include "client/VHNetwork/IVHGame.h"
#include "engine/base/Format.h"

// Values as a test reads them: numbers and texts as they are, records by what tells them apart.
inline std::string Show(int v) {
  return std::to_string(v);
}
inline std::string Show(float v) {
  // std::to_string would write 1.5 as 1.500000, so floats go through Format instead.
  return engine::Format("{0}", v);
}
inline std::string Show(const std::string& v) {
  // The quotes make an empty text visible as '', keep a text with spaces together as one argument,
  // and tell the text '5' from the number 5.
  return "'" + v + "'";
}
// Only the index is shown, so two items that differ in anything else read the same. A test that
// cares about the other fields has to check them elsewhere.
inline std::string Show(const ITEM_FACTOR& v) {
  return "item " + Show(v.mIndex);
}
inline std::string Show(const G_ACTION_INFO& v) {
  return "action " + Show(v.mIndex);
}
inline std::string Show(const G_OBJECT_FOR_AVATAR& v) {
  return Show(v.mAvatarName);
}
inline std::string Show(const G_PARTY_INFO& v) {
  return Show(v.mPartyName);
}
inline std::string Show(const G_GUILD_INFO& v) {
  return Show(v.mGuildName);
}
// Shows the third and fourth parts only: (1, "a", "b", 5) reads 'b'=5. A difference in the first
// two can't be seen in a recorded line.
inline std::string Show(const std::tuple<int, std::string, std::string, int>& row) {
  return Show(std::get<2>(row)) + "=" + Show(std::get<3>(row));
}
// Catches the object records that have no overload of their own, those of NPCs, monsters and
// items. They all read "object", so the index and unique number noted before them must tell them
// apart. An avatar's record doesn't end up here, because a plain function is preferred to a
// template that matches equally well.
template <typename T>
requires requires(const T& v) {
  v.mG_ACTION_INFO;
}
std::string Show(const T&) {
  return "object";
}
// Serves vectors, arrays and other lists. A std::string has begin() too, but its own overload
// above is preferred. An overload for a built-in or std element type must stand above this
// template: lookup by argument doesn't search the global namespace for such types, so a later one
// wouldn't be found.
template <typename T>
requires requires(const T& v) {
  v.begin();
}
std::string Show(const T& list) {
  std::string text = "[";
  // The text is one character long while it holds just the bracket, so the first element gets no
  // space before it: 1 and 2 give [1 2], and an empty list gives [].
  for (const auto& element : list) text += (text.size() > 1 ? " " : "") + Show(element);
  return text + "]";
}
// The name, then each argument after a space, from left to right as the comma fold guarantees:
// "R_DELETE_NPC_OBJECT" with 1 and 2 gives "R_DELETE_NPC_OBJECT 1 2". Without arguments the line
// is the bare name.
template <typename... T>
std::string ShowCall(std::string_view name, const T&... arguments) {
  std::string text(name);
  ((text += " " + Show(arguments)), ...);
  return text;
}

// A game scene that notes what it is told.
class GameRecorder : public IVHGame {
 public:
  // Takes over the global pointer without remembering what it held, and the destructor sets it to
  // null. Two recorders must therefore not overlap: the first one to go would leave the other
  // without calls.
  GameRecorder() { Instance = this; }
  ~GameRecorder() { Instance = nullptr; }

  // One line per call, in the order they came. Nothing here empties it, so a test that runs for
  // long has to clear it itself.
  std::vector<std::string> calls;
  // Handed out by reference, so whatever the caller writes to the player's action lands here,
  // where a test can read it.
  G_ACTION_INFO my_action;
  bool is_gm = false;
  // The answer of FindPlayerClientIndex whatever it is asked for; its arguments are ignored.
  int client_index = -1;

  G_ACTION_INFO& MyPlayerAction() override { return my_action; }
  bool IsMyPlayerGM() override { return is_gm; }
  int FindPlayerClientIndex(int, int) override { return client_index; }

  // The avatar's record reads as its quoted name, so index 1, unique 2 and the name Hero give
  // "R_INSERT_AVATAR_OBJECT 1 2 'Hero'".
  void R_INSERT_AVATAR_OBJECT(int index, int unique, const G_OBJECT_FOR_AVATAR& record) override {
    Note("R_INSERT_AVATAR_OBJECT", index, unique, record);
  }
  void R_INSERT_NPC_OBJECT(int index, int unique, const G_OBJECT_FOR_NPC& record) override {
    Note("R_INSERT_NPC_OBJECT", index, unique, record);
  }
  void R_INSERT_MONSTER_OBJECT(int index, int unique, const G_OBJECT_FOR_MONSTER& record) override {
    Note("R_INSERT_MONSTER_OBJECT", index, unique, record);
  }
  void R_INSERT_ITEM_OBJECT(int index, int unique, const G_OBJECT_FOR_ITEM& record) override {
    Note("R_INSERT_ITEM_OBJECT", index, unique, record);
  }
  void R_DELETE_AVATAR_OBJECT(int index, int unique) override {
    Note("R_DELETE_AVATAR_OBJECT", index, unique);
  }
  void R_DELETE_NPC_OBJECT(int index, int unique) override {
    Note("R_DELETE_NPC_OBJECT", index, unique);
  }
  void R_DELETE_MONSTER_OBJECT(int index, int unique) override {
    Note("R_DELETE_MONSTER_OBJECT", index, unique);
  }
  void R_DELETE_ITEM_OBJECT(int index, int unique) override {
    Note("R_DELETE_ITEM_OBJECT", index, unique);
  }
  // The action is shown by its index after the word "action", as in "R_G_ACTION_INFO_OK 1 5 9
  // action 3".
  void R_G_ACTION_INFO_OK(int sort, int index, int unique, const G_ACTION_INFO& action) override {
    Note("R_G_ACTION_INFO_OK", sort, index, unique, action);
  }
  // Nine bare numbers: the result, three for the one beaten, three for the one hitting, then
  // action and damage. A test should give them different values, or a swap of two arguments goes
  // unseen.
  void R_HIT_INFO(int hitResult, int beatenSort, int beatenIndex, int beatenUnique, int hitSort,
                  int hitIndex, int hitUnique, int hitActionIndex, int hitDamage) override {
    Note("R_HIT_INFO", hitResult, beatenSort, beatenIndex, beatenUnique, hitSort, hitIndex,
         hitUnique, hitActionIndex, hitDamage);
  }
  void R_EXPERIENCE_INFO(float levelExperience, int petExperience, int monsterIndex,
                         float addLevelExperience) override {
    Note("R_EXPERIENCE_INFO", levelExperience, petExperience, monsterIndex, addLevelExperience);
  }
  void R_BOSS_DAMAGE_INFO(int sort, int totalDamage) override {
    Note("R_BOSS_DAMAGE_INFO", sort, totalDamage);
  }
  void R_OBJECT_INVINCIBILITY_INFO(int sort, int index, int unique, int state, int time) override {
    Note("R_OBJECT_INVINCIBILITY_INFO", sort, index, unique, state, time);
  }
  void R_OBJECT_LIFE_INFO(int sort, int index, int unique, int maximum, int present) override {
    Note("R_OBJECT_LIFE_INFO", sort, index, unique, maximum, present);
  }
  void R_OBJECT_MANA_INFO(int sort, int index, int unique, int maximum, int present) override {
    Note("R_OBJECT_MANA_INFO", sort, index, unique, maximum, present);
  }
  void R_OBJECT_SKILL_BUFF_INFO(int sort, int index, int unique, int slot, int value,
                                int time) override {
    Note("R_OBJECT_SKILL_BUFF_INFO", sort, index, unique, slot, value, time);
  }
  void R_OBJECT_PET_EXPERIENCE_INFO(int sort, int index, int unique, int petExperience) override {
    Note("R_OBJECT_PET_EXPERIENCE_INFO", sort, index, unique, petExperience);
  }
  void R_OBJECT_LEVEL_INFO(int sort, int index, int unique, int level) override {
    Note("R_OBJECT_LEVEL_INFO", sort, index, unique, level);
  }
  void R_OBJECT_KILL_PLAYER_POINT_INFO(int sort, int index, int unique, int point1,
                                       int point2) override {
    Note("R_OBJECT_KILL_PLAYER_POINT_INFO", sort, index, unique, point1, point2);
  }
  void R_OBJECT_COSTUME_STATE(int sort, int index, int unique, int costumeViewState) override {
    Note("R_OBJECT_COSTUME_STATE", sort, index, unique, costumeViewState);
  }
  void R_OBJECT_GUILD_FLAG_STATE(int index, int unique, int guildFlagState) override {
    Note("R_OBJECT_GUILD_FLAG_STATE", index, unique, guildFlagState);
  }
  // The interface passes the item by non-const reference, so a scene may change it; the recorder
  // only reads it.
  void R_OBJECT_EQUIP_INFO(int sort, int index, int unique, int equipInfoIndex,
                           ITEM_FACTOR& item) override {
    Note("R_OBJECT_EQUIP_INFO", sort, index, unique, equipInfoIndex, item);
  }
  void R_OBJECT_COMMUNITY_INFO(int index, int unique, int info1, int info2, int info3, int info4,
                               const std::string& name, float x, float y, float z) override {
    Note("R_OBJECT_COMMUNITY_INFO", index, unique, info1, info2, info3, info4, name, x, y, z);
  }
  void R_OBJECT_PARTY_INFO(int workSort, int index, int unique,
                           G_PARTY_INFO& party) override {
    Note("R_OBJECT_PARTY_INFO", workSort, index, unique, party);
  }
  // Two guild names end up in the line: the one awaiting a permit in the middle, and the name from
  // the guild's record at the end, which is all that is shown of that record.
  void R_OBJECT_GUILD_INFO(int workSort, int index, int unique, int guildMemberIndex,
                           int guildCreateTime, int guildPermitTime,
                           const std::string& guildNameForPermit, int guildEnterTime,
                           int guildLeaveTime, const G_GUILD_INFO& guild) override {
    Note("R_OBJECT_GUILD_INFO", workSort, index, unique, guildMemberIndex, guildCreateTime,
         guildPermitTime, guildNameForPermit, guildEnterTime, guildLeaveTime, guild);
  }
  void R_INVENTORY_INFO_UI(int inventoryInfoIndex, int workSort, ITEM_FACTOR& item) override {
    Note("R_INVENTORY_INFO_UI", inventoryInfoIndex, workSort, item);
  }
  void R_SKILL_INFO(int skillPoint, int slot, int skillNumber, int skillGrade) override {
    Note("R_SKILL_INFO", skillPoint, slot, skillNumber, skillGrade);
  }
  void R_ZONE_851_TYPE_TIME_INFO(int time) override { Note("R_ZONE_851_TYPE_TIME_INFO", time); }
  void UpdateRankEffect() override { Note("UpdateRankEffect"); }
  void R_NEWS_INFO_GetPetComPoseItem(const std::string& avatarName,
                                     const ITEM_FACTOR& item) override {
    Note("R_NEWS_INFO_GetPetComPoseItem", avatarName, item);
  }
  void R_NEWS_INFO_EnhanceAppeal(const std::string& avatarName, const ITEM_FACTOR& item) override {
    Note("R_NEWS_INFO_EnhanceAppeal", avatarName, item);
  }
  void R_NEWS_INFO_GetItemGrade4(const std::string& avatarName, const ITEM_FACTOR& item) override {
    Note("R_NEWS_INFO_GetItemGrade4", avatarName, item);
  }
  void R_NEWS_INFO_CharRanking(int sort, int rank, const std::string& avatarName,
                               const ITEM_FACTOR& item) override {
    Note("R_NEWS_INFO_CharRanking", sort, rank, avatarName, item);
  }
  void R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR(const std::string& avatarName) override {
    Note("R_NEWS_INFO_ITEM_COLLECTION_ALL_CLEAR", avatarName);
  }
  // The three counts form one bracketed argument: 1, 0 and 2 read [1 0 2].
  void UpdatePortal(const std::array<int, 3>& guardCounts) override {
    Note("UpdatePortal", guardCounts);
  }
  // Here damageSort comes before monsterIndex, while the tribe stone call below has them the other
  // way round. Both are ints, so the compiler wouldn't notice a mix-up; the recorded order would.
  void R_NEWS_INFO_GuardTowerState(int tribe1, int tribe2, const std::string& guildName,
                                   const std::string& avatarName, int zoneNumber, int damageSort,
                                   int monsterIndex) override {
    Note("R_NEWS_INFO_GuardTowerState", tribe1, tribe2, guildName, avatarName, zoneNumber,
         damageSort, monsterIndex);
  }
  void R_NEWS_INFO_TribeStone_State(int tribe1, int tribe2, const std::string& guildName,
                                    const std::string& avatarName, int zoneNumber, int monsterIndex,
                                    int damageSort) override {
    Note("R_NEWS_INFO_TribeStone_State", tribe1, tribe2, guildName, avatarName, zoneNumber,
         monsterIndex, damageSort);
  }
  void R_NEWS_INFO_ZONE49_OCCUPY(int tribe, const std::string& guildName,
                                 const std::string& avatarName, int sort) override {
    Note("R_NEWS_INFO_ZONE49_OCCUPY", tribe, guildName, avatarName, sort);
  }
  void R_NEWS_INFO_ZONE91_OCCUPY(int tribe, const std::string& guildName,
                                 const std::string& avatarName, int sort) override {
    Note("R_NEWS_INFO_ZONE91_OCCUPY", tribe, guildName, avatarName, sort);
  }
  void R_NEWS_INFO_GuildRanking(int rank, int tribe, const std::string& guildName, int gold,
                                int silver) override {
    Note("R_NEWS_INFO_GuildRanking", rank, tribe, guildName, gold, silver);
  }
  void R_NEWS_INFO_JackpotInfo(int tribe1, int tribe2, const std::string& guildName,
                               const std::string& avatarName, int itemIndex, int itemNum) override {
    Note("R_NEWS_INFO_JackpotInfo", tribe1, tribe2, guildName, avatarName, itemIndex, itemNum);
  }
  void R_NEWS_INFO_JackpotResult() override { Note("R_NEWS_INFO_JackpotResult"); }
  // The rows read as one list of names and points, such as ['a'=10 'b'=20].
  void R_NEWS_INFO_TribeWar_RankInfo(VHRankRows& rows) override {
    Note("R_NEWS_INFO_TribeWar_RankInfo", rows);
  }
  void R_NEWS_INFO_TribeWar_RankInfo_World(VHRankRows& rows) override {
    Note("R_NEWS_INFO_TribeWar_RankInfo_World", rows);
  }
  void R_NEWS_INFO_TribeWar_10TimesKillInfo(int tribe, const std::string& guildName,
                                            const std::string& avatarName, int point) override {
    Note("R_NEWS_INFO_TribeWar_10TimesKillInfo", tribe, guildName, avatarName, point);
  }
  // The bool is promoted to int and so shown as 1 or 0: zone 7, monster 12 and true give
  // "R_NEWS_INFO_FieldBossAlarm 7 12 1".
  void R_NEWS_INFO_FieldBossAlarm(int zoneNumber, int monsterIndex, bool isSpawnOrKilled) override {
    Note("R_NEWS_INFO_FieldBossAlarm", zoneNumber, monsterIndex, isSpawnOrKilled);
  }
  void R_NEWS_INFO_FieldAuctionItemInfo(int auctionIndex, ITEM_FACTOR& item,
                                        int state) override {
    Note("R_NEWS_INFO_FieldAuctionItemInfo", auctionIndex, item, state);
  }
  void R_NEWS_INFO_FieldAuction(int time, int price, const std::string& avatarName,
                                ITEM_FACTOR& item, int auctionState) override {
    Note("R_NEWS_INFO_FieldAuction", time, price, avatarName, item, auctionState);
  }
  void R_NEWS_INFO_LDdungeonTime(int maxTime, int remainTime) override {
    Note("R_NEWS_INFO_LDdungeonTime", maxTime, remainTime);
  }
  void R_NEWS_INFO_FOR_MY_WORLD_RANK(int rank) override {
    Note("R_NEWS_INFO_FOR_MY_WORLD_RANK", rank);
  }
  void R_NEWS_INFO_FieldBobusangAlarm(int zoneNumber) override {
    Note("R_NEWS_INFO_FieldBobusangAlarm", zoneNumber);
  }
  // Each list keeps its own brackets, as in ['a' 'b'] [1 2] [10 20], so lists of unequal length
  // show up as they are.
  void R_NEWS_INFO_BobusangRankInfo(const std::vector<std::string>& names,
                                    const std::vector<int>& levels,
                                    const std::vector<int>& points) override {
    Note("R_NEWS_INFO_BobusangRankInfo", names, levels, points);
  }

 private:
  // The arguments become text at once and no reference to them is kept, so a record that changes
  // or goes away after the call doesn't alter the line. An argument type that no Show overload
  // accepts fails to compile here.
  template <typename... T>
  void Note(std::string_view name, const T&... arguments) {
    calls.push_back(ShowCall(name, arguments...));
  }
};
