#pragma once

#include <any>
#include <map>
#include <memory>
#include <utility>

#include "engine/base/Format.h"
#include "engine/base/Log.h"

// What VHFSM and VHSimpleFSM share. A change of state is asked for by id and happens at the next
// UpdateEx, so that a state may name its successor from within its own update. A waiting request
// gives way only to one of equal or higher priority, or to a forced one.
template <typename TState>
class VHStateMachine {
 public:
  virtual ~VHStateMachine() = default;

  // To no state, without leaving the current one.
  virtual void Clear() {
    _CurrentState = EmptyState();
    _NextStateInfo = {};
  }

  // False: no such state, or a more important request is waiting.
  bool ChangeState(int stateID, std::any param1 = {}, std::any param2 = {}, bool forcedly = false) {
    const auto found = _StateDic.find(stateID);
    if (found == _StateDic.end()) {
      engine::LogError(engine::Format("Error!! Invalid state ID : {0}", stateID));
      return false;
    }
    const auto& pending = _NextStateInfo.State;
    if (!forcedly && pending && pending->Priority > found->second->Priority) return false;
    _NextStateInfo = {found->second, std::move(param1), std::move(param2)};
    return true;
  }

  // At once, whatever is waiting.
  void ResetState(int stateID, std::any param1 = {}, std::any param2 = {}) {
    if (ChangeState(stateID, std::move(param1), std::move(param2), true)) Commit();
  }

  virtual void UpdateEx() {
    Commit();
    Keep()->UpdateEx();
  }
  virtual void LateUpdateEx() { Keep()->LateUpdateEx(); }

  TState& CurrentState() const { return *_CurrentState; }  // the empty state when there is none

 protected:
  VHStateMachine() { VHStateMachine::Clear(); }

  static const std::shared_ptr<TState>& EmptyState() {
    static const auto empty = std::make_shared<TState>();
    return empty;
  }

  void Register(int stateID, std::shared_ptr<TState> state) {
    _StateDic[stateID] = std::move(state);
  }

  // A state stays alive while it runs, even if another is registered in its place.
  std::shared_ptr<TState> Keep() const { return _CurrentState; }

  std::map<int, std::shared_ptr<TState>> _StateDic;
  bool _ReEntersForcedly = false;  // a change to the current state leaves and enters it

 private:
  struct Request {
    std::shared_ptr<TState> State;
    std::any Param1, Param2;
  };

  void Commit() {
    // Cleared first: the hooks below may already ask for the next change.
    const auto [next, param1, param2] = std::exchange(_NextStateInfo, {});
    if (!next) return;
    const auto previous = _CurrentState;
    if (next == previous && !_ReEntersForcedly) return next->OnReEnter(param1, param2);

    if (previous != EmptyState()) previous->OnExit(*next);
    if constexpr (requires { next->OnPreEnter(*previous, param1, param2); }) {
      if (!next->OnPreEnter(*previous, param1, param2)) {
        _CurrentState = EmptyState();
        return;
      }
    }
    _CurrentState = next;
    next->OnEnter(*previous, param1, param2);
  }

  std::shared_ptr<TState> _CurrentState;
  Request _NextStateInfo;
};
