#pragma once

// What stands in a player's way besides the ground: the components of players and monsters.

class IVHPlayerBody {
 public:
  virtual ~IVHPlayerBody() = default;
  virtual bool IsValid() const = 0;
  virtual bool IsDead() const = 0;
  virtual bool IsGM() const = 0;
  virtual int GetWorldNumber() const = 0;
  virtual int GetRealTribe() const = 0;
};

class IVHMonsterBody {
 public:
  virtual ~IVHMonsterBody() = default;
  virtual bool IsObstacle() const = 0;  // there, alive, and of a kind that blocks the way
};
