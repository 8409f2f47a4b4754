/*
 * Builds a state machine from sets of handlers, so that a state needs no class of its own.
 * RegisterState files a set under its id, the base machine chooses the current one, and its hooks
 * run the matching handler or do nothing. These states have no OnPreEnter, so none can refuse to
 * be entered.
 */
#pragma once

#include <functional>

#include "client/VHCommon/VHFSM/VHStateMachine.h"

// A state as a set of handlers, any of which may be missing.
struct VHSimpleFSMState {
  using OnEnterDelegate =
      std::function<void(VHSimpleFSMState& prevState, const std::any&, const std::any&)>;
  using OnReEnterDelegate = std::function<void(const std::any&, const std::any&)>;
  using OnExitDelegate = std::function<void(VHSimpleFSMState& nextState)>;
  using OnUpdateDelegate = std::function<void()>;
  using InputHandlerDelegate = std::function<bool()>;

  OnEnterDelegate Enter = nullptr;
  OnReEnterDelegate ReEnter = nullptr;
  OnExitDelegate Exit = nullptr;
  OnUpdateDelegate Update = nullptr;
  OnUpdateDelegate LateUpdate = nullptr;
  OnUpdateDelegate FixedUpdate = nullptr;
  InputHandlerDelegate Input = nullptr;
  int StateID = 0;
  int Priority = 0;

  void OnEnter(VHSimpleFSMState& prevState, const std::any& param1, const std::any& param2) {
    if (Enter) Enter(prevState, param1, param2);
  }
  void OnReEnter(const std::any& param1, const std::any& param2) {
    if (ReEnter) ReEnter(param1, param2);
  }
  void OnExit(VHSimpleFSMState& nextState) {
    if (Exit) Exit(nextState);
  }
  void UpdateEx() {
    if (Update) Update();
  }
  void LateUpdateEx() {
    if (LateUpdate) LateUpdate();
  }
  void FixedUpdateEx() {
    if (FixedUpdate) FixedUpdate();
  }
  // A state without an Input handler reports the input as not handled.
  bool HandleInput() { return Input && Input(); }
};

// The state machine whose states are sets of handlers:
//   _FSM.RegisterState(E_STATE::GAME, {.Enter = …, .Update = …}, 1);
class VHSimpleFSM : public VHStateMachine<VHSimpleFSMState> {
 public:
  using State = VHSimpleFSMState;

  void RegisterState(int stateID, State state, int priority) {
    // The arguments win over any id or priority set in the state itself.
    state.StateID = stateID;
    state.Priority = priority;
    Register(stateID, std::make_shared<State>(std::move(state)));
  }
  // Doesn't carry out a waiting change, which is left to UpdateEx. Keep holds the state until its
  // handler returns.
  void FixedUpdateEx() { Keep()->FixedUpdateEx(); }
};
