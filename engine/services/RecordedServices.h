#pragma once

#include <string>
#include <vector>

#include "engine/services/Services.h"

namespace engine {

// For tests: takes the place of the process's services while it lives and writes down what is
// asked of the outside, one line a call:
//   "event LOGIN GOOGLE=0", "subscribe NAME", "unsubscribe NAME", "open URL", "toast TEXT",
//   "web URL WIDTHxHEIGHT", "web closed", "sign out"
// Pending completions arrive with Update().
struct RecordedServices : Services {
  RecordedServices();
  ~RecordedServices() { UseServices(earlier_); }
  RecordedServices(const RecordedServices&) = delete;
  RecordedServices& operator=(const RecordedServices&) = delete;

  std::vector<std::string> calls;
  SignInResult account, user;  // what the two steps of a sign-in answer; both well at first

 private:
  Services* earlier_;
};

}  // namespace engine
