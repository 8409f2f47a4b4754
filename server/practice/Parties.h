#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/VHGlobalData/SocialRecords.h"
#include "server/practice/ZonePlayer.h"

// The parties of all players. Members are known by name: they change zones and keep their party.
class Parties {
 public:
  // `find` gives a player who is in a zone now, or null.
  explicit Parties(std::function<ZonePlayer*(const std::string& name)> find)
      : find_(std::move(find)) {}

  G_PARTY_INFO Of(const std::string& member) const;  // an empty one without a party

  // Each tells the players concerned; false if it can't be done.
  bool Create(ZonePlayer& by, int size, int search_rule);
  bool Change(const ZonePlayer& by, int size, int search_rule);
  bool Search(ZonePlayer& by);
  bool Enter(ZonePlayer& by, const std::string& party);
  bool Leave(const std::string& member);
  bool Banish(const ZonePlayer& by, const std::string& member);

  void Step(double now);  // tells the members from time to time how the others are

 private:
  using List = std::vector<G_PARTY_INFO>;
  List::iterator Find(const std::string& member);
  std::string MadeUpGuest(const G_PARTY_INFO& party) const;  // "": none
  bool IsOpen(const G_PARTY_INFO& party, const ZonePlayer& to) const;
  // What a message about a party says has happened.
  enum Work { kCreated = 1, kOptions = 2, kFound = 4, kJoined = 7, kLeft = 8, kMembers = 9 };
  static void TellAll(const ZonePlayer& about, Work work, const G_PARTY_INFO& party);
  void TellMembers(Work work, const G_PARTY_INFO& party);
  void Describe(const G_PARTY_INFO& party, ZonePlayer& to) const;
  void End(List::iterator party);
  void BringCompany(const std::string& founder);

  std::function<ZonePlayer*(const std::string&)> find_;
  List parties_;
  double next_ = 0;
  std::string awaits_company_;  // who has just founded a party
};
