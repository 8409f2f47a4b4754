#pragma once

#include <concepts>

#include "client/VHCommon/VHFSM/VHStateMachine.h"

// A state as an object. One that overrides OnEnter or OnExit calls the base as well.
class VHFSMState {
 public:
  virtual ~VHFSMState() = default;

  virtual void Initialize(void* owner, int stateID, int priority);  // the owner is for who derives
  // False: the state refuses, and the machine ends without one.
  virtual bool OnPreEnter(VHFSMState& prevState, const std::any& param1, const std::any& param2);
  virtual void OnEnter(VHFSMState& prevState, const std::any& param1, const std::any& param2);
  virtual void OnReEnter(const std::any& param1, const std::any& param2);
  virtual void OnExit(VHFSMState& nextState);
  virtual void UpdateEx() {}
  virtual void LateUpdateEx() {}

  int StateID = 0;
  int Priority = 0;
  float EnterTime = 0;  // game time
  bool IsInState = false;
};

// The state machine whose states are objects.
template <std::derived_from<VHFSMState> TState>
class VHFSM : public VHStateMachine<TState> {
 public:
  static constexpr int OPT_ENTER_FORCEDLY_ON_REENTER = 1;

  explicit VHFSM(int option = 0) : _Option(option) {
    this->_ReEntersForcedly = CheckOption(OPT_ENTER_FORCEDLY_ON_REENTER);
  }

  void RegisterState(void* owner, int stateID, std::shared_ptr<TState> state, int priority) {
    if (!state) return;
    state->Initialize(owner, stateID, priority);
    this->Register(stateID, std::move(state));
  }
  TState* GetState(int stateID) const {
    const auto found = this->_StateDic.find(stateID);
    return found == this->_StateDic.end() ? nullptr : found->second.get();
  }
  bool CheckOption(int option) const { return (_Option & option) != 0; }

 private:
  int _Option;
};
