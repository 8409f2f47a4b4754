#pragma once

#include "server/practice/Dice.h"
#include "server/practice/ZonePlayer.h"

inline constexpr int kLastTaught = 57;  // skills up to this one are learned without a manual, too

// Skill books. 0: there is none.
int ManualOf(int skill);
// One that the player needs to learn a skill for its weapon, for somebody of about that level.
int FindManual(const G_OBJECT_FOR_AVATAR& reader, int level, Dice& dice);
