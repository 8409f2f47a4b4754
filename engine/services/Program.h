#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Runs a program from the search path, without a shell, and returns what it prints; nothing when
// it is missing, fails or takes longer than `seconds`.
std::optional<std::string> RunProgram(std::vector<std::string> command, std::string_view input = {},
                                      double seconds = 3);

// Starts one that goes on by itself.
void StartProgram(std::vector<std::string> command);

}  // namespace engine
