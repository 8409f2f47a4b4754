#pragma once

#include <concepts>
#include <cstdint>
#include <limits>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Math.h"

namespace engine {

// A piece of a JSON text. Members keep their order.
class Value {
 public:
  using List = std::vector<Value>;
  using Member = std::pair<std::string, Value>;
  using Members = std::vector<Member>;

  Value() = default;
  Value(bool b) : data_(b) {}
  template <typename N>
  requires(std::is_arithmetic_v<N> && !std::is_same_v<N, bool>) Value(N n)
      : data_(static_cast<double>(n)) {}
  Value(std::string text) : data_(std::move(text)) {}
  Value(const char* text) : data_(std::string(text)) {}
  Value(List list) : data_(std::move(list)) {}
  Value(Members members) : data_(std::move(members)) {}
  Value(Vec2 v) : Value(List{v.x, v.y}) {}
  Value(Vec3 v) : Value(List{v.x, v.y, v.z}) {}
  Value(Color c);

  bool IsNull() const { return std::holds_alternative<std::monostate>(data_); }
  // The content in that form; empty if it has another.
  const List& AsList() const;
  const Members& AsMembers() const;
  std::string_view AsText() const;
  double AsNumber(double fallback = 0) const;
  bool AsBool(bool fallback = false) const;
  // A member by name, or by a path of names and positions ("data/translations/0/text"); null if absent.
  const Value& operator[](std::string_view name) const;
  const Value& At(std::string_view path) const;

  // A text, number, flag or list. What has no content at all may be written as an empty list.
  bool IsPlain() const;

  // Writes the content to `out` if it has that form; colours read "#RRGGBB", "#RRGGBBAA", and the
  // name of one that NameColor knows, with or without a strength: "ink", "ink 85%".
  bool To(bool& out) const;
  bool To(std::string& out) const;
  bool To(Vec2& out) const;
  bool To(Vec3& out) const;
  bool To(Color& out) const;
  template <typename N>
  requires(std::is_arithmetic_v<N> && !std::is_same_v<N, bool>) bool To(N& out) const {
    const double* number = std::get_if<double>(&data_);
    if (!number) return false;
    constexpr auto kLeast = static_cast<double>(std::numeric_limits<N>::lowest());
    constexpr auto kMost = static_cast<double>(std::numeric_limits<N>::max());
    if (!(*number >= kLeast && *number < kMost + 1)) return false;
    out = static_cast<N>(*number);
    return true;
  }

 private:
  std::variant<std::monostate, bool, double, std::string, List, Members> data_;
};

bool NameColor(std::string_view name, Color color);

// Null, with what is wrong in `error`, for a text that is no JSON.
Value ParseJson(std::string_view text, std::string* error = nullptr);
std::string WriteJson(const Value& value, bool readable = true);

}  // namespace engine
