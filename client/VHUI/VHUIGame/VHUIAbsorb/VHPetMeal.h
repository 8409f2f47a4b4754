#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "client/VHCommon/VHRequestRun.h"
#include "client/VHUtils/VHContentUtils/VHSlotRef.h"

// The pets of the bag that the equipped one is to absorb, and the requests that feed it with them,
// one after the other.
class VHPetMeal {
 public:
  enum ANSWER { TAKEN, GIVEN_BACK, REFUSED };
  ANSWER Offer(int slot, const ITEM_FACTOR& item);  // a second time: it is given back
  void Clear() { _Pets.clear(); }

  bool IsEmpty() const { return _Pets.empty(); }
  bool IsChosen(int slot) const;
  std::int64_t Price() const;                 // in silver
  std::optional<double> GrowthAfter() const;  // in percent, as far as it can be told
  bool HasDivine() const;                     // a pet of the highest grade

  static bool HasEater() { return Eater().mIndex != 0; }
  static bool CanEat();  // it has grown less than half
  static const ITEM_FACTOR& Eater();

  // Feeds the first of them; false if that wasn't sent: then nothing has changed. Otherwise `ended`
  // runs once: when no more can be fed, or, not done, when the server has refused one.
  bool Start(const std::function<void(bool done)>& ended);
  bool IsRunning() const { return _Run.IsRunning(); }
  void OnUseReply(int result, int bagSlot);  // also hears those to others' requests
  void Stop() { _Run.Stop(); }

 private:
  VHRequestRun::Step FeedNext();

  std::vector<VHSlotRef> _Pets;  // in the order of their choice
  VHRequestRun _Run;
  int _FedSlot = -1;  // of the pet that is being fed
  int _Fed = 0;       // in this run
};
