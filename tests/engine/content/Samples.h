/*
 * Supplies tests with a tiny picture, a silent sound and a way to open content as a bundle without
 * touching the disk.
 */
#pragma once

#include <string>

#include "engine/assets/Bundle.h"

// Files for tests.

inline std::string FromHex(std::string_view hex) {
  std::string bytes;
  // Takes two digits at a time; a single one left at the end is dropped.
  for (std::size_t i = 0; i + 1 < hex.size(); i += 2)
    bytes += static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16));
  return bytes;
}

// A red pixel and a blue one.
inline std::string RedBluePng() {
  return FromHex(
      "89504e470d0a1a0a0000000d49484452000000020000000108020000007b40e8dd0000000d4944415478"
      "9c63f8cf0004ff01070001ffe2239e590000000049454e44ae426082");
}

// A second of silence.
inline std::string SecondOfWav() {
  // Samples are unsigned bytes, whose silent middle is 0x80, not zero.
  return "RIFF" + FromHex("44ac0000") + "WAVEfmt " +
         FromHex("1000000001000100401f0000401f000001000800") + "data" + FromHex("401f0000") +
         std::string(8000, '\x80');
}

inline engine::Bundle OpenPacked(const engine::BundleContent& content) {
  // PackBundle needs no engine:: here, because the argument's type leads the compiler to that
  // namespace.
  return engine::Bundle::Open("", PackBundle(content), nullptr);
}
