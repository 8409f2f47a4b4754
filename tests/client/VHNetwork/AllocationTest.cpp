/*
 * Shows that handling a plain message allocates nothing, by comparing a global counter around one
 * update.
 */
#include "tests/client/VHNetwork/NetRig.h"

extern int g_allocations;

TEST_CASE("A plain result is read, dispatched and broadcast without allocating") {
  NetRig rig;
  struct Listener : VHListener {
    int heard = 0;
    void On(int) { ++heard; }
  } listener;
  VHMessenger<int>::RegisterListener(VHMsnLRT::ADD_LISTENER, VHMsgID::R_ITEM_MELT_OK,
                                     {&listener, &Listener::On});
  REQUIRE(rig.Connect() == 0);
  const std::string message = NetRig::Message(84, 0, 0, 0, 0);
  // Handled once beforehand, so that anything allocated on first use isn't counted.
  rig.Deliver(message);
  rig.server->Send(message);
  const int before = g_allocations;
  rig.net.OnUpdate();
  CHECK(g_allocations == before);
  CHECK(listener.heard == 2);
}
