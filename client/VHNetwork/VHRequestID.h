#pragma once

// The client's requests.
enum class VHRequestID : int {
#define VH_REQUEST(id, name, ...) name = id,
#include "client/VHNetwork/VHRequestID.def"
#undef VH_REQUEST
};

struct VHRequestInfo {
  VHRequestID id;
  int size;          // of the whole message: requests carry no length
  unsigned refused;  // while any of these answers is awaited
  unsigned waits;    // what is awaited once it is sent
  int panel_until;   // the reply that ends the busy panel, or 0
};

// The awaited answers, as a set: a result, an action's answer, an item request's.
namespace VHWait {
enum : unsigned { NONE = 0, R = 1, A = 2, I = 4 };

inline constexpr VHRequestInfo Requests[] = {
#define VH_REQUEST(id, name, ...) {VHRequestID::name, __VA_ARGS__},
#include "client/VHNetwork/VHRequestID.def"
#undef VH_REQUEST
};
}  // namespace VHWait

constexpr const VHRequestInfo* FindVHRequest(int id) {
  for (const auto& request : VHWait::Requests) {
    if (static_cast<int>(request.id) == id) return &request;
  }
  return nullptr;
}
