/*
 * Leads the election through its phases and keeps its record in the realm, where requests add
 * candidates and votes. Step starts the next phase when its time has come, Begin prepares and
 * announces it, and ChooseMasters counts the votes when a round closes.
 */
#include "server/practice/TribeElection.h"

#include <algorithm>

#include "server/practice/PracticeRealm.h"

void TribeElection::Tell(Work work, int tribe, int place) const {
  const std::string message =
      MakeMessage(VHPacketID::R_TRIBE_INFO, int{work}, tribe, place, realm_.tribe);
  realm_.EachPlayer([&](ZonePlayer& player) { player.Hear(message); });
}

void TribeElection::Begin(State state, double now) {
  static constexpr const char* kCandidates[] = {"Dalho", "Mirae", "Haneul"};
  constexpr double kPause = 600, kPhaseLasts = 240, kCounts = 60;
  G_TRIBE_INFO& tribes = realm_.tribe;
  // A round takes 600 + 240 + 240 + 60 = 1140 seconds, pause included.
  next_ = now + (state == kNone ? kPause : state == kCounting ? kCounts : kPhaseLasts);
  tribes.mTribeVoteState = state;
  // The masters must be chosen before Tell, which sends the whole record.
  if (state == kNone) ChooseMasters();
  for (int tribe = 0; tribe < 3 && state == kRegistration; ++tribe) {
    tribes.mTribeVoteName[tribe] = {};
    tribes.mTribeVotePoint[tribe] = {};
    for (int i = 0; i < 3; ++i) {
      // The names rotate by tribe, so the second row begins with Mirae.
      tribes.mTribeVoteName[tribe][i] = kCandidates[(tribe + i) % 3];
      tribes.mTribeVoteLevel[tribe][i] = 113 + 9 * i;
      tribes.mTribeVoteKillPlayerPoint[tribe][i] = 1200 + 3400 * i;
    }
  }
  Tell(state == kNone ? kMasterChosen : kPhase);
}

void TribeElection::ChooseMasters() {
  G_TRIBE_INFO& tribes = realm_.tribe;
  for (int tribe = 0; tribe < 3; ++tribe) {
    auto& names = tribes.mTribeVoteName[tribe];
    auto& votes = tribes.mTribeVotePoint[tribe];
    // An empty place must lose even to a candidate without votes.
    for (std::size_t i = 0; i < names.size(); ++i)
      if (names[i].empty()) votes[i] = -1;
    // In a tie the lowest place wins.
    const auto winner = std::ranges::max_element(votes) - votes.begin();
    // If nobody stood, the old master stays in office.
    if (!names[winner].empty()) tribes.mTribeMaster_1[tribe] = names[winner];
    // A new master gives up the lower office, so no name holds both.
    std::ranges::replace(tribes.mTribeMaster_2[tribe], names[winner], "");
    names = {};
    votes = {};
  }
}

void TribeElection::Step(double now) {
  if (now < next_) return;
  const int state = realm_.tribe.mTribeVoteState;
  Begin(state == kRegistration ? kVoting
        : state == kVoting     ? kCounting
        : state == kCounting   ? kNone
                               : kRegistration,
        now);
}
