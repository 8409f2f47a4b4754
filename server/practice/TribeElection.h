#pragma once

#include "client/VHGlobalData/TribeRecords.h"

class PracticeRealm;

// The election of the tribes' masters, a short one every few minutes. Some candidates of each tribe
// are made up; the most votes win.
class TribeElection {
 public:
  explicit TribeElection(PracticeRealm& realm) : realm_(realm) {}

  enum State { kNone = 0, kRegistration = 1, kVoting = 3, kCounting = 4 };
  void Begin(State state, double now);
  void Step(double now);

  // What has happened to a tribe, or to all. The clients hear it with the whole record.
  enum Work {
    kPhase = 1,
    kMasterChosen = 5,
    kRegistered = 6,
    kWithdrawn = 7,
    kVoted = 8,
    kAppointed = 10,
    kDismissed = 11
  };
  void Tell(Work work, int tribe = 0, int place = 0) const;

 private:
  void ChooseMasters();

  PracticeRealm& realm_;
  double next_ = 240;
};
