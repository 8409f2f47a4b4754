#pragma once

// Failures of the client itself. Those without words of their own show with VHStrID::LOCAL_ERROR.
struct VHError {
  static constexpr int NETWORK_ERROR = -1;
  static constexpr int FAIL_LOAD_ZONE = -10;
  static constexpr int FAIL_INIT_GAME = -11;
  static constexpr int FAIL_CONNECT_TO_SVR = -12;
};
