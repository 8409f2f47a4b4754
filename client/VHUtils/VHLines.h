#pragma once

#include <string_view>

// Calls f(line, number) for each line that isn't empty, numbered from 0. Lines end with CR LF or
// LF. f returns false to stop.
template <typename F>
void VHForEachLine(std::string_view text, F f) {
  for (int number = 0; !text.empty();) {
    const auto end = text.find('\n');
    std::string_view line = text.substr(0, end);
    text.remove_prefix(end == std::string_view::npos ? text.size() : end + 1);
    if (end != std::string_view::npos && line.ends_with('\r')) line.remove_suffix(1);
    if (!line.empty() && !f(line, number++)) return;
  }
}
