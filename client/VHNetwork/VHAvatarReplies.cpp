/*
 * Applies the server's messages about the player's growth, quests, hot keys, settings and running
 * times. A typical handler reads the fields in wire order, writes them into State and broadcasts
 * last, because many of the events carry no values and their listeners have to find the new ones
 * in State. Handlers that answer a request also end its wait with ClearWait. The functions are
 * private to the file, so the table at the end is what makes them reachable.
 */
#include "client/VHNetwork/VHReplies.h"

// The five numbers are passed on by position, so the wire order has to match the parameter order
// of SetCurAvatarStatPointInfo. Both events come after the write, as neither carries the points.
static void R_STAT_POINT(Net&, Message& m) {
  const auto v = m.Get<std::array<int, 5>>();
  State::SetCurAvatarStatPointInfo(v[0], v[1], v[2], v[3], v[4]);
  VHMessenger<>::Broadcast(Event::R_STAT_POINT);
  VHMessenger<>::Broadcast(Event::UPDATE_NEW_MARKS);
}

static void R_SKILL_POINT(Net&, Message& m) {
  State::SetCurAvatarSkillPoint(m.Get());
  VHMessenger<>::Broadcast(Event::R_SKILL_POINT);
}

// The level goes to the scene and isn't written into State here. The quest event is the one that
// R_QUEST_INFO sends with a work number from the server; this message has none, so a fixed 0 is
// sent.
static void R_OBJECT_LEVEL_INFO(Net&, Message& m) {
  const auto [sort, index, unique, level] = m.Get<std::array<int, 4>>();
  Game().R_OBJECT_LEVEL_INFO(sort, index, unique, level);
  State::ResetCurQuestInfo();  // the next quest depends on the level
  VHMessenger<int>::Broadcast(Event::R_QUEST_INFO, 0);
}

static void R_SKILL_INFO(Net&, Message& m) {
  const auto [points, slot, number, grade] = m.Get<std::array<int, 4>>();
  Game().R_SKILL_INFO(points, slot, number, grade);  // looks whether the skill is new
  State::SetCurAvatarSkillPoint(points);
  // Field 0 of a slot is the skill's number and field 1 its grade. A message of 12, 3, 101, 2
  // leaves 12 points and puts number 101 with grade 2 into slot 3.
  State::SetCurAvatarSkillInfo(slot, 0, number);
  State::SetCurAvatarSkillInfo(slot, 1, grade);
  VHMessenger<>::Broadcast(Event::R_SKILL_INFO);
}

// The slot is read first because it names the target of the second read, which fills the stored
// record in place. at() throws for a slot out of range, a negative one included, before anything
// is written or broadcast.
static void R_ITEM_HOTKEY_INFO(Net&, Message& m) {
  const int slot = m.Get();
  m.Read(State::CUR_AVATAR().mItemHotkeyInfo.at(slot));
  VHMessenger<int>::Broadcast(Event::R_ITEM_HOTKEY_INFO, slot);
}

static void R_SKILL_HOTKEY_INFO(Net&, Message& m) {
  const auto [slot, skill] = m.Get<std::array<int, 2>>();
  State::SetHotSkillInfo(slot, skill);
  VHMessenger<int>::Broadcast(Event::R_SKILL_HOTKEY_INFO, slot);
}

static void R_POTION_STAT_INFO(Net&, Message& m) {
  const auto [sort, value] = m.Get<std::array<int, 2>>();
  State::SetCurAvatarPotionStat(sort, value);
  VHMessenger<>::Broadcast(Event::R_POTION_STAT_INFO);
}

// The ratios stored are those that the reply carries, whatever result says, and not those that
// were asked for.
static void R_AUTO_RECOVERY_RATIO_OK(Net& net, Message& m) {
  const auto [result, life, mana] = m.Get<std::array<int, 3>>();
  net.ClearWait(I);
  State::SetAutoRecoveryRatio(life, mana);
  VHMessenger<>::Broadcast(Event::R_AUTO_RECOVERY_RATIO_OK);
}

// Option 4 goes to the guild flag and other numbers, such as 1, to the community options. 5 and 6
// aren't stored at all, yet the event still goes out for them: a listener has to take their value
// from the event, since State won't have it.
static void R_SET_COMMUNITY_OPTION_INFO_OK(Net& net, Message& m) {
  constexpr int kGuildFlag = 4, kPartyInvitations = 5, kGuildInvitations = 6;
  const auto [result, option, value] = m.Get<std::array<int, 3>>();
  net.ClearWait(I);
  if (option == kGuildFlag) {
    State::SetCurAvatarGuildFlagState(value);
  } else if (option != kPartyInvitations &&
             option != kGuildInvitations) {  // the server keeps those
    State::SetCurAvatarCommuityOptionInfo(option, value);
  }
  VHMessenger<int, int>::Broadcast(Event::R_SET_COMMUNITY_OPTION_INFO_OK, option, value);
}

static void R_SET_AUTO_HUNT_INFO_OK(Net& net, Message& m) {
  const auto [result, setting, value] = m.Get<std::array<int, 3>>();
  net.ClearWait(I);
  State::SetCurAvatarAutoHuntInfo(setting, value);
  VHMessenger<int, int>::Broadcast(Event::R_SET_AUTO_HUNT_INFO_OK, setting, value);
}

// The wait ends before the result is tested, so a refusal ends it too; it then leaves the quest
// and the listeners alone. The reset has to follow the update, or the current quest would be
// worked out from the old numbers.
static void R_QUEST_INFO(Net& net, Message& m) {
  const auto [result, work, v1, v2, v3, v4, v5] = m.Get<std::array<int, 7>>();
  net.ClearWait(I);
  if (result != 0) return;
  State::UpdateQuestInfo(v1, v2, v3, v4, v5);
  State::ResetCurQuestInfo();
  VHMessenger<int>::Broadcast(Event::R_QUEST_INFO, work);
}

// Changes nothing in State, as the message may be about another player: the scene finds the object
// by index and unique number.
static void R_OBJECT_COSTUME_STATE(Net&, Message& m) {
  const auto [sort, index, unique, state] = m.Get<std::array<int, 4>>();
  if (sort == 1) Game().R_OBJECT_COSTUME_STATE(sort, index, unique, state);
}

// Stores the values without an event. The answer to a try is a message of its own,
// R_TRY_QIGONG_OK, which the table turns into an event.
static void R_QIGONG_INFO(Net&, Message& m) {
  const auto [index, value1, value2] = m.Get<std::array<int, 3>>();
  State::SetCurAvatarQigongInfo(index, value1, value2);
}

static void R_PVP_DAMAGE_RATIO_INFO(Net&, Message& m) {
  State::SetCurAvatarPvpDamageRatio(m.Get());
  VHMessenger<>::Broadcast(Event::R_PVP_DAMAGE_RATIO_INFO);
}

// Three numbers, stored under the indexes 0 to 2 in wire order, with no event.
static void R_Z_451_KILL_PLAYER_POINT_INFO(Net&, Message& m) {
  const auto points = m.Get<std::array<int, 3>>();
  for (int i = 0; i < 3; ++i) State::SetCurAvatarZ451KillPlayerPoint(i, points[i]);
}

// The handlers of running times from here to R_ZONE_851_TYPE_TIME_INFO all send
// UPDATE_CLIENT_BUFFS, so a display of the buffs needs to listen to one event only. A new time
// handler should send it as well.
static void R_EXP_DOUBLE_TIME_INFO(Net&, Message& m) {
  const auto [sort, time] = m.Get<std::array<int, 2>>();
  State::SetCurAvatarEXPDOubleTime(sort, time);
  VHMessenger<>::Broadcast(Event::R_EXP_DOUBLE_TIME_INFO);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

static void R_PET_DOUBLE_TIME_INFO(Net&, Message& m) {
  State::SetCurAvatarPetDoubleTime(m.Get());
  VHMessenger<>::Broadcast(Event::R_PET_DOUBLE_TIME_INFO);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

static void R_ZONE_101_TYPE_TIME_INFO(Net&, Message& m) {
  State::SetCurAvatarZ101TypeTime(m.Get());
  VHMessenger<>::Broadcast(Event::R_ZONE_101_TYPE_TIME_INFO);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

// Only the shared event tells of this change, as for zone 171.
static void R_ZONE_126_TYPE_TIME_INFO(Net&, Message& m) {
  State::SetCurAvatarZ126TypeTime(m.Get());
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

static void R_ZONE_171_TYPE_TIME_INFO(Net&, Message& m) {
  State::SetCurAvatarZ171TypeTime(m.Get());
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

static void R_ZONE_851_TYPE_TIME_INFO(Net&, Message& m) {
  // Kept in a variable because two receivers need it: each Get() takes the next number from the
  // message, so a second call wouldn't give the time again.
  const int time = m.Get();
  State::SetCurAvatarZ851TypeTime(time);
  Game().R_ZONE_851_TYPE_TIME_INFO(time);
  VHMessenger<>::Broadcast(Event::R_ZONE_851_TYPE_TIME_INFO);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

// Other sorts end here, so the setter gets 1 or 2 and nothing else. A message of 3, 5 changes
// nothing and sends no event.
static void R_JACKPOT_NUM_INFO(Net&, Message& m) {
  const auto [sort, number] = m.Get<std::array<int, 2>>();
  if (sort != 1 && sort != 2) return;
  State::SetCurAvatarJackPotNum(sort, number);
  VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
}

// Joins each message number to its function; a handler that is missing here is never called. Plain
// answers need no function of their own: the templates make one from the arguments in angle
// brackets, and ToGame passes the message to the named method of the scene.
static constexpr VHReply kReplies[] = {
    // Growth
    {ID::R_STAT_POINT, R_STAT_POINT},
    {ID::R_USE_STAT_POINT_OK, Clear<I>},
    {ID::R_SKILL_POINT, R_SKILL_POINT},
    {ID::R_SKILL_INFO, R_SKILL_INFO},
    {ID::R_USE_SKILL_POINT_OK, Result<I, Event::R_USE_SKILL_POINT_OK>},
    {ID::R_OBJECT_LEVEL_INFO, R_OBJECT_LEVEL_INFO},
    {ID::R_OBJECT_KILL_PLAYER_POINT_INFO, ToGame<&IVHGame::R_OBJECT_KILL_PLAYER_POINT_INFO>},
    {ID::R_QIGONG_INFO, R_QIGONG_INFO},
    {ID::R_TRY_QIGONG_OK, Result<I, Event::R_TRY_QIGONG_OK, 0, 1, 2>},
    {ID::R_POTION_STAT_INFO, R_POTION_STAT_INFO},
    {ID::R_USE_STAT_POTION_RESULT, Result<0, Event::R_USE_STAT_POTION_RESULT, 0, 1>},
    {ID::R_QUEST_INFO, R_QUEST_INFO},
    {ID::R_REVIVE_TIME, Result<0, Event::R_REVIVE_TIME, 0>},

    // Hot keys and settings
    {ID::R_ITEM_HOTKEY_INFO, R_ITEM_HOTKEY_INFO},
    {ID::R_USE_ITEM_HOTKEY_OK, ResultIfOk<I, Event::R_USE_ITEM_HOTKEY_OK, 0, 1>},
    {ID::R_SET_ITEM_HOTKEY_OK, ResultIfOk<I, Event::R_SET_ITEM_HOTKEY_OK, 0, 1, 2>},
    {ID::R_SKILL_HOTKEY_INFO, R_SKILL_HOTKEY_INFO},
    {ID::R_SET_SKILL_HOTKEY_OK, Result<I, Event::R_SET_SKILL_HOTKEY_OK, 0, 1, 2>},
    {ID::R_AUTO_RECOVERY_RATIO_OK, R_AUTO_RECOVERY_RATIO_OK},
    {ID::R_SET_COMMUNITY_OPTION_INFO_OK, R_SET_COMMUNITY_OPTION_INFO_OK},
    {ID::R_SET_AUTO_HUNT_INFO_OK, R_SET_AUTO_HUNT_INFO_OK},
    {ID::R_CHANGE_COSTUME_USE_STATE_OK, ResultIfOk<I, Event::R_CHANGE_COSTUME_USE_STATE_OK, 0, 1>},
    {ID::R_OBJECT_COSTUME_STATE, R_OBJECT_COSTUME_STATE},
    {ID::R_OBJECT_GUILD_FLAG_STATE, ToGame<&IVHGame::R_OBJECT_GUILD_FLAG_STATE>},

    // Times and counters
    {ID::R_PVP_DAMAGE_RATIO_INFO, R_PVP_DAMAGE_RATIO_INFO},
    {ID::R_Z_451_KILL_PLAYER_POINT_INFO, R_Z_451_KILL_PLAYER_POINT_INFO},
    {ID::R_EXP_DOUBLE_TIME_INFO, R_EXP_DOUBLE_TIME_INFO},
    {ID::R_PET_DOUBLE_TIME_INFO, R_PET_DOUBLE_TIME_INFO},
    {ID::R_ZONE_101_TYPE_TIME_INFO, R_ZONE_101_TYPE_TIME_INFO},
    {ID::R_ZONE_126_TYPE_TIME_INFO, R_ZONE_126_TYPE_TIME_INFO},
    {ID::R_ZONE_171_TYPE_TIME_INFO, R_ZONE_171_TYPE_TIME_INFO},
    {ID::R_ZONE_851_TYPE_TIME_INFO, R_ZONE_851_TYPE_TIME_INFO},
    {ID::R_JACKPOT_NUM_INFO, R_JACKPOT_NUM_INFO},
};
// The span only points at the array, which lives as long as the program. A const at namespace
// scope is private to its file unless an extern declaration comes first, so the include above is
// needed for others to link to it.
const std::span<const VHReply> VHAvatarReplies = kReplies;
