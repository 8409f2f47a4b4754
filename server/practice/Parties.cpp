/*
 * Keeps each party as a record of names and tells the players what changes in it. A party bears
 * the name of its founder, who leads it, and a free place holds an empty name. The requests check
 * first, then change the record, then tell the zone or the members, and find_ turns a name into a
 * player while that one is in a zone. Step finds company for a party that a client has just
 * founded and repeats how the members are every two seconds. Players of the server give up their
 * places to clients.
 */
#include "server/practice/Parties.h"

#include <algorithm>
#include <utility>

#include "server/practice/ZoneWorld.h"

using ID = VHPacketID;

namespace {

bool Has(const G_PARTY_INFO& party, const std::string& member) {
  return std::ranges::count(party.mMemberName, member) > 0;
}
bool HasPlace(const G_PARTY_INFO& party) {
  // Places beyond the agreed size are empty too and mustn't count. A party of 3 with 2 members has
  // 3 empty names, more than 5 - 3 = 2, so one more fits.
  return std::ranges::count(party.mMemberName, "") > 5 - party.mMemberNum;
}
bool IsValid(int size, int search_rule) {
  return size >= 2 && size <= 5 && (search_rule == 1 || search_rule == 2);
}

}  // namespace

// Who is played by the server makes way for others, but in its own party.
std::string Parties::MadeUpGuest(const G_PARTY_INFO& party) const {
  for (const std::string& member : party.mMemberName) {
    const ZonePlayer* player = find_(member);
    if (player && !player->IsClient() && member != party.mPartyName) return member;
  }
  return {};
}

bool Parties::IsOpen(const G_PARTY_INFO& party, const ZonePlayer& to) const {
  constexpr int kCanBeFound = 2;
  return party.mSearchRule == kCanBeFound &&
         (HasPlace(party) || (to.IsClient() && !MadeUpGuest(party).empty()));
}

Parties::List::iterator Parties::Find(const std::string& member) {
  // An empty name would match the free places of other parties, so it finds none.
  return std::ranges::find_if(
      parties_, [&](const auto& party) { return !member.empty() && Has(party, member); });
}

G_PARTY_INFO Parties::Of(const std::string& member) const {
  const auto found = const_cast<Parties*>(this)->Find(member);
  return found == parties_.end() ? G_PARTY_INFO{} : *found;
}

// Everybody in its zone sees whose party a player is in.
void Parties::TellAll(const ZonePlayer& about, Work work, const G_PARTY_INFO& party) {
  about.zone->Tell(ID::R_OBJECT_PARTY_INFO, about.name.index, about.name.unique, int{work}, party);
}

void Parties::TellMembers(Work work, const G_PARTY_INFO& party) {
  for (const std::string& member : party.mMemberName) {
    if (ZonePlayer* player = find_(member)) {
      player->Send(ID::R_OBJECT_PARTY_INFO, player->name.index, player->name.unique, int{work},
                   party);
    }
  }
}

void Parties::Describe(const G_PARTY_INFO& party, ZonePlayer& to) const {
  const double now = engine::TheClock().RealTime();
  for (const std::string& member : party.mMemberName) {
    const ZonePlayer* player = find_(member);
    if (!player) {  // its own party sees that it is away
      if (!member.empty() && Has(party, to.me.mAvatarName))
        to.Send(ID::R_PARTY_MEMBER_INFO, C_PartyMemberInfo{party.mPartyName, member});
      continue;
    }
    const auto& me = player->me;
    to.Send(ID::R_PARTY_MEMBER_INFO,
            C_PartyMemberInfo{party.mPartyName, member, me.mTribe[0], me.mTribe[1], me.mLevel,
                              player->zone->plan.number, player->PlaceAt(now), me.mLifeInfo[0],
                              me.mLifeInfo[1]});
  }
}

bool Parties::Create(ZonePlayer& by, int size, int search_rule) {
  const std::string& name = by.me.mAvatarName;
  if (!IsValid(size, search_rule) || Find(name) != parties_.end()) return false;
  const auto& party = parties_.emplace_back(G_PARTY_INFO{name, size, search_rule, {name}});
  by.me.mPartyName = name;
  TellAll(by, kCreated, party);
  TellMembers(kOptions, party);
  // Only the party of a client gets company, and not at once: Step looks for it in its next round.
  if (by.IsClient()) awaits_company_ = name;
  return true;
}

bool Parties::Change(const ZonePlayer& by, int size, int search_rule) {
  const auto party = Find(by.me.mAvatarName);
  if (!IsValid(size, search_rule) || party == parties_.end() ||
      party->mPartyName != by.me.mAvatarName)
    return false;
  party->mMemberNum = size;
  party->mSearchRule = search_rule;
  TellMembers(kOptions, *party);
  return true;
}

bool Parties::Search(ZonePlayer& by) {
  for (ZonePlayer* player : by.zone->Players()) {  // one of those about looks for company, too
    // The loop ends at the first one of the same tribe that has a party or founds one, so a search
    // adds at most one party.
    if (player->IsClient() || player->me.mTribe != by.me.mTribe) continue;
    if (Find(player->me.mAvatarName) != parties_.end() || Create(*player, 5, 2)) break;
  }
  // This is a copy because a guest's name may be blanked in it. The searcher sees a free place,
  // while the guest keeps its own until somebody enters.
  for (G_PARTY_INFO party : parties_) {
    if (!IsOpen(party, by) || Has(party, by.me.mAvatarName)) continue;
    if (!HasPlace(party)) std::ranges::find(party.mMemberName, MadeUpGuest(party))->clear();
    by.Send(ID::R_OBJECT_PARTY_INFO, by.name.index, by.name.unique, int{kFound}, party);
    Describe(party, by);
  }
  return true;
}

bool Parties::Enter(ZonePlayer& by, const std::string& name) {
  const auto party = std::ranges::find(parties_, name, &G_PARTY_INFO::mPartyName);
  if (party == parties_.end() || !IsOpen(*party, by) || Find(by.me.mAvatarName) != parties_.end())
    return false;
  // The guest is never the leader, so Leave doesn't erase the party and the iterator stays valid.
  // It also leaves the empty name that the next line looks for.
  if (!HasPlace(*party)) Leave(MadeUpGuest(*party));
  *std::ranges::find(party->mMemberName, "") = by.me.mAvatarName;
  by.me.mPartyName = name;
  TellAll(by, kJoined, *party);
  TellMembers(kMembers, *party);
  // The next Step describes the members at once instead of waiting for the pause to end.
  next_ = 0;
  return true;
}

bool Parties::Leave(const std::string& member) {
  const auto party = Find(member);
  if (party == parties_.end()) return false;
  if (party->mPartyName == member) {
    End(party);
    return true;
  }
  std::ranges::find(party->mMemberName, member)->clear();
  if (ZonePlayer* player = find_(member)) {
    player->me.mPartyName.clear();
    TellAll(*player, kLeft, {});
  }
  TellMembers(kMembers, *party);
  return true;
}

// Without its leader there is no party.
void Parties::End(List::iterator party) {
  for (const std::string& member : party->mMemberName) {
    ZonePlayer* player = find_(member);
    if (!player) continue;
    player->me.mPartyName.clear();
    TellAll(*player, kLeft, {});
  }
  // This comes last, since erasing destroys the names that the loop reads.
  parties_.erase(party);
}

bool Parties::Banish(const ZonePlayer& by, const std::string& member) {
  const auto party = Find(by.me.mAvatarName);
  // Leave stands at the end of the chain, so it runs only when the leader names another member of
  // the same party. Leaving as leader would end the party.
  return party != parties_.end() && party->mPartyName == by.me.mAvatarName &&
         member != by.me.mAvatarName && Has(*party, member) && Leave(member);
}

void Parties::Step(double now) {
  constexpr double kPause = 2;
  if (now < next_) return;
  next_ = now + kPause;
  // The name is cleared before the attempt, so a founder whom nobody can join isn't tried again
  // and again.
  if (!awaits_company_.empty()) BringCompany(std::exchange(awaits_company_, {}));
  for (const G_PARTY_INFO& party : parties_) {
    for (const std::string& member : party.mMemberName) {
      ZonePlayer* player = find_(member);
      if (player && player->IsClient()) Describe(party, *player);
    }
  }
}

// One of those about joins, if the party can be found.
void Parties::BringCompany(const std::string& founder) {
  const ZonePlayer* leader = find_(founder);
  if (!leader) return;
  // Enter refuses those who have a party already, and the loop goes on to the next one.
  for (ZonePlayer* player : leader->zone->Players())
    if (!player->IsClient() && player->me.mTribe == leader->me.mTribe && Enter(*player, founder))
      return;
}
