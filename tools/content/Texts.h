#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tools/content/World.h"

// The texts of the game's screens, written by hand in content/texts/*.txt, a line for each:
//
//   10031 | You don't have enough mana. | 내공이 부족합니다. | มานาไม่พอ      # starts a note
//
// "\n" is a line end; quotes keep the blanks at the ends of a text and aren't shown themselves.
void ReadTexts(std::string_view file, const std::string& name, World& world,
               std::vector<std::string>& problems);
void ReadTextFiles(const std::string& folder, World& world, std::vector<std::string>& problems);
// The texts that the client brings along (rows "number,text") would be replaced without a word.
void CheckBuiltInTexts(std::string_view table, const World& world,
                       std::vector<std::string>& problems);
