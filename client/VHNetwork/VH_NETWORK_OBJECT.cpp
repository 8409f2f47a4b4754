/*
 * Holds one socket, cuts the bytes it delivers into messages and passes each to the handler
 * registered for its id. Connect_2 opens the socket over several frames; after that OnUpdate
 * appends what came to _Received and HandleMessages consumes it. Handlers may close or reconnect
 * while they run, so _Attempt and _Connection are compared with earlier copies to notice that.
 */
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

#include <algorithm>
#include <cstring>

#include "client/VHNetwork/VHReplies.h"
#include "engine/base/Clock.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

using engine::Socket;

COMPONENT(VH_NETWORK_OBJECT);

namespace {

// Also the size of the receive buffer, so a full buffer holds at least one complete message and
// handling it makes room.
constexpr int kLongestMessage = 500'000;
constexpr int kHeader = 8;  // size of the whole message, id

// All handlers by message id.
const auto& Handlers() {
  constexpr auto kCount = static_cast<std::size_t>(VHPacketID::R_MARKET_BUY_OK) + 1;
  // Built once, on the first message. Ids without a reply stay null, and a later family wins if an
  // id appears twice.
  static const auto handlers = [] {
    std::array<decltype(VHReply::handle), kCount> table{};
    for (const auto family :
         {VHLoginReplies, VHItemReplies, VHAvatarReplies, VHSocialReplies, VHWorldReplies}) {
      for (const VHReply& reply : family)
        table.at(static_cast<std::size_t>(reply.id)) = reply.handle;
    }
    return table;
  }();
  return handlers;
}

}  // namespace

VH_NETWORK_OBJECT::VH_NETWORK_OBJECT() : _Received(kLongestMessage) {}
VH_NETWORK_OBJECT::~VH_NETWORK_OBJECT() = default;

engine::Task<int> VH_NETWORK_OBJECT::Connect_2(std::string tServerIP, int tServerPort,
                                               double patience) {
  Close();
  const double end = engine::TheClock().RealTime() + patience;
  // Taken after Close, which changes the counter itself; a later Close or connect makes the two
  // differ.
  const int attempt = _Attempt;
  auto socket = Network->Connect(tServerIP, tServerPort);
  if (!socket) co_return 1;
  while (socket->Poll() == Socket::State::Connecting) {
    co_await engine::NextFrame();
    if (attempt != _Attempt || engine::TheClock().RealTime() > end) co_return 2;
  }
  if (socket->Poll() == Socket::State::Closed) co_return 2;
  _Socket = std::move(socket);
  ++_Connection;
  // Bytes and waits left from the previous connection would corrupt the new stream or block its
  // requests.
  _ReceivedSize = 0;
  _Waits = 0;
  _AwaitedReplies.clear();
  ActivateNetProcessPanel(false);
  co_return 0;
}

void VH_NETWORK_OBJECT::Close() {
  ++_Attempt;
  _Socket.reset();
}

void VH_NETWORK_OBJECT::OnUpdate() {
  if (!_Socket) return;
  _Socket->Poll();
  const int count = _Socket->Receive(std::span(_Received).subspan(_ReceivedSize));
  if (count < 0) Close();
  if (count <= 0) return;
  _ReceivedSize += count;
  HandleMessages();
}

void VH_NETWORK_OBJECT::HandleMessages() {
  const int connection = _Connection, attempt = _Attempt;
  std::size_t done = 0;
  int id = -1;
  try {
    while (_ReceivedSize - done >= 4) {
      // Keeps a bad size from being logged under the previous message's name.
      id = -1;
      const char* message = _Received.data() + done;
      int size = 0;
      std::memcpy(&size, message, 4);
      if (size < kHeader || size > kLongestMessage)
        throw std::runtime_error(engine::Format("A message of {0} bytes.", size));
      // With 30 bytes holding messages of 12 and 20, the first is handled and the other 18 bytes
      // wait for the next update.
      if (_ReceivedSize - done < static_cast<std::size_t>(size)) break;
      std::memcpy(&id, message + 4, 4);
      if (!_AwaitedReplies.empty()) ConditionalHideNetProcessIndicator(id);

      const auto& handlers = Handlers();
      // A negative id becomes a huge index, so the bounds check rejects it too.
      const auto index = static_cast<std::size_t>(id);
      if (index >= handlers.size() || !handlers[index])
        throw std::runtime_error(engine::Format("Unknown message {0}.", id));
      wire::Reader fields({message + kHeader, static_cast<std::size_t>(size - kHeader)});
      handlers[index](*this, fields);
      if (connection != _Connection) return;  // connected anew: the buffer holds nothing of ours
      done += size;
    }
  } catch (const std::exception& error) {
    engine::LogError(engine::Format("VH_NETWORK_OBJECT.{0}>{1}", VHPacketName(id), error.what()));
    if (attempt == _Attempt) Close();  // not one that a handler has begun meanwhile
    return;
  }
  _ReceivedSize -= done;
  std::memmove(_Received.data(), _Received.data() + done, _ReceivedSize);
}

void VH_NETWORK_OBJECT::ShowNetProcessIndicator(int tWaitPacketID) {
  if (std::find(_AwaitedReplies.begin(), _AwaitedReplies.end(), tWaitPacketID) ==
      _AwaitedReplies.end()) {
    _AwaitedReplies.push_back(tWaitPacketID);
  }
  ActivateNetProcessPanel(true);
}

void VH_NETWORK_OBJECT::ConditionalHideNetProcessIndicator(int tPacketID) {
  std::erase(_AwaitedReplies, tPacketID);
  if (_AwaitedReplies.empty()) ActivateNetProcessPanel(false);
}
