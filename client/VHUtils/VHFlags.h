/*
 * Packs 32 switches into one unsigned number, reached by index in one class and by mask in the
 * other.
 */
#pragma once

#include <cstdint>

// 32 flags, addressed by index. An index outside 0..31 is no flag.
class VHFlags {
 public:
  bool IsClear() const { return _Flags == 0; }
  void Clear() { _Flags = 0; }
  void Set(int index, bool on) {
    // Must come before the shift, which is undefined for negative counts and for 32 or more.
    if (index < 0 || index > 31) return;
    const std::uint32_t bit = 1u << index;
    _Flags = on ? _Flags | bit : _Flags & ~bit;
  }
  bool IsSet(int index) const { return index >= 0 && index <= 31 && (_Flags >> index & 1); }

 private:
  std::uint32_t _Flags = 0;
};

// 32 flags, addressed by mask.
class VHBitFlags {
 public:
  bool IsClear() const { return _Flags == 0; }
  void Clear() { _Flags = 0; }
  void Set(std::uint32_t mask, bool on) { _Flags = on ? _Flags | mask : _Flags & ~mask; }
  // All bits of the mask must be set: flags 0b0101 fail for mask 0b0011. An empty mask would pass
  // that comparison, so it is ruled out first.
  bool IsSet(std::uint32_t mask) const { return mask != 0 && (_Flags & mask) == mask; }

 private:
  std::uint32_t _Flags = 0;
};
