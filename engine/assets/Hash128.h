#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Names a content: the first half of its SHA-256. Cryptographic, because it decides whether a file
// from the network is the one that was published; processors compute it faster than disks read.
struct Hash128 {
  std::array<std::uint8_t, 16> bytes{};
  friend auto operator<=>(const Hash128&, const Hash128&) = default;

  static Hash128 Of(std::string_view content);
  static std::optional<Hash128> Parse(std::string_view hex);
  std::string ToString() const;  // 32 hexadecimal digits
};

}  // namespace engine
