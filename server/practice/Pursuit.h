#pragma once

#include "server/practice/Message.h"
#include "server/practice/Place.h"

// How somebody gets at a foe: it runs until it is near enough, then swings and strikes in turn.
struct Pursuit {
  enum class Move { Run, Swing, Strike };

  // The next move against a foe who is `there`. Time for another is at `next`.
  Move Decide(double now, const Place& there, float reach, float speed) {
    const Place here = way.At(now);
    const float gap = Distance(here, there);
    if (gap > reach) {
      is_swinging = false;
      way = {here, Toward(here, there, gap - reach * 0.7f), speed, now};
      next = std::min(way.End(), now + 0.5);
      return Move::Run;
    }
    way = {here};
    is_swinging = !is_swinging;
    next = now + (is_swinging ? 0.5 : 1);
    return is_swinging ? Move::Swing : Move::Strike;
  }

  Walk way;
  double next = 0;
  bool is_swinging = false;
};

inline G_ACTION_INFO Attacking(int action, const Place& from, const Place& to,
                               const ObjectName& foe) {
  return {.mIndex = action,
          .mFront = FrontTo(from, to),
          .mCoord_1 = from,
          .mCoord_2 = from,
          .mTargetObjectSort = foe.sort,
          .mTargetObjectServerIndex = foe.index,
          .mTargetObjectUniqueNumber = foe.unique};
}
