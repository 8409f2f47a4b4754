#pragma once

#include <array>
#include <string>

#include "engine/net/Wire.h"

struct G_PARTY_INFO {
  std::string mPartyName;  // empty: no party
  int mMemberNum = 0;      // the size chosen for it, 2 to 5
  int mSearchRule = 0;     // 2 can be found by search, 1 can't
  std::array<std::string, 5> mMemberName;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Name<42>(r.mPartyName), r.mMemberNum, r.mSearchRule,
                        wire::Name<42>(r.mMemberName));
  }
};
static_assert(wire::Size<G_PARTY_INFO> == 260);

// The live state of one party member.
struct C_PartyMemberInfo {
  std::string tPartyName;
  std::string tMemberName;
  int tTribe_1 = 0;
  int tTribe_2 = 0;
  int tLevel = 0;
  int tZoneNumber = 0;
  std::array<float, 3> Pos{};
  int tLifeInfo_1 = 0;
  int tLifeInfo_2 = 0;
  bool IsPartyOwner = false;  // not on the wire: the screens set both
  bool IsLogIn = false;

  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Name<42>(r.tPartyName), wire::Name<42>(r.tMemberName), r.tTribe_1,
                        r.tTribe_2, r.tLevel, r.tZoneNumber, r.Pos, r.tLifeInfo_1, r.tLifeInfo_2);
  }
};
static_assert(wire::Size<C_PartyMemberInfo> == 120);

// A guild. The member lists are parallel: one index is one member.
struct G_GUILD_INFO {
  std::string mGuildName;
  int mMarkSort = 0;
  int mMarkColor = 0;  // red × 1,000,000 + green × 1,000 + blue
  int mTribe = 0;
  int mFoundation = 0;
  std::string mMaster;
  int mGrade = 0;
  int mPerson = 0;
  std::array<int, 3> mScore{};
  std::string mNotice;
  std::array<int, 10> mPermitTimeInfo{};  // applications
  std::array<std::string, 10> mPermitNameInfo;
  std::array<int, 10> mPermitLevelInfo{};
  std::array<std::string, 50> mMemberName;
  std::array<int, 50> mMemberLevel{};
  std::array<int, 50> mMemberRole{};  // 1 master, 2 sub-master, 3 member
  std::array<std::string, 50> mMemberCallName;
  std::array<int, 50> mMemberLoginTime{};
  std::array<int, 50> mMemberLogoutTime{};
  int mDelegationTime = 0;      // when a delegation of the mastership takes effect
  std::string mDelegationName;  // empty: none
  int mGoldMoney = 0;
  int mSilverMoney = 0;
  int mGuildRaid_1_Num = 0;
  int mGuildRaid_2_Num = 0;
  int mGuildRaid_3_Num = 0;

  const std::string& GetNoticeInfo() const { return mNotice; }
  void SetNoticeInfo(const std::string& value) { mNotice = value; }

  static constexpr auto Wire(auto& r) {
    return wire::Fields(wire::Name<42>(r.mGuildName), r.mMarkSort, r.mMarkColor, r.mTribe,
                        r.mFoundation, wire::Name<42>(r.mMaster), r.mGrade, r.mPerson, r.mScore,
                        wire::Utf16<482>(r.mNotice), r.mPermitTimeInfo,
                        wire::Name<42>(r.mPermitNameInfo), r.mPermitLevelInfo,
                        wire::Name<42>(r.mMemberName), r.mMemberLevel, r.mMemberRole,
                        wire::Name<42>(r.mMemberCallName), r.mMemberLoginTime, r.mMemberLogoutTime,
                        r.mDelegationTime, wire::Name<42>(r.mDelegationName), r.mGoldMoney,
                        r.mSilverMoney, r.mGuildRaid_1_Num, r.mGuildRaid_2_Num, r.mGuildRaid_3_Num);
  }
};
static_assert(wire::Size<G_GUILD_INFO> == 6'168);
