#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "client/VHDataTable/VHCSV.h"
#include "client/VHUtils/VHStringUtil.h"
#include "engine/base/Math.h"

// How the cells of a design table become fields of its rows, and back. `Field<&Row::member>` picks
// the format by the member's type, `Field<&Row::member, Tenths>` names another one.

// Plain cells: a number, a text, a flag written as 1. Arrays hold "(1)(2)(3)", grids row by row.
bool ReadCell(int& value, std::string_view cell);
bool ReadCell(float& value, std::string_view cell);
inline bool ReadCell(std::string& value, std::string_view cell) {
  return value = cell, true;
}
void WriteCell(int value, std::string& cell);
void WriteCell(float value, std::string& cell);
inline void WriteCell(const std::string& value, std::string& cell) {
  cell += value;
}

inline bool ReadCell(bool& value, std::string_view cell) {
  int number = 0;
  return ReadCell(number, cell) && (value = number == 1, true);
}
inline void WriteCell(bool value, std::string& cell) {
  cell += value ? '1' : '0';
}

template <class E>
requires std::is_enum_v<E>
bool ReadCell(E& value, std::string_view cell) {  // keeps as many low bits as it has
  int number = 0;
  return ReadCell(number, cell) && (value = static_cast<E>(number), true);
}
template <class E>
requires std::is_enum_v<E>
void WriteCell(E value, std::string& cell) {
  WriteCell(static_cast<int>(value), cell);
}

template <class T>
bool ReadGroups(T& value, VHCSVGroups& groups) {
  if constexpr (std::is_array_v<T>) {
    for (auto& entry : value) {
      if (!ReadGroups(entry, groups)) return false;
    }
    return true;
  } else {
    const auto group = groups.Next();
    return group && ReadCell(value, *group);
  }
}
template <class T>
void WriteGroups(const T& value, std::string& cell) {
  if constexpr (std::is_array_v<T>) {
    for (const auto& entry : value) WriteGroups(entry, cell);
  } else {
    cell += '(';
    WriteCell(value, cell);
    cell += ')';
  }
}
template <class T, std::size_t N>
bool ReadCell(T (&value)[N], std::string_view cell) {
  VHCSVGroups groups(cell);
  return ReadGroups(value, groups);
}
template <class T, std::size_t N>
void WriteCell(const T (&value)[N], std::string& cell) {
  WriteGroups(value, cell);
}

// "1|3|5"; what is no number is left out.
bool ReadCell(std::vector<int>& value, std::string_view cell);
void WriteCell(const std::vector<int>& value, std::string& cell);

// The formats. Each reads and writes like `Plain`.
struct Plain {
  static bool Read(auto& value, std::string_view cell) { return ReadCell(value, cell); }
  static void Write(const auto& value, std::string& cell) { WriteCell(value, cell); }
};

struct Word : Plain {  // "True" or "False"
  static bool Read(bool& value, std::string_view cell);
  static void Write(bool value, std::string& cell) { cell += value ? "True" : "False"; }
};

struct Lenient : Plain {  // a group that is missing or no number gives 0
  template <std::size_t N>
  static bool Read(int (&value)[N], std::string_view cell) {
    VHCSVGroups groups(cell);
    for (int& entry : value) {
      const auto group = groups.Next();
      if (!group || !ReadCell(entry, *group)) entry = 0;
    }
    return true;
  }
};

struct Tenths {  // "(10)(20)(6)" is 1, 2, 0.6
  static bool Read(engine::Vec3& value, std::string_view cell);
  static void Write(const engine::Vec3& value, std::string& cell);
};

struct Bars {  // "1.5|2|3"; what can't be read is logged and gives zero
  static bool Read(engine::Vec3& value, std::string_view cell) {
    return value = VHStringUtil::StringToVector3(cell), true;
  }
  static bool Read(engine::Vec2& value, std::string_view cell) {
    return value = VHStringUtil::StringToVector2(cell), true;
  }
  static void Write(const engine::Vec3& value, std::string& cell);
  static void Write(const engine::Vec2& value, std::string& cell);
};

// A cell of one kind of row.
template <class Row>
struct CellField {
  std::string_view name;
  bool (*read)(Row&, std::string_view);
  void (*write)(const Row&, std::string&);
};

template <class Member>
struct MemberTraits;
template <class R, class T>
struct MemberTraits<T R::*> {
  using Row = R;
};
template <auto Member>
using RowOf = typename MemberTraits<decltype(Member)>::Row;

// The member's own name, so that no description says it twice.
template <auto Member>
constexpr std::string_view MemberName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text = text.substr(0, text.find_first_of(";]", text.find("Member = ")));
  return text.substr(text.rfind(':') + 1);
}

template <auto Member, class Format = Plain>
inline constexpr CellField<RowOf<Member>> Field = {
    MemberName<Member>(),
    [](RowOf<Member>& row, std::string_view cell) { return Format::Read(row.*Member, cell); },
    [](const RowOf<Member>& row, std::string& cell) { Format::Write(row.*Member, cell); }};

// Several arrays dealt out of one cell, a group to each in turn: `Dealt<&R::mItem, &R::mChance>`
// reads "(item)(chance)(item)(chance)…". A group for nullptr is passed over.
template <auto First, auto... Others>
struct DealtCell {
  using Row = RowOf<First>;
  static constexpr std::size_t Size =
      std::extent_v<std::remove_reference_t<decltype(std::declval<Row&>().*First)>>;

  template <auto Member>
  static bool ReadOne(Row& row, std::size_t i, VHCSVGroups& groups) {
    const auto group = groups.Next();
    if constexpr (std::is_null_pointer_v<decltype(Member)>) {
      return group.has_value();
    } else {
      return group && ReadCell((row.*Member)[i], *group);
    }
  }
  template <auto Member>
  static void WriteOne(const Row& row, std::size_t i, std::string& cell) {
    if constexpr (std::is_null_pointer_v<decltype(Member)>) {
      cell += "(0)";
    } else {
      WriteGroups((row.*Member)[i], cell);
    }
  }
  static bool Read(Row& row, std::string_view cell) {
    VHCSVGroups groups(cell);
    for (std::size_t i = 0; i < Size; ++i) {
      if (!ReadOne<First>(row, i, groups) || !(ReadOne<Others>(row, i, groups) && ...))
        return false;
    }
    return true;
  }
  static void Write(const Row& row, std::string& cell) {
    for (std::size_t i = 0; i < Size; ++i) {
      WriteOne<First>(row, i, cell), (WriteOne<Others>(row, i, cell), ...);
    }
  }
};
template <auto First, auto... Others>
inline constexpr CellField<RowOf<First>> Dealt = {
    MemberName<First>(), DealtCell<First, Others...>::Read, DealtCell<First, Others...>::Write};
