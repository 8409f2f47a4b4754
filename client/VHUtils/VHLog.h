#pragma once

// Notes on the device, which this client doesn't write.
struct VHLog {
  static void LogSystemInfo() {}
  static void LogSimpleMemoryInfo() {}
};
