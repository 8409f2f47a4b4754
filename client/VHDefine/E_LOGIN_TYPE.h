#pragma once

#include <cstdint>

namespace VHEnum {
// How the user signed in.
enum class E_LOGIN_TYPE : std::uint8_t { EDITOR = 0, GOOGLE = 1, GUEST = 2, APPLE = 3, FACEBOOK = 4 };
}  // namespace VHEnum
