#pragma once

#include "client/VHGlobalData/SocialRecords.h"

class VHPlayerActor;

// What happened to a player and a guild: entered, left, promoted, a new mark.
struct VHGuildReport {
  VHPlayerActor* player;  // null: not in view
  int member;             // its place in the guild's lists
  int createTime, permitTime;
  const std::string& nameForPermit;
  int enterTime, leaveTime;
  const G_GUILD_INFO& guild;

  void Apply(int workSort) const;

 private:
  bool IsMe() const;
  void SetTimes() const;
  void Join(int memberIndex) const;
  void Leave() const;
  void Expel() const;
  void FindMember() const;
  void SetRole(int role) const;
  void SetCallName() const;
  void SetMark() const;
};
