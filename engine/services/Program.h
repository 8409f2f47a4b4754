#pragma once

#include <optional>
#include <stop_token>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Runs a program from the search path, without a shell, and returns what it prints; nothing when
// it is missing, fails, takes longer than `seconds` or is asked to stop.
std::optional<std::string> RunProgram(std::vector<std::string> command, std::string_view input = {},
                                      double seconds = 3, std::stop_token stop = {});

// Starts one that goes on by itself. With `seconds` it is watched for so long: false when it has
// failed by then.
bool StartProgram(std::vector<std::string> command, double seconds = 0);

}  // namespace engine
