#pragma once

namespace VHEnum {
// The ways to grow an item, in the order of the forge's tabs.
enum class E_FORGE_TYPE {
  ENHANCE = 0,
  MELT = 1,
  UpWard = 2,
  DownWard = 3,
  JEWEL = 4,
  WAKEUP = 5,
  TRANSFER = 6,
};
}  // namespace VHEnum
