#pragma once

#include <string>

class VHGame;
class VHMonsterActor;
class VHPlayerActor;

// Shows the hits that the server reports: numbers, sparks and sounds, who struck the local player
// down, and which monster it should turn to.
class VHHitReports {
 public:
  struct Object {
    int sort, index, unique;  // VHObjectSort
  };
  enum Result { MISS = 0, HIT = 1, CRITICAL = 2, JUM_HYEOL = 3, HA_HYEOL = 4, REFLECTED = 5 };
  struct Hit {
    int result;  // Result; others are shown as a hit
    Object beaten, hitter;
    int actionIndex, damage;
  };

  explicit VHHitReports(VHGame& game) : _Game(game) {}
  void Show(const Hit& hit);

 private:
  void OnPlayer(const Hit& hit);
  void ByMonster(const Hit& hit, VHPlayerActor& me);
  void ByPlayer(const Hit& hit, VHPlayerActor& beaten, VHPlayerActor& hitter);
  void OnMe(const Hit& hit, VHPlayerActor& me);
  void OnMonster(const Hit& hit);
  void PLAY_R_HIT_SOUND(const Hit& hit, const VHPlayerActor& hitter,
                        const class VHSlotActor& beaten, bool isDie);

  VHGame& _Game;
};
