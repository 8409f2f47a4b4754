#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

// The whole file, or nothing when it can't be read.
std::optional<std::string> ReadFile(const std::string& path);

// Replaces the file in one step: after a crash or on a full disk the old one still stands whole.
// Makes missing folders. Returns what went wrong, empty when all went well.
std::string WriteFile(const std::string& path, std::string_view bytes);

}  // namespace engine
