/*
 * Files what the server tells of parties under two heads: the members of the player's own party,
 * and the parties a search has found. A member's report is sorted by its party name, the own party
 * first, and the returned About tells the caller which display to redraw. The own party's name and
 * member names come from G_PARTY_INFO, so that has to be current before a report is filed.
 */
#include "client/VHUI/VHUIGame/VHUIParty/VHPartyBook.h"

#include <algorithm>

#include "client/VHGlobalData/VH_GLOBAL_DATA.h"

static auto NameOf(const C_PartyInfo& party) {
  return party.PartyInfo.mPartyName;
}

void VHPartyBook::UpdatePartyInfo(const G_PARTY_INFO& info) {
  const auto known = std::ranges::find(_PartyInfoList, info.mPartyName, NameOf);
  const auto members = std::ranges::count_if(info.mMemberName, [](auto& m) { return !m.empty(); });
  // A listed party is refreshed even once it is full, and keeps its MemberList. A new one needs a
  // free seat: 2 names of 3 get in, 3 of 3 do not.
  if (known != _PartyInfoList.end())
    known->PartyInfo = info;
  else if (members < info.mMemberNum)
    _PartyInfoList.push_back({info, {}});
}

VHPartyBook::About VHPartyBook::UpdateMember(C_PartyMemberInfo member) {
  const std::string& own = VH_GLOBAL_DATA::G_PARTY_INFO.mPartyName;
  // A party goes by its leader's name.
  member.IsPartyOwner = member.tPartyName == member.tMemberName;
  if (!own.empty() && member.tPartyName == own) {
    C_PartyMemberInfo* place = PlaceFor(member.tMemberName);
    if (!place) return About::NOBODY;
    *place = member;
    place->IsLogIn = true;
    return About::OWN;
  }
  const auto party = std::ranges::find(_PartyInfoList, member.tPartyName, NameOf);
  if (party == _PartyInfoList.end()) return About::NOBODY;
  auto& list = party->MemberList;
  const auto known = std::ranges::find(list, member.tMemberName, &C_PartyMemberInfo::tMemberName);
  if (known != list.end())
    *known = member;
  else if (std::ssize(list) < party->PartyInfo.mMemberNum)
    list.push_back(member);
  // Also the answer when the list was full and the member was left out.
  return About::FOUND;
}

const C_PartyMemberInfo* VHPartyBook::Find(const std::string& member) const {
  const auto place = std::ranges::find(_MyPartyMemberInfo, member, &C_PartyMemberInfo::tMemberName);
  // An empty name would match an unused place, so it counts as not found.
  return member.empty() || place == _MyPartyMemberInfo.end() ? nullptr : &*place;
}

// The member's own, or that of somebody who has left.
C_PartyMemberInfo* VHPartyBook::PlaceFor(const std::string& member) {
  const auto& names = VH_GLOBAL_DATA::G_PARTY_INFO.mMemberName;
  if (const auto* place = Find(member)) return const_cast<C_PartyMemberInfo*>(place);
  // Places of those no longer named in G_PARTY_INFO are reused, or five departures would fill the
  // array for good.
  const auto free = std::ranges::find_if(_MyPartyMemberInfo, [&](const auto& place) {
    return place.tMemberName.empty() || !std::ranges::count(names, place.tMemberName);
  });
  return free == _MyPartyMemberInfo.end() ? nullptr : &*free;
}

void VHPartyBook::Clear() {
  _PartyInfoList.clear();
  _MyPartyMemberInfo = {};
}
