#pragma once

#include <map>

class PracticeRealm;
class ZonePlayer;
class ZoneWorld;

// All wars, arenas and towers but the regular war, each a few minutes long. It begins when somebody
// enters its zone, and ends with everybody sent home.
class ShortWars {
 public:
  explicit ShortWars(PracticeRealm& realm) : realm_(realm) {}
  // Whether the clients offer a way there.
  void Open();
  void Close(double pause);              // seconds
  void Greet(ZonePlayer& player) const;  // who has come into a zone and can go on to one
  void Step(double now);

  // One that is under way.
  struct Course {
    PracticeRealm& realm;
    ZoneWorld& zone;
    int index;    // of the zone among those of its kind
    int passed;   // seconds; 0 as it starts
    int left;     // 0 as it ends, which it may do early
    int& holder;  // the tribe that holds the field, or the floor of a tower
  };

 private:
  struct Begun {
    double at = 0;
    int told = -1;  // seconds
    int lasts = 0;
    int holder = 0;
  };
  void SetOpen(bool open);

  PracticeRealm& realm_;
  bool is_open_ = false;
  std::map<int, Begun> begun_;  // by zone
};
