/*
 * Reads UTF-8 text as code points and checks the helpers that trim, lower and search it, with
 * letters beyond ASCII included.
 */
#include "engine/base/Text.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("characters are read one by one, damaged bytes too") {
  const auto read = [](std::string_view text) {
    std::u32string out;
    for (const char32_t c : CodePoints(text)) out += c;
    return out;
  };
  CHECK(read("a무ก😀") == U"a무ก😀");
  CHECK(read("") == U"");
  // A valid beginning that breaks off gives one mark; in the two cases below each byte gets its
  // own.
  CHECK(read("\xEB\xAC") == U"\xFFFD");                  // cut short
  CHECK(read("\xC0\x80x") == U"\xFFFD\xFFFDx");          // over-long
  CHECK(read("\xED\xA0\x80") == U"\xFFFD\xFFFD\xFFFD");  // half of a pair
  std::string back;
  for (const char32_t c : U"a무ก😀") {
    // Looping over a literal also visits its closing zero, which must not be appended.
    if (c) AppendCodePoint(back, c);
  }
  CHECK(back == "a무ก😀");
}

TEST_CASE("trimming and letter case") {
  CHECK(Trim("\t\u3000 무 림 \u00A0\r\n") == "무 림");
  CHECK(Trim(" \u2003 ") == "");
  CHECK(ToLower("ÄB무I") == "äb무i");

  const std::string_view text = "xxBÄDword";
  CHECK(FindIgnoreCase(text, "bäd") == "BÄD");
  // The result is a view into the searched text, here two bytes in, and not a copy.
  CHECK(FindIgnoreCase(text, "bäd").data() == text.data() + 2);
  CHECK(ContainsIgnoreCase("aab", "AB"));
  CHECK_FALSE(ContainsIgnoreCase("ab", "abc"));
  CHECK_FALSE(ContainsIgnoreCase("", "a"));
}
