#include "client/VHNetwork/VHPacketID.h"

std::string_view VHPacketName(int id) {
  switch (static_cast<VHPacketID>(id)) {
#define VH_REPLY(id, name) \
  case VHPacketID::name:   \
    return #name;
#include "client/VHNetwork/VHPacketID.def"
#undef VH_REPLY
  }
  return "(unknown message)";
}
