/*
 * Checks two state machines by the calls they make. The states of Machine write each callback with
 * their id into trail, while VHSimpleFSM calls handlers that the test passes in. In both,
 * ChangeState leaves a request that the next UpdateEx carries out. ResetState of a Machine changes
 * at once: the old state exits, the new one is asked by OnPreEnter, and only if it agrees does
 * OnEnter follow.
 */
#include "client/VHCommon/VHFSM/VHFSM.h"

#include <doctest/doctest.h>

#include "client/VHCommon/VHFSM/VHSimpleFSM.h"
#include "engine/base/Clock.h"

namespace {

std::string trail;

struct State : VHFSMState {
  void Say(const char* what) { trail += engine::Format("{0}{1} ", what, StateID); }
  bool OnPreEnter(VHFSMState&, const std::any&, const std::any&) override {
    Say("pre");
    return !Refuses;
  }
  void OnEnter(VHFSMState& prev, const std::any& p1, const std::any& p2) override {
    VHFSMState::OnEnter(prev, p1, p2);
    Say("enter");
  }
  void OnReEnter(const std::any& p1, const std::any&) override {
    // The first parameter must hold an int here, since any_cast throws on an empty one.
    trail += engine::Format("again:{0} ", std::any_cast<int>(p1));
  }
  void OnExit(VHFSMState& next) override {
    VHFSMState::OnExit(next);
    Say("exit");
  }
  void UpdateEx() override {
    // State 0 stands for having no state yet. Its updates are kept out of the trail, its late
    // updates are not, hence "late0".
    if (StateID) Say("update");
  }
  void LateUpdateEx() override { Say("late"); }
  bool Refuses = false;
};

struct Machine : VHFSM<State> {
  explicit Machine(int option = 0) : VHFSM(option) {
    // The trail is shared by all machines, so a new one starts it afresh.
    trail.clear();
    for (const int id : {1, 2, 3})
      RegisterState(nullptr, id, std::make_shared<State>(), id == 3 ? 0 : 1);
    // An id without a state object, for the change that must fail.
    RegisterState(nullptr, 4, nullptr, 0);
  }
};

}  // namespace

TEST_CASE("a change waits for the next update and gives way to priority only") {
  engine::TheClock().Reset();
  engine::TheClock().Advance(2.5);
  Machine fsm;
  fsm.UpdateEx();
  CHECK(trail == "");
  CHECK(fsm.ChangeState(1));
  CHECK(fsm.ChangeState(2));        // as important: the later one wins
  CHECK_FALSE(fsm.ChangeState(3));  // less important
  fsm.LateUpdateEx();               // still without a state
  fsm.UpdateEx();
  // State 1 was only requested and then replaced, so it leaves no trace. State 2 is entered and
  // updated within the same UpdateEx.
  CHECK(trail == "late0 pre2 enter2 update2 ");
  CHECK(fsm.CurrentState().EnterTime == 2.5f);
  CHECK(fsm.GetState(2)->IsInState);

  trail.clear();
  CHECK(fsm.ChangeState(1));
  fsm.ResetState(3);  // forced: displaces the waiting one, at once
  CHECK(trail == "exit2 pre3 enter3 ");
  CHECK_FALSE(fsm.GetState(2)->IsInState);

  engine::LogCapture log;
  CHECK_FALSE(fsm.ChangeState(4));
  CHECK(log.Contains("Error!! Invalid state ID : 4"));
}

TEST_CASE("a state may refuse, and may be entered again") {
  Machine fsm;
  fsm.ResetState(1);
  fsm.ResetState(1, 7);
  CHECK(trail == "pre1 enter1 again:7 ");

  trail.clear();
  fsm.GetState(2)->Refuses = true;
  fsm.ResetState(2);
  fsm.UpdateEx();
  // State 1 has exited before state 2 is asked, so the refusal leaves the machine in state 0, and
  // the update adds nothing.
  CHECK(trail == "exit1 pre2 ");
  CHECK(fsm.CurrentState().StateID == 0);

  // With this option, entering the current state again is a full exit and entry, and OnReEnter
  // isn't called.
  Machine forced(Machine::OPT_ENTER_FORCEDLY_ON_REENTER);
  forced.ResetState(1);
  forced.ResetState(1);
  CHECK(trail == "pre1 enter1 exit1 pre1 enter1 ");
}

TEST_CASE("states made of handlers") {
  std::string seen;
  VHSimpleFSM fsm;
  fsm.RegisterState(0, {}, 0);
  fsm.RegisterState(1,
                    {.Enter =
                         [&](VHSimpleFSM::State& prev, const std::any& p1, const std::any&) {
                           seen += engine::Format("enter {0} from {1};", std::any_cast<int>(p1),
                                                  prev.StateID);
                         },
                     .Update =
                         [&] {
                           seen += "update;";
                           fsm.ChangeState(2);
                         },
                     .FixedUpdate = [&] { seen += "fixed;"; }},
                    1);
  fsm.RegisterState(2, {.Input = [] { return true; }}, 1);

  fsm.ResetState(0);
  fsm.ResetState(1, 5);
  fsm.ResetState(1);  // without a handler for it nothing happens
  fsm.UpdateEx();
  fsm.FixedUpdateEx();  // the old state's, while the change waits
  CHECK(seen == "enter 5 from 0;update;fixed;");
  // State 1 has no Input handler, which counts as false. State 2, entered by the next update, has
  // one that returns true.
  CHECK_FALSE(fsm.CurrentState().HandleInput());
  fsm.UpdateEx();
  CHECK(fsm.CurrentState().HandleInput());
}
