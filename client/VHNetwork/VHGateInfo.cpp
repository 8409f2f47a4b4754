/*
 * Asks the locator for the list of worlds: it connects, sends the client's version and gathers the
 * reply over as many frames as it takes. GetGateInfo owns the socket and the Answer and awaits
 * Ask, which polls and hands over the bytes; Answer cuts them into messages and gives a result at
 * a refusal, an error or the end message. Only then are the worlds copied into the network object.
 */
#include <cstring>

#include "client/VHApp/VHAppCfg.h"
#include "client/VHApp/VHAppDef.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Socket;

namespace {

// Connecting and receiving share it: 2 seconds spent on the connection leave 3 for the answer.
constexpr double kTimeLimit = 5;  // seconds, for the whole query
constexpr std::size_t kLongestMessage = 100'000;

// No value may be negative, since Take and Ask read a negative number as "not finished yet".
enum GateResult {
  OK,
  BAD_ADDRESS,
  NETWORK_FAILURE,
  MAINTENANCE,
  VERSION_REFUSED,
  REFUSED,
  NO_WORLDS
};

// Returns the result it was given, so that a caller can log and leave in one statement.
int Fail(GateResult result, std::string_view what) {
  engine::LogError(engine::Format("[GetGateInfo]{0}", what));
  return result;
}

// The locator's answer, as it comes in.
class Answer {
 public:
  std::array<GATE_INFO, 100> worlds;
  int count = 0;

  // Takes more bytes; gives a result once the answer is complete, -1 until then.
  int Take(std::string_view bytes) {
    bytes_ += bytes;
    std::string_view left = bytes_;
    int result = -1;
    while (result < 0 && left.size() >= 4) {
      int size = 0;
      std::memcpy(&size, left.data(), 4);
      // The size counts its own 4 bytes and the 4 of the message kind, so 8 is the least. A world
      // takes 4 + 4 + 48 = 56.
      if (size < 8 || size > static_cast<int>(kLongestMessage))
        return Fail(NETWORK_FAILURE, ":error");
      // With 40 of 56 bytes here, the rest comes with a later call.
      if (left.size() < static_cast<std::size_t>(size)) break;
      wire::Reader message(left.substr(4, size - 4));
      result = Handle(message);
      left.remove_prefix(size);
    }
    // Keeps only the unfinished tail: of 120 bytes, two worlds use 112 and 8 stay.
    bytes_.erase(0, bytes_.size() - left.size());
    return result;
  }

 private:
  int Handle(wire::Reader& message) {
    constexpr int kResult = 1, kWorld = 2, kEnd = 3;
    switch (message.Get()) {
      case kResult: {
        const int refusal = message.Get();
        return refusal == 0   ? -1
               : refusal == 1 ? MAINTENANCE
               : refusal == 2 ? VERSION_REFUSED
                              : REFUSED;
      }
      case kWorld:
        // Worlds beyond the hundredth are skipped without an error.
        if (count < static_cast<int>(worlds.size())) message.Read(worlds[count++]);
        return -1;
      case kEnd:
        return count > 0 ? OK : NO_WORLDS;
    }
    return Fail(NETWORK_FAILURE, ":error");
  }

  std::string bytes_;
};

// Waits for the socket and hands what comes to the answer. -1 is not a result.
engine::Task<int> Ask(Socket& socket, Answer& answer) {
  const double end = engine::TheClock().RealTime() + kTimeLimit;
  while (socket.Poll() == Socket::State::Connecting) {
    if (engine::TheClock().RealTime() >= end) co_return Fail(NETWORK_FAILURE, "Connect:time-out");
    co_await engine::NextFrame();
  }
  if (socket.Poll() == Socket::State::Closed) co_return Fail(NETWORK_FAILURE, "Connect:failed");

  std::string request;
  wire::Append(request, 1, VHAppCfg::APP_VERSION);
  if (!socket.Send(request)) co_return Fail(NETWORK_FAILURE, "firsesend:failed");

  std::array<char, 16'384> bytes;
  while (engine::TheClock().RealTime() < end) {
    socket.Poll();
    const int count = socket.Receive(bytes);
    if (count < 0) co_return Fail(NETWORK_FAILURE, "secondsend:");
    // Nothing has come yet, so wait a frame; after data the loop reads on at once.
    if (count == 0) {
      co_await engine::NextFrame();
      continue;
    }
    const int result = answer.Take({bytes.data(), static_cast<std::size_t>(count)});
    if (result >= 0) co_return result;
  }
  co_return Fail(NETWORK_FAILURE, ":Receive2:time-out");
}

}  // namespace

engine::Task<int> VH_NETWORK_OBJECT::GetGateInfo() {
  const auto socket = Network->Connect(VHAppDef::IP_ADDRESS, VHAppDef::LOCATE_PORT);
  const auto answer = std::make_unique<Answer>();
  int result = NETWORK_FAILURE;
  if (!socket) {
    result = Fail(BAD_ADDRESS, "Socket:bad address");
  } else {
    try {
      result = co_await Ask(*socket, *answer);
    } catch (const std::exception& error) {
      result = Fail(NETWORK_FAILURE, error.what());
    }
  }
  const bool listed = result == OK || result == NO_WORLDS;
  // After a failure the old worlds stay in the array but the count becomes 0, so go by the count.
  if (listed) mGATE_INFO = answer->worlds;
  mTOTAL_GATE_INFO_NUM = listed ? answer->count : 0;
  co_return result;
}
