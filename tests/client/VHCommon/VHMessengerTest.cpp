/*
 * Checks the message bus: which handlers a broadcast reaches, in what order and with what
 * arguments, even if they change the list or die meanwhile. A Bus holds four Screens that write
 * their letters into one trail. Listen adds or removes a Screen, Run broadcasts once and returns
 * the trail, and Then lets a handler interfere from within. The bus is static, but dead Screens
 * are no longer called, so those of one test don't answer in the next.
 */
#include "client/VHCommon/VHMessenger/VHMessenger.h"

#include <doctest/doctest.h>

#include <functional>
#include <memory>
#include <stdexcept>

struct ITEM_FACTOR {
  int mItemCount = 0;
};

namespace {

using enum VHMsnLRT;
constexpr VHMessenger<int>::Event kEvent = VHMsgID::R_LOAD_OK;

// Writes its name into a common trail, then does what the test told it.
struct Screen : VHListener {
  Screen(std::string& trail, char name) : _Trail(trail), _Name(name) {}
  void Listen(VHMsnLRT val) {
    // Object and method together identify the handler, so the same pair removes what it added.
    VHMessenger<int>::RegisterListener(val, kEvent, {this, &Screen::On});
  }
  void On(int) {
    _Trail += _Name;
    if (const auto then = Then) then();  // a copy: it may end this object
  }
  void OnItem(int, int, ITEM_FACTOR& item) { ++item.mItemCount; }
  // The handler raises its own copy of a, so the next one still gets the old value.
  void OnTwo(int a, const std::string&) { _Trail += static_cast<char>('0' + a++); }
  void OnFlag(bool) {}
  void OnNothing() {}

  std::function<void()> Then;
  std::string& _Trail;
  char _Name;
};

struct Bus {
  std::string Run() {
    trail.clear();
    VHMessenger<int>::Broadcast(kEvent, 0);
    return trail;
  }
  // Declared before the Screens, which keep a reference to it.
  std::string trail;
  Screen a{trail, 'A'}, b{trail, 'B'}, c{trail, 'C'}, d{trail, 'D'};
};

// Gives the text of a runtime_error, or "no error" if the action succeeds. Other exceptions pass
// through.
std::string ErrorOf(const std::function<void()>& action) {
  try {
    action();
  } catch (const std::runtime_error& error) {
    return error.what();
  }
  return "no error";
}

}  // namespace

TEST_CASE_FIXTURE(Bus, "handlers run in the order of registration, once each") {
  CHECK(Run() == "");
  // The second registration of a neither adds a call nor moves it from its first place.
  for (Screen* s : {&a, &b, &a, &c}) s->Listen(ADD_LISTENER);
  CHECK(Run() == "ABC");
  b.Listen(REMOVE_LISTENER);
  // Removing a handler that isn't listed does nothing.
  b.Listen(REMOVE_LISTENER);
  CHECK(Run() == "AC");
  VHMessenger<int>::RegisterListener(ADD_LISTENER, kEvent, nullptr);
  VHMessenger<int>::RemoveAllListener(kEvent);
  CHECK(Run() == "");
}

TEST_CASE_FIXTURE(Bus, "changes during a broadcast take effect at once") {
  // doctest runs the case anew for each SUBCASE, with a new Bus, so each one starts from A, B, C.
  for (Screen* s : {&a, &b, &c}) s->Listen(ADD_LISTENER);
  SUBCASE("who removes itself hides the next one") {
    a.Then = [&] { a.Listen(REMOVE_LISTENER); };
    // Once A is gone, B moves from place 1 to place 0, but the broadcast goes on at place 1 and
    // finds C there.
    CHECK(Run() == "AC");
    CHECK(Run() == "BC");
  }
  SUBCASE("a later one can be removed") {
    a.Then = [&] { b.Listen(REMOVE_LISTENER); };
    CHECK(Run() == "AC");
  }
  SUBCASE("a new one is heard in the same broadcast") {
    a.Then = [&] { d.Listen(ADD_LISTENER); };
    CHECK(Run() == "ABCD");
  }
  SUBCASE("all removed: the broadcast goes on, and new ones wait for the next") {
    a.Then = [&] {
      VHMessenger<int>::RemoveAllListener(kEvent);
      d.Listen(ADD_LISTENER);
    };
    // The running broadcast keeps the list it began with, so B and C are still called, while D is
    // in the list for the next one.
    CHECK(Run() == "ABC");
    CHECK(Run() == "D");
  }
  SUBCASE("the last one removed and added again waits for the next") {
    b.Listen(REMOVE_LISTENER);
    c.Listen(REMOVE_LISTENER);
    a.Then = [&] {
      a.Listen(REMOVE_LISTENER);
      a.Listen(ADD_LISTENER);
    };
    // A was the only one left. If the running broadcast called it again, it would remove and add
    // itself without end.
    CHECK(Run() == "A");
    CHECK(Run() == "A");
  }
  SUBCASE("a broadcast within a broadcast") {
    b.Then = [&] {
      // Without this the inner broadcast would start another one, and so on.
      b.Then = nullptr;
      VHMessenger<int>::Broadcast(kEvent, 0);
    };
    // The outer broadcast calls A and B, the inner one from within B calls A, B and C, and then
    // the outer one goes on to C.
    CHECK(Run() == "ABABCC");
  }
  SUBCASE("a failure reaches the publisher and leaves the list whole") {
    b.Then = [] { throw std::runtime_error("broken screen"); };
    CHECK_THROWS(Run());
    // Run threw before it could return the trail, so it is read directly. C was not reached.
    CHECK(trail == "AB");
    b.Then = nullptr;
    CHECK(Run() == "ABC");
  }
}

TEST_CASE_FIXTURE(Bus, "a dead listener is never called") {
  auto dying = std::make_unique<Screen>(trail, 'X');
  a.Listen(ADD_LISTENER);
  dying->Listen(ADD_LISTENER);
  SUBCASE("gone before the broadcast") {
    dying.reset();
    CHECK(Run() == "A");
  }
  SUBCASE("killed by an earlier handler") {
    a.Then = [&] { dying.reset(); };
    CHECK(Run() == "A");
  }
  SUBCASE("killed in a list that was detached meanwhile") {
    // The broadcast still goes through the list that RemoveAllListener took from the event, so the
    // death of X must count there too, or a destroyed object would be called.
    a.Then = [&] {
      VHMessenger<int>::RemoveAllListener(kEvent);
      dying.reset();
    };
    CHECK(Run() == "A");
  }
  SUBCASE("killed by its own call") {
    // The handler destroys the Screen it belongs to. That works because On runs a copy of Then and
    // touches no member afterwards.
    dying->Then = [&] { dying.reset(); };
    CHECK(Run() == "AX");
    CHECK(Run() == "A");
  }
}

TEST_CASE_FIXTURE(Bus, "arguments by value are each handler's own, by reference they are shared") {
  const auto item_event = VHMsgID::R_INVENTORY_INFO;
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(ADD_LISTENER, item_event,
                                                           {&a, &Screen::OnItem});
  VHRefMessenger1<int, int, ITEM_FACTOR>::RegisterListener(ADD_LISTENER, item_event,
                                                           {&b, &Screen::OnItem});
  ITEM_FACTOR item;
  VHRefMessenger1<int, int, ITEM_FACTOR>::Broadcast(item_event, 1, 2, item);
  // Both handlers raised the count of the same object.
  CHECK(item.mItemCount == 2);

  using Two = VHMessenger<int, std::string>;
  for (Screen* s : {&a, &b})
    Two::RegisterListener(ADD_LISTENER, VHMsgID::NONE, {s, &Screen::OnTwo});
  Two::Broadcast(VHMsgID::NONE, 5, "text");
  // Each handler got its own 5; with a shared argument the second would have written 6.
  CHECK(trail == "55");
}

TEST_CASE_FIXTURE(Bus, "all handlers of an event have one type") {
  // These events have no fixed arguments, so that only the running bus can tell.
  VHMessenger<int>::RegisterListener(ADD_LISTENER, VHMsgID::R_TRANSFER_AVATER_OK,
                                     {&a, &Screen::On});
  // The messenger is passed only for its type. The handler of a has already fixed the type for
  // this event, so each attempt to add one of b must fail.
  const auto add = [&](auto messenger, auto method) {
    return ErrorOf([&] {
      decltype(messenger)::RegisterListener(ADD_LISTENER, VHMsgID::R_TRANSFER_AVATER_OK,
                                            {&b, method});
    });
  };
  const std::string start =
      "Attempting to add listener with inconsistent signature for event type R_TRANSFER_AVATER_OK."
      "Current listeners have type VHCallback`1 and listener being added has type ";
  CHECK(add(VHMessenger<int, std::string>(), &Screen::OnTwo) == start + "VHCallback`2");
  // The number after the mark counts the arguments but doesn't name them, so the refused bool
  // handler reads just like the int handler that is there.
  CHECK(add(VHMessenger<bool>(), &Screen::OnFlag) == start + "VHCallback`1");
  CHECK(add(VHMessenger<>(), &Screen::OnNothing) == start + "VHCallback");
  CHECK(add(VHRefMessenger1<int, int, ITEM_FACTOR>(), &Screen::OnItem) ==
        start + "VHRefCallback1`3");

  CHECK(ErrorOf([] { VHMessenger<>::Broadcast(VHMsgID::R_TRANSFER_AVATER_OK); }) ==
        "Broadcasting message R_TRANSFER_AVATER_OK but listeners have a different signature than "
        "the broadcaster.");
  // The broadcast with the wrong signature failed before it called a.
  CHECK(trail == "");
  // Nobody listens to kEvent here. By default that passes in silence, as the first Run of an empty
  // Bus shows; REQUIRE_LISTENER makes it an error.
  CHECK(ErrorOf([] { VHMessenger<int>::Broadcast(kEvent, 1, VHMsnMode::REQUIRE_LISTENER); }) ==
        "Broadcasting message R_LOAD_OK but no listener found.");
}
