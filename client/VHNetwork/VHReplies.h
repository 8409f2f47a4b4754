#pragma once

#include <algorithm>
#include <span>
#include <stdexcept>

#include "client/VHCommon/VHMessenger/VHMessenger.h"
#include "client/VHGlobalData/VH_GLOBAL_DATA.h"
#include "client/VHNetwork/IVHGame.h"
#include "client/VHNetwork/VHPacketID.h"
#include "client/VHNetwork/VH_NETWORK_OBJECT.h"

// Only the channel and the handlers include this file, so it may shorten names.
using Net = VH_NETWORK_OBJECT;
using Message = wire::Reader;
using ID = VHPacketID;
using Event = VHMsgID;
using State = VH_GLOBAL_DATA;
using VHWait::A, VHWait::I, VHWait::R;

// What the client does with each message of the servers, as tables by family. A handler reads the
// message's fields, stops waiting for it, writes the state and broadcasts the event last, so that a
// listener may send the next request at once. It throws on anything that is wrong.
struct VHReply {
  VHPacketID id;
  void (*handle)(Net& net, Message& message);
};
extern const std::span<const VHReply> VHLoginReplies, VHItemReplies, VHAvatarReplies,
    VHSocialReplies, VHWorldReplies;

void HandleNews(Message& message);

// The running game scene.
inline IVHGame& Game() {
  if (!IVHGame::Instance) throw std::runtime_error("There is no game scene.");
  return *IVHGame::Instance;
}

inline void Ignore(Net&, Message&) {}

template <unsigned waits>
void Clear(Net& net, Message&) {
  net.ClearWait(waits);
}

// A plain result: the event carries the numbers at these places of the message.
template <unsigned waits, Event event, int... places>
void Result(Net& net, Message& message) {
  constexpr int count = std::max({-1, places...}) + 1;
  [[maybe_unused]] const auto numbers = message.Get<std::array<int, count>>();
  net.ClearWait(waits);
  VHMessenger<decltype(places)...>::Broadcast(event, numbers[places]...);
}

// The same where only a success, a first number of 0, is told.
template <unsigned waits, Event event, int... places>
void ResultIfOk(Net& net, Message& message) {
  constexpr int count = std::max({0, places...}) + 1;
  const auto numbers = message.Get<std::array<int, count>>();
  net.ClearWait(waits);
  if (numbers[0] == 0) VHMessenger<decltype(places)...>::Broadcast(event, numbers[places]...);
}

inline void ReadArgument(Message& message, auto& value) {
  message.Read(value);
}
inline void ReadArgument(Message& message, std::string& name) {
  message.Read(wire::Name<42>(name));
}

// A message whose fields are the arguments of a method of the game scene. They keep their memory
// from one message to the next.
template <auto method, typename... T>
void PassOn(Message& message, void (IVHGame::*)(T...)) {
  static std::tuple<std::remove_cvref_t<T>...> arguments;
  std::apply(
      [&](auto&... a) {
        (ReadArgument(message, a), ...);
        (Game().*method)(a...);
      },
      arguments);
}
template <auto method>
void ToGame(Net&, Message& message) {
  PassOn<method>(message, method);
}
