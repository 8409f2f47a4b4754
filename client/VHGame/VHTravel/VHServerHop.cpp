/*
 * Run closes the present connection, makes one attempt or leaves several to Connect, then sends
 * the login and waits until the network lock is gone or the socket is dead.
 */
#include "client/VHGame/VHTravel/VHServerHop.h"

#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "engine/base/Clock.h"

using engine::TheClock;
using Net = VH_NETWORK_OBJECT;

static constexpr double kRetryPause = 0.5;  // seconds

engine::Task<bool> VHServerHop::Connect(std::string address, int port, double patience) {
  const double end = TheClock().RealTime() + patience;
  while (true) {
    // Each attempt gets only the time that is left: with a patience of 15, a refusal after 4
    // seconds leaves the next one 10.5.
    const int result =
        co_await Net::Instance().Connect_2(address, port, end - TheClock().RealTime());
    if (result == 0) co_return true;
    co_await engine::UnscaledSeconds(kRetryPause);
    if (TheClock().RealTime() > end) co_return false;
  }
}

engine::Task<VHServerHop::End> VHServerHop::Run() {
  Net& net = Net::Instance();
  net.Close();
  Net::ActivateNetProcessPanel(true);
  if (Pause > 0) co_await engine::UnscaledSeconds(Pause);
  bool connected = false;
  if (TryAgain)
    connected = co_await Connect(Address, Port, Patience);
  else
    connected = co_await net.Connect_2(Address, Port, Patience) == 0;

  End end = !connected ? NOT_CONNECTED : LogIn() ? LOST : NOT_SENT;
  if (end == LOST) {
    Net::ActivateNetProcessPanel(true);  // connecting has hidden it
    co_await engine::Until(
        [&net] { return !net.CHECK_NETWORK_LOCK_FOR_RESULT() || !net.IsSocketAlive(); });
    // Asked again because the wait also ends with a dead socket; an answer that came just before
    // still counts.
    if (!net.CHECK_NETWORK_LOCK_FOR_RESULT()) end = ANSWERED;
  }
  Net::ActivateNetProcessPanel(false);
  co_return end;
}
