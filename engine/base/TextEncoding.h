#pragma once

#include <span>
#include <string>
#include <string_view>

namespace engine {

// The encodings of texts that lie in fields of a fixed width.
enum class TextCodec {
  Utf8,
  Utf16,  // little-endian
  Cp949,
  Name,  // UTF-16 that a player has written: read AsMarkup, so that it never is any
};

// The text of a field as UTF-8, up to the first zero character. Never fails: damaged bytes become
// U+FFFD.
void DecodeText(TextCodec codec, std::string_view field, std::string& out);
inline std::string DecodeText(TextCodec codec, std::string_view field) {
  std::string out;
  DecodeText(codec, field, out);
  return out;
}

// Writes a UTF-8 text into a field and fills the rest with zeros. A text that is too long is cut at
// the field's width: UTF-8 at any byte, as servers expect it, the others behind a whole character.
void EncodeText(TextCodec codec, std::string_view text, std::span<char> field);

}  // namespace engine
