#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

// One value for a numbered placeholder.
class FormatArg {
 public:
  FormatArg(std::string_view text) : value_(text) {}
  FormatArg(const std::string& text) : value_(std::string_view(text)) {}
  FormatArg(const char* text) : value_(std::string_view(text ? text : "")) {}
  FormatArg(float number) : value_(number) {}
  FormatArg(double number) : value_(number) {}
  template <std::integral T>
  FormatArg(T number) : value_(static_cast<std::int64_t>(number)) {}

  void Append(std::string& out, std::string_view spec) const;

 private:
  std::variant<std::string_view, std::int64_t, float, double> value_;
};

std::string FormatArgs(std::string_view format, std::span<const FormatArg> args);

// Fills the numbered placeholders of a text: {0}, {0:D3}, {0:n0}, {0:F2}, {0:0.##}, {0:x2}; "{{" and
// "}}" stand for braces. Formats come from downloaded tables, so this never throws: a placeholder
// that can't be filled stays as it stands. Decimal point '.', digit groups ',', halves away from
// zero in the digits that a reader sees (0.15 with one decimal is 0.2).
template <typename... Args>
std::string Format(std::string_view format, const Args&... args) {
  if constexpr (sizeof...(Args) == 0) {
    return FormatArgs(format, {});
  } else {
    const FormatArg list[] = {FormatArg(args)...};
    return FormatArgs(format, list);
  }
}

}  // namespace engine
