#pragma once

#include <string_view>

// The messages of the servers.
enum class VHPacketID : int {
#define VH_REPLY(id, name) name = id,
#include "client/VHNetwork/VHPacketID.def"
#undef VH_REPLY
};

std::string_view VHPacketName(int id);
