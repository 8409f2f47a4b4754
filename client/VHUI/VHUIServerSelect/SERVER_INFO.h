#pragma once

#include <string>

namespace VHDT {

// A world as the list shows it.
struct SERVER_INFO {
  int mServerNumber = 0;    // 0: none
  std::string mServerIP{};  // of its login server
  int mServerPort = 0;
  int mServerState = 0;  // 1 inspection; 2-4 open, 5-7 closed to new characters: from calm to full
  std::string mServerName{};
  int mEventExperience = 0;  // percent; 0: no event
  int mNewStateInfo = 0;     // not 0: new
  int mEventDrop = 0;        // percent; 0: no event
};

}  // namespace VHDT
