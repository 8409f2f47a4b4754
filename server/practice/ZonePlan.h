#pragma once

#include <vector>

#include "server/practice/Place.h"

// What a zone has from its beginning. Without design tables all zones are alike.
struct ZonePlan {
  struct Thing {
    int index;  // row of its table
    Place place;
  };
  int number = 1;
  int tribe = 1;                   // whose land it is; 0 for nobody's
  bool is_war = false;             // the tribes fight each other here
  bool is_between_worlds = false;  // and so do the worlds
  // Whom the first player meets where no tribe lives: people of all tribes, only of its own, or
  // first somebody of another.
  enum class Company { kMixed, kFriends, kRivals } company = Company::kMixed;
  bool has_waves = false;  // monsters come when ZoneWorld::SendWave calls them, and once
  int level = 10;          // of the players who are about
  int hunters = 0;         // players besides the one who waits for company at the entrance
  int seconds = 0;         // everybody must go when they are over; 0 for never
  std::vector<Thing> npcs{{9, {4, 0, 4}}, {86, {-4, 0, 4}}};
  std::vector<Thing> monsters{
      {11, {12, 0, 12}}, {11, {15, 0, 9}}, {11, {9, 0, 15}}, {12, {-14, 0, 12}}};
  int drop = 0;  // the item that every monster leaves; 0: now and then one that suits its level
};

// As in the design tables. Dungeons that they leave empty get monsters for that level.
ZonePlan PlanZone(int number, int level);

// Where somebody arrives who comes from that zone: a few steps before the portal that leads back,
// or in the middle.
Place EntranceOf(int zone, int from);
Place CampOf(int tribe);  // where it gathers in a war
bool HasPortal(int from, int to);
int HomeTownOf(int tribe);
bool IsOpenLand(int zone);  // characters who left the game there wake up there again
