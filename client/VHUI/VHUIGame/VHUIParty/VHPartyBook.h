#pragma once

#include <array>
#include <string>
#include <vector>

#include "client/VHGlobalData/SocialRecords.h"

// A party that a search has found, and who is in it.
struct C_PartyInfo {
  G_PARTY_INFO PartyInfo;
  std::vector<C_PartyMemberInfo> MemberList;
};

// What the server has told of parties: how the members of the player's own are, and which others
// there are.
class VHPartyBook {
 public:
  enum class About { OWN, FOUND, NOBODY };

  void UpdatePartyInfo(const G_PARTY_INFO& info);
  About UpdateMember(C_PartyMemberInfo member);
  const C_PartyMemberInfo* Find(const std::string& member) const;  // of the own party, or null
  const std::vector<C_PartyInfo>& Found() const { return _PartyInfoList; }
  void InitPartyInfoList() { _PartyInfoList.clear(); }
  void Clear();  // there is no own party any more

 private:
  C_PartyMemberInfo* PlaceFor(const std::string& member);

  std::vector<C_PartyInfo> _PartyInfoList;
  std::array<C_PartyMemberInfo, 5> _MyPartyMemberInfo;
};
