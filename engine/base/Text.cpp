/*
 * Takes UTF-8 apart and puts it together by code points; trimming, lower case and the search build
 * on TakeCodePoint. The two markup functions go byte by byte instead, which works because '<' and
 * control characters don't occur inside longer UTF-8 sequences.
 */
#include "engine/base/Text.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

namespace engine {
namespace {

char32_t Fold(char32_t c) {
  if (c < 0x80) return c >= 'A' && c <= 'Z' ? c + 32 : c;
  // Simple folding maps one character to one, so "ß" doesn't match "ss".
  return static_cast<char32_t>(u_foldCase(static_cast<UChar32>(c), U_FOLD_CASE_DEFAULT));
}

// How many bytes at the start of `text` read like `part`; 0 when it starts otherwise.
std::size_t LengthOfPrefix(std::string_view text, std::string_view part) {
  std::string_view rest = text;
  while (!part.empty())
    if (rest.empty() || Fold(TakeCodePoint(rest)) != Fold(TakeCodePoint(part))) return 0;
  // Measured in `text`, since the same letter may differ in bytes: the Kelvin sign has three and
  // matches a one-byte "k".
  return text.size() - rest.size();
}

}  // namespace

void AppendCodePoint(std::string& out, char32_t c) {
  if (c < 0x80) {
    out += static_cast<char>(c);
    return;
  }
  // The number of bytes behind the first, each carrying six bits. U+0E01 has two: E0, then B8 and
  // 81.
  const int tail = c < 0x800 ? 1 : c < 0x10000 ? 2 : 3;
  constexpr int kLead[] = {0, 0xC0, 0xE0, 0xF0};
  out += static_cast<char>(kLead[tail] | (c >> (6 * tail)));
  for (int i = tail - 1; i >= 0; --i) out += static_cast<char>(0x80 | ((c >> (6 * i)) & 0x3F));
}

char32_t TakeCodePoint(std::string_view& text) {
  std::size_t length = 0;
  UChar32 c;
  // Needs at least one byte to read and moves on by at least one, so loops over damaged text end
  // too.
  U8_NEXT_OR_FFFD(text.data(), length, text.size(), c);
  text.remove_prefix(length);
  return static_cast<char32_t>(c);
}

std::string_view Trim(std::string_view text) {
  const char* begin = nullptr;
  const char* end = nullptr;
  for (std::string_view rest = text; !rest.empty();) {
    const char* at = rest.data();
    if (u_isUWhiteSpace(static_cast<UChar32>(TakeCodePoint(rest)))) continue;
    if (!begin) begin = at;
    // Moves behind each character that isn't white space; the last one sets the end, and spaces in
    // between stay.
    end = rest.data();
  }
  return begin ? std::string_view(begin, end - begin) : std::string_view();
}

std::string ToLower(std::string_view text) {
  std::string out;
  out.reserve(text.size());
  for (const char32_t c : CodePoints(text))
    AppendCodePoint(out, static_cast<char32_t>(u_tolower(static_cast<UChar32>(c))));
  return out;
}

std::string_view FindIgnoreCase(std::string_view text, std::string_view part) {
  if (part.empty()) return text.substr(0, 0);
  // Folded once, so places with another first character are passed quickly. `part` must have a
  // character, hence the return above.
  const char32_t first = Fold(*CodePoints(part).begin());
  while (!text.empty()) {
    std::string_view next = text;
    if (Fold(TakeCodePoint(next)) == first) {
      if (const auto length = LengthOfPrefix(text, part)) return text.substr(0, length);
    }
    // Steps by a whole character, so no match starts in the middle of one.
    text = next;
  }
  return {};
}

// Behind a '<', this letter without a width makes it no tag.
static constexpr std::string_view kNoTag = "\u200C";

std::string AsMarkup(std::string_view written) {
  std::string markup;
  for (std::size_t i = 0; i < written.size(); ++i) {
    markup += static_cast<unsigned char>(written[i]) < ' ' ? ' ' : written[i];
    // "<b>" gets the mark between '<' and 'b'. Where it already stands none is added, so a second
    // run changes nothing.
    if (written[i] == '<' && !written.substr(i + 1).starts_with(kNoTag)) markup += kNoTag;
  }
  return markup;
}

std::string AsWritten(std::string_view markup) {
  std::string written;
  for (std::size_t i = 0; i < markup.size(); ++i) {
    written += markup[i];
    // Skips the one mark behind the '<'; the loop's own step passes the '<' itself.
    if (markup[i] == '<' && markup.substr(i + 1).starts_with(kNoTag)) i += kNoTag.size();
  }
  return written;
}

}  // namespace engine
