/*
 * Makes 128-bit content hashes and converts them to and from hexadecimal text; ToString gives what
 * Parse accepts.
 */
#include "engine/assets/Hash128.h"

#include <openssl/sha.h>

#include <algorithm>
#include <charconv>

namespace engine {

Hash128 Hash128::Of(std::string_view content) {
  unsigned char digest[SHA256_DIGEST_LENGTH];
  SHA256(reinterpret_cast<const unsigned char*>(content.data()), content.size(), digest);
  Hash128 hash;
  // SHA-256 gives 32 bytes, of which the first 16 are kept.
  std::copy_n(digest, hash.bytes.size(), hash.bytes.begin());
  return hash;
}

std::optional<Hash128> Hash128::Parse(std::string_view hex) {
  Hash128 hash;
  if (hex.size() != 2 * hash.bytes.size()) return std::nullopt;
  for (auto& byte : hash.bytes) {
    const auto [end, error] = std::from_chars(hex.data(), hex.data() + 2, byte, 16);
    // from_chars stops quietly at a character that is no digit: "1g" would pass as 1 if the end
    // weren't checked.
    if (error != std::errc() || end != hex.data() + 2) return std::nullopt;
    hex.remove_prefix(2);
  }
  return hash;
}

std::string Hash128::ToString() const {
  std::string text;
  for (const auto byte : bytes) {
    // The high half comes first, so A7 becomes "a7".
    text += "0123456789abcdef"[byte >> 4];
    text += "0123456789abcdef"[byte & 15];
  }
  return text;
}

}  // namespace engine
