/*
 * Fills placeholders in a text and writes numbers in the style that each placeholder asks for.
 * FormatArgs finds an argument by its index and hands it the spec behind the colon; AppendNumber
 * tries that spec as a letter with digits, then as a picture, and falls back to the plain number.
 * Fixed places and pictures work on decimal digits held as text, so rounding, padding and grouping
 * involve no binary arithmetic. Output is appended to the caller's string, and no state is kept
 * between calls.
 */
#include "engine/base/Format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {
namespace {

// A number as its shortest decimal digits, which is what a reader takes it for.
struct Decimal {
  bool negative = false;
  std::string whole = "0";  // no leading zeros but a single one
  std::string fraction;

  // Shortens the fraction to `places` digits, half away from zero, and leaves a shorter one as it
  // is; padding is up to the caller. The sign plays no part.
  void Round(std::size_t places) {
    if (fraction.size() <= places) return;
    const bool up = fraction[places] >= '5';
    fraction.resize(places);
    // The carry runs through fraction and whole as one row of digits. 9.96 with one place: "99"
    // turns to "00", a 1 goes in front, and "100" splits into 10 and 0.
    if (up) {
      std::string digits = whole + fraction;
      std::size_t i = digits.size();
      while (i > 0 && digits[i - 1] == '9') digits[--i] = '0';
      if (i > 0)
        ++digits[i - 1];
      else
        digits.insert(0, 1, '1');
      whole = digits.substr(0, digits.size() - places);
      fraction = digits.substr(digits.size() - places);
    }
  }
  // Also true when both parts are empty, which AppendPicture relies on after clearing a lone 0.
  bool IsZero() const {
    return (whole + fraction).find_first_not_of('0') == std::string::npos;
  }
};

Decimal ToDecimal(std::int64_t number) {
  Decimal d;
  d.negative = number < 0;
  // The sign is cut from the text, as negating the smallest 64-bit number would overflow.
  d.whole = std::to_string(number).substr(d.negative ? 1 : 0);
  return d;
}

template <typename Float>
Decimal ToDecimal(Float number) {
  Decimal d;
  d.negative = std::signbit(number);
  // Fixed notation can be long: the largest double has 309 digits before the point, the smallest
  // has 324 places behind it.
  char buffer[400];
  const auto end =
      std::to_chars(buffer, buffer + sizeof buffer, std::fabs(number), std::chars_format::fixed).ptr;
  const std::string_view text(buffer, end - buffer);
  const auto dot = text.find('.');
  d.whole = text.substr(0, dot);
  if (dot != std::string_view::npos) d.fraction = text.substr(dot + 1);
  return d;
}

std::string Grouped(const std::string& digits) {
  std::string out;
  for (std::size_t i = 0; i < digits.size(); ++i) {
    // A comma goes wherever the digits still to come are a multiple of three: 1234567 gets one
    // before the 2 and one before the 5.
    if (i > 0 && (digits.size() - i) % 3 == 0) out += ',';
    out += digits[i];
  }
  return out;
}

void AppendFixed(std::string& out, Decimal d, std::size_t places, bool grouped) {
  d.Round(places);
  d.fraction.resize(places, '0');
  // The sign is decided after rounding, so -0.004 with two places is 0.00 and not -0.00.
  if (d.negative && !d.IsZero()) out += '-';
  out += grouped ? Grouped(d.whole) : d.whole;
  if (places > 0) out += '.' + d.fraction;
}

// A picture of digits such as "00", "0.#" or "#,##0.00"; false if it is none.
bool AppendPicture(std::string& out, Decimal d, std::string_view picture) {
  const auto dot = picture.find('.');
  std::string_view whole = picture.substr(0, dot);
  const std::string_view fraction =
      dot == std::string_view::npos ? std::string_view() : picture.substr(dot + 1);
  // A second point lands in `fraction` and is refused there, as is a comma behind the point.
  if (picture.find_first_not_of("0#,.") != std::string_view::npos ||
      fraction.find_first_not_of("0#") != std::string_view::npos)
    return false;
  const bool grouped = whole.find(',') != std::string_view::npos;
  // Zeros count as digits that must show, wherever they stand in the whole part.
  const std::size_t min_whole = std::count(whole.begin(), whole.end(), '0');
  // Places up to the last 0 must show, those behind it may: "0.0#" writes 2 as 2.0 and 2.25 as
  // 2.25.
  const auto last_zero = fraction.rfind('0');
  const std::size_t min_fraction = last_zero == std::string_view::npos ? 0 : last_zero + 1;

  d.Round(fraction.size());
  while (d.fraction.size() > min_fraction && d.fraction.back() == '0') d.fraction.pop_back();
  if (d.fraction.size() < min_fraction) d.fraction.resize(min_fraction, '0');
  // A lone 0 counts as no digit, and the padding below brings it back if the picture has a 0. So
  // 0.5 is ".5" with "#.##" and "0.5" with "0.##", and 0 with "#" is nothing at all.
  if (d.whole == "0") d.whole.clear();
  if (d.whole.size() < min_whole) d.whole.insert(0, min_whole - d.whole.size(), '0');
  if (d.negative && !d.IsZero()) out += '-';
  out += grouped ? Grouped(d.whole) : d.whole;
  if (!d.fraction.empty()) out += '.' + d.fraction;
  return true;
}

// "D3" → letter 'D', 3 digits; without digits `fallback`. False if it is no such short form.
bool ShortForm(std::string_view spec, char& letter, int& digits, int fallback) {
  // A picture contains no letters, so the first character tells the two forms apart. Two digits at
  // most follow, which limits the width to 99.
  if (spec.empty() || spec.size() > 3 || !std::isalpha(static_cast<unsigned char>(spec[0])))
    return false;
  letter = static_cast<char>(std::toupper(static_cast<unsigned char>(spec[0])));
  digits = fallback;
  if (spec.size() == 1) return true;
  // The digits must reach the end of the spec; "D3x" is refused.
  const auto result = std::from_chars(spec.data() + 1, spec.data() + spec.size(), digits);
  return result.ec == std::errc() && result.ptr == spec.data() + spec.size();
}

template <typename Number>
void AppendNumber(std::string& out, Number number, std::string_view spec) {
  constexpr bool is_integer = std::is_integral_v<Number>;
  // These values have no digits for ToDecimal to split, so they are written out here and their
  // spec is ignored.
  if constexpr (!is_integer) {
    if (!std::isfinite(number)) {
      out += std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity";
      return;
    }
  }
  char letter = 0;
  int digits = 0;
  // -1 means that no digits were given, which keeps F (two places) apart from F0 (none).
  if (ShortForm(spec, letter, digits, -1)) {
    switch (letter) {
      case 'N':
        return AppendFixed(out, ToDecimal(number), digits < 0 ? 2 : digits, true);
      case 'F':
        return AppendFixed(out, ToDecimal(number), digits < 0 ? 2 : digits, false);
      case 'D':
        // A fraction can't take this form. It falls through to the picture, which refuses the
        // letter, and comes out plain: 1.5 with D3 is 1.5.
        if constexpr (is_integer) {
          Decimal d = ToDecimal(number);
          if (static_cast<int>(d.whole.size()) < digits)
            d.whole.insert(0, digits - d.whole.size(), '0');
          return AppendFixed(out, std::move(d), 0, false);
        }
        break;
      case 'X':
        if constexpr (is_integer) {
          char buffer[20];
          // Negative values show the 32 bits that they have in the tables and on the wire.
          const auto bits = number < 0 && number >= INT32_MIN
                                ? static_cast<std::uint64_t>(static_cast<std::uint32_t>(number))
                                : static_cast<std::uint64_t>(number);
          std::string hex(buffer, std::to_chars(buffer, buffer + sizeof buffer, bits, 16).ptr);
          // The case of the letter is that of the digits: 255 is FF with X, ff with x, and 00FF
          // with X4.
          if (spec[0] == 'X')
            for (char& c : hex) c = static_cast<char>(std::toupper(static_cast<unsigned char>(c)));
          if (static_cast<int>(hex.size()) < digits) hex.insert(0, digits - hex.size(), '0');
          out += hex;
          return;
        }
        break;
    }
  }
  // Letters without a case in the switch come here as well and are refused as pictures.
  if (!spec.empty() && AppendPicture(out, ToDecimal(number), spec)) return;
  // The plain form, used for an empty or unknown spec: the shortest text that reads back as the
  // same number, which may have an exponent for floats.
  char buffer[64];
  out.append(buffer, std::to_chars(buffer, buffer + sizeof buffer, number).ptr);
}

}  // namespace

void FormatArg::Append(std::string& out, std::string_view spec) const {
  // Text ignores its spec and is appended as it is.
  std::visit(
      [&](const auto& value) {
        if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::string_view>)
          out += value;
        else
          AppendNumber(out, value, spec);
      },
      value_);
}

std::string FormatArgs(std::string_view format, std::span<const FormatArg> args) {
  std::string out;
  out.reserve(format.size() + 16 * args.size());
  for (std::size_t i = 0; i < format.size(); ++i) {
    const char c = format[i];
    // Doubled braces are taken before placeholders are looked for, so "{{0}}" gives "{0}" and
    // fills nothing.
    if ((c == '{' || c == '}') && i + 1 < format.size() && format[i + 1] == c) {
      out += c;
      ++i;
      continue;
    }
    // A single '}' and a '{' that is never closed are ordinary characters.
    const auto close = c == '{' ? format.find('}', i) : std::string_view::npos;
    if (close == std::string_view::npos) {
      out += c;
      continue;
    }
    const std::string_view inside = format.substr(i + 1, close - i - 1);
    const auto colon = inside.find(':');
    const std::string_view number = inside.substr(0, colon);
    // Being unsigned, it takes no minus sign, so the check against args.size() is enough.
    unsigned index = 0;
    const auto parsed = std::from_chars(number.data(), number.data() + number.size(), index);
    if (parsed.ec != std::errc() || parsed.ptr != number.data() + number.size() ||
        index >= args.size()) {
      // Just the brace is copied and the loop goes on right behind it, so "{9}" with one argument
      // stays "{9}".
      out += c;  // what follows is copied as it stands
      continue;
    }
    args[index].Append(
        out, colon == std::string_view::npos ? std::string_view() : inside.substr(colon + 1));
    i = close;
  }
  return out;
}

}  // namespace engine
