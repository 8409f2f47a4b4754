/*
 * Gives states their default hooks: entry is accepted, re-entry does nothing, and OnEnter and
 * OnExit maintain IsInState, which an override that skips the base would leave stale.
 */
#include "client/VHCommon/VHFSM/VHFSM.h"

#include "engine/base/Clock.h"

void VHFSMState::Initialize(void*, int stateID, int priority) {
  StateID = stateID;
  Priority = priority;
}

bool VHFSMState::OnPreEnter(VHFSMState&, const std::any&, const std::any&) {
  return true;
}

void VHFSMState::OnEnter(VHFSMState&, const std::any&, const std::any&) {
  EnterTime = static_cast<float>(engine::TheClock().Time());
  IsInState = true;
}

void VHFSMState::OnReEnter(const std::any&, const std::any&) {}

void VHFSMState::OnExit(VHFSMState&) {
  IsInState = false;
}
