/*
 * Looks event names up in a table built at compile time from the list behind the enum; gaps and
 * numbers outside it give a placeholder.
 */
#include "client/VHCommon/VHMessenger/VHMsgID.h"

#include <array>

std::string_view VHMsgName(VHMsgID id) {
  static constexpr auto names = [] {
    std::array<std::string_view, VH_MSG_ID_COUNT> table;
#define VH_EVENT(number, name, ...) table[number] = #name;
#include "client/VHCommon/VHMessenger/VHMsgID.def"
#undef VH_EVENT
    return table;
  }();
  const auto index = static_cast<std::size_t>(id);
  return index < names.size() && !names[index].empty() ? names[index] : "(unknown event)";
}
