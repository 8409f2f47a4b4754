#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// What the server keeps between two runs: sections, each with a name. Something new gets a section
// of its own, so that files from before it are still read.
struct SavedSection {
  std::string_view name, bytes;
};

void AddSection(std::string& saved, std::string_view name, std::string_view bytes);
// Nothing if it isn't such a file, or not a whole one. The sections lie in `saved`.
std::optional<std::vector<SavedSection>> ReadSections(std::string_view saved);
