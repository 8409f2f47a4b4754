/*
 * Reads cells of design tables into numbers, lists, flags and vectors, and writes them back.
 * Numbers pass through ReadNumber and WriteNumber, which ignore the locale, and the other formats
 * build on them. Writers append to the cell, so they can be chained.
 */
#include "client/VHDataTable/CellFormats.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <cmath>

// White space around a number and a plus sign are no fault; anything else behind it is.
template <class T>
static bool ReadNumber(T& value, std::string_view cell) {
  constexpr std::string_view kSpace = " \t\r\n\v\f";
  const std::size_t first = cell.find_first_not_of(kSpace);
  if (first == cell.npos) return false;
  const char* begin = cell.data() + first;
  const char* end = cell.data() + cell.find_last_not_of(kSpace) + 1;
  // from_chars takes a minus but no plus, so the plus is skipped. "+-5" keeps it and is refused.
  if (*begin == '+' && end - begin > 1 && begin[1] != '-') ++begin;
  T number;
  const auto result = std::from_chars(begin, end, number);
  // "12x" stops before the end and a number too large sets ec; either way value stays as it was.
  if (result.ec != std::errc() || result.ptr != end) return false;
  value = number;
  return true;
}

template <class T>
static void WriteNumber(T value, std::string& cell) {
  char text[32];
  cell.append(text, std::to_chars(text, text + sizeof text, value).ptr);
}

bool ReadCell(int& value, std::string_view cell) {
  return ReadNumber(value, cell);
}
bool ReadCell(float& value, std::string_view cell) {
  // from_chars also accepts "inf" and "nan", which are refused here.
  return ReadNumber(value, cell) && std::isfinite(value);
}
void WriteCell(int value, std::string& cell) {
  WriteNumber(value, cell);
}
void WriteCell(float value, std::string& cell) {
  WriteNumber(value, cell);
}

// Calls `piece` with what stands between the bars.
static void SplitAtBars(std::string_view cell, auto piece) {
  // "1||3" gives "1", an empty piece and "3"; what follows the last bar is passed on after the
  // loop.
  for (std::size_t bar; (bar = cell.find('|')) != cell.npos; cell.remove_prefix(bar + 1)) {
    piece(cell.substr(0, bar));
  }
  piece(cell);
}

bool ReadCell(std::vector<int>& value, std::string_view cell) {
  value.clear();
  SplitAtBars(cell, [&](std::string_view piece) {
    if (int number; ReadCell(number, piece)) value.push_back(number);
  });
  return true;
}
void WriteCell(const std::vector<int>& value, std::string& cell) {
  for (std::size_t i = 0; i < value.size(); ++i) {
    if (i > 0) cell += '|';
    WriteCell(value[i], cell);
  }
}

bool Word::Read(bool& value, std::string_view cell) {
  const auto is = [&](std::string_view word) {
    // The mask keeps the argument from being negative, which tolower does not allow for a plain
    // char.
    return std::ranges::equal(cell, word, {}, [](char c) { return std::tolower(c & 127); });
  };
  value = is("true");
  return value || is("false");
}

bool Tenths::Read(engine::Vec3& value, std::string_view cell) {
  int tenths[3];
  if (!ReadCell(tenths, cell)) return false;
  value = engine::Vec3{float(tenths[0]), float(tenths[1]), float(tenths[2])} * 0.1f;
  return true;
}
void Tenths::Write(const engine::Vec3& value, std::string& cell) {
  // Rounded, not cut: a product just below 6 would otherwise be written as 5.
  const int tenths[] = {int(std::lround(value.x * 10)), int(std::lround(value.y * 10)),
                        int(std::lround(value.z * 10))};
  WriteCell(tenths, cell);
}

void Bars::Write(const engine::Vec3& value, std::string& cell) {
  Write(engine::Vec2{value.x, value.y}, cell);
  cell += '|';
  WriteCell(value.z, cell);
}
void Bars::Write(const engine::Vec2& value, std::string& cell) {
  WriteCell(value.x, cell);
  cell += '|';
  WriteCell(value.y, cell);
}
