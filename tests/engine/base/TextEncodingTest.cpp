/*
 * Runs texts through DecodeText and EncodeText for fields of fixed width in several codecs.
 * Decoding stops at the first zero and puts U+FFFD where bytes make no character; encoding cuts
 * what doesn't fit and fills the rest with zeros.
 */
#include "engine/base/TextEncoding.h"

#include <doctest/doctest.h>

using engine::DecodeText;
using engine::EncodeText;
using engine::TextCodec;
using std::string_view_literals::operator""sv;

TEST_CASE("Texts in fields are cut at the first zero, and damaged bytes never fail") {
  struct {
    TextCodec codec;
    std::string_view field, text;
  } const cases[] = {
      {TextCodec::Cp949, "10.0.0.12\0\xff\xffrest"sv, "10.0.0.12"},
      {TextCodec::Cp949, "\xb0\xad\xc8\xa3"sv, "강호"},  // fills its field
      {TextCodec::Cp949, "\x8c\x63\0"sv, "똠"},          // beyond the older Korean table
      {TextCodec::Cp949, "a\xb0"sv, "a\uFFFD"},          // half a character at the end
      {TextCodec::Utf16, "a\0b\0\0\0c\0"sv, "ab"},
      {TextCodec::Utf16, "\x15\xac\xc0\x0e\x3d\xd8\x00\xde"sv, "\uAC15\u0EC0\U0001F600"},
      {TextCodec::Utf16, "\x3d\xd8x\0\x00\xde"sv, "\uFFFDx\uFFFD"},  // lone halves of a pair
      {TextCodec::Utf16, "a\0b"sv, "a"},                             // half a unit at the end
      {TextCodec::Utf8, "ab\xea\xb0"sv, "ab\uFFFD"},
      {TextCodec::Utf16, ""sv, ""},
  };
  for (const auto& c : cases) CHECK(DecodeText(c.codec, c.field) == c.text);
}

TEST_CASE("Texts are cut to their field: UTF-8 at any byte, the others behind a whole character") {
  const auto encoded = [](TextCodec codec, std::string_view text, std::size_t width) {
    // The field starts full of question marks, so the zeros expected below must come from
    // EncodeText.
    std::string field(width, '?');
    EncodeText(codec, text, field);
    return field;
  };
  // The character takes three bytes in UTF-8, and the first two are kept.
  CHECK(encoded(TextCodec::Utf8, "강", 2) == "\xea\xb0");
  CHECK(encoded(TextCodec::Utf8, "ab", 4) == "ab\0\0"sv);
  // One byte and then two fill three of the four. The next character needs two, so the last byte
  // becomes zero.
  CHECK(encoded(TextCodec::Cp949, "a강호", 4) == "a\xb0\xad\0"sv);
  // The emoji is a pair of units, four bytes, and two are left. Half a pair isn't written.
  CHECK(encoded(TextCodec::Utf16, "a\U0001F600", 4) == "a\0\0\0"sv);
  CHECK(DecodeText(TextCodec::Utf16, encoded(TextCodec::Utf16, "강\U0001F600", 42)) ==
        "강\U0001F600");
}

TEST_CASE("A name is never markup, and goes back as it came") {
  const auto field = "<\0b\0>\0\n\0x\0\0\0"sv;
  const std::string name = DecodeText(TextCodec::Name, field);
  // An invisible U+200C behind the "<" keeps it from opening a tag, and the line break becomes a
  // space.
  CHECK(name == "<\u200Cb> x");
  for (const auto codec : {TextCodec::Utf8, TextCodec::Utf16, TextCodec::Name}) {
    std::string sent(20, '?');
    EncodeText(codec, name, sent);
    // Encoding takes the U+200C out again. The Name field is read back as UTF-16, since decoding
    // it as a Name would put the mark in once more.
    CHECK(DecodeText(codec == TextCodec::Name ? TextCodec::Utf16 : codec, sent) == "<b> x");
  }
}
