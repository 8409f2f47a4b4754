/*
 * Turns replies about objects, fights, experience and the world into calls on the game, changes of
 * State and events. Rows of the table that need nothing more hand the message straight to one game
 * method; the functions here also release a wait, compare with the old values or tell listeners.
 * State is updated before the events go out, so listeners find the new values there.
 */
#include "client/VHNetwork/VHReplies.h"

static bool IsOneOf(int value, std::initializer_list<int> values) {
  return std::find(values.begin(), values.end(), value) != values.end();
}

// The local player acts before the server agrees, so its own action comes back as an echo that must
// not start again what already runs.
static void R_G_ACTION_INFO_OK(Net& net, Message& m) {
  int sort, index, unique;
  G_ACTION_INFO action;
  m.Read(sort, index, unique, action);
  // Index and unique number must both match before this counts as the player's own echo; anything
  // else goes straight to the game.
  if (sort == 1 && index == State::MY_OBJECT_INDEX && unique == State::MY_UNIQUE_NUMEBR) {
    // Released ahead of the early returns, so a dropped echo still ends the wait.
    net.ClearWait(A);
    G_ACTION_INFO& mine = Game().MyPlayerAction();
    const bool runs_already = mine.mIndex == action.mIndex;
    // While 2 runs, an echo of 2 stops here, but an echo of 3 goes on to the game.
    if (IsOneOf(action.mIndex, {2, 3, 4, 5, 100, 101}) && runs_already) return;
    // These take over the server's speed even when the echo is then dropped; a GM keeps the local
    // speed.
    if (IsOneOf(action.mIndex, {6, 7, 8, 9, 50})) {
      if (!Game().IsMyPlayerGM()) mine.mSpeed = action.mSpeed;
      if (runs_already) return;
    }
  }
  Game().R_G_ACTION_INFO_OK(sort, index, unique, action);
}

static void R_HIT_INFO(Net&, Message& m) {
  // The message has the result fourth, after the beaten object, while the game takes it first.
  const auto [beaten_sort, beaten_index, beaten_unique, result, sort, index, unique, action,
              damage] = m.Get<std::array<int, 9>>();
  Game().R_HIT_INFO(result, beaten_sort, beaten_index, beaten_unique, sort, index, unique, action,
                    damage);
}

static void R_EXPERIENCE_INFO(Net&, Message& m) {
  float experience, gained;
  int pet_experience, monster;
  m.Read(experience, pet_experience, monster, gained);
  // Computed before the new total is stored: going from 1000 to 1200 gives -200.
  const float lost = State::CUR_AVATAR().mExperience - experience;  // below 0 for a gain
  State::SetCurAvatarExperience(experience);
  State::SetPetExperience(pet_experience);
  Game().R_EXPERIENCE_INFO(experience, pet_experience, monster, gained);
  VHMessenger<float, int>::Broadcast(Event::R_EXPERIENCE_INFO, lost, monster);
}

static void R_WORLD_INFO(Net&, Message& m) {
  constexpr int kStoneTaken = 56;
  int work, value, tribe;
  m.Read(work, value, tribe, State::G_WORLD_INFO);
  if (work == kStoneTaken) {
    State::SetWorldInfo_Tribe_Stone(value, tribe);
    VHMessenger<>::Broadcast(Event::TRIBE_STONE_INFO_REFRESH);
  }
  // So 56 raises three events in all, 7 and 36 raise two, and other values just the last.
  if (IsOneOf(work, {7, 36, kStoneTaken})) VHMessenger<>::Broadcast(Event::UPDATE_CLIENT_BUFFS);
  VHMessenger<int, int, int>::Broadcast(Event::R_WORLD_INFO, work, value, tribe);
}

static constexpr VHReply kReplies[] = {
    {ID::R_INSERT_AVATAR_OBJECT, ToGame<&IVHGame::R_INSERT_AVATAR_OBJECT>},
    {ID::R_INSERT_NPC_OBJECT, ToGame<&IVHGame::R_INSERT_NPC_OBJECT>},
    {ID::R_INSERT_MONSTER_OBJECT, ToGame<&IVHGame::R_INSERT_MONSTER_OBJECT>},
    {ID::R_INSERT_ITEM_OBJECT, ToGame<&IVHGame::R_INSERT_ITEM_OBJECT>},
    {ID::R_DELETE_AVATAR_OBJECT, ToGame<&IVHGame::R_DELETE_AVATAR_OBJECT>},
    {ID::R_DELETE_NPC_OBJECT, ToGame<&IVHGame::R_DELETE_NPC_OBJECT>},
    {ID::R_DELETE_MONSTER_OBJECT, ToGame<&IVHGame::R_DELETE_MONSTER_OBJECT>},
    {ID::R_DELETE_ITEM_OBJECT, ToGame<&IVHGame::R_DELETE_ITEM_OBJECT>},

    {ID::R_INVALID_T_G_ACTION_INFO_1, Clear<A>},
    {ID::R_G_ACTION_INFO_OK, R_G_ACTION_INFO_OK},
    {ID::R_HIT_INFO, R_HIT_INFO},
    {ID::R_EXPERIENCE_INFO, R_EXPERIENCE_INFO},
    {ID::R_OBJECT_INVINCIBILITY_INFO, ToGame<&IVHGame::R_OBJECT_INVINCIBILITY_INFO>},
    {ID::R_OBJECT_LIFE_INFO, ToGame<&IVHGame::R_OBJECT_LIFE_INFO>},
    {ID::R_OBJECT_MANA_INFO, ToGame<&IVHGame::R_OBJECT_MANA_INFO>},
    {ID::R_OBJECT_SKILL_BUFF_INFO, ToGame<&IVHGame::R_OBJECT_SKILL_BUFF_INFO>},
    {ID::R_OBJECT_PET_EXPERIENCE_INFO, ToGame<&IVHGame::R_OBJECT_PET_EXPERIENCE_INFO>},
    {ID::R_BOSS_DAMAGE_INFO, ToGame<&IVHGame::R_BOSS_DAMAGE_INFO>},
    {ID::R_ZONE_TELEPORT_OK, Result<A | I, Event::R_ZONE_TELEPORT_OK, 0>},

    {ID::R_WORLD_INFO, R_WORLD_INFO},
    {ID::R_NEWS_INFO, [](Net&, Message& m) { HandleNews(m); }},
};
const std::span<const VHReply> VHWorldReplies = kReplies;
