#pragma once

#include <string>
#include <string_view>

#include "engine/base/Math.h"

// The rules for names, chat lines and titles.
struct VHStringUtil {
  // A text of a fixed-size field, up to its first zero character.
  static std::string_view GET_VALID_STRING(std::string_view str) {
    return str.substr(0, str.find('\0'));
  }

  // The weight of a character in a name; false, with weight 0, for one that names can't have.
  static bool CheckValidCharForName(char32_t c, int& len);
  // On refusal errMsg tells why, else it is empty.
  static bool CheckStringForNickname(std::string_view nickname, std::string& errMsg);
  static bool CheckStringForGuildName(std::string_view guildName, std::string& errMsg);

  static bool CheckBanWord(std::string_view str);
  static std::string SwapBanWord(std::string_view str);
  // The text with one word replaced, until it no longer contains it.
  static std::string SwapWord(std::string str, std::string_view badWord,
                              std::string_view changeWord);

  static std::string GetMailTitle(std::string_view title, std::string_view sender);

  static bool CheckValidCharForChat(char32_t c);
  static bool IsSpecialCharacter(char32_t c);
  // Called by the name and search fields on every change; changes nothing.
  static void CheckRegionString(std::string_view, auto&) {}

  // Numbers with '|' between them; the zero vector, with a note in the log, for anything else.
  static engine::Vec3 StringToVector3(std::string_view str);
  static engine::Vec2 StringToVector2(std::string_view str);
};
