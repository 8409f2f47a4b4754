#pragma once

// The skills that the rules know by their index. Three columns for each tribe: its weapons.
namespace VHSkillIndex {

// A row for each grade of attack.
inline constexpr int ATTACKS[12][9] = {
    {8, 12, 16, 31, 27, 35, 46, 50, 54},           {9, 13, 17, 32, 28, 36, 47, 51, 55},
    {10, 14, 18, 33, 29, 37, 48, 52, 56},          {58, 60, 62, 66, 64, 68, 70, 72, 74},
    {59, 61, 63, 67, 65, 69, 71, 73, 75},          {85, 87, 89, 93, 91, 95, 97, 99, 101},
    {86, 88, 90, 94, 92, 96, 98, 100, 102},        {112, 113, 114, 116, 115, 117, 118, 119, 120},
    {121, 123, 125, 127, 129, 131, 133, 135, 137}, {122, 124, 126, 128, 130, 132, 134, 136, 138},
    {139, 141, 143, 145, 147, 149, 151, 153, 155}, {140, 142, 144, 146, 148, 150, 152, 154, 156},
};
inline constexpr int WEAPON_BUFFS[9] = {11, 15, 19, 34, 30, 38, 49, 53, 57};

}  // namespace VHSkillIndex
