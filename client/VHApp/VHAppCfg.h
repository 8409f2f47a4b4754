#pragma once

#include "client/VHApp/VHAppDef.h"

// Versions, known once the client runs.
struct VHAppCfg {
  static inline int APP_VERSION = 1;
  static inline float BUNDLE_VER = 0;  // from the app configuration of the content network

  // False: newer bundles must be downloaded.
  static bool CheckIfBundleVersionIsValid(float bundleVer) {
    return !VHAppDef::ASSET_BUNDLE_MODE || bundleVer <= BUNDLE_VER;
  }
};
