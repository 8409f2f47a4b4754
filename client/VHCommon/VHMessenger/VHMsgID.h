#pragma once

#include <string_view>

// The events of the bus. Keys within the client only: never sent, never stored.
enum class VHMsgID : int {
#define VH_EVENT(number, name, ...) name = number,
#include "client/VHCommon/VHMessenger/VHMsgID.def"
#undef VH_EVENT
};

inline constexpr int VH_MSG_ID_COUNT = 326;

std::string_view VHMsgName(VHMsgID id);
