#pragma once

#include "server/practice/Dice.h"
#include "server/practice/ZonePlayer.h"

// Skill books. 0: there is none.
int ManualOf(int skill);
// One that the player can read and use with its weapon, for somebody of about that level.
int FindManual(const G_OBJECT_FOR_AVATAR& reader, int level, Dice& dice);
