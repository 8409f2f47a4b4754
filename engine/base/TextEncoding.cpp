/*
 * Converts between text fields of fixed size and the UTF-8 used in memory. DecodeText reads up to
 * the first zero or the end of the field and replaces what `out` held; EncodeText clears the field
 * and writes as much as fits. Code page 949 goes through UTF-16 both ways, with an ICU converter
 * per thread. Names differ from plain UTF-16 in decoding alone, where they are made harmless as
 * markup.
 */
#include "engine/base/TextEncoding.h"

#include <unicode/ucnv.h>

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <memory>
#include <stdexcept>

#include "engine/base/Text.h"

namespace engine {
namespace {

constexpr char32_t kDamaged = 0xFFFD;

void DecodeUtf16(std::string_view field, std::string& out) {
  const auto unit = [&](std::size_t i) {
    std::uint16_t u = 0;
    // Past the end this reads as 0, which stops the loop below, so a full field needs no zero and
    // an odd last byte is dropped. memcpy is used because the field may not be aligned.
    if (i + 2 <= field.size()) std::memcpy(&u, field.data() + i, 2);
    return u;
  };
  for (std::size_t i = 0; const std::uint16_t u = unit(i); i += 2) {
    char32_t c = u;
    if (u >= 0xD800 && u < 0xE000) {
      const std::uint16_t low = unit(i + 2);
      c = kDamaged;
      if (u < 0xDC00 && low >= 0xDC00 && low < 0xE000) {
        // D83D DE00 gives 0x10000 + 0xF400 + 0x200 = U+1F600. A half without its partner stays
        // U+FFFD, and the unit behind it is read by itself.
        c = 0x10000 + ((u - 0xD800) << 10) + (low - 0xDC00);
        i += 2;
      }
    }
    AppendCodePoint(out, c);
  }
}

// Opened once per thread: opening a converter reads its table.
UConverter* Cp949() {
  struct Close {
    void operator()(UConverter* c) const { ucnv_close(c); }
  };
  // A converter holds state while it works, so threads can't share one.
  thread_local const std::unique_ptr<UConverter, Close> converter([] {
    UErrorCode error = U_ZERO_ERROR;
    return ucnv_open("windows-949", &error);
  }());
  if (!converter) throw std::runtime_error("The converter for code page 949 is missing.");
  return converter.get();
}

std::u16string ToUtf16(UConverter* converter, std::string_view bytes) {
  // The extra unit leaves room for the zero that ICU puts at the end.
  std::u16string units(bytes.size() + 1, u'\0');  // no byte gives more than one unit
  UErrorCode error = U_ZERO_ERROR;
  const int count = ucnv_toUChars(converter, units.data(), static_cast<int>(units.size()),
                                  bytes.data(), static_cast<int>(bytes.size()), &error);
  // A failed conversion gives an empty text.
  units.resize(U_SUCCESS(error) ? count : 0);
  return units;
}

bool IsAscii(std::string_view text) {
  return std::all_of(text.begin(), text.end(),
                     [](char c) { return static_cast<signed char>(c) >= 0; });
}

}  // namespace

void DecodeText(TextCodec codec, std::string_view field, std::string& out) {
  out.clear();
  if (codec == TextCodec::Name) {
    DecodeUtf16(field, out);
    // AsMarkup would change nothing else, so other names are spared the copy.
    const bool is_plain = std::ranges::none_of(
        out, [](char c) { return c == '<' || static_cast<unsigned char>(c) < ' '; });
    if (!is_plain) out = AsMarkup(out);
    return;
  }
  if (codec == TextCodec::Utf16) return DecodeUtf16(field, out);
  const std::string_view text = field.substr(0, field.find('\0'));
  // ASCII reads the same in both codecs and needs no converter.
  if (IsAscii(text)) {
    out = text;
  } else if (codec == TextCodec::Utf8) {
    // Writing the characters anew turns damaged bytes into U+FFFD, such as a letter cut off at the
    // field's end.
    for (const char32_t c : CodePoints(text)) AppendCodePoint(out, c);
  } else {
    const std::u16string units = ToUtf16(Cp949(), text);
    DecodeUtf16({reinterpret_cast<const char*>(units.data()), units.size() * 2}, out);
  }
}

void EncodeText(TextCodec codec, std::string_view text, std::span<char> field) {
  // The zeros end a text shorter than the field; one that fills it has no zero behind it.
  std::fill(field.begin(), field.end(), '\0');
  std::string written;
  // Takes out the marks that AsMarkup put in. `written` owns the new text and must outlive the
  // view on it.
  if (text.find('<') != text.npos) text = written = AsWritten(text);
  if (codec == TextCodec::Utf8 || (codec == TextCodec::Cp949 && IsAscii(text))) {
    std::copy_n(text.begin(), std::min(text.size(), field.size()), field.begin());
    return;
  }
  std::size_t used = 0;
  for (const char32_t c : CodePoints(text)) {
    char16_t units[2] = {static_cast<char16_t>(c), 0};
    int count = 1;
    if (c >= 0x10000) {
      // The reverse of decoding: U+1F600 leaves 0xF600, whose upper ten bits give D83D and lower
      // ten DE00.
      units[0] = static_cast<char16_t>(0xD800 + ((c - 0x10000) >> 10));
      units[1] = static_cast<char16_t>(0xDC00 + ((c - 0x10000) & 0x3FF));
      count = 2;
    }
    char bytes[8];
    std::size_t size = count * 2;
    if (codec != TextCodec::Cp949) {
      std::memcpy(bytes, units, size);
    } else {
      UErrorCode error = U_ZERO_ERROR;
      size = ucnv_fromUChars(Cp949(), bytes, sizeof bytes, units, count, &error);
      // A character that fails is left out and the rest still gets written.
      if (U_FAILURE(error)) continue;
    }
    // A character goes in whole or not at all: with two bytes left, a surrogate pair of four ends
    // the text.
    if (used + size > field.size()) return;
    std::memcpy(field.data() + used, bytes, size);
    used += size;
  }
}

}  // namespace engine
