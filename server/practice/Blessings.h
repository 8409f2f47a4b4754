#pragma once

class PracticeGame;

// What a player's party and tribe add to the hunt, in percent.
struct Blessings {
  int experience = 0, silver = 0, finds = 0;
  int damage = 0;  // to monsters

  static Blessings Of(const PracticeGame& game);
};

constexpr int Raised(int value, int percent) {
  return value + value * percent / 100;
}
