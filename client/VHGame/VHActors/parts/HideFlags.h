#pragma once

#include "client/VHUtils/VHFlags.h"

// The reasons not to show something, a bit each: it shows while there are none.
class HideFlags {
 public:
  bool IsShown() const { return _Reasons.IsClear(); }
  // True clears the reason, false gives it. Tells whether the thing has to appear or to vanish now.
  bool Change(int flag, bool val) {
    const bool shown = IsShown();
    _Reasons.Set(static_cast<std::uint32_t>(flag), !val);
    return IsShown() != shown;
  }
  void Clear() { _Reasons.Clear(); }

 private:
  VHBitFlags _Reasons;
};
