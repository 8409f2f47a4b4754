#pragma once

#include <string>

#include "client/VHNetwork/VHPacketID.h"
#include "engine/net/Wire.h"

// One message of a server, ready to be sent.
template <typename... T>
std::string MakeMessage(VHPacketID id, const T&... fields) {
  std::string message;
  wire::Append(message, static_cast<int>(8 + (wire::Size<T> + ... + 0)), static_cast<int>(id),
               fields...);
  return message;
}

// Names an object of a zone in messages.
struct ObjectName {
  enum Sort { kNobody = 0, kPlayer = 1, kNpc = 2, kMonster = 3, kItem = 4 };
  int sort = kNobody;
  int index = 0;
  int unique = 0;

  friend bool operator==(const ObjectName&, const ObjectName&) = default;
  static constexpr auto Wire(auto& r) { return wire::Fields(r.sort, r.index, r.unique); }
};
