#pragma once

#include "server/practice/ZoneWorld.h"

class PracticeRealm;

// What a zone hears of its war.

// A step of it, with the record of the world. Everybody hears it if no zone is given.
void TellOfWar(const PracticeRealm& realm, int work, int index, int value,
               const ZoneWorld* in = nullptr);

// The three who brought down most, under that kind of news.
void TellRanks(const ZoneWorld& zone, int news);

// By tribe, what its players brought down.
std::array<int, 3> KillsOf(const ZoneWorld& zone);
int WinnerOf(const std::array<int, 3>& points);  // a tribe; 0: nobody has a point

// Whoever brought down another player last holds the field for its tribe. Called each second: gives
// the tribe, with a point for it.
struct FieldNews {
  int held, lost;  // steps of the war
  int who;         // kind of news
};
int HoldField(const PracticeRealm& realm, const ZoneWorld& zone, const FieldNews& news, int index,
              int holder, std::array<int, 3>& points);
