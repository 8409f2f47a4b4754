/*
 * Plans the whole list of lands in parallel: 13 single ones, then five kinds for each of three
 * tribes, 28 in all.
 */
#include "tools/content/art/LandPlans.h"

#include <functional>

#include "tools/content/art/Parallel.h"

std::vector<Land> PlanLands() {
  std::vector<std::function<Land()>> plans = {
      PlanMarket, PlanHall,  PlanGrove, PlanVale,  PlanIsle,        PlanCave, PlanLair,
      PlanGate,   PlanArena, PlanFort,  PlanTower, PlanBattlefield, PlanRoom};
  // The lambda copies both the function and the tribe, as it runs only after these loops have
  // ended.
  for (int tribe = 1; tribe <= 3; ++tribe)
    for (const auto plan : {PlanTown, PlanMeadows, PlanForest, PlanMarsh, PlanPass})
      plans.emplace_back([=] { return plan(tribe); });
  // Made at full length first, so that each job writes its own place without a lock and the order
  // stays that of the plans.
  std::vector<Land> lands(plans.size());
  InParallel(static_cast<int>(plans.size()), [&](int i) { lands[i] = plans[i](); });
  return lands;
}
