/*
 * Writes named blocks of bytes one after another and splits such a text again, going by the size
 * in each heading, so the bytes themselves may contain anything, even brackets.
 */
#include "server/practice/SavedFile.h"

#include <charconv>

#include "engine/base/Format.h"

// Before its bytes, each section has a line "[NAME SIZE]".
void AddSection(std::string& saved, std::string_view name, std::string_view bytes) {
  saved += engine::Format("[{0} {1}]\n", name, bytes.size());
  saved += bytes;
}

std::optional<std::vector<SavedSection>> ReadSections(std::string_view saved) {
  std::vector<SavedSection> sections;
  while (!saved.empty()) {
    const auto end = saved.find("]\n"), space = saved.find(' ');
    if (saved[0] != '[' || end == saved.npos || space > end) return {};
    const std::string_view size = saved.substr(space + 1, end - space - 1);
    std::size_t bytes = 0;
    const auto [stop, error] = std::from_chars(size.data(), size.data() + size.size(), bytes);
    // The size must be a number to its last digit. It is compared with what remains, not added to
    // a position, so a huge one can't overflow.
    if (error != std::errc() || stop != size.data() + size.size() || bytes > saved.size() - end - 2)
      return {};
    sections.push_back({saved.substr(1, space - 1), saved.substr(end + 2, bytes)});
    saved.remove_prefix(end + 2 + bytes);
  }
  return sections;
}
