/*
 * Finds places in UTF-8 text where a line may end or a cursor may stand, as byte positions.
 * LineBreaks walks through the letters, hands each run of Thai to ICU's line breaker and decides
 * the rest by a letter's first byte. The letter functions rely on continuation bytes having the
 * bits 10 at the top.
 */
#include "engine/base/TextBreaks.h"

#include <unicode/brkiter.h>
#include <unicode/utext.h>

#include <algorithm>
#include <memory>

namespace engine {
namespace {

bool IsInside(char c) {
  return (static_cast<unsigned char>(c) & 0xC0) == 0x80;
}

// U+0E00 to U+0E7F is E0 B8 80 to E0 B9 BF.
bool IsThai(std::string_view text, std::size_t at) {
  return at + 2 < text.size() && text[at] == '\xE0' &&
         (text[at + 1] == '\xB8' || text[at + 1] == '\xB9');
}

// These first bytes cover U+3000 to U+9FFF. Hangul syllables start with EA to ED, so Korean breaks
// at spaces.
bool IsWide(unsigned char first_byte) {
  return first_byte >= 0xE3 && first_byte <= 0xE9;
}  // kana, han

void ThaiBreaks(std::string_view text, std::size_t offset, std::vector<std::size_t>& out) {
  UErrorCode error = U_ZERO_ERROR;
  // Created once and pointed at a new text by each call, so calls must not overlap. Without it a
  // Thai run has no breaks inside.
  static const std::unique_ptr<icu::BreakIterator> words(
      icu::BreakIterator::createLineInstance(icu::Locale("th"), error));
  if (!words) return;
  UText source = UTEXT_INITIALIZER;
  utext_openUTF8(&source, text.data(), static_cast<int64_t>(text.size()), &error);
  words->setText(&source, error);
  if (U_SUCCESS(error))
    for (int at = words->next(); at != icu::BreakIterator::DONE; at = words->next())
      if (at < static_cast<int>(text.size())) out.push_back(offset + at);
  utext_close(&source);
}

}  // namespace

std::vector<std::size_t> LineBreaks(std::string_view text) {
  std::vector<std::size_t> breaks;
  for (std::size_t i = 0; i < text.size();) {
    if (IsThai(text, i)) {
      // The whole run is collected first, because the dictionary needs the neighbouring letters to
      // find words.
      std::size_t end = i;
      while (IsThai(text, end)) end += 3;
      ThaiBreaks(text.substr(i, end - i), i, breaks);
      i = end;
      continue;
    }
    const char c = text[i];
    i = NextLetter(text, i);
    // The break goes behind the character, so a space stays at the end of its line.
    if (c == ' ' || c == '\n' || c == '\t' || IsWide(c)) breaks.push_back(i);
  }
  // The end is listed once, even if the text ends with a space; an empty text gives just 0.
  if (breaks.empty() || breaks.back() != text.size()) breaks.push_back(text.size());
  return breaks;
}

bool IsThaiMark(std::string_view text, std::size_t at) {
  if (!IsThai(text, at)) return false;
  // The last byte picks out U+0E31, U+0E34 to U+0E3A and U+0E47 to U+0E4E.
  const auto last = static_cast<unsigned char>(text[at + 2]);
  return text[at + 1] == '\xB8' ? last == 0xB1 || (last >= 0xB4 && last <= 0xBA)
                                : last >= 0x87 && last <= 0x8E;
}

std::size_t NextLetter(std::string_view text, std::size_t at) {
  // At the end it stays there; from inside a letter it goes to the next start.
  if (at < text.size()) ++at;
  while (at < text.size() && IsInside(text[at])) ++at;
  return at;
}

std::size_t CountLetters(std::string_view text) {
  // Counts the bytes that start a code point, so a Thai mark counts by itself.
  return text.size() - static_cast<std::size_t>(std::ranges::count_if(text, IsInside));
}

std::size_t PreviousLetter(std::string_view text, std::size_t at) {
  if (at > 0) --at;
  while (at > 0 && IsInside(text[at])) --at;
  return at;
}

}  // namespace engine
