/*
 * Rankings of guilds and avatars as fixed-size records that travel as one block. Each row type
 * names its fields once in Wire, in the order their bytes take, and G_RANK_INFO strings whole
 * tables of such rows together the same way. The static_asserts hold the byte sizes, so a field
 * added, dropped or resized stops the build.
 */
#pragma once

#include <array>
#include <string>

#include "engine/net/Wire.h"

struct RANK_GUILD_INFO_FACTOR {
  std::string mGuildName;
  int mMarkSort = 0;
  int mMarkColor = 0;
  int mTribe = 0;
  std::string mMaster;
  int mGrade = 0;
  int mPerson = 0;
  int mScore_1 = 0;
  int mScore_3 = 0;

  // The order here is the byte order on the wire, whatever the order of the members. Because r is
  // a deduced reference, the same list serves const and mutable records.
  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Name<42>(r.mGuildName), r.mMarkSort, r.mMarkColor, r.mTribe,
                        wire::Name<42>(r.mMaster), r.mGrade, r.mPerson, r.mScore_1, r.mScore_3);
  }
};
static_assert(wire::Size<RANK_GUILD_INFO_FACTOR> == 112);

struct RANK_AVATAR_INFO_FACTOR {
  int mTribe_1 = 0;
  int mTribe_2 = 0;
  std::string mGuildName;
  int mMarkSort = 0;
  int mMarkColor = 0;
  std::string mAvatarName;
  int mLevel = 0;
  int mKillPlayerPoint_1 = 0;
  int mKillPlayerPoint_3 = 0;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(r.mTribe_1, r.mTribe_2, wire::Name<42>(r.mGuildName), r.mMarkSort,
                        r.mMarkColor, wire::Name<42>(r.mAvatarName), r.mLevel, r.mKillPlayerPoint_1,
                        r.mKillPlayerPoint_3);
  }
};
// Seven ints and two names, 28 + 84 = 112, the same as a guild row though the fields lie
// differently. The check sees only the sum: two swapped ints would still pass.
static_assert(wire::Size<RANK_AVATAR_INFO_FACTOR> == 112);

// All rankings; tribe 0 ranks all tribes together. Several hundred kilobytes: keep it off the
// stack.
struct G_RANK_INFO {
  std::array<RANK_GUILD_INFO_FACTOR, 100> mRANK_TRIBE_0_GUILD_INFO;
  std::array<RANK_GUILD_INFO_FACTOR, 100> mRANK_TRIBE_1_GUILD_INFO;
  std::array<RANK_GUILD_INFO_FACTOR, 100> mRANK_TRIBE_2_GUILD_INFO;
  std::array<RANK_GUILD_INFO_FACTOR, 100> mRANK_TRIBE_3_GUILD_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 300> mRANK_TRIBE_0_AVATAR_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 300> mRANK_TRIBE_1_AVATAR_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 300> mRANK_TRIBE_2_AVATAR_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 300> mRANK_TRIBE_3_AVATAR_INFO;
  // 23 rows for each tribe, and no table for tribe 0.
  std::array<RANK_AVATAR_INFO_FACTOR, 23> mTRIBE_1_MASTER_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 23> mTRIBE_2_MASTER_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 23> mTRIBE_3_MASTER_INFO;
  std::array<RANK_AVATAR_INFO_FACTOR, 300> mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(
        r.mRANK_TRIBE_0_GUILD_INFO, r.mRANK_TRIBE_1_GUILD_INFO, r.mRANK_TRIBE_2_GUILD_INFO,
        r.mRANK_TRIBE_3_GUILD_INFO, r.mRANK_TRIBE_0_AVATAR_INFO, r.mRANK_TRIBE_1_AVATAR_INFO,
        r.mRANK_TRIBE_2_AVATAR_INFO, r.mRANK_TRIBE_3_AVATAR_INFO, r.mTRIBE_1_MASTER_INFO,
        r.mTRIBE_2_MASTER_INFO, r.mTRIBE_3_MASTER_INFO, r.mRANK_TRIBE_0_AVATAR_INFO_FOR_Z_451_TYPE);
  }
};
// 400 guild rows and 1,200 + 69 + 300 avatar rows make 1,969 rows of 112 bytes, or 220,528.
static_assert(wire::Size<G_RANK_INFO> == 220'528);
