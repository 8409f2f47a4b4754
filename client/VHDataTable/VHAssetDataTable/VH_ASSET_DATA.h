#pragma once

#include <string>

// A model or object template, by the bundle it lies in.
struct VH_ASSET_DATA {
  int mAssetID = 0;
  std::string mAssetName = {};
  std::string mBundleName = {};
};
