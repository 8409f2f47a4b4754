#pragma once

#include <type_traits>

#include "client/VHGame/VHPhysics/VHPhysics.h"
#include "client/VHGame/VHWorld/SlotTable.h"

// The nearest object within a distance that fits and can be walked to; null: there is none. The walk
// is tested for the best one first, and only if that fails for the next. Of two as near as each
// other the lower slot wins. One that `prefers` names goes before all others.
template <class Actor, class Fits, class Prefers>
Actor* NearestReachable(const SlotTable<Actor>& table, engine::Vec3 from, float reachSq, Fits fits,
                        Prefers prefers) {
  constexpr int kTried = 1;
  for (Actor* actor : table.All()) actor->PathTestValue = 0;
  while (true) {
    Actor* best = nullptr;
    float bestSq = reachSq;
    for (Actor* actor : table.All()) {
      if (!actor->ValidState || actor->PathTestValue == kTried) continue;
      const float distSq = (actor->GetCoord1() - from).SqrLength();
      if (!(distSq <= reachSq) || !fits(*actor)) continue;
      if (prefers(*actor, distSq)) {
        best = actor;
        break;
      }
      if (best && distSq >= bestSq) continue;
      best = actor;
      bestSq = distSq;
    }
    if (!best) return nullptr;
    best->PathTestValue = kTried;
    if (VHPhysics::CHECK_PATH_TEST(from, best->GetCoord1(), best->OBJECT_RADIUS)) return best;
  }
}

template <class Actor, class Fits>
Actor* NearestReachable(const SlotTable<Actor>& table, engine::Vec3 from, float reachSq,
                        Fits fits) {
  return NearestReachable(table, from, reachSq, fits, [](const Actor&, float) { return false; });
}
