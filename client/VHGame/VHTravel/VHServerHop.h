#pragma once

#include <functional>
#include <string>

#include "engine/scene/Task.h"

// The way from one server to another, frame by frame, while the scene goes on: leaves the present
// one, connects, logs in, and watches the connection until the answer is there. Frames are drawn
// meanwhile with the busy panel; keeping the player from anything else is the caller's part.
//
//   VHServerHop hop{.Address = ip, .Port = port, .LogIn = [] { return …T_LOAD(…); }};
//   if (const auto end = co_await hop.Run(); end != VHServerHop::ANSWERED) …
//
// The answer itself, also a refusal, comes as the event of the request before Run is done. Ends
// with the task that awaits it; two hops must not run at once.
struct VHServerHop {
  enum End {
    ANSWERED,
    NOT_CONNECTED,
    NOT_SENT,
    LOST,  // before the answer came
  };

  std::string Address;
  int Port = 0;
  std::function<bool()> LogIn;  // sends a request for which a result is awaited; false: not sent
  double Pause = 0;             // seconds between leaving and the first attempt
  double Patience = 15;         // seconds for all attempts
  bool TryAgain = false;        // a refused attempt is followed by another one

  engine::Task<End> Run();

  // Only the attempts, half a second apart. False when the patience is over.
  static engine::Task<bool> Connect(std::string address, int port, double patience);
};
