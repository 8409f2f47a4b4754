#pragma once

namespace VHEnum {

// COUNTRY is the world chat of the world-war zones.
enum class E_CHAT_TYPE : int {
  NONE = -1,
  NORMAL,
  PARTY,
  GUILD,
  WHISPER,
  TRIBE,
  COUNTRY,
  MAX,
};

}  // namespace VHEnum
